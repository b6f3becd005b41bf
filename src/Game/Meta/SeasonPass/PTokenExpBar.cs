using System.Collections;

namespace Game;

/// <summary>The level of the season pass, and how far it is to the next.</summary>
public class PTokenExpBar : Component
{
    /// <summary>Lengths of the bar a second: on to a new level, and within one.</summary>
    const float c_ToFull = 6, c_Within = 3;

    public Text m_LevelTxt, m_ExpLabel;
    public Image m_ExpProgress;

    /// <summary>Shown at the last level.</summary>
    public SceneObject? m_ExpTipsTxt;

    /// <summary>At the last level the label says no more than that.</summary>
    public bool m_Short;

    public void Show(int exp)
    {
        int level = PTokenAwardTableInfoNew.LevelAt(exp);
        PTokenAwardTableInfoNew? row = PTokenAwardTableInfoNew.FindLevelConfig(level);
        m_LevelTxt.Value = NumberText.Of(level);
        m_ExpLabel.Value = row switch
        {
            null => "Error",
            { IsLast: false } => $"{exp - row.MinExp}/{row.Exp - row.MinExp}",
            _ => m_Short ? Localization.MaxLvl : $"{exp - row.MinExp}/{Localization.MaxLvl}",
        };
        m_ExpProgress.FillAmount = row?.Progress(exp) ?? 0;
        m_ExpTipsTxt?.SetActive(row is { IsLast: true });
    }

    /// <summary>However many levels lie between, the bar runs full only once.</summary>
    public IEnumerator Grow(int from, int to)
    {
        float start = m_ExpProgress.FillAmount;
        if (PTokenAwardTableInfoNew.LevelAt(to) > PTokenAwardTableInfoNew.LevelAt(from))
        {
            while (Fill(1, c_ToFull)) yield return null;
            m_LevelTxt.Owner.PunchScale(.6f, .4f, 3);
            start = 0;
        }
        Show(to);
        float end = m_ExpProgress.FillAmount;
        m_ExpProgress.FillAmount = start;
        while (Fill(end, c_Within)) yield return null;
    }

    bool Fill(float end, float pace) => (m_ExpProgress.FillAmount = Math.Min(m_ExpProgress.FillAmount + pace * Clock.Delta, end)) < end;
}
