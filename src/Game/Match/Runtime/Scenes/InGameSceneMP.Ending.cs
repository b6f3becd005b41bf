/*
 * Stores each closing record in PlayedMatch.Current, gives out medal cups, and ends the match
 * through DoGameOver. Some records are just kept; others also close the match, the royale ones by
 * way of EndRoyale. DoGameOver works once, guarded by m_Closed: it stops the snakes and then
 * raises OnGameEnd, at once or after the rewards have come. A record therefore has to be stored
 * before DoGameOver is called.
 */
using GameMessages;

namespace Game;

// The records that a match ends with are kept for the results. Each mode has one of them that closes the match.
public partial class InGameSceneMP
{
    /// <summary>Seconds for which the link of a battle royale outlasts the player's part in it.</summary>
    const float c_RoyaleLinger = 2;

    /// <summary>
    /// Kept apart from m_GameOver, which InvokeGameOver also sets when OnGameEnd is raised; this
    /// one tells whether DoGameOver has run.
    /// </summary>
    bool m_Closed;

    static PlayedMatch Match => PlayedMatch.Current;

    public override void OnGameOverRanks(RpcGameOverRanks msg) => Keep(ref Match.GameOverRanks, msg, "OnGameOverRanks");
    public override void OnGameOverOfficialCompetitionRanks(RpcOfficialCompetitionGameOverRanks msg) =>
        Keep(ref Match.OfficialCompetitionGameOverRanks, msg, "OnGameOverOfficialCompetitionRanks");
    public override void OnTeamGameOverRank(RpcTeamGameOverRank msg) => Match.TeamGameOverRanks = msg;
    public override void OnTeamGameOverSummary(RpcTeamGameOverSummary msg) => Keep(ref Match.TeamGameOverSummary, msg, "OnTeamGameOverSummary");
    public override void OnMatchGameOverSummary(RpcMatchGameOverSummary msg) => Close(ref Match.MatchGameOverSummary, msg, "OnMatchGameOver");
    public override void OnJackpotGameOverSummary(RpcJackpotGameOverSummary msg) => Close(ref Match.JackportGameOverSummary, msg, "OnJackpotGameOverSummary");
    public override void OnRpcBioOver(RpcBioOver msg) => Close(ref Match.BioOver, msg, "OnBioOver");
    public override void OnRpcGemOver(RpcGemOver msg) => Close(ref Match.GemOver, msg, "OnRpcGemOver");

    public override void OnGameOverSelfRank(RpcGameOverSelfRank msg)
    {
        Match.GameOverSelfRank = msg;
        // An open medal display gets the final places as a medal message raised on this device, so
        // it needs no way of its own to show them.
        if (InGameMedalUI.Inst is { Owner.Active: true })
            GameNetManager.Inst?.LocalRpc(new RpcMedalInfo
            {
                medalCurInfos =
                [
                    Medal(MedalType.FinalLength, msg.lengthRank), Medal(MedalType.TotalEat, msg.eatRank),
                    Medal(MedalType.TotalKill, msg.killRank), Medal(MedalType.DestroyLength, msg.destroyRank),
                ],
            });
        if (GameRuntimeMP.Counts && GameRuntimeMP.Has(Trait.Records))
            AndroidSDKAdapter.Instance?.UploadScore2SDK((int)msg.lengthRank.param);

        static MedalCurInfo Medal(MedalType type, PlayerSummaryRankInfo place) =>
            new() { medalType = (int)type, cup = place.cup, rank = (byte)place.rank, value = (int)place.param };
    }

    public override void OnGameOver(RpcGameOver msg)
    {
        Match.GameOver = msg;
        GameRuntimeMP.TrySaveTeamMember();
        // A royale's record has its own, and the guilds' contest brings none.
        if (!GameRuntimeMP.WitnessMode && !GameRuntimeMP.UnionMatchMode && !GameRuntimeMP.BattleRoyaleMode)
            foreach (MedalCurInfo medal in msg.medalCurInfos ?? []) AddCup(medal.cup);
        // Modes with the Survival trait and gem battles go on after this record. Another one has
        // to close them, as OnRpcGemOver does for the gem battle.
        if (!GameRuntimeMP.Has(Trait.Survival) && !GameRuntimeMP.GemBattlMode) DoGameOver();
        Debugger.Log("OnGameOver");
    }

    public override void OnBattleRoyaleOver(RpcBattleRoyaleOver msg)
    {
        Match.BattleRoyaleOver = msg;
        if (!GameRuntimeMP.WitnessMode) GetMedalCups(msg.rank, msg.kill);
        EndRoyale();
        Debugger.Log("OnBattleRoyaleOver");
    }

    public override void OnTeamBROver(RpcTeamBROver msg)
    {
        Match.TeamBROver = msg;
        GameRuntimeMP.TrySaveTeamMember();
        // The own place in roleIDs is also the index into beats. It is -1 for somebody who is not
        // listed, and then no cups are given.
        int own = Array.IndexOf(msg.roleIDs, LocalDataCenter.MyRoleID);
        if (own >= 0 && GameRuntimeMP.IsMember) GetTeamBRMedalCups(msg.rank, msg.beats.At(own));
        if (!GameRuntimeMP.WitnessMode) NewPlayerGuideManager.SetMark(GuideType.BattleRoyale_Team_GuideEnd);
        EndRoyale();
        Debugger.Log("OnTeamBROver");
    }

