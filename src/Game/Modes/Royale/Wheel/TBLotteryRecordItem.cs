namespace Game;

/// <summary>Who won what on the wheel of the battle royale. A super prize has the colour of its quality.</summary>
public class TBLotteryRecordItem : LotteryRecordItem
{
    /// <summary>A plain prize, and super prizes of the qualities 4, 3 and 1.</summary>
    public UIStateItem m_RewardTextItem;

    public override void SetInfo(uint id, string name, int itemID, int itemCount, int time, bool surperReward)
    {
        base.SetInfo(id, name, itemID, itemCount, time, surperReward: false);
        m_TimeObject?.SetActive(false);
        m_RewardText?.Owner.SetActive(false);
        DropItem? item = LocalResources.DropItemTable.Find(itemID);
        m_RewardTextItem.State = !surperReward ? 0 : item?.Quality switch { 4 => 1, 3 => 2, 1 => 3, _ => 0 };
        m_RewardTextItem.ActiveText?.Value = item == null ? "" : item.Name + (itemCount > 1 ? $" (x{StringUtility.FormatAmount(itemCount)})" : "");
    }
}
