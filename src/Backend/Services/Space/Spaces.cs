/*
 * Records who comes by in players' spaces and tells the owners what is new there. Enter stores a
 * visit, Open and List show the player's own visitors, and States turns the counters of unseen
 * things in Space into module states. Photos and Notes raise some of those counters, and the
 * request that shows the matching page hands its counter to Me.See. Guests.Receive is called
 * before the player's visits are read, so that the answer has them up to date. Status sums up a
 * space in one entry for lists of players.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Visits to players' spaces, and what is new in them.</summary>
sealed class Spaces : Service
{
    const int c_Voice = 1, c_Photo = 2, c_Mood = 3, c_Unseen = 1, c_Seen = 2;

    public override void CatchUp() => Guests.Receive(World);

    public override IEnumerable<ModuleState> States()
    {
        Space space = Me.space;
        ModuleState[] news =
        [
            new(ModuleType.NEW_VISITORS, space.newVisits), new(ModuleType.NEW_NOTES, space.newNotes), new(ModuleType.HAS_NEW_PLAYAUDIO, space.newListeners),
            new(ModuleType.HAS_NEW_LOOKUP_PHOTO, space.newViews), new(ModuleType.HAS_NEW_SUPPORT_PHOTO, space.newPraises),
        ];
        // A counter at 0 is no news and is left out.
        return news.Where(static state => state.Status > 0);
    }

    /// <summary>Two weeks of guests, a few photos, and a note of the player's own that was answered. All of it has been seen.</summary>
    public override void AddSampleData()
    {
        Space space = Me.space;
        int now = UtcTimeStamp.LocalNow();
        Me.info.description = "今天也要做一条快乐的小蛇";
        Albums.Invent(space, Me.roleID, 5);
        // Starts the span of guests RememberedDays back. It must be set before Receive is called
        // below, and the welcome note takes its date from it.
        space.guestsUntil = now - Guests.RememberedDays * UtcTimeStamp.DAYSECOND;
        space.pinnedNote = Notes.Add(World, Me.roleID, Me.roleID, "欢迎来玩！留下脚印的朋友，我都会回访。", space.guestsUntil, null).id;
        // Gives three visits, 20, 40 and 60 hours ago, by the people numbered 5, 10 and 15. Each
        // answers the pinned note, which therefore has to exist already.
        foreach (int i in Enumerable.Range(1, 3))
            space.expected.Add(new Visit
            {
                roleID = People.RoleID(i * 5), time = now - i * 20 * UtcTimeStamp.HOURSECOND,
                answers = new NotePlace { board = Me.roleID, note = space.pinnedNote },
            });
        Guests.Receive(World);
        // Comes last, because adding notes and receiving guests can raise these counters.
        space.newVisits = space.newNotes = space.newViews = space.newPraises = 0;
    }

    public HttpResponseOpenMySpace Open(HttpRequestOpenMySpace request)
    {
        Guests.Receive(World);
        Me.See(ref Me.space.newListeners);
        return new() { visitorInfo = Counts(Me.space) };
    }

    /// <summary>Each visitor once, with the latest visit.</summary>
    public HttpResponseMyVisitorList List(HttpRequestMyVisitorList request)
    {
        Guests.Receive(World);
        Me.See(ref Me.space.newVisits);
        // The order of steps matters: DistinctBy keeps the first visit it meets of each player,
        // which is the latest one after sorting. Visits by A at 10, B at 20 and A at 30 give A at
        // 30, then B at 20.
        Visit[] latest = [.. Me.space.visits.Where(visit => World.Knows(visit.roleID))
            .OrderByDescending(static visit => visit.time).DistinctBy(static visit => visit.roleID)];
        return new()
        {
            visitors = [.. Ranks.Slice(latest, request.start, request.end)
                .Select(visit => new MyVisitorListInfo { roleID = visit.roleID, timeStamp = visit.time, publicInfo = World.Public(visit.roleID) })],
        };
    }

    public void Listened(HttpRequestReportPlayAudio request)
    {
        uint speaker = request.audioRoleID;
        // One's own voice, an unknown speaker and a second hearing on the same day are passed over
        // without an error.
        if (speaker == Me.roleID || !World.Knows(speaker) || Me.Today($"heard {speaker}") > 0) return;
        Me.CountToday($"heard {speaker}");
        CountListener(World, speaker);
    }

    /// <summary>Somebody has listened to a player's voice.</summary>
    internal static void CountListener(World world, uint speaker)
    {
        // Raises the lasting count and the unseen one; the player's info has a count of its own,
        // raised below.
        Space space = world.SpaceOf(speaker);
        (space.plays, space.newListeners) = (space.plays + 1, space.newListeners + 1);
        world.Info(speaker).audioPlayNum++;
    }

    /// <summary>The player who asks has opened another's space.</summary>
    public static void Enter(World world, uint host)
    {
        // When AddVisit returns false, the host gets no red point and Guests hears nothing.
        if (host == world.Me.roleID || !world.SpaceOf(host).AddVisit(world.Me.roleID, UtcTimeStamp.LocalNow())) return;
        world.Pushes.RedPoint(host, ModuleType.NEW_VISITORS, 1);
        Guests.Visited(world.Me, host);
    }

    /// <summary>
    /// Today and yesterday are counted from the visits in the list, the total from a counter of its
    /// own. A visit at midnight sharp belongs to the day that begins.
    /// </summary>
    public static VisitorInfo Counts(Space space) => new()
    {
        today = space.visits.Count(static visit => visit.time >= Calendar.Midnight), total = space.visitCount,
        yestoday = space.visits.Count(static visit => visit.time < Calendar.Midnight && visit.time >= Calendar.Midnight - UtcTimeStamp.DAYSECOND),
    };

    /// <summary>The news of a space for a row of a list. A photo is news for some days, and until the player who asks has come by.</summary>
    public static SpaceStatus Status(World world, uint roleID)
    {
        HttpResponsePlayerInfo info = world.Info(roleID);
        Space space = world.SpaceOf(roleID);
        // An empty album gives 0, where Max alone would throw.
        int newest = Albums.Of(world, roleID).Select(static photo => photo.time).DefaultIfEmpty().Max();
        // For the roles that People has, a draw decides, and its key changes only when
        // Calendar.Today / 3 does. For others the photo's age counts: two days is new, four is
        // not. An empty album's 0 lies far back and is never new.
        bool newPhoto = People.Has(roleID) ? newest > 0 && People.Trait(roleID, $"new photo {Calendar.Today / 3}", 3) == 0
            : UtcTimeStamp.LocalNow() - newest < 3 * UtcTimeStamp.DAYSECOND;
        // A visit from before the newest photo doesn't count, so a further photo makes the space
        // unseen again.
        bool seen = space.visits.Exists(visit => visit.roleID == world.Me.roleID && visit.time >= newest);
        return new()
        {
            key = newPhoto ? c_Photo : VoiceOrMood(info),
            info = info.mySpaceAudio!, newMood = info.description, newStatus = newPhoto && !seen ? c_Unseen : c_Seen,
        };
    }

    /// <summary>
    /// Asked only when there is no new photo. A voice goes before the description, and 0 means
    /// there is neither.
    /// </summary>
    static int VoiceOrMood(HttpResponsePlayerInfo info)
    {
        if (RemoteTexture.IsAddress(info.mySpaceAudio?.uploadUrl)) return c_Voice;
        return string.IsNullOrEmpty(info.description) ? 0 : c_Mood;
    }
}
