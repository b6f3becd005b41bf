/*
 * Takes a stay from the start signal into the match. The leader's request is answered by
 * OnCustomRoomStartGame, which gives the page StartGame as the callback for mode and team order.
 * Players then enter after a random delay, while spectators ask repeatedly for a role to watch.
 * Both ways end in OnEntered, which releases the stay but leaves the page open, or in OfferRetry,
 * which tries again or leaves the room.
 */
using GameMessages;

namespace Game;

// From the room into its match, as a player or as a spectator.
public partial class CustomRoomContext
{
    /// <summary>Players enter within so many seconds, so that a full room doesn't come all at once. A spectator asks so often for somebody to watch.</summary>
    const int c_LongestDelay = 4, c_WitnessInterval = 5;

    public int m_WitnessWaitTimeout = 60;

    /// <summary>
    /// Once set, further start messages are ignored and a lost link no longer ends the stay.
    /// </summary>
    bool m_IsTryingEnterGame;
    /// <summary>
    /// Stored with the team order because DelayStartGame runs from a timer without arguments, and a
    /// retry needs both again.
    /// </summary>
    GamePlayMode m_GamePlayMode;
    int m_TeamOrderID, m_WitnessWaitingTime;

    /// <summary>Sees the match from the seat of one who plays it.</summary>
    public static void Watch(uint roleID, VoidCallback? onSuccess = null, VoidCallback? onFailed = null) =>
        EnterMainGame.Inst?.StartGame(roleID, JoinType.JOIN_WITNESS, OnSuccess: onSuccess, OnFailed: onFailed);

    public void SendStartGameNot()
    {
        if (!Data.IsLeader)
        {
            Debugger.LogWarning("you are not leader !");
            return;
        }
        Debugger.Log($"Start teamplay with team id = {roomID}");
        networkWait = true;
        Link.Send(new CmdCustomRoomStartGame());
    }

    public override void OnCustomRoomStartGame(RpcCustomRoomStartGame msg)
    {
        if (m_Ending || m_IsTryingEnterGame) return;
        // The array holds the players' seats and three for spectators: with 8 players, positions 0
        // to 10 fit and 11 ends the stay. Before the first sync it is empty, so no position fits.
        if (Data.m_PosIDSelf >= Data.m_MemberArray.Length)
        {
            EndWith(Localization.FullRoomTips);
            return;
        }
        (m_IsTryingEnterGame, networkWait, Data.m_RoomInfo.roomID) = (true, false, msg.roomID);
        this.Cancel(CheckExpired);
        m_HttpHeartbeat?.Stop();
        // Left to the leader, so that the members don't each report the same start. It uses the
        // room ID just taken from the message.
        if (Data.IsLeader) GameHttpManager.Inst?.Send(new HttpRequestCustomRoomStartGame { roomID = roomID }, null);
        Page?.OnCustomStartGame(StartGame);
    }

    public void StartGame(GamePlayMode mode, int teamOrder)
    {
        (m_GamePlayMode, m_TeamOrderID) = (mode, teamOrder);
        UILobby.Current?.ShowWait(false);
        UILobby.Current?.ShowTips(Data.IsWitness ? Localization.TipsWitnessWait : Localization.TipsEnteringGame);
        if (Data.IsWitness)
        {
            Debugger.Log($"Team room server confirms teamID = {roomID}, Start Require Witness");
            this.Every(1, c_WitnessInterval, StartRequestWitness);
            return;
        }
        // NextSingle gives 0 up to but not including 1, so the delay stays below 4 seconds; .25
        // makes it 1 second.
        float delay = Chance.Source.NextSingle() * c_LongestDelay;
        Debugger.Log($"DelayTime:{delay}");
        this.After(delay, DelayStartGame);
    }

    void DelayStartGame()
    {
        Debugger.Log($"Team room server confirms teamID = {roomID}");
        UIScope alive = this.WhileShown();
        EnterMainGame.Inst?.StartGame(0, mode: m_GamePlayMode, OnSuccess: alive.Guard(OnEntered),
            OnFailed: alive.Guard(() => OfferRetry(() => StartGame(m_GamePlayMode, m_TeamOrderID))), customRoomID: roomID, teamOrderID: m_TeamOrderID);
    }

    void StartRequestWitness()
    {
        // The time grows by 5 with each request, so with a limit of 60 twelve requests go out and
        // the thirteenth call gives up.
        if (m_WitnessWaitingTime >= m_WitnessWaitTimeout)
        {
            Debugger.Log("Request Witness Timeout");
            OnNetworkTimeout();
            return;
        }
        m_WitnessWaitingTime += c_WitnessInterval;
        this.RenewScope().Send(new HttpRequestCustomRoomWitness { roomID = roomID }, OnWitness);
    }

    /// <summary>
    /// A role to watch ends the asking. Without one, a room that has battlers and participants is
    /// asked again at the next interval; otherwise the player is told and leaves.
    /// </summary>
    void OnWitness(HttpResponseCustomRoomWitness answer)
    {
        if (m_Ending) return;
        if (answer is { isNoBattler: false, roleID: not 0 })
        {
            this.Cancel(StartRequestWitness);
            StartWitness(answer.roleID);
        }
        else if (!answer.isNoBattler && Data.m_RoomInfo.participants > 0) UILobby.Current?.ShowWait(false);
        else
        {
            UILobby.Current?.ShowTips(Localization.TipsNoParticipants);
            ExitCustomRoom();
        }
    }

    /// <summary>
    /// A retry watches the same role, as the repeated asking has been cancelled by then.
    /// </summary>
    void StartWitness(uint roleID) => Watch(roleID, this.WhileShown().Guard(OnEntered), this.WhileShown().Guard(() => OfferRetry(() => StartWitness(roleID))));

    void OnEntered()
    {
        // Must come before Release, which destroys this context's owner. For a spectator it saves
        // nothing.
        Data.SaveTeammates();
        Release(closesPage: false);
    }

    void OfferRetry(VoidCallback again)
    {
        if (m_Ending) return;
        UILobby.Current?.HideWait();
        UILobby.Current?.ShowMessageBoxYesNo(Localization.TimeoutAndNeedRetryTips, Localization.MsgBoxOK, Localization.MsgBoxCancel, Localization.MsgBoxTitle,
            this.WhileShown().Guard(again), this.WhileShown().Guard(ExitCustomRoom));
    }
}
