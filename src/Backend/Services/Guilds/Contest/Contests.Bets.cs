/*
 * Takes a player's bets on knockout groups, from purchase to payout. BuyTickets turns diamonds
 * into share.tickets, and Bet turns those tickets into a record in share.bets or hands them back.
 * The odds are fixed in the record when the bet is made. SettleBets later compares each unsettled
 * record with its series and mails what was won. Tickets are held only between the purchase and
 * the bet, so whatever ends that state must also set them to zero.
 */
using Game;
using GameMessages;

namespace Backend;

// Before a round of the knockout begins, a player may back one guild of a group. A ticket is worth a diamond.
sealed partial class Contests
{
    /// <summary>
    /// The results are ordered: 0 and c_Running are below c_Won and still open, c_Won and c_LostBet
    /// are final. SettleBets picks its bets by that order.
    /// </summary>
    const int c_BetsAWeek = 5, c_Running = 1, c_Won = 2, c_LostBet = 3, c_Refused = 1;

    /// <summary>Players could lose on purpose, so nobody who does gains by it: one of the two other guilds wins then.</summary>
    const float c_HighestOdds = 20, c_HighestAmongPlayers = 1.5f;

    static readonly int[] s_Stakes = [10, 50];

    public HttpResponseUnionMatchGambleRecord Bets(HttpRequestUnionMatchGambleRecord request) =>
        new() { records = [.. Share.bets], totalSupportCount = c_BetsAWeek, supportedCount = Share.bets.Count };

    public HttpResponseUnionMatchGambleInfo Odds(HttpRequestUnionMatchGambleInfo request)
    {
        Contest week = ThisWeek();
        // One unknown guild refuses the whole request. The three lists below keep the order of the
        // ids, so equal indexes belong to the same guild.
        Guild[] guilds = [.. (request.unionID ?? []).Take(3).Select(id =>
            World.Guilds.FindContestant(id) ?? throw new Refusal(Localization.TipsSearchNoUnion))];
        return new()
        {
            amount = [.. guilds.Select(guild => Backing(week, guild, week.Current.UnionMatchType))],
            odds = [.. guilds.Select(guild => OddsOf(week, guild))], preRanks = [.. guilds.Select(week.RankOf)],
        };
    }

    public HttpResponseUnionMatchGambleRank Favourites(HttpRequestUnionMatchGambleRank request)
    {
        Contest week = ThisWeek();
        var round = (UnionMatchType)request.matchType;
        return new()
        {
            gambleInfos = [.. week.Field(round).OfType<Guild>().Select(guild =>
                new UnionMatchGambleInfo { info = Contest.Badge(guild), amount = Backing(week, guild, round) })
                .OrderByDescending(static row => row.amount)],
        };
    }

    /// <summary>Tickets of a bet that never arrived are paid back first.</summary>
    public void BuyTickets(HttpRequestBuySupportTicket request)
    {
        if (!s_Stakes.Contains(request.amount)) throw new Refusal(Problem.Unreadable);
        // This also empties the tickets; otherwise the assignment below would overwrite a stake
        // already paid for.
        RefundTickets(Share);
        Me.Spend(Account.Diamonds, request.amount);
        Share.tickets = request.amount;
    }

    /// <summary>A bet that is not taken costs nothing.</summary>
    public HttpResponseUnionMatchGamble Bet(HttpRequestUnionMatchGamble request)
    {
        (Contest week, ContestShare share) = (ThisWeek(), Share);
        UnionMatchType round = week.Current.UnionMatchType;
        // The bet must match the tickets held, and the round must not have begun. The last test
        // looks for an earlier bet on any guild of the group, so backing a second one there is
        // refused too.
        if (World.Guilds.FindContestant(request.unionID) is not { } guild || week.GroupOf(guild, round) is not { Length: > 1 } group || week.HasBegun(round)
            || share.tickets == 0 || share.tickets != request.amount || share.bets.Count >= c_BetsAWeek
            || share.bets.Exists(bet => bet.type == (int)round && group.Any(other => other.id == bet.unionId)))
        {
            RefundTickets(share);
            return new() { res = c_Refused };
        }
        // OddsOf is asked only now, and settlement uses the stored number, so later changes in the
        // group don't touch this bet.
        share.bets.Add(new() { type = (int)round, unionId = guild.id, name = guild.name, amount = share.tickets, odds = OddsOf(week, guild) });
        share.tickets = 0;
        return new();
    }

    /// <summary>
    /// The crowd is cut to full tens and the player's own stake added: 137 and a stake of 50 show
    /// as 180.
    /// </summary>
    int Backing(Contest week, Guild guild, UnionMatchType round) => 10 * (Crowd(week, guild, round) / 10)
        + Me.contest.bets.Where(bet => bet.type == (int)round && bet.unionId == guild.id).Sum(static bet => bet.amount);

    /// <summary>
    /// Integer division drops the half: a favour of 5 adds 12. Real stakes aren't counted, so a
    /// player's bet never moves the odds.
    /// </summary>
    internal static int Crowd(Contest week, Guild guild, UnionMatchType round) =>
        60 + week.Favour(guild) * week.Favour(guild) / 2 + week.Dice(guild, $"backed {round}", 200);

    /// <summary>Nine tenths of a group's stakes go to those who backed its winner. A guild that may yet come counts as much as the others do.</summary>
    static float OddsOf(Contest week, Guild guild)
    {
        UnionMatchType round = week.Current.UnionMatchType;
        Guild[] group = week.GroupOf(guild, round);
        float stakes = group.Sum(each => Crowd(week, each, round));
        // With two guilds of three at 100 and 200, stakes grow from 300 to 450, and the first
        // guild's odds are .9 * 450 / 100 = 4.05.
        if (week.SeriesOf(guild, round) is { AwaitsGuilds: true } open) stakes *= 3f / open.Guilds.Length;
        // One member unknown to People, in any of the guilds, lowers the limit for the whole
        // group.
        float highest = Array.TrueForAll(group, static each => each.jobs.Keys.All(People.Has)) ? c_HighestOdds : c_HighestAmongPlayers;
        return MathF.Round(Math.Clamp(.9f * stakes / Crowd(week, guild, round), 1.05f, highest), 2);
    }

    void RefundTickets(ContestShare share)
    {
        if (share.tickets > 0) Me.Grant(Account.Diamonds, share.tickets);
        share.tickets = 0;
    }

    void SettleBets(Contest week, ContestShare share)
    {
        // Final results are skipped, so calling this again sends no second mail.
        foreach (UnionMatchGambleRecord bet in share.bets.Where(static bet => bet.result < c_Won))
        {
            var round = (UnionMatchType)bet.type;
            Series? series = World.Guilds.FindContestant(bet.unionId) is { } guild ? week.SeriesOf(guild, round) : null;
            if (series?.Winner?.id == bet.unionId) bet.result = c_Won;
            else if (series is null or { IsOver: true }) bet.result = c_LostBet;
            else bet.result = week.HasBegun(round) ? c_Running : 0;
            int won = UnionMatchGambleUI.Winnings(bet.amount, bet.odds);
            if (bet.result == c_Won) Me.Write("公会赛竞猜", StringUtility.Format(Localization.UnionMatchGambleWin, StringUtility.AsText(bet.name), Contest.Row(round).Name, won),
                Luck.Item(Account.Diamonds, won));
            // Such a series is over, so the bet was marked lost above; the stake still goes back,
            // and only once.
            if (series is { HasNoWinner: true })
                Me.Write("公会赛竞猜", "这一组无人晋级，支持用的钻石都退给你。", Luck.Item(Account.Diamonds, bet.amount));
        }
    }
}
