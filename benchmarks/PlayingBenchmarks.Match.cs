using Desktop;
using Engine;
using Game;

namespace Benchmarks;

static partial class PlayingBenchmarks
{
    const int c_WarmFrames = 900, c_MatchFrames = 1200, c_FramesToAKill = 120;

    /// <summary>
    /// A real match in which the player circles, first with a kill, a slogan and online two props every other second, then as it comes.
    /// A frame may take 2 ms. It allocates only for records that arrive, for a snake that comes into view and for what is drawn the first time.
    /// </summary>
    public static void RunMatch(string match) => InLobby(window =>
    {
        RenderBudget.PerFrame = Window.DrawingTime;
        MatchStage.Enter(match);
        FramesUntil(window, static () => PlayerController.Inst != null && InGameUI.Inst?.IsBlack() == false);
        InGameUI.Inst!.Owner.GetBelow<SwipeControllerPC>()!.Enabled = false;
        Circle(window, c_WarmFrames, loud: true);
        Tell("with banners", Circle(window, c_MatchFrames, loud: true));
        Tell("without", Circle(window, c_MatchFrames, loud: false));
    });

    static List<(double Time, long Bytes)> Circle(Window window, int count, bool loud)
    {
        List<(double, long)> frames = new(count);
        for (int frame = 0; frame < count; frame++)
        {
            PlayerController.Inst?.SetTargetDirection(MathUtility.Direction(frame * 0.01f));
            if (loud && frame % c_FramesToAKill == 0) Celebrate();
            frames.Add((Watch(window, 1)[0], s_LastGarbage));
        }
        return frames;
    }

    static void Celebrate()
    {
        SceneObject hud = InGameUI.Inst!.Owner;
        InGameKillUI kills = hud.GetBelow<InGameKillUI>()!;
        kills.ResetCombo();
        kills.ShowCombo(3);
        kills.PlayComboFx(2);
        foreach (IExample? panel in (IExample?[])[hud.GetBelow<InGameSlogans>(), hud.GetBelow<InGamePropsUI>()]) panel?.ShowExample();
    }

    static void Tell(string what, List<(double Time, long Bytes)> frames)
    {
        double[] times = [.. frames.Select(static frame => frame.Time).Order()];
        Console.WriteLine($"{what}: {times[times.Length / 2]:0.00} ms a frame (at most 2), 99 in 100 under {times[times.Length * 99 / 100]:0.00} ms; "
            + $"{frames.Count(static frame => frame.Bytes == 0) * 100 / frames.Count} % allocate nothing, {frames.Average(static frame => frame.Bytes):0} bytes on average");
    }
}
