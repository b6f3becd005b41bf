/*
 * Shows gift boxes by tier, two score bars and a panel with an extra gift, all drawn from one
 * answer held in mData. On enabling, the page draws what it holds, then requests the current state
 * and draws again; a change of day requests it too. A click on a box comes back through its
 * callback with an index into mData.items, and a successful receipt is marked here without another
 * request. The extra gift, by contrast, is followed by a new request.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Boxes that open as the stars of all players, and the player's own, pass their thresholds.</summary>
public class NationalDayGiftPageUI : AniversaryActivityPageUI, IExample
{
    public enum GirlsGift { Waiting, Taken }

    static readonly int[] m_BoxSpirteIDs = [1013, 1001, 1002, 1003, 1004];

    /// <summary>The event, as the servers number it.</summary>
    public int mType;

    public Text m_TotalTxt, m_MyTxt, m_TimeTxt;
    public NationalDayBox[] m_Boxs;
    public ScoreBar m_ToProgress, m_MyProgress;

    /// <summary>Around the last box: until it is received, and afterwards.</summary>
    public SceneObject m_EffectA, m_EffectC;

    public SceneObject m_GirlsDayPanel;
    public DropItemUI m_Award1, m_Award2;
    public UIState<GirlsGift> m_GirlsDayBtnSt;

    /// <summary>
    /// Starts as an empty answer, so that Draw can run before the servers have replied.
    /// </summary>
    HttpResponseNationalDayGift mData = new();

    string IExample.Event => nameof(OpenModuleType.AniversatyGift);

    /// <summary>Up to four digits and a unit; what follows them is cut off, and zeros among them stay.</summary>
    public static string FormatAmount(long amount, int maxDecimal)
    {
        const long TenThousand = 10_000, HundredMillion = 100_000_000;
        if (amount < TenThousand) return $"{amount}";
        bool isHuge = amount >= HundredMillion;
        decimal units = (decimal)amount / (isHuge ? HundredMillion : TenThousand);
        // 123,456 is 12.3456 units of ten thousand and keeps two decimals, giving 12.34;
        // 12,345,678 is 1234.5678 and keeps none. From a hundred million on, three decimals are
        // kept until the units reach 1000.
        int decimals = units switch { >= 1000 => 0, _ when isHuge => 3, < 10 => 3, < 100 => 2, _ => 1 };
        // A maxDecimal of 0 or less sets no limit; it does not mean no decimals.
        if (maxDecimal >= 1) decimals = Math.Min(decimals, maxDecimal);
        // Eight decimals hold any remainder of a division by a hundred million, so nothing is
        // rounded before the cut: 99,999 becomes 9.999 and not 10. The invariant culture
        // guarantees the point that the next step looks for.
        string text = FormattableString.Invariant($"{units:0.########}");
        // Whole units have no point and stay as they are. Text with fewer decimals than allowed,
        // such as 1.5, is kept by the Min.
        if (text.IndexOf('.') is >= 0 and int point) text = text[..Math.Min(text.Length, decimals == 0 ? point : point + 1 + decimals)];
        return text + (isHuge ? Localization.HundredMillion : Localization.TenThousand);
    }

    public void OnReceiveGirlsDayGift()
    {
        if (PlayerInfo?.publicInfo?.sex == 0) UILobby.Current?.ShowTips(Localization.GrilsDayGfitTips);
        else this.WhileShown().Claim(new HttpRequestReceiveGirlsDayGift(), static answer => answer.items, Request);
    }

    public void GotoCollect()
    {
        UILobby.Current?.GoHome(true);
        StartGameUI.Inst?.Show();
    }

    protected override void OnEnabled()
    {
        // The callbacks are set again on each enabling by assignment, so they do not add up.
        foreach (NationalDayBox box in m_Boxs) box.mOnClick = OnReceiveAward;
        this.WhileShown().Listen(ref OverDayChecker.OnOverDay, Request);
        Draw();
        Request();
    }

    void Request() => this.RenewScope().Send(new HttpRequestNationalDayGift { activityType = mType }, answer =>
    {
        mData = answer;
        Draw();
    });

    void Draw()
    {
        NationalDayGift[] tiers = mData.items ?? [];
        // Just the first receivable box shows its tips. If there is none, the index is -1 and
        // matches no box.
        int first = Array.FindIndex(tiers, static tier => tier.state == NationalDayBox.Receivable);
        foreach ((int i, (NationalDayBox box, NationalDayGift tier)) in m_Boxs.Zip(tiers).Index()) box.SetData(tier, i, i == first);
        m_ToProgress.Show(Array.ConvertAll(tiers, static tier => tier.totalNum), mData.total);
        m_MyProgress.Show(Array.ConvertAll(tiers, static tier => tier.singleNum), mData.myScore);
        m_TotalTxt.FillIn(FormatAmount(mData.total, 0));
        m_MyTxt.FillIn(FormatAmount(mData.myScore, 0));
        ActivityTime? time = EventDates.FirstSet(AniversaryData.Inst.GetActivityTime(OpenModuleType.AniversatyGift), Settings?.girldsDayActivityTime,
            Settings?.NationalDayActivityTime);
        m_TimeTxt.FillIn(time.Days());
        // Both patterns need a last tier, so with no tiers neither effect shows.
        m_EffectA.SetActive(tiers is [.., { state: < NationalDayBox.Received }]);
        m_EffectC.SetActive(tiers is [.., { state: NationalDayBox.Received }]);
        UpdateGirlsDay(mData.girlsDayGift ?? [], mData.girlsDayGiftSt);
    }

    void UpdateGirlsDay(ItemInfo[] gifts, int state)
    {
        m_GirlsDayPanel.SetActive(gifts.Length >= 2);
        // The panel is hidden by now, and returning here keeps the two reads below within the
        // array.
        if (gifts.Length < 2) return;
        m_Award1.SetInfo(gifts[0]);
        m_Award2.SetInfo(gifts[1]);
        m_GirlsDayBtnSt.State = state > 0 ? GirlsGift.Taken : GirlsGift.Waiting;
    }

    void OnReceiveAward(int index)
    {
        NationalDayGift tier = mData.items[index];
        // Ahead and Received end in a tip, so a request goes out for a receivable box.
        if (tier.state == NationalDayBox.Ahead) UILobby.Current?.ShowTips(Localization.NationalDayGiftNoBox);
        else if (tier.state == NationalDayBox.Received) UILobby.Current?.ShowTips(Localization.NationalDayGiftOpendBox);
        else
        {
            UIScope shown = this.WhileShown();
            shown.OnceForPlayer(new HttpRequestNationalDayReceiveGift { index = index, activityType = mType }, answer =>
            {
                tier.state = NationalDayBox.Received;
                shown.Guard(Draw)();
                ModuleStatusTip.Inst?.RefreshStatus();
                // Tiers beyond the list of sprites use its last entry: index 7 takes the one at 4.
                if (answer.items is { Length: > 0 }) BoxOpenUI.Show(null, m_BoxSpirteIDs[Math.Min(index, m_BoxSpirteIDs.Length - 1)], answer.items, null);
            });
        }
    }
}
