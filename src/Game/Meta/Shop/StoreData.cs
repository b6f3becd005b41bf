using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>What the stores share.</summary>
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

    /// <summary>The skin under which the player's universal pieces are kept. Their item is <see cref="DropItem.UniversalPieces"/>.</summary>
    public static int UniversalPieceId => 0;

    /// <summary>Skins that have come within reach since the login.</summary>
    public static List<int> m_NewsSkins = [];

    /// <summary>What is being tried on.</summary>
    public static int PreviewSkinID, PreviewOrnamentID, PreviewPendantID;

    public static void SetCost(SceneObject label, SkinStoreItemInfo info) => label.Get<StoreItemCost>()?.SetCost(info);
    public static bool HasForeverOfSkin(int skinID) => LocalPlayerDatabase.HasForeverOfSkin(skinID);
    public static bool IsCanExchange(int skinID) => FindSkinPieceInfo(skinID) != null;

    /// <summary>Whether pieces are left over of a skin that was composed.</summary>
    public static bool HasAnyOnePiece() => Array.Exists(PlayerInfo?.skinsOwnedPiece ?? [], static held =>
        held is { skinID: not 0, pieceNum: > 0 } && IsSkinOwned(held.skinID)
        && FindSkinStoreItemInfo(held.skinID, BuyForeverSec) is { } offer && (offer.obtainType & SkinObtainType.Compose) != 0);

    public static void AddNewSkins(int skinID)
    {
        if (m_NewsSkins.Contains(skinID) || IsSkinOwned(skinID)) return;
        m_NewsSkins.Add(skinID);
        LobbySkinPanel.Instance?.m_GarderobeRedPoint?.SetActive(true);
    }

    public static void Reset()
    {
        SoonExpiredList.Clear();
        m_NewsSkins = [];
        LobbySkinPanel.Instance?.m_GarderobeRedPoint?.SetActive(false);
    }
}
