/*
 * Takes a full team from its room into the match queue, and lets others look on. Start and Status
 * both reach Line, which opens a lineup and sets what happens when its match opens; the room keeps
 * that lineup, so later requests read their status from it until Cancel or the room's Advance
 * clears it. For spectators, Running and TryWatch have Offer name a player and note the guild in
 * m_Offered. LineupToWatch needs that note to set up a match for a guild of invented members.
 */
using Game;
using GameMessages;

namespace Backend;

// From a full team to its match, and to those who watch.
sealed partial class ContestRooms
{
    /// <summary>
    /// c_Asking is sent as waitingMS, in milliseconds; c_Shown caps how many guilds Running lists.
    /// </summary>
    const int c_Asking = 1000, c_Shown = 6;

    /// <summary>The ids of the guilds behind the invented players that each spectator was offered.</summary>
    readonly Dictionary<(uint Watcher, uint Followed), int> m_Offered = [];

    public HttpResponseUnionMatchStatus Start(HttpRequestUnionMatchStart request)
    {
        (ContestRoom room, Contest week) = (Room, World.Contests.ThisWeek());
        if (room.Captain != Me.roleID) throw new Refusal("现在由别的队长开始比赛");
        if (room.Team.Count < room.Size) throw new Refusal(Localization.UnionMatchTeamMustFullTips);
        // CanPlay is only asked while there is no lineup, so a captain who repeats the request
        // while waiting gets the status and not a refusal.
        if (room.Lineup == null && !week.CanPlay(room.Guild))
            throw new Refusal(week.IsOut(room.Guild) ? "今天的场次已经打完了" : Localization.UnionMatchNotBegin);
        room.Lineup ??= Line(week, room.Guild, [.. room.Team]);
        return Status(null);
    }

    /// <summary>In the knockout, and under an invented captain, a full team begins by itself.</summary>
    public HttpResponseUnionMatchStatus Status(HttpRequestUnionMatchStatus? request)
    {
        (ContestRoom room, Contest week) = (Room, World.Contests.ThisWeek());
        if (!room.Team.Contains(Me.roleID)) return new() { status = MatchStatus.NotStart };
        // Room has just advanced, which sets StartsAt once the team is full. The extra second lets
        // a request at 99 begin a countdown that ends at 100. A preliminary under a real captain
        // is left to Start.
        if (room.StartsAt != 0 && room.StartsAt <= UtcTimeStamp.LocalNow() + 1
            && (week.NextOf(room.Guild).Round != UnionMatchType.Preliminary || People.Has(room.Captain)) && week.CanPlay(room.Guild))
            room.Lineup ??= Line(week, room.Guild, [.. room.Team]);
        return new()
        {
            status = room.Lineup == null ? MatchStatus.NotStart : room.Lineup.IsFull ? MatchStatus.Success : MatchStatus.Matching,
            waitingMS = c_Asking,
        };
    }

    public HttpResponseUnionMatchStatus Cancel(HttpRequestUnionMatchCancel request)
    {
        ContestRoom room = Room;
        // A full lineup can't be called off any more; the caller just gets the status. After a
        // cancel the team itself is still full, so the next Advance counts down 15 seconds anew,
        // and in the knockout Status then queues it again.
        if (room.Captain != Me.roleID || room.Lineup is { IsFull: true }) return Status(null);
        room.Disband();
        return new() { status = MatchStatus.CancelSuccess };
    }

    public HttpResponseUnionMatchWitness Running(HttpRequestUnionMatchWitness request)
    {
        Contest week = World.Contests.ThisWeek();
        UnionMatchType round = week.Next.Round;
        IEnumerable<Guild> guilds = round == UnionMatchType.Preliminary ? week.Ranking(Contest.King) : week.Field(round).OfType<Guild>().OrderBy(week.RankOf);
        // Offer writes to m_Offered, so it matters that the chain is lazy: guilds are asked in the
        // order above, and once six have a player no further one is asked or noted.
        return new()
        {
            type = round,
            infos = [.. guilds.Select(guild => (Guild: guild, Player: Offer(week, guild))).Where(static each => each.Player != 0).Take(c_Shown)
                .Select(each => new UnionMatchWitnessInfo
            {
                baseInfo = Contest.Badge(each.Guild), grade = each.Guild.grade, roleID = (int)each.Player,
                data = [week.Dice(each.Guild, "watchers", 40), week.RankOf(each.Guild),
                    round == UnionMatchType.Preliminary ? week.Score(each.Guild) : Contests.Wins(week, each.Guild), Contests.Crowd(week, each.Guild, round)],
            })],
        };
    }

