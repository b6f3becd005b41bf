using Game;
using GameMessages;

namespace Backend;

/// <summary>Lists and opens custom rooms, and lets players and spectators in. A key is only given to who has passed the password or was invited.</summary>
sealed class CustomRooms : Service
{
    const int c_HeartbeatSeconds = 10, c_LongestPassword = 32, c_LongestPage = 50;

    /// <summary>The hours of the official rooms, every evening.</summary>
    const int c_OfficialFrom = 19, c_OfficialUntil = 21;

    /// <summary>
    /// The room that a player last wanted to watch, and whom they were offered there. The request to enter names only a person, and an invented one
    /// plays in many.
    /// </summary>
    readonly Dictionary<uint, (int Room, uint Player)> m_Watched = [];

    InventedRooms Invented => field ??= new InventedRooms(World);

    static ActivityTime OfficialHours =>
        new(Calendar.Midnight + c_OfficialFrom * UtcTimeStamp.HOURSECOND, Calendar.Midnight + c_OfficialUntil * UtcTimeStamp.HOURSECOND);

    public override IEnumerable<ModuleState> States() =>
        [new(ModuleType.OFFICIAL_CUSTOM_ROOM, OfficialHours.beginDate, 1), new(ModuleType.OFFICIAL_CUSTOM_ROOM, OfficialHours.endDate, 2)];

    public CustomRoom? Find(int id) => World.Rooms.Find(id) as CustomRoom;

    /// <summary>
    /// A search is a room's number, or part of its own or its leader's name. Those that expect the player come first, then official rooms and
    /// those of real players.
    /// </summary>
    public HttpResponseGetCustomRoomLists List(HttpRequestGetCustomRoomLists request)
    {
        Invented.Stock(official: OfficialHours.beginDate <= UtcTimeStamp.LocalNow() && UtcTimeStamp.LocalNow() < OfficialHours.endDate);
        string search = request.search?.Trim() ?? "";
        IEnumerable<CustomRoom> found = int.TryParse(search, out int id) && Find(id) is { } numbered ? [numbered]
            : World.Rooms.All.OfType<CustomRoom>().Where(room => !room.IsClosed && (request.roomType == 0 || request.roomType == (int)room.Options.Type)
                && (Has(room.Options.Name) || Has(World.Info(room.Leader).publicInfo.name)));
        int count = (int)Math.Clamp(request.end + 1L - request.start, 0, c_LongestPage);
        return new()
        {
            infos = [.. found.OrderBy(room => (!room.Expects(Me.roleID), !room.IsOfficial, People.Has(room.Leader))).Skip(request.start).Take(count)
                .Select(room => room.InfoFor(Me.roleID))],
        };

        bool Has(string name) => name.Contains(search, StringComparison.OrdinalIgnoreCase);
    }

    public HttpResponseCustomRoomCreate Create(HttpRequestCustomRoomCreate request)
    {
        if (Me.info.bestGrade < Gates.CustomRooms) throw new Refusal(Problem.GradeTooLow);
        if (request.info == null || request.pwd?.Length > c_LongestPassword) throw new Refusal(Problem.Unreadable);
        CustomRoom room = new(new RoomOptions(request.info), request.pwd ?? "");
        World.Rooms.Open(room, Me.roleID).Expect(Me.roleID, 0);
        World.Rooms.Admit(room, Me.roleID, room.KeyFor(Me.roleID), wanted: 0);
        room.Advertise();
        return new() { info = room.InfoFor(Me.roleID) };
    }

    public HttpResponseCheckRoomPwd Knock(HttpRequestCheckRoomPwd request)
    {
        CustomRoom? room = Find(request.roomID);
        CheckPwdErrorRet result = room?.Knock(Me.roleID, request.pwd) ?? CheckPwdErrorRet.CUSTOM_ROOM_NOT_EXIST;
        if (result == CheckPwdErrorRet.CUSTOM_ROOM_IN_BATTLE) m_Watched[Me.roleID] = (request.roomID, room!.Leader);
        return new() { result = (int)result };
    }

