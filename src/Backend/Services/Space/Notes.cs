/*
 * Keeps the boards on which players leave short notes in each other's spaces. Requests about one
 * board go through Open, which brings it up to date before anything is read. Write makes the
 * checks and leaves storing and counting to Add, which checks nothing itself and so also serves
 * callers that write for others. Ids come from one counter for all boards, so a larger id means a
 * later note, and paging relies on that. Tell turns stored notes into what the client shows, seen
 * from the player who asks.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>The note boards in players' spaces.</summary>
sealed class Notes : Service
{
    /// <summary>
    /// Lengths are in UTF-16 units. The pause in seconds holds across all boards, because the time
    /// of the last note is kept on the account and not on the board.
    /// </summary>
    const int c_Longest = 40, c_Page = 15, c_LargestPage = 50, c_HotLikes = 10, c_MostHot = 3, c_SecondsBetween = 15;

    /// <summary>What the first note of a day adds to a friendship.</summary>
    const int c_Friendship = 2;

    public HttpResponseNoteBoard Board(HttpRequestNoteBoard request)
    {
        uint board = request.masterID;
        Space space = Open(board);
        // Only the owner's look touches this counter; a guest who opens the board leaves the
        // owner's news alone.
        if (board == Me.roleID) Me.See(ref space.newNotes);
        // Hot doesn't look at the pin, so a pinned note with enough likes is told among the tops
        // and the hots. Ordinary leaves out both kinds.
        Note[] hot = Hot(space);
        return new()
        {
            msgNum = space.notes.Count, tops = Tell(board, space.notes.Where(note => note.id == space.pinnedNote)), hots = Tell(board, hot),
            normals = Tell(board, Ordinary(space).Take(c_Page)), permission = (int)space.writers,
            inputLimit = c_Longest, pullCount = c_Page, timeSpace = c_SecondsBetween, remainSeconds = SecondsToWait,
        };
    }

    /// <summary>
    /// The client sends the smallest id it has, and gets notes below it. This needs a board that
    /// runs from newest to oldest. The page size is clamped: 0 gives one note, 80 gives 50.
    /// </summary>
    public HttpResponseMoreNotes More(HttpRequestMoreNotes request) => new()
    {
        normals = Tell(request.masterID,
            Ordinary(Open(request.masterID)).Where(note => note.id < request.lastMsgID).Take(Math.Clamp(request.msgNum, 1, c_LargestPage))),
    };

    public HttpResponseWriteNote Write(HttpRequestWriteNote request)
    {
        uint board = request.masterID;
        Space space = Open(board);
        string text = request.content?.Trim() ?? "";
        // Measured after trimming, so a text of blanks has length 0 and is refused. Line breaks
        // are control characters and are refused too.
        if (text.Length is 0 or > c_Longest || text.Any(char.IsControl)) throw new Refusal($"留言要写1到{c_Longest}个字");
        if (!MayWrite(World, board, Me.roleID))
            throw new Refusal(space.writers == Writers.Friends ? "这里只有主人的好友才能留言" : "主人暂时关闭了留言");
        if (SecondsToWait > 0) throw new Refusal("写得太快啦，歇一会儿吧");
        // Set only after all refusals above, so that a refused note doesn't start the pause.
        Me.lastNoteTime = UtcTimeStamp.LocalNow();
        // An id that isn't on this board finds null, and the note is then stored as one that
        // answers nothing.
        Note note = Add(World, board, Me.roleID, Profiles.Clean(text), Me.lastNoteTime, space.notes.Find(other => other.id == request.refMsgID));
        Guests.Written(Me, board, note);
        // Has to be asked before the count below goes up, or no note would be the first of its
        // day. The key holds the board, so each board has its own first note.
        if (Me.Today($"note to {board}") == 0) World.Befriend(board, Kindness.Note, c_Friendship);
        Me.CountToday($"note to {board}");
        foreach (uint reader in Readers(board, note)) World.Pushes.RedPoint(reader, ModuleType.NEW_NOTES, 1);
        return new() { normal = Tell(board, note) };
    }

    public void Delete(HttpRequestDeleteNote request)
    {
        Space space = Open(request.masterID);
        // A note that is gone already is no error here, so a repeated request does no harm. Mark
        // refuses in the same case.
        if (space.notes.Find(note => note.id == request.msgID) is not { } note) return;
        if (note.writer != Me.roleID && request.masterID != Me.roleID) throw new Refusal(Problem.NotAllowed);
        space.notes.Remove(note);
    }

    public void Mark(HttpRequestMarkNote request)
    {
        Space space = Open(request.masterID);
        Note note = space.notes.Find(note => note.id == request.msgID) ?? throw new Refusal(Localization.SpaceNoteDeleted);
        switch ((MessageMarkType)request.type)
        {
            case MessageMarkType.Like:
                if (!note.likers.Contains(Me.roleID)) note.likers.Add(Me.roleID);
                break;
            // For anybody but the owner the guards of this case and the next fail, and the request
            // falls to the refusal. A board has one pin: a new one replaces the old, and 0 stands
            // for none.
            case MessageMarkType.SetTop when request.masterID == Me.roleID: space.pinnedNote = note.id; break;
            case MessageMarkType.CancelTop when request.masterID == Me.roleID: space.pinnedNote = 0; break;
            default: throw new Refusal(Problem.NotAllowed);
        }
    }

    public HttpResponseReplyNotes Replies(HttpRequestReplyNotes request)
    {
        Guests.Receive(World);
        // Drops answers whose board, note or writer is gone. The count below is right only after
        // this, and Find can't return null for the places that remain.
        Me.space.replies.RemoveAll(place => !World.Knows(place.board) || Find(place) is not { } note || !World.Knows(note.writer));
        return new()
        {
            msgNum = Me.space.replies.Count,
            msgs = [.. Me.space.replies.Where(place => request.lastMsgID == 0 || place.note < request.lastMsgID)
                .Take(Math.Clamp(request.msgNum, 1, c_LargestPage)).Select(place => Tell(place.board, Find(place)!))],
        };
    }

    /// <summary>
    /// An undefined value throws before the assignment, so the old permission stays.
    /// </summary>
    public void Permit(HttpRequestChangePermission request) =>
        Me.space.writers = Enum.IsDefined((Writers)request.permission) ? (Writers)request.permission : throw new Refusal(Problem.Unreadable);

    /// <summary>
    /// The owner may write whatever the setting is. Where only friends may write, a board without
    /// an account lets in nobody else.
    /// </summary>
    internal static bool MayWrite(World world, uint board, uint writer) => writer == board || world.SpaceOf(board).writers switch
    {
        Writers.Everybody => true,
        Writers.Friends => world.Account(board)?.Friends.Contains(writer) == true,
        _ => false,
    };

    internal static Note Add(World world, uint board, uint writer, string text, int time, Note? answered)
    {
        Note note = new()
        {
            id = ++world.State.lastNote, writer = writer, text = text, time = time, answers = answered?.id
                ?? 0, answered = answered?.writer ?? 0
        };
        world.SpaceOf(board).AddNote(note);
        // Readers leaves out the writer, so nobody gets news of a note of their own. Those without
        // an account are passed over.
        foreach (uint reader in Readers(board, note)) world.Account(reader)?.space.newNotes += 1;
        if (note.answered != writer) world.Account(note.answered)?.space.AddReply(board, note.id);
        return note;
    }

    /// <summary>
    /// With a last note at 100 and the clock at 104, 11 seconds remain; from 115 on it is 0. The
    /// upper bound keeps the wait at 15 even if the clock was set back.
    /// </summary>
    int SecondsToWait => Math.Clamp(Me.lastNoteTime + c_SecondsBetween - UtcTimeStamp.LocalNow(), 0, c_SecondsBetween);

    /// <summary>For whom a note is news.</summary>
    static IEnumerable<uint> Readers(uint board, Note note) => new[] { board, note.answered }.Except([note.writer, 0u]);

    /// <summary>
    /// Adds a plain number to the list of players who liked the note by name; only the list can
    /// tell whether somebody has liked it.
    /// </summary>
    static int Likes(Note note) => note.likes + note.likers.Count;
    static Note[] Hot(Space space) => [.. space.notes.Where(static note => Likes(note) >= c_HotLikes).OrderByDescending(Likes).Take(c_MostHot)];
    static IEnumerable<Note> Ordinary(Space space) => space.notes.Where(note => note.id != space.pinnedNote).Except(Hot(space));

    /// <summary>
    /// Also changes the space: notes of writers the world no longer knows are removed for good, not
    /// just hidden.
    /// </summary>
    Space Open(uint board)
    {
        if (People.Has(board)) Guests.FillBoard(World, board);
        Guests.Receive(World);
        Space space = World.SpaceOf(board);
        // Players who are gone take their notes with them.
        space.notes.RemoveAll(note => !World.Knows(note.writer));
        return space;
    }

    Note? Find(NotePlace place) => World.SpaceOf(place.board).notes.Find(note => note.id == place.note);

    NoteInfo[] Tell(uint board, IEnumerable<Note> notes) => [.. notes.Select(note => Tell(board, note))];

    /// <summary>With the names and heads that its people have now.</summary>
    NoteInfo Tell(uint board, Note note)
    {
        // Names and the answered text are looked up at each telling. If the answered note was
        // deleted, its id is still sent, with an empty text.
        PlayerPublicInfo? answered = World.Knows(note.answered) ? World.Info(note.answered).publicInfo : null;
        return new()
        {
            id = note.id, masterID = board, writerID = note.writer, headInfo = World.Head(note.writer), content = note.text, addTime = note.time,
            likeNum = Likes(note), liked = note.likers.Contains(Me.roleID),
            refID = note.answers, refWriterID = note.answered, refWriterName = answered?.name ?? "", refWriterSex = answered?.sex ?? 0,
            refContent = Find(new NotePlace { board = board, note = note.answers })?.text ?? "",
        };
    }
}
