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

    public int First => Math.Min(Caret, Anchor);
    public int Last => Math.Max(Caret, Anchor);
    public string Selected => Text[First..Last];

    /// <summary>Replaces the whole text; the caret stays where it can.</summary>
    public void Set(string text)
    {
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

    /// <summary>Puts text in the place of the selection, as much of it as is let in.</summary>
    public void Insert(string typed)
    {
        Erase();
        foreach (char sign in typed.AsSpan(0, Math.Min(typed.Length, c_MostAtOnce)))
        {
            char let = Filter?.Invoke(Text, Caret, sign) ?? sign;
            if (let == '\0' || Limit > 0 && Text.Length >= Limit) continue;
            Text = Text.Insert(Caret, let.ToString());
            Anchor = ++Caret;
        }
        // A limit may have cut a character in two.
        if (Caret > 0 && char.IsHighSurrogate(Text[Caret - 1])) Delete(-1);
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

    /// <summary>An emoji of several parts is one character to whoever writes.</summary>
    int Next(int way) => way > 0 ? Caret + StringInfo.GetNextTextElementLength(Text.AsSpan(Caret))
        : StringInfo.ParseCombiningCharacters(Text).LastOrDefault(start => start < Caret);

    /// <summary>The nearest place that stands between two characters.</summary>
    static int Whole(string text, int at)
    {
        at = Math.Clamp(at, 0, text.Length);
        return at > 0 && at < text.Length && char.IsLowSurrogate(text[at]) ? at - 1 : at;
    }
}
