namespace Game;

/// <summary>A row of the rank board.</summary>
public class InGameRankItem : Component
{
    public InGameRankText m_Rank;
    public Text m_Score, m_SlitherName;
    public BlueDiamondIcon? m_BlueVipIcon;

    /// <summary>Marks a friend.</summary>
    public SceneObject? m_IsFriend;
    public ShowVipInfo? m_VipInfo;

    /// <summary>The player's own row looks different from the others.</summary>
    public void SetLook(bool own, Color color)
    {
        m_Rank.ShowBg(own);
        m_Rank.color = m_Score.Color = m_SlitherName.Color = color;
    }

    public void Set(string rank, string score, string name) => (m_Rank.text, m_Score.Value, m_SlitherName.Value) = (rank, score, name);
}
