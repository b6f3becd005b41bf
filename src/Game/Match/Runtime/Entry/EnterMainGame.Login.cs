/*
 * Builds the login for the match server, sends it over the reliable link and repeats a smaller one
 * over UDP. An entry opens the arena once two answers are in, in either order: the scene data,
 * kept in SceneInitialize, and a settled UDP question, kept in m_LoginUDPConfirmed. Both handlers
 * end in TryFadeInToGame, so whichever comes last lets the player in. CheckUdp, run from OnFrame,
 * decides when UDP stays silent. After a lost link the stored login is sent again.
 */
using GameMessages;

namespace Game;

// The login on the match server: over the reliable link, and repeated over UDP until that is confirmed or given up.
public partial class EnterMainGame
{
    /// <summary>
    /// Seconds of real time. With these and the default timeout of 1.5, tries go out at about 0.2,
    /// 0.7 and 1.2 seconds.
    /// </summary>
    const float c_UdpLoginDelay = 0.2f, c_UdpLoginInterval = 0.5f, c_TipDelay = 0.3f;

    /// <summary>Seconds for the login over UDP, of real time.</summary>
    public float m_UDPTimeout = 1.5f;

    /// <summary>
    /// m_LoginUDPConfirmed means that the question is settled, also when it was settled against
    /// UDP; m_UDPStarting that an answer is still awaited.
    /// </summary>
    [NonSerialized] public bool m_LoginUDPConfirmed, m_UDPStarting;

    double m_UDPStartTime;
    long m_LastLoginUdpMS, m_LastLoginUdpSuccessMS, m_LastLoginTcpSuccessMS, m_LastConnectedMS;

    // Milliseconds since the last steps of an entry, 0 before the first
    public long LoginUdpPassingMS => Passing(m_LastLoginUdpMS);
    public long LoginUdpSuccessPassingMS => Passing(m_LastLoginUdpSuccessMS);
    public long LoginTcpSuccessPassingMS => Passing(m_LastLoginTcpSuccessMS);
    public long LastConnectedPassingMS => Passing(m_LastConnectedMS);

    /// <summary>A link that was lost leads back into the match that runs.</summary>
    PlayedMatch Entered => Next ?? PlayedMatch.Current;

    /// <summary>
    /// Without the check for 0, a step that never happened would seem as old as the clock itself.
    /// </summary>
    static long Passing(long since) => since == 0 ? 0 : MathUtility.NowInMillisecond - since;

    public override void OnConnected()
    {
        m_LastConnectedMS = MathUtility.NowInMillisecond;
        // A connection that belongs to no entry leaves only its time behind.
        if (!m_Starting || Next is not { ResponseStartGame: { } start } next) return;
        bool royale = m_PlayMode == GamePlayMode.BATTLEROYALE;
        if (royale && start.members is { Length: > 0 } && start.followID != 0) m_Join = JoinType.JOIN_WITNESS;
        // Reads m_Join after the line above may have changed it. With nobody to follow, watching
        // is possible only in modes with the Survival trait.
        next.WitnessMode = m_Join == JoinType.JOIN_WITNESS && (start.followID != 0 || GameMode.Find(m_PlayMode).Has(Trait.Survival));
        // Answers to an earlier login must not count for this one, so both conditions of
        // TryFadeInToGame are reset before it is sent.
        next.SceneInitialize = null;
        m_LoginUDPConfirmed = false;
        // The match keeps this very object, which OnReConnected marks and sends again.
        CmdLogin login = next.GameLogin = NewLogin(start, next.PlayerName);
        StartLogin(login);
        Debugger.Log($"CmdLogin FollowID={login.followID}, Join={login.join}, Room={login.room}");
        Debugger.Log("Network Connected");
    }

    public override void OnReConnected()
    {
        m_LastConnectedMS = MathUtility.NowInMillisecond;
        // SceneInitialize is kept here, so a watcher of the running match waits only for the UDP
        // question.
        if (Entered.GameLogin is not { } login) return;
        login.reconnect = true;
        m_LoginUDPConfirmed = false;
        StartLogin(login);
    }

    CmdLogin NewLogin(HttpResponseStartGame start, string name)
    {
        // The order in the team is looked up for the followed player, if there is one; 0 when the
        // members don't include them.
        uint player = start.followID != 0 ? start.followID : LocalDataCenter.MyRoleID;
        HttpResponseSingleArenaInfo? arena = LocalPlayerDatabase.MySingleArenaInfo;
        return new CmdLogin
        {
            version = ClientIdentity.Version, name = name, inGameSkinInfo = start.inGameSkinInfo,
            publicInfo = LocalPlayerDatabase.PlayerInfo?.publicInfo ?? new(), roleID = LocalDataCenter.MyRoleID,
            time = start.time, gameAuthKey = start.gameAuthKey, gameAuthKeyV2 = start.gameAuthKeyV2,
            room = start.areaIP?.room ?? 0, followID = start.followID, join = (int)m_Join, roomGradeId = start.roomGradeId,
            playMode = (int)m_PlayMode, teamOrderID = start.teamOrderID,
            orderID = Array.Find(start.members ?? [], member => member.roleID == player)?.orderID ?? 0,
            jackpotInfo = start.jackpotInfo, sugarInfoList = start.sugarInfoList, skillList = start.skillList, messSkillInfo = start.messSkillInfo,
            buffs = start.buffs, customRoomInfo = start.customRoomInfo, brSkills = start.brSkills, mapCfgId = start.mapCfgId, specType = (int)start.specType,
            arenaWinCount = arena?.winCount ?? 0, arenaLostCount = arena?.lostCount ?? 0, arenaTargetCups = arena?.targetCups ?? [],
            unionName = m_PlayMode == GamePlayMode.UNIONMATCH ? LocalPlayerDatabase.PlayerInfo?.curUnionName ?? "" : "",
        };
    }

