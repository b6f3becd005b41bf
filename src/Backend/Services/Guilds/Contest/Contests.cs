/*
 * Answers the questions about the guild contest: standing, ranking, bracket, match records and
 * past sessions. Nearly every request builds a Contest through ThisWeek and reads its answer from
 * that. Held builds the same for an earlier session by moving the beginning back by whole weeks.
 * Final orders of past sessions are kept in World.State.contests, which Results fills when Honours
 * is asked for. Mine is null for a player without a guild, and each answer has to allow for that.
 */
using Game;
using GameMessages;
using static Game.UnionMatchType;

namespace Backend;

/// <summary>What there is to know of the week's contest: ranks, bracket and records.</summary>
sealed partial class Contests : Service
{
    const int c_ResultsShown = 27;

    /// <summary>So many sessions are told of that were over when somebody first asked.</summary>
    const int c_EarlierSessions = 10;

    /// <summary>The state of a group in the bracket.</summary>
    const int c_InPlay = 1, c_WithoutWinner = 2;

    /// <summary>Worked out anew for each request.</summary>
    internal Contest ThisWeek()
    {
        int begin = World.Calendar.Contest.beginDate;
        // Invent gets its turn before the contest is built from the same world and beginning, and
        // only when the player has a guild.
        if (Mine is { } guild) ContestPast.Invent(World, begin, guild);
        return new(World, begin);
    }

    Guild? Mine => World.Guilds.Mine;

    public HttpResponseUnionMatchBasicInfos Basics(HttpRequestUnionMatchBasicInfos request)
    {
        Contest week = ThisWeek();
        return new()
        {
            interval = 15, mRoomCloseTime = -1, mInfoRef = week.IsUnderWay, mRankRef = week.IsUnderWay,
            hasRankResult = week.HasBegun(Preliminary), hasChampion = week.Champion != null,
            mAwardRef = Share.wonRound || ToTell(week).Any(),
            finals = week.Champion == null ? [] : [.. week.FinalOrder().Take(3).Select(static guild => guild.id)], status = StatusOf(week, Mine),
        };
    }

    /// <summary>
    /// Playing goes before being out, so a guild in a room is shown as playing in any case. No
    /// guild and nothing to report both give 0.
    /// </summary>
    int StatusOf(Contest week, Guild? guild)
    {
        if (guild == null) return 0;
        if (World.ContestRooms.IsPlaying(guild)) return UnionMatchMainUI.Playing;
        return week.IsOut(guild) ? UnionMatchMainUI.DoneForToday : 0;
    }

    public HttpResponseUnionMatchInfos Standing(HttpRequestUnionMatchInfos request)
    {
        World.Guilds.Live();
        Contest week = ThisWeek();
        // A guild can join when it has at least as many members as a team of its own area needs.
        return Mine is not { } guild ? new() : new()
        {
            uArea = week.AreaOf(guild), join = guild.jobs.Count >= Contest.TeamSize(week.AreaOf(guild)), action = guild.liveness, union = Contest.Badge(guild),
            rank = week.RankOf(guild), score = week.Score(guild), mCount = week.Bouts(guild).Count(),
        };
    }

    /// <summary>With the rematches that run or come next.</summary>
    public HttpResponseUnionMatchBaseInfo Times(HttpRequestUnionMatchBaseInfo request)
    {
        Contest week = ThisWeek();
        // Takes the first knockout round in which a group has played four matches without being
        // decided. FirstOrDefault gives the enum's zero value when there is none, so None has to
        // be that value for the next line to work.
        UnionMatchType round = Contest.Knockouts.FirstOrDefault(round => week.GroupsOf(round).Any(static series => series.AwaitsRematch));
        if (round == None) return new() { time = World.Calendar.Contest, reMatch = new() };
        Fixture rematch = week.RematchOf(round);
        return new()
        {
            time = World.Calendar.Contest, reMatch = new(rematch.From, rematch.Until),
            reMatchId = [.. week.GroupsOf(round).Where(static series => series.AwaitsRematch).SelectMany(static series => series.Guilds)
                .Select(static guild => guild.id)],
        };
    }

