using GameMessages;

namespace Game;

/// <summary>The room in which a team waits for its battle royale. Its server can put it to rest, and has questions passed on to the game's servers.</summary>
public class TeamBRRoomContext : TeamplayRoomContext
{
    public enum TeamRoomState { NORMAL, INACTIVE }

    public const int TEAM_TOTAL = 3;

    public static new TeamBRRoomContext? instance => Current as TeamBRRoomContext;

    public TeamRoomState RoomState { get; private set; }

    public override void Initiate(VoidCallback? callback)
    {
        networkWait = true;
        this.WhileShown().Send(new HttpRequestTeamBRServer { areaID = AreaPings.FindBestAreaID(), teamID = teamID }, server => Initiate(server, callback));
    }

    /// <summary>Connects to a room that the caller has asked for.</summary>
    public void Initiate(HttpResponseTeamBRServer server, VoidCallback? callback)
    {
        InitiateAction = callback;
        Connect(server.ip, server.port, server.roomAuthKey, server.time, server.teamID);
    }

    public override void OnTeamRoomState(RpcTeamRoomState msg)
    {
        RoomState = (TeamRoomState)msg.state;
        Debugger.Log($"StateChange:{RoomState}");
        if (roomInstance == null) return;
        roomInstance.MarkDirty();
        // Its buttons go grey, which needs a word.
        if (RoomState == TeamRoomState.INACTIVE) UILobby.Current?.ShowTips(Localization.TipsTeamRoomInactive);
    }

    public override void OnRequestPhpData(RpcRequestPhpData msg)
    {
        Debugger.Log("RequestPhpData");
        GameHttpManager.Inst?.Send(new HttpRequestPhpData { request = msg.request }, static answer =>
        {
            if (Link.IsConnected) Link.Send(new CmdPhpData { data = answer.response ?? "" });
        });
    }

    public override void Dismiss(float seconds)
    {
        GameHttpManager.Inst?.SendNoWait(new HttpRequestExitTeamBRRoom());
        base.Dismiss(seconds);
    }
}
