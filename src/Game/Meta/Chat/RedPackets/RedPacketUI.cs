/*
 * Shows one red packet, from the first look to the list of who got what. Show picks the path: a
 * packet whose view would be Records has its records fetched before the window opens, and others
 * open at once. SetInfo then stores the packet in m_Sent, which the other methods read, and ViewOf
 * turns the context's state for it into a view that SetUIState draws. OnOpen and OnRecord ask the
 * context and change the view only in its callback.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

public enum RedPacketUIState { Unreceived, Received, RunOut, SenderExpired, OthersExpired, Records }

/// <summary>A red packet and who sent it; for one of the game's own that is nobody.</summary>
public sealed record SentRedPacket(uint SenderID, PlayerPublicInfo? SenderInfo, RedPacket Packet)
{
    public bool IsMine => LocalDataCenter.IsMyRoleID(SenderID);
    public bool IsSingle => Packet.type == RedPacketType.Single;
}

/// <summary>One red packet: to be opened, opened, empty or expired, and who got how much of it.</summary>
public partial class RedPacketUI : UIEventListener
{
    /// <summary>What the button below tells of: everybody's luck, or this packet.</summary>
    public enum RecordsKind { Luck, Details }

    public UIState<RedPacketUIState> m_StateUI;
    public UIState<RecordsKind> m_RecordsButton;
    public RedPacketNotOpenedUI m_NotOpened;
    public AudioItem m_RewardSound;
    public Hero m_Guest;

    /// <summary>
    /// A blank packet stands here until SetInfo, so that ID can be read before then.
    /// </summary>
    SentRedPacket m_Sent = new(0, null, new RedPacket { id = "" });

    static RedPacketContext Context => RedPacketContext.Inst!;

    string ID => m_Sent.Packet.id;

    public static void Show(uint roleID, PlayerPublicInfo? sender, RedPacket redPacket)
    {
        SentRedPacket sent = new(roleID, sender, redPacket);
        // The context holds the records of one packet only.
        if (ViewOf(sent, Context.GetRedPacketState(redPacket.id)) == RedPacketUIState.Records) Context.RefreshRedPacketRecords(redPacket.id, Open);
        else Open();

        void Open() => UILobby.Show<RedPacketUI>(Templates.Find(nameof(RedPacketUI)))?.SetInfo(sent);
    }

    /// <summary>
    /// The order of the arms decides. Deleted wins even for the sender. Next, a single packet of
    /// one's own gives Records in whatever other state, so an expired one gives Records, while an
    /// expired union packet of one's own gives SenderExpired. Unreceived is what remains.
    /// </summary>
    public static RedPacketUIState ViewOf(SentRedPacket sent, RedPacketState state) => state switch
    {
        RedPacketState.Deleted => RedPacketUIState.OthersExpired,
        _ when sent is { IsSingle: true, IsMine: true } => RedPacketUIState.Records,
        RedPacketState.Received => RedPacketUIState.Received,
        RedPacketState.RunOut => RedPacketUIState.RunOut,
        RedPacketState.Expired => sent.IsMine ? RedPacketUIState.SenderExpired : RedPacketUIState.OthersExpired,
        _ => RedPacketUIState.Unreceived,
    };

    public void OnOpen()
    {
        if (m_NotOpened.MustBecomeFan)
        {
            UILobby.Current?.ShowTips(Localization.NeedToBeFans);
            return;
        }
        (SentRedPacket sent, string password, UIScope opening) = (m_Sent, m_NotOpened.InputString, Opening);
        // The callback uses the copies taken above, since m_Sent may hold another packet when it
        // runs. Receive comes before the check on the opening, so a window closed meanwhile still
        // refreshes the assets and says the password; only the change of view is dropped.
        Context.OpenRedPacket(ID, () =>
        {
            bool received = Context.GetRedPacketState(sent.Packet.id) == RedPacketState.Received;
            if (received) Receive(sent, password);
            if (opening.Ended) return;
            if (received) OnRecord();
            else UpdateUIStateByState();
        }, password);
    }

    public void OnRecord() => Context.RefreshRedPacketRecords(ID, Opening.Guard(() => SetUIState(RedPacketUIState.Records)));

    /// <summary>Who has guessed the password says it aloud, where the packet came from: its rain falls over every tab.</summary>
    void Receive(SentRedPacket sent, string password)
    {
        SoundManager.PlayOnce(m_RewardSound);
        RefreshAssetsInfo();
        if (sent.Packet.IsForFans()) RefreshFollowList();
        if (sent.Packet.HasPassword()) RelayChatUI.instance?.ViewOf(sent.Packet.type switch
        {
            RedPacketType.Single => ConversationType.Peer,
            RedPacketType.Union => ConversationType.Union,
            _ => ConversationType.Channel,
        }).OnInputEntered(ConversationMessageData.Mine(password));
    }

    void SetInfo(SentRedPacket sent)
    {
        m_Sent = sent;
        // m_Sent has to be set first, because ID and the view are read from it.
        DelectRedPacketTips(ID);
        UpdateUIStateByState();
    }

    void UpdateUIStateByState() => SetUIState(ViewOf(m_Sent, Context.GetRedPacketState(ID)));

    void SetUIState(RedPacketUIState view)
    {
        m_StateUI.State = view;
        m_Guest.Mood = view is RedPacketUIState.Unreceived or RedPacketUIState.Received or RedPacketUIState.Records ? Hero.Expression.Cheer : Hero.Expression.Sad;
        Owner.GetBelow<RedPacketHeadItem>()?.SetInfo(m_Sent);
        // The button is hidden where the records are already shown, where the packet expired for
        // others, and on an unopened single packet.
        m_RecordsButton.m_Widget.Owner.SetActive(view is not (RedPacketUIState.OthersExpired or RedPacketUIState.Records)
            && !(view == RedPacketUIState.Unreceived && m_Sent.IsSingle));
        // A received single packet therefore offers Details, and a union packet that has run out
        // offers Luck.
        m_RecordsButton.State = m_Sent.IsSingle || view == RedPacketUIState.SenderExpired ? RecordsKind.Details : RecordsKind.Luck;
    }
}
