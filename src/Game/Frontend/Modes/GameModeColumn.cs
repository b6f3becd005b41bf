namespace Game;

/// <summary>A column of the page of play modes.</summary>
public class GameModeColumn : Component
{
    public GameModeButton m_Large, m_Upper, m_Lower;

    /// <summary>Columns come in one after the other, or stand there at once.</summary>
    public void Show(MainGameButtonData data, int index, bool atOnce, ObjectCallback<SubGameButtonData> clicked)
    {
        bool hasEffect = m_Large.HasEffect || m_Upper.HasEffect || m_Lower.HasEffect;
        foreach (var (button, mode) in new[] { (m_Large, data.m_LargeButtonData), (m_Upper, data.m_UpperButtonData), (m_Lower, data.m_LowerButtonData) })
        {
            button.Owner.SetActive(mode != null);
            if (mode == null) continue;
            button.Show(mode, index * .05f, atOnce, clicked);
            // One effect is enough for a column.
            if (!hasEffect) hasEffect = button.ShowEffect(mode);
        }
    }
}
