using Game;
using GameMessages;

namespace Backend;

/// <summary>Keeps the rooms of all kinds and the invitations into them, and lets players into those of teams.</summary>
sealed class Rooms : Service
{
    /// <summary>Seconds that an invitation waits to be fetched.</summary>
    const double c_InvitationLasts = 30;
    const int c_GuildAnswers = 2;

    sealed record Invitation(uint From, uint To, Room Room, double Until);

    readonly List<Room> m_Rooms = [];
    readonly List<Invitation> m_Invitations = [];
    int m_LastID = 1000;

    public IReadOnlyList<Room> All => m_Rooms;

    public Room? Find(int id) => m_Rooms.Find(room => room.ID == id && !room.IsClosed);

    /// <summary>The room in which a player sits.</summary>
    public Room? Of(uint roleID) => m_Rooms.Find(room => room.Find(roleID) != null && !room.IsClosed);

    /// <summary>A number that no room and no other team has.</summary>
    public int NextID() => ++m_LastID;

    /// <summary>The leader has still to enter.</summary>
    public T Open<T>(T room, uint leader) where T : Room
    {
        (room.World, room.ID, room.Leader) = (World, NextID(), leader);
        m_Rooms.Add(room);
        return room;
    }

    /// <summary>Leads back into a room of the same mode where a seat is kept, as for somebody whose game was closed during a match; else opens this one.</summary>
    public TeamRoom OpenOrReturn(TeamRoom room, uint leader) => Of(leader) is TeamRoom kept && kept.Mode.Id == room.Mode.Id ? kept : Open(room, leader);

    /// <summary>Seats a player who shows the key, and frees their seat in any other room.</summary>
    public Member Admit(Room? room, uint roleID, string? key, int wanted = -1)
    {
        if (room == null || !room.Admits(roleID, key)) throw new Refusal(Problem.NoSuchRoom);
        if (!room.TakesGuests && room.Find(roleID) == null) throw new Refusal(Problem.RoomInMatch);
        Room? before = Of(roleID);
        Member member = room.Sit(roleID, wanted) ?? throw new Refusal(Problem.RoomFull);
        if (before != room) before?.Remove(before.Find(roleID)!);
        return member;
    }

    /// <summary>Lets a new link <paramref name="enter"/>. One that is refused hears why, in the record of its kind of room, and ends.</summary>
    public static void Greet(Peer peer, Func<int, LightNet.CmdOrRpc> error, Action enter)
    {
        try { enter(); }
        catch (Refusal refusal)
        {
            peer.Send(error(refusal.CodeForLink()));
            // What the client has sent behind this is no fault.
            peer.OnRecord = static _ => { };
            peer.Close();
        }
    }

    /// <summary>Invented people come if they are online and not playing; players find it among their invitations.</summary>
    public void Invite(Room room, uint from, uint to, int wanted = -1)
    {
        if (People.Has(to))
        {
            if (People.Status(to) == OnlineStatus.ONLINE) room.Ask(to, wanted);
            return;
        }
        m_Invitations.RemoveAll(earlier => earlier.To == to && earlier.Room == room);
        m_Invitations.Add(new Invitation(from, to, room, World.Links.Now + c_InvitationLasts));
        World.Pushes.Tell(to, GameMsgUdpService.Invitations);
    }

    /// <summary>One of the invented people opens a team's room and asks a player in; with a mode it is for that battle royale.</summary>
    public void InviteFrom(uint person, uint player, MatchModeInfo? mode = null)
    {
        TeamRoom room = Open(mode == null ? new TeamRoom(Teams.ModeFor(World.Info(player))) : new RoyaleRoom(mode), person);
        room.Sit(person)!.IsReady = true;
        Invite(room, person, player);
    }

    /// <summary>Each is handed out once.</summary>
    public IEnumerable<InviterInfo> InvitationsFor(uint roleID)
    {
        List<Invitation> due = m_Invitations.FindAll(invitation => invitation.To == roleID);
        m_Invitations.RemoveAll(due.Contains);
        return due.ConvertAll(invitation => new InviterInfo
        {
            roleID = invitation.From,
            publicInfo = World.Public(invitation.From),
            roomGradeId = invitation.Room.RoomGradeID,
            teamID = invitation.Room.ID,
            teamServerIP = World.Links.Host,
            teamServerPort = World.Links.TcpPort,
            roomAuthKey = invitation.Room.KeyFor(roleID),
            time = UtcTimeStamp.LocalNow(),
            specType = (int)invitation.Room.Mode.SpecType,
        });
    }

