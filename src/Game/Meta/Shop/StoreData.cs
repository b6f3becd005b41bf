namespace Game;

/// <summary>What the stores share.</summary>
[Unbuilt]
[PerLogin]
public static class StoreData
{
    /// <summary>Ways to pay for a skin.</summary>
    public const int BuyStoreTypeOfGold = 0, BuyStoreTypeOfPiece = 1;

    /// <summary>How long an offer lasts, in seconds.</summary>
    public const int BuyThereDaySec = 259200, BuySevenDaySec = 604800, BuyThirtyDaySec = 2592000, BuyForeverSec = -1;

    /// <summary>Whether a table shows a row.</summary>
    public const int IsCanShowTrue = 1, IsCanShowFalse = 0;

    /// <summary>Skins and pendants of which the player was told that they run out.</summary>
    public static List<int> SoonExpiredList = [];

    /// <summary>The piece that stands in for those of any skin.</summary>
    public static int UniversalPieceId => 0;

    /// <summary>Skins that were won and not looked at yet.</summary>
    public static List<int> m_NewsSkins = [];

    /// <summary>Before the player's assets are refreshed: a skin that is owned is not new.</summary>
    public static void AddNewSkins(int skinID)
    {
        if (m_NewsSkins.Contains(skinID) || LocalPlayerDatabase.FindSkinsOwnedItemInfo(skinID) != null) return;
        m_NewsSkins.Add(skinID);
        LobbySkinPanel.Instance?.m_GarderobeRedPoint?.SetActive(true);
    }

    public static void Reset() => SoonExpiredList.Clear();
}
