/*
 * Defines the homeland messages: visiting, saving, furnishing, sweeping, ranks, guest messages,
 * wish lists, the plantation and grade awards. Requests are numbered by MessageID and tied to
 * their answer class through their base class. The logic sits in two places.
 * HttpResponseHomelandInfo offers furniture through one property, whether it came as an array or
 * as text read by HomelandLayout. HomelandFurnitureItemInfo looks up its table row on demand and
 * derives from it the cells covered and how pieces compare.
 */
using Game;
using LightNet;

namespace GameMessages;

[MessageID(30969)]
public class HttpRequestFurnitureOwn : HttpRequestCommon<HttpResponseFurnitureOwn>;

public class HttpResponseFurnitureOwn : HttpResponseBase
{
    public FurnitureInfo[] furnituresOwned;
}

[MessageID(30970)]
public class HttpRequestHomelandInfo : HttpRequestCommon<HttpResponseHomelandInfo>
{
    public uint targetId;
}

public class HttpResponseHomelandInfo : HttpResponseBase
{
    public PlayerPublicInfo publicInfo;
    public HomelandAreaSize size;
    /// <summary>
    /// compressDataCache keeps the pieces read from compressData. Use FurnitureSetList and not
    /// these fields, since furnitureSetList may be null when the home came as text.
    /// </summary>
    public HomelandFurnitureItemInfo[] furnitureSetList, compressDataCache;
    public string compressData;
    public int[] junkList;
    public int sweepCount;

    /// <summary>
    /// Declaring the constructor below removes the implicit empty one, so it is restored here for
    /// code that creates the object first and fills it later.
    /// </summary>
    public HttpResponseHomelandInfo() { }

    public HttpResponseHomelandInfo(PlayerPublicInfo publicInfo, HomelandAreaSize size, HomelandFurnitureItemInfo[] furniture,
        int[] junkList)
    {
        (this.publicInfo, this.size, this.junkList) = (publicInfo, size, junkList);
        // Goes through the property, so the array, the cache and the text are all set together.
        FurnitureSetList = furniture;
    }

    /// <summary>The furniture, which may come as a short text; that is read once.</summary>
    public HomelandFurnitureItemInfo[] FurnitureSetList
    {
        // Without a text the plain array is returned, possibly null. Otherwise a filled cache
        // wins, and an empty one is read from the text again. Assigning compressData directly
        // after a read therefore still returns the old pieces.
        get => compressData == null ? furnitureSetList : compressDataCache is { Length: > 0 } read ? read : compressDataCache = HomelandLayout.Read(compressData);
        set
        {
            // The array is shared, not copied, and the text is made from it now, so moving a piece
            // later does not reach compressData until the property is set again. Setting null
            // stores an empty text, which then reads back as an empty array.
            furnitureSetList = compressDataCache = value;
            compressData = HomelandLayout.Write(value);
        }
    }

    /// <summary>
    /// A home without a size counts as no home at all; None is the mark for it, whatever the other
    /// fields hold.
    /// </summary>
    public bool IsNull() => size == HomelandAreaSize.None;

    /// <summary>Whether a home looks the same: its owner's name, its size, and each piece in its place.</summary>
    public bool ContentEquals(HttpResponseHomelandInfo? target)
    {
        // No target equals a home that is itself none.
        if (target == null) return IsNull();
        HomelandFurnitureItemInfo[]? own = FurnitureSetList, others = target.FurnitureSetList;
        // Pieces are compared by index, so the same furniture in another order counts as
        // different. Equal lengths are checked first because Zip would silently stop at the
        // shorter list. If both lists are null the result is false. Junk and sweep count do not
        // matter, and set times are ignored.
        return size == target.size && own?.Length == others?.Length && others != null && publicInfo?.name == target.publicInfo?.name
            && own!.Zip(others).All(static pair => pair.First.ContentEquals(pair.Second, ignoreTime: true));
    }
}

