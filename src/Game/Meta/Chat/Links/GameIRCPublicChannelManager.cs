/*
 * Connects the player to a public channel and passes on what is said there. RequestRelayServer
 * asks for a server by region and channel id, and OnHttpIRCChannelServer takes over the channel id
 * that the answer names. ChangeChannel drops the link and its history first, then asks for the
 * other channel.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The public channel: that of the player's province, until they choose another. Its history lasts as long as the link.</summary>
public class GameIRCPublicChannelManager : GameIRCChannelManager
{
    public const int UnknownRegion = 999;

    static GameIRCPublicChannelManager? m_Instance;

    public static GameIRCPublicChannelManager? instance => m_Instance.IfAlive();

    protected override string Kind => "channel";

    /// <summary>An area reads "country province", or begins with the province.</summary>
    public static int RegionOf(string? area)
    {
        // "A B" gives "B"; one part, or three and more, give the first. A null area is read as
        // empty text, and a province without a row in the table gives UnknownRegion.
        string[] parts = (area ?? "").Split(' ');
        string province = parts[parts.Length == 2 ? 1 : 0];
        return LocalResources.ProvinceTable.Find(row => row.Province == province)?.Id ?? UnknownRegion;
    }

    public override void RequestRelayServer() =>
        LookUp(new HttpRequestIRCChannelServer { regionID = RegionOf(PlayerInfo?.publicInfo.area), channelMaskID = CurrChannelMaskId }, OnHttpIRCChannelServer);

    public override void OnHttpIRCChannelServer(HttpResponseIRCChannelServer response)
    {
        // ChangeChannel sends its request without LookUp, which would have made this check, so the
        // object may be gone by now.
        if (!this.Alive()) return;
        CurrChannelMaskId = response.channelMaskID;
        base.OnHttpIRCChannelServer(response);
        OnChatChannelChanged.Raise();
    }

    public void ChangeChannel(int channelMaskID)
    {
        // CurrChannelMaskId keeps its old value until the answer comes. That is why a retry after
        // a failure asks for the channel that was left.
        if (channelMaskID == CurrChannelMaskId) return;
        InvalidateChannelConnection();
        ForgetHistory();
        OnChatChannelChanged.Raise();
        // After a failure the link goes back to the channel that it has left.
        if (IsUnlocked) GameHttpManager.Inst?.Send(new HttpRequestIRCChannelServer { channelMaskID = channelMaskID }, OnHttpIRCChannelServer,
            static () => UILobby.Current?.ShowTips(Localization.ChangeSuccess), RetryLater);
    }

    protected override void OnReceived(ConversationMessageData message)
    {
        // Turntable awards go to their own listeners and don't enter the channel's history.
        if (message.ToCustomChat() is { chatType: ChatType.TURNTABLE_AWARD }) OnTableSystemChatReceived?.Invoke(message);
        else
        {
            AddChannelConversation(message);
            onPublicMessageRecieve.Raise(message);
        }
    }

    protected override void OnCreated()
    {
        if (this.BecomeOnly(ref m_Instance, keep: false)) base.OnCreated();
    }

    protected override void OnQuit() => channelConversation.DeleteAll();

    protected override void OnDestroyed()
    {
        channelConversation.DeleteAll();
        base.OnDestroyed();
    }
}
