namespace Engine;

/// <summary>What happens to text that needs more room than it has.</summary>
public enum Overflow
{
    /// <summary>The text goes on beyond its rectangle.</summary>
    Show,

    /// <summary>Lines that do not fit are left out.</summary>
    Cut,

    /// <summary>The last line that fits ends with "…".</summary>
    Ellipsis,
}

/// <summary>How a text is set. Sizes are in canvas units.</summary>
public record struct TextStyle()
{
    public float Size = 34;
    public bool Bold, Italic;
    public Alignment Alignment;

    /// <summary>Distance between lines, 1 is normal.</summary>
    public float LineSpacing = 1;

    /// <summary>Added behind each character.</summary>
    public float Spacing;

    public bool Wrap = true;
    public Overflow Overflow;

    /// <summary>Tags such as color, size and b are followed. Switch it off for what players write.</summary>
    public bool Rich = true;

    /// <summary>Takes the largest size from <see cref="SmallestSize"/> to <see cref="LargestSize"/> that fits.</summary>
    public bool BestFit;
    public float SmallestSize = 20, LargestSize = 60;

    /// <summary>Finds the picture for a word in square brackets; where it answers none, the word stays as written.</summary>
    public Func<string, Sprite?>? Pictures;
}
