using Game;
using LightNet;

namespace GameMessages;

public class ActivityInfo
{
    public int beginTime, endTime;
    public string url, buttonUrl;
}

/// <summary>A cloth action of a snake in a match.</summary>
public class ClothAction
{
    public uint roleID;
    public int action, loop;
}

/// <summary>The content of a special chat message (emotions, red packets).</summary>
public class CustomChat
{
    public ChatType chatType;
    public int[] parameter;
    public string[] stringParameter;
}

/// <summary>The same three fields as HttpRequestFeedbackRechargeError, kept by the recharge feedback screen.</summary>
public class FeedbackInfo
{
    public string qq, time;
    public string[] picUrls;
}

/// <summary>The awards answer of a play mode kept by the player model together with its mode and specType.</summary>
public class GamePlayAward
{
    public int mode, specType;
    public HttpResponseGamePlayAward info;
}

/// <summary>The information answer of a play mode kept by the player model together with its mode and specType.</summary>
public class GamePlayInfo
{
    public int mode, specType;
    public HttpResponseGamePlayInfo info;
}

/// <summary>The type name spells Whell.</summary>
public class HttpRequestTBWhellInfo : HttpRequestCommon<HttpResponseTBWheelInfo>;

public class HttpResponseBuyPTokenExpNew : HttpResponseBase
{
    public int exp;
}

public class HttpResponseSendCustomWords : HttpResponseBase;

/// <summary>HttpRequestSendHorn is answered by HttpResponseBuyHorn, not by this record.</summary>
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

/// <summary>A group of season-token tasks for sorting in the task panel.</summary>
public class PTokenSortTaskData
{
    public PTokenTaskItem mainItem;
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

/// <summary>Static integer values (set once when the type is first used, not serialised).</summary>
public class RedPacketFlag
{
    public const int RedPacketOrdinary = 0, RedPacketRain = 1;
}

/// <summary>Static bit values.</summary>
public class RedPacketParameterType
{
    public const int Follow = 1, RedPacketRain = 2, Official = 4;
    public static bool TestFlag(int obtainType, int flag) => (obtainType & flag) != 0;
}

public class ServerGrassInfo
{
    public int Type;
    public float CenterX, CenterY, GrassRadius, ViewRadius;
}

/// <summary>Static bit values.</summary>
public class SkinObtainType
{
    public const int Buy = 1, Compose = 2, Level = 4, Grade = 8;
    public static bool TestFlag(int obtainType, int flag) => (obtainType & flag) != 0;
}

/// <summary>An uncompressed body (id and whole-unit points).</summary>
public class SlitherBodyBaseInfo
{
    public uint id;
    [PackFloatAsUInt16NoScale] public Vector2[] points;
}

/// <summary>A team of the current match (teamOrderID, name), built by the match scene from the name records.</summary>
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
