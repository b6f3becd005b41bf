using System.Globalization;

namespace Engine;

/// <summary>A text that is being edited: where the caret stands, what is selected and which characters are let in.</summary>
sealed class TextEdit
{
    /// <summary>Characters that are taken in from one paste: a whole book would stop the game for minutes.</summary>
    const int c_MostAtOnce = 20_000;

    public string Text { get; private set; } = "";

    /// <summary>The selection lies between the two; equal when there is none.</summary>
    public int Caret { get; private set; }
    public int Anchor { get; private set; }

    /// <summary>Most characters allowed; 0 for any number.</summary>
    public int Limit { get; set; }

    /// <summary>Answers the character to insert, or '\0' for none. It is given the text so far and the place in it.</summary>
    public Func<string, int, char, char>? Filter { get; set; }

    /// <summary>Answers the length of a word that is shown as a picture, such as an emoji's token, or 0. It is given a text and the place in it.</summary>
    public Func<string, int, int>? PictureAt { get; set; }

    public int First => Math.Min(Caret, Anchor);
    public int Last => Math.Max(Caret, Anchor);
    public string Selected => Text[First..Last];

    /// <summary>Replaces the whole text; the caret stays where it can, and at the end if it stood there.</summary>
    public void Set(string text)
    {
        if (Caret == Text.Length && Caret == Anchor) Caret = Anchor = text.Length;
        Text = Limit > 0 && text.Length > Limit ? text[..Whole(text, Limit)] : text;
        Select(Caret, Anchor);
    }

    public void Select(int anchor, int caret)
    {
        Anchor = Whole(Text, anchor);
        Caret = Whole(Text, caret);
    }

    /// <summary>All letters and digits around a place, up to the next space or sign.</summary>
    public void SelectWord(int at)
    {
        int first = Whole(Text, at), last = first;
        while (first > 0 && char.IsLetterOrDigit(Text[first - 1])) first--;
        while (last < Text.Length && char.IsLetterOrDigit(Text[last])) last++;
        Select(first, last);
    }

    public void Move(int caret, bool selecting) => Select(selecting ? Anchor : caret, caret);

    /// <summary>One character to the left or right; a selection that ends is left at its side.</summary>
    public void Step(int way, bool selecting)
    {
        if (!selecting && Caret != Anchor) Move(way < 0 ? First : Last, false);
        else Move(Next(way), selecting);
    }

    /// <summary>Puts text in the place of the selection, as many whole characters of it as are let in.</summary>
    /// <returns>False when there was no room for all of it.</returns>
    public bool Insert(string typed)
    {
        bool fits = true;
        Erase();
        typed = typed[..Whole(typed, c_MostAtOnce)];
        for (int at = 0, length; at < typed.Length; at += length)
        {
            length = LengthAt(typed, at);
            if (Limit > 0 && Text.Length + length > Limit)
            {
                fits = false;
                continue;
            }
            foreach (char sign in typed.AsSpan(at, length))
            {
                char let = Filter?.Invoke(Text, Caret, sign) ?? sign;
                if (let == '\0') continue;
                Text = Text.Insert(Caret, let.ToString());
                Anchor = ++Caret;
            }
        }
        return fits;
    }

    /// <summary>Removes the selection, else the character before (-1) or behind (1) the caret.</summary>
    public void Delete(int way)
    {
        if (Caret == Anchor) Caret = Next(way);
        Erase();
    }

    void Erase()
    {
        int first = First;
        Text = Text.Remove(first, Last - first);
        Caret = Anchor = first;
    }

    /// <summary>Where the character before or behind the caret ends.</summary>
    int Next(int way)
    {
        if (way < 0) return Whole(Text, Caret - 1);
        int start = Whole(Text, Caret);
        return start + LengthAt(Text, start);
    }

    /// <summary>The nearest place that stands between two characters, at this one or before it.</summary>
    int Whole(string text, int at)
    {
        if (at >= text.Length) return text.Length;
        int start = 0;
        for (int next = 0; next <= at; next += LengthAt(text, next)) start = next;
        return start;
    }

    /// <summary>An emoji is one character to whoever writes, of however many parts or letters.</summary>
    int LengthAt(string text, int at) => at == text.Length ? 0 : PictureAt?.Invoke(text, at) is > 0 and var picture ? picture
        : StringInfo.GetNextTextElementLength(text.AsSpan(at));
}
