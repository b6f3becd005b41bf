/*
 * Shows the prizes, the chances left, the time of the next draw and a ticker of past winners, all
 * from the shared WishingDrawInfo. RefreshData asks the servers, and OnWishingDrawInfoChange then
 * leads to RefreshUI, which redraws everything and sets the timers for the next round. Join goes
 * the other way: it sends a wish, mirrors the success in the shared data at once, and asks for
 * fresh data half a second later. The order of the rows and the count of late requests outlive a
 * refresh, but are reset when the page is enabled.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A sweepstake: players put their names down for prizes, and at a set time the servers draw the winners.</summary>
public class WishingDrawUI : AniversaryActivityPageUI, IExample
{
    const int c_AwardWaits = 1;
    const float c_TickerWidth = 560, c_TickerSeconds = 5;

    public WishingDrawAwardItem m_AwardItem;
    public SceneObject m_AwardItemContent;
    public Text m_DrawCount, m_TimeText, m_ItemText1;
    public Text? m_DateStr;

    /// <summary>Each wish flies into the jar as a star.</summary>
    public Animator m_Jar;
    public SceneObject m_WishStar;
    public AudioItem m_WishSound;

    /// <summary>The prizes, by id, as they stood when the page was shown: none may slide under the pointer of who wishes for another.</summary>
    int[] m_Order = [];

    Tween m_Ticker;
    /// <summary>
    /// The next winner to show, and how often a refresh has found the draw time already past.
    /// </summary>
    int m_ScrollIndex, m_OnTimeRefCount;

    public static string NameOf(ItemInfo item) =>
        LocalResources.DropItemTable.Get(item.itemID).Name + (item.itemCount > 1 ? StringUtility.FormatAmountX(item.itemCount) : "");

    public override void OnSelected() => RefreshData();
    public void ShowTips() => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.WishingDrwaConditionUI, null, null, null);

    /// <summary>
    /// Refuses locally in this order: event over, no further draw, no chance left. A prize already
    /// wished for is ignored without a tip.
    /// </summary>
    public void Join(WishingDrawAwardData prize, WishingDrawAwardItem row)
    {
        // Taken before the request, so that the answer can tell whether this showing of the page
        // has ended.
        UIScope shown = this.WhileShown();
        if (WishingDrawInfo is not { } draw || prize.type != 0) return;
        if (!IsDuringActivity(Settings?.WishingDrawTime)) UILobby.Current?.ShowTips(Localization.ActivityTooLate);
        else if (draw.WishingDrawRefTime <= 0) UILobby.Current?.ShowTips(Localization.WishingDrawOver);
        else if (draw.count <= 0) WishingDrawCountEndUI.Show(WishingDrawCountEndUI.NoChance);
        else
            shown.OnceForPlayer(new HttpRequestJoinWishingDraw { id = prize.id }, answer =>
            {
                // The shared data is updated before the check for Ended, so a wish counts even if
                // the player has left. Only what is seen on the page comes after it.
                prize.type = 1;
                draw.count--;
                if (shown.Ended) return;
                row.SetData(prize, this);
                m_DrawCount.Value = $"{draw.count}";
                SendStar(row.m_Btns.m_Widget.Owner.Position);
                // Half a second is also how long the star flies, so the dialog does not come up
                // over it.
                if (answer.type == 1) shown.After(.5f, static () => WishingDrawCountEndUI.Show(WishingDrawCountEndUI.LastChanceUsed));
                shown.After(.5f, RefreshData);
            });
    }

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref OnWishingDrawInfoChange, RefreshUI);
        // Both resets must come before RefreshUI: the empty order makes it take the servers' order
        // afresh, and the zero allows one more late request.
        m_OnTimeRefCount = 0;
        m_Order = [];
        RefreshUI();
        this.WhileShown().ReportStay("93", "94");
    }

    protected override void OnDisabled() => m_Ticker.Kill();

    void RefreshData()
    {
        if (Owner.Active) OnWishingDrawInfo();
    }

    void RefreshUI()
    {
        // With nothing loaded yet there is nothing to draw. The answer raises the change event,
        // which leads back here.
        if (WishingDrawInfo is not { } draw)
        {
            RefreshData();
            return;
        }
        // The timers below belong to this scope, which is renewed with each refresh so that they
        // do not pile up.
        UIScope scope = this.RenewScope();
        m_TimeText.Value = draw.WishingDrawRefTime > 0
            ? StringUtility.Format(Localization.WishingDrawRefreshTimeStr, UITimeText.FormatTime(draw.WishingDrawRefTime)) : Localization.WishingDrawOver;
        m_DrawCount.Value = $"{draw.count}";
        m_DateStr?.Value = (Settings?.WishingDrawTime).Written(static at => UITimeText.FormatDate(at, "{0}月{1}日"));
        WishingDrawAwardData[] prizes = draw.awardList ?? [];
        // Both sides are sorted, so only a change in the set of ids counts. Prizes 3, 1, 2 against
        // a stored 1, 2, 3 keep the stored order, while a new id replaces it and scrolls back to
        // the top.
        if (!prizes.Select(static prize => prize.id).Order().SequenceEqual(m_Order.Order()))
        {
            m_Order = [.. prizes.Select(static prize => prize.id)];
            m_AwardItemContent.MoveTo(m_AwardItemContent.AnchoredPosition with { Y = 0 }, .5f);
        }
        m_AwardItemContent.Fill(m_AwardItem, prizes.OrderBy(prize => Array.IndexOf(m_Order, prize.id)), (row, prize) => row.SetData(prize, this));
        AwaitDraw(scope, draw.WishingDrawRefTime);

        m_ItemText1.Value = "";
        if (draw.luckyList is { Length: > 0 } winners)
        {
            SetScrollInfo(winners);
            scope.Every(c_TickerSeconds, c_TickerSeconds, () => SetScrollInfo(winners));
        }
        // Not over the reward of the one before.
        if (draw.type == c_AwardWaits) scope.WhenFree(static () => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.ReceiveWishingDrawAwardUI, null, null, null));
    }

    /// <summary>Asks again when the names are drawn. Servers that keep that time in the past are asked only once more.</summary>
    void AwaitDraw(UIScope scope, int time)
    {
        // A time of 0 or less means that no draw is to come, so nothing is scheduled.
        if (time <= 0) return;
        if (UtcTimeStamp.Now < time)
        {
            // A time in the future ends any run of late answers, so the next draw may again be
            // asked for a second time.
            m_OnTimeRefCount = 0;
            scope.At(time, RefreshData);
        }
        else if (m_OnTimeRefCount++ == 0) scope.After(1, RefreshData);
        else Debugger.LogError("许愿抽奖下一个刷新时间节点，小于当时时间点");
    }

    /// <summary>The next winners slide up, and then sideways if they are too many to be seen.</summary>
    void SetScrollInfo(WishingDrawWinnerData[] winners)
    {
        // The index is kept between refreshes, so a shorter list may leave it past the end. The
        // list itself must not be empty, which RefreshUI checks.
        if (m_ScrollIndex >= winners.Length) m_ScrollIndex = 0;
        WishingDrawWinnerData winner = winners[m_ScrollIndex++];
        m_ItemText1.Value = StringUtility.Format(Localization.WishingDrawInfoLuckyStr, string.Join('、', winner.name ?? []), NameOf(winner.item ?? new()));
        SceneObject line = m_ItemText1.Owner;
        line.AnchoredPosition = new(0, -60);
        // The previous sequence would go on moving the same line.
        m_Ticker.Kill();
        // The sideways goal is 0 for a line that fits. One 700 wide moves to 560 - 700 = -140,
        // which brings its end into view.
        m_Ticker = Tween.Sequence(this).Wait(1).Append(line.MoveTo(default, .5f)).Append(line.MoveTo(new(Math.Min(0, c_TickerWidth - line.Size.X), 0), 3));
    }

    void SendStar(Vector3 from)
    {
        SceneObject star = m_WishStar.Copy(Owner);
        star.Position = from;
        // The star is a copy below this page and flies in its local space, so the jar's centre is
        // converted to that.
        Vector3 jar = new(Owner.ToLocal(m_Jar.Owner.ToScene(m_Jar.Owner.Center)), 0);
        SoundManager.PlayOnce(m_WishSound);
        star.MoveAlong([(star.LocalPosition + jar) / 2 + new Vector3(0, 220, 0), jar + new Vector3(0, 260, 0), jar], .5f).OnComplete(() =>
        {
            star.Destroy();
            m_Jar.Play("Catch");
        });
    }

    IEnumerable<ExampleState> IExample.States =>
    [
        new("joined", () =>
        {
            HttpResponseWishingDrawInfo draw = WishingDrawInfo!;
            (draw.count, draw.awardList[0].type) = (0, 1);
            RefreshUI();
        }) { MadeUp = true },
    ];
}