    /// <summary>
    /// The test for null comes first because a round's field may have empty places, and a missing
    /// guild would be found in one of them.
    /// </summary>
    public HttpResponseUnionMatchPromotion Promotion(HttpRequestUnionMatchPromotion request) =>
        new() { res = Mine != null && ThisWeek().Field((UnionMatchType)request.type).Contains(Mine) };

    /// <summary>One that is only announced hasn't been held.</summary>
    public HttpUnionMatchGameDataResponse Sessions(HttpUnionMatchGameDataRequest request) =>
        new() { totalSession = ThisWeek() is var week && week.HasBegun(Preliminary) ? week.Season : week.Season - 1 };

    /// <summary>Places count from 1 here.</summary>
    public HttpResponseUnionMatchRank Rank(HttpRequestUnionMatchRank request)
    {
        Contest week = ThisWeek();
        // Any area but Normal is answered with the king's ranking, though the reply repeats the
        // area that was asked for.
        Guild[] order = week.Ranking(request.uArea == Contest.Normal ? Contest.Normal : Contest.King);
        // Of 40 guilds, a request for 31 to 50 becomes 31 to 40, and Slice gets the indexes 30 and
        // 39. The upper limit of the start is one past the end so that an empty ranking gives 1
        // and 0; Math.Clamp throws when its minimum is above its maximum.
        int first = Math.Clamp(request.start, 1, order.Length + 1), last = Math.Clamp(request.end, 0, order.Length);
        return new()
        {
            uArea = request.uArea, start = first, end = last, maxLen = order.Length,
            rank = [.. Ranks.Slice(order, first - 1, last - 1).Select((guild, i) =>
                new UnionMatchRankInfo { union = Contest.Badge(guild), rank = first + i, score = week.Score(guild) })],
        };
    }

    public HttpResponseUnionMatchPreliminaryRank PreliminaryRank(HttpRequestUnionMatchPreliminaryRank request)
    {
        Contest week = ThisWeek();
        // Unlike in Rank, the indexes go to Slice as they are. A player without a guild sees the
        // king's list and gets no row of their own.
        return new()
        {
            unionInfos = [.. Ranks.Slice(week.Ranking(Mine == null ? Contest.King : week.AreaOf(Mine)), request.startIndex,
                Math.Min(request.endIndex, short.MaxValue)).Select(Row)],
            myUnionInfo = Mine == null ? null! : Row(Mine),
        };

        // The time is the sum of seconds over all the guild's preliminary bouts.
        UnionMatchUnionInfo Row(Guild guild) => new()
        {
            baseInfo = Contest.Badge(guild), rank = week.RankOf(guild), point = week.Score(guild), time = week.Preliminaries(guild)
                .Sum(static bout => bout.seconds),
        };
    }

    /// <summary>The list of a session: on the king's last tab by the knockout, else by points. The own row comes last.</summary>
    internal HttpResponseNewRanks SessionRank(HttpRequestNewRanks request)
    {
        Contest week = ThisWeek();
        // The session is kept between 1 and the current one. The variable itself is replaced,
        // because the local functions below capture it and must count the bouts of the chosen
        // session.
        week = Held(week, Math.Clamp(request.param1, 1, week.Season));
        int area = request.rankType == (int)RankType.UNION_MATCH_KING_GAME_RANK ? Contest.King : Contest.Normal;
        // On tab 0 the ranking is sorted again by the points of the bouts that Bouts picks for
        // that tab. The sort is stable, so guilds with equal points stay in ranking order.
        Guild[] order = area == Contest.King && request.tabType == 2 ? week.FinalOrder()
            : request.tabType == 0 ? [.. week.Ranking(area).OrderByDescending(guild => Bouts(guild).Sum(bout => bout.PointsOf(guild)))] : week.Ranking(area);
        return new() { infos = [.. Ranks.Slice(order, request.startID, Math.Min(request.endID, short.MaxValue)).Select(Row), Row(Mine)] };

        // A guild of the other area has no bouts here, so the own row then shows 0 points instead
        // of points from a different list.
        IEnumerable<Bout> Bouts(Guild? guild) => guild == null || week.AreaOf(guild) != area ? [] : request.tabType == 0 ? week.Preliminaries(guild, 0)
            : week.Preliminaries(guild);

        // IndexOf gives -1 for a guild that isn't listed, which makes its rank 0. A null guild has
        // no bouts, so PointsOf is never called for it.
        RankMsgInfo Row(Guild? guild) => new()
        {
            rank = Array.IndexOf(order, guild) + 1, headInfo = new HeadInfo(), unionInfo = Contest.Badge(guild),
            param1 = $"{Bouts(guild).Sum(bout => bout.PointsOf(guild!))}", param2 = $"{Bouts(guild).Count()}场",
        };
    }

