using GameMessages;

namespace Game;

/// <summary>The lobby's banners for great gifts and for red packets. They wait until the lobby has been calm for a moment.</summary>
public class BroadcastPanel : Component
{
    /// <summary>Seconds.</summary>
    public int ShowDuration = 4, StartShowDelay = 2;
    public GiftBroadcastItem m_GiftItem;
    public RedPacketBroadcastItem m_RedPacketItem;

    int m_LastStopShowTimestamp;

    public static BroadcastPanel? Inst { get => field.IfAlive(); private set; }

    static bool CanShow => !RelayChatUI.IsShown && InGameScene.Inst == null && !LobbyMenu.IsAnyUnfolded && !MarqueeManager.NormalChannelDisplaying
        && StartGameUI.Inst is not { m_Objects.ActiveSelf: true };

    public void HideAll()
    {
        m_GiftItem.ForceFinishShowing();
        m_RedPacketItem.ForceFinishShowing();
    }

    /// <summary>A banner lies over the tiles of the play modes, and over the upper rows of many pages.</summary>
    protected override void OnCreated()
    {
        Inst = this;
        UIScope life = new(this);
        life.Listen(ref StartGameUI.OnStartGameUIShow, HideAll);
        life.Listen(UILobby.OnUIExited, () => m_LastStopShowTimestamp = UtcTimeStamp.Now);
        life.Listen(UILobby.OnUIEntered, () =>
        {
            if (!GiftBroadcastContext.LobbyBroadcastEnable) HideAll();
        });
    }

    protected override void OnFrame()
    {
        if (!CanShow) m_LastStopShowTimestamp = UtcTimeStamp.Now;
        if (UtcTimeStamp.Now - m_LastStopShowTimestamp <= StartShowDelay) return;
        if (GiftBroadcastContext.HasGiftBroadcast) m_GiftItem.ShowNext(ShowDuration);
        if (GiftBroadcastContext.Inst?.CanShowRedPacketBroadcast() == true) m_RedPacketItem.ShowNext(ShowDuration);
    }

    /// <summary>A gift and a red packet, as the servers would tell of them.</summary>
    public static void AnnounceExamples() => GiftBroadcastContext.Inst?.OnGiftBroadcastRefresh(new HttpResponseBeInvitedStatus
    {
        myGifts = [new() { giverInfo = new() { name = "豆沙包" }, receiverName = "糯米团子", giftNum = 3, time = UtcTimeStamp.Now,
            giftID = LocalResources.GiftTable.MaxBy(static row => row.Quality)!.Id }],
        myRedPacks = [new() { message = "红包雨来啦，快来抢！", redPacket = new() { id = "example", flag = RedPacketParameterType.Official } }],
    });
}
