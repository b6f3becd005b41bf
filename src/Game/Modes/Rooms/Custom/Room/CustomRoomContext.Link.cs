/*
 * Links a stay in a custom room to the room's server, and ends the stay when it fails or the
 * player leaves. Connect opens the link and starts one heartbeat over it and one over HTTP; once
 * connected, EnterCustomRoom sends the stored key and seat. An ending has two steps:
 * ExitRoomInNetwork sets m_Ending, stops the timers and reports the exit, then Dismiss releases
 * page, link and object. Handlers check m_Ending, so that late messages don't revive or end the
 * stay again.
 */
using GameMessages;

namespace Game;

// The way to the room's server, and the ways in which a stay ends without a match.
public partial class CustomRoomContext
{
    /// <summary>
    /// Kept for the whole stay, since a reconnect enters the room again with the same key and time.
    /// </summary>
    string m_AuthKey = "";
    int m_AuthTimestamp;
    Poller? m_HttpHeartbeat;

    public void EnterCustomRoom()
    {
        // Somebody invited as a spectator starts with this tag, so the first sync finds no change
        // and wouldn't report it.
        if (Data.m_TagSelf == (int)CustomRoomData.TagType.WITNESS) Data.ReportTagChange(Data.m_TagSelf);
        Link.Send(new CmdCustomRoomEnter
        {
            roomID = roomID, roleID = LocalDataCenter.MyRoleID, info = LocalPlayerDatabase.PlayerInfo!.publicInfo, authKey = m_AuthKey, time = m_AuthTimestamp,
            invitorRoleID = Data.m_InvitorRoleID, leaderRoleID = Data.m_LeaderRoleID, posID = Data.m_PosIDSelf, tag = Data.m_TagSelf,
        });
    }

    public void ExitCustomRoom()
    {
        const float FarewellSeconds = .5f;
        ExitRoomInNetwork();
        // Planned after ExitRoomInNetwork, whose CancelAll would otherwise drop it. The pause
        // comes before Dismiss cuts the link over which the exit command was just sent.
        this.After(FarewellSeconds, Dismiss);
        Debugger.Log($"{LocalDataCenter.MyRoleID} exit team room {roomID}");
    }

    /// <summary>For another room, which needs the link now.</summary>
    public void LeaveAtOnce()
    {
        ExitRoomInNetwork();
        Dismiss();
    }

    /// <summary>Closes its page, ends the link, and is gone.</summary>
    public void Dismiss()
    {
        if (!this.Alive()) return;
        TellEntered(false);
        Release(closesPage: true);
    }

    public override void OnConnected()
    {
        if (m_Ending) return;
        m_IsConnected = true;
        this.Cancel(OnLinkLost);
        Debugger.Log("Team server connected");
        EnterCustomRoom();
    }

    public override void OnReConnected() => OnConnected();

    public override void OnDisconnected()
    {
        Debugger.Log("OnDisconnected");
        m_IsConnected = false;
        // A hang-up from this side is no loss and needs no message.
        if (!Link.IsHangingUp) OnLinkLost();
    }

    public override void OnSystemError(int code) => EndWith(ErrorInfo.TextOf(code));

    public override void OnCustomRoomError(RpcCustomRoomError msg)
    {
        if (m_Ending) return;
        networkWait = false;
        var problem = (Problem)msg.errorState;
        // These five end the stay. Other problems show at most a tip, and the player remains if
        // the page is already open.
        if (problem is Problem.NoSuchRoom or Problem.RoomFull or Problem.WrongRoomPassword or Problem.RoomOver or Problem.OnlyTheLeader)
        {
            OnSystemError(msg.errorState);
            return;
        }
        // Why a start was refused concerns only the leader.
        if (problem is not (Problem.MatesNotReady or Problem.RoomExpired) || Data.IsLeader) UILobby.Current?.ShowTips(ErrorInfo.TextOf(msg.errorState));
        // Before the first sync has opened a page there is no room to go back to, so a refused
        // entry ends here.
        if (Page == null) LeaveAtOnce();
    }

    void Connect(string ip, int port, string authKey, int timestamp)
    {
        Debugger.Log($"Establishing connection to team server: {ip}:{port}");
        (m_AuthKey, m_AuthTimestamp, networkWait) = (authKey ?? "", timestamp, true);
        Scenes.Keep(Owner);
        Link.Connect(ip ?? "", port, 0, 0);
        this.Every(m_HeartbeatInterval, m_HeartbeatInterval, static () => Link.Send(new CmdCustomRoomHeartbeat()));
        m_HttpHeartbeat = this.WhileShown().Poll(0, 1, () => new HttpRequestCustomRoomHeartbeat { roomID = roomID }, OnHeartbeat, static answer =>
            answer.interval);
    }

    protected override void OnNetworkTimeout()
    {
        UILobby.Current?.ShowTips(Localization.TimeoutTips);
        ExitCustomRoom();
    }

    /// <summary>Once the room has started, its match needs the link no more.</summary>
    protected override void OnLinkLost()
    {
        if (!m_IsTryingEnterGame) EndWith(Localization.TipsDisconnected);
    }

    /// <summary>Tells why the stay ends, and ends it when the player has read that.</summary>
    void EndWith(string why)
    {
        // Only the first reason is told; later ones find the stay already ending.
        if (m_Ending) return;
        // The room is left before the message is read, so the seat isn't held while the player
        // takes their time.
        ExitRoomInNetwork();
        UILobby.Tell(why, () => this.After(0, Dismiss));
    }

    void ExitRoomInNetwork()
    {
        if (m_Ending) return;
        (m_Ending, networkWait) = (true, false);
        this.CancelAll();
        m_HttpHeartbeat?.Stop();
        Page?.StopCountDowns();
        GameHttpManager.Inst?.SendNoWait(new HttpRequestCustomRoomExit { roomID = roomID }, null);
        // The HTTP request above goes out even when the link is down; this command needs the link.
        if (Link.IsConnected) Link.Send(new CmdCustomRoomExit { roomID = roomID, roleID = LocalDataCenter.MyRoleID });
        TellEntered(false);
    }

    void Release(bool closesPage)
    {
        // Set before the link is cut, so that a disconnect heard from it can't open a message
        // through EndWith. On the way into a match this is the first place that sets it, and no
        // exit is reported.
        m_Ending = true;
        Page?.ReleaseRoom(closesPage);
        Page = null;
        Link.Disconnect();
        Link.Room = null;
        Owner.Destroy();
    }
}
