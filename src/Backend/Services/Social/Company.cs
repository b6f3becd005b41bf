using Game;
using GameMessages;

namespace Backend;

/// <summary>
/// What the invented people do for a player who stays in the lobby: they follow back, and every few minutes one of them thinks of the player.
/// </summary>
sealed class Company : Service
{
    const int c_ShortestPause = 240, c_LongestPause = 480, c_MatchFriendship = 5;

    readonly Dictionary<uint, int> m_NextVisit = [];

    /// <summary>Who has come online, by the player who is to hear of it.</summary>
    readonly Dictionary<uint, uint> m_Arrivals = [];

    public override IEnumerable<ModuleState> States() => !m_Arrivals.TryGetValue(Me.roleID, out uint player) ? []
        : player == Me.partner ? [new(ModuleType.NEW_CP_LOGIN, 1)] : [new(ModuleType.NEW_SUBSCRIBE_LOGIN, (int)player)];

    /// <summary>The client has had all states, so an arrival is no news any more.</summary>
    public void ForgetArrival() => m_Arrivals.Remove(Me.roleID);

    /// <summary>Two of three follow back, each after a little while.</summary>
    public void Court(uint person)
    {
        if (!Me.fans.Contains(person) && FollowsBack(person, Me.roleID))
            Me.followsBackAt[person] = UtcTimeStamp.LocalNow() + 8 + People.Trait(person, "follows back after", 40);
    }

    public static bool FollowsBack(uint person, uint player) => People.IsActive(person) && People.Trait(person, $"follows {player}", 3) > 0;

    /// <summary>The lobby asks for news.</summary>
    public void Keep()
    {
        int now = UtcTimeStamp.LocalNow();
        foreach (uint person in Me.followsBackAt.Where(due => due.Value <= now).Select(static due => due.Key).ToArray())
        {
            Me.followsBackAt.Remove(person);
            if (!Me.follows.Contains(person)) continue;
            World.Follow(person, Me.roleID);
            if (People.Trait(person, "greets a new friend", 2) == 0) World.Chat.Write(person, Me.roleID, SmallTalk.Line(TalkOccasion.NewFriend, now));
        }
        foreach (uint person in Me.giftsBackAt.Where(due => due.Value <= now).Select(static due => due.Key).ToArray())
        {
            Me.giftsBackAt.Remove(person);
            GiftWall.GiveTrifle(World, person, Me.roleID);
        }
        if (World.Presence.See(Me.roleID))
        {
            foreach (Account fan in Me.fans.Select(World.Account).OfType<Account>()) TellOfLogin(fan, Me.roleID);
            m_NextVisit[Me.roleID] = now + c_ShortestPause;
        }
        TellOfExpected();
        if (now < m_NextVisit.GetValueOrDefault(Me.roleID)) return;
        m_NextVisit[Me.roleID] = now + Chance.Source.Next(c_ShortestPause, c_LongestPause);
        Visit();
    }

    /// <summary>The player's match is over. Friends who were in it have grown closer.</summary>
    public void Meet(IEnumerable<uint> players)
    {
        World.Presence.See(Me.roleID);
        Me.met = [.. players.Where(roleID => roleID != Me.roleID && World.Knows(roleID))];
        Me.seenStrangers = 0;
        // A real friend's own match does the same for them.
        foreach (uint friend in Me.met.Intersect(Me.Friends)) Me.Remember(friend, Me.roleID, Kindness.Match, c_MatchFriendship, 1);
    }

    /// <summary>A friend who gets flowers writes a word of thanks, once a day.</summary>
    public void ThankForFlowers(uint person)
    {
        string thanked = $"thanks of {person}";
        if (!People.Has(person) || !Me.Friends.Contains(person) || Me.Today(thanked) > 0) return;
        Me.CountToday(thanked);
        World.Chat.Write(person, Me.roleID, SmallTalk.Line(TalkOccasion.Flowers, Calendar.Today + People.Trait(person, "thanks", 1000)));
    }

    /// <summary>One at a time, and each once a day.</summary>
    void TellOfExpected()
    {
        if (m_Arrivals.ContainsKey(Me.roleID)) return;
        uint expected = Me.subscribed.Append(Me.partner)
            .FirstOrDefault(person => People.Has(person) && People.Status(person) == OnlineStatus.ONLINE && Me.Today(Came(person)) == 0);
        if (expected == 0) return;
        Me.CountToday(Came(expected));
        TellOfLogin(Me, expected);
    }

    /// <summary>Who is there when the player begins to wait for them needs no bell.</summary>
    public void Expect(uint person)
    {
        if (World.Presence.Status(person) == OnlineStatus.ONLINE) Me.CountToday(Came(person));
    }

    static string Came(uint person) => $"{person} came online";

    void Visit()
    {
        uint[] there = [.. People.RoleIDs.Where(static person => People.Status(person) == OnlineStatus.ONLINE)];
        uint[] friends = [.. there.Intersect(Me.Friends)], strangers = [.. there.Except(Me.fans)];
        if (friends.Length == 0 || Luck.In100(20))
        {
            if (strangers.Length > 0) World.Follow(Luck.Pick(strangers), Me.roleID);
            return;
        }
        uint friend = Luck.Pick(friends);
        if (Luck.In100(20)) GiftWall.GiveTrifle(World, friend, Me.roleID);
        else if (Luck.In100(50)) World.Bouquets.Give(friend, Me.roleID, 1 + Chance.Source.Next(3));
        else if (Luck.In100(40)) World.Chat.Write(friend, Me.roleID, SmallTalk.Line(TalkOccasion.Greeting, UtcTimeStamp.LocalNow()));
        else if (Me.info.bestGrade >= Gates.CustomRooms && World.Rooms.Of(Me.roleID) == null && Luck.In100(25)) World.CustomRooms.InviteFrom(friend, Me.roleID);
        else if (Me.info.publicInfo.grade >= Gates.Royale && World.Rooms.Of(Me.roleID) == null && Luck.In100(25))
            World.Rooms.InviteFrom(friend, Me.roleID, TeamRoyale.ModeFor(RoyaleOfTheDay));
        else if (Me.info.publicInfo.grade >= Gates.Teams && World.Rooms.Of(Me.roleID) == null && Luck.In100(60)) World.Rooms.InviteFrom(friend, Me.roleID);
        else if (Me.info.publicInfo.grade >= Gates.Teams) World.Invitations.File(friend, Me.roleID);
    }

    /// <summary>The variant of today's royale, on the days that have one for which the player is good enough.</summary>
    SpecialGameType RoyaleOfTheDay => GameMode.All.Find(mode => mode is { PlayMode: GamePlayMode.BATTLEROYALE, HasTeams: true, Day: > 0 }
        && World.Calendar.SecondsLeft(mode) > 0 && Me.info.bestGrade >= mode.Grade)?.SpecialType ?? SpecialGameType.DEFAULT;

    /// <summary>Only those who are there hear of it.</summary>
    public void TellOfLogin(Account listener, uint player)
    {
        if ((listener.partner == player || listener.subscribed.Contains(player)) && World.Presence.Status(listener.roleID) == OnlineStatus.ONLINE)
            m_Arrivals[listener.roleID] = player;
    }
}
