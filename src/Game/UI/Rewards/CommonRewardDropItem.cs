namespace Game;

/// <summary>Writes what stands in brackets behind a long name on a line of its own.</summary>
public class CommonRewardDropItem : DropItemUI
{
    const int c_LongName = 5;

    public override void SetInfo(string name, string icon, string frame, int amount, string desc, int exchangeID, int exchangeCount,
        int[]? paramItemList, int[]? paramCountList, DropItem? dropItem)
    {
        base.SetInfo(name, icon, frame, amount, desc, exchangeID, exchangeCount, paramItemList, paramCountList, dropItem);
        if (m_ItemName.Alive() && m_ItemName.Value.IndexOf('(') is >= c_LongName and var at) m_ItemName.Value = m_ItemName.Value.Insert(at, "\n");
    }
}
