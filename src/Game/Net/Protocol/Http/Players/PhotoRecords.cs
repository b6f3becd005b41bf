/*
 * Defines the messages for uploading, listing, changing and reporting photos, and for a player's
 * audio. A photo upload takes two requests: the first reply gives an id and the upload addresses,
 * and HttpRequestEndUploadPhoto then sends that id and gets the final addresses and the review
 * state. Audio goes a similar way, except that HttpRequestSaveAudioInfo sends the address and
 * length instead of an id.
 */
using Game;
using LightNet;

namespace GameMessages;

[MessageID(30020)]
public class HttpRequestStartUploadPhoto : HttpRequestCommon<HttpResponseStartUploadPhoto>;

public class HttpResponseStartUploadPhoto : HttpResponseBase
{
    public int id;
    public string uploadIconURL, uploadFullURL, sign, uploadFullURL2, uploadFullURLAuth2, uploadIconURL2, uploadIconURLAuth2;
}

[MessageID(30021)]
public class HttpRequestEndUploadPhoto : HttpRequestCommon<HttpResponseEndUploadPhoto>
{
    public int id;
}

public class HttpResponseEndUploadPhoto : HttpResponseBase
{
    public int id;
    public string iconURL, fullURL;
    public int reviewState;
}

[MessageID(30022)]
public class HttpRequestPhotoList : HttpRequestCommon<HttpResponsePhotoList>
{
    /// <summary>
    /// Set when the request is created, so a plain new request asks for the player's own photos.
    /// Assign it to see another player's.
    /// </summary>
    public uint requestRoleID = LocalDataCenter.MyRoleID;
}

public class HttpResponsePhotoList : HttpResponseBase
{
    public uint roleID;
    /// <summary>
    /// The photos come as separate arrays and not as one array of records. Nothing here keeps their
    /// lengths equal, so check them before using one index for several.
    /// </summary>
    public int[] id;
    public string[] iconURL, fullURL;
    public int[] reviewState;
    public int stickID;
    public int[] praisedTimes, scanedTimes;
    public bool[] isPraised;
}

[MessageID(30023)]
public class HttpRequestChangePlayerIcon : HttpRequestCommon<HttpResponseBase>
{
    /// <summary>
    /// Only type starts at 1; id starts at 0 and has to be set by the caller.
    /// </summary>
    public int type = 1, id;
}

[MessageID(30024)]
public class HttpRequestDeletePhoto : HttpRequestCommon<HttpResponseBase>
{
    public int id;
}

[MessageID(30028)]
public class HttpRequesrPhotoOperate : HttpRequestCommon<HttpResponsePhotoOperate>, ICanWait
{
    public int stickPhotoId;
    public uint otherPlayerId;
    public int type;
}

public class HttpResponsePhotoOperate : HttpResponseBase;

[MessageID(30123)]
public class HttpRequestReportPhoto : HttpRequestCommon<HttpResponseReportPhoto>
{
    public int reasonId, photoId;
    public string photoUrl;
    public uint accusedRoleId;
}

public class HttpResponseReportPhoto : HttpResponseBase;

[MessageID(30500)]
public class HttpRequestAudioUploadInfo : HttpRequestCommon<HttpResponseAudioUploadInfo>;

public class HttpResponseAudioUploadInfo : HttpResponseBase
{
    public string uploadUrl, sign, uploadUrl2, auth2;
}

[MessageID(30501)]
public class HttpRequestSaveAudioInfo : HttpRequestCommon<HttpResponseSaveAudioInfo>
{
    public int type;
    public uint timeSec;
    public string uploadUrl;
}

public class HttpResponseSaveAudioInfo : HttpResponseBase
{
    public string downloadUrl;
}

[MessageID(30502)]
public class HttpRequestReportPlayAudio : HttpRequestCommon<HttpResponseBase>
{
    public uint audioRoleID;
}

[MessageID(30508)]
public class HttpRequestClearSpaceAudio : HttpRequestCommon<HttpResponseBase>;