[MessageID(30971)]
public class HttpRequestSaveHomelandInfo : HttpRequestCommon<HttpResponseBase>
{
    /// <summary>
    /// Two plain fields here, with nothing to keep them in step as FurnitureSetList does in
    /// HttpResponseHomelandInfo. Fill compressData with HomelandLayout.Write when sending the text
    /// form.
    /// </summary>
    public HomelandFurnitureItemInfo[] furnitureSetList;
    public string compressData;
}

[MessageID(30972)]
public class HttpRequestBuyHomelandItems : HttpRequestCommon<HttpResponseBuyHomelandItems>
{
    public HomeLandBuyParamInfo[] items;
}

public class HttpResponseBuyHomelandItems : HttpResponseBase
{
    public PlayerPublicInfo publicInfo;
}

[MessageID(30973)]
public class HttpRequestHomelandExpand : HttpRequestCommon<HttpResponseBase>
{
    public int buyType;
}

[MessageID(30974)]
public class HttpRequestSweep : HttpRequestCommon<HttpResponseSweep>
{
    public uint targetId;
    public int junkId;
}

public class HttpResponseSweep : HttpResponseBase
{
    public int exp, success;
}

[MessageID(30975)]
public class HttpRequestHomelandJunkInfo : HttpRequestCommon<HttpResponseHomelandJunkInfo>
{
    public uint targetId;
}

public class HttpResponseHomelandJunkInfo : HttpResponseBase
{
    public int[] junkList;
}

[MessageID(30976)]
public class HttpRequestHomelandOpen : HttpRequestCommon<HttpResponseBase>;

/// <summary>
/// Carries no target or junk id, unlike HttpRequestSweep, yet shares its answer class, so the
/// result can be handled alike.
/// </summary>
[MessageID(30977)]
public class HttpRequestNewPlayerSweep : HttpRequestCommon<HttpResponseSweep>;

[MessageID(30980)]
public class HttpRequestHomeLandRanks : HttpRequestNewRanks;

[MessageID(30981)]
public class HttpRequestRandomHLRoleID : HttpRequestCommon<HttpResponseRandomHLRoleID>;

public class HttpResponseRandomHLRoleID : HttpResponseBase
{
    public uint roleID;
}

[MessageID(30982)]
public class HttpRequestHLMessage : HttpRequestCommon<HttpResponseHLMessage>, ICanWait
{
    public int start, end, type;
}

public class HttpResponseHLMessage : HttpResponseBase
{
    public HomeLandMessageInfo[] m_Info;
    public int lastTimestamp;
}

[MessageID(30983)]
public class HttpRequestHLWishListGet : HttpRequestCommon<HttpResponseHLWishListGet>;

public class HttpResponseHLWishListGet : HttpResponseBase
{
    public WishListFurniture[] items;
    /// <summary>
    /// recommendId starts at -1, so an answer that leaves it out can be told from one that sets
    /// item 0.
    /// </summary>
    public int recommendId = -1, maxWhishCount;
}

[MessageID(30984)]
public class HttpRequestHLWishListFurnitureSave : HttpRequestCommon<HttpResponseHLWishListFurnitureSave>
{
    public WishListFurniture[] items;
    /// <summary>
    /// Has no -1 default, unlike the answer of HttpRequestHLWishListGet; if the caller sets
    /// nothing, 0 is sent.
    /// </summary>
    public int recommendId;
}

public class HttpResponseHLWishListFurnitureSave : HttpResponseBase
{
    public int ret;
}

[MessageID(31000)]
public class HttpRequestHomelandPlantation : HttpRequestCommon<HttpResponseHomelandPlantation>
{
    /// <summary>
    /// Filled when the request is created, so it asks for the player's own plantation unless
    /// another id is set. A request object kept for later still holds the id of that moment.
    /// </summary>
    public uint roleId = LocalDataCenter.MyRoleID;
}

