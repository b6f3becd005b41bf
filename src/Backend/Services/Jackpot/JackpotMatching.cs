using Game;
using GameMessages;
using LightNet;

namespace Backend;

/// <summary>Deals a player the talents for a jackpot and finds the other two, over a link of its own. Nothing is paid before the match is entered.</summary>
sealed class JackpotMatching : Service
{
    /// <summary>Seconds: the client's show of the talents, after which the search begins; and for which a player may be without a link.</summary>
    const int c_Show = 10, c_LongestAway = 10;

    sealed class Guest(uint roleID, JackpotRoomInfo room)
    {
        public uint RoleID => roleID;
        public JackpotRoomInfo Room => room;
        public string Key { get; } = Tokens.New();
        public Peer? Link { get; set; }
        public Lineup? Lineup { get; set; }

        /// <summary>When the talents were dealt; 0 before.</summary>
        public int DealtAt { get; set; }

        /// <summary>Seconds since then, and without a link.</summary>
        public double Age { get; set; }
        public double Away { get; set; }
    }

    readonly List<Guest> m_Guests = [];

    public bool Holds(uint roleID) => m_Guests.Exists(guest => guest.RoleID == roleID && guest.DealtAt > 0);

    /// <summary>Without a room it leads back to where the player waits or plays.</summary>
    public HttpResponseJackpotStartGame Start(HttpRequestJackpotStartGame request)
    {
        if (Me.info.bestGrade < Gates.Of(GamePlayMode.JACKPOT)) throw new Refusal(Problem.GradeTooLow);
        bool plays = World.MatchServer.MatchOf(Me.roleID) != null;
        if (plays && request.jackpotLevel == 0) return new() { existGame = true };
        Guest? guest = m_Guests.Find(guest => guest.RoleID == Me.roleID);
        if (guest == null || request.jackpotLevel != 0 && request.jackpotLevel != guest.Room.Id)
        {
            JackpotRoomInfo room = LocalResources.JackpotRoomsTable.Find(request.jackpotLevel) ?? throw new Refusal(Problem.MatchingOver);
            if (room.CompareSugarBean(Me.info.sugarBean) != 0) throw new Refusal("糖豆的数量不适合这个场次");
            if (guest != null && !Withdraw(guest)) throw new Refusal(Problem.AlreadyInMatch);
            m_Guests.Add(guest = new Guest(Me.roleID, room));
        }
        JackpotHand.Of(Me);
        return new()
        {
            jackpotLevel = guest.Room.Id, ip = World.Links.Host, port = World.Links.TcpPort, time = UtcTimeStamp.LocalNow(), roomAuthKey = guest.Key,
            jackpotTicket = guest.Room.Ticket, sugarBean = Me.info.sugarBean, existGame = plays, newbieCount = Me.jackpot.rounds,
        };
    }

    /// <summary>Nothing is believed but the key, which also lets a broken link come back.</summary>
    public void Enter(Peer peer, CmdJackpotEnter enter)
    {
        Guest guest = m_Guests.Find(guest => Tokens.Same(guest.Key, enter.authKey)) ?? throw new Refusal(Problem.MatchingOver);
        if (World.MatchServer.MatchOf(guest.RoleID) != null) throw new Refusal(Problem.AlreadyInMatch);
        guest.Link?.Close();
        guest.Link = peer;
        if (guest.DealtAt == 0) guest.DealtAt = UtcTimeStamp.LocalNow();
        peer.OnRecord = record => Receive(guest, record);
        peer.Send(new RpcJackpotSkill
        {
            skillIDs = World.Account(guest.RoleID)!.jackpot.hand, cancelableTimestamp = guest.DealtAt,
            startMatchTimestamp = guest.DealtAt
        });
    }

    public override void Pump(double seconds)
    {
        for (int i = m_Guests.Count - 1; i >= 0; i--)
        {
            Guest guest = m_Guests[i];
            if (guest.DealtAt > 0) guest.Age += seconds;
            guest.Away = guest.Link is { IsOpen: true } ? 0 : guest.Away + seconds;
            if (guest.Away > c_LongestAway) Forget(guest);
            else if (guest.Away == 0 && guest.Age >= c_Show) Search(guest);
        }
    }

    void Search(Guest guest)
    {
        MatchModeInfo mode = LocalResources.MatchModeTable.Find(mode => mode.PlayMode == GamePlayMode.JACKPOT && mode.Goal == guest.Room.Id)!;
        if ((guest.Lineup ??= World.MatchServer.Queue.Join(guest.RoleID, mode)) is not { IsFull: true } lineup) return;
        End(guest, new RpcJackpotMatchSuccess
        {
            partners = [.. lineup.Everybody.Select(roleID => new PartnerInfo
            {
                roleID = roleID, publicInfo = World.Shown(roleID), sugarBean = World.Info(roleID).sugarBean,
            })],
        });
    }

    void Receive(Guest guest, CmdOrRpc record)
    {
        if (record is CmdJackpotHeartBeat) guest.Link!.Send(new RpcJackpotHeartBeat());
        else if (record is CmdJackpotWantCancel) Withdraw(guest);
    }

    /// <summary>False when it is too late: the match is found.</summary>
    bool Withdraw(Guest guest)
    {
        if (guest.Lineup != null && !World.MatchServer.Queue.Leave(guest.RoleID)) return false;
        End(guest, new RpcJackpotCancelled());
        return true;
    }

    /// <summary>Also out of a lineup that is full: who never enters must not lose beans in it.</summary>
    void Forget(Guest guest)
    {
        m_Guests.Remove(guest);
        if (guest.Lineup is { Match: null } lineup) lineup.Players.Remove(guest.RoleID);
    }

    void End(Guest guest, CmdOrRpc lastWord)
    {
        m_Guests.Remove(guest);
        if (guest.Link is not { IsOpen: true } link) return;
        link.Send(lastWord);
        link.Close();
    }
}
