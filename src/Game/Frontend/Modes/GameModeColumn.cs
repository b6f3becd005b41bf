namespace Game;

/// <summary>A column of the page of play modes.</summary>
public class GameModeColumn : Component
{
    public GameModeButton m_Large, m_Upper, m_Lower;

    /// <summary>Columns come in one after the other, or stand there at once.</summary>
    public void Show(MainGameButtonData data, int index, bool atOnce, ObjectCallback<SubGameButtonData> clicked)
    {
        // One alone is as large as the column.
        SubGameButtonData? alone = data.m_LowerButtonData == null ? data.m_UpperButtonData : null;
        SubGameButtonData? upper = alone == null ? data.m_UpperButtonData : null;
        bool hasEffect = m_Large.HasEffect || m_Upper.HasEffect || m_Lower.HasEffect;
        foreach (var (button, mode) in new[] { (m_Large, data.m_LargeButtonData ?? alone), (m_Upper, upper), (m_Lower, data.m_LowerButtonData) })
        {
            button.Owner.SetActive(mode != null);
            if (mode == null) continue;
            button.Show(mode, index * .05f, atOnce, clicked);
            // One effect is enough for a column.
            if (!hasEffect) hasEffect = button.ShowEffect(mode);
        }
    }
}
