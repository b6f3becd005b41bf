/*
 * Declares the messages for chat servers and channels, voice chat, horns and text checks. Requests
 * pair with a response through the type argument of HttpRequestCommon, and some share one response
 * type or expect only HttpResponseBase. Server answers give an ip, a port and an authKey, which
 * belong together when a connection is made.
 */
using LightNet;

namespace GameMessages;

[MessageID(30047)]
public class HttpRequestVoiceChat : HttpRequestCommon<HttpResponseBase>;

[MessageID(30125)]
public class HttpRequestShieldChatInfo : HttpRequestCommon<HttpResponseBase>
{
    public uint shieldedRoleID;
    public string[] chatRecord;
}

[MessageID(30211)]
public class HttpRequestIRCChannelServer : HttpRequestCommon<HttpResponseIRCChannelServer>
{
    public int regionID, channelMaskID;
}

public class HttpResponseIRCChannelServer : HttpResponseBase
{
    public string ip;
    public int port;
    public uint channelID;
    public int channelMaskID, timeStamp;
    public string authKey;
}

[MessageID(30212)]
public class HttpRequestIRCPeerServer : HttpRequestCommon<HttpResponseIRCPeerServer>;

public class HttpResponseIRCPeerServer : HttpResponseBase
{
    public string ip;
    public int port, timeStamp;
    public string authKey;
}

[MessageID(30214)]
public class HttpRequestRefuseInvitation : HttpRequestCommon<HttpResponseBase>;

[MessageID(30215)]
public class HttpRequestGetChatChannelInfos : HttpRequestCommon<HttpResponseGetChatChannelInfos>;

public class HttpResponseGetChatChannelInfos : HttpResponseBase
{
    public ChatChannelInfo[] servers;
}

/// <summary>
/// Reuses HttpResponseIRCChannelServer, so the same code can read a union server and a channel
/// server. It sends no region or channel mask of its own.
/// </summary>
[MessageID(30217)]
public class HttpRequestIRCUnionServer : HttpRequestCommon<HttpResponseIRCChannelServer>;

[MessageID(30915)]
public class HttpRequestBuyHorn : HttpRequestCommon<HttpResponseBuyHorn>
{
    public HornType hornType;
    public int purchaseOption;
}

public class HttpResponseBuyHorn : HttpResponseBase;

/// <summary>
/// Shares HttpResponseBuyHorn with HttpRequestBuyHorn, so a field added to that response would
/// appear for both buying and sending.
/// </summary>
[MessageID(30916)]
public class HttpRequestSendHorn : HttpRequestCommon<HttpResponseBuyHorn>
{
    public HornType hornType;
    public string text;
}

[MessageID(30960)]
public class HttpRequestCheckingText : HttpRequestCommon<HttpResponseCheckingText>
{
    public int type, isVocal;
    public string data, openID;
}

public class HttpResponseCheckingText : HttpResponseBase
{
    public string authKey, data;
    public int bubbleID;
}

public class ChatChannelInfo
{
    public int channelMaskID, type;
}
