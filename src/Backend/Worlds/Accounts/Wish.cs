namespace Backend;

/// <summary>What a player has asked their guild for.</summary>
sealed class Wish
{
    public int piece, wanted, time;

    /// <summary>How often invented members have had their turn to give.</summary>
    public int turns;
    public List<WishGift> gifts = [];

    public int Got() => gifts.Sum(static gift => gift.count);
}

sealed class WishGift
{
    public uint roleID;
    public int count, time;
}
