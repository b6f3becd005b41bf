using Game;
using GameMessages;
using LightNet;
using RoomEvent = Game.CustomRoomUI.RoomEventType;
using TagType = Game.CustomRoomData.TagType;

namespace Backend;

/// <summary>A room whose maker chooses the match: its players' seats, and behind them three for spectators.</summary>
sealed partial class CustomRoom(RoomOptions options, string password) : Room(options.Mode, options.Players + CustomRoomData.WITNESS_COUNT)
{
    /// <summary>Seconds that it may wait for its start.</summary>
    const int c_Lifetime = 1800;

    /// <summary>Who may have a key, with the seat that an invitation keeps for them, or -1.</summary>
    readonly Dictionary<uint, int> m_Guests = [];

    /// <summary>The seats as the members last heard of them.</summary>
    Dictionary<uint, int> m_Told = [];
    double m_EndsAt = c_Lifetime;
    Match? m_Match;

    /// <summary>Who led the last match leads again, though others may be back first.</summary>
    uint m_Host;

    public RoomOptions Options => options;
    public bool IsOfficial { get; init; }
    public bool IsPlaying { get; private set; }
    public int SecondsLeft => (int)(m_EndsAt - Age);
    public IEnumerable<Member> Players => Seats.Take(options.Players).OfType<Member>();

    public override int RoomGradeID => options.TeamSize > 0 ? GameRuntimeMP.CUSTOM_TEAM_ROOM_GRADE : GameRuntimeMP.CUSTOM_ROOM_GRADE;
    public override bool TakesGuests => !IsPlaying;

    /// <summary>Of a room that plays and has players. It is made when the first of them, or the first spectator, asks for it.</summary>
    public Match Match => m_Match ??= OpenMatch();

    protected override bool IsAbandoned => m_Match == null && (Age > m_EndsAt || Age > Patience && !HasRealMembers);
    protected override bool OutlastsPlayers => People.Has(Leader) || m_Match != null || Age < Patience;

    bool HasRealMembers => Array.Exists(Seats, static member => member is { IsInvented: false });

    /// <summary>As somebody sees it in the list.</summary>
    public CustomRoomInfo InfoFor(uint roleID) => new()
    {
        roomID = ID,
        roomName = options.Name,
        roomType = (int)options.Type,
        owner = World.Head(Leader),
        ownerGrade = World.Info(Leader).publicInfo.grade,
        participants = Players.Count(),
        witnessNum = Members.Count() - Players.Count(),
        maxPlayers = options.Players,
        minPlayers = options.FewestPlayers,
        roomFlag = (int)(IsOfficial ? CustomRoomFlag.OFFICIAL_BATTLE : CustomRoomFlag.DEFAULT),
        pwdFlag = password == "" || Expects(roleID) ? 0 : 1,
        roomStatus = IsPlaying ? 1 : 0,
        battleTime = options.Minutes,
        extras = options.Extras,
    };

    public override void Advance(double seconds)
    {
        if (m_Match is { IsOver: true }) Reopen();
        base.Advance(seconds);
    }

    /// <summary>Who was invited needs no password.</summary>
    public CheckPwdErrorRet Knock(uint roleID, string? word)
    {
        if (IsPlaying) return CheckPwdErrorRet.CUSTOM_ROOM_IN_BATTLE;
        if (IsFull && Find(roleID) == null) return CheckPwdErrorRet.CUSTOM_ROOM_FULL;
        if (!Expects(roleID) && password != "" && !Tokens.Same(password, word)) return CheckPwdErrorRet.CUSTOM_ROOM_CHECK_PWD_FAILED;
        m_Guests.TryAdd(roleID, -1);
        return CheckPwdErrorRet.DEFAULT_OK;
    }

    public bool Expects(uint roleID) => m_Guests.ContainsKey(roleID);

    public void Expect(uint roleID, int seat) => m_Guests[roleID] = seat >= 0 && seat < Seats.Length ? seat : -1;

    /// <summary>The seat that a guest would get now; -1 for none.</summary>
    public int SeatFor(uint roleID) => m_Guests.GetValueOrDefault(roleID, -1) is >= 0 and var kept && Seats[kept] == null ? kept : FreeSeat();

    public TagType TagOf(int seat) => seat >= options.Players ? TagType.WITNESS : options.TeamSize == 0 ? TagType.BLUE : (TagType)(seat / options.TeamSize);

    public void Enter(Member member, Peer peer)
    {
        Link(member, peer);
        member.IsReady = IsOfficial;
        if (Find(Leader) == null || member.RoleID == m_Host) Leader = member.RoleID;
        Sync();
    }

    /// <summary>Who has gone needs the password again, unless they have only left a match.</summary>
    public override void Remove(Member member)
    {
        if (IsPlaying) Expect(member.RoleID, SeatOf(member));
        else m_Guests.Remove(member.RoleID);
        if (member.RoleID == m_Host) m_Host = 0;
        base.Remove(member);
    }

    /// <summary>Who goes of their own will needs no word about it.</summary>
    public void Leave(Member member)
    {
        ILink? link = member.Link;
        member.Link = null;
        link?.Close();
        Remove(member);
    }

    public override void Sync()
    {
        base.Sync();
        m_Told = Members.ToDictionary(static member => member.RoleID, SeatOf);
        WakeInventedLeader();
    }

