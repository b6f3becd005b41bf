using GameMessages;

namespace Game;

/// <summary>The ranks of both camps, a tab for each.</summary>
public class CampAllRanksUI : UIEventListener, IExample
{
    public UITabPage m_TabPage;

    string IExample.Event => nameof(OpenModuleType.CampAgainst);

    public override void OnEnterUI(int param) => m_TabPage.SetSelectedTabIndex(param);

    void IExample.ShowExample() => CampAgainstUI.RefreshAllInfo();
}
