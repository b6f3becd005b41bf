/*
 * Carries the data of several festival events: the spring words, the dog tribute, two group buy
 * events and the double seven day. They are independent of one another, and within an event an
 * info query usually supplies the numbers that a later action request sends back. Some actions
 * reply with the bare HttpResponseBase, which means their result has no item list to show.
 */
using LightNet;

namespace GameMessages;

[MessageID(30190)]
public class HttpRequestSpringActivity : HttpRequestCommon<HttpResponseSpringActivity>;

public class HttpResponseSpringActivity : HttpResponseBase
{
    public ItemInfo[] collectdWords, wordsRewards, dailyRewards;
    public bool isReceive;
}

/// <summary>
/// No items come back with this reply; the word and reward lists are in HttpResponseSpringActivity.
/// </summary>
[MessageID(30191)]
public class HttpRequestSpringExchangeWords : HttpRequestCommon<HttpResponseBase>
{
    public int id;
}

[MessageID(30192)]
public class HttpRequestSpringDailyRewards : HttpRequestCommon<HttpResponseBase>;

[MessageID(30671)]
public class HttpRequestDogInfo : HttpRequestCommon<HttpResponseDogInfo>;

public class HttpResponseDogInfo : HttpResponseBase
{
    public int hadTributeTimes, tributeTimes, cost;
}

[MessageID(30672)]
public class HttpRequestDogDoTribute : HttpRequestCommon<HttpResponseDogDoTribute>;

/// <summary>
/// The reply has no counters, so hadTributeTimes and cost have to be read again through
/// HttpRequestDogInfo.
/// </summary>
public class HttpResponseDogDoTribute : HttpResponseBase;

[MessageID(30673)]
public class HttpRequestDogAwardIndex : HttpRequestCommon<HttpResponseDogAwardIndex>;

public class HttpResponseDogAwardIndex : HttpResponseBase
{
    public int canReceive;
    public int[] hadReceive;
}

[MessageID(30674)]
public class HttpRequestDogReceiveAward : HttpRequestCommon<HttpResponseDogReceiveAward>
{
    public int index;
}

public class HttpResponseDogReceiveAward : HttpResponseBase
{
    public ItemInfo[] item;
}

/// <summary>
/// The request is spelled Gruop and its reply Group, so search for both. This pair and the box
/// request are separate from the group buy messages 30963 to 30965.
/// </summary>
[MessageID(30683)]
public class HttpRequestGruopBuyInfos : HttpRequestCommon<HttpResponseGroupBuyInfo>;

public class HttpResponseGroupBuyInfo : HttpResponseBase
{
    public int totalProgress, purchasesNum;
    public int[] canReceivedTimes;
}

[MessageID(30684)]
public class HttpRequestOpenGruopBuyBox : HttpRequestCommon<HttpResponseOpenGroupBuyBox>
{
    public int requestRewardID;
}

public class HttpResponseOpenGroupBuyBox : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(30860)]
public class HttpRequestDoubleSevenDay : HttpRequestCommon<HttpResponseDoubleSevenDay>;

public class HttpResponseDoubleSevenDay : HttpResponseBase
{
    public int remainBuyCount, sHeadBoxGiftState, rHeadBoxGiftState;
}

[MessageID(30861)]
public class HttpRequestReceiveDoubleSevenDay : HttpRequestCommon<HttpResponseBase>
{
    public int type;
}

[MessageID(30963)]
public class HttpRequestGroupBuyActivity : HttpRequestCommon<HttpResponseGroupBuyActivity>;

public class HttpResponseGroupBuyActivity : HttpResponseBase
{
    public int joinRemainTime;
    /// <summary>
    /// GroupBuyInfo is the element type of this list only; despite its name it is not used by
    /// HttpResponseGroupBuyInfo.
    /// </summary>
    public GroupBuyInfo[] infos;
}

[MessageID(30964)]
public class HttpRequestGroupBuyAct : HttpRequestCommon<HttpResponseGroupBuyAct>
{
    /// <summary>
    /// One message covers several actions, told apart by type, so both values have to be set.
    /// </summary>
    public int type, id;
}

public class HttpResponseGroupBuyAct : HttpResponseBase
{
    public int ret;
    public ItemInfo[] awardList;
}

[MessageID(30965)]
public class HttpRequestGroupBuyExit : HttpRequestCommon<HttpResponseBase>;

public class GroupBuyInfo
{
    public int groupPackId, status, joinedNum;
}