    /// <summary>
    /// The list stays empty until there is a champion.
    /// </summary>
    public HttpResponseUnionMatchResult Result(HttpRequestUnionMatchResult request) =>
        new() { ranks = ThisWeek() is { Champion: not null } week ? [.. week.FinalOrder().Take(c_ResultsShown).Select(Contest.Badge)] : [] };

    public HttpResponseUMKnockout Bracket(HttpRequestUMKnockout request)
    {
        Contest week = ThisWeek();
        // The state is 0 before the first knockout round begins, then 1 plus the rounds that have
        // ended, without the last, for which the champion counts. Two ended rounds and no champion
        // give 1 + 2 + 0 = 3.
        return new()
        {
            join = Mine != null && week.Field(Knockout81In27).Contains(Mine), state = week.HasBegun(Knockout81In27)
                ? 1 + Contest.Knockouts[..^1].Count(week.HasEnded) + (week.Champion == null ? 0 : 1) : 0,
            top81 = Slots(week, Knockout81In27), top27 = Slots(week, Knockout27In9), top9 = Slots(week, Knockout9In3), top3 = Slots(week, Knockout3In1),
            champion = Contest.Badge(week.Champion), top27State = States(Knockout81In27), top9State = States(Knockout27In9), top3State = States(Knockout9In3),
            top1State = States(Knockout3In1).FirstOrDefault(),
        };

        // Being without a winner is tested first. A group is in play only while its round is the
        // open one; once the round's time has ended, only groups that await a rematch still count.
        // Each state list belongs to the round that decides who fills those places, so top27State
        // comes from Knockout81In27.
        int[] States(UnionMatchType round) => Array.ConvertAll(week.GroupsOf(round), series => series.HasNoWinner ? c_WithoutWinner
            : series.Guilds.Length > 0 && !series.IsOver && week.Next is { IsOpen: true } now && now.Round == round
                && (!week.HasEnded(round) || series.AwaitsRematch) ? c_InPlay : 0);
    }

    public HttpResponseUnionMatchKnockout OldBracket(HttpRequestUnionMatchKnockout request)
    {
        Contest week = ThisWeek();
        return new()
        {
            top27 = Slots(week, Knockout27In9), top9 = Slots(week, Knockout9In3), top3 = Slots(week, Knockout3In1),
            champion = Contest.Badge(week.Champion)
        };
    }

    public HttpResponseUnionMatchKnockoutGroup Group(HttpRequestUnionMatchKnockoutGroup request)
    {
        Contest week = ThisWeek();
        var round = (UnionMatchType)request.matchType;
        // An unknown id gets an empty detail instead of being dropped, so the details stay in line
        // with the ids asked for. A guild without a series in that round has no places to show.
        return new()
        {
            detail = [.. (request.unionIds ?? []).Take(3).Select(World.Guilds.FindContestant).Select(guild => guild == null ? new UnionMatchKnockoutDetail() : new()
            {
                winTimes = Wins(week, guild), gambleAmount = Backing(week, guild, round),
                rank = Series.Detail(guild, week.SeriesOf(guild, round)?.Matches ?? []).rank,
            })],
        };
    }

