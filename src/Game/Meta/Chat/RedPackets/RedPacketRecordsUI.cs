/*
 * Fills the page from two sources: the packet itself, and the records answer that RedPacketContext
 * holds. The context keeps one such answer, so RefreshRedPacketRecords must have succeeded for
 * this same packet before SetInfo is called. SetInfo then makes one row per record, and
 * RedPacketUI_RecordItem.Bind reads the row's values back.
 */
using GameMessages;
using LightUI;

namespace Game;

/// <summary>Who got how much of a red packet, and what is left of it.</summary>
public class RedPacketRecordsUI : RedPacketHeadItem
{
    /// <summary>The label's parent is hidden for who got nothing.</summary>
    public Text m_Diamond;
    public Text m_Message, m_Overview, m_SingleDiamond, m_SingleMessage;
    public SceneObject m_RemainDiamond;

    /// <summary>How many shares were taken, or that the packet waits for one player.</summary>
    public enum Overview { Shares, Waiting }

    public UIState<Overview> m_OverviewState;
    public FlowerButton m_FlowerButton;
    public UIDataScrollView m_ScrollView;

    public override void SetInfo(SentRedPacket sent)
    {
        base.SetInfo(sent);
        // The sender has been set by then; without a context the rest of the page keeps what it
        // showed before.
        if (RedPacketContext.Inst is not { } context) return;
        RedPacket packet = sent.Packet;
        m_Diamond.Value = $"{context.MyReceivedDiamondFromRecords}";
        m_Diamond.Owner.Parent!.SetActive(context.MyReceivedDiamondFromRecords > 0);
        m_Message.Value = packet.HasPassword() ? packet.password : packet.message;
        m_FlowerButton.SetFlowerInfo(sent.SenderID, sent.SenderInfo?.name ?? "", npc: false);
        m_FlowerButton.Owner.SetActive(sent.SenderInfo != null && !sent.IsMine);

        int diamonds = LocalResources.GoodsTable.Find(packet.goodsID)?.ItemCount ?? 0;
        // A rest counts as returned only for the sender and after expiry. With 3 of 8 shares taken
        // and the time past, the sender gets true, while anybody else gets false.
        bool hasRest = context.AllReceivedNumber != packet.number, returned = hasRest && sent.IsMine && packet.expireTimestamp < UtcTimeStamp.Now;
        m_OverviewState.State = hasRest && sent.IsSingle ? Overview.Waiting : Overview.Shares;
        m_Overview.Value = StringUtility.Format(sent.IsMine ? Localization.RedPacketRecordFormat : Localization.RedPacketRecordOtherFormat,
            context.AllReceivedNumber, packet.number, context.AllReceivedDiamond, diamonds);
        // A packet for one player has its own label for this, set in the next line.
        m_RemainDiamond.SetActive(returned && !sent.IsSingle);
        (m_SingleDiamond.Value, m_SingleMessage.Value) = ($"{diamonds}", returned ? Localization.TipsReturnedToAccount : Localization.TipsWaitForGet);
        m_ScrollView.SetItems(CommonDataCollection.Rows(context.Records, record =>
            CommonDataCollection.Of("Record", record).With("Best", record.isBest && !sent.IsSingle)));
    }
}

/// <summary>
/// Shows one row of the list. The keys "Record" and "Best" must match those that
/// RedPacketRecordsUI.SetInfo writes.
/// </summary>
public class RedPacketUI_RecordItem
{
    public HeadItem m_HeadItem;
    public Text m_Diamond;
    public SceneObject m_Best;

    public void Bind(CommonDataCollection args)
    {
        RedPacketRecord record = args.Get<RedPacketRecord>("Record");
        m_HeadItem.SetInfo(record.head);
        m_Diamond.Value = $"{record.diamond}";
        m_Best.SetActive(args.Get<bool>("Best"));
    }
}
