/*
 * Holds one list of skin offers that starts from the local store table and is then overlaid with
 * the server's. The first reading of SkinOffers builds it, whichever method comes first, and
 * OnHttpSkinStore merges later answers by offer id. Lookups go by offer id, or by skin together
 * with duration.
 */
using GameMessages;

namespace Game;

// The offers of skins, made from their table and brought up to date by the server.
public static partial class LocalPlayerDatabase
{
    /// <summary>
    /// Returned by PiecesNeeded when a skin has no permanent offer or that offer needs no pieces,
    /// so comparisons with a piece count need no special case.
    /// </summary>
    const int c_Endless = 999999;

    public static VoidCallback? OnStoreInfoChanged;

    [OutlivesLogin] public static HttpResponseSkinStore? SkinStoreInfo;

    static HttpResponseSkinStore SkinOffers => SkinStoreInfo ??= new() { skins = [.. LocalResources.StoreTable.Select(MakeOffer)] };

    public static void InitStoreInfoData(VoidCallback? onSuccess = null)
    {
        // Read only for its effect: the getter fills SkinStoreInfo if it is null and leaves a list
        // already merged with server offers alone.
        _ = SkinOffers;
        onSuccess?.Invoke();
        OnStoreInfoChanged.Raise();
    }

    static SkinStoreItemInfo MakeOffer(StoreItem row) => new()
    {
        id = row.id,
        skinID = row.skinID,
        costCoin = row.costCoin,
        costDiamond = row.costDiamond,
        expiredTime = row.expiredTime,
        showPriority = row.pos,
        needPiece = row.needPieces,
        canUseAll = row.canUseAll,
        sellStartTimeStamp = row.startTimeStamp,
        sellEndTimeStamp = row.endTimeStamp,
        obtainType = When(row, "Buy", SkinObtainType.Buy) | When(row, "Compose", SkinObtainType.Compose)
            | When(row, "Level", SkinObtainType.Level) | When(row, "Grade", SkinObtainType.Grade),
    };

    /// <summary>
    /// Matches part of the text, case included, so a getType holding both "Buy" and "Level" yields
    /// both flags.
    /// </summary>
    static int When(StoreItem row, string way, int flag) => row.getType.Contains(way, StringComparison.Ordinal) ? flag : 0;

    /// <summary>The offer of a skin for so many seconds; -1 is for good.</summary>
    public static SkinStoreItemInfo? FindSkinStoreItemInfo(int skinID, int timeSce) =>
        ArrayUtility.Find(SkinOffers.skins, offer => offer.skinID == skinID && offer.expiredTime == timeSce);

    /// <summary>How many pieces make a skin; endless for one that can't be composed.</summary>
    public static int PiecesNeeded(int skinID) => FindSkinStoreItemInfo(skinID, StoreData.BuyForeverSec) is { needPiece: > 0 and var pieces } ? pieces : c_Endless;

    /// <summary>
    /// Takes the offer's own id, not the skin's; one skin can have several offers of different
    /// durations.
    /// </summary>
    public static SkinStoreItemInfo? FindSkinStoreItemInfoFromID(int ID) => ArrayUtility.Find(SkinOffers.skins, offer => offer.id == ID);

    /// <summary>Whether the player has pieces enough to put the skin together.</summary>
    public static bool HasCanComposeForSkin(int skinID) => FindSkinPieceInfo(skinID) is { } pieces
        && FindSkinStoreItemInfo(skinID, StoreData.BuyForeverSec) is { } offer && pieces.pieceNum >= offer.needPiece;

    public static void OnHttpSkinStore(HttpResponseSkinStore msg)
    {
        List<SkinStoreItemInfo> offers = [.. SkinOffers.skins];
        int before = offers.Count;
        foreach (SkinStoreItemInfo offer in msg.skins ?? [])
        {
            // Only offers held before this message are searched. With 1 and 2 held and 2, 3, 3
            // arriving, 2 is replaced in its place and both 3s are appended. Offers the message
            // leaves out stay.
            int at = offers.FindIndex(0, before, held => held.id == offer.id);
            if (at < 0) offers.Add(offer);
            else offers[at] = offer;
        }
        SkinOffers.skins = [.. offers];
        OnStoreInfoChanged.Raise();
        Debugger.Log($"OnHttpSkinStore:{msg.skins?.Length ?? 0}");
    }
}
