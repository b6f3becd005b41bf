using Game;
using GameMessages;
using LightNet;

namespace Backend;

// The public channels and those of the guilds. Everybody in one hears every line, its speaker too.
sealed partial class ChatRelay
{
    /// <summary>The channel of those who come from no province.</summary>
    public const int Square = 99;

    const int c_LivenessForTalking = 5;

    /// <summary>So many lines are kept of a channel, and of all together.</summary>
    const int c_Kept = 30, c_KeptInAll = 300;
    const string c_TalkedInGuild = "guild chat";

    readonly Dictionary<uint, ChatChannel> m_Channels = [];

    /// <summary>Each with how busy it is, from 0 to 2.</summary>
    public HttpResponseGetChatChannelInfos Channels(HttpRequestGetChatChannelInfos request) => new()
    {
        servers = [.. LocalResources.ChatAreaChannelTable.Select(static row => new ChatChannelInfo
        {
            channelMaskID = row.Id, type = row.Id == Square ? 2 : People.Trait((uint)row.Id, "busy", 6) / 4,
        })],
    };

    public HttpResponseIRCChannelServer FindChannel(HttpRequestIRCChannelServer request)
    {
        int wanted = request.channelMaskID != 0 ? request.channelMaskID : Me.chatChannel != 0 ? Me.chatChannel : request.regionID;
        int mask = LocalResources.ChatAreaChannelTable.Find(wanted)?.Id ?? Square;
        // A lookup after a break names the region, too, and is no choice.
        if (request is { channelMaskID: not 0, regionID: 0 }) Me.chatChannel = mask;
        return Invite(ConversationType.Channel, (uint)mask, mask);
    }

    public HttpResponseIRCChannelServer FindGuildChannel(HttpRequestIRCUnionServer request) =>
        World.Guilds.Mine is { } guild && guild.jobs.ContainsKey(Me.roleID)
            ? Invite(ConversationType.Union, ChatChannel.FirstOfGuilds + (uint)guild.id, guild.id) : throw new Refusal(Problem.NotAllowed);

    /// <summary>The first word of a day counts for the guild.</summary>
    public HttpResponseUnionChatLiveness Talked(HttpRequestUnionChatLiveness request)
    {
        if (World.Guilds.Mine == null || Me.Today(c_TalkedInGuild) > 0) return new();
        Me.CountToday(c_TalkedInGuild);
        World.Guilds.AddLiveness(Me, c_LivenessForTalking);
        return new();
    }

    public void Register(Peer peer, CmdRelayChatChannelRegister register)
    {
        Pass pass = Admit(peer, register.roleID, register.authKey, toChannel: true, HearInChannel);
        if (!pass.Channel!.IsGuild) SendPast(pass, since: 0);
    }

    /// <summary>Tells a player's guild what they have done. A refusal can't take it back, so call it last.</summary>
    public void TellGuild(Account member, ChatType type, int[]? numbers = null, string[]? words = null)
    {
        if (World.Guilds.Find(member.info.curUnionID) is not { } guild) return;
        guild.Tell(member.roleID, type, numbers?.ElementAtOrDefault(0) ?? 0, numbers?.ElementAtOrDefault(1) ?? 0, words?.FirstOrDefault() ?? "");
        Say(Channel(ChatChannel.FirstOfGuilds + (uint)guild.id), Line(member.roleID, Custom(type, numbers, words)));
    }

    /// <summary>Asks guild members into a team. Each gets a line with a key of their own, so it is not told to those who come later.</summary>
    public void InviteToTeam(uint host, IEnumerable<uint> guests, Room room)
    {
        foreach (uint guest in guests.Append(host))
            LinkOf(guest, ConversationType.Union)?.Send(
                Line(host, Custom(ChatType.UNION_TEAM_INVITE, [room.ID, World.Links.TcpPort, Now], [World.Links.Host, room.KeyFor(guest)])));
    }

    /// <summary>Tells all public channels of something that a player has done, as news without a sender.</summary>
    public void TellEverybody(uint about, ChatType type, params int[] numbers)
    {
        foreach (ChatChannel channel in m_Channels.Values.Where(static channel => !channel.IsGuild)) Say(channel, News(about, type, numbers), about);
    }

    /// <summary>Shows a guild's members what concerns all of them, as news without a sender. The guild's own list of news is not written.</summary>
    public void ShowToGuild(Guild guild, ChatType type, params int[] numbers) =>
        Say(Channel(ChatChannel.FirstOfGuilds + (uint)guild.id), News(guild.Leader(), type, numbers), guild.Leader());

    static string Custom(ChatType type, int[]? numbers = null, string[]? words = null) =>
        new CustomChat { chatType = type, parameter = numbers ?? [], stringParameter = words ?? [] }.ToMessageText();

