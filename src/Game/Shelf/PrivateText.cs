namespace Game;

/// <summary>A text that hides the middle of what it shows, such as a phone number.</summary>
[Unused("A general part that no template needs so far.")]
public class PrivateText : Text
{
    /// <summary>How many characters stay readable at the begin and the end.</summary>
    public int m_StartCount = 3, m_EndCount = 3;
    public char m_PrivateChar = '*';

    [NonSerialized] public string m_LastContent = "";

    public string EntrypText(string text)
    {
        int hidden = text.Length - m_StartCount - m_EndCount;
        return hidden <= 0 ? text : text[..m_StartCount] + new string(m_PrivateChar, hidden) + text[^m_EndCount..];
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (Value != m_LastContent) Value = m_LastContent = EntrypText(Value);
    }
}
