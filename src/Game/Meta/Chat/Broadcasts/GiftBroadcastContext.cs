using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The gifts and the red packet that wait to be announced, and up to when the servers have told of them.</summary>
public class GiftBroadcastContext : Component
{
    /// <summary>Seconds after which a gift is no news any more.</summary>
    public const int EXPIRE_DURATION = 120;

    const int c_LobbyQuality = 4;

    static readonly string[] s_Pages = ["MySpaceUI", "SocialUI", "RanksUI"];
    static GiftBroadcastContext? s_Inst;

    /// <summary>Those that the player has given or got come first.</summary>
    readonly Queue<GiftBroadcastInfo> m_SpecialGifts = [], m_NormalGifts = [];

    /// <summary>The red packet has been announced in the lobby, in the chat.</summary>
    bool m_RedPacketsBroadcastRun, m_RedPacketsChatBroadcastRun;

    public static GiftBroadcastContext? Inst => Singleton.OrCreate(ref s_Inst);

    public RedPacketBroadcastInfo? RedPacketsBroadcast { get; private set; }
    public string RedPacketsBlessings { get; private set; } = "";

    public int LastBroadcastGiftTimestamp => GetPrefValueInt(nameof(LastBroadcastGiftTimestamp));
    public int LastBroadcastRedPacketTimestamp => GetPrefValueInt(nameof(LastBroadcastRedPacketTimestamp));
    public int LastMyGiftTimestamp => GetPrefValueInt(nameof(LastMyGiftTimestamp));

    public int Count => m_SpecialGifts.Count + m_NormalGifts.Count;
    public static bool HasGiftBroadcast => Inst?.Count > 0 && LobbyBroadcastEnable;

    /// <summary>Announcements pass over the home and a few pages, where nobody is busy.</summary>
    public static bool LobbyBroadcastEnable => UILobby.Current is { } lobby
        && (lobby.InHome || lobby.CurrentPage()?.Owner.Name is { } page && s_Pages.Any(name => page.Contains(name, StringComparison.Ordinal)));

    public static void Reset()
    {
        if (s_Inst.IfAlive() is not { } context) return;
        context.m_SpecialGifts.Clear();
        context.m_NormalGifts.Clear();
        context.RedPacketsBroadcast = null;
    }

    public bool CanShowRedPacketBroadcast() => RedPacketsBroadcast != null && !m_RedPacketsBroadcastRun && LobbyBroadcastEnable;

    public void OnGiftBroadcastRefresh(HttpResponseBeInvitedStatus news)
    {
        if (news.myRedPacks is [{ redPacket.id: not null } packet, ..])
        {
            (RedPacketsBroadcast, RedPacketsBlessings) = (packet, packet.blessings ?? "");
            m_RedPacketsBroadcastRun = m_RedPacketsChatBroadcastRun = false;
            SetPrefValue(nameof(LastBroadcastRedPacketTimestamp), packet.sendTimestamp);
            AddRedPacketTips(new RedPacketTipsVO { VO = packet.redPacket });
        }
        else if (m_RedPacketsBroadcastRun && m_RedPacketsChatBroadcastRun) RedPacketsBroadcast = null;

        foreach (GiftBroadcastInfo gift in news.gifts ?? []) Enqueue(m_NormalGifts, gift);
        if (news.gifts is [.., { } lastOfOthers]) SetPrefValue(nameof(LastBroadcastGiftTimestamp), lastOfOthers.time);

        foreach (GiftRecord gift in news.myGifts ?? [])
            OnSpecialGiftBroadcast(new GiftBroadcastInfo
            {
                giftID = gift.giftID, giftNum = gift.giftNum, giverInfo = gift.giverInfo, receiverName = gift.receiverName,
                thanks = gift.thanks, time = gift.time,
                receiverID = LocalDataCenter.MyRoleID,
            });
        if (news.myGifts is [.., { } lastOfMine]) SetPrefValue(nameof(LastMyGiftTimestamp), lastOfMine.time);
    }

    public void OnSpecialGiftBroadcast(GiftBroadcastInfo gift) => Enqueue(m_SpecialGifts, gift);

    /// <summary>The next gift to announce. Those before it that are too old or too plain are dropped.</summary>
    public GiftBroadcastInfo? Dequeue() => GetValidGift(m_SpecialGifts) ?? GetValidGift(m_NormalGifts);

    /// <summary>The lobby and the chat each get it once.</summary>
    public RedPacketBroadcastInfo? TakeRedPacket(bool forChat)
    {
        ref bool run = ref forChat ? ref m_RedPacketsChatBroadcastRun : ref m_RedPacketsBroadcastRun;
        if (run || RedPacketsBroadcast == null) return null;
        run = true;
        return RedPacketsBroadcast;
    }

    protected override void OnCreated()
    {
        UIScope life = new(this);
        life.Listen<HttpResponseBeInvitedStatus>(ref OnBeInvitedStatusChanged, OnGiftBroadcastRefresh);
        life.Listen<GiftBroadcastInfo>(ref OnSendGiftSuccess, OnSpecialGiftBroadcast);
        // Who has opened it in the chat isn't called to it in the lobby afterwards.
        life.Listen(ref RedPacketContext.OnRedPacketStateChanged, (id, state) =>
        {
            if (id == RedPacketsBroadcast?.redPacket.id && state != RedPacketState.Unreceived) RedPacketsBroadcast = null;
        });
    }

    /// <summary>The chat tells of every gift, the lobby only of great ones.</summary>
    static bool IsUsable(GiftBroadcastInfo gift) =>
        RelayChatUI.IsShown || LocalResources.GiftTable.Find(gift.giftID)?.Quality >= c_LobbyQuality && LobbyBroadcastEnable;

    static void Enqueue(Queue<GiftBroadcastInfo> queue, GiftBroadcastInfo gift)
    {
        if (IsUsable(gift)) queue.Enqueue(gift);
    }

    static GiftBroadcastInfo? GetValidGift(Queue<GiftBroadcastInfo> queue)
    {
        while (queue.TryDequeue(out GiftBroadcastInfo? gift))
            if ((long)UtcTimeStamp.Now - gift.time < EXPIRE_DURATION && IsUsable(gift)) return gift;
        return null;
    }
}