public class HttpResponseHomelandPlantation : HttpResponseBase
{
    public HomelandPlantationInfo info;
}

[MessageID(31001)]
public class HttpRequestHomelandPlantationOperate : HttpRequestCommon<HttpResponseBase>
{
    public HomelandGridOperation op;
}

[MessageID(31002)]
public class HttpRequestHomelandExpandPlantation : HttpRequestCommon<HttpResponseBase>
{
    public int index, buyType;
}

[MessageID(31003)]
public class HttpRequestHomelandHarvestPlantation : HttpRequestCommon<HttpResponseBase>;

[MessageID(31004)]
public class HttpRequestRefreshPlantationItemInfo : HttpRequestCommon<HttpResponseRefreshPlantationItemInfo>
{
    public int index;
}

public class HttpResponseRefreshPlantationItemInfo : HttpResponseBase
{
    public HomelandPlantedItemInfo item;
}

[MessageID(31005)]
public class HttpRequestHomelandBuyPlant : HttpRequestCommon<HttpResponseBase>
{
    public int itemID, itemCount;
}

[MessageID(31030)]
public class HttpRequestHomelandGotGradeAwards : HttpRequestCommon<HttpResponseHomelandGotGradeAwards>;

public class HttpResponseHomelandGotGradeAwards : HttpResponseBase
{
    public int[] grades;
}

[MessageID(31031)]
public class HttpRequestHomelandGetGradeAward : HttpRequestCommon<HttpResponseHomelandGetGradeAward>
{
    public int grade;
}

public class HttpResponseHomelandGetGradeAward : HttpResponseBase
{
    public ItemInfo[] awards;
}

/// <summary>
/// The answer class speaks of Exp where the request speaks of Deluxe; the entries are
/// HomelandExpChangeInfo either way.
/// </summary>
[MessageID(31032)]
public class HttpRequestHomelandDeluxeChangeList : HttpRequestCommon<HttpResponseHomelandExpChangeList>
{
    public int start, end;
}

public class HttpResponseHomelandExpChangeList : HttpResponseBase
{
    public HomelandExpChangeInfo[] changeList;
}

public class FurnitureInfo
{
    public int itemId, itemCount;
}

public class HomelandFurnitureItemInfo
{
    public int m_ItemID;
    public bool m_Inversed;
    public int m_SetTime, m_PosX, m_PosY, m_PosZ;
    public bool isNewPos;

    /// <summary>
    /// Cache for m_TableInfo. It is not cleared when m_ItemID changes, so give a piece its id
    /// before the first lookup and use a new object for another item.
    /// </summary>
    FurnitureTableInfo? m_tableInfo;

    public HomelandFurnitureItemInfo() { }

    /// <summary>
    /// Takes the id from the row and keeps the row, which spares the later lookup. The row must not
    /// be null, and the position is cut to whole cells by m_Position.
    /// </summary>
    public HomelandFurnitureItemInfo(FurnitureTableInfo info, Vector3 position, bool inversed, int setTime, bool isNewPos)
    {
        (m_tableInfo, m_ItemID, m_Position) = (info, info.Id, position);
        (m_Inversed, m_SetTime, this.isNewPos) = (inversed, setTime, isNewPos);
    }

    public Vector3 m_Position
    {
        get => new(m_PosX, m_PosY, m_PosZ);
        // The cast drops fractions towards zero: 2.9 becomes 2 and -0.5 becomes 0. Round
        // beforehand if the nearest cell is wanted.
        set => (m_PosX, m_PosY, m_PosZ) = ((int)value.X, (int)value.Y, (int)value.Z);
    }

    /// <summary>The row of the furniture; none for one that the tables lack.</summary>
    public FurnitureTableInfo? m_TableInfo
    {
        get
        {
            if (m_tableInfo != null) return m_tableInfo;
            // A row that is found is kept, but a miss is not, so each further read of an unknown
            // id searches again and logs again.
            m_tableInfo = LocalResources.FurnitureInfoTable.Find(m_ItemID);
            if (m_tableInfo == null) Debugger.LogError($"FurnitureTableInfoTable Find Error:Id = {m_ItemID} is null.");
            return m_tableInfo;
        }
    }

