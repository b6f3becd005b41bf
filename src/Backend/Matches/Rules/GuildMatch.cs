using Game;
using GameMessages;

namespace Backend;

/// <summary>A team match of three guilds. It counts in the contest for the first of them, which is the one that players play for.</summary>
sealed class GuildMatch : Teams
{
    /// <summary>In the order of their seats.</summary>
    UnionBaseInfo[] m_Guilds = [];
    int m_Week, m_Kind;
    UnionMatchType m_Round;
    Bout? m_Result;
    bool m_HasPlayers;

    /// <summary>Nobody gets a second try by leaving.</summary>
    public override bool HasStakes => m_HasPlayers;

    public void Introduce(int week, int kind, UnionMatchType round, Guild[] guilds) =>
        (m_Week, m_Kind, m_Round, m_Guilds, m_HasPlayers) =
        (week, kind, round, Array.ConvertAll(guilds, Contest.Badge), Match.Seats.Any(static seat => seat.Kind == SeatKind.Player));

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
        if (m_Guilds is [var own, ..] && world.Guilds.Find(own.unionID) is { } guild) Count(world, new(world, m_Week), guild);
        return seat.Viewer is { HasLeft: false } ? Settle.Pay(world, Standings.Result(SquadOf(seat)!, seat)) : Settle.Nothing(world.Me);
    }

    Squad SquadAt(int index) => SquadOf(Match.Seats[index * Match.Mode.TeamSize])!;

    void Count(World world, Contest week, Guild guild)
    {
        bool isKnockout = m_Round != UnionMatchType.Preliminary;
        if (m_Result == null)
        {
            m_Result = new()
            {
                kind = m_Kind, round = m_Round, seconds = (int)Match.Time,
                order = [.. m_Guilds.Index().OrderBy(each => Standings.Rank(SquadAt(each.Index), MedalType.FinalLength)).Select(static each => each.Item.unionID)],
            };
            week.Enter(guild).played.Add(m_Result);
            if (isKnockout) world.Chat.TellGuild(world.Me, ChatType.UNION_MATCH, [(int)m_Round, m_Result.PlaceOf(guild) == 1 ? 0 : 1]);
        }
        ContestShare share = world.Contests.Share;
        (share.guild, share.wonRound) = (guild.id, isKnockout && m_Result.PlaceOf(guild) == 1);
        if (share.wonRound) share.knownWin = m_Round;
        share.lastMatch = new()
        {
            point = isKnockout ? -1 : m_Result.PointsOf(guild), totalPoint = week.Score(guild), unionMatchRank = week.RankOf(guild),
            unionMatchPlayedCount = isKnockout ? 1 : week.Preliminaries(guild, m_Kind).Count(), unionMatchMaxCount = isKnockout ? 1 : Contest.MatchesADay,
        };
    }
}
