/*
 * Carries the messages for chests, mystery boxes and awards for watching ads. Slot chests are
 * addressed by boxPosition: the list shows them, an unlock returns an end time, a speed-up returns
 * a changed one, and opening returns items. Other requests open by type and need no slot. The
 * replies repeat the position so that an answer can be matched to its slot without the request.
 */
using LightNet;

namespace GameMessages;

[MessageID(30070)]
public class HttpRequestBoxList : HttpRequestCommon<HttpResponseBoxList>;

public class HttpResponseBoxList : HttpResponseBase
{
    public BoxItemInfo[] boxList;
    public int adCntTdy, bottleCntTdy, luckyToyAdCntTdy;
    public int[] lockedBoxPositionList;
    public AdAwardItem[] adAwarditemList;
}

[MessageID(30071)]
public class HttpRequestBoxUnlock : HttpRequestCommon<HttpResponseBoxUnlock>
{
    public int boxPosition;
    public bool ad;
}

public class HttpResponseBoxUnlock : HttpResponseBase
{
    /// <summary>
    /// Gives the moment the wait ends, not the time left, so a countdown must subtract the current
    /// time. The speed-up reply has the same two fields and can be handled alike.
    /// </summary>
    public int boxPosition, cdEndTimestamp;
}

[MessageID(30072)]
public class HttpRequestBoxOpenByPosition : HttpRequestCommon<HttpResponseBoxOpenByPosition>
{
    public int boxPosition;
}

public class HttpResponseBoxOpenByPosition : HttpResponseBase
{
    public int boxPosition;
    public ItemInfo[] itemList;
}

[MessageID(30073)]
public class HttpRequestBoxOpenByTypeID : HttpRequestCommon<HttpResponseBoxOpenByTypeID>
{
    /// <summary>
    /// No position is sent or returned, so this path leaves the caller no slot to update.
    /// </summary>
    public int boxID, boxType;
}

public class HttpResponseBoxOpenByTypeID : HttpResponseBase
{
    public ItemInfo[] itemList;
}

[MessageID(30076)]
public class HttpRequestBoxSpeedUp : HttpRequestCommon<HttpResponseBoxSpeedUp>
{
    public int boxPosition;
}

public class HttpResponseBoxSpeedUp : HttpResponseBase
{
    public int boxPosition, cdEndTimestamp;
}

[MessageID(30077)]
public class HttpRequestVipOpenByTypeID : HttpRequestCommon<HttpResponseVipOpenByTypeID>
{
    public int vipType;
}

public class HttpResponseVipOpenByTypeID : HttpResponseBase
{
    public ItemInfo[] itemList;
}

[MessageID(30195)]
public class HttpRequestBoxActivity : HttpRequestCommon<HttpResponseBoxActivity>;

public class HttpResponseBoxActivity : HttpResponseBase
{
    public int boxID, selfKeys, totalKeysTdy, maxKeysTdy;
}

/// <summary>
/// Differs from 30071 in that its reply names a position and no end time, so there is no countdown
/// to start.
/// </summary>
[MessageID(30485)]
public class HttpRequestBoxUnlockPosition : HttpRequestCommon<HttpResponseBoxUnlockPosition>
{
    public int boxPosition;
}

public class HttpResponseBoxUnlockPosition : HttpResponseBase
{
    public int boxPosition;
}

[MessageID(30553)]
public class HttpRequestMysteryBox : HttpRequestCommon<HttpResponseMysteryBox>;

public class HttpResponseMysteryBox : HttpResponseBase
{
    public ItemInfo[] itemInfos;
    /// <summary>
    /// Only multiTimes has an initializer; cost starts at 0. The 5 stands until another value is
    /// assigned.
    /// </summary>
    public int cost, multiTimes = 5;
}

[MessageID(30554)]
public class HttpRequestDrawMysteryBox : HttpRequestCommon<HttpResponseDrawMysteryBox>
{
    public int type;
}

public class HttpResponseDrawMysteryBox : HttpResponseBase
{
    public ItemInfo[] itemInfos;
}

[MessageID(30555)]
public class HttpRequestMysteryBoxHis : HttpRequestCommon<HttpResponseMysteryBoxHis>;

public class HttpResponseMysteryBoxHis : HttpResponseBase
{
    public ItemInfo[] itemInfos;
}

public class AdAwardItem
{
    public int adType, tdyDlgShowTimes, gettingType;
    public ItemInfo[] awardList;
}
