using System.Numerics;
using Engine;

namespace Tests;

/// <summary>What a person would see to be wrong with a screen that is shown.</summary>
static class Looks
{
    /// <summary>The smallest thing that a finger meets for sure, and the smallest letters that are read without effort.</summary>
    const float SmallestTouch = 96, SmallestFont = 26;

    static readonly (int, int)[] s_Shapes = [(1920, 886), (1920, 1440), (1920, 1080)];

    /// <summary>Looks at three shapes of the screen, each time after <paramref name="settle"/>.</summary>
    public static void AssertRight(SceneObject screen, SilentDevice device, Action settle)
    {
        List<string> faults = [];
        foreach ((int, int) shape in s_Shapes)
        {
            device.Screen = shape;
            settle();
            faults.AddRange(Faults(screen).Select(fault => $"{shape}: {fault}"));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    static IEnumerable<string> Faults(SceneObject screen)
    {
        foreach (Text text in screen.GetAllBelow<Text>())
        {
            if (text.Value.Length == 0 || !text.Running) continue;
            if (text.Overflow == Overflow.Show && text.Layout.Overflows)
                yield return $"{text.Owner}: \"{text.Value}\" leaves its rectangle of {text.Owner.Size}";
            if (text.FontSize * text.Layout.Scale < SmallestFont) yield return $"{text.Owner}: letters of {text.FontSize * text.Layout.Scale}";
        }
        foreach (Selectable thing in screen.GetAllBelow<Selectable>())
        {
            if (!thing.IsInteractable || thing is ScrollBar || thing.Owner.World.GetDeterminant() == 0) continue;
            Vector2 size = thing.Owner.Size;
            if (Math.Min(size.X, size.Y) < SmallestTouch) yield return $"{thing.Owner}: only {size} to press";
            if (Cover(thing) is { } cover) yield return $"{thing.Owner} lies under {cover}";
        }
    }

    /// <summary>What would catch a press in its middle, unless that is scrolled out of sight; beyond the screen's edge there is only the canvas.</summary>
    static SceneObject? Cover(Selectable thing)
    {
        if (Canvas.Of(thing.Owner) is not { } canvas) return null;
        Vector2 middle = thing.Owner.ToScene(thing.Owner.Center);
        for (SceneObject? at = thing.Owner; at != null; at = at.Parent)
            if (at.Get<ClipRect>() != null && !at.Contains(middle)) return null;
        SceneObject? found = Pointers.Find(canvas.SceneToScreen(new Vector3(middle, 0)));
        return found?.IsBelow(thing.Owner) == true ? null : found ?? canvas.Owner;
    }
}
