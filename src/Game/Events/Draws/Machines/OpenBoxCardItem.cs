namespace Game;

/// <summary>A plain card for a reward: its name, how much of it, and a tip.</summary>
public class OpenBoxCardItem : Component
{
    public Text m_NameTxt, m_ValueTxt, m_TipsTxt;

    /// <summary>Where the name goes to make room for a value.</summary>
    public Vector3 m_NameTextPosition;

    public void SetInfo(string name, int value, string? tips)
    {
        m_ValueTxt.Value = value == 1 ? "" : $"+{value}";
        if (value != 1) m_NameTxt.Owner.LocalPosition = m_NameTextPosition;
        m_NameTxt.Value = name;
        m_TipsTxt.Owner.SetActive(tips != null);
        m_TipsTxt.Value = tips ?? "";
    }

    public void SetNameVisible(bool visible) => m_NameTxt.Owner.SetActive(visible);
}