    public HttpResponseCustomRoomServer Address(HttpRequestCustomRoomServer request)
    {
        if (Find(request.roomID) is not { } room || !room.Expects(Me.roleID)) throw new Refusal("进不去这个房间，换一个吧");
        return new() { ip = World.Links.Host, port = World.Links.TcpPort, roomAuthKey = room.KeyFor(Me.roleID), time = UtcTimeStamp.LocalNow() };
    }

    /// <summary>The seat is the server's choice: a client that comes from the list always asks for the first.</summary>
    public void Enter(Peer peer, CmdCustomRoomEnter enter)
    {
        CustomRoom? room = Find(enter.roomID);
        Rooms.Greet(peer, code => new RpcCustomRoomError { errorState = code }, () =>
        {
            Member member = World.Rooms.Admit(room, enter.roleID, enter.authKey, room?.SeatFor(enter.roleID) ?? -1);
            room!.Enter(member, peer);
        });
    }

    public HttpResponseCustomRoomHeartbeat Heartbeat(HttpRequestCustomRoomHeartbeat request) => new()
    {
        interval = c_HeartbeatSeconds,
        expiredTime = Find(request.roomID) is { IsPlaying: false } room ? UtcTimeStamp.LocalNow() + room.SecondsLeft : 0,
    };

    public void Invite(HttpRequestCustomRoomInvite request)
    {
        if (Find(request.roomID) is not { IsPlaying: false } room || room.Find(Me.roleID) == null) throw new Refusal("房间已经不能再进人了");
        World.Rooms.CheckFree(room, request.roleIDs ?? []);
        foreach ((int i, uint guest) in (request.roleIDs ?? []).Take(room.Seats.Length).Index())
            if (World.Knows(guest) && room.Find(guest) == null) Invite(room, Me.roleID, guest, request.posIDs?.ElementAtOrDefault(i) ?? -1);
    }

    /// <summary>One of the invented people opens a room and asks a player in.</summary>
    public void InviteFrom(uint person, uint player) => Invite(Invented.OpenFor(person), person, player, -1);

    public HttpResponseCustomRoomInviteInfo ReservedSeat(HttpRequestCustomRoomInviteInfo request) =>
        Find(request.roomID) is { } room && room.SeatFor(Me.roleID) is >= 0 and var seat ? new() { posID = seat, tag = (int)room.TagOf(seat) } : new();

    public HttpResponseCustomRoomWitness Watch(HttpRequestCustomRoomWitness request)
    {
        if (Find(request.roomID) is not { } room || !room.Players.Any()) return new() { isNoBattler = true };
        if (!room.IsPlaying) return new();
        uint best = room.Match.Standings.Order[0].ID;
        m_Watched[Me.roleID] = (room.ID, best);
        return new() { roleID = best };
    }

    /// <summary>The match of the room that the player has just asked to watch, if it is <paramref name="followed"/> whom they were offered there.</summary>
    public Match? MatchToWatch(uint followed) =>
        m_Watched.GetValueOrDefault(Me.roleID) is var (watched, player) && player == followed
            && Find(watched) is { IsPlaying: true } room && room.Players.Any() ? room.Match : null;

    /// <summary>The match that a room plays, for those who sat there at its start.</summary>
    public Match MatchToPlay(int roomID) =>
        Find(roomID) is { IsPlaying: true } room && room.Players.Any(player => player.RoleID == Me.roleID)
            && room.Match.SeatOf(Me.roleID) is { IsFinished: false }
            ? room.Match : throw new Refusal(Problem.MatchOver);

    public void Exit(HttpRequestCustomRoomExit request)
    {
        if (Find(request.roomID) is { } room && room.Find(Me.roleID) is { } member) room.Leave(member);
    }

    /// <summary>These three are mere reports: the room knows better who leads, who watches and when it starts.</summary>
    public void ReportOwner(HttpRequestCustomRoomChangeOwner request) { }
    public void ReportSeat(HttpRequestCustomRoomChangePos request) { }
    public void ReportStart(HttpRequestCustomRoomStartGame request) { }

    void Invite(CustomRoom room, uint from, uint guest, int seat)
    {
        room.Expect(guest, seat);
        World.Rooms.Invite(room, from, guest, seat);
    }
}