    HttpResponseIRCChannelServer Invite(ConversationType kind, uint channelID, int mask) => new()
    {
        ip = World.Links.Host, port = World.Links.TcpPort, channelID = channelID, channelMaskID = mask, timeStamp = Now,
        authKey = Issue(kind, Channel(channelID)).Key,
    };

    ChatChannel Channel(uint id)
    {
        if (!m_Channels.TryGetValue(id, out ChatChannel? channel)) m_Channels[id] = channel = new ChatChannel(id);
        return channel;
    }

    void HearInChannel(Pass pass, CmdOrRpc record)
    {
        (ChatChannel channel, Peer link) = (pass.Channel!, pass.Link!);
        if (!Belongs(pass)) link.Close();
        else if (record is CmdRelayChatUnionLastMessageTime known) SendPast(pass, known.time);
        else if (record is CmdRelayChatChannelForward said)
        {
            if (CountLine(pass.RoleID) is var muted && muted > Now) link.Send(new RpcRelayChatChannelForbid { timeStamp = muted });
            else if (MaySay(pass, said.isVocal, said.length, said.data))
            {
                RpcRelayChatChannelReceive line = Line(pass.RoleID, said.data);
                (line.isVocal, line.length, line.bubbleId) = (said.isVocal, said.length, BubbleOf(pass.RoleID, said.bubbleId));
                // A packet is kept as such.
                if (IsPacket(line.data)) Tell(channel, line);
                else Say(channel, line);
                AnswerInChannel(channel, line);
            }
        }
    }

    bool Belongs(Pass pass) => !pass.Channel!.IsGuild || World.Guilds.Find(pass.Channel.GuildID)?.jobs.ContainsKey(pass.RoleID) == true;

    RpcRelayChatChannelReceive Line(uint roleID, string text) => new()
    {
        roleID = roleID, playerInfo = World.Shown(roleID), data = text, length = text.Length, timeStamp = Now,
        bubbleId = People.Has(roleID) ? SmallTalk.BubbleOf(roleID) : World.Info(roleID).currentBubbleBox,
    };

    RpcRelayChatChannelReceive News(uint about, ChatType type, int[] numbers)
    {
        RpcRelayChatChannelReceive news = Line(about, Custom(type, numbers));
        news.roleID = 0;
        return news;
    }

    /// <summary>Says something that is kept.</summary>
    /// <param name="channel">Where it is said.</param>
    /// <param name="line">What is said.</param>
    /// <param name="about">Whom it is about, for news without a sender.</param>
    void Say(ChatChannel channel, RpcRelayChatChannelReceive line, uint about = 0)
    {
        World.Change(() => Keep(new SaidLine
        {
            channel = channel.ID, roleID = about == 0 ? line.roleID : about, isNews = about != 0, isVocal = line.isVocal, data = line.data,
            length = line.length, time = line.timeStamp, bubble = line.bubbleId,
        }), canWait: true);
        Tell(channel, line);
    }

    bool Keep(SaidLine line)
    {
        List<SaidLine> said = World.State.said;
        said.Add(line);
        if (said.Count(other => other.channel == line.channel) > c_Kept) said.Remove(said.Find(other => other.channel == line.channel)!);
        if (said.Count > c_KeptInAll) said.RemoveAt(0);
        return true;
    }

    /// <summary>Who comes in finds a conversation under way, and the red packets that are still to be had.</summary>
    void SendPast(Pass pass, int since)
    {
        ChatChannel channel = pass.Channel!;
        IEnumerable<RpcRelayChatChannelReceive> said = World.State.said.Where(line => line.channel == channel.ID).Select(kept =>
        {
            RpcRelayChatChannelReceive line = Line(kept.roleID, kept.data);
            (line.isVocal, line.length) = (kept.isVocal, kept.length);
            (line.timeStamp, line.bubbleId) = (kept.time, kept.bubble);
            if (kept.isNews) line.roleID = 0;
            return line;
        });
        IEnumerable<RpcRelayChatChannelReceive> packets = World.Change(() => World.RedPackets.In(channel, pass.RoleID), canWait: true).Select(envelope =>
        {
            RpcRelayChatChannelReceive line = Line(envelope.sender, Custom(ChatType.REDPACKET, null, [Json.Write(envelope.packet)]));
            line.timeStamp = envelope.sentAt;
            return line;
        });
        foreach (RpcRelayChatChannelReceive line in said.Concat(packets).Concat(Talk(channel).Take(c_PastLines)).OrderBy(static line => line.timeStamp))
        {
            line.channelID = channel.ID;
            if (line.timeStamp > since) pass.Link!.Send(line);
        }
    }

    /// <summary>Tells everybody in the channel what is kept elsewhere.</summary>
    void Tell(ChatChannel channel, RpcRelayChatChannelReceive line)
    {
        line.channelID = channel.ID;
        foreach (Pass pass in m_Passes.Values)
            if (pass.Channel == channel && pass.Link is { IsOpen: true } link && Belongs(pass)) link.Send(line);
    }
}
