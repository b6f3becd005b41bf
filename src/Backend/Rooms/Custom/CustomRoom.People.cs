namespace Backend;

// What the invented people do in a room.
sealed partial class CustomRoom
{
    /// <summary>
    /// Seconds for which an invented leader waits once all are ready, and between two strangers who drop in: one has come by the time that the next
    /// is asked, or they would take a seat too many.
    /// </summary>
    const double c_InventedStart = 8, c_BetweenStrangers = 3;

    /// <summary>Seconds between two who come into a room without players, or leave it.</summary>
    const int c_ShortestStay = 10, c_LongestStay = 40;

    /// <summary>Once there are enough for a start, strangers leave the other seats to those who are invited.</summary>
    const float c_StrangersShare = .6f;

    /// <summary>Counts the times that everybody was ready, so that a start which was planned before somebody thought again comes to nothing.</summary>
    int m_Readiness;
    bool m_WasReady;

    /// <summary>The age that it reaches without any real member.</summary>
    public double Patience { get; set; }

    /// <summary>Seats the invented leader and so many others, all ready.</summary>
    public void Populate(int members, bool playing)
    {
        foreach (uint person in Strangers().Prepend(Leader).Distinct().Take(members).ToArray()) Sit(person)?.IsReady = true;
        if (playing) Start();
    }

    /// <summary>Until a player is there, people come and go: the numbers in the list of rooms would stand still.</summary>
    public void Stir() => After(Chance.Source.Next(c_ShortestStay, c_LongestStay), () =>
    {
        if (!IsPlaying && !HasRealMembers)
        {
            Member[] guests = [.. Players.Where(player => player.RoleID != Leader)];
            int free = Enumerable.Range(0, options.Players).Count(seat => Seats[seat] == null && !IsKept(seat));
            // One seat stays free for a player.
            bool comes = guests.Length < options.FewestPlayers || free > 1 && Chance.Source.Next(2) == 0;
            if (!comes) Remove(Luck.Pick(guests));
            else if (Strangers().FirstOrDefault() is > 0 and var person) Sit(person)?.IsReady = true;
        }
        Stir();
    });

    /// <summary>A room without a password is found by strangers, one after another.</summary>
    public void Advertise() => After(c_BetweenStrangers, () =>
    {
        if (password != "" || IsPlaying) return;
        int enough = Math.Max(options.FewestPlayers, (int)(options.Players * c_StrangersShare));
        int taken = Enumerable.Range(0, options.Players).Count(seat => Seats[seat] != null || Age < Patience && IsKept(seat));
        if (taken < enough && Strangers().FirstOrDefault() is > 0 and var person) Ask(person);
        Advertise();
    });

    /// <summary>Nobody's friend: those come when they are invited.</summary>
    IEnumerable<uint> Strangers() => People.Shuffled.Except(World.Account(Leader)?.Friends ?? []).Where(person => Find(person) == null);

    void WakeInventedLeader()
    {
        bool ready = People.Has(Leader) && !IsPlaying && HasRealMembers && WhyNotStart() == null;
        if (ready == m_WasReady) return;
        m_WasReady = ready;
        int readiness = ++m_Readiness;
        if (!ready) return;
        After(c_InventedStart, () =>
        {
            if (readiness == m_Readiness) Start();
        });
    }
}
