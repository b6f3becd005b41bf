namespace Backend;

sealed partial class Account
{
    /// <summary>Gifts to give away, by id, and the score that giving brought.</summary>
    public Dictionary<int, int> gifts = [];
    public int giftScore;
    public List<int> giftAwards = [];

    /// <summary>The invented people who are about to return a gift, and when.</summary>
    public Dictionary<uint, int> giftsBackAt = [];
}
