/*
 * Carries a bet from the odds to its payment, through three windows. UnionMatchGambleUI lists a
 * group's guilds with odds from the servers, and a click on a UnionMatchGambleUIItem opens
 * GambleUnionUI with that guild and its odds. There the player picks one of two stakes, and
 * BuySupportTicketUI buys the tickets and, once they are paid for, places the bet. An accepted bet
 * refreshes the records in LocalPlayerDatabase, whose event makes the first window ask for its
 * odds again.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The guilds of one group with their odds. The player may back one of them.</summary>
public class UnionMatchGambleUI : UIEventListener, IExample
{
    public Text m_Title, m_LeftSupportTicketTips;
    public SceneObject m_Content;
    public UnionMatchGambleUIItem m_Item;

    UnionBaseInfo[] UnionInfos = [];
    /// <summary>
    /// The round at the time of opening. RefreshOdds compares it with the present one when an
    /// answer arrives.
    /// </summary>
    UnionMatchType m_Round;

    /// <summary>
    /// False until the player's bets have been loaded, so nothing can be backed before the count is
    /// known.
    /// </summary>
    public static bool HasBetsLeft => UnionMatchGambleRecords is { } bets && LocalDataCenter.HasSupportTimes(bets);

    string IExample.Event => "UnionMatch:3";

    /// <summary>As they are shown, so that what is promised is what is paid.</summary>
    public static decimal Rounded(float odds) => Math.Round((decimal)Math.Clamp(odds, 0, 1e6f), 2);

    /// <summary>
    /// Works from the rounded odds and drops the fraction: 10 at 2.456 counts as 2.46 and gives 24,
    /// while 50 at 2.45 comes to 122.5 and gives 122. A product too large for an int stops at its
    /// greatest value.
    /// </summary>
    public static int Winnings(int stake, float odds) => int.CreateSaturating(stake * Rounded(odds));

    public override void OnEnterUI(int param)
    {
        UnionMatchTypeManager.RefreshMatchInfo();
        (UnionInfos, m_Round, m_Title.Value) = ([], UnionMatchTypeManager.GetMatchType(), UnionMatchTypeManager.GetMatchInfo().Name);
        // Clears the rows of an earlier group, which would otherwise stand until the new odds
        // arrive.
        m_Content.Fill(m_Item, 0);
        Opening.Listen(ref OnUnionMatchGambleRecordChanged, RefreshOdds);
        Opening.ListenToContest(RefreshOdds);
        // Nothing needs to wait for the answer here: its event calls RefreshOdds, which then finds
        // the bets.
        if (UnionMatchGambleRecords == null) UnionMatchGambleRank.RefreshGambleRecord();
    }

    /// <summary>
    /// Has to follow OnEnterUI, which empties the guilds. In the other order the window would lose
    /// them and ask for the odds of nobody.
    /// </summary>
    public void Init(UnionBaseInfo[] unions)
    {
        UnionInfos = unions;
        RefreshOdds();
    }

    void IExample.ShowExample() => Opening.Send(new HttpRequestUnionMatchGambleRank { matchType = (int)UnionMatchTypeManager.GetMatchType() },
        answer => Init([.. answer.gambleInfos.Take(3).Select(static row => row.info)]));

    void RefreshOdds() => Opening.Send(new HttpRequestUnionMatchGambleInfo { unionID = Array.ConvertAll(UnionInfos, static guild => guild.unionID) }, answer =>
    {
        // Of a round that is over, what it came to stays.
        if (m_Round != UnionMatchTypeManager.GetMatchType()) return;
        // One bet closes the whole group, so the buttons of all its guilds go together.
        bool canSupport = HasBetsLeft && !UnionMatchTypeManager.IsMatching() && !UnionMatchTypeManager.IsGroupSupported(m_Round, UnionInfos);
        // Guilds, amounts, odds and earlier ranks are matched by position, and the shortest list
        // sets the number of rows. A list missing from the answer therefore leaves none.
        m_Content.Fill(m_Item, UnionInfos.Zip((answer.amount ?? []).Zip(answer.odds ?? [], answer.preRanks ?? [])),
            (row, each) => row.SetInfo(each.First, each.Second.First, each.Second.Second, each.Second.Third, canSupport));
        HttpResponseUnionMatchGambleRecord bets = UnionMatchGambleRecords ?? new();
        m_LeftSupportTicketTips.Value = StringUtility.Format(Localization.UnionMatchSupportLeftTimesFormat, bets.supportedCount,
            bets.totalSupportCount - bets.supportedCount);
    });
}

/// <summary>
/// One guild's row. It keeps the odds as they came, unrounded, and hands them on with the guild
/// when clicked.
/// </summary>
public class UnionMatchGambleUIItem : Component
{
    public UnionMatchUnionInfoItem m_Guild;
    public Text m_supportAmount, m_oddsText, m_PreRankText, m_gamebleAmount, m_expectReward;
    public SceneObject m_record, m_SupportButton;
    public GambleUnionUI m_SupportUnionUI;

    float m_odds;

    public void SetInfo(UnionBaseInfo union, int amount, float odds, int rank, bool canSupport)
    {
        m_Guild.SetInfo(union);
        m_odds = odds;
        m_supportAmount.Value = $"{amount}";
        m_oddsText.Value = $"{UnionMatchGambleUI.Rounded(odds):0.##}";
        m_PreRankText.Value = $"{rank}";
        m_SupportButton.SetActive(canSupport);
        // Of several bets on this guild in the present round, the last in the list is shown.
        UnionMatchGambleRecord? bet = UnionMatchTypeManager.GetGambleRecords(UnionMatchTypeManager.GetMatchType())
            .FindLast(each => each.unionId == union.unionID);
        m_record.SetActive(bet != null);
        // Uses the odds stored with the bet, which may differ from those the row now offers.
        if (bet != null) (m_gamebleAmount.Value, m_expectReward.Value) = ($"{bet.amount}", $"{UnionMatchGambleUI.Winnings(bet.amount, bet.odds)}");
    }

    public void OnClick() => UILobby.Show<GambleUnionUI>(m_SupportUnionUI.Owner)?.SetInfo(m_Guild.UnionInfo ?? new(), m_odds);
}

/// <summary>Lets the player choose a stake.</summary>
public class GambleUnionUI : UIEventListener, IExample
{
    /// <summary>
    /// The toggle decides between these two. BuySupportTicketUI has a state for each, so a new
    /// stake needs one there as well.
    /// </summary>
    public const int SmallStake = 10, LargeStake = 50;

    public Text m_Title, m_Odds, m_WinAward;
    public Image m_Crest;
    public Toggle m_SupportTicket10Toggle;
    public BuySupportTicketUI m_BuySupportTicketUI;

    UnionBaseInfo m_UnionInfo = new();
    float m_OddsVal;

    public void SetInfo(UnionBaseInfo union, float odds)
    {
        (m_UnionInfo, m_OddsVal, m_Odds.Value) = (union, odds, $"{UnionMatchGambleUI.Rounded(odds):0.00}");
        m_Title.Value = StringUtility.Format(Localization.SupportingUnionFormat, StringUtility.AsText(union.name ?? ""));
        m_Crest.Sprite = GuildSigns.Crest(union.icon);
        RefreshWinAward();
    }

    /// <summary>
    /// Must run after each change of the toggle, since the award is worked out for the chosen stake
    /// alone.
    /// </summary>
    public void RefreshWinAward() => m_WinAward.Value = $"{UnionMatchGambleUI.Winnings(m_SupportTicket10Toggle.IsOn ? SmallStake : LargeStake, m_OddsVal)}";

    public void OnSupport()
    {
        // The matches may have begun while the window was open. An ID of 0 means that SetInfo has
        // brought no guild yet.
        if (UnionMatchTypeManager.IsMatching()) UILobby.Current?.ShowTips(Localization.UnionMatchING2);
        else if (m_UnionInfo.unionID == 0) UILobby.Current?.ShowTips(Localization.UnionMatchSelectUnion);
        else UILobby.Show<BuySupportTicketUI>(m_BuySupportTicketUI.Owner)?.SetInfo(m_SupportTicket10Toggle.IsOn, m_UnionInfo.unionID);
    }

    void IExample.ShowExample() => SetInfo(new() { unionID = PlayerInfo!.curUnionID, name = PlayerInfo.curUnionName }, 2.45f);
}

/// <summary>Buys the tickets for a bet and places them.</summary>
public class BuySupportTicketUI : UIEventListener
{
    public UIState<Stake> m_BuyItemState;

    int m_UnionID;

    public enum Stake { Ten, Fifty }

    public void SetInfo(bool isTen, int unionID)
    {
        m_BuyItemState.State = isTen ? Stake.Ten : Stake.Fifty;
        m_UnionID = unionID;
    }

    /// <summary>Once paid for, the bet is placed whatever is open by then.</summary>
    public void BuySupport(int amount)
    {
        // The tickets are bought first, and DoSupport runs only from the answer to that purchase.
        if (ConfirmCtrl.IsDiamondEnough(PlayerInfo?.diamonds ?? 0, amount))
            Opening.OnceForPlayer(new HttpRequestBuySupportTicket { amount = amount }, _ =>
        {
            Close<BuySupportTicketUI>();
            DoSupport(amount);
        });
    }

    /// <summary>
    /// Goes back only if the popup on top is a T. If the player has opened something else
    /// meanwhile, that stays.
    /// </summary>
    static void Close<T>() where T : Component => UILobby.Current?.CurrentPopup()?.Owner.Get<T>()?.Owner.Get<UIPopup>()!.GoBack();

    /// <summary>
    /// BuySupport has closed this window by now, so the request goes through GameHttpManager and
    /// not through Opening.
    /// </summary>
    void DoSupport(int amount) => GameHttpManager.Inst?.Send(new HttpRequestUnionMatchGamble { unionID = m_UnionID, amount = amount }, static answer =>
    {
        // The purchase has already changed the player's assets, so they are fetched again whether
        // the bet is accepted, refused or the request fails.
        RefreshAssetsInfo();
        UILobby.Current?.ShowTips(answer.res == 0 ? Localization.UnionMatchSupportSuccess : "现在不能支持了，钻石已经退还");
        // After a refusal the window with the stakes stays open and the records are left as they
        // were.
        if (answer.res != 0) return;
        UnionMatchGambleRank.RefreshGambleRecord();
        Close<GambleUnionUI>();
    }, null, static () => RefreshAssetsInfo());
}
