/*
 * Sweeps the three team-mate arrows once around the screen and checks that they keep clear of each
 * other and of the buttons that can be pressed, for three kinds of match and a lower screen. The
 * scene is opened once; each round then hides the arrows, sends them out again and measures where
 * they stand after one step.
 */
using System.Numerics;
using Engine;
using Game;
using GameMessages;

namespace Tests;

public partial class OnlineSceneTests
{
    const float c_ArrowSize = 66;

    [Theory]
    [InlineData(GamePlayMode.SINGLE, "Game", 1080)]
    [InlineData(GamePlayMode.TEAM, "Team", 1080)]
    [InlineData(GamePlayMode.TEAM, "Team", 886)]
    [InlineData(GamePlayMode.GEM_BATTLE, "GemBattle", 1080)]
    public void Arrows_stand_beside_each_other_and_never_on_a_button(GamePlayMode mode, string scene, int height)
    {
        Device.Screen = (1920, height);
        Open(mode, scene: scene);
        InGameGuideArrowUI arrows = InGameGuideArrowUI.Inst!;
        // It covers everything until a snake is there.
        InGameUI.Inst!.m_Black.Owner.SetActive(false);
        Step(2);
        List<Selectable> buttons = arrows.Owner.Parent!.GetAllBelow<Selectable>().FindAll(Looks.CanBePressed);
        Assert.NotEmpty(buttons);
        for (float degrees = 0; degrees < 360; degrees += 5)
        {
            for (int i = 0; i < 3; i++)
            {
                // One that was hidden stands at its place at once.
                arrows.FinishGuideDirection(ArrowType.TeamMate1 + i);
                (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(degrees + i * 3));
                // The three aims lie 3 degrees apart, which at 500 units is only about 26 units,
                // far less than an arrow's 66, so the arrows have to make room for each other.
                arrows.SetDirection(ArrowType.TeamMate1 + i, Vector2.Zero, new Vector2(cos, sin) * 500);
            }
            Step();
            List<InGameGuideArrowItem> shown = arrows.Owner.GetAllBelow<InGameGuideArrowItem>().FindAll(static arrow => arrow.Showing);
            Assert.Equal(3, shown.Count);
            foreach ((int i, InGameGuideArrowItem arrow) in shown.Index())
            {
                Vector2 at = arrow.Owner.Position.AsVector2();
                Assert.All(shown.Skip(i + 1), other => Assert.True(Vector2.Distance(at, other.Owner.Position.AsVector2()) > c_ArrowSize, $"{degrees}°: {at}"));
                // Half an arrow, 33, is enough here, as this measures to the button's nearest
                // point and not to its middle.
                Assert.All(buttons, button =>
                    Assert.True(Vector2.Distance(at, Nearest(button.Owner, at)) > c_ArrowSize / 2, $"{degrees}°: {at} is on {button.Owner}"));
            }
        }
    }

    /// <summary>
    /// The point is clamped to the rectangle in the thing's own space, so one inside it comes back
    /// unchanged and its distance is zero.
    /// </summary>
    static Vector2 Nearest(SceneObject thing, Vector2 to) => thing.ToScene(Vector2.Clamp(thing.ToLocal(to), thing.Corner, thing.Corner + thing.Size));
}