    public HttpResponseTeamRoomServer OpenForTeam(HttpRequestTeamRoomServer request)
    {
        if (World.MatchServer.MatchOf(Me.roleID)?.Mode.PlayMode == GamePlayMode.TEAM) return new() { existGame = true };
        if (Me.info.publicInfo.grade < Gates.Teams) throw new Refusal(Problem.GradeTooLow);
        TeamRoom room = OpenOrReturn(new TeamRoom(Teams.ModeFor(Me.info)), Me.roleID);
        return new()
        {
            ip = World.Links.Host, port = World.Links.TcpPort, teamID = room.ID, roomAuthKey = room.KeyFor(Me.roleID),
            time = UtcTimeStamp.LocalNow()
        };
    }

    public void InviteFriends(HttpRequestInviteFriends request)
    {
        if (request.teamID == 0) World.Invitations.AskIntoMatch(request.roleIDs ?? []);
        else InviteIntoTeam(request.teamID, request.roleIDs ?? []);
    }

    public void InviteIntoTeam(int teamID, uint[] guests)
    {
        if (Find(teamID) is not TeamRoom room || room.Find(Me.roleID) == null) throw new Refusal("队伍已经解散了");
        if (!guests.All(guest => Suits(room, guest))) throw new Refusal("段位相差太多，还不能一起打团队赛");
        CheckFree(room, guests);
        foreach (uint guest in guests) Invite(room, Me.roleID, guest);
    }

    /// <summary>
    /// Refuses if a guest would find no seat, or if a player among them would never see the invitation: their game keeps it from who is in
    /// company already.
    /// </summary>
    public void CheckFree(Room room, uint[] guests)
    {
        foreach (uint guest in guests)
        {
            if (room.IsFull && room.Find(guest) == null) throw new Refusal("已经满员了，没有空位");
            if (World.Account(guest)?.undisturbedUntil > UtcTimeStamp.LocalNow()) throw new Refusal("对方暂时不想被邀请");
            if (!People.Has(guest) && Of(guest) is { } other && other != room && (other is CustomRoom || other.Members.Count() > 1))
                throw new Refusal("对方在别的队伍或房间里");
        }
    }

    public HttpResponseTeamModeInviteUnion InviteGuild(HttpRequestTeamModeInviteUnion request)
    {
        if (Of(Me.roleID) is not TeamRoom room) return new();
        uint[] guests = [.. World.Guilds.Members.Where(guest => room.Find(guest) == null && Suits(room, guest))];
        // A player who is there keeps a seat, however long they take to answer.
        int kept = guests.Count(guest => !People.Has(guest) && World.Presence.Status(guest) != OnlineStatus.OFFLINE);
        int answers = Math.Min(room.Seats.Length - room.Members.Count() - kept, c_GuildAnswers);
        IEnumerable<uint> people = guests.Where(static guest => People.Has(guest) && People.Status(guest) == OnlineStatus.ONLINE).Take(answers);
        foreach (uint guest in guests.Where(static guest => !People.Has(guest)).Concat(people)) Invite(room, Me.roleID, guest);
        World.Chat.InviteToTeam(Me.roleID, guests, room);
        return new();
    }

    /// <summary>A mere report: it is the key that lets in.</summary>
    public void Accept(HttpRequestInvitationAccept request) { }

    public void Enter(Peer peer, CmdTeamEnter enter) => Enter(peer, enter.teamID, enter.roleID, enter.authKey, comesBack: false);

    public void ReEnter(Peer peer, CmdTeamReEnter enter) => Enter(peer, enter.teamID, enter.roleID, enter.authKey, comesBack: true);

    public override void Pump(double seconds)
    {
        if (m_Rooms.Count == 0) return;
        foreach (Room room in m_Rooms) room.Advance(seconds);
        m_Rooms.RemoveAll(static room => room.IsClosed);
        m_Invitations.RemoveAll(invitation => invitation.Room.IsClosed || invitation.Until < World.Links.Now);
    }

    /// <summary>A client shows the team's size and goal by its own grade, so all players of a team need the same.</summary>
    bool Suits(TeamRoom room, uint guest) => World.Account(guest) is not { } player || (room.Mode.PlayMode == GamePlayMode.TEAM
        ? player.info.publicInfo.grade >= Gates.Teams && Teams.ModeFor(player.info).Id == room.Mode.Id : player.info.bestGrade >= Gates.Royale);

    void Enter(Peer peer, int teamID, uint roleID, string? key, bool comesBack)
    {
        TeamRoom? room = Find(teamID) as TeamRoom;
        Greet(peer, static code => new RpcTeamError { errorState = code }, () =>
        {
            Member member = Admit(room, roleID, key);
            room!.Enter(member, peer, comesBack);
        });
    }
}
