using Game;

namespace Backend;

/// <summary>
/// The invented people as company in spaces. A few come by every day, look at the photos, listen to the voice and leave a note; they return a visit, and
/// answer what the player writes to them. Nothing runs by itself: whatever was due is caught up with when the player asks.
/// </summary>
static class Guests
{
    public const int RememberedDays = 14;

    /// <summary>Fills an invented person's board: with the last weeks' notes at first, then with those that have come since the last look.</summary>
    public static void FillBoard(World world, uint host)
    {
        Space space = world.SpaceOf(host);
        int now = UtcTimeStamp.LocalNow(), since = Math.Max(space.guestsUntil, now - RememberedDays * UtcTimeStamp.DAYSECOND);
        (uint Guest, int Time)[] due = [.. Visits(host, since).Where(static visit => Writes(visit.RoleID, visit.Time))];
        if (space.guestsUntil == 0) space.pinnedNote = Notes.Add(world, host, host, $"欢迎来我的空间！{world.Info(host).description}", since, null).id;
        else if (due.Length == 0) return;
        space.guestsUntil = now;
        foreach ((uint guest, int time) in due)
        {
            Note note = Greet(world, host, guest, time);
            if (People.IsActive(host) && People.Trait(host, $"answers {guest}", 3) == 0) Answer(world, host, note, host, Math.Min(time + 300, now));
        }
    }

    /// <summary>Lets in everybody who has come to the player's space since the last look.</summary>
    public static void Receive(World world)
    {
        Account me = world.Me;
        int now = UtcTimeStamp.LocalNow(), since = me.space.guestsUntil == 0 ? me.created : me.space.guestsUntil;
        Visit[] due = [.. Visits(me.roleID, since).Select(static visit => new Visit { roleID = visit.RoleID, time = visit.Time })
            .Concat(me.space.expected.Where(visit => visit.time <= now)).OrderBy(static visit => visit.time)];
        // Only then, so that a mere look leaves nothing to save.
        if (due.Length == 0) return;
        me.space.guestsUntil = now;
        me.space.expected.RemoveAll(visit => visit.time <= now);
        foreach (Visit visit in due)
            if (visit.answers is not { } place) Arrive(world, me, visit);
            else if (world.SpaceOf(place.board).notes.Find(note => note.id == place.note) is { } note)
                Answer(world, place.board, note, visit.roleID, visit.time);
    }

    /// <summary>Every other one returns a visit within a few minutes.</summary>
    public static void Visited(Account visitor, uint host)
    {
        if (People.IsActive(host) && People.Trait(host, $"visits back {visitor.roleID}", 2) == 0) Expect(visitor, host, 60, null);
    }

    /// <summary>An invented person answers a note on their board, or one that answers theirs, within a minute.</summary>
    public static void Written(Account writer, uint board, Note note)
    {
        uint addressed = note.answered != 0 ? note.answered : board;
        if (People.IsActive(addressed)) Expect(writer, addressed, 20, new NotePlace { board = board, note = note.id });
    }

    static void Expect(Account host, uint guest, int soonest, NotePlace? answers)
    {
        int now = UtcTimeStamp.LocalNow();
        host.space.expected.Add(new Visit { roleID = guest, time = now + soonest + People.Trait(guest, $"{now}", 2 * soonest), answers = answers });
    }

    static void Arrive(World world, Account host, Visit visit)
    {
        Space space = host.space;
        if (!space.AddVisit(visit.roleID, visit.time)) return;
        if (RemoteTexture.IsAddress(host.info.mySpaceAudio?.uploadUrl) && People.Trait(visit.roleID, $"listens {visit.time}", 2) == 0)
            Spaces.CountListener(world, host.roleID);
        Photo[] photos = [.. space.photos.Where(photo => photo.time < visit.time && photo.State == GameMessages.PhotoReviewState.Passed)];
        if (photos.Length > 0)
        {
            Photo photo = photos[People.Trait(visit.roleID, $"looks at {visit.time}", photos.Length)];
            Photos.View(space, photo);
            if (People.Trait(visit.roleID, $"likes {photo.id}", 2) == 0) Photos.Praise(space, photo, visit.roleID);
        }
        if (Writes(visit.roleID, visit.time) && Notes.MayWrite(world, host.roleID, visit.roleID)) Greet(world, host.roleID, visit.roleID, visit.time);
    }

    /// <summary>Oldest first.</summary>
    static IEnumerable<(uint RoleID, int Time)> Visits(uint host, int since) =>
        Enumerable.Range(0, Math.Clamp((UtcTimeStamp.LocalNow() - since) / UtcTimeStamp.DAYSECOND + 2, 1, RememberedDays))
            .SelectMany(daysAgo => People.Visitors(host, "space", daysAgo)).Where(visit => visit.Time > since && visit.RoleID != host).Reverse();

    static bool Writes(uint guest, int time) => People.Trait(guest, $"writes {time}", 4) == 0;

    static Note Greet(World world, uint host, uint guest, int time)
    {
        // By the number of the last note, since a full board keeps as many as before.
        string text = SmallTalk.Line(TalkOccasion.Note, People.Trait(host, "greeted", 100) + world.State.lastNote * 7);
        Note note = Notes.Add(world, host, guest, text, time, null);
        note.likes = People.Trait(guest, $"popular with {host}", 12) == 0 ? 12 + People.Trait(guest, "liked", 40) : People.Trait(guest, $"liked {time}", 6);
        return note;
    }

    static void Answer(World world, uint board, Note note, uint writer, int time) =>
        Notes.Add(world, board, writer, SmallTalk.Line(TalkOccasion.NoteAnswer, People.Trait(writer, $"answer {note.id}", 1000)), time, note);
}
