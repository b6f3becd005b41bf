using System.Numerics;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>The rules of the panels of a team match, on records that are fed to them.</summary>
public class TeamHudTests : GameTest
{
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
    public void An_arrow_keeps_clear_of_the_figures_at_the_top()
    {
        InGameDirectionMath math = Templates.Make<InGameGuideArrowUI>("TeamGuideArrows")!.m_ArrowPrefab.m_Math;
        for (float degrees = 1; degrees < 360; degrees++)
        {
            (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(degrees));
            math.SetDirection(Vector2.Zero, new Vector2(cos, sin), everyFrame: true);
            Vector2 at = math.PositionIn(new Vector2(1920, 1080));
            // The map with the own figures, the teams' board, and the clock.
            Assert.False(at.Y > 270 && at.X < -350 || at.Y > 170 && at.X > 460 || at.Y > 400, $"{degrees}°: {at}");
            Assert.True(MathF.Abs(at.X) > 350 || MathF.Abs(at.Y) > 100, $"{degrees}°: {at}");
        }
    }

    [Fact]
    public void An_arrow_turns_the_shorter_way_in_the_time_between_two_directions()
    {
        InGameDirectionMath math = new SceneObject("Arrow").Add<InGameDirectionMath>();
        math.SetDirection(Vector2.Zero, new Vector2(1, -.1763f), everyFrame: false);
        Step(4, .1);
        math.SetDirection(Vector2.Zero, new Vector2(1, .1763f), everyFrame: false);
        Step(3, .1);
        math.UpdateLocation();
        Assert.Equal(5, math.CurrentAngle, .2);
    }

    [Fact]
    public void The_board_announces_each_milestone_once_and_warns_only_above_the_mark()
    {
        GameRuntimeMP.SceneInitialize = new RpcSceneInitialize { playMode = (int)GamePlayMode.TEAM };
        InGameSysInfo lines = Templates.Make<InGameSysInfo>(nameof(InGameSysInfo))!;
        InGameTeamRankUI board = Templates.Make<InGameTeamRankUI>(nameof(InGameTeamRankUI))!;
        Step(16, 1);
        Date = Clock.Utc().AddSeconds(16);
        int[] Announced(params float[] scores)
        {
            board.OnRankSync(new RpcRankSync { topRanks = [.. scores.Select(static (score, i) => new RankInfo { id = (uint)i + 1, score = score })] });
            return [.. Enumerable.Range(10001, 30).Where(lines.HasMsgId)];
        }

        Assert.Equal([10002], Announced(9999, 10000, 10000));
        Assert.Equal([10002, 10013], Announced(0, 0, 40000));
        Assert.Equal([10002, 10004, 10013, 10021], Announced(40001, 0, 40001));
        Assert.Equal(.8f, board.m_Items[0].m_ProgressImg.FillAmount, .01);
    }
}
