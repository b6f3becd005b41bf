/*
 * Keeps the note boards, with all boards sharing one list in World.State. Requests for a single
 * board go through On, which refuses unknown players, fills a board on its first use and returns
 * that board's notes. Board gives the first view, More continues it by id, and Write, Mark and
 * Delete change the stored notes. Replies searches across all boards for answers to the player.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>The note boards in players' spaces. Newer notes have higher ids.</summary>
sealed class Notes : Service
{
    const int c_Longest = 100, c_Page = 10, c_MostKept = 300, c_HotLikes = 10;

    static readonly string[] s_Greetings = ["路过踩一踩，糖果甜甜的！", "上次那局太精彩了，下次再来！", "你的小蛇好可爱呀。", "加油，下一局拿第一！", "来串门啦～", "记得回访哦。"];

    public HttpResponseNoteBoard Board(HttpRequestNoteBoard request)
    {
        // Each note lands in just one group: top wins over hot, and the rest are normal. Only the
        // normal ones are limited to a page; msgNum counts all three groups.
        List<NoteInfo> all = On(request.masterID);
        return new()
        {
            msgNum = all.Count, tops = [.. all.Where(static note => note.top)], hots = [.. all.Where(static note => note.hot && !note.top)],
            normals = [.. all.Where(static note => !note.top && !note.hot).Take(c_Page)], inputLimit = c_Longest, pullCount = c_Page,
        };
    }

    public HttpResponseMoreNotes More(HttpRequestMoreNotes request) => new()
    {
        normals = [.. On(request.masterID).Where(note => !note.top && !note.hot && note.id < request.lastMsgID).Take(Math.Clamp(request.msgNum, 1, 50))],
    };

    public HttpResponseWriteNote Write(HttpRequestWriteNote request)
    {
        // Length is measured after trimming, so a note of spaces counts as empty and is refused,
        // as is one of 101 characters.
        string text = request.content?.Trim() ?? "";
        if (text.Length is 0 or > c_Longest) throw new Refusal(Problem.NameUnfit);
        List<NoteInfo> all = On(request.masterID);
        // The answered note is sought on this board only. If it isn't found, the note is still
        // written, just without a reference. Its text and writer's name are copied, so the answer
        // stays readable after the other note is deleted.
        NoteInfo? answered = all.Find(note => note.id == request.refMsgID);
        NoteInfo note = new()
        {
            id = ++World.State.lastNote, masterID = request.masterID, writerID = Me.roleID, content = text, addTime = UtcTimeStamp.LocalNow(),
            refID = answered?.id ?? 0, refWriterID = answered?.writerID ?? 0, refContent = answered?.content ?? "",
            refWriterName = answered?.headInfo.name ?? "",
            headInfo = World.Head(Me.roleID),
        };
        World.State.notes.AddNewest(note, c_MostKept);
        return new() { normal = note };
    }

    /// <summary>
    /// Writers may remove their own notes and owners any note on their board. For anyone else
    /// nothing matches, and the request passes without a refusal.
    /// </summary>
    public void Delete(HttpRequestDeleteNote request) =>
        World.State.notes.RemoveAll(note => note.id == request.msgID && (note.writerID == Me.roleID || note.masterID == Me.roleID));

    public void Mark(HttpRequestMarkNote request)
    {
        NoteInfo note = On(request.masterID).Find(note => note.id == request.msgID) ?? throw new Refusal(Problem.Unreadable);
        switch ((MessageMarkType)request.type)
        {
            // A note already marked as liked matches no case, so a repeated like changes nothing
            // and raises no error.
            case MessageMarkType.Like when !note.liked:
                (note.liked, note.likeNum) = (true, note.likeNum + 1);
                note.hot = note.likeNum >= c_HotLikes;
                break;
            // The condition applies to both patterns: only the owner of the board may set or lift
            // the top mark.
            case MessageMarkType.SetTop or MessageMarkType.CancelTop when request.masterID == Me.roleID:
                note.top = request.type == (int)MessageMarkType.SetTop;
                break;
        }
    }

    public HttpResponseReplyNotes Replies(HttpRequestReplyNotes request)
    {
        // Answers to oneself are left out. The total covers all replies, while msgs holds one
        // page; a lastMsgID of 0 asks for the first.
        NoteInfo[] replies = [.. World.State.notes.Where(note => note.refWriterID == Me.roleID && note.writerID != Me.roleID)];
        return new()
        {
            msgNum = replies.Length,
            msgs = [.. replies.Where(note => request.lastMsgID == 0 || note.id < request.lastMsgID).Take(Math.Clamp(request.msgNum, 1, 50))],
        };
    }

    /// <summary>A board that nobody has looked at yet already has some notes on it.</summary>
    List<NoteInfo> On(uint masterID)
    {
        if (!World.Knows(masterID)) throw new Refusal(Problem.NoSuchPlayer);
        // Add is true only the first time, so the four notes are invented once and don't return
        // after being deleted. Writing also comes through here, so a player's first note follows
        // them and gets a higher id.
        if (World.State.boards.Add(masterID))
            foreach (uint writer in People.RoleIDs.Where(roleID => roleID != masterID)
                .OrderBy(roleID => People.Trait(roleID, $"wrote to {masterID}", 1000)).Take(4))
                World.State.notes.AddNewest(new NoteInfo
                {
                    id = ++World.State.lastNote, masterID = masterID, writerID = writer,
                    content = s_Greetings[People.Trait(writer, $"{masterID}", s_Greetings.Length)],
                    addTime = UtcTimeStamp.LocalNow() - People.Trait(writer, $"when {masterID}", 7) * UtcTimeStamp.DAYSECOND,
                    likeNum = People.Trait(writer, "liked", 6),
                    refWriterName = "", refContent = "", headInfo = World.Head(writer),
                }, c_MostKept);
        // The list is a fresh one, but its notes are the stored objects. Mark can therefore change
        // them in place, whereas adding or removing must be done on World.State.notes.
        return World.State.notes.FindAll(note => note.masterID == masterID);
    }
}
