/*
 * Feeds a snake made from the OtherSnake template with positions on a circle and checks how its
 * head moves between them. Time runs in fixed frames; whenever 0.05 seconds have passed, the loop
 * syncs the head and the trail, then Step draws one frame. Speed and distance are measured after
 * each frame.
 */
using System.Numerics;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Snakes as a match shows them, fed like a server feeds them: 20 times a second, whatever the frame rate.</summary>
public class SnakeViewTests : EngineTest
{
    const double SyncSeconds = 0.05;
    const float Speed = 3, Width = 0.6f, Radius = 3;

    public SnakeViewTests()
    {
        GameContent.Register();
        new GameSettings().ReLoadLocalResources();
        LocalPlayerDatabase.Settings = new HttpResponseSettings();
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void Head_glides_evenly_close_to_where_the_server_says(int framesPerSecond)
    {
        Slither snake = Templates.Make<Slither>("OtherSnake", Root)!;
        snake.Body.SetSkinID(10103, TeamType.None);
        double step = 1.0 / framesPerSecond, told = -1;
        Vector2 before = default;
        for (int i = 0; i * step < 6; i++)
        {
            // told starts at -1, so the very first frame already syncs.
            double time = i * step;
            if (time - told >= SyncSeconds)
            {
                told = time;
                snake.Sync(new SlitherHeadInfo { id = 1, speed = Speed * Heading(time), width = Width });
                snake.Sync([.. Enumerable.Range(0, 40).Select(k => At(time - k * SyncSeconds))]);
            }
            Step(1, step);
            Vector2 head = snake.Body.PosList[0];
            // The first second is left out, to let the snake catch up with the servers.
            if (time > 1)
            {
                Assert.InRange(Vector2.Distance(head, before) / (float)step, Speed * 0.97f, Speed * 1.03f);
                Assert.InRange(Vector2.Distance(head, At(time)), 0, 0.15f);
            }
            before = head;
        }
    }

    static Vector2 At(double time) => Radius * Rotated(time);
    /// <summary>
    /// A quarter turn ahead of the position: the added time times Speed / Radius is π / 2.
    /// </summary>
    static Vector2 Heading(double time) => Rotated(time + Math.PI / 2 * Radius / Speed);

    static Vector2 Rotated(double time)
    {
        double angle = time * Speed / Radius;
        return new Vector2((float)Math.Cos(angle), (float)Math.Sin(angle));
    }
}
