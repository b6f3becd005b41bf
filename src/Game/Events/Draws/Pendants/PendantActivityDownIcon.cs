/*
 * Shows a lobby icon with the time left, a red point and a discount tip. On creation and on
 * OnOverDay, Look requests the activity info only if the icon may show, then TryShow switches the
 * object, and its enabling runs RefreshUI. PendantActivityDownUI calls OpenActivityUI through
 * Instance, which stores what was seen and so clears the marks.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby's way to the farewell of a group of pendants. Back from a match, it tells of the discount once a day.</summary>
public class PendantActivityDownIcon : Component
{
    const string c_SeenKey = "PendantActivityDownLastBeginDate", c_TipKey = "PendantActivitySecondOpenDate";

    [PerLogin] static bool s_WasOpened;
    [PerLogin] static int EnterLobbyCount;

    public SceneObject m_RedPoint, m_Tip;
    public Text m_Time;

    bool showTip, hadShowTip;

    public static PendantActivityDownIcon? Instance { get => field.IfAlive(); private set; }
    public static bool CanShow => IsDuringActivity(Time) && Settings is { isOpenHangWidget: true } settings
        && PlayerInfo?.bestGrade >= settings.pendantDownGrade;

    static ActivityTime Time => Settings?.pendantDownActivityTime ?? new();

    public void OnClick()
    {
        // If the time runs out while the icon is still visible, a click hides it instead of
        // opening the page.
        if (IsDuringActivity(Time)) JumpModuleManager.Inst?.JumpModule(OpenModuleType.PendantActivityDown);
        else TryShow();
    }

    public void TryShow()
    {
        if (this.Alive()) Owner.SetActive(CanShow);
    }

    public void OpenActivityUI()
    {
        (s_WasOpened, showTip) = (true, false);
        SetPrefValue(c_SeenKey, Time.beginDate);
        // The tip needs a second lobby entry too, so opening the page during the first doesn't use
        // up the day's tip.
        if (EnterLobbyCount > 1) SetPrefValue(c_TipKey, UtcTimeStamp.GetNowDateNumber);
        RefreshUI();
    }

    public void RefreshUI()
    {
        if (PendantDownActivityInfo is not { } info) return;
        if (EnterLobbyCount > 1 && !hadShowTip && GetPrefValueInt(c_TipKey) != UtcTimeStamp.GetNowDateNumber && PendantActivityDownUI.HasDiscount(info))
            showTip = hadShowTip = true;
        int left = Math.Max(Time.endDate - UtcTimeStamp.Now, 0);
        m_Time.Value = StringUtility.Format(Localization.TipsRemainTime, UITimeText.GetShortTime(left));
        // Lit until the page was opened for this begin date; after that, a paid draw lights it
        // only until the page is opened in this login.
        m_RedPoint.SetActive(GetPrefValueInt(c_SeenKey) != Time.beginDate
            || !s_WasOpened && IsDuringActivity(info.pendantDrawTime) && info.pendantDrawInfo is { drawState: PendantDrawUI.Paid });
        m_Tip.SetActive(showTip);
    }

    protected override void OnCreated()
    {
        Instance = this;
        EnterLobbyCount++;
        Owner.SetActive(false);
        Look();
        new UIScope(this).Listen(ref OverDayChecker.OnOverDay, Look);
    }

    protected override void OnEnabled() => RefreshUI();

    void Look()
    {
        if (CanShow) RefreshPendantDownActivityInfo(TryShow);
        else TryShow();
    }
}