    public HttpResponseUMMatchRecord Records(HttpRequestUMMatchRecord request)
    {
        Contest week = ThisWeek();
        // The numbers are given before the list is reversed, so three bouts appear as 3, 2, 1.
        return Mine is not { } guild ? new() : new()
        {
            uArea = week.AreaOf(guild), rank = week.RankOf(guild), scores = week.Score(guild),
            records = [.. week.Bouts(guild).Select((bout, i) => new UMMatchRecord
            {
                ID = i + 1, type = bout.kind, rank = bout.PlaceOf(guild), point = bout.PointsOf(guild),
                opponents = [.. bout.order.Where(id => id != guild.id).Select(World.Guilds.FindContestant).Select(Contest.Badge)],
            }).Reverse()],
        };
    }

    public HttpResponseUnionMatchPreliminaryRecord PreliminaryRecords(HttpRequestUnionMatchPreliminaryRecord request) => new()
    {
        records = Mine is not { } guild ? []
            : [.. ThisWeek().Preliminaries(guild).Select(bout =>
                new UnionMatchPreliminaryRecord { rank = bout.PlaceOf(guild), point = bout.PointsOf(guild), time = bout.seconds })],
    };

    /// <summary>
    /// Without an account or a last match, the reply has -1 points.
    /// </summary>
    public HttpResponseUMMatchGameResult LastMatch(HttpRequestUMMatchGameResult request) =>
        World.Account(request.targetID)?.contest.lastMatch ?? new() { point = -1 };

    /// <summary>
    /// Counts first places in all the guild's bouts of the week, not just those of one round.
    /// </summary>
    internal static int Wins(Contest week, Guild guild) => week.Bouts(guild).Count(bout => bout.PlaceOf(guild) == 1);

    /// <summary>
    /// Empty places are converted too, so an index here is still the place in the bracket.
    /// </summary>
    static UnionBaseInfo[] Slots(Contest week, UnionMatchType round) => Array.ConvertAll(week.Field(round), Contest.Badge);

    /// <summary>By guild, the latest first: its places in the knockouts that are over.</summary>
    internal ILookup<int, (int Session, int Place)> Honours() =>
        Results().SelectMany(static result => result.Order.Select((guild, i) => (guild, result.Session, Place: i + 1)))
            .ToLookup(static each => each.guild, static each => (each.Session, each.Place));

    IEnumerable<(int Session, int[] Order)> Results()
    {
        Contest week = ThisWeek();
        Dictionary<int, int[]> kept = World.State.contests;
        // With nothing kept yet, counting starts ten sessions back: in season 25 last is 14, and
        // sessions 15 to 24 are worked out. In season 4 it is 0, and 1 to 3 are.
        int last = kept.Keys.DefaultIfEmpty(Math.Max(0, week.Season - 1 - c_EarlierSessions)).Max();
        // Only sessions after the latest kept one are worked out; an order once kept is not
        // calculated again.
        for (int session = last + 1; session < week.Season; session++) kept[session] = Order(Held(week, session));
        // The running session is left out here and put in front instead, empty until it has a
        // champion. It isn't stored, since its order isn't final yet.
        return kept.Where(result => result.Key < week.Season).Select(static result => (result.Key, result.Value)).OrderByDescending(static result => result.Key)
            .Prepend((week.Season, week.Champion == null ? [] : Order(week)));

        // The position in this array is the place: Honours adds 1 to the index.
        static int[] Order(Contest contest) => [.. contest.FinalOrder().Select(static guild => guild.id)];
    }

    /// <summary>
    /// Asked for session 20 in season 23, it begins three weeks before the given contest.
    /// </summary>
    Contest Held(Contest week, int session) => new(World, week.Begin - (week.Season - session) * Schedule.WeekSeconds);
}