    /// <summary>The last cell that it covers. A turned piece has its sides exchanged, but for one that hangs on a wall.</summary>
    public Vector3 LowestPosition
    {
        get
        {
            // Without a row the size is unknown, so the piece is treated as covering its own cell.
            if (m_TableInfo is not { } row) return m_Position;
            bool turned = m_Inversed && row.Type != FurnitureType.WallDeco;
            // The first cell is part of the piece, hence the -1. For a row of 2 by 3 at (4, 5, 0)
            // the last cell is (5, 7, 0), or (6, 6, 0) when turned.
            return m_Position + new Vector3((turned ? row.Y : row.X) - 1, (turned ? row.X : row.Y) - 1, 0);
        }
    }

    /// <summary>
    /// A shallow copy: the numbers and flags become independent, while the cached table row is
    /// shared with the source.
    /// </summary>
    public HomelandFurnitureItemInfo Copy() => (HomelandFurnitureItemInfo)MemberwiseClone();

    /// <summary>Carpets lie on each other in the order in which they were set, so that their time counts too.</summary>
    public bool ContentEquals(HomelandFurnitureItemInfo? target, bool ignoreTime = false) =>
        target != null && m_ItemID == target.m_ItemID && m_Inversed == target.m_Inversed && m_Position == target.m_Position
        && (ignoreTime || m_SetTime == target.m_SetTime || m_TableInfo?.Type != FurnitureType.Carpet);
}

public class HomeLandBuyParamInfo
{
    public int id;
    public uint count;
    public int buyType;
}

public class HLPlayerShotInfo : HttpResponseBase
{
    /// <summary>
    /// Signed here, whereas targetId and roleID in other homeland messages are uint, so passing it
    /// on needs a cast.
    /// </summary>
    public int roleID;
    public string name, icon;
}

public class HomeLandMessageInfo
{
    public int type, isNew;
    public HLPlayerShotInfo info;
    public int timeStamp, dropID;
}

public class WishListFurniture
{
    public int itemId, count;

    /// <summary>
    /// Needed beside the constructor with values, so that an entry can also be created empty and
    /// filled field by field.
    /// </summary>
    public WishListFurniture() { }
    public WishListFurniture(int itemId, int count) => (this.itemId, this.count) = (itemId, count);
}

public class HomelandGridInfo
{
    public int index, targetIndex, itemID, totalItemCount, usedItemCount;
}

public class HomelandPlantationInfo
{
    public int specificationsW, specificationsH;
    public SculputureInfo sculputureInfo;
    public HomelandPlantedItemInfo[] items;
    /// <summary>
    /// Both arrays use the same grid record, so the array an entry sits in tells a plant from a
    /// sculpture.
    /// </summary>
    public HomelandGridInfo[] plantedItems, sculptureItems;
}

public class HomelandPlantedItemInfo
{
    public int index, state, itemID, nextStateTS, serverTS, harvest, harvestMax;
    /// <summary>
    /// Derived from nextStateTS when read; serverTS takes no part in it.
    /// </summary>
    public int timeLeft => Expiry.Left(nextStateTS);
}

public class SculputureInfo
{
    public int itemID, cdWeaken, harvestAddition, harvestMaxAddition;
}

public class HomelandGridOperation
{
    /// <summary>
    /// Says what to do with the one grid in gridInfo, so several grids take several operations.
    /// </summary>
    public int opType;
    public HomelandGridInfo gridInfo;
}

public class HomelandExpChangeInfo
{
    public int id;
    public int[] changeParam;
    public PlayerPublicInfo publicInfo;
    public uint playerID;
    public int itemID, itemCount, value, timeStamp;
    public int[] reservedParams;
}
