/*
 * Runs a page of four tabs for one group of pendants; the times in the activity info decide which
 * tabs are visible and which opens first. OnEnterUI draws from the info at hand and again when the
 * request answers, while Reload only redraws and so keeps the chosen tab. RefreshUI raises
 * m_OnRefreshUI, which the enabled tabs follow to draw themselves. InitUI fills m_PendantList
 * before that, because tabs build their cells from it.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A group of pendants leaves the store. Each of the page's four tabs is there during a time of its own.</summary>
public class PendantActivityDownUI : UIEventListener, IExample
{
    /// <summary>
    /// These are positions in m_UITabPages.m_Buttons, and plus 1 they select the row in
    /// GetNowPendantActivitysInfo, so the order of the buttons must match them.
    /// </summary>
    public const int DrawTab = 0, BuyAllTab = 1, ProbabilityUpTab = 2, DiscountTab = 3;

    public UITabPage m_UITabPages;
    public Text m_Title;

    [NonSerialized] public VoidCallback? m_OnRefreshUI;

    /// <summary>The group's pendants, the best first.</summary>
    [NonSerialized] public HangWidgetInfo[] m_PendantList = [];

    public static ActivityTime? WindowOf(HttpResponsePendantDownActivity info, int tab) => tab switch
    {
        DrawTab => info.pendantDrawTime,
        BuyAllTab => info.pendantBuyAllPendantTime,
        ProbabilityUpTab => info.PendantDrawProbabilityUpTime,
        _ => info.pendantDrawDiscountTime,
    };

    public static bool HasDiscount(HttpResponsePendantDownActivity info) =>
        IsDuringActivity(info.pendantDrawDiscountTime) && info.pendantDrawDiscount is { discountTimes: >= 1 };

    /// <summary>The tab that has most to offer.</summary>
    public static int FirstTab(HttpResponsePendantDownActivity info)
    {
        // An incomplete group opens on the draw, or else on a usable discount. Otherwise the first
        // running tab in the list below wins: for a full group with both the draw and the better
        // odds running, that is ProbabilityUpTab, which is also the answer when none runs.
        if (!info.isFull && IsDuringActivity(info.pendantDrawTime)) return DrawTab;
        if (!info.isFull && HasDiscount(info)) return DiscountTab;
        return ((int[])[ProbabilityUpTab, DrawTab, DiscountTab, BuyAllTab]).FirstOrDefault(tab => IsDuringActivity(WindowOf(info, tab)), ProbabilityUpTab);
    }

    public override void OnEnterUI(int param)
    {
        InitUI();
        RefreshPendantDownActivityInfo(Opening.Guard(InitUI));
        PendantActivityDownIcon.Instance?.OpenActivityUI();
        PaymentUtility.RestorePay();
    }

    public override void OnComeBackUI() => Reload();

    public void Reload() => RefreshPendantDownActivityInfo(Opening.Guard(TryRefreshUI));
    public void TryRefreshUI() => this.DrawSoon(RefreshUI);

    public void InitUI()
    {
        if (PendantDownActivityInfo is not { } info) return;
        m_PendantList = [.. GetGroupPendant(info.groupID).OrderByDescending(static pendant => pendant.Quality).ThenBy(static pendant => pendant.Id)];
        RefreshUI();
        m_UITabPages.SetSelectedTabIndex(FirstTab(info));
    }

    public void RefreshUI()
    {
        if (PendantDownActivityInfo is not { } info) return;
        foreach ((int tab, UITabButton button) in m_UITabPages.m_Buttons.Index()) button.Owner.SetActive(IsDuringActivity(WindowOf(info, tab)));
        m_OnRefreshUI.Raise();
        RefreshText();
    }

    public void RefreshText()
    {
        foreach ((int tab, UITabButton button) in m_UITabPages.m_Buttons.Index())
        {
            // A tab without a row keeps its texts, and the title too if it is the selected one.
            if (LocalResources.GetNowPendantActivitysInfo(tab + 1) is not { } row) continue;
            button.m_TextNormal?.Value = row.Name;
            button.m_TextSelected?.Value = row.Name;
            if (tab == m_UITabPages.GetSelectedTabIndex()) m_Title.Value = row.Title;
        }
    }

    IEnumerable<ExampleState> IExample.States =>
    [
        Pretending("paid", DrawTab, static info => info.pendantDrawInfo.drawState = PendantDrawUI.Paid),
        new("buy-all", () => m_UITabPages.SetSelectedTabIndex(BuyAllTab)),
        Pretending("complete", BuyAllTab, info =>
        {
            info.isFull = true;
            // With only owned pendants left, the count of missing ones in PendantBuyAllUI comes to
            // 0 and agrees with isFull.
            m_PendantList = Array.FindAll(m_PendantList, static pendant => IsAbsolutePendantOwned(pendant.Id));
        }),
        new("better-odds", () => m_UITabPages.SetSelectedTabIndex(ProbabilityUpTab)),
        new("discount", () => m_UITabPages.SetSelectedTabIndex(DiscountTab)),
    ];

    ExampleState Pretending(string name, int tab, Action<HttpResponsePendantDownActivity> change) => new(name, () =>
    {
        // The shared info itself is changed, since RefreshUI and the tabs read it from there.
        change(PendantDownActivityInfo!);
        m_UITabPages.SetSelectedTabIndex(tab);
        RefreshUI();
    })
    { MadeUp = true };
}
