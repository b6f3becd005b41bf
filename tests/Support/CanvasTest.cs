using System.Numerics;
using Engine;

namespace Tests;

/// <summary>Base of tests that build a few objects on an empty canvas and use the mouse on them.</summary>
public abstract class CanvasTest : GameTest
{
    protected readonly SceneObject Screen;

    protected CanvasTest() => Screen = new SceneObject("Screen", Root).Add<Canvas>().Owner;

    /// <summary>Something that catches the pointer, in the middle of its parent.</summary>
    protected SceneObject Box(float width = 200, float height = 200, SceneObject? parent = null)
    {
        SceneObject box = new("Box", parent ?? Screen) { Size = new Vector2(width, height) };
        box.Add<TouchArea>();
        return box;
    }

    protected static T Add<T>(SceneObject owner, T component) where T : Component => (T)owner.Add(component);

    protected static void Pass(double seconds) => Step((int)Math.Round(seconds / .02));

    protected void Hold(SceneObject thing)
    {
        Step();
        Point(thing);
        Device.Input.Left = true;
        Step();
    }

    /// <summary>Moves the mouse, to the right and upwards.</summary>
    protected void Move(float x, float y)
    {
        Device.Input.Mouse += new Vector2(x, -y);
        Step();
    }

    protected void Release()
    {
        Device.Input.Left = false;
        Step();
    }

    protected void Click(SceneObject thing)
    {
        Hold(thing);
        Release();
    }
}
