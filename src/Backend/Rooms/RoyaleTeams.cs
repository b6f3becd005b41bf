using Game;
using GameMessages;

namespace Backend;

/// <summary>The way of a team into its battle royale: its room, and the matching that each of its players asks about.</summary>
sealed class RoyaleTeams : Service
{
    const int c_KeptSeconds = 180;

    sealed record Party(int ID, uint[] Members, MatchModeInfo Mode, int MadeAt)
    {
        public Lineup? Lineup { get; set; }
        public string? CancelledBy { get; set; }
    }

    readonly List<Party> m_Parties = [];

    /// <summary>Says who belongs to a team. What its clients say of that is not believed.</summary>
    public void Expect(int teamID, uint[] members, MatchModeInfo mode)
    {
        m_Parties.RemoveAll(old => old.ID == teamID && old.Members.Intersect(members).Any() || UtcTimeStamp.LocalNow() - old.MadeAt > c_KeptSeconds);
        m_Parties.Add(new Party(teamID, members, mode, UtcTimeStamp.LocalNow()));
    }

    /// <summary>A client that enters a match without a room asks with -1, and needs none.</summary>
    public HttpResponseTeamBRServer OpenRoom(HttpRequestTeamBRServer request)
    {
        if (request.teamID < 0) return new();
        TeamRoom room = World.Rooms.OpenOrReturn(new RoyaleRoom(ModeFor(request.specType)), Me.roleID);
        return new()
        {
            ip = World.Links.Host, port = World.Links.TcpPort, teamID = room.ID, roomAuthKey = room.KeyFor(Me.roleID),
            time = UtcTimeStamp.LocalNow()
        };
    }

    /// <summary>A room's question, which one of its players passes on.</summary>
    public HttpResponsePhpData TellRoom(HttpRequestPhpData request) => new()
    {
        response = RoyaleRoom.Answer(request.request, SecondsLeft(RoyaleRoom.VariantOf(request.request) ?? throw new Refusal(Problem.Unreadable))),
    };

    /// <summary>Leaves the player's room, whichever variant the client names.</summary>
    public void LeaveRoom(HttpRequestExitTeamBRRoom request)
    {
        if (World.Rooms.Of(Me.roleID) is TeamRoom { Mode.PlayMode: GamePlayMode.BATTLEROYALE } room) room.Remove(room.Find(Me.roleID)!);
    }

    public void Invite(HttpRequestTeamBRInvite request) => World.Rooms.InviteIntoTeam(request.teamID, request.roleIDs ?? []);

    /// <summary>Who is in no team that was started plays with strangers.</summary>
    public void Begin(HttpRequestTeamBattleRoyale request)
    {
        if (Find(request.teamID) is null or { Members.Length: 1 }) Expect(request.teamID, [Me.roleID], ModeFor(request.specType));
        if (Find(request.teamID) is { CancelledBy: null } party) Join(party);
    }

    public HttpResponseTeamBRMatchStatus Status(HttpRequestTeamBRMatchStatus request)
    {
        if (Find(request.teamID) is not { CancelledBy: null } party)
            return new() { isCancel = true, cancelRoleName = Find(request.teamID)?.CancelledBy ?? Me.info.publicInfo.name };
        Lineup lineup = Join(party);
        // Who still waits when a variant's day is over is sent back.
        if (!lineup.IsFull && SecondsLeft(party.Mode.SpecType) == 0) return new() { isCancel = true, cancelRoleName = Me.info.publicInfo.name };
        return new() { roomId = MatchServer.RoomOf(lineup), matched = Math.Max(party.Members.Length, lineup.Found.Count()), total = party.Mode.Seats };
    }

    /// <summary>One who goes takes the team along, unless the match is found.</summary>
    public HttpResponseTeamBRCancelMatch Cancel(HttpRequestTeamBRCancelMatch request)
    {
        if (Find(request.teamID) is not { CancelledBy: null } party) return new() { success = true };
        if (party.Lineup != null && !World.MatchServer.Queue.Leave(Me.roleID)) return new() { roomId = MatchServer.RoomOf(party.Lineup) };
        party.CancelledBy = Me.info.publicInfo.name;
        return new() { success = true };
    }

    Party? Find(int teamID) => m_Parties.Find(party => party.ID == teamID && party.Members.Contains(Me.roleID));

    /// <summary>With the first word of any member: the leader may be one of the invented people.</summary>
    Lineup Join(Party party)
    {
        if (party.Lineup == null && Array.Exists(party.Members, member => !People.Has(member) && World.MatchServer.MatchOf(member) != null))
            throw new Refusal(Problem.AlreadyInMatch);
        return party.Lineup ??= World.MatchServer.Queue.Join(party.Members, party.Mode);
    }

    MatchModeInfo ModeFor(int variant)
    {
        if (Me.info.bestGrade < Gates.Royale) throw new Refusal(Problem.GradeTooLow);
        if (SecondsLeft((SpecialGameType)variant) == 0) throw new Refusal(Problem.EventClosed);
        return World.Competition.Admit(TeamRoyale.ModeFor((SpecialGameType)variant));
    }

    int SecondsLeft(SpecialGameType variant) => variant == SpecialGameType.OFFICIAL_COMPITITION ? World.Competition.SecondsLeftForTeams
        : World.Calendar.SecondsLeft(GameMode.Find(GamePlayMode.BATTLEROYALE, variant, inTeam: true));
}
