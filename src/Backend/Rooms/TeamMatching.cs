/*
 * Gathers the separately linked players of a team and hands the team as a whole to the match
 * server's queue. Expect records a party; each player fetches a key through Where and shows it to
 * Begin on a link of their own, and the link that completes the party makes it join the queue.
 * From then on Pump reports how the lineup fills until it is full. However a party ends, End drops
 * it, tells the linked players the result and closes their links.
 */
using Game;
using GameMessages;
using LightNet;

namespace Backend;

/// <summary>Matchmaking for teams: finds them opponents. Each of its players waits on a link of their own; once all are there, the team joins the queue.</summary>
sealed class TeamMatching : Service
{
    /// <summary>Seconds that a team waits for one of its own.</summary>
    const double c_LongestLate = 10;

    sealed class Party(int id, uint[] members, MatchModeInfo mode)
    {
        public int ID => id;
        public uint[] Members => members;
        public MatchModeInfo Mode => mode;
        public Dictionary<uint, Peer> Links { get; } = [];
        public Lineup? Lineup { get; set; }
        /// <summary>
        /// Seconds since Expect made the party, added up by Pump; a player's link doesn't restart
        /// it.
        /// </summary>
        public double Age { get; set; }
        /// <summary>
        /// The count last sent to the players. It starts at 0, so the first report goes out.
        /// </summary>
        public int Told { get; set; }

        /// <summary>A player who has not come yet; 0 for none.</summary>
        public uint Missing => Array.Find(members, member => !People.Has(member) && !Links.ContainsKey(member));
    }

    readonly Dictionary<uint, string> m_Keys = [];
    readonly List<Party> m_Parties = [];

    /// <summary>Says who belongs to a team. What its clients say of that is not believed.</summary>
    public void Expect(int teamID, uint[] members, MatchModeInfo mode)
    {
        // An ID stands for one party at a time: a second start ends the earlier try, and whoever
        // is still linked to that one hears TimedOut.
        if (m_Parties.Find(party => party.ID == teamID) is { } earlier) End(earlier, TeamMatchResult.TimedOut);
        m_Parties.Add(new Party(teamID, members, mode));
    }

    public HttpResponseTeamMatchServer Where(HttpRequestTeamMatchServer request)
    {
        int grade = Me.info.publicInfo.grade;
        if (grade < Gates.Teams) throw new Refusal(Problem.GradeTooLow);
        return new() { ip = World.Links.Host, port = World.Links.TcpPort, grade = grade, authKey = m_Keys[Me.roleID] = Tokens.New() };
    }

    public void Begin(Peer peer, CmdTeamMatchStart start)
    {
        uint roleID = start.roleID;
        if (!m_Keys.TryGetValue(roleID, out string? key) || !Tokens.Same(key, start.authKey)) throw new Refusal(Problem.LoginExpired);
        // A key works once. It is gone before the checks below, so a player whom they refuse needs
        // a new one from Where.
        m_Keys.Remove(roleID);
        if (World.MatchServer.MatchOf(roleID) != null) throw new Refusal(Problem.AlreadyInMatch);
        // ID 0 means a player without a team, who gets a fresh ID and a party of one that their
        // own link completes.
        int teamID = start.teamID != 0 ? start.teamID : World.Rooms.NextID();
        if (start.teamID == 0) Expect(teamID, [roleID], Teams.ModeFor(World.Info(roleID)));
        Party party = m_Parties.Find(party => party.ID == teamID && party.Members.Contains(roleID) && !party.Links.ContainsKey(roleID))
            ?? throw new Refusal(Problem.MatchingOver);
        party.Links[roleID] = peer;
        peer.OnRecord = record => Receive(party, roleID, record);
        peer.OnClosed = () => Withdraw(party, roleID, TeamMatchResult.Left);
        // Backdated by the party's age: who links 4 seconds after Expect is told of a search that
        // began 4 seconds ago.
        peer.Send(new RpcTeamMatchStart { startMatchTimestamp = UtcTimeStamp.LocalNow() - (int)party.Age });
        if (party.Missing == 0) party.Lineup = World.MatchServer.Queue.Join(party.Members, party.Mode);
    }

    public override void Pump(double seconds)
    {
        // Backwards, because Report and End can remove the party at i.
        for (int i = m_Parties.Count - 1; i >= 0; i--)
        {
            Party party = m_Parties[i];
            party.Age += seconds;
            // The limit counts only until the queue is joined. The result then names the first
            // player still missing.
            if (party.Lineup is { } lineup) Report(party, lineup);
            else if (party.Age > c_LongestLate) End(party, TeamMatchResult.Left, party.Missing);
        }
    }

    void Report(Party party, Lineup lineup)
    {
        // At least the team's own size: with 2 found, a team of 3 is told 3.
        int found = Math.Max(party.Members.Length, lineup.Found.Count());
        if (found != party.Told) Tell(party, new RpcTeamMatchInfo { matched = party.Told = found, total = lineup.Mode.Seats });
        if (lineup.IsFull) End(party, TeamMatchResult.Matched);
    }

    void Receive(Party party, uint roleID, CmdOrRpc record)
    {
        if (record is CmdTeamMatchHeartbeat) party.Links[roleID].Send(new RpcTeamMatchHeartBeat());
        else if (record is CmdTeamMatchCancel) Withdraw(party, roleID, TeamMatchResult.Cancelled);
    }

    /// <summary>One who goes takes the team along, unless the match is found: then the others count on all of them.</summary>
    void Withdraw(Party party, uint roleID, TeamMatchResult why)
    {
        // A party that has ended no longer touches the queue. If Leave says no, the party stays as
        // it is.
        if (m_Parties.Contains(party) && World.MatchServer.Queue.Leave(roleID)) End(party, why, roleID);
    }

    void End(Party party, TeamMatchResult result, uint about = 0)
    {
        // Removed before the links are closed, so that a Withdraw set off by closing finds the
        // party gone and doesn't end it twice.
        m_Parties.Remove(party);
        Tell(party, new RpcTeamMatchResult { ret = (int)result, roleID = about });
        foreach (Peer link in party.Links.Values) link.Close();
    }

    static void Tell(Party party, CmdOrRpc record)
    {
        foreach (Peer link in party.Links.Values) link.Send(record);
    }
}
