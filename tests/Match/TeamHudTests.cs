/*
 * Checks the direction arrow, the victory alarm and the team ranking of a match by handing them
 * records directly, without a server. Panels come from templates or bare objects, and Step gives
 * them the time in which they turn, sound or announce. Results are read from the panels, the
 * playing sounds or the list of announced lines.
 */
using System.Numerics;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>The rules of the panels of a team match, on records that are fed to them.</summary>
public class TeamHudTests : GameTest
{
    /// <summary>
    /// The arrow keeps 50 from the edge: half of 1920 is 960, which leaves 910, and half of 864 is
    /// 432, which leaves 382. For (-10, 1) the side edge is met first, at -910, and the height
    /// follows as 910 / 10 = 91.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 1080, 910, 0)]
    [InlineData(0, 1, 864, 0, 382)]
    [InlineData(-1, -1, 1080, -490, -490)]
    [InlineData(-10, 1, 1080, -910, 91)]
    public void An_arrow_stands_where_its_direction_meets_the_edge(float x, float y, float height, float atX, float atY)
    {
        InGameDirectionMath math = new SceneObject("Arrow").Add<InGameDirectionMath>();
        math.SetDirection(Vector2.Zero, new Vector2(x, y), everyFrame: false);
        Assert.True(Vector2.Distance(new Vector2(atX, atY), math.PositionIn(new Vector2(1920, height))) < .5f);
    }

    [Fact]
    public void An_arrow_turns_the_shorter_way_in_the_time_between_two_directions()
    {
        InGameDirectionMath math = new SceneObject("Arrow").Add<InGameDirectionMath>();
        // .1763 is the tangent of 10 degrees, so the arrow goes from -10 to 10. The directions
        // come 0.4 s apart and 0.3 s have passed since the second: three quarters of 20 degrees
        // lead to 5.
        math.SetDirection(Vector2.Zero, new Vector2(1, -.1763f), everyFrame: false);
        Step(4, .1);
        math.SetDirection(Vector2.Zero, new Vector2(1, .1763f), everyFrame: false);
        Step(3, .1);
        math.UpdateLocation();
        Assert.Equal(5, math.CurrentAngle, .2);
    }

    [Fact]
    public void Each_team_that_is_about_to_win_is_told_by_the_alarm()
    {
        InGameImediatCountDown panel = Templates.Make<InGameImediatCountDown>(nameof(InGameImediatCountDown))!;
        Step();
        bool Alarms(int team)
        {
            panel.OnRpcSysInfoWords(new RpcSysInfoWords { wordID = panel.m_CountDownInfos[0].ID, paramList = ["15", $"{team}"] });
            Step(30);
            bool heard = Scenes.GetAll<SoundSource>().Exists(static source => source.Playing && source.Sound?.Name == "siren");
            // The siren has to be over before the next call, which would otherwise hear this one.
            Step(100);
            return heard;
        }

        Assert.True(Alarms(1));
        // One who comes back or looks from another seat is told of the same again.
        Assert.False(Alarms(1));
        Assert.True(Alarms(2));
    }

    [Fact]
    public void The_board_announces_each_milestone_once_and_warns_only_above_the_mark()
    {
        PlayedMatch.Begin(GamePlayMode.TEAM);
        InGameSysInfo lines = Templates.Make<InGameSysInfo>(nameof(InGameSysInfo))!;
        InGameTeamRankUI board = Templates.Make<InGameTeamRankUI>(nameof(InGameTeamRankUI))!;
        Step(16, 1);
        Date = Clock.Utc().AddSeconds(16);
        int[] Announced(params float[] scores)
        {
            board.OnRankSync(new RpcRankSync { topRanks = [.. scores.Select(static (score, i) => new RankInfo { id = (uint)i + 1, score = score })] });
            // The result holds all that was announced so far, so the expected lists grow from call
            // to call.
            return [.. Enumerable.Range(10001, 30).Where(lines.HasMsgId)];
        }

        Assert.Empty(Announced(0, 0, 0));
        // Teams 2 and 3 reach 10000 together, but the milestone is told once, for team 2. 9999
        // isn't enough.
        Assert.Equal([10002], Announced(9999, 10000, 10000));
        Assert.Equal([10002, 10013], Announced(0, 0, 40000));
        // At exactly 40000 there was no warning; one point more brings it.
        Assert.Equal([10002, 10004, 10013, 10021], Announced(40001, 0, 40001));
        Assert.Equal(.8f, board.m_Items[0].m_ProgressImg.FillAmount, .01);
        board = Templates.Make<InGameTeamRankUI>(nameof(InGameTeamRankUI))!;
        // A new board, as after coming back into a match, must add no line for a milestone that
        // was passed before.
        Assert.Equal([10002, 10004, 10013, 10021], Announced(0, 25000, 0));
    }
}
