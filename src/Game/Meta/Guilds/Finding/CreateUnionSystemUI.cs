using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The page of a player without a guild: to find one, or to found one.</summary>
public class CreateUnionSystemUI : UIEventListener, IExample
{
    const int c_Search = 0, c_Found = 1;

    public UITabPage m_TabPage;

    IEnumerable<ExampleState> IExample.States => [new("found", () => m_TabPage.SetSelectedTabIndex(c_Found))];

    /// <summary>The page is for players without a guild.</summary>
    void IExample.ShowExample()
    {
        if (LocalDataCenter.InUnion) RequestQuitUnion(static () => RefreshPlayerInfo());
    }

    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref OnUnionChanged, OfferFounding);
        m_TabPage.SetSelectedTabIndex(c_Search);
        OfferFounding();
    }

    /// <summary>Who has been let in meanwhile can't found another guild.</summary>
    void OfferFounding()
    {
        m_TabPage.m_Buttons[c_Found].Owner.SetActive(!LocalDataCenter.InUnion);
        if (LocalDataCenter.InUnion) m_TabPage.SetSelectedTabIndex(c_Search);
    }
}
