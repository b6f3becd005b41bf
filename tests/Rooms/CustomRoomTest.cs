/*
 * Gives the custom room tests ready-made room settings and the steps of a player without a screen.
 * Create opens a room over the web and goes in as its leader, Join has the password checked first,
 * and both end in EnterCustom, which puts the new connection into the player's Link. Say and
 * SeatsOf work on that Link, so a player must have entered before either is called.
 */
using Backend;
using GameMessages;
using static GameMessages.CustomRoomExtraSetting;

namespace Tests;

/// <summary>Base of the tests of custom rooms.</summary>
public abstract class CustomRoomTest : TeamTest
{
    protected static CustomRoomInfo Free(int players = 2, int winType = 0, int length = 0, int width = 0, int speed = 0, int npc = 0, int skills = 1) => new()
    {
        roomName = "小桌", roomType = (int)CustomRoomType.SINGLE_BATTLE, battleTime = 3, maxPlayers = players,
        extras = CustomRoomExtras.Of((KEY_WIN_TYPE, winType), (KEY_LENGTH_PARAM, length), (KEY_WIDTH_PARAM, width), (KEY_INIT_SPEED, speed), (KEY_NPC, npc),
            (KEY_EXTRA_SKILLS, skills)),
    };

    protected static CustomRoomInfo Teams() => new()
    {
        roomName = "三队", roomType = (int)CustomRoomType.TEAM_BATTLE, battleTime = 4, maxPlayers = 15,
        extras = CustomRoomExtras.Of((KEY_TEAM_WIN_SCORE, 70000), (KEY_EXTRA_SKILLS, 1)),
    };

    /// <summary>
    /// Only the newest sync tells the present seats; if none has been heard yet, Last throws.
    /// </summary>
    protected static RpcCustomRoomMemberSync SeatsOf(Other player) => player.Link.Heard<RpcCustomRoomMemberSync>().Last();

    /// <summary>With a password no stranger drops in.</summary>
    protected int Create(Other leader, CustomRoomInfo room, string password = "sesame")
    {
        int id = Ask(leader, new HttpRequestCustomRoomCreate { info = room, pwd = password }).info.roomID;
        EnterCustom(leader, id);
        return id;
    }

    protected void Join(Other guest, int id)
    {
        Assert.Equal(0, Ask(guest, new HttpRequestCheckRoomPwd { roomID = id, pwd = "sesame" }).result);
        EnterCustom(guest, id);
    }

    protected void Say(Other player, LightNet.CmdOrRpc command)
    {
        player.Link.Send(command);
        Wait(.2);
    }

    /// <summary>The match has only a few seconds left from now on.</summary>
    protected void ShortenMatch()
    {
        Match match = Servers.World.MatchServer.Matches.Single();
        // Seconds counts from the start of the match, so the time already played is added: at a
        // Time of 31.7 it becomes 35, which leaves 3.3 seconds.
        match.Mode.Seconds = (int)match.Time + 4;
    }

    void EnterCustom(Other player, int id) => player.Link =
        Connect(new CmdCustomRoomEnter { roomID = id, roleID = player.ID, authKey = Ask(player, new HttpRequestCustomRoomServer { roomID = id }).roomAuthKey });
}
