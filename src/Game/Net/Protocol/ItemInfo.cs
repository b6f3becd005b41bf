namespace GameMessages;

/// <summary>So many of an item: a reward, a price, a thing for sale.</summary>
public class ItemInfo
{
    public int itemID, itemCount, exchangeItemID, exchangeItemCount;
    public int[] paramItemList, paramCountList;
}
