/*
 * Defines the messages for a player's note board: opening it, loading more, writing, deleting,
 * marking, listing replies and changing the permission. The first load splits the notes into tops,
 * hots and normals, while later loads bring only normals. masterID selects the board, and msgID or
 * lastMsgID a note on it.
 */
using LightNet;

namespace GameMessages;

[MessageID(30420)]
public class HttpRequestNoteBoard : HttpRequestCommon<HttpResponseNoteBoard>
{
    public uint masterID;
}

public class HttpResponseNoteBoard : HttpResponseBase
{
    public int msgNum;
    public NoteInfo[] tops, hots, normals;
    public int inputLimit, permission, remainSeconds, timeSpace, pullCount;
}

[MessageID(30421)]
public class HttpRequestMoreNotes : HttpRequestCommon<HttpResponseMoreNotes>
{
    public uint masterID;
    public int msgNum, lastMsgID;
}

public class HttpResponseMoreNotes : HttpResponseBase
{
    public NoteInfo[] normals;
}

[MessageID(30422)]
public class HttpRequestWriteNote : HttpRequestCommon<HttpResponseWriteNote>
{
    public uint masterID;
    public int refMsgID;
    public uint refRoleID;
    public string content;
}

public class HttpResponseWriteNote : HttpResponseBase
{
    public NoteInfo normal;
}

[MessageID(30423)]
public class HttpRequestDeleteNote : HttpRequestCommon<HttpResponseBase>
{
    public uint masterID;
    public int msgID;
}

[MessageID(30424)]
public class HttpRequestMarkNote : HttpRequestCommon<HttpResponseBase>
{
    public uint masterID;
    public int msgID, type;
}

[MessageID(30425)]
public class HttpRequestReplyNotes : HttpRequestCommon<HttpResponseReplyNotes>
{
    /// <summary>
    /// No masterID is sent here, unlike in HttpRequestMoreNotes, so the request does not name a
    /// board.
    /// </summary>
    public int msgNum, lastMsgID;
}

public class HttpResponseReplyNotes : HttpResponseBase
{
    public int msgNum;
    public NoteInfo[] msgs;
}

[MessageID(30426)]
public class HttpRequestChangePermission : HttpRequestCommon<HttpResponseBase>
{
    public int permission;
}

public class NoteInfo
{
    public int id;
    public uint writerID;
    public string content;
    /// <summary>
    /// refID and the other ref fields describe the note referred to. Its writer and text are
    /// included, so it can be shown without being among the loaded notes.
    /// </summary>
    public int addTime, refID;
    public uint refWriterID;
    public string refWriterName, refContent;
    public int refWriterSex, likeNum;
    public bool top, hot, liked;
    public uint masterID;
    public HeadInfo headInfo;
}
