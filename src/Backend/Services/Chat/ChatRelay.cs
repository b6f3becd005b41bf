using Game;
using GameMessages;
using LightNet;

namespace Backend;

/// <summary>
/// The chat's relay. A player gets a key over the web and shows it on a link; of all else that a link says about who speaks, nothing is believed.
/// </summary>
sealed partial class ChatRelay : Service
{
    /// <summary>Three heartbeats are missing.</summary>
    const double c_LongestSilence = 125;
    const int c_LongestText = 600, c_LongestCustomChat = 1000, c_LongestVoice = 600_000;

    /// <summary>The rate limit: who says more than this in the channels within so many seconds is muted for a while.</summary>
    const int c_MostLines = 10, c_FloodSeconds = 10, c_MuteSeconds = 120;

    /// <summary>A player's right to one link, and that link while it stands.</summary>
    sealed class Pass(uint roleID, string login, ChatChannel? channel)
    {
        public readonly string Key = Tokens.New();

        public uint RoleID => roleID;
        public string Login => login;

        /// <summary>Null for private messages.</summary>
        public ChatChannel? Channel => channel;
        public Peer? Link { get; set; }

        /// <summary>How many of the messages that wait for the player have been sent on this link.</summary>
        public int Delivered { get; set; }
    }

    /// <summary>When a player's latest lines were said, and until when no more may be.</summary>
    sealed class Speaker
    {
        public readonly Queue<int> Times = [];
        public int MutedUntil;
    }

    readonly Dictionary<(uint RoleID, ConversationType Kind), Pass> m_Passes = [];
    readonly Dictionary<uint, Speaker> m_Speakers = [];

    static int Now => UtcTimeStamp.LocalNow();

    public void Blocked(HttpRequestShieldChatInfo report) { }

    public override void Pump(double seconds)
    {
        foreach (Pass pass in m_Passes.Values)
            if (pass.Link is { Silence: > c_LongestSilence }) pass.Link.Close();
        SendDueAnswers();
        LetPeopleTalk();
    }

    /// <summary>The link of the pass before it is of no more use.</summary>
    Pass Issue(ConversationType kind, ChatChannel? channel)
    {
        m_Passes.GetValueOrDefault((Me.roleID, kind))?.Link?.Close();
        return m_Passes[(Me.roleID, kind)] = new Pass(Me.roleID, Me.key, channel);
    }

    /// <summary>A key opens one link, once.</summary>
    Pass Admit(Peer peer, uint roleID, string key, bool toChannel, Action<Pass, CmdOrRpc> hear)
    {
        Pass? pass = m_Passes.Values.FirstOrDefault(pass => pass.RoleID == roleID && pass.Channel != null == toChannel
            && Tokens.Same(pass.Key, key));
        if (pass is not { Link: null } || peer.IsDatagram) throw new Refusal(Problem.LoginExpired);
        pass.Link = peer;
        peer.OnRecord = record =>
        {
            if (record is CmdRelayChatChannelDeregister or CmdRelayChatPeerDeregister || World.Account(roleID)?.key != pass.Login) peer.Close();
            else hear(pass, record);
        };
        return pass;
    }

    public Peer? LinkOf(uint roleID, ConversationType kind) => m_Passes.GetValueOrDefault((roleID, kind))?.Link is { IsOpen: true } link ? link : null;

    /// <summary>Counts a line. Answers until when the player is muted, which is in the past for those who may speak.</summary>
    int CountLine(uint roleID)
    {
        if (!m_Speakers.TryGetValue(roleID, out Speaker? speaker)) m_Speakers[roleID] = speaker = new Speaker();
        if (speaker.MutedUntil > Now) return speaker.MutedUntil;
        speaker.Times.Enqueue(Now);
        if (speaker.Times.Count > c_MostLines && Now - speaker.Times.Dequeue() < c_FloodSeconds) speaker.MutedUntil = Now + c_MuteSeconds;
        return speaker.MutedUntil;
    }

    /// <summary>News are the servers' to tell, and so are horns. An emotion and a red packet must be the player's own, and a clip lie in the storage.</summary>
    bool MaySay(Pass pass, bool isVocal, int length, string data, uint listener = 0)
    {
        if (LocalPlayerDatabase.IsAudio(data) && !data.Split('#')[^1].StartsWith(World.Address + FileStore.Path, StringComparison.Ordinal)) return false;
        if (!ConversationMessageExtensions.IsCustomChat(data))
            return data.Length is > 0 and <= c_LongestText && (!isVocal || length is > 0 and <= c_LongestVoice);
        return !isVocal && data.Length <= c_LongestCustomChat && ConversationMessageExtensions.ToCustomChat(data) switch
        {
            { chatType: ChatType.NORMAL, parameter: [], stringParameter: [{ Length: > 0 and <= c_LongestText }] } => true,
            { chatType: ChatType.EMOTION, parameter: [var id] } =>
                Array.Exists(World.Info(pass.RoleID).emotionOwned, owned => owned.id == id && owned.expiredTimeLeft != 0),
            { chatType: ChatType.REDPACKET, stringParameter: [{ } packet] } =>
                World.Change(() => World.RedPackets.Post(pass.RoleID, Json.TryRead<RedPacket>(packet), PacketsOf(pass), pass.Channel?.MaskID ?? listener)),
            _ => false,
        };
    }

    static bool IsPacket(string data) => ConversationMessageExtensions.ToCustomChat(data) is { chatType: ChatType.REDPACKET };

    static RedPacketType PacketsOf(Pass pass) =>
        pass.Channel == null ? RedPacketType.Single : pass.Channel.IsGuild ? RedPacketType.Union : RedPacketType.Group;

    int BubbleOf(uint roleID, int claimed) => Array.Exists(World.Info(roleID).bubbleBoxesOwned, bubble => bubble.id == claimed && bubble.isValid) ? claimed : 0;
}
