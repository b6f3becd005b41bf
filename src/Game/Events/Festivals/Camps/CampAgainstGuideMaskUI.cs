/*
 * Leads the player through the steps in m_Step: Ranks, Charge, Closing and Done, with Next putting
 * each on screen. CampAgainstUI calls CheckGuide and CheckNextStep again and again as its content
 * refreshes, so both ignore calls that don't fit the current step.
 */
namespace Game;

/// <summary>Follows the choice of a camp: points at its ranks, then at the button until the energy is spent, and says how to go on.</summary>
public class CampAgainstGuideMaskUI : Component
{
    enum Step { None, Ranks, Charge, Closing, Done }

    const int c_ClosingText = 4;
    const float c_Pause = .5f;

    public UIStateItem m_GuideState;
    public SceneObject m_Step1_RedRankContainer, m_Step1_BlueRankContainer, m_SkipBtn;
    public Text m_Step3_PanelText;

    Step m_Step;

    public void CheckGuide()
    {
        if (m_Step is Step.None or Step.Done) Next(Step.Ranks);
    }

    public void CheckNextStep()
    {
        if (m_Step != Step.Charge || CampAgainstUI.m_BaseInfo?.myEnergy >= 1) return;
        // Set before the pause, so that refreshes within that half second don't start a second
        // one. Next takes m_Step when the pause ends, so a skip in between stays Done.
        m_Step = Step.Closing;
        this.After(c_Pause, () => Next(m_Step), real: true);
    }

    public void OnFirstStepClick()
    {
        Next(Step.Charge);
        CheckNextStep();
    }

    public void OnStep3Click() => Next(Step.Done);

    public void OnSkipClick()
    {
        Next(Step.Done);
        LocalPlayerDatabase.ReportClickEvent("107");
    }

    void Next(Step step)
    {
        m_GuideState.State = (int)(m_Step = step);
        m_SkipBtn.SetActive(step != Step.Done);
        m_Step1_RedRankContainer.SetActive(CampAgainstUI.MyCamp == CampAgainstUI.Camp.RED);
        m_Step1_BlueRankContainer.SetActive(CampAgainstUI.MyCamp == CampAgainstUI.Camp.BLUE);
        if (step == Step.Closing && LocalResources.SpecialTextTable.Find(c_ClosingText) is { } row) m_Step3_PanelText.Value = row.Text;
        // Clearing the flag stops CampAgainstUI from starting the guide over, and keeps a second
        // Next(Done) from reporting again.
        if (step != Step.Done || !CampAgainstUI.m_ChooseGuideStart) return;
        CampAgainstUI.m_ChooseGuideStart = false;
        LocalPlayerDatabase.ReportClickEvent("106");
    }
}
