/*
 * Turns the placement words that a node has gathered into the anchors, pivot, position and size of
 * its SceneObject. TemplateReader calls Forget for an element after its styles and before it
 * stores the element's own words; TemplateBuilder calls Apply later, when the plan is complete.
 * Apply reads numbers through Numbers, lets Axis work out each direction by itself, and measures
 * the content where a size isn't said. Numbers that can't be read give a fault and leave the
 * default in force.
 */
using System.Globalization;
using System.Numerics;
using System.Xml.Linq;

namespace Engine;

/// <summary>Turns the short words of templates into a rectangle's anchors and measures.</summary>
static class Placement
{
    /// <summary>
    /// TemplateReader.Set looks here before it tries a template's "sets" words and component
    /// members, so an attribute with one of these names reaches neither.
    /// </summary>
    public static readonly HashSet<string> Words = ["anchor", "margin", "size", "width", "height", "at", "pivot", "scale", "turn", "active", "layer"];
    static readonly string[] s_Sizes = ["size", "width", "height"];

    /// <summary>Without an anchor, margins fill the parent and a size stands in its middle: whichever is said later ends the other.</summary>
    public static void Forget(Node node, XElement element)
    {
        bool fills = element.Attribute("margin") != null, sized = s_Sizes.Any(word => element.Attribute(word) != null);
        // With an inherited margin="10", an element that says only width="200" drops the margin,
        // which would otherwise still stretch the object. Saying both or neither drops nothing,
        // and with an anchor the two can stand together.
        if (fills == sized || node.Placement.ContainsKey("anchor") || element.Attribute("anchor") != null) return;
        foreach (string word in fills ? s_Sizes : ["margin"]) node.Placement.Remove(word);
    }

    /// <summary>
    /// Runs after FillAll has set the values that need not wait, because a size that isn't said is
    /// measured from the sprite or text.
    /// </summary>
    public static void Apply(Node node, SceneObject thing)
    {
        var (min, max) = Anchor(node);
        float[] margin = Numbers(node, "margin", 1, 2, 4);
        var (left, top, right, bottom) = margin.Length switch
        {
            0 => (0, 0, 0, 0),
            1 => (margin[0], margin[0], margin[0], margin[0]),
            2 => (margin[0], margin[1], margin[0], margin[1]),
            _ => (margin[0], margin[1], margin[2], margin[3]),
        };
        // A negative measure means that it wasn't said. Width and height each override their half
        // of size.
        Vector2 size = Pair(node, "size", new(-1));
        size = new(Single(node, "width", size.X), Single(node, "height", size.Y));
        if (size.X < 0 || size.Y < 0) size = SizeOfContent(thing, size);
        Vector2 pivot = Pair(node, "pivot", new(.5f)), at = Pair(node, "at", Vector2.Zero);
        var (x, width) = Axis(min.X, max.X, left, right, size.X, pivot.X);
        // Y grows upwards, so the bottom margin is the low one here.
        var (y, height) = Axis(min.Y, max.Y, bottom, top, size.Y, pivot.Y);
        (thing.AnchorMin, thing.AnchorMax, thing.Pivot) = (min, max, pivot);
        (thing.AnchoredPosition, thing.SizeDelta) = (new Vector2(x, y) + at, new(width, height));

        Vector2 scale = Numbers(node, "scale", 1, 2) is [float both] ? new(both) : Pair(node, "scale", Vector2.One);
        thing.Scale = new(scale, 1);
        thing.Rotation = Single(node, "turn", 0);
        thing.Layer = (int)Single(node, "layer", 0);
        if (node.Placement.TryGetValue("active", out Setting active)) thing.SetActive(active.Text is not ("no" or "false" or "0"));
    }

