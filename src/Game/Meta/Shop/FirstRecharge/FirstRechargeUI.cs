/*
 * Shows the common awards of one fixed chest, with a button that follows FirstRecharge.State.
 * Before payment it leads to a page, while the award waits it collects the chest, and afterwards
 * it only shows a tip.
 */
namespace Game;

/// <summary>The older award for the first payment: one chest, and nothing to choose.</summary>
public class FirstRechargeUI : UIEventListener
{
    const int c_Box = 300001;

    public enum Answer { Recharge, Collect }

    public UIState<Answer> m_ButtonState;
    public UIPage m_Page;
    public SceneObject m_Items;
    public DropItemUI m_Tile;

    public override void OnEnterUI(int param)
    {
        m_Items.Fill(m_Tile, LocalResources.BoxTable.Get(c_Box).CommonAwards);
        FirstRecharge.Listen(Opening, UpdateStatus);
        // Listen only reports later changes, so the first state is drawn here.
        UpdateStatus();
    }

    public void ClickBtn()
    {
        if (FirstRecharge.State == FirstRecharge.Stage.Unpaid) UILobby.Current?.GoToPage(m_Page);
        else if (FirstRecharge.State == FirstRecharge.Stage.Collected) UILobby.Current?.ShowTips(Localization.Lead);
        else Opening.Once(() => FirstRecharge.Collect(c_Box, () =>
        {
            Owner.Get<UIPopup>()?.GoBack();
            LocalPlayerDatabase.RefreshCarnivalInfo();
        }));
    }

    /// <summary>
    /// Collected shares the Collect look with Waiting; ClickBtn tells them apart.
    /// </summary>
    void UpdateStatus() => m_ButtonState.State = FirstRecharge.State == FirstRecharge.Stage.Unpaid ? Answer.Recharge : Answer.Collect;
}
