/*
 * Every fourth frame, scores evenly spaced directions around the own snake's head and steers along
 * the best one. Each score adds the pull of the present heading and of beans, then subtracts
 * danger.
 */
namespace Game;

/// <summary>Plays a match by what is seen of it: heads for beans, and away from bodies and the edge. For tests and pictures.</summary>
public sealed class SteeringBot : Component
{
    const int c_Directions = 16;
    const float c_Sight = 4;

    /// <summary>A mouse that lies still would steer against it.</summary>
    protected override void OnStart() => InGameUI.Inst?.Owner.GetBelow<SwipeControllerPC>(inactiveToo: true)?.Enabled = false;

    protected override void OnFrame()
    {
        if (Clock.FrameCount % 4 != 0 || InGameScene.Inst is not { } scene
            || PlayerController.Inst is not { SlitherBody: { Dead: false, m_Head: { } head } } player) return;
        Vector2 at = new(head.Position.X, head.Position.Y), ahead = player.SlitherBody.HeadDirection;
        // The dot product favours keeping course, so a turn needs beans or danger to outweigh it;
        // two more beans add 1.
        player.SetTargetDirection(Enumerable.Range(0, c_Directions)
            .Select(static i => new Vector2(MathF.Cos(i * MathF.Tau / c_Directions), MathF.Sin(i * MathF.Tau / c_Directions)))
            .MaxBy(way => Vector2.Dot(way, ahead) + Beans(at, way) - Danger(scene, player, at, way)));
    }

    static float Beans(Vector2 at, Vector2 way) => BeanManager.Inst!.FindOverlapBeans(at, way, c_Sight, 0.9f).Count * 0.5f;

    static float Danger(InGameScene scene, PlayerController player, Vector2 at, Vector2 way)
    {
        // Outranks a single body's 50, and skips the other checks.
        if (Vector2.Distance(at + way * c_Sight, scene.Center) > scene.Radius - 1) return 100;
        // Grows from 2 inside the safe circle: with radius 20, a point 19 from its centre gives 1,
        // so costs 10.
        float inStorm = InGameBattleRoyaleMiniMap.Inst is { } map ? Math.Max(Vector2.Distance(at + way * c_Sight, map.SafeCenter) - map.SafeRadius + 2, 0) : 0;
        // Bodies are tested only 1.5 ahead, and each snake costs 50 once, however many points are
        // near.
        return inStorm * 10 + scene.Slithers.Where(snake => snake != player.Slither)
            .Sum(snake => snake.Body.PosList.Any(point => Vector2.Distance(point, at + way * 1.5f) < 1 + snake.Width) ? 50 : 0);
    }
}
