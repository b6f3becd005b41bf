/*
 * Keeps the list of custom rooms filled with rooms that invented people lead. Stock runs at each
 * request for the list and opens what is missing, while OpenFor serves an invitation from one
 * invented person. Both pass a row of the plan table to Open, which makes the room and seats its
 * people.
 */
using Game;
using GameMessages;
using static GameMessages.CustomRoomExtraSetting;

namespace Backend;

/// <summary>The rooms that the invented people open, so that the list is never empty: most wait for players, some are locked, full or playing.</summary>
sealed class InventedRooms(World world)
{
    const int c_Stock = 26, c_ShortestWait = 180, c_LongestWait = 600;

    int m_Opened;

    /// <summary>
    /// Counted anew at each use, so it includes rooms opened a moment ago. A room whose lead passes
    /// to a real player drops out, and Stock replaces it.
    /// </summary>
    IEnumerable<CustomRoom> All => world.Rooms.All.OfType<CustomRoom>().Where(static room => !room.IsClosed && People.Has(room.Leader));

    /// <summary>Replaces those that have ended.</summary>
    public void Stock(bool official)
    {
        List<InventedRoomInfo> plans = Plans(official: false);
        // The counter runs on between calls, so the plans take turns: with 10 plans, the eleventh
        // room uses the first again.
        for (int missing = c_Stock - All.Count(static room => !room.IsOfficial); missing > 0; missing--) Open(plans[m_Opened++ % plans.Count], Host());
        foreach (InventedRoomInfo plan in official ? Plans(official: true) : [])
            if (!All.Any(room => room.IsOfficial && room.Options.Name == plan.Name && !room.IsPlaying)) Open(plan, Host());
    }

    /// <summary>Opens a room that waits for players.</summary>
    public CustomRoom OpenFor(uint host) => Open(Luck.Pick(Plans(official: false).FindAll(static plan => plan.Look == RoomLook.Open)), host);

    static List<InventedRoomInfo> Plans(bool official) => LocalResources.InventedRoomTable.FindAll(plan => plan.Official == official);

    /// <summary>
    /// MinBy takes the first of equals, so the shuffle decides ties.
    /// </summary>
    uint Host() => People.Shuffled.MinBy(person => All.Count(room => room.Leader == person));

    CustomRoom Open(InventedRoomInfo plan, uint host)
    {
        RoomOptions options = new(new CustomRoomInfo
        {
            roomName = plan.Name, roomType = (int)plan.Type, battleTime = plan.Minutes, maxPlayers = plan.Players,
            extras = CustomRoomExtras.Of((KEY_WIN_TYPE, plan.WinType),
                (KEY_LENGTH_PARAM, plan.Length), (KEY_WIDTH_PARAM, plan.Width), (KEY_INIT_SPEED, plan.Speed),
                (KEY_NPC, 30 - plan.Players), (KEY_EXTRA_SKILLS, plan.Skills ? 1 : 0), (KEY_TEAM_WIN_SCORE, plan.Goal), (KEY_BIO_BOSS, 1)),
        });
        string password = plan.Look == RoomLook.Locked ? $"{Chance.Source.Next()}" : "";
        CustomRoom room = world.Rooms.Open(
            new CustomRoom(options, password) { IsOfficial = plan.Official, Patience = Chance.Source.Next(c_ShortestWait, c_LongestWait) }, host);
        // The upper bound is exclusive: a room for 10 gets at most 8, leaving two seats free. A
        // full one has its spectators' seats taken too.
        room.Populate(plan.Look == RoomLook.Full ? room.Seats.Length
            : Chance.Source.Next(Math.Max(plan.Players / 2, options.FewestPlayers), plan.Players - 1), plan.Look == RoomLook.Playing);
        // Stirring would send guests away from a full room.
        if (plan.Look is RoomLook.Open or RoomLook.Locked) room.Stir();
        return room;
    }
}