    /// <summary>What isn't said is as large as what the object shows.</summary>
    static Vector2 SizeOfContent(SceneObject thing, Vector2 said)
    {
        Vector2 own = new(100);
        if (thing.Get<Image>()?.Sprite is { } sprite) own = sprite.Size;
        else if (thing.Get<Text>() is { } text)
        {
            // The width has to be on the object before PreferredHeight is read, so that the height
            // is the one for that width.
            thing.Size = own = new(said.X < 0 ? text.PreferredWidth : said.X, 0);
            own.Y = text.PreferredHeight;
        }
        return new(said.X < 0 ? own.X : said.X, said.Y < 0 ? own.Y : said.Y);
    }

    /// <summary>The pivot's place from the anchor, and the size beyond the anchors, so that the edges keep their margins.</summary>
    static (float Position, float Size) Axis(float min, float max, float low, float high, float size, float pivot)
    {
        // Between two anchors the size isn't used: margins 10 and 30 with pivot .5 give position
        // -10 and size -40, which is 40 less than the span.
        if (min != max) return (low - (low + high) * pivot, -low - high);
        // At anchor 1 with size 100, high margin 20 and pivot .5, the low edge is at -120 and the
        // pivot at -70. In between, the object straddles the anchor in proportion, so at .5
        // without margins it is centred.
        float edge = min switch { 0 => low, 1 => -high - size, _ => low - high - size * min };
        return (edge + size * pivot, size);
    }

    static (Vector2 Min, Vector2 Max) Anchor(Node node)
    {
        if (!node.Placement.TryGetValue("anchor", out Setting anchor))
            return node.Placement.ContainsKey("margin") && !node.Placement.ContainsKey("size") ? (Vector2.Zero, Vector2.One) : (new(.5f), new(.5f));
        // The order is left, bottom, right, top, unlike that of margin. It is quiet because words
        // such as "top wide" are expected to fail here and are read below.
        if (Numbers(node, "anchor", quiet: true, 4) is [float left, float bottom, float right, float top]) return (new(left, bottom), new(right, top));
        Vector2 min = new(.5f), max = new(.5f);
        // Words add up, and a later one wins on the same axis: "top wide" gives (0, 1) to (1, 1).
        // An axis that no word mentions stays at .5.
        foreach (string word in anchor.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            switch (word)
            {
                case "left": min.X = max.X = 0; break;
                case "right": min.X = max.X = 1; break;
                case "bottom": min.Y = max.Y = 0; break;
                case "top": min.Y = max.Y = 1; break;
                case "wide": (min.X, max.X) = (0, 1); break;
                case "tall": (min.Y, max.Y) = (0, 1); break;
                case "fill": (min, max) = (Vector2.Zero, Vector2.One); break;
                case "center": break;
                default: DataFaults.Add(anchor.Source, $"anchor has no word {word}: left right top bottom center wide tall fill"); break;
            }
        return (min, max);
    }

    static float Single(Node node, string word, float otherwise) => Numbers(node, word, 1) is [float number] ? number : otherwise;

    static Vector2 Pair(Node node, string word, Vector2 otherwise) => Numbers(node, word, 2) is [float x, float y] ? new(x, y) : otherwise;

    static float[] Numbers(Node node, string word, params ReadOnlySpan<int> counts) => Numbers(node, word, false, counts);

    /// <summary>
    /// An empty array means that the word is absent or unreadable; only the second is a fault.
    /// Callers match on the length, so they fall back to their default in both cases. The invariant
    /// culture keeps the decimal point the same on every machine.
    /// </summary>
    static float[] Numbers(Node node, string word, bool quiet, params ReadOnlySpan<int> counts)
    {
        if (!node.Placement.TryGetValue(word, out Setting setting)) return [];
        string[] parts = setting.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[parts.Length];
        bool read = counts.Contains(parts.Length);
        for (int i = 0; i < parts.Length; i++) read &= float.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i]);
        if (read) return numbers;
        if (!quiet) DataFaults.Add(setting.Source, $"{word}=\"{setting.Text}\" should be {string.Join(" or ", counts.ToArray())} numbers");
        return [];
    }
}