    /// <summary>
    /// The ref points at the match's own field, so a later record of the same kind replaces the
    /// earlier one.
    /// </summary>
    static void Keep<T>(ref T? kept, T record, string log)
    {
        kept = record;
        Debugger.Log(log);
    }

    /// <summary>
    /// The record is stored first because DoGameOver may raise OnGameEnd before it returns, and
    /// listeners would find the field empty.
    /// </summary>
    void Close<T>(ref T? kept, T record, string log)
    {
        kept = record;
        DoGameOver();
        Debugger.Log(log);
    }

    void EndRoyale()
    {
        if (InGameUI.Inst is { } screen && screen.IsBlack()) screen.FadeScreen();
        // Tested before it is raised, so a count of 0 or 1 still goes up and one of 2 or more
        // stays. Spectators don't count.
        if (!GameRuntimeMP.WitnessMode && NewPlayerGuideManager.GetMarkTimes(GuideType.BattleRoyale_End) <= 1)
            NewPlayerGuideManager.AddMark(GuideType.BattleRoyale_End, 1);
        DoGameOver();
    }

    /// <summary>
    /// Gives up to two cups, one for the place and one for the kills: place 3 with 7 kills brings a
    /// 2 and a 2.
    /// </summary>
    static void GetMedalCups(ushort rank, int killCount)
    {
        AddCup(RankCup(rank));
        AddCup(killCount switch { >= 10 => 3, >= 6 => 2, >= 3 => 1, _ => 0 });
    }

    /// <summary>
    /// The place counts as in a royale alone, but fewer beats are needed: place 1 with 4 beats
    /// brings a 3 and a 1, place 9 with 1 beat brings nothing.
    /// </summary>
    static void GetTeamBRMedalCups(ushort rank, int beatCount)
    {
        AddCup(RankCup(rank));
        AddCup(beatCount switch { >= 10 => 3, >= 5 => 2, >= 2 => 1, _ => 0 });
    }

    /// <summary>
    /// The first arm that fits wins, so the limits must rise: 1 gives 3, 2 and 3 give 2, 4 to 8
    /// give 1. A rank of 0 counts like the first place.
    /// </summary>
    static int RankCup(ushort rank) => rank switch { <= 1 => 3, <= 3 => 2, <= 8 => 1, _ => 0 };

    static void AddCup(int cup)
    {
        // A cup of 0 means none. Custom rooms give none, nor does a checker whose proceeds are 0;
        // without a checker the comparison with null holds and the cup counts.
        if (cup != 0 && ChildProtectedChecker.Inst?.proceeds != 0 && !GameRuntimeMP.IsCustomRoom) GameRuntimeMP.DailyMedalCups.Add((byte)cup);
    }

    /// <summary>Stops the arena and opens the results, after the rewards where there are any. Once, however many records say so.</summary>
    void DoGameOver()
    {
        if (m_Closed) return;
        // m_GameOver is set here and not left to OnGameEnd, which may come much later when rewards
        // are asked for. The camera stops following at once.
        m_Closed = m_GameOver = true;
        InGameUI.Inst?.FadeBGM(true, 0);
        foreach (Slither snake in Slithers) snake.Body.Speed = Vector2.Zero;
        // With rewards, OnGameEnd is raised when they arrive, and a failure leads to the lobby
        // without it.
        if (HasRewards) AwaitRewards(static (rewarded, failed) => GameRuntimeMP.RequestGameRewards(GameRuntimeMP.PlayMode, rewarded, failed));
        else OnGameEnd.Raise();
        if (GameRuntimeMP.BattleRoyaleMode) this.After(c_RoyaleLinger, Disconnect);
        LocalPlayerDatabase.OnRefMedalActivityResidueMedal();
        LocalPlayerDatabase.OnMedalActivityInfo();
        if (GameRuntimeMP.Has(Trait.Records)) CountSkin();
        ReportNewPlayer(GameRuntimeMP.WitnessMode ? "WitnessEnd" : "EndGame");
    }

    /// <summary>Who watches gets none, unless it is the own team that played on.</summary>
    bool HasRewards
    {
        get
        {
            // A spectator without a snake has PlayerID 0, so the player who is followed is tested
            // instead.
            uint player = GameRuntimeMP.WitnessMode && PlayerID == 0 ? GameRuntimeMP.FollowID : PlayerID;
            // Two ways lead to rewards: a team royale in which the tested player is a team mate,
            // even for a spectator, or having played in any mode but the jackpot.
            return GameRuntimeMP.TeamBattleRoyaleMode && GameRuntimeMP.IsTeamMate(player) || !GameRuntimeMP.WitnessMode && !GameRuntimeMP.JackpotMode;
        }
    }

    /// <summary>Counts today's matches in a row in the same skin; after some the lobby suggests another.</summary>
    static void CountSkin()
    {
        int skin = LocalPlayerDatabase.PlayerInfo?.currentSkin?.skinID ?? 0;
        string key = LobbySkinPanel.TodaysUse;
        // Compares with the skin of the last count, so UseSkinId may be replaced only afterwards.
        // Skins 7, 7, 8 after another one count 1, 2, 1.
        LocalPlayerDatabase.SetPrefValue(key, LocalPlayerDatabase.UseSkinId == skin ? LocalPlayerDatabase.GetPrefValueInt(key) + 1 : 1);
        LocalPlayerDatabase.UseSkinId = skin;
    }
}
