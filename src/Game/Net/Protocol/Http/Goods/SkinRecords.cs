/*
 * Defines the messages about skins: the store list, purchases, changing a skin, piece exchange,
 * new wardrobe entries, levels, evolution and ghost skins. A request carries its message number in
 * the MessageID attribute and names its answer class through the type argument of
 * HttpRequestCommon, so the pair is tied together at compile time. A caller fills the public
 * fields of the request and reads those of the answer. The classes hold data without logic, and
 * SkinStoreItemInfo is the element of the store list.
 */
using LightNet;

namespace GameMessages;

[MessageID(30004)]
public class HttpRequestSkinStore : HttpRequestCommon<HttpResponseSkinStore>;

public class HttpResponseSkinStore : HttpResponseBase
{
    public SkinStoreItemInfo[] skins;
}

[MessageID(30005)]
public class HttpRequestBuySkin : HttpRequestCommon<HttpResponseBuySkin>
{
    public int id, type;
}

public class HttpResponseBuySkin : HttpResponseBase
{
    public SkinInfo skin;
}

[MessageID(30006)]
public class HttpRequestChangeSkin : HttpRequestCommon<HttpResponseChangeSkin>
{
    public int type, skinID, usingID;
}

public class HttpResponseChangeSkin : HttpResponseBase
{
    /// <summary>
    /// Repeats type and skinID from the request but not usingID, so a caller that needs that value
    /// must keep it.
    /// </summary>
    public int type, skinID;
}

[MessageID(30062)]
public class HttpRequestExchangePiece : HttpRequestCommon<HttpResponseExchangePiece>
{
    public int[] skinIDList;
}

public class HttpResponseExchangePiece : HttpResponseBase
{
    public int num;
}

[MessageID(30230)]
public class HttpRequestGetGarderobeNewObtain : HttpRequestCommon<HttpResponseGetGarderobeNewObtain>;

public class HttpResponseGetGarderobeNewObtain : HttpResponseBase
{
    public int[] newSkins, newOrnaments;
    public PendantInfo[] newPendants;
    public int[] newTailPipes, newWings, newCloth;
    public int newArrivalsClothGift, freeClothGift;
    public int[] newBodys, newFurnitures, newTitles;
}

/// <summary>
/// The answer is the bare HttpResponseBase, so no lists come back; HttpRequestGetGarderobeNewObtain
/// is the message that fetches them.
/// </summary>
[MessageID(30231)]
public class HttpRequestClearWardrobeNewObtain : HttpRequestCommon<HttpResponseBase>
{
    /// <summary>
    /// The shape differs from HttpResponseGetGarderobeNewObtain: newSkins, for one, is an array
    /// there and a single int here, while newFurnitures is an array in both. The fields cannot
    /// simply be assigned across.
    /// </summary>
    public int newSkins, newOrnaments;
    public PendantInfo newPendants;
    public int newTailPipes, newWings, newCloth, newArrivalsClothGift, newBodys;
    public int[] newFurnitures;
    public int newTitles;
}

[MessageID(30239)]
public class HttpRequestLevelUpper : HttpRequestCommon<HttpResponseLevelUpper>
{
    public int skinID, composeType;
}

public class HttpResponseLevelUpper : HttpResponseBase
{
    public int skinID, level;
}

[MessageID(30491)]
public class HttpRequestEvolutionPoint : HttpRequestCommon<HttpResponseEvolutionPoint>
{
    public int evolutionID, skinID;
}

public class HttpResponseEvolutionPoint : HttpResponseBase
{
    public int itemID;
}

[MessageID(31535)]
public class HttpRequestGhostSkinInfo : HttpRequestCommon<HttpResponseGhostSkinInfo>;

public class HttpResponseGhostSkinInfo : HttpResponseBase
{
    public int ghostSkinID;
    public GhostSkin[] ownGhostSkinID;
}

[MessageID(31536)]
public class HttpRequestUseGhostSkin : HttpRequestCommon<HttpResponseBase>
{
    public int ghostSkinID;
}

public class SkinStoreItemInfo
{
    public int id, skinID, costCoin, costDiamond, sellStartTimeStamp, sellEndTimeStamp, showPriority, expiredTime, obtainType,
        needPiece, canUseAll, remainingTimes;
}
