namespace Game;

/// <summary>A number on the lobby, such as that of new fans. It is hidden while it is 0.</summary>
public class LobbyStatusTipContainer : Component
{
    public Text? m_Text;

    int m_Count;

    public bool active => m_Count > 0;

    /// <summary>Adds to the number.</summary>
    public void SetNumber(int num) => Show(m_Count + num);
    public void Clear() => Show(0);

    void Show(int count)
    {
        m_Count = count;
        if (m_Text != null) m_Text.Value = count.ToString();
        Owner.SetActive(active);
    }
}
