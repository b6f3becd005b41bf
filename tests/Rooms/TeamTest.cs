/*
 * Lets a test put players without screens into team rooms over bare connections to the world
 * server. OpenRoom and Accept each learn a team and its key, then go through Enter, which keeps
 * the link on the player; TeamOf reads from that link, so the player must have entered first.
 */
using Backend;
using GameMessages;

namespace Tests;

/// <summary>Base of tests in and around rooms. Beside the player at the screen, others can log in who have no screens.</summary>
public abstract class TeamTest : PlayingTest
{
    protected static RpcTeamMemberSync TeamOf(Other player) => player.Link.Heard<RpcTeamMemberSync>().Last();

    protected BareLink Connect(LightNet.CmdOrRpc first)
    {
        BareLink link = BareLink.Open(Servers.World.Links.Host, Servers.World.Links.TcpPort);
        Until("it is connected", () => link.Events.Count > 0);
        link.Send(Reply.Complete(first));
        // The link is handed out only after a first record has come, so a caller can read the
        // answer at once.
        Until("the server answers", () => link.Records.Count > 0, 2);
        return link;
    }

    protected void Enter(Other player, int teamID, string key) =>
        player.Link = Connect(new CmdTeamEnter { teamID = teamID, roleID = player.ID, authKey = key });

    protected int OpenRoom(Other leader)
    {
        HttpResponseTeamRoomServer room = Ask(leader, new HttpRequestTeamRoomServer());
        Enter(leader, room.teamID, room.roomAuthKey);
        return room.teamID;
    }

    /// <summary>
    /// Single makes this throw unless exactly one invitation is waiting.
    /// </summary>
    protected InviterInfo InvitationOf(uint roleID) => Servers.World.Change(() => Servers.World.Rooms.InvitationsFor(roleID).Single());

    protected void Accept(Other guest)
    {
        InviterInfo invitation = InvitationOf(guest.ID);
        Enter(guest, invitation.teamID, invitation.roomAuthKey);
    }

    protected BareLink BeginMatching(Other player, int teamID) =>
        Connect(new CmdTeamMatchStart { roleID = player.ID, teamID = teamID, authKey = Ask(player, new HttpRequestTeamMatchServer()).authKey });
}
