/*
 * Shows a change of places as an arrow state and an unsigned number, and hides itself at 0.
 */
namespace Game;

/// <summary>How many places somebody has gained or lost.</summary>
public class RankingStateUI : Component
{
    public enum Trend { Up, Down }

    public UIState<Trend> m_UIStateItem;
    public Text m_UpText, m_DownText;

    public void SetRankingChange(int num)
    {
        Owner.SetActive(num != 0);
        m_UIStateItem.State = num < 1 ? Trend.Down : Trend.Up;
        // Widened to long first, because Math.Abs throws on int.MinValue.
        m_UpText.Value = m_DownText.Value = $"{Math.Abs((long)num)}";
    }
}