    void StartLogin(CmdLogin login)
    {
        LastRemoteErrorCode = 0;
        // It may have been switched since the last login.
        login.useVoiceChat = GameSettings.Inst.VoiceChatStatus;
        if (GameNetManager.Inst is not { } server) return;
        server.Send(login);
        // Without a UDP port nothing is repeated and no timeout runs.
        if (server.PortUdp == 0) return;
        // A new login may come while the last one still repeats; two repeats must not run side by
        // side.
        this.Cancel(SendLoginUdp);
        this.Every(c_UdpLoginDelay, c_UdpLoginInterval, SendLoginUdp, real: true);
        (m_UDPStarting, m_UDPStartTime) = (true, Clock.RealTime);
    }

    void SendLoginUdp()
    {
        HttpResponseStartGame? start = Entered.ResponseStartGame;
        GameNetManager.Inst?.Send(new CmdLoginUdp
        {
            udpLoginAuthKey = start?.udpLoginAuthKey ?? "", udpLoginAuthExpire = start?.udpLoginAuthExpire ?? 0,
        });
        m_LastLoginUdpMS = MathUtility.NowInMillisecond;
    }

    public override void OnLoginUdpConfirmed(RpcLoginUdpConfirmed msg)
    {
        // Several tries may bring several confirmations; later ones only renew the times below.
        if (!m_LoginUDPConfirmed)
        {
            SendUseUdp(true);
            Debugger.Log("RpcLoginUdpConfirmed");
        }
        m_LastLoginUdpSuccessMS = MathUtility.NowInMillisecond;
        InGameAnomalyCheck.m_IsLatestUDPLoginSucc = InGameAnomalyCheck.GetCurrentMS();
    }

    /// <summary>Settles whether records go over UDP.</summary>
    void SendUseUdp(bool useUdp)
    {
        if (GameNetManager.Inst is { } server)
        {
            server.EnableUdpSend = useUdp;
            // Must come before the flag is cleared below, or the server would not be told.
            if (m_UDPStarting) server.Send(new CmdUdpState { useUdp = useUdp });
        }
        (m_UDPStarting, m_LoginUDPConfirmed) = (false, true);
        this.Cancel(SendLoginUdp);
        TryFadeInToGame();
    }

    /// <summary>Where the server allows it, the match goes on without UDP; else the entry runs out of time.</summary>
    void CheckUdp()
    {
        if (!m_UDPStarting || Clock.RealTime - m_UDPStartTime <= m_UDPTimeout) return;
        if (LocalPlayerDatabase.Settings is { enableTcpOnly: true }) SendUseUdp(false);
        else
        {
            // m_LoginUDPConfirmed stays false, so the arena stays shut until m_Timeout ends the
            // entry, unless a confirmation still arrives.
            m_UDPStarting = false;
            this.Cancel(SendLoginUdp);
        }
        Log.Warning("UDP Timeout");
        LocalPlayerDatabase.ReportEvent(Event.UDP_DISABLE, "", "");
    }

    public override void OnSceneInitialize(RpcSceneInitialize msg)
    {
        // Takes the first answer of an entry; with no entry under way, only the times are noted.
        if (Next is { SceneInitialize: null } next)
        {
            next.SceneInitialize = msg;
            next.EnterGameTime = Clock.RealTime;
            TryFadeInToGame();
            Debugger.Log($"RpcSceneInitialize:{(GamePlayMode)msg.playMode}");
        }
        m_LastLoginTcpSuccessMS = MathUtility.NowInMillisecond;
        InGameAnomalyCheck.m_LatestConnectServerMS = InGameAnomalyCheck.GetCurrentMS();
    }

    /// <summary>A match that runs, or is just loaded, goes on after a new login; who watches comes in anew.</summary>
    void TryFadeInToGame()
    {
        bool watches = GameRuntimeMP.WitnessMode && InGameScene.Inst is { IsGameOver: false };
        // Returns when either answer is missing, or when the player neither enters a match nor
        // watches one that still runs.
        if (Entered.SceneInitialize == null || !m_LoginUDPConfirmed || !m_Starting && !watches) return;
        // Who goes on to watch the match that they are in enters nothing.
        if (InGameScene.Inst == null || !Entered.WitnessMode) UILobby.Current?.ShowTips(StringUtility.Format(Localization.TipsGameEnter, Entered.Mode.DoorName));
        // EndEntry cancels this too, so an entry that fails within the delay opens no scene.
        this.After(c_TipDelay, FadeInToGame, real: true);
    }
}
