using Game;

namespace Backend;

/// <summary>Who may write on a board, as the client numbers it.</summary>
enum Writers { Everybody, Friends, Owner }

/// <summary>What is kept of a personal space, a real player's or an invented one's.</summary>
sealed class Space
{
    const int c_MostVisits = 200, c_MostNotes = 300, c_MostReplies = 100;

    /// <summary>Newest first.</summary>
    public List<Visit> visits = [];
    public int visitCount;

    /// <summary>Newest first, so with falling ids.</summary>
    public List<Note> notes = [];
    public int pinnedNote;
    public Writers writers;

    /// <summary>Where others have answered the owner's notes, newest first.</summary>
    public List<NotePlace> replies = [];
    public List<Photo> photos = [];
    public int lastPhoto;

    /// <summary>What has happened since the owner last looked.</summary>
    public int newVisits, newNotes, newViews, newPraises, newListeners;

    /// <summary>How often others have listened to the owner's voice.</summary>
    public int plays;

    /// <summary>Up to when invented people have come by, and who of them is still to come. 0 before the first look.</summary>
    public int guestsUntil;
    public List<Visit> expected = [];

    /// <summary>Newest first.</summary>
    public List<ReceivedGift> gifts = [];
    public int newGifts;

    /// <summary>False for somebody who was here on that day already.</summary>
    public bool AddVisit(uint roleID, int time)
    {
        if (visits.Exists(visit => visit.roleID == roleID && visit.time >= UtcTimeStamp.GetDayBegin(time))) return false;
        visits.AddNewest(new Visit { roleID = roleID, time = time }, c_MostVisits);
        (visitCount, newVisits) = (visitCount + 1, newVisits + 1);
        return true;
    }

    public void AddNote(Note note)
    {
        notes.Insert(0, note);
        if (notes.Count > c_MostNotes) notes.Remove(notes.FindLast(old => old.id != pinnedNote)!);
    }

    public void AddReply(uint board, int note) => replies.AddNewest(new NotePlace { board = board, note = note }, c_MostReplies);
}

sealed class Visit
{
    public uint roleID;
    public int time;

    /// <summary>The note that an expected guest is going to answer.</summary>
    public NotePlace? answers;
}
