/*
 * Defines the ranking requests and a reply that holds its rows as separate arrays. In
 * HttpRequestNewRanks param is a string, while in HttpRequestRanks it is an int.
 */
using LightNet;

namespace GameMessages;

[MessageID(30012)]
public class HttpRequestRanks : HttpRequestCommon<HttpResponseRanks>
{
    public int rankType, num, startID, endID, param;
}

public class HttpResponseRanks : HttpResponseBase
{
    public uint[] roleID;
    public double[] param1, param2;
    public int selfRank;
    public HeadInfo[] headInfos;
}

[MessageID(30585)]
public class HttpRequestNewRanks : HttpRequestCommon<HttpResponseNewRanks>
{
    public int rankType, tabType;
    public string param;
    public int num, startID, endID, param1;
}
