namespace Game;

/// <summary>Words with a line of underscores below them, as a link has.</summary>
[Unused("A general part that no template needs so far.")]
public class UnderLineText : Component
{
    public Text m_UnderLineText;
    public Text m_Text;

    /// <summary>The line stays where the template put it, instead of filling its parent.</summary>
    public bool m_IgnoreUnderLinePos;

    [System.Runtime.Serialization.IgnoreDataMember]
    public string text
    {
        get => m_Text.Value;
        set
        {
            m_Text.Value = value;
            UpdateUnderLine();
        }
    }

    public void SetIgnoreUnderLinePos(bool ignore) => m_IgnoreUnderLinePos = ignore;

    public void UpdateUnderLine()
    {
        if (!m_IgnoreUnderLinePos)
        {
            SceneObject line = m_UnderLineText.Owner;
            (line.AnchorMin, line.AnchorMax) = (Vector2.Zero, Vector2.One);
            line.AnchoredPosition = line.SizeDelta = Vector2.Zero;
        }
        m_UnderLineText.Value = "_";
        int count = (int)MathF.Ceiling(m_Text.PreferredWidth / Math.Max(m_UnderLineText.PreferredWidth, 1));
        m_UnderLineText.Value = new string('_', Math.Max(count, 1));
    }
}
