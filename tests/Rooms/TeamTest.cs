using Backend;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Base of tests in and around rooms. Beside the player at the screen, others can log in who have no screens.</summary>
public abstract class TeamTest : PlayingTest
{
    protected sealed class Other(HttpResponseLogin login)
    {
        public uint ID => login.roleID;
        public string Key => login.authKey;

        /// <summary>To the room, once they have entered one.</summary>
        public BareLink Link { get; set; } = null!;
        public RpcTeamMemberSync Seats => Link.Heard<RpcTeamMemberSync>().Last();
    }

    protected Other LogIn(string name) => new(Json.Read<HttpResponseLogin>(Servers.World.Answer(new HttpRequestLogin { openID = name }))!);

    protected T Ask<T>(Other player, HttpRequestCommon<T> request) where T : HttpResponseBase, new() => AskAs(player.ID, request);

    protected BareLink Connect(LightNet.CmdOrRpc first)
    {
        BareLink link = BareLink.Open(Servers.World.Links.Host, Servers.World.Links.TcpPort);
        Until("it is connected", () => link.Events.Count > 0);
        link.Send(Reply.Complete(first));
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

    protected InviterInfo InvitationOf(uint roleID) => Servers.World.Change(() => Servers.World.Rooms.InvitationsFor(roleID).Single());

    protected void Accept(Other guest)
    {
        InviterInfo invitation = InvitationOf(guest.ID);
        Enter(guest, invitation.teamID, invitation.roomAuthKey);
    }

    protected BareLink BeginMatching(Other player, int teamID) =>
        Connect(new CmdTeamMatchStart { roleID = player.ID, teamID = teamID, authKey = Ask(player, new HttpRequestTeamMatchServer()).authKey });
}
