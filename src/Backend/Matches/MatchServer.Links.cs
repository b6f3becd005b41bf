using Game;
using GameMessages;
using LightNet;

namespace Backend;

// The way into a match: keys over the web, and then the links that show them.
sealed partial class MatchServer
{
    /// <summary>What a player is asked before going in: whether to join a friend so much better, and whether to play where no grade is won.</summary>
    const int c_FarAbove = 1, c_NoGrades = 2;

    /// <summary>Grades by which a friend is far above.</summary>
    const int c_FarGrades = 10;

    /// <summary>The one place where matches are hosted.</summary>
    public AreaIP Area(int room = 0) => new() { areaID = 1, ip = World.Links.Host, port = World.Links.TcpPort, portUdp = World.Links.UdpPort, room = room };

    public HttpResponseStartGame Start(HttpRequestStartGame request)
    {
        bool watches = request.join == (int)JoinType.JOIN_WITNESS;
        Match? again = AskedAgain(request.followID);
        Match match = watches ? MatchToWatch(request)
            : request.customRoomID != 0 ? World.CustomRooms.MatchToPlay(request.customRoomID) : MatchOf(Me.roleID) ?? again ?? TakeSeat(request);
        Seat? mate = match.SeatOf(Me.roleID) is { } own ? match.Rules.StandIn(own) : null;
        Seat seat = mate ?? (watches ? match.SeatOf(request.followID) ?? match.Standings.Order[0] : match.SeatOf(Me.roleID)!);
        Viewer viewer = match.Expect(Me.roleID, Me.info.publicInfo.name, seat);
        int question = request is { join: (int)JoinType.JOIN_FRIEND, followID: not 0 }
            && World.Public(request.followID).grade > Me.info.publicInfo.grade + c_FarGrades ? c_FarAbove
            : Me.GradesRest && !watches && request is { playMode: (int)GamePlayMode.SINGLE, customRoomID: 0 } ? c_NoGrades : 0;
        viewer.IsAsked = question != 0;
        HttpResponseStartGame start = new()
        {
            areaIP = Area(match.ID),
            followID = watches || mate != null ? seat.ID : 0,
            portKcp = World.Links.KcpPort,
            gameAuthKey = viewer.Key,
            udpLoginAuthKey = viewer.UdpKey,
            playerGrade = Me.info.publicInfo.grade,
            needWarning = question,
            specType = match.Mode.SpecType,
            mapCfgId = match.Description.mapID,
            teamOrderID = seat.Name.teamOrderID,
            inGameSkinInfo = seat.Looks,
            res = Worn(match),
            buffs = match.Mode is RoomMode { IsEqual: true } ? PlayedMatch.NoBuffs : "",
            customRoomInfo = (match.Mode as RoomMode)?.Describe() ?? new(),
        };
        match.Rules.Describe(start, seat);
        return start;
    }

    /// <summary>
    /// The friend's match about which the player was asked before, or that they have left. Who now wants something else has said no to it. Who has left
    /// the arena has lost there.
    /// </summary>
    Match? AskedAgain(uint friend)
    {
        Match? again = null;
        foreach (Match match in m_Matches)
        {
            if (match.IsOver || match.Rules is ArenaRound || match.SeatOf(Me.roleID) is not { } seat || !(seat.IsUndecided || seat.HasQuit)) continue;
            if (match.SeatOf(friend) != null) again = match;
            else if (seat.IsUndecided) seat.IsFinished = true;
        }
        return again;
    }

    /// <summary>Nothing in a login is believed but its key. That opens the match once, and again only for a link that broke.</summary>
    public void Login(Peer peer, CmdLogin login)
    {
        if (peer.IsDatagram) throw new Refusal(Problem.NotAllowed);
        Match match = m_Matches.Find(match => match.ID == login.room) ?? throw new Refusal(Problem.MatchOver);
        Viewer? viewer = match.Viewers.FirstOrDefault(viewer => Tokens.Same(viewer.Key, login.gameAuthKey));
        if (viewer == null || (viewer.IsLinked && !login.reconnect)) throw new Refusal(Problem.LoginExpired);
        peer.OnRecord = record => Receive(viewer, record);
        viewer.HearsVoices = login.useVoiceChat;
        match.Greet(viewer, peer, login.reconnect);
    }

    /// <summary>The login is repeated until the answer gets through. On the stream it stays unanswered: that would prove nothing about UDP.</summary>
    public void LoginUdp(Peer peer, CmdLoginUdp login)
    {
        if (!peer.IsDatagram) return;
        Viewer? viewer = m_Matches.SelectMany(static match => match.Viewers).FirstOrDefault(viewer => Tokens.Same(viewer.UdpKey, login.udpLoginAuthKey));
        if (viewer == null) return;
        viewer.LinkDatagrams(peer);
        peer.OnRecord = record =>
        {
            if (record is CmdLoginUdp again) LoginUdp(peer, again);
            else if (record is CmdTurn) Receive(viewer, record);
        };
    }

    /// <summary>Who is out of a match about staying alive may see how it goes on, from a mate's seat or the leader's.</summary>
    Match MatchToWatch(HttpRequestStartGame request)
    {
        if (m_Matches.FindLast(match => match.SeatOf(Me.roleID) is { } own && match.Rules.StandIn(own) != null
            && match.SeatOf(request.followID)?.Team == own.Team) is { } teams)
            return teams;
        if (MatchOf(Me.roleID) != null) throw new Refusal("你还有一场比赛没打完，先回去吧");
        if (request.followID != 0 && request.teamID == 0) return World.CustomRooms.MatchToWatch(request.followID) ?? MatchPlayedBy(request.followID);
        if (!GameMode.Find((GamePlayMode)request.playMode).Has(Trait.Survival)) throw new Refusal(Problem.NotAllowed);
        return m_Matches.FindLast(match => (match.Rules is Bio ? request.playMode == (int)GamePlayMode.BIOHAZARD : match.ID == request.teamID) && !match.IsOver
            && match.SeatOf(Me.roleID) != null) ?? throw new Refusal("这场比赛已经结束了");
    }

    void Receive(Viewer viewer, CmdOrRpc record)
    {
        try { viewer.Match.Receive(viewer, record); }
        catch (Exception error) { Break(viewer.Match, error); }
    }

    /// <summary>What the client loads ahead.</summary>
    static InGameResourceInfo Worn(Match match)
    {
        int[] All(Func<InGameSkinInfo, int> look) => [.. match.Seats.Select(seat => look(seat.Looks)).Where(static id => id > 0).Distinct()];
        return new()
        {
            skinIDs = All(static looks => looks.skinID),
            bodyIDs = All(static looks => looks.bodyID),
            clothIDs = All(static looks => looks.clothID),
            decorationIDs = All(static looks => looks.decorationID),
            hangWidgetIDs = All(static looks => looks.hangWidgetID),
            tailPipeIDs = All(static looks => looks.tailPipeID),
            wingIDs = All(static looks => looks.wingsID),
        };
    }
}
