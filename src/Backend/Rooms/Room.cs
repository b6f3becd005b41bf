using Game;
using GameMessages;
using LightNet;

namespace Backend;

/// <summary>
/// Where players gather before a match: seats, a leader, keys and a chat, and invented people who come when they are asked. A kind of
/// room adds its own records: <see cref="Describe"/>, <see cref="Error"/> and <see cref="Receive"/>.
/// </summary>
abstract class Room(MatchModeInfo mode, int seats)
{
    /// <summary>Seconds for which a seat outlasts a broken link, and a room waits for its first player.</summary>
    const double c_Grace = 10, c_Patience = 60;

    /// <summary>Seconds that results and the way back may take.</summary>
    protected const double c_AfterMatch = 120;

    /// <summary>Seconds for the way back of who leaves a match before its end. A match that all have left is kept a little longer.</summary>
    const double c_WayBack = 18;
    const int c_LongestLine = 200;

    readonly Dictionary<uint, string> m_Keys = [];
    readonly PriorityQueue<Action, double> m_Plans = new();

    /// <summary>How many have said one, so that the next says another.</summary>
    int m_Hellos;

    /// <summary>These three are set by <see cref="Rooms.Open"/>.</summary>
    public World World { get; set; } = null!;
    public int ID { get; set; }
    public uint Leader { get; set; }

    public MatchModeInfo Mode { get; protected set; } = mode;

    /// <summary>Null is a free one.</summary>
    public Member?[] Seats { get; protected set; } = new Member?[seats];
    public IEnumerable<Member> Members => Seats.OfType<Member>();
    public bool IsFull => Array.IndexOf(Seats, null) < 0;

    /// <summary>Seconds since it was opened.</summary>
    public double Age { get; private set; }
    public bool IsClosed { get; private set; }

    /// <summary>What tells a client which kind of room an invitation is for.</summary>
    public abstract int RoomGradeID { get; }

    /// <summary>Whether it ends now.</summary>
    protected virtual bool IsAbandoned => Age > c_Patience && Members.All(static member => member.IsInvented);

    /// <summary>Whether it goes on when its last player has left.</summary>
    protected virtual bool OutlastsPlayers => false;

    public Member? Find(uint roleID) => Array.Find(Seats, member => member?.RoleID == roleID);

    /// <summary>Everybody has a key of their own, so that nobody enters under another's name.</summary>
    public string KeyFor(uint roleID) => m_Keys.TryGetValue(roleID, out string? key) ? key : m_Keys[roleID] = Tokens.New();

    public bool Admits(uint roleID, string? key) => m_Keys.TryGetValue(roleID, out string? own) && Tokens.Same(own, key);

    /// <summary>Gives the wanted seat if it is free, else the first free one. Who sits already stays. Null when the room is full.</summary>
    public Member? Sit(uint roleID, int wanted = -1)
    {
        if (Find(roleID) is { } seated) return seated;
        int seat = wanted >= 0 && wanted < Seats.Length && Seats[wanted] == null ? wanted : FreeSeat();
        return seat < 0 ? null : Seats[seat] = new Member(roleID) { KeptUntil = Age + c_Grace };
    }

    /// <summary>From now on this link speaks for the member.</summary>
    public void Link(Member member, Peer peer)
    {
        member.Link?.Close();
        (member.Link, member.KeptUntil) = (peer, 0);
        peer.OnRecord = record =>
        {
            // Records may still be on their way from somebody who has gone.
            if (member.Link == peer) Receive(member, record);
        };
        peer.OnClosed = () =>
        {
            if (member.Link != peer) return;
            (member.Link, member.IsReady, member.LeftAt) = (null, false, Age);
            member.KeptUntil = Math.Max(member.KeptUntil, Age + c_Grace);
            Sync();
        };
    }

