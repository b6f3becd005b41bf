/*
 * Declares the messages for jackpot games, their benefits, gifts of sugar beans and the jackpot
 * wheel. A request class carries its number in MessageID and names its answer as the type argument
 * of HttpRequestCommon, which ties the two types together at compile time. The classes hold plain
 * public fields and no logic, and a field that nothing fills stays null, zero or false.
 */
using LightNet;

namespace GameMessages;

[MessageID(30221)]
public class HttpRequestJackpotInfo : HttpRequestCommon<HttpResponseJackpotInfo>;

public class HttpResponseJackpotInfo : HttpResponseBase
{
    public int beginTime, endTime, benefitTotalCnt, benefitUsedCnt, benefitLimit, giveTotalCnt, giveCnt, newbieFirstRound,
        newbieSecondRound;
}

[MessageID(30222)]
public class HttpRequestJackpotBenefit : HttpRequestCommon<HttpResponseJackpotBenefit>;

public class HttpResponseJackpotBenefit : HttpResponseBase
{
    public int benefit, benefitExtra, benefitUsedCnt;
}

[MessageID(30223)]
public class HttpRequestJackpotStartGame : HttpRequestCommon<HttpResponseJackpotStartGame>
{
    public int jackpotLevel;
}

/// <summary>
/// Puts ip, port and roomAuthKey in one answer with the jackpot values, so a caller has the room
/// address and its key together. The strings have no initial value and are null until filled.
/// </summary>
public class HttpResponseJackpotStartGame : HttpResponseBase
{
    public int jackpotLevel;
    public string ip;
    public int port, time;
    public string roomAuthKey;
    public int jackpotTicket;
    public double sugarBean;
    public bool existGame;
    public int failTimes, newbieCount;
}

[MessageID(30224)]
public class HttpRequestJackpotInitialBenefit : HttpRequestCommon<HttpResponseJackpotInitialBenefit>;

public class HttpResponseJackpotInitialBenefit : HttpResponseBase
{
    public int benefit;
}

[MessageID(30225)]
public class HttpRequestJackpotGiveSugarBean : HttpRequestCommon<HttpResponseJackpotGiveSugarBean>
{
    public uint to;
}

public class HttpResponseJackpotGiveSugarBean : HttpResponseBase
{
    public int giveCnt, ret;
}

[MessageID(30400)]
public class HttpRequestJackpotWheelInfo : HttpRequestCommon<HttpResponseJackpotWheelInfo>;

public class HttpResponseJackpotWheelInfo : HttpResponseBase
{
    public int normalStatus, luxuryStatus, supremacyStatus, normalRemainRound, luxuryRemainRound, supremacyRemainRound,
        normalNeedRound, luxuryNeedRound, supremacyNeedRound;
}

[MessageID(30401)]
public class HttpRequestJackpotWheelFlushRewardPublic : HttpRequestCommon<HttpResponseJackpotWheelFlushRewardPublic>
{
    public int type;
}

public class HttpResponseJackpotWheelFlushRewardPublic : HttpResponseBase
{
    public WheelRewardInfo[] rewardList;
}

/// <summary>
/// Has the same shape as HttpRequestJackpotWheelFlushRewardPublic but its own number and response
/// type. Both answers use WheelRewardInfo, so a change to that type reaches both.
/// </summary>
[MessageID(30402)]
public class HttpRequestJackpotWheelFlushRewardMy : HttpRequestCommon<HttpResponseJackpotWheelFlushRewardMy>
{
    public int type;
}

public class HttpResponseJackpotWheelFlushRewardMy : HttpResponseBase
{
    public WheelRewardInfo[] rewardList;
}

[MessageID(30403)]
public class HttpRequestJackpotWheelClick : HttpRequestCommon<HttpResponseJackpotWheelClick>
{
    public int type;
}

public class HttpResponseJackpotWheelClick : HttpResponseBase
{
    public int gridID, itemID, itemCount, remainTimes;
}
