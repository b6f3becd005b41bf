using LightUI;

namespace Game;

/// <summary>Tells the buttons of a medal's card which medal it is.</summary>
public class InGameSummaryUI_AnalysisItem
{
    public InGameAnalysisItem m_AnalysisItem;
    public UILinkButton m_RuleButton, m_TeamRankButton;

    public void Bind(CommonDataCollection args) => m_RuleButton.Args = m_TeamRankButton.Args = InGameSummaryRankUI_Bind.Ask(m_AnalysisItem.m_MedalType);
}
