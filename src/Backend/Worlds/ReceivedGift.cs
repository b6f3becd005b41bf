using Game;

namespace Backend;

/// <summary>A gift as the space of its receiver keeps it.</summary>
sealed class ReceivedGift
{
    public uint giver;
    public int giftID, count;

    /// <summary>Within a space no two have the same one: clients tell gifts apart by it.</summary>
    public int time;
    public bool thanked;

    /// <summary>Who has had a share of the box that a great gift brings.</summary>
    public List<uint> snatchers = [];

    public GiftTableInfo Row => LocalResources.GiftTable.Get(giftID);
    public int Charm => Row.CharmValue * count;
}
