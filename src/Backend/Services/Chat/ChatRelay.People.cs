using Game;
using GameMessages;

namespace Backend;

// The invented people talk among themselves while somebody listens, and answer when they are spoken to.
sealed partial class ChatRelay
{
    /// <summary>Seconds between two lines about one subject, and until an answer has been typed.</summary>
    const int c_BetweenLines = 9, c_TypingSeconds = 3;

    /// <summary>From one subject to the next there is time for so many lines. Guilds are quieter.</summary>
    const int c_TurnsOfSubject = 8, c_TurnsInGuild = 26;
    const int c_PastLines = 9;

    /// <summary>Seconds between two red packets of theirs, and between two horns, in whichever public channels somebody listens meanwhile.</summary>
    const int c_BetweenTreats = 3600, c_BetweenHorns = 600;

    readonly PriorityQueue<Action, double> m_Typing = new();
    double m_NextTreat, m_NextHorn;

    /// <summary>Friends have written while the player was away.</summary>
    public override void AddSampleData()
    {
        int time = Now - UtcTimeStamp.HOURSECOND;
        foreach ((uint friend, string[] lines) in Me.Friends.Zip(SmallTalk.Letters))
            Me.waitingChat.AddRange(lines.Select(text => Entry(friend, text, time += 100)));
        (Me.info.normalHornNum, Me.info.unionRecruitHornNum) = (2, 1);
        Me.info.emotionOwned = Array.FindAll(Me.info.emotionOwned, static emotion =>
            LocalResources.EmotionTable.Find(emotion.id)?.Charm == 0 || emotion.id % 2 == 1);
    }

    static RelayChatPeerEntryInfo Entry(uint from, string text, int time) =>
        new() { roleID = from, data = text, length = text.Length, timeStamp = time, bubbleId = SmallTalk.BubbleOf(from) };

    void LetPeopleTalk()
    {
        double now = World.Links.Now;
        while (m_Typing.TryPeek(out _, out double due) && due <= now) m_Typing.Dequeue()();
        foreach (Pass pass in m_Passes.Values)
        {
            if (pass is not { Channel: { } channel, Link.IsOpen: true }) continue;
            int turn = Now / c_BetweenLines;
            if (channel.Turn != turn && Talk(channel).FirstOrDefault() is { } line && line.timeStamp == turn * c_BetweenLines) Tell(channel, line);
            channel.Turn = turn;
            if (channel.IsGuild) continue;
            if (IsDue(ref m_NextTreat, c_BetweenTreats, now)) Treat(channel);
            if (IsDue(ref m_NextHorn, c_BetweenHorns, now)) Recruit();
        }
    }

    /// <summary>Whether it is time again. Who has only just come in is left alone, and then waits less.</summary>
    static bool IsDue(ref double next, int pause, double now)
    {
        if (next > now) return false;
        bool isFirst = next == 0;
        next = now + (isFirst ? pause / 4 : pause);
        return !isFirst;
    }

    /// <summary>A guild with room looks for members, so loudly that everybody hears it.</summary>
    void Recruit()
    {
        Guild[] open = [.. World.Guilds.InOrder.Where(static guild => guild.Host() != 0 && guild.jobs.Count < Guild.MostMembers)];
        if (open.Length > 0 && open[Now % open.Length] is { } guild)
            Blow(guild.Host(), HornType.UnionRecruit, guild.id, StringUtility.Format(SmallTalk.Line(TalkOccasion.Recruitment, Now), guild.name));
    }

    void Treat(ChatChannel channel)
    {
        if (PeopleIn(channel, Now) is not { Length: > 0 } people) return;
        uint person = people[Now % people.Length];
        Tell(channel, Line(person, Custom(ChatType.REDPACKET, null, [Json.Write(World.Change(() => World.RedPackets.Treat(person, channel.MaskID)))])));
    }

    /// <summary>
    /// What the invented people have said among themselves, the latest first. The clock alone says who speaks of what, so that it is the same whenever
    /// somebody comes in, and nobody has to keep it.
    /// </summary>
    IEnumerable<RpcRelayChatChannelReceive> Talk(ChatChannel channel)
    {
        int length = c_BetweenLines * (channel.IsGuild ? c_TurnsInGuild : c_TurnsOfSubject), latest = Now / length;
        for (int number = latest; number > latest - c_PastLines; number--)
        {
            int begin = number * length;
            if (PeopleIn(channel, begin) is not { Length: > 1 } people) continue;
            foreach ((int turn, (uint roleID, string text)) in SmallTalk.Subject(channel.IsGuild,
                number + People.Trait(channel.ID, "subject", 1000), people, World.People).Index().Reverse())
            {
                if (begin + turn * c_BetweenLines > Now) continue;
                RpcRelayChatChannelReceive line = Line(roleID, text);
                line.timeStamp = begin + turn * c_BetweenLines;
                yield return line;
            }
        }
    }

    /// <summary>Some of those who are there, in an order of the channel's own.</summary>
    uint[] PeopleIn(ChatChannel channel, int time) =>
    [
        .. (channel.IsGuild ? World.Guilds.Find(channel.GuildID)?.Regulars() ?? [] : People.Active)
            .Where(roleID => People.Status(roleID, time) == OnlineStatus.ONLINE).OrderBy(roleID => People.Trait(roleID, $"channel {channel.ID}", 1000)).Take(12),
    ];

    /// <summary>Only what they have something to say about: two players may be talking with each other.</summary>
    void AnswerInChannel(ChatChannel channel, RpcRelayChatChannelReceive heard)
    {
        if (heard.isVocal || SmallTalk.AnswerTo(heard.data, Now) is not { Length: > 0 } answer || PeopleIn(channel, Now) is not { Length: > 0 } people) return;
        m_Typing.Enqueue(() => Say(channel, Line(people[Now % people.Length], answer)), World.Links.Now + c_TypingSeconds);
    }

    void AnswerInPrivate(uint person, uint player, CmdRelayChatPeerForward heard)
    {
        string answer = heard.isVocal ? SmallTalk.Line(TalkOccasion.Voice, Now) : SmallTalk.AnswerTo(heard.data, Now);
        Write(person, player, answer != "" ? answer : SmallTalk.Line(TalkOccasion.Anything, Now, heard.data));
    }

    /// <summary>Has an invented person write to a player, who gets it when it has been typed. Who isn't there writes nothing.</summary>
    public void Write(uint person, uint player, string text)
    {
        if (People.Status(person) != OnlineStatus.OFFLINE)
            m_Typing.Enqueue(() => Whisper(player, Entry(person, text, Now)), World.Links.Now + c_TypingSeconds);
    }
}
