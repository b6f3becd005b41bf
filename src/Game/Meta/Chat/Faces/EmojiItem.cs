namespace Game;

/// <summary>An emoji to pick. It goes to the caret of what the player is writing.</summary>
public class EmojiItem : Component
{
    public EmojiText m_EmojiText;

    string m_EmojiStr = "";
    Func<InputField?>? m_Target;

    /// <param name="str">Its token.</param>
    /// <param name="target">The field that is written in at the moment.</param>
    public void SetData(string str, Func<InputField?> target) => (m_EmojiStr, m_EmojiText.Value, m_Target) = (str, str, target);

    public void OnClick()
    {
        if (m_Target?.Invoke() is { IsInteractable: true } field) field.Write(m_EmojiStr);
    }
}
