/*
 * Answers what members do in their guild's contest room, with one ContestRoom for each guild, kept
 * in memory by the guild's id. Room finds or makes the asking player's room and advances it, so
 * timeouts and the moves of invented members happen as requests come in. Changes to the team pass
 * down a chain: Manage checks rank and membership, Change refuses while there is a lineup, and
 * Announce applies the change and tells the others present. Entering and leaving go straight to
 * Announce. Tell carries calls and invitations into a player's news.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>The rooms of the guilds' contest: who is there, and who is in the team.</summary>
sealed partial class ContestRooms : Service
{
    /// <summary>
    /// c_Agree is the request type that lets an applicant in, while any other turns them down;
    /// c_Refresh is sent as the member list's refreshInterval.
    /// </summary>
    const int c_Agree = 1, c_Refresh = 3;

    readonly Dictionary<int, ContestRoom> m_Rooms = [];

    /// <summary>That of the asking player's guild.</summary>
    ContestRoom Room
    {
        // Reading this has effects: Advance can drop members, let bots join or clear a finished
        // lineup. Two reads in a row can therefore differ, so keep the room in a local where
        // values must agree.
        get
        {
            Guild guild = World.Guilds.Mine ?? throw new Refusal(Localization.NotUnion);
            if (!m_Rooms.TryGetValue(guild.id, out ContestRoom? room)) m_Rooms[guild.id] = room = new(World, guild.id);
            // This must come before Advance, which removes those silent for more than 40 seconds:
            // a player last heard at 100 who asks at 141 would be dropped by their own request.
            // Who isn't present stays absent, since asking isn't entering.
            if (room.IsPresent(Me.roleID)) room.Hear(Me.roleID);
            room.Advance();
            return room;
        }
    }

    /// <summary>
    /// Looks without making or advancing a room, so the question changes nothing.
    /// </summary>
    internal bool IsPlaying(Guild guild) => m_Rooms.GetValueOrDefault(guild.id)?.IsPlaying == true;

    public void Enter(HttpRequestEnterUnionMatchRoom request) => Announce(room => room.Hear(Me.roleID));

    public void Exit(HttpRequestExitUnionMatchRoom request)
    {
        // Mine is tested first because Room throws for a player without a guild. During a match
        // the exit is ignored and the player stays in the team; while the team only waits, a
        // member's leaving takes it out of the queue.
        if (World.Guilds.Mine != null && !Room.IsPlaying) Announce(room => room.Leave(Me.roleID));
    }

    /// <summary>A heartbeat bears no key, so it only keeps those who are there.</summary>
    public void Hear(Peer peer, CmdHeartBeat beat)
    {
        m_Rooms.Values.FirstOrDefault(room => room.IsPresent(beat.roleID))?.Hear(beat.roleID);
        // A datagram peer is done after one beat; other connections stay open.
        if (peer.IsDatagram) peer.Close();
    }

    public HttpResponseUnionMatchRoomInfo Describe(HttpRequestUnionMatchRoomInfo request)
    {
        (ContestRoom room, Contest week) = (Room, World.Contests.ThisWeek());
        Guild guild = room.Guild;
        (UnionMatchType round, int from, int until) = week.NextOf(guild);
        bool isEarly = round == UnionMatchType.Preliminary, isKing = week.AreaOf(guild) == Contest.King;
        // Where this is null, the cups of a knockout round stay empty, and its points and coming
        // matches count as 0.
        Series? series = week.SeriesOf(guild, round);
        int[] cups = [.. (isEarly ? [.. week.Preliminaries(guild, week.Day)] : series?.Matches ?? []).Select(bout => bout.PlaceOf(guild))];
        // The union counts the guild itself even where the ranking doesn't list it, and only once
        // where it does.
        int coming = series?.Coming ?? 0, field = isEarly ? week.Ranking(week.AreaOf(guild)).Union([guild]).Count() : week.Field(round).Length;
        // StartsAt is 0 without a countdown, so Max then leaves the round's own start. Outside the
        // final, Math.Min lets only a negative count through. In the preliminary a King field of
        // 100 promotes 81, while one of 81 or fewer shows 0; later a third goes on, 27 of 81.
        return new()
        {
            type = week.KindOf(round), area = isKing ? UnionMatchData.TheKingArea : UnionMatchData.TheQueenArea, needCount = room.Size,
            groups = [.. week.GroupOf(guild, round).Prepend(guild).Distinct()
                .Select(each => new GameMessages.UnionMatchInfo
                {
                    unionInfo = Contest.Badge(each), rank = week.RankOf(each), curScore = isEarly ? week.Score(each) : series?.PointsOf(each) ?? 0,
                })],
            startTimestamp = isEarly || !week.CanPlay(guild) ? from : Math.Max(from, room.StartsAt),
            finishTimestamp = until, summaryTime = until + Contest.Summary,
            nextStartTime = isEarly ? week.NextDayOf(guild) : 0,
            // Other rounds are told by the size of their field, and only the final by its matches.
            finalRounds = round == UnionMatchType.Knockout3In1 ? coming : Math.Min(coming, 0),
            curUnionNums = field, promoteUnionNums = isEarly ? isKing && field > 81 ? 81 : 0 : field / 3,
            curRound = cups.Length, cups = cups, maxRound = isEarly ? Contest.MatchesADay : Series.Regular, addRound = series is { IsProlonged: true } ? 1 : 0,
            myUnionLevel = guild.grade, myUnionActive = guild.liveness,
        };
    }

    public HttpResponseUnionMatchMemberStatus Members(HttpRequestUnionMatchMemberStatus request)
    {
        ContestRoom room = Room;
        // Nobody asks this from inside a match.
        room.Return(Me.roleID);
        // Return has to come first, or StatusOf would still report the asking player at the
        // results. Who hasn't applied gets 0 as expiredTs.
        UnionMemberStatus[] members = [.. room.Guild.jobs.Keys.Select(roleID =>
            new UnionMemberStatus { roleID = roleID, status = room.StatusOf(roleID), expiredTs = room.Applications.GetValueOrDefault(roleID) })];
        // inRoomCount compares enum values, so it depends on the order in which
        // UnionMatchOnlineStatus is declared.
        return new()
        {
            members = members, refreshInterval = c_Refresh, unionJob = room.Guild.JobOf(Me.roleID),
            onlineCount = members.Count(static member => member.status != UnionMatchOnlineStatus.OFFLINE),
            inRoomCount = members.Count(static member => member.status >= UnionMatchOnlineStatus.INROOM),
        };
    }

    public HttpResponseUnionMatchTeam Team(HttpRequestUnionMatchTeam request)
    {
        ContestRoom room = Room;
        // A running match marks the whole team InGame. Only after it do members differ, as Advance
        // notes the real ones as being at the results until they return.
        return new()
        {
            members = [.. room.Team.Select(roleID => new UnionMatchTeamMember
            {
                head = World.Head(roleID), grade = World.Info(roleID).publicInfo.grade, captain = roleID == room.Captain, unionJob = room.Guild.JobOf(roleID),
                status = room.IsPlaying ? TeamMemberStatus.InGame : room.IsAtResults(roleID) ? TeamMemberStatus.InSummary : TeamMemberStatus.InTeam,
            })],
        };
    }

    public void Apply(HttpRequestUnionMatchApplyBattle request) => Change(room =>
    {
        // Hearing comes first so that an applying leader counts as present and isn't called. It
        // also starts the clock: Advance takes a team member without a recorded time as just
        // heard, so they would never time out.
        room.Hear(Me.roleID);
        room.Apply(Me.roleID);
    });

    public void Decide(HttpRequestUnionMatchAgreeBattle request) => Manage(request.targetRoleID, room =>
    {
        // Room has advanced on the way here, so an application past its time is already gone.
        if (!room.Applications.ContainsKey(request.targetRoleID)) throw new Refusal("这份申请已经过期了");
        // Turning down also keeps an invented member from asking again.
        if (request.type == c_Agree) room.Join(request.targetRoleID);
        else room.TurnDown(request.targetRoleID);
    });

    public void Invite(HttpRequestUnionMatchInviteForBattle request) => Manage(request.targetRoleID, room =>
    {
        // Who is away, playing, applying or already in the team is refused. An invented guest
        // joins at a later Advance if there is a place; a real one has to accept.
        if (room.StatusOf(request.targetRoleID) is not (UnionMatchOnlineStatus.ONLINE or UnionMatchOnlineStatus.INROOM))
            throw new Refusal("对方现在来不了");
        room.Invite(request.targetRoleID, Me.roleID, asCaptain: false);
    });

    public void Kick(HttpRequestUnionMatchKickoutFromTeam request)
    {
        // Leaving the team oneself needs no rank, only that there is no lineup.
        if (request.targetRoleID == Me.roleID) Change(room => room.TurnDown(Me.roleID));
        else Manage(request.targetRoleID, room => room.TurnDown(request.targetRoleID));
    }

    /// <summary>Who isn't in the team is asked first.</summary>
    public void Appoint(HttpRequestUnionAppointCaptain request) => Manage(request.targetRoleID, room =>
    {
        if (room.Team.Contains(request.targetRoleID)) room.Captain = request.targetRoleID;
        else room.Invite(request.targetRoleID, Me.roleID, asCaptain: true);
        // With StartsAt at 0, the next Advance gives a full team a fresh 15 seconds under its new
        // captain.
        room.PutOff();
    });

    public void Accept(HttpRequestUnionMatchAcceptInvite? request) => Change(room =>
    {
        // Read before Join, which removes the invitation. Join can still refuse if the team is
        // full, and then the captaincy stays where it was.
        if (!room.Invitations.TryGetValue(Me.roleID, out var invitation)) throw new Refusal("邀请已经过期了");
        room.Hear(Me.roleID);
        room.Join(Me.roleID);
        if (invitation.AsCaptain) room.Captain = Me.roleID;
    });

    /// <summary>
    /// The stored invitation decides whether the player becomes captain, so both requests can share
    /// one path.
    /// </summary>
    public void AcceptCaptaincy(HttpRequestAcceptUnionCaptain request) => Accept(null);

    /// <summary>Adds to a player's news, once, who wants them in the room.</summary>
    internal HttpResponseBeInvitedStatus Tell(HttpResponseBeInvitedStatus news)
    {
        if (World.Guilds.Mine is not { } guild) return news;
        // Comes before the lookup because it may make the room and an invitation, which the same
        // answer then reports.
        Call(guild);
        if (!m_Rooms.TryGetValue(guild.id, out ContestRoom? room)) return news;
        // Clearing the flag tells the leader once for each call; if no application is left by
        // then, the news says false.
        if (room.CallsLeader && guild.Leader() == Me.roleID) (news.isUnionPatriarch, room.CallsLeader) = (room.Applications.Count > 0, false);
        if (!room.Invitations.TryGetValue(Me.roleID, out var invitation) || invitation.Told) return news;
        // Only the telling is marked as done: the invitation itself stays open to Accept until it
        // runs out.
        room.Invitations[Me.roleID] = invitation with { Told = true };
        (invitation.AsCaptain ? ref news.unionMatchDesigner : ref news.unionMatchInviter) = new() { head = World.Head(invitation.By), unionID = guild.id };
        return news;
    }

    void Announce(Action<ContestRoom> change)
    {
        ContestRoom room = Room;
        // If the change throws, nobody is told of it.
        change(room);
        foreach (uint player in room.Players.Where(player => player != Me.roleID)) World.Pushes.Tell(player, GameMsgUdpService.GuildRoomMembers);
    }

    void Change(Action<ContestRoom> change)
    {
        // Reading Room advances it, so a lineup whose match is over is cleared and doesn't block;
        // one that waits or plays does.
        if (Room.Lineup != null) throw new Refusal(Localization.DoNotOperateDuringTheGameTips);
        Announce(change);
    }

    void Manage(uint member, Action<ContestRoom> change)
    {
        if (!Room.IsManager(Me.roleID)) throw new Refusal("现在只有会长和副会长可以安排队伍");
        if (!Room.Guild.jobs.ContainsKey(member)) throw new Refusal("对方已经不在公会里了");
        Change(change);
    }
}