    /// <summary>The lead passes to the next player. A room that its last player has left ends.</summary>
    public virtual void Remove(Member member)
    {
        Seats[Array.IndexOf(Seats, member)] = null;
        m_Keys.Remove(member.RoleID);
        if (Members.FirstOrDefault(static other => !other.IsInvented) is { } next)
        {
            if (Leader == member.RoleID) Leader = next.RoleID;
        }
        else if (!member.IsInvented && !OutlastsPlayers) IsClosed = true;
        // Who was sent away learns it from a list without their name.
        member.Link?.Send(Describe());
        member.Link?.Close();
        member.Link = null;
        Sync();
    }

    /// <summary>One of the invented people comes in a moment, says hello and is ready.</summary>
    public void Ask(uint person, int wanted = -1) => Soon(() =>
    {
        if (Find(person) != null || !TakesGuests || Sit(person, wanted) is not { } member) return;
        member.IsReady = true;
        Sync();
        Soon(() => Say(member, SmallTalk.Line(TalkOccasion.Room, ID + m_Hellos++), 0));
    });

    public virtual void Sync() => Broadcast(Describe());

    public virtual void Advance(double seconds)
    {
        Age += seconds;
        while (m_Plans.TryPeek(out _, out double due) && due <= Age) m_Plans.Dequeue()();
        foreach (Member? member in Seats)
            if (member is { IsInvented: false, Link: null } && (Age > member.KeptUntil || KeepsMatesWaiting(member))) Remove(member);
        if (IsAbandoned) Close(Problem.RoomExpired);
    }

    public void Close(Problem reason)
    {
        IsClosed = true;
        Broadcast(Error(reason));
        foreach (Member member in Members) member.Link?.Close();
    }

    /// <summary>False while nobody new may come in.</summary>
    public virtual bool TakesGuests => true;

    /// <summary>The record that tells who sits where.</summary>
    protected abstract CmdOrRpc Describe();
    protected abstract CmdOrRpc Error(Problem problem);

    /// <summary>-1 for none.</summary>
    protected virtual int FreeSeat() => Array.IndexOf(Seats, null);

    protected virtual void Receive(Member from, CmdOrRpc record)
    {
        if (record is not CmdTeamForward { buff.Length: > 0 and <= c_LongestLine } line) return;
        Say(from, line.buff, World.Info(from.RoleID).currentBubbleBox);
        if (Members.Where(static member => member.IsInvented).ToArray() is { Length: > 0 } listeners)
            Soon(() => Say(Luck.Pick(listeners), SmallTalk.Line(TalkOccasion.RoomAnswer, Chance.Source.Next()), 0));
    }

    /// <summary>Anybody but the leader is told off.</summary>
    protected bool Leads(Member member)
    {
        if (member.RoleID != Leader) member.Link?.Send(Error(Problem.OnlyTheLeader));
        return member.RoleID == Leader;
    }

    protected void Kick(Member by, uint roleID)
    {
        if (Leads(by) && Find(roleID) is { } member && member != by) Remove(member);
    }

    /// <summary>Clients close their links for a match.</summary>
    public void KeepSeatsForMatch()
    {
        foreach (Member member in Members) member.KeptUntil = Age + Mode.Seconds + c_AfterMatch;
    }

    /// <summary>They have gone home from the match for which they left the room.</summary>
    bool KeepsMatesWaiting(Member member) =>
        World.MatchServer.IsHome(member.RoleID, c_WayBack, Age - member.LeftAt) && Members.Count(static mate => !mate.IsInvented) > 1;

    protected void Broadcast(CmdOrRpc record)
    {
        foreach (Member member in Members) member.Link?.Send(record);
    }

    protected PlayerPublicInfo PublicInfo(Member member) => World.Shown(member.RoleID);

    public void After(double seconds, Action plan) => m_Plans.Enqueue(plan, Age + seconds);

    /// <summary>Runs a plan after the second or two that a person needs.</summary>
    protected void Soon(Action plan) => After(1 + 1.5 * Engine.Chance.Source.NextDouble(), plan);

    void Say(Member member, string words, int bubbleID)
    {
        if (Find(member.RoleID) == member) Broadcast(new RpcTeamForward { fromRoleID = member.RoleID, buff = words, bubbleID = bubbleID });
    }
}
