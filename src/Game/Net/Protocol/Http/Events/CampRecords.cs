/*
 * Carries the camp contest exchange as plain data, using message IDs 31320 to 31326. A request
 * names its reply class as the type argument of HttpRequestCommon, and that link is what pairs the
 * two. Requests that end in a semicolon add no parameters of their own. CampAwardInfo and
 * CampRankInfo are not messages; they are elements of the response arrays.
 */
using LightNet;

namespace GameMessages;

[MessageID(31320)]
public class HttpRequestCampAgainstActivity : HttpRequestCommon<HttpResponseCampAgainstActivity>;

public class HttpResponseCampAgainstActivity : HttpResponseBase
{
    public int myCamp, myEnergy;
    public ItemInfo[] winAwards;
    public int winAwardsStat, rankAwardsStat;
    public CampAwardInfo[] myAwards;
    public int buyDiamonds, energyPerCount;
    public int[] buyProg, eatProg, singMVPProg, teamMVPProg, brWinProg;
    public ActivityTime paticipateTime;
}

/// <summary>
/// The spelling Activitiy2 differs from the Activity2 of the response, so a text search for one
/// misses the other.
/// </summary>
[MessageID(31321)]
public class HttpRequestCampAgainstActivitiy2 : HttpRequestCommon<HttpResponseCampAgainstActivity2>;

public class HttpResponseCampAgainstActivity2 : HttpResponseBase
{
    public int redEnergy, blueEnergy, myContribute, endTS, winCamp, myRank;
    public CampRankInfo[] redRanks, blueRanks;
}

[MessageID(31322)]
public class HttpRequestCampChoose : HttpRequestCommon<HttpResponseCampChoose>
{
    public int choice;
}

public class HttpResponseCampChoose : HttpResponseBase
{
    public int result;
}

[MessageID(31323)]
public class HttpRequestCampChargeEnergy : HttpRequestCommon<HttpResponseCampChargeEnergy>
{
    public int count;
}

public class HttpResponseCampChargeEnergy : HttpResponseBase
{
    /// <summary>
    /// Arrays rather than single values, so one request with a count above 1 can report several
    /// outcomes. Both are null until assigned.
    /// </summary>
    public int[] results, criticalIndex;
}

[MessageID(31324)]
public class HttpRequestCampBuyEnergy : HttpRequestCommon<HttpResponseCampBuyEnergy>
{
    public int count;
}

public class HttpResponseCampBuyEnergy : HttpResponseBase
{
    public int myEnergy;
    public int[] buyedProg;
}

[MessageID(31325)]
public class HttpRequestCampRankAwards : HttpRequestCommon<HttpResponseCampRankAwards>;

public class HttpResponseCampRankAwards : HttpResponseBase
{
    public Awards[] awards;
}

[MessageID(31326)]
public class HttpRequestGetCampAwards : HttpRequestCommon<HttpResponseGetCampAwards>
{
    public int type, ID;
}

public class HttpResponseGetCampAwards : HttpResponseBase
{
    public ItemInfo[] awards;
}

public class CampAwardInfo
{
    public int ID;
    public ItemInfo[] awards;
    public int targetProg, state;
}

public class CampRankInfo
{
    /// <summary>
    /// Unsigned here, while KoiFishAwardInfo keeps its roleID as int; a value above 2147483647 fits
    /// only this one.
    /// </summary>
    public uint roleID;
    public int contribute;
}
