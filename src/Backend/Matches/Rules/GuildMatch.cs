using Game;
using GameMessages;

namespace Backend;

/// <summary>A team match of three guilds. It counts in the contest for the first of them, which is the one that players play for.</summary>
sealed class GuildMatch : Teams
{
    /// <summary>In the order of their seats. Where the group has an empty place, the third team plays for nobody.</summary>
    UnionBaseInfo[] m_Guilds = [];
    int m_Week, m_Kind;
    UnionMatchType m_Round;
    Bout? m_Result;
    bool m_HasPlayers;

    /// <summary>Nobody gets a second try by leaving.</summary>
    public override bool HasStakes => m_HasPlayers;

    public void Introduce(Contest week, UnionMatchType round, Guild[] guilds)
    {
        (m_Week, m_Round, m_Guilds) = (week.Begin, round, Array.ConvertAll(guilds, Contest.Badge));
        m_HasPlayers = Match.Seats.Any(static seat => seat.Kind == SeatKind.Player);
        m_Kind = week.SeriesOf(guilds[0], round) switch { null => week.Day, { AwaitsRematch: true } => Bout.Rematch, _ => Bout.InSeries };
    }

    public override void Welcome(Viewer viewer)
    {
        base.Welcome(viewer);
        viewer.Send(new UnionMatchInitUnionName { names = [.. m_Guilds.Select((guild, i) => new UnionName { id = SquadAt(i).Order, name = guild.name })] });
    }

    public override void Describe(HttpResponseStartGame start, Seat seat)
    {
        base.Describe(start, seat);
        start.UMType = m_Kind;
    }

    public override HttpResponseGameRewards Pay(World world, Seat seat)
    {
        Guild? guild = m_Guilds.Length > 0 ? world.Guilds.Find(m_Guilds[0].unionID) : null;
        if (guild != null) Count(world, guild);
        if (seat.Viewer is not { HasLeft: false }) return Settle.Nothing(world.Me);
        HttpResponseGameRewards rewards = Settle.PayWithoutGrade(world, Standings.Result(SquadOf(seat)!, seat), bestChest: HasSlainKing(seat));
        rewards.point = guild == null ? 0 : m_Result!.PointsOf(guild);
        return rewards;
    }

    Squad SquadAt(int index) => SquadOf(Match.Seats[index * Match.Mode.TeamSize])!;

    /// <summary>Counts the match for the guild, once for all its players.</summary>
    Bout Decide(World world, Guild guild)
    {
        Bout result = new()
        {
            kind = m_Kind, round = m_Round, seconds = (int)Match.Time, time = UtcTimeStamp.LocalNow(),
            order = [.. m_Guilds.Index().OrderBy(each => Standings.Rank(SquadAt(each.Index), MedalType.FinalLength)).Select(static each => each.Item.unionID)],
        };
        Contest week = new(world, m_Week);
        // Another player of the group may have decided it meanwhile.
        if (week.SeriesOf(guild, m_Round) is null or { IsOver: false }) week.Enter(guild).played.Add(result);
        if (new Contest(world, m_Week).SeriesOf(guild, m_Round) is { IsOver: true } decided)
        {
            int lost = decided.Winner == guild ? 0 : 1;
            guild.Tell(world.Me.roleID, ChatType.UNION_MATCH, (int)m_Round, lost);
            world.Chat.ShowToGuild(guild, ChatType.UNION_MATCH, (int)m_Round, lost);
        }
        return result;
    }

    /// <summary>Counts it for <see cref="World.Me"/>.</summary>
    void Count(World world, Guild guild)
    {
        m_Result ??= Decide(world, guild);
        Contest week = new(world, m_Week);
        ContestShare share = world.Contests.Share;
        Series? series = week.SeriesOf(guild, m_Round);
        share.joinedLate |= share.guild == 0 && series != null;
        // What the guild had won before is no news to who plays for it now.
        if (share.guild == 0) share.knownWin = Contest.Knockouts.LastOrDefault(round => week.SeriesOf(guild, round)?.Winner == guild);
        (share.guild, share.wonRound) = (guild.id, series?.Winner == guild);
        if (share.wonRound) share.knownWin = m_Round;
        share.lastMatch = series == null ? new()
        {
            point = m_Result.PointsOf(guild), totalPoint = week.Score(guild), unionMatchRank = week.RankOf(guild),
            unionMatchPlayedCount = week.Preliminaries(guild, m_Kind).Count, unionMatchMaxCount = Contest.MatchesADay,
        }
        : new()
        {
            point = m_Result.PointsOf(guild), totalPoint = series.PointsOf(guild), unionMatchRank = Array.IndexOf(series.Order, guild) + 1,
            unionMatchPlayedCount = series.Matches.Length, unionMatchMaxCount = Math.Max(series.Matches.Length, Series.Regular),
        };
    }
}
