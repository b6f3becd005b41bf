namespace Game;

/// <summary>The home's message board: who came by, and which wishes can be paid for now.</summary>
public class HomelandMessageUI : UIEventListener, IExample
{
    public const int WishTab = 1;

    public UITabPage m_TabPage;

    public static void Show(UIPopup? template) => UILobby.Current?.Popup(template);

    public override void OnEnterUI(int param)
    {
        SetTabIndex(0);
        SeeVisitors();
    }

    public override void OnExitUI() => ModuleStatusTip.OnModuleStatusRefreshed.Raise();

    /// <summary>The state goes with them, or as many that come afterwards would be no news.</summary>
    internal static void SeeVisitors()
    {
        LocalPlayerDatabase.HomelandVisitor = 0;
        ModuleStatusTip.Inst?.ClearStatus(GameMessages.ModuleType.HOMELAND_VISITOR, 0);
    }

    public void SetTabIndex(int index) => m_TabPage.SetSelectedTabIndex(index);

    /// <summary>False where something lies above it.</summary>
    public bool TryClose()
    {
        if (UILobby.Current?.CurrentPopup()?.Owner != Owner) return false;
        UILobby.Current.GoBack();
        return true;
    }

    IEnumerable<ExampleState> IExample.States => [new("wishes", () => SetTabIndex(WishTab))];
}
