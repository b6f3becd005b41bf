/*
 * Groups plain records and a few HTTP answers that the client passes around, nearly all without
 * logic. GamePlayAward and GamePlayInfo keep a server answer together with the mode and specType
 * it belongs to. RedPacketParameterType and SkinObtainType name bits of an int instead, and their
 * TestFlag looks for a bit in such a sum.
 */
using Game;
using LightNet;

namespace GameMessages;

public class ActivityInfo
{
    public int beginTime, endTime;
    public string url, buttonUrl;
}

public class ClothAction
{
    public uint roleID;
    public int action, loop;
}

public class CustomChat
{
    public ChatType chatType;
    public int[] parameter;
    public string[] stringParameter;
}

public class FeedbackInfo
{
    public string qq, time;
    public string[] picUrls;
}

public class GamePlayAward
{
    public int mode, specType;
    public HttpResponseGamePlayAward info;
}

public class GamePlayInfo
{
    public int mode, specType;
    public HttpResponseGamePlayInfo info;
}

public class HttpRequestTBWhellInfo : HttpRequestCommon<HttpResponseTBWheelInfo>;

public class HttpResponseBuyPTokenExpNew : HttpResponseBase
{
    public int exp;
}

public class HttpResponseSendCustomWords : HttpResponseBase;

public class HttpResponseSendHorn : HttpResponseBase;

public class HttpResponseTBWheelInfo : HttpResponseBase
{
    public int coupon;
}

public class KnockoutUnion
{
    public UnionBaseInfo unionInfo;
    public int preliminaryRank, curScore;
}

/// <summary>Tasks that stand together in the task panel.</summary>
public class PTokenSortTaskData
{
    public PTokenTaskItem mainItem;
    /// <summary>
    /// Starts as an empty list, so tasks can be added without a null check.
    /// </summary>
    public List<PTokenTaskItem> tasks = [];
    public bool ongoing;
}

public class RankItemInfo
{
    public string name, icon;
    public uint roleID;
    public int sex;
    public double param1, param2;
    public int rank;
}

public class RedPacketFlag
{
    public const int RedPacketOrdinary = 0, RedPacketRain = 1;
}

public class RedPacketParameterType
{
    public const int Follow = 1, RedPacketRain = 2, Official = 4;
    /// <summary>
    /// True when the two numbers share a bit: 5 is Follow plus Official, so 5 &amp; 4 gives 4 and
    /// is true, while 5 &amp; 2 gives 0 and is false. A flag of 0 is never found.
    /// </summary>
    public static bool TestFlag(int obtainType, int flag) => (obtainType & flag) != 0;
}

public class ServerGrassInfo
{
    public int Type;
    public float CenterX, CenterY, GrassRadius, ViewRadius;
}

public class SkinObtainType
{
    /// <summary>
    /// Each value is a power of two, so several ways fit in one int: 10 is Compose plus Grade. A
    /// further one needs a free bit, such as 16.
    /// </summary>
    public const int Buy = 1, Compose = 2, Level = 4, Grade = 8;
    public static bool TestFlag(int obtainType, int flag) => (obtainType & flag) != 0;
}

public class SlitherBodyBaseInfo
{
    public uint id;
    [PackFloatAsUInt16NoScale] public Vector2[] points;
}

public class TeamInfo
{
    public int teamOrderID;
    public string name;
}

public class TeamPersonInfo
{
    public uint id;
    public float finalLength, killLength;
    public NameInfo nameInfo;
}

public class UnionMatchKnockout
{
    public int startTimestamp;
    public UnionMatchType round;
    public KnockoutUnion[] groups;
    public int[] scores;
}

public class UnionMatchPreliminary
{
    public int finishTimestamp, curScore, curRank, curRound;
    public int[] cups;
    public int needCount;
}
