namespace Game;

/// <summary>Explains how a grade is left, upwards and at the season's end.</summary>
public class GradeTipsInfo : Component
{
    public Text m_UpGradeTips, m_NewSeasonDesc;

    public void SetInfo(string upGradeTips, string newSeasonDesc) => (m_UpGradeTips.Value, m_NewSeasonDesc.Value) = (upGradeTips, newSeasonDesc);
}
