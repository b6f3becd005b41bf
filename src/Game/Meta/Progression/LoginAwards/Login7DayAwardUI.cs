/*
 * Runs the week's sign-in page. TakeInfo copies the reference to the stored week into m_Info and
 * Draw shows it; entering the page draws what is already there and then requests it anew. A click
 * on a day goes through OnSignClick, which asks before a paid make-up, to RequestSign7DayLogin;
 * once the award has been shown, OnAwardShowEnd lets the pool's number grow and requests the week
 * again. The weekend pool has its own request, after which the page is only redrawn.
 */
using GameMessages;
using static Game.Login7DayAwardItem;

namespace Game;

/// <summary>The daily check-in. Each day that is signed brings its award and adds coins to a pool for the weekend; a missed one can be bought.</summary>
public class Login7DayAwardUI : UIEventListener, IExample
{
    const int c_FewestDays = 6;

    /// <summary>Of the coins for the weekend, as the servers number it.</summary>
    public enum WeekendState { PoolAhead, PoolReady, PoolTaken }

    public List<Login7DayAwardItem> m_Login7DayAwardItems = [];
    public CommonRewardPopupUI m_CommonRewardPopupUI;
    public CommonHangWidgetPopupUI m_CommonHangWidgetPopupUI;
    public CommonHelpPopupUI m_CommonHelpPopupUI;
    public int m_HelpDescriptionID = 1029;
    public LoginAward7DayMessageBox m_LoginAward7DayMessageBox;

    public UIState<WeekendState> m_WeekendSt;
    public UINumberEffect m_UINumberGrowText;
    public Text m_SingAddCoin, m_SingMaxCoin, m_ActivityTime;
    public string m_SingAddCoinFormat = "", m_SingMaxCoinFormat = "", m_DateFormat = "";

    /// <summary>
    /// Null until a week has been loaded. It is the same object that LocalPlayerDatabase holds, so
    /// a change made here is seen there too.
    /// </summary>
    HttpResponse7DayLoginAwardInfo? m_Info;

    IEnumerable<ExampleState> IExample.States =>
    [
        new("today", () => ShowWeek(3, 0, Day.Signed, Day.MadeUp, Day.SignToday, Day.MakeUp)) { MadeUp = true },
        new("weekend", () => ShowWeek(6, 1, Day.Signed, Day.MakeUp, Day.Ahead, Day.Signed, Day.Signed, Day.Signed)) { MadeUp = true },
        new("question", () => OnSignClick(MakeUp, 2, 1)) { MadeUp = true },
    ];

    public override void OnEnterUI(int param)
    {
        m_LoginAward7DayMessageBox.OnCancel();
        Opening.Listen(ref OverDayChecker.OnOverDay, RequestInfo);
        TakeInfo();
        RequestInfo();
    }

    public void RequestInfo() => LocalPlayerDatabase.Refresh7DayLoginInfo(Opening.Guard(TakeInfo));

    public void OnSignClick(int signType, int day, int itemId)
    {
        // Only a make-up costs coins. At a cost of 100, a player with 99 gets the hint and one
        // with 100 gets the question.
        if (signType != MakeUp || m_Info == null) RequestSign7DayLogin(signType, day, itemId);
        else if (LocalPlayerDatabase.PlayerInfo?.gold < m_Info.cost) UILobby.Current?.ShowTips(Localization.TipsCoinsNoEnough);
        else m_LoginAward7DayMessageBox.SetCostCoin(m_Info.cost).ShowCostCoinTip(() => RequestSign7DayLogin(signType, day, itemId), null);
    }

    public void RequestSign7DayLogin(int signType, int day, int itemId)
    {
        // A pendant has a popup of its own, so the common one is given an empty list and the
        // awards go to OnAwardsWidget instead.
        bool isPendant = LocalResources.DropItemTable.Get(itemId).Type == DropItemType.HangWidget;
        // Keeps the answer for the last callback, which needs the new pool and the pendant's
        // awards. That callback reads it with !, so it must not run before an answer has come.
        HttpResponseSign7DayLogin? signed = null;
        Opening.Claim(give => GameHttpManager.Inst?.Send(new HttpRequestSign7DayLogin { type = signType, day = day }, answer =>
        {
            signed = answer;
            give(isPendant ? [] : answer.awards);
        }), () => m_Login7DayAwardItems[day - 1].SetItemStatus(Day.Signed, day == m_Info?.signDay), () =>
        {
            if (isPendant) OnAwardsWidget(signed!.awards, Opening.Guard(() => OnAwardShowEnd(signed.weekendStore)));
            else OnAwardShowEnd(signed!.weekendStore);
        }, m_CommonRewardPopupUI);
    }