    /// <summary>Where a guild's players rest, the others of its group still play.</summary>
    public HttpResponseUnionMatchTryWitness TryWatch(HttpRequestUnionMatchTryWitness request)
    {
        if (World.Guilds.Find(request.unionID) is not { } guild) return new();
        Contest week = World.Contests.ThisWeek();
        IEnumerable<Guild> group = week.GroupOf(guild, week.Next.Round).Prepend(guild);
        // The guild that was asked for comes first; the search ends at the first player found, so
        // the guilds after it get no note.
        return new() { roleID = (int)group.Select(each => Offer(week, each)).FirstOrDefault(static player => player != 0) };
    }

    /// <summary>The match of invented guilds is only played once somebody looks, and decides nothing.</summary>
    internal Lineup? LineupToWatch(uint followed)
    {
        if (m_Rooms.Values.FirstOrDefault(room => room.IsPlaying && room.Team.Contains(followed)) is { } playing) return playing.Lineup;
        Contest week = World.Contests.ThisWeek();
        // Removing the note makes an offer good for one look. False sorts before true, so the
        // followed player becomes team[0], with whom Line opens the queue.
        return !m_Offered.Remove((Me.roleID, followed), out int offered) || World.Guilds.Find(offered) is not { } guild || !week.Next.IsOpen ? null
            : Line(week, guild, [.. guild.jobs.Keys.Where(People.Has).OrderBy(roleID => roleID != followed).Take(Contest.TeamSize(week.AreaOf(guild)))]);
    }

    /// <summary>Somebody of a guild who plays now, or 0.</summary>
    uint Offer(Contest week, Guild guild)
    {
        if (m_Rooms.GetValueOrDefault(guild.id) is { IsPlaying: true } room) return room.Captain;
        // A guild with even one real member is only offered through its room's running match,
        // above. The last condition binds tighter: CanPlay counts in the knockout alone.
        if (!guild.jobs.Keys.All(People.Has) || !week.Next.IsOpen || week.Next.Round != UnionMatchType.Preliminary && !week.CanPlay(guild)) return 0;
        // Each watcher has one note for a guild at a time. Dropping the older one also frees its
        // player to be chosen again; ToArray finishes the reading before the removing starts.
        foreach (var earlier in m_Offered.Where(offer => offer.Key.Item1 == Me.roleID && offer.Value == guild.id).ToArray()) m_Offered.Remove(earlier.Key);
        // Who plays another mode is watched there.
        uint player = guild.jobs.Keys.FirstOrDefault(roleID => People.Status(roleID) != OnlineStatus.INGAME && !m_Offered.ContainsKey((Me.roleID, roleID)));
        if (player != 0) m_Offered[(Me.roleID, player)] = guild.id;
        return player;
    }

    internal Lineup Line(Contest week, Guild guild, uint[] team)
    {
        UnionMatchType round = week.NextOf(guild).Round;
        // The number of preliminaries already recorded today picks the coming one's opponents: 0
        // before the first match, 2 after two.
        Guild[] opponents = round == UnionMatchType.Preliminary ? week.Opponents(guild, week.Day, week.Preliminaries(guild, week.Day).Count)
            : [.. week.GroupOf(guild, round).Where(other => other != guild)];
        // The row must fit the team's exact length. Without one the request is refused here,
        // before anybody is taken out of another lineup.
        MatchModeInfo mode = LocalResources.MatchModeTable.Find(row => row.PlayMode == GamePlayMode.UNIONMATCH && row.TeamSize == team.Length)
            ?? throw new Refusal(Problem.EventClosed);
        uint[] strangers = [.. People.Shuffled.Except(guild.jobs.Keys)];
        Lineup lineup = World.MatchServer.Queue.Open(mode, team[0], strangers);
        // Real players first leave any lineup they already wait in, so they aren't queued twice.
        // Invented members are skipped here; the party below names the whole team.
        foreach (uint player in team.Where(static member => !People.Has(member)))
        {
            World.MatchServer.Queue.Of(player)?.Players.Remove(player);
            lineup.Players.Add(player);
        }
        lineup.Parties.Add(team);
        lineup.OnOpened = match =>
        {
            // A refused request may have made the guilds anew meanwhile.
            (Contest now, Guild own) = (new(World, week.Begin), World.Guilds.Find(guild.id) ?? guild);
            ((GuildMatch)match.Rules).Introduce(now, round, [own, .. opponents]);
            // Only the first team.Length seats are strengthened, so this relies on the own team
            // being seated first. The energy counts as it stands when the match opens.
            foreach (Seat seat in match.Seats.Take(team.Length)) seat.Perks = Contests.Strengthen(seat.Perks, now, own);
        };
        return lineup;
    }
}
