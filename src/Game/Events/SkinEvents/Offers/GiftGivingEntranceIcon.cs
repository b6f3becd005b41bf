/*
 * Keeps the latest answer about the gift event in static fields and shows the lobby icon for it.
 * RefreshData stores an answer before raising OnInfoChanged, so the icon and the popup read the
 * new state when they redraw. Gift and invitation events lead to a new request only while the icon
 * is active.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby's way to the event around gifts. It keeps the event's state, which the popup shows too.</summary>
[PerLogin]
public class GiftGivingEntranceIcon : RecordDoor
{
    public static HttpResponseGGAwards? m_Info;
    public static VoidCallback? OnInfoChanged;
    public static bool isRedPointClicked;

    /// <summary>
    /// Type 0 is looked up while there is no answer; callers have to expect null.
    /// </summary>
    public static GiftGivingAwardInfo? Row => LocalResources.GiftGivingAwardInfoTable.Find(m_Info?.activityType ?? 0);

    protected override OpenModuleType Module => OpenModuleType.GiftGivingActivity;

    public static void RefreshData() => GameHttpManager.Inst?.Send(new HttpRequestGGAwards(), static answer =>
    {
        m_Info = answer;
        OnInfoChanged.Raise();
    });

    protected override (ActivityTime?, int) Gate(HttpResponseSettings settings) => (settings.ggActivityTime, settings.giftUnlockGrade);
    /// <summary>
    /// An earned award shows the point whatever was clicked. Waiting gifts show it only until the
    /// first click, since &amp;&amp; binds tighter than ||.
    /// </summary>
    protected override bool HasNews(ModuleStatusTip states) => m_Info is { hasAwards: 1 } || !isRedPointClicked && m_Info is { hasGifts: > 0 };
    protected override void Request() => RefreshData();

    protected override void Open()
    {
        // Set before the refresh below, which would otherwise still count waiting gifts as news.
        isRedPointClicked = true;
        ReportClickEvent("60");
        base.Open();
        RefreshUI();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Gifts are given and received on pages that hide the icon.
        UIScope life = new(this);
        life.Listen(ref OnMyOwnedGiftsChanged, RefreshWhileRunning);
        life.Listen(ref OnBeInvitedStatusChanged, ReceiveGiftAniData);
        life.Listen(ref OnInfoChanged, RefreshUI);
    }

    void RefreshWhileRunning()
    {
        if (Owner.ActiveSelf) RefreshData();
    }

    /// <summary>
    /// A missing list counts as empty. Without a table row only the four fixed ids match, because
    /// no gift id equals null.
    /// </summary>
    void ReceiveGiftAniData(HttpResponseBeInvitedStatus msg)
    {
        // The gifts of earlier events count too.
        if (Array.Exists(msg.myGifts ?? [], static gift => gift.giftID is 14003 or 14005 or 14011 or 14012 || gift.giftID == Row?.gift_id))
            RefreshWhileRunning();
    }
}
