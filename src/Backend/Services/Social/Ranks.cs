/*
 * Builds leaderboard replies from current figures and keeps none of them. The request's number
 * picks the rank type, Order sorts the chosen players' ids by Value, Slice cuts out the rows asked
 * for, and Row or a set of parallel arrays turns the ids into a reply. Value is both the sort key
 * and the source of the numbers shown, so a change to it moves places and rows together. A place
 * is an id's index in the sorted array, which is why that array is handed on to Row.
 */
using System.Globalization;
using GameMessages;

namespace Backend;

/// <summary>The leaderboards: everybody, friends or a region, in the order of what they did and own.</summary>
sealed class Ranks : Service
{
    // Ranks that also exist among friends alone have a number of their own for that.
    const int c_AmongFriends = 1000;

    /// <summary>
    /// Made anew at each use, so the week's beginning is read from the calendar every time; sorting
    /// by gifts builds one for each player valued.
    /// </summary>
    GiftWeek ThisWeek => new(World, Calendar.Week.beginDate);

    /// <summary>The rows asked for, then the own one.</summary>
    public HttpResponseNewRanks Page(HttpRequestNewRanks request)
    {
        // Tested on the raw number, before the remainder is taken below, because these types are
        // answered elsewhere with the whole request.
        if ((RankType)request.rankType is >= RankType.OFFICIAL_COMPETITION and <= RankType.OFFICIAL_COMPETITION_EAT_RANK)
            return World.Competition.RankPage(request);
        // Folds the variant among friends onto its base type: 1000 + n and n both become n, for n
        // below 1000. The raw number still decides below who takes part.
        RankType type = (RankType)(request.rankType % c_AmongFriends);
        // Comes after the folding, so a number with the friends' offset goes to the contests as
        // well.
        if (type is RankType.UNION_MATCH_KING_GAME_RANK or RankType.UNION_MATCH_NORMAL_GAME_RANK) return World.Contests.SessionRank(request);
        IEnumerable<uint> players = request.rankType >= c_AmongFriends ? Me.Friends.Append(Me.roleID) : World.Everybody;
        // Without an area nobody is left out. The player is filtered like the others, so for a
        // foreign area the own row carries place 0.
        if (!string.IsNullOrEmpty(request.param)) players = players.Where(roleID => World.Info(roleID).publicInfo.area == request.param);
        uint[] order = Order(players, type);
        // Slice counts from 0, so 0 to 9 gives up to ten rows. The own row follows even if the
        // slice already holds it; the last entry is thus the player's.
        return new() { infos = [.. Slice(order, request.startID, request.endID).Select(roleID => Row(order, roleID, type)), Row(order, Me.roleID, type)] };
    }

    /// <summary>The same in parallel lists. Who has nothing yet isn't ranked.</summary>
    public HttpResponseRanks OldPage(HttpRequestRanks request)
    {
        RankType type = (RankType)request.rankType;
        // Filtering comes before sorting, so a player with value 0 is missing from the order and
        // gets selfRank 0 (index -1, plus 1). The own id still closes the rows, and the arrays
        // below are built from them to stay in step.
        uint[] order = Order(World.Everybody.Where(roleID => Value(roleID, type) > 0), type), rows = [.. Slice(order, request.startID, request.endID), Me.roleID];
        return new()
        {
            roleID = rows, headInfos = Array.ConvertAll(rows, World.Head), selfRank = Array.IndexOf(order, Me.roleID) + 1,
            param1 = Array.ConvertAll(rows, roleID => (double)Value(roleID, type)),
            param2 = Array.ConvertAll(rows, roleID => type is RankType.JACKPOT_BEAN_RANK or RankType.JACKPOT_WIN_RANK
                ? (double)JackpotPurse.GiveState(World, roleID) : 0),
        };
    }

    /// <summary>The own entry first, then those behind it, whom the player may just have overtaken.</summary>
    public HttpResponseDressLevelRanksNearMe Near(HttpRequestDressLevelRanksNearMe request)
    {
        uint[] order = Order(World.Everybody, RankType.SKIN_RANK);
        // Counted from 0: with own at 2, the slice below takes indexes 3 to 6, or fewer near the
        // end.
        int own = Array.IndexOf(order, Me.roleID);
        return new()
        {
            ranks = [Row(order, Me.roleID, RankType.SKIN_RANK),
                .. Slice(order, own + 1, own + 4).Select(roleID => Row(order, roleID, RankType.SKIN_RANK))],
        };
    }

