/*
 * Defines the messages for notices, advice, sharing and newcomer rewards, exchange codes, rebates,
 * marquees and picture uploads, with the records they carry. Several rewards work in two steps:
 * one request asks for the state, and a second one claims. Notices arrive either as a flat list of
 * GraphicNoticeInfo or as tabs that hold pages. MarqueeInfo is the one record with behaviour, as
 * it keeps a timer of its own.
 */
using LightNet;

namespace GameMessages;

[MessageID(30008)]
public class HttpRequestNotice : HttpRequestCommon<HttpResponseNotice>;

public class HttpResponseNotice : HttpResponseBase
{
    public string title, notice, contact1, contact2;
    public int noticeVersion, popupType;
    public GraphicNoticeInfo[] graphicNotices;
    public NoticeTableInfo[] noticeTabs;
    public string adviceTitle, adviceContent, adviceContent2;
}

[MessageID(30009)]
public class HttpRequestSubmitAdvice : HttpRequestCommon<HttpResponseBase>
{
    public string advice;
}

[MessageID(30026)]
public class HttpRequestShareInfo : HttpRequestCommon<HttpResponseShareInfo>;

public class HttpResponseShareInfo : HttpResponseBase
{
    public int todayGetShareReward, allCanGetShareReward, allGetShareReward, newDiamonds;
}

[MessageID(30027)]
public class HttpRequestReGetShareReward : HttpRequestCommon<HttpResponseReGetShareReward>
{
    public string otherAccount, otherPhone;
}

public class HttpResponseReGetShareReward : HttpResponseBase;

[MessageID(30034)]
public class HttpRequestRewardShareInfo : HttpRequestCommon<HttpResponseRewardShareInfo>;

public class HttpResponseRewardShareInfo : HttpResponseBase
{
    public int rewardShareTimes;
    public bool isReward;
}

[MessageID(30035)]
public class HttpRequestNewPlayerReward : HttpRequestCommon<HttpResponseNewPlayerReward>;

public class HttpResponseNewPlayerReward : HttpResponseBase
{
    public int rewardTypeId;
}

[MessageID(30036)]
public class HttpRequestReceiveNewPlayerReward : HttpRequestCommon<HttpResponseReceiveNewPlayerReward>
{
    /// <summary>
    /// The same name and type as the field in HttpResponseNewPlayerReward, so the value from that
    /// reply can be passed on as it is.
    /// </summary>
    public int rewardTypeId;
}

public class HttpResponseReceiveNewPlayerReward : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(30045)]
public class HttpRequestExchangeRewards : HttpRequestCommon<HttpResponseExchangeRewards>
{
    public string exchangeCode;
}

public class HttpResponseExchangeRewards : HttpResponseBase
{
    public ItemInfo[] rewards;
}

[MessageID(30127)]
public class HttpRequestGetUpdateRebateInfo : HttpRequestCommon<HttpResponseUpdateRebateInfo>;

public class HttpResponseUpdateRebateInfo : HttpResponseBase
{
    public int diamondsSkinNum, rebateDiamondsNum, goldSkinNum, rebateGoldNum;
}

/// <summary>
/// The reply is the plain base class, so the amounts have to be read beforehand from
/// HttpResponseUpdateRebateInfo.
/// </summary>
[MessageID(30128)]
public class HttpRequestReceiveUpdateRebate : HttpRequestCommon<HttpResponseBase>;

[MessageID(30130)]
public class HttpRequestMarquee : HttpRequestCommon<HttpResponseMarquee>
{
    /// <summary>
    /// HttpResponseBeInvitedStatus has a field of the same name and type. It gives IDs alone, while
    /// this request brings the texts.
    /// </summary>
    public int[] marqueeIDs;
}

public class HttpResponseMarquee : HttpResponseBase
{
    public MarqueeInfo[] marquees;
}

[MessageID(30706)]
public class HttpRequestFeedbackRechargeError : HttpRequestCommon<HttpResponseBase>
{
    public string qq, time;
    public string[] picUrls;
}

[MessageID(30707)]
public class HttpRequestStartUploadPicture : HttpRequestCommon<HttpResponseStartUploadPicture>
{
    public int type;
}

public class HttpResponseStartUploadPicture : HttpResponseBase
{
    /// <summary>
    /// Two targets in one reply: url goes with sign, and url2 with auth2. Keep the pairs together.
    /// </summary>
    public string url, sign, url2, auth2;
}

[MessageID(30880)]
public class HttpRequestCommonRewardReceive : HttpRequestCommon<HttpResponseCommonRewardReceive>
{
    public int rewardTypeID;
    public int[] rewardParams;
}

public class HttpResponseCommonRewardReceive : HttpResponseBase
{
    public ItemInfo[] items;
}

public class GraphicNoticeInfo
{
    public string guid, title, imageURL, openURL;
    public int noticeVersion, popupType, showType;
    public string openModuleName;
    public OpenModuleType openModule;
}

public class NoticePageInfo
{
    public string guid;
    public NoticeType type;
    public string title, subTitle, content;
    public string[] imagesURL;
    public string openURL;
    public int noticeVersion, popupType;
    public OpenModuleType openModule;
    public string openModuleName, tabBtnName, openBtnName;
}

public class NoticeTableInfo
{
    public string tabName;
    /// <summary>
    /// One level below the tab, so reaching a page takes two loops, and either array may be null if
    /// it was not set.
    /// </summary>
    public NoticePageInfo[] notices;
}

public class MarqueeInfo
{
    public int marqueeID;
    public string topic, content;
    public int level, function, loops, period, channel, platformID;
    public string url;
    public int timer;

    /// <summary>
    /// Sets the timer back to the full period, whatever it held: with a period of 30 and a timer of
    /// 4, it becomes 30. The period itself stays as it is.
    /// </summary>
    public void SetTimer() => timer = period;
    /// <summary>
    /// A shallow copy is enough, as the fields are numbers and strings. The copy starts with the
    /// current timer value and then runs apart from the source; call SetTimer on it for a full
    /// period.
    /// </summary>
    public MarqueeInfo Clone() => (MarqueeInfo)MemberwiseClone();
}
