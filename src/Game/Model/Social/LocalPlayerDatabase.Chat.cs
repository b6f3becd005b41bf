using GameMessages;

namespace Game;

// Red packets to point out, and the chat's channels.
public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnRedPacketChanged;
    public static VoidCallback? OnRefreshChatChannelChanged;
    public static VoidCallback? OnChatChannelChanged;
    public static ObjectCallback<ConversationMessageData>? OnTableSystemChatReceived;

    public static HttpResponseGetChatChannelInfos? ChatChannelInfos;
    [PerLogin] public static readonly List<RedPacketTipsVO> RedPacketTipsList = [];
    public static int CurrChannelMaskId;

    /// <summary>The channel that the chat opens for a red packet.</summary>
    public static ChannelMode ChannelMode = ChannelMode.None;

    public static void AddRedPacketTips(RedPacketTipsVO redPacketVO)
    {
        if (RedPacketTipsList.Exists(tip => tip.VO.id == redPacketVO.VO.id)) return;
        RedPacketTipsList.Add(redPacketVO);
        OnRedPacketChanged.Raise();
    }

    public static void DelectRedPacketTips(string redPacketID)
    {
        int index = RedPacketTipsList.FindLastIndex(tip => tip.VO.id == redPacketID);
        if (index < 0) return;
        RedPacketTipsList.RemoveAt(index);
        OnRedPacketChanged.Raise();
    }

    /// <summary>The red packet to point out to the player: an official one that was not played yet, or another player's for many.</summary>
    public static RedPacketTipsVO? TryGetRedPacketTips() =>
        RedPacketTipsList.Find(static tip => Has(tip, RedPacketParameterType.Official) ? !tip.IsPlay : IsForMany(tip));

    /// <summary>The first other player's red packet of a kind.</summary>
    public static RedPacketTipsVO? TryGetRedPacketTips(RedPacketType type) =>
        RedPacketTipsList.Find(tip => tip.VO.type == type && !Has(tip, RedPacketParameterType.Official) && IsForMany(tip));

    public static RedPacketTipsVO? TryGetCurrRedPacketRain() =>
        RedPacketTipsList.Find(static tip => !tip.IsPlay && Has(tip, RedPacketParameterType.RedPacketRain));

    static bool Has(RedPacketTipsVO tip, int flag) => RedPacketParameterType.TestFlag(tip.VO.flag, flag);

    static bool IsForMany(RedPacketTipsVO tip) =>
        tip.VO.type != RedPacketType.Single && !(tip.MessageData != null && LocalDataCenter.IsMyRoleID(tip.MessageData.roleID));

    public static GameAsyncCallback? RefreshChatChannel() =>
        Ask(new HttpRequestGetChatChannelInfos(), static answer => ChatChannelInfos = answer,
            static () => OnRefreshChatChannelChanged.Raise());

    /// <summary>An owned chat bubble.</summary>
    public static BubbleBoxMsgInfo? GetMsgInfo(int id) => ArrayUtility.Find(OwnedBubbles(PlayerInfo), bubble => bubble.id == id);
}
