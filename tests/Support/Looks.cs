using System.Numerics;
using System.Text.RegularExpressions;
using Engine;

namespace Tests;

/// <summary>What a person would see to be wrong with a screen that is shown.</summary>
static partial class Looks
{
    /// <summary>The smallest thing that a finger meets for sure, and the smallest letters that are read without effort.</summary>
    const float c_SmallestTouch = 96, c_SmallestFont = 26;

    /// <summary>The same for a mouse, at a desk.</summary>
    const float c_SmallestClick = 32, c_SmallestDeskFont = 20;

    /// <summary>A picture of this height between two texts is a panel, which hides the lower one.</summary>
    const float c_SmallestPanel = 160;

    /// <summary>The widest, the highest, a maximised window under a title bar, and a full screen.</summary>
    static readonly (int, int)[] s_Shapes = [(1920, 886), (1920, 1440), (1920, 1000), (1920, 1080)];

    /// <summary>Looks at four shapes of the screen, each time after <paramref name="settle"/>.</summary>
    public static void AssertRight(SceneObject screen, SilentDevice device, Action settle)
    {
        List<string> faults = Faults(screen, device, settle);
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>Each fault once, with the first shape that has it. What was only moving in, out or past is none.</summary>
    /// <param name="overlays">Whether the screen may have opened something of its own over its buttons.</param>
    public static List<string> Faults(SceneObject screen, SilentDevice device, Action settle, bool overlays = false)
    {
        if (FaultsNow(screen, device, settle, overlays).Count == 0) return [];
        ScreenTrial.Pass(2);
        return FaultsNow(screen, device, settle, overlays);
    }

    static List<string> FaultsNow(SceneObject screen, SilentDevice device, Action settle, bool overlays)
    {
        List<((int, int) Shape, string Fault)> faults = [];
        foreach ((int, int) shape in s_Shapes)
        {
            device.Screen = shape;
            settle();
            faults.AddRange(TextFaults(screen).Concat(ButtonFaults(screen, overlays)).Select(fault => (shape, fault)));
        }
        return [.. faults.DistinctBy(static each => each.Fault).Select(static each => $"{each.Shape}: {each.Fault}")];
    }

    /// <summary>Differs when other texts or buttons are shown.</summary>
    public static int Fingerprint(SceneObject screen)
    {
        HashCode hash = new();
        foreach (Text text in screen.GetAllBelow<Text>()) hash.Add(HashCode.Combine(text, text.Value));
        foreach (Selectable thing in screen.GetAllBelow<Selectable>()) hash.Add(HashCode.Combine(thing, thing.Interactable));
        return hash.ToHashCode();
    }

    /// <summary>Whether a press in its middle reaches it.</summary>
    public static bool CanBePressed(Selectable thing) => thing.IsInteractable && !IsScrolledAway(thing.Owner) && Cover(thing) == null;

    static IEnumerable<string> TextFaults(SceneObject screen)
    {
        List<Graphic> drawn = [.. screen.GetAllBelow<Graphic>().Where(IsSeen).OrderBy(OrderOf)];
        List<(int Index, Text Text, Box Box)> lines = [];
        foreach ((int index, Graphic graphic) in drawn.Index())
        {
            if (graphic is not Text { Value.Length: > 0 } text) continue;
            // What is typed scrolls in its field.
            bool isTyped = text.Owner.GetAbove<InputField>()?.Label == text;
            if (text.Overflow == Overflow.Show && text.Layout.Overflows && !isTyped) yield return $"{Named(text)} leaves its rectangle of {text.Owner.Size}";
            if (text.FontSize * text.Layout.Scale < (IsForDesk(screen) ? c_SmallestDeskFont : c_SmallestFont))
                yield return $"{text.Owner}: letters of {text.FontSize * text.Layout.Scale}";
            // What players write is shown without tags, and may say anything.
            if (text.Rich && Place().IsMatch(text.Value)) yield return $"{Named(text)} has a place that nobody filled";
            // The names of snakes go wherever these go.
            if (Canvas.Of(text.Owner) is not { } canvas || text.Owner.GetAbove<Game.InGameNameItem>() != null) continue;
            foreach (Box line in Lines(text))
            {
                if (!Box.Of(canvas.Owner).Contains(line)) yield return $"{Named(text)} leaves the screen";
                lines.Add((index, text, line));
            }
        }

        foreach (var lower in lines)
            foreach (var upper in lines)
            {
                // The same words twice are a shadow, or the two colours of a bar's label.
                if (lower.Index >= upper.Index || lower.Box.Cut(upper.Box) is not { IsEmpty: false } shared || lower.Text.Value == upper.Text.Value) continue;
                if (!drawn[lower.Index..upper.Index].Exists(between => IsPanel(between) && between.Owner.Contains(shared.Middle)))
                    yield return $"{Named(lower.Text)} and {Named(upper.Text)} overlap";
            }
        foreach (string fault in PictureFaults(drawn, lines)) yield return fault;
    }

    static IEnumerable<string> ButtonFaults(SceneObject screen, bool overlays)
    {
        // The enter key gives the golden answer.
        if (screen.Get<Game.UIPopup>() != null)
            foreach (var answers in Game.UILobby.GoldenButtons(screen).GroupBy(static button => button.Owner.Parent).Where(static group => group.Count() > 1))
                yield return $"{string.Join(" and ", answers.Select(static button => button.Owner))} are both golden";
        foreach (Selectable thing in screen.GetAllBelow<Selectable>())
        {
            if (!thing.IsInteractable || thing is ScrollBar || thing.Owner.World.GetDeterminant() == 0) continue;
            Vector2 size = thing.Owner.Size;
            if (!IsFurniture(thing) && Math.Min(size.X, size.Y) < (IsForDesk(screen) ? c_SmallestClick : c_SmallestTouch))
                yield return $"{thing.Owner}: only {size} to press";
            if (thing is Button button && DoesNothing(button) && !IsSample(screen)) yield return $"{thing.Owner} does nothing when it is pressed";
            // A player's announcement passes over the chat, and is gone in a moment.
            if (IsScrolledAway(thing.Owner) || Cover(thing) is not { } cover || cover.GetAbove<Game.ChatBroadcastUI>() != null) continue;
            if (!overlays || !IsOverlay(cover, screen)) yield return $"{thing.Owner} lies under {cover}";
        }
    }

    /// <summary>A piece of furniture has the size of its drawing, in a room that the player zooms; a larger area would take the presses of the table under it.</summary>
    static bool IsFurniture(Selectable thing) => thing.Owner.Parent?.Get<Game.HomelandFurnitureItem>() != null;

    static bool IsForDesk(SceneObject screen) => screen.Get<Game.DeskTool>() != null;

    /// <summary>The pages that show the kit have buttons only to be looked at.</summary>
    static bool IsSample(SceneObject screen) => screen.Name.StartsWith("Kit", StringComparison.Ordinal);

    /// <summary>Nobody listens to it, its class has no click of its own, and nothing else on its object handles the pointer.</summary>
    static bool DoesNothing(Button button) =>
        !button.Clicked.HasListeners
        && button.GetType().GetMethod(nameof(Button.OnPointerClick))!.DeclaringType == typeof(Button)
        && !button.Owner.Components.Any(other => other != button && other is IPointerHandler);

    /// <summary>A dimmer, a panel, a guide or an open list, or something on one; or a toast, which is not the screen's.</summary>
    static bool IsOverlay(SceneObject cover, SceneObject screen)
    {
        if (!cover.IsBelow(screen)) return cover.Get<Canvas>() == null;
        for (SceneObject at = cover; at != screen; at = at.Parent!)
            if (at.Get<Graphic>() is { } graphic && (IsPanel(graphic) || graphic is TouchArea) || at.Get<Dropdown>() != null || at.Get<Game.HoleMaskUI>() != null) return true;
        return false;
    }

    /// <summary>What hides the things below it. The chat's banners are low, but made to lie over its title, and notices over the lobby.</summary>
    static bool IsPanel(Graphic graphic) =>
        graphic is Image or RawImage or Backdrop && graphic.Owner.Size.Y >= c_SmallestPanel
        || graphic.Owner.Parent?.Get<Game.ChatBroadcastUI>() != null || graphic.Owner.GetAbove<Game.ExpireTipsPanelUI>() != null;

    static bool IsSeen(Graphic graphic)
    {
        if (!graphic.Running || graphic.Color.a == 0 || graphic.Owner.World.GetDeterminant() == 0) return false;
        return !Ancestors(graphic.Owner).Any(static at => at.Get<CanvasGroup>() is { Running: true, Alpha: 0 });
    }

    static int OrderOf(Graphic graphic) =>
        graphic.Order + Ancestors(graphic.Owner).Sum(static at => at.Get<Canvas>() is { IsRoot: false } canvas ? canvas.Order : 0);

    /// <summary>The room that the letters of each line surely take, as far as it isn't clipped.</summary>
    static IEnumerable<Box> Lines(Text text)
    {
        Vector2 origin = text.Owner.Corner + new Vector2(0, text.Owner.Size.Y);
        foreach (TextLine line in text.Layout.Lines)
        {
            float margin = line.Height * .1f;
            if (line.Width <= 2 * margin) continue;
            Vector2 from = new(line.Left + margin, line.Baseline), to = new(line.Left + line.Width - margin, line.Baseline + line.Height * .6f);
            Box box = Box.Between(text.Owner.ToScene(origin + from), text.Owner.ToScene(origin + to));
            foreach (SceneObject clip in Clips(text.Owner)) box = box.Cut(Box.Of(clip));
            if (!box.IsEmpty) yield return box;
        }
    }

    static bool IsScrolledAway(SceneObject thing) => Clips(thing).Any(clip => !clip.Contains(thing.ToScene(thing.Center)));

    /// <summary>What else would catch a press in its middle; beyond the screen's edge there is only the canvas.</summary>
    static SceneObject? Cover(Selectable thing)
    {
        if (Canvas.Of(thing.Owner) is not { } canvas) return null;
        SceneObject? found = Pointers.Find(canvas.SceneToScreen(new Vector3(thing.Owner.ToScene(thing.Owner.Center), 0)));
        return found?.IsBelow(thing.Owner) == true ? null : found ?? canvas.Owner;
    }

    static IEnumerable<SceneObject> Clips(SceneObject thing) => Ancestors(thing).Where(static at => at.Get<ClipRect>() != null);

    static IEnumerable<SceneObject> Ancestors(SceneObject thing)
    {
        for (SceneObject? at = thing; at != null; at = at.Parent) yield return at;
    }

    static string Named(Text text) => $"{text.Owner} \"{text.Value}\"";

    [GeneratedRegex(@"\{\d+([:,][^}]*)?\}")]
    private static partial Regex Place();

    /// <summary>An upright rectangle of the scene.</summary>
    readonly record struct Box(Vector2 Min, Vector2 Max)
    {
        public bool IsEmpty => Min.X >= Max.X || Min.Y >= Max.Y;
        public Vector2 Middle => (Min + Max) / 2;

        public static Box Between(Vector2 a, Vector2 b) => new(Vector2.Min(a, b), Vector2.Max(a, b));
        public static Box Of(SceneObject thing) => Between(thing.ToScene(thing.Corner), thing.ToScene(thing.Corner + thing.Size));

        public Box Cut(Box other) => new(Vector2.Max(Min, other.Min), Vector2.Min(Max, other.Max));
        public bool Contains(Box other) => Vector2.Distance(Cut(other).Min, other.Min) < 1 && Vector2.Distance(Cut(other).Max, other.Max) < 1;
    }
}
