namespace Game;

/// <summary>A text in which tokens such as [smile] are small pictures. Other words in square brackets stay as they are.</summary>
[OutlivesLogin]
public class EmojiText : Text
{
    /// <summary>In the order in which they are offered.</summary>
    public static IEnumerable<string> Tokens => EmojiIndex.Keys;

    static OrderedDictionary<string, string> EmojiIndex => field ??= Read(new DynamicTextAsset("texts/emoji.txt").text ?? "");

    public static Sprite? Find(string token) => EmojiIndex.TryGetValue(token, out string? drawing) && Sprites.Has(drawing) ? Sprites.Find(drawing) : null;

    protected override void OnCreated()
    {
        base.OnCreated();
        SetPictures(Find);
    }

    /// <summary>Below its heading each line has a name, the token and the drawing, with tabs between them.</summary>
    static OrderedDictionary<string, string> Read(string description)
    {
        OrderedDictionary<string, string> index = [];
        foreach (string line in description.Split('\n').Skip(1))
            if (line.TrimEnd().Split('\t') is [_, string token, string drawing, ..]) index[token] = drawing;
        return index;
    }
}
