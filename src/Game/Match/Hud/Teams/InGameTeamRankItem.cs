namespace Game;

/// <summary>A team's bar on its way to the goal.</summary>
public class InGameTeamRankItem : Component
{
    public Image m_ProgressImg;
    public Text m_Name, m_SourceNumTxt;

    /// <summary>How many snakes it has; only custom rooms tell.</summary>
    public Text m_PlayerNumTxt;
    public SceneObject m_WarningEff;

    public void SetProgress(float pro, float max) => m_ProgressImg.FillAmount = UIProgressBar.Share(pro, max);

    public void ToggleEff(bool flag) => m_WarningEff.SetActive(flag);

    protected override void OnCreated() => ToggleEff(false);
}
