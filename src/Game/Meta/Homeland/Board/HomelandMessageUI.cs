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
        ModuleStatusTip.Inst?.See(GameMessages.ModuleType.HOMELAND_VISITOR);
    }

    public override void OnExitUI() => ModuleStatusTip.OnModuleStatusRefreshed.Raise();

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