    protected override CmdOrRpc Describe()
    {
        (uint RoleID, RoomEvent What)[] events =
        [
            .. Members.Where(member => m_Told.GetValueOrDefault(member.RoleID, -1) != SeatOf(member))
                .Select(member => (member.RoleID, m_Told.ContainsKey(member.RoleID) ? RoomEvent.CHANGE : RoomEvent.ENTER)),
            .. m_Told.Keys.Where(roleID => Find(roleID) == null).Select(static roleID => (roleID, RoomEvent.EXIT)),
        ];
        return new RpcCustomRoomMemberSync
        {
            roomID = ID,
            leaderRoleID = Leader,
            roleID = [.. Members.Select(static member => member.RoleID)],
            info = [.. Members.Select(PublicInfo)],
            State = [.. Members.Select(member => IsReady(member) ? 1 : 0)],
            posIDs = [.. Members.Select(SeatOf)],
            tags = [.. Members.Select(member => (int)TagOf(SeatOf(member)))],
            eventRoleIDs = Array.ConvertAll(events, static news => news.RoleID),
            eventIDs = Array.ConvertAll(events, static news => (int)news.What),
        };
    }

    /// <summary>A custom room's client takes two codes otherwise than a team's: it would stay in an expired room, and leave when it is told off.</summary>
    protected override CmdOrRpc Error(Problem problem) => new RpcCustomRoomError
    {
        errorState = (int)(problem switch { Problem.RoomExpired => Problem.NoSuchRoom, Problem.OnlyTheLeader => Problem.NotAllowed, _ => problem }),
    };

    /// <summary>In the smallest team, and only when all others are taken one that waits for a guest, or at last among the spectators.</summary>
    protected override int FreeSeat() => Enumerable.Range(0, Seats.Length).Where(seat => Seats[seat] == null)
        .OrderBy(seat => seat >= options.Players).ThenBy(IsKept).ThenBy(seat => Players.Count(player => TagOf(SeatOf(player)) == TagOf(seat)))
        .FirstOrDefault(-1);

    /// <summary>Whether a free seat is kept for a guest who isn't here yet.</summary>
    bool IsKept(int seat) => Seats[seat] == null && m_Guests.Any(guest => guest.Value == seat && Find(guest.Key) == null);

    protected override void Receive(Member from, CmdOrRpc record)
    {
        switch (record)
        {
            case CmdCustomRoomExit: Leave(from); break;
            case CmdCustomRoomKick kick when !IsPlaying: Kick(from, kick.roleID); break;
            case CmdCustomRoomSubmitState state when !IsPlaying: Move(from, state.posID, state.State == 1); break;
            case CmdCustomRoomStartGame when !IsPlaying && Leads(from):
                if (WhyNotStart() is { } problem) from.Link?.Send(Error(problem));
                else Start();
                break;
            default: base.Receive(from, record); break;
        }
    }

    int SeatOf(Member member) => Array.IndexOf(Seats, member);

    bool IsReady(Member member) => member.IsReady || member.RoleID == Leader || SeatOf(member) >= options.Players;

    /// <summary>Who was too slow for a seat stays where they are.</summary>
    void Move(Member member, int seat, bool ready)
    {
        if (seat >= 0 && seat < Seats.Length && Seats[seat] == null) (Seats[SeatOf(member)], Seats[seat]) = (null, member);
        member.IsReady = ready || IsOfficial;
        Sync();
    }

    Problem? WhyNotStart() => !Members.All(IsReady) ? Problem.MatesNotReady
        : Players.Count() < options.FewestPlayers || options.TeamSize > 0 && Players.DistinctBy(player => TagOf(SeatOf(player))).Count() < 2
            ? Problem.NoOpponents
        : null;

    void Start()
    {
        (IsPlaying, Mode) = (true, new RoomMode(options, Players.Count()) { RoomID = ID, IsOfficial = IsOfficial });
        m_EndsAt = Age + Mode.Seconds;
        KeepSeatsForMatch();
        Broadcast(new RpcCustomRoomStartGame { roomID = ID, authKey = "", time = UtcTimeStamp.LocalNow() });
    }

    /// <summary>The list has the room again for another match. It waits for its players as long as results may take.</summary>
    void Reopen()
    {
        // Who is still here has missed the match.
        Broadcast(Error(Problem.RoomExpired));
        foreach (Member member in Members.Where(static member => !member.IsInvented).ToArray())
        {
            Expect(member.RoleID, SeatOf(member));
            Seats[SeatOf(member)] = null;
            member.Link?.Close();
        }
        (IsPlaying, m_Match, m_Host) = (false, null, Leader);
        (m_EndsAt, Patience) = (Age + c_Lifetime, Age + c_AfterMatch);
        Advertise();
    }

    Match OpenMatch() => World.MatchServer.Open((RoomMode)Mode, Lineup());

    /// <summary>Who plays, and in which team. All teams race to one goal, so strangers fill up the smaller ones.</summary>
    (uint RoleID, int Team)[] Lineup()
    {
        List<(uint RoleID, int Team)> lineup =
            [.. Players.Select(player => (player.RoleID, options.TeamSize == 0 ? 0 : CustomRoomData.Tag2TeamOrder((int)TagOf(SeatOf(player)))))];
        if (options.TeamSize == 0) return [.. lineup];
        KeyValuePair<int, int>[] teams = [.. lineup.CountBy(static player => player.Team)];
        int largest = teams.Max(static team => team.Value);
        Queue<uint> strangers = new(People.Shuffled.Except(Members.Select(static member => member.RoleID)));
        foreach ((int team, int count) in teams)
            for (int missing = largest - count; missing > 0 && strangers.TryDequeue(out uint stranger); missing--) lineup.Add((stranger, team));
        return [.. lineup];
    }
}
