namespace Game;

/// <summary>How many places somebody has gained or lost.</summary>
public class RankingStateUI : Component
{
    /// <summary>0 for up, 1 for down.</summary>
    public UIStateItem m_UIStateItem;
    public Text m_UpText, m_DownText;

    public void SetRankingChange(int num)
    {
        Owner.SetActive(num != 0);
        m_UIStateItem.State = num < 1 ? 1 : 0;
        m_UpText.Value = m_DownText.Value = $"{Math.Abs((long)num)}";
    }
}
