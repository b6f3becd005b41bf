/*
 * Show binds the tab to one window of an event and sets its name, icon and red point. The button's
 * onSelect runs OnSelect, which copies the event's page under content the first time, and Reset
 * destroys that copy and darkens the tab. While the tab is shown, its red point follows
 * ModuleStatusTip. The small offers also keep a mark in Store, under a key for each role.
 */
using GameMessages;

namespace Game;

/// <summary>A tab of the event hall. It makes its event's page when it is first selected.</summary>
public class ActivityLobbyTabItem : UIMaskItem
{
    public SceneObject m_RedPoint;
    public Text m_TabName;
    public Image m_Icon;

    /// <summary>Where the page is put.</summary>
    public SceneObject content;

    [NonSerialized] public UITabButton m_UITabButton;
    [NonSerialized] public SceneObject? m_Page;

    public ActivityLobby.Activity Activity { get; private set; } = new();
    public ActivityLobby.ActivityType m_ActivityType => Activity.type;
    public string m_TitleName => Activity.titleName;
    public int m_ModuleID => Activity.moduleID;

    static string MicroPaymentKey => "MICROPAYMENT_REDPOINT" + LocalDataCenter.MyRoleID;
    static int MicroPaymentBegin => LocalPlayerDatabase.Settings?.microPaymentTime?.beginDate ?? 0;
    bool IsMicroPayment => Activity.redPoint == ModuleType.MICROPAYMENT_REDPOINT;

    public void Show(ActivityLobby.Activity activity, Sprite? icon)
    {
        Activity = activity;
        m_Icon.Sprite = icon;
        m_TabName.Value = activity.name;
        m_UITabButton.m_TextSelected?.Value = activity.name;
        if (IsMicroPayment) MicroPaymentRedPoint();
        ModuleStatusChanged();
    }

    public void ModuleStatusChanged()
    {
        if (Activity.redPoint != 0 && ModuleStatusTip.Inst is { } states) m_RedPoint.SetActive(states.GetRedPoint(Activity.redPoint, m_ModuleID));
    }

    /// <summary>Lit until the player has looked at this run of the small offers.</summary>
    public void MicroPaymentRedPoint() => m_RedPoint.SetActive(!Store.Has(MicroPaymentKey) || Store.Get(MicroPaymentKey, 0) != MicroPaymentBegin);

    public void ClearMicroPaymentRedPoint()
    {
        if (!IsMicroPayment) return;
        m_RedPoint.SetActive(false);
        MarkMicroPaymentSeen();
    }

    public static void MarkMicroPaymentSeen()
    {
        // Keeps the begin date instead of a plain flag, so that another run counts as new: with
        // 1000 stored, a run that begins at 2000 differs and is unseen.
        Store.Set(MicroPaymentKey, MicroPaymentBegin);
        Store.Flush();
        ModuleStatusTip.Inst?.SetValue(ModuleType.MICROPAYMENT_REDPOINT, 0, 0);
    }

    public void OnSelect()
    {
        // Copies the page only while the button has no content, so a later selection keeps the
        // page and its state. An event without a page leaves both fields null, and the hall shows
        // its substitute.
        m_UITabButton.m_TabContent ??= m_Page = Activity.page?.Copy(content);
        if (IsMicroPayment) m_RedPoint.SetActive(false);
        m_Page?.Get<ActivityLobbyPage>()?.SetModuleID(m_ModuleID);
    }

    public void Reset()
    {
        m_Page?.Destroy();
        // Both must be null again, or OnSelect would keep the destroyed page instead of making a
        // new one.
        m_UITabButton.m_TabContent = m_Page = null;
        m_RedPoint.SetActive(false);
    }

    protected override void OnCreated()
    {
        m_UITabButton = Owner.Get<UITabButton>()!;
        m_UITabButton.onSelect.Add(OnSelect);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        this.WhileShown().Follow(ref ModuleStatusTip.OnModuleStatusRefreshed, ModuleStatusChanged);
    }
}
