namespace Game;

/// <summary>Who won what on the wheel of the battle royale. A super prize has the colour of its quality.</summary>
public class TBLotteryRecordItem : LotteryRecordItem
{
    /// <summary>All but the first are super prizes.</summary>
    enum Prize { Plain, Orange, Purple, Green }

    public UIStateItem m_RewardTextItem;

    public override void SetInfo(uint id, string name, int itemID, int itemCount, int time, bool surperReward)
    {
        base.SetInfo(id, name, itemID, itemCount, time, surperReward: false);
        m_TimeObject?.SetActive(false);
        m_RewardText?.Owner.SetActive(false);
        DropItem? item = LocalResources.DropItemTable.Find(itemID);
        m_RewardTextItem.By<Prize>().State = !surperReward ? Prize.Plain
            : item?.Quality switch { 4 => Prize.Orange, 3 => Prize.Purple, 1 => Prize.Green, _ => Prize.Plain };
        m_RewardTextItem.ActiveText?.Value = item == null ? "" : item.Name + (itemCount > 1 ? $" (x{StringUtility.FormatAmount(itemCount)})" : "");
    }
}
