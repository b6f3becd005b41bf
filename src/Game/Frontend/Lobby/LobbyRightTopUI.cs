/*
 * Shows the event buttons at the upper right only where they are wanted. UpdateShown combines
 * three conditions: no forced hiding, a home or page that wants the group, and no new player
 * battle. Entering or leaving a page, going home and forced hiding change the flags and apply them
 * at once; a timer applies them again every tenth of a second. Folding is separate: it hides the
 * button group, but not this object.
 */
namespace Game;

/// <summary>The events at the upper right of the lobby. Some pages show them too, and can fold them.</summary>
public class LobbyRightTopUI : Component
{
    public enum Fold { Opened, Folded }

    public SceneObject? m_ButtonGroup, m_SwtichButton;
    public UIState<Fold>? m_UIStateItem;
    public SkinActivityDownIcon? m_SkinActivityDownIcon;
    public SkinActivityUpIcon? m_SkinActivityUpIcon;
    public SceneObject? m_UMacthIcon, m_HangWidgetGiftButton;

    [NonSerialized] public bool showSwitch, m_Show = true, m_ForceHide;

    public static LobbyRightTopUI? Inst { get => field.IfAlive(); private set; }

    bool Folded => m_UIStateItem is { State: Fold.Folded };

    /// <summary>Lets the player fold the group, or opens it for good.</summary>
    public void ShowSwitch(bool value)
    {
        showSwitch = value;
        // Without the switch the player could not unfold the group, so a folded one is opened
        // first.
        if (!value && Folded) OnSwitchClicked();
        Refresh();
    }

    public void OnSwitchClicked()
    {
        m_UIStateItem?.State = Folded ? Fold.Opened : Fold.Folded;
        Refresh();
    }

    public void ForceHide() => Hide(true);
    public void CancelHide() => Hide(false);

    /// <summary>Once a second.</summary>
    public void CheckEvents()
    {
        m_SkinActivityDownIcon?.TryShow();
        m_SkinActivityUpIcon?.TryShow();
        m_UMacthIcon?.SetActive(UMacthIcon.IsOpen());
    }

    public void OnPlayerInfoChanged()
    {
        // If the player or the settings are missing the comparison is false, which hides the
        // button.
        m_HangWidgetGiftButton?.SetActive(LocalPlayerDatabase.IsHangWidgetGiftSelling
            && LocalPlayerDatabase.PlayerInfo?.bestGrade >= LocalPlayerDatabase.Settings?.hangWidgetGiftGrade);
        m_SkinActivityDownIcon?.TryShow();
        m_SkinActivityUpIcon?.TryShow();
    }

    protected override void OnCreated()
    {
        Inst = this;
        UILobby.OnUIEntered.Add(OnUIEnteredOrExit);
        UILobby.OnUIExited.Add(OnUIEnteredOrExit);
        UILobby.OnNotifyGoHomeComplete.Add(GoHome);
    }

    protected override void OnStart()
    {
        ShowSwitch(false);
        // The object is hidden at times, and is then to come back by itself.
        this.Every(0, .1f, UpdateShown);
    }

    void Refresh()
    {
        m_ButtonGroup?.SetActive(!Folded);
        m_SwtichButton?.SetActive(showSwitch);
    }

    void OnUIEnteredOrExit()
    {
        if (UILobby.Current is not { } lobby) return;
        // Over a page the group stays only if the page's ShowHomeControl asks for it. With neither
        // an active home nor a page the last answer stands.
        if (lobby.m_Home is { Active: true }) m_Show = true;
        else if (lobby.CurrentPage() is { } page) m_Show = page.Owner.Get<ShowHomeControl>()?.m_HomeStatus.RightTop == true;
        UpdateShown();
    }

    void GoHome()
    {
        m_Show = true;
        UpdateShown();
    }

    void Hide(bool hide)
    {
        m_ForceHide = hide;
        UpdateShown();
    }

    /// <summary>
    /// What other code sets on the object directly lasts only until the next run of this.
    /// </summary>
    void UpdateShown() => Owner.SetActive(!m_ForceHide && m_Show && !StartGameManager.IsNewPlayerBattle());
}