    /// <summary>The pool is paid once, and could still grow by the weekend's coins.</summary>
    public void OnWeekendClick()
    {
        // Asks first while the pool is not full, say 500 of 700. Without info both sides are null
        // and equal, and the request goes out at once.
        if (m_Info?.weekendTotal != m_Info?.weekendStore)
            m_LoginAward7DayMessageBox.ShowWeendTip(Receive7DayWeekendAward, null);
        else Receive7DayWeekendAward();
    }

    public void Receive7DayWeekendAward() => Opening.Claim(give => GameHttpManager.Inst?.Send(new HttpRequestReceive7DayWeekend(), answer =>
    {
        // Set before Draw runs, which takes the pool's look from this state without a new request.
        m_Info?.weekendStatus = (int)WeekendState.PoolTaken;
        ModuleStatusTip.Inst?.ClearStatus(ModuleType.SEVEN_DAY_SINGIN_BAKK, 0);
        give(answer.awards);
    }), Draw, popup: m_CommonRewardPopupUI);

    public void OnRuleClick() => CommonHelpPopupUI.Show(m_CommonHelpPopupUI, m_HelpDescriptionID, true, true, null);

    protected override void OnCreated() => m_Login7DayAwardItems.ForEach(day => day.m_OnSignClick = OnSignClick);

    void OnAwardsWidget(ItemInfo[]? awards, VoidCallback callback)
    {
        if (CommonHangWidgetPopupUI.Show(m_CommonHangWidgetPopupUI, true, callback) is not { } popup) return;
        foreach (ItemInfo award in awards ?? []) popup.AddItem(award);
    }

    void OnAwardShowEnd(int pool)
    {
        // Read before RequestInfo, whose answer replaces m_Info and with it the old amount that
        // the number grows from.
        int before = m_Info?.weekendStore ?? 0;
        m_UINumberGrowText.SetNum(pool, before);
        m_UINumberGrowText.Animate(before);
        ModuleStatusTip.Inst?.ClearStatus(ModuleType.SEVEN_DAY_SINGIN_TODAY, 0);
        RequestInfo();
    }

    void TakeInfo()
    {
        m_Info = LocalPlayerDatabase.m7DayLoginAwardInfo;
        Draw();
    }

    void Draw()
    {
        // Fewer than six awards count as none: with five, all the days are hidden.
        ItemInfo[] awards = m_Info?.items is { Length: >= c_FewestDays } items ? items : [];
        bool offered = false;
        for (int i = 0; i < m_Login7DayAwardItems.Count; i++)
        {
            Login7DayAwardItem day = m_Login7DayAwardItems[i];
            day.Owner.SetActive(i < awards.Length);
            // Also guards the m_Info! below, since there are awards only when there is info.
            if (i >= awards.Length) continue;
            // One day at a time is offered; those that are done stay done.
            var status = (Day)Math.Clamp(m_Info!.status?.ElementAtOrDefault(i) ?? 0, 0, (int)Day.MadeUp);
            bool open = status is Day.SignToday or Day.MakeUp;
            day.SetInfo(i, awards[i].itemID, awards[i].itemCount);
            // With the states 3, 2, 1 the first day is signed, the second can be made up, and the
            // third is drawn as Ahead until the second is done. signDay counts from 1, the loop
            // from 0.
            day.SetItemStatus(open && offered ? Day.Ahead : status, i == m_Info.signDay - 1);
            offered |= open;
        }
        if (m_Info == null) return;
        m_SingAddCoin.Value = StringUtility.Format(m_SingAddCoinFormat, m_Info.weekendAdd);
        m_SingMaxCoin.Value = StringUtility.Format(m_SingMaxCoinFormat, m_Info.weekendTotal);
        m_ActivityTime.Value = StringUtility.Format(m_DateFormat, m_Info.dateMsg);
        // A number outside the enum is drawn as its nearest end, so 5 becomes PoolTaken.
        m_WeekendSt.State = (WeekendState)Math.Clamp(m_Info.weekendStatus, 0, (int)WeekendState.PoolTaken);
        // The answer to the request from OnAwardShowEnd can arrive while the number still grows;
        // setting it then would cut the growth short.
        if (!m_UINumberGrowText.IsAnimating()) m_UINumberGrowText.SetNum(m_Info.weekendStore, m_Info.weekendStore);
    }

    void ShowWeek(int today, int pool, params Day[] status)
    {
        (m_Info!.signDay, m_Info.weekendStatus, m_Info.status) = (today, pool, Array.ConvertAll(status, static day => (int)day));
        // Signed and MadeUp are the two highest states, so >= counts the finished days: two in the
        // example for today, four in the one for the weekend.
        m_Info.weekendStore = m_Info.weekendAdd * status.Count(static day => day >= Day.Signed);
        Draw();
    }
}