    /// <summary>Both ends count.</summary>
    internal static IEnumerable<T> Slice<T>(IReadOnlyCollection<T> list, int first, int last) =>
        list.Take(new Range(Math.Max(0, first), Math.Max(0, last + 1)));

    /// <summary>Of equals the player stands first, at the place that their space names.</summary>
    uint[] Order(IEnumerable<uint> players, RankType type) =>
        [.. players.OrderByDescending(roleID => Value(roleID, type)).ThenByDescending(roleID => roleID == Me.roleID)];

    /// <summary>
    /// What the three parameters carry depends on the type. An invented person's change is a trait
    /// brought to the range -4 to 4, then held at 1 - place or more: at place 3 it can't go below
    /// -2.
    /// </summary>
    RankMsgInfo Row(uint[] order, uint roleID, RankType type)
    {
        int value = Value(roleID, type);
        string number = value.ToString(CultureInfo.InvariantCulture);
        // Nobody remembers where a real player stood before.
        Account? player = World.Players.FirstOrDefault(player => player.roleID == roleID);
        // An id that isn't in the order has index -1 and so gets place 0.
        int place = Array.IndexOf(order, roleID) + 1;
        // Who has fallen stood at a place above, of which there are only so many.
        string change = player != null ? "0" : $"{Math.Max(People.Trait(roleID, $"change {type}", 9) - 4, 1 - place)}";
        (string first, string second, string third) = type switch
        {
            RankType.MVP_RANK => (change, $"{World.Info(roleID).bestOverallProbability}", number),
            RankType.KILL_RANK => (change, number, $"{player?.KillsEachMatch ?? 2 + People.Trait(roleID, "kills each match", 7)}"),
            RankType.MESS_RANK or >= RankType.MESS_RANK_GROUP and <= RankType.MESS_RANK_BOMB =>
                ($"{RoyaleCareer.Standing(World, roleID, type).Share}", number, ""),
            _ => (number, "", number),
        };
        return new() { rank = place, param1 = first, param2 = second, param3 = third, headInfo = World.Head(roleID) };
    }

    /// <summary>
    /// Arms are tried from the top, so the guarded one near the end gets only types not named above
    /// it. There an invented person with 80 kills has 10 plus a trait from 0 to 99 that depends on
    /// id and type, while a real player has 0.
    /// </summary>
    int Value(uint roleID, RankType type)
    {
        HttpResponsePlayerInfo info = World.Info(roleID);
        return type switch
        {
            RankType.GRADE_RANK or RankType.GRADE_CUP_RANK or RankType.GRADE_LAST_RANK => info.publicInfo.grade,
            RankType.GRADE_HIS_BEST_RANK => info.bestGrade,
            RankType.MVP_RANK => info.bestOverall,
            RankType.CHAMPING_DAY_RANK or RankType.CHAMPING_WEEK_RANK or RankType.CHAMPING_ALL_RANK => info.championCount,
            RankType.LENGTH_DAY_RANK or RankType.LENGTH_WEEK_RANK or RankType.LENGTH_ALL_RANK => info.historyScore,
            RankType.KILL_RANK or RankType.KILL_DAY_RANK or RankType.KILL_WEEK_RANK or RankType.KILL_ALL_RANK => info.killCount,
            RankType.JACKPOT_BEAN_RANK => (int)info.sugarBean,
            RankType.JACKPOT_WIN_RANK => info.sugarBeanMostWin,
            RankType.MATCH_DAY_RANK => TimedMatch.BeansToday(World, roleID),
            RankType.MATCH_ALL_RANK => TimedMatch.BeansInAll(World, roleID),
            RankType.SKIN_RANK => info.charmValue,
            RankType.SEND_GIFT_RANK => ThisWeek.Given(roleID),
            RankType.RECEIVE_GIFT_RANK => ThisWeek.Received(roleID),
            RankType.FLOWER_RANK or RankType.FLOWER_DAY_RANK or RankType.FLOWER_WEEK_RANK or RankType.FLOWER_ALL_RANK => info.flowerTotalNum,
            RankType.FANS_RANK or RankType.FANS_DAY_RANK or RankType.FANS_WEEK_RANK or RankType.FANS_ALL_RANK => info.fansNum,
            RankType.MESS_GRAGE_RANK => info.publicInfo.reservedParams[(int)PublicParamType.BattleRoyaleScores],
            RankType.MESS_RANK or >= RankType.MESS_RANK_GROUP and <= RankType.MESS_RANK_BOMB => RoyaleCareer.Standing(World, roleID, type).Count,
            _ when People.Has(roleID) => info.killCount / 8 + People.Trait(roleID, $"{type}", 100),
            _ => 0,
        };
    }
}
