namespace Game;

/// <summary>Shows a share as a filled bar and as a text.</summary>
public class UIProgressBar : Component
{
    /// <summary>Stands in for a total of nearly nothing.</summary>
    const float c_SmallestTotal = .001f;

    public Text? m_ProgressText;
    public Image? m_Bar;
    public string m_ProgressFormat = "{0:0.0%}";

    public virtual float Ratio
    {
        get => m_Bar.Alive() ? m_Bar.FillAmount : 0;
        set { if (m_Bar.Alive()) m_Bar.FillAmount = value; }
    }

    /// <summary>The text is the share itself unless one is given.</summary>
    public virtual void SetProgress(float current, float total, string? showText = null)
    {
        float share = Share(current, total);
        m_ProgressText?.Value = string.IsNullOrEmpty(showText) ? StringUtility.Format(m_ProgressFormat, share) : showText;
        Ratio = share;
    }

    public static float Share(float current, float total) => total > 0 ? current / Math.Max(total, c_SmallestTotal) : 0;

    /// <summary>The share of a bar whose parts are equally long, though each stands for another amount: its ends are at the given thresholds.</summary>
    public static float CalDivdedProgress(int[]? zooms, int current)
    {
        int reached = zooms == null ? -1 : Array.FindLastIndex(zooms, zoom => zoom <= current);
        if (reached < 0) return 0;
        if (reached == zooms!.Length - 1) return 1;
        float within = (float)(current - zooms[reached]) / (zooms[reached + 1] - zooms[reached]);
        return (reached + within) / (zooms.Length - 1);
    }
}
