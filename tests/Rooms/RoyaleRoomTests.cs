/*
 * Checks that a royale team's room believes only the answer the game's servers gave to its own
 * question. The room sends the question over its link, the player has it answered over the web and
 * carries the answer back, and only then does the room reach state 1. The calendar turns in
 * between, so the variant that was open when the room was made is refused afterwards, by the room
 * and over the web.
 */
using Backend;
using GameMessages;

namespace Tests;

/// <summary>The room of a battle royale's team and its question to the game's servers, seen by a player without screens.</summary>
public class RoyaleRoomTests : TeamTest
{
    const int c_Joy = (int)SpecialGameType.JOY;

    [Fact]
    public void Only_what_the_games_servers_have_answered_is_believed_and_a_variant_is_refused_on_other_days()
    {
        Servers.World.Calendar.TurnTo($"{OpenModuleType.JoyTeamBRIntro}", null);
        Other ann = LogIn("ann");
        HttpResponseTeamBRServer room = Ask(ann, new HttpRequestTeamBRServer { specType = c_Joy });
        Enter(ann, room.teamID, room.roomAuthKey);
        Until("the room asks", () => ann.Link.Heard<RpcRequestPhpData>().Any(), 2);
        string question = ann.Link.Heard<RpcRequestPhpData>().Single().request;

        Servers.World.Calendar.TurnTo($"{OpenModuleType.UnlimitFireBRIntro}", null);
        string answer = Ask(ann, new HttpRequestPhpData { request = question }).response,
            other = Ask(ann, new HttpRequestPhpData { request = question + "0" }).response;
        // Among the wrong answers are the proper one to another question and the right one with a
        // zero doubled; none of them may move the room.
        foreach (string forged in (string[])["", "0", "0 0", other, answer.Replace("0 ", "00 ")]) ann.Link.Send(new CmdPhpData { data = forged });
        Wait(.5);
        Assert.Empty(ann.Link.Heard<RpcTeamRoomState>());
        ann.Link.Send(new CmdPhpData { data = answer });
        Until("the room rests", () => ann.Link.Heard<RpcTeamRoomState>().Any(static news => news.state == 1), 2);

        ann.Link.Send(new CmdTeamStartGame());
        Until("the start is refused", () => ann.Link.Heard<RpcTeamError>().Any(), 2);
        Assert.Empty(ann.Link.Heard<RpcTeamStartGame>());
        Assert.Throws<Refusal>(() => Ask(ann, new HttpRequestTeamBRServer { specType = c_Joy }));
        Assert.Throws<Refusal>(() => Ask(ann, new HttpRequestTeamBattleRoyale { specType = c_Joy }));
    }
}
