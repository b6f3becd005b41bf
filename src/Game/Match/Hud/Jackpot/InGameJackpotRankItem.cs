/*
 * Fills one row of the ranking. Set writes the name and sugar beans and then hands over to
 * SetScore, which can be called alone for each later change of length or multiplier.
 */
namespace Game;

/// <summary>A contestant of a jackpot: length, multiplier and sugar beans.</summary>
public class InGameJackpotRankItem : Component
{
    const int c_MostMultiplier = 9999;

    public Text nameLabel, scoreLabel, sugarBeanLabel, m_MultiplierLabel;
    public Image m_Progress;

    /// <summary>The length that fills the bar.</summary>
    public int m_MaxScore = 50000;

    /// <summary>Plays "Change".</summary>
    public Animator m_MultiplierAnim;

    /// <summary>
    /// Starts at 1, so a first multiplier of 1 plays no animation.
    /// </summary>
    int m_Multiplier = 1;

    public void Set(string name, Color nameColor, float score, int multiplier, double sugarBean)
    {
        (nameLabel.Value, nameLabel.Color, sugarBeanLabel.Value) = (name, nameColor, StringUtility.FormatAmount(sugarBean));
        SetScore(score, multiplier);
    }

    public void SetScore(float score, int multiplier)
    {
        // Clamped before the comparison below: going from 12000 to 13000 shows 9999 both times and
        // plays nothing.
        multiplier = Math.Clamp(multiplier, 0, c_MostMultiplier);
        (m_Progress.FillAmount, scoreLabel.Value, m_MultiplierLabel.Value) = (UIProgressBar.Share(score, m_MaxScore), NumberText.Grouped((int)score),
            NumberText.Of(multiplier));
        if (multiplier != m_Multiplier) m_MultiplierAnim.Play("Change");
        m_Multiplier = multiplier;
    }
}
