using GameMessages;
using static GameMessages.CustomRoomExtraSetting;

namespace Backend;

/// <summary>The rooms that the invented people open, so that the list is never empty: most wait for players, some are locked, full or playing.</summary>
sealed class InventedRooms(World world)
{
    const int c_Stock = 26, c_ShortestWait = 180, c_LongestWait = 600;

    enum Look { Open, Locked, Playing, Full }

    sealed record Plan(string Name, CustomRoomType Type, int Minutes, int Players, Look Look, params (CustomRoomExtraSetting, int)[] Settings);

    static readonly Plan[] s_Plans =
    [
        Free("糖果派对", 5, 20, Look.Open),
        Team("三队大乱斗", 6, 60000, Look.Open),
        Free("大头蛇集合", 4, 15, Look.Open, winType: 4, width: 2, speed: 2),
        Free("好友专场", 6, 8, Look.Locked),
        Free("谁是吃货王", 3, 12, Look.Playing, winType: 2),
        new("活到最后", CustomRoomType.BATTLEROYALE, 5, 24, Look.Open),
        Team("十万分决战", 10, 100000, Look.Playing),
        Free("四人小桌", 3, 4, Look.Full, winType: 3),
        Free("长长长长蛇", 8, 25, Look.Open, winType: 1, length: 2),
        Team("公会训练赛", 5, 40000, Look.Locked),
        Free("极速飞蛇", 3, 18, Look.Open, winType: 3, speed: 2),
        new("宝石矿工", CustomRoomType.GEM_BATTLE, 3, 9, Look.Open, (KEY_EXTRA_SKILLS, 0)),
        new("别被咬到", CustomRoomType.BIOHAZARD, 3, 16, Look.Open, (KEY_BIO_BOSS, 1), (KEY_EXTRA_SKILLS, 0)),
        Free("新手练习场", 5, 10, Look.Open),
        Free("大头蛇对决", 6, 20, Look.Playing, winType: 4, width: 2, speed: 2),
    ];

    static readonly Plan[] s_Official = [Free("官方自由赛", 5, 30, Look.Open), Team("官方团队赛", 6, 60000, Look.Open)];

    int m_Opened;

    IEnumerable<CustomRoom> All => world.Rooms.All.OfType<CustomRoom>().Where(static room => !room.IsClosed && People.Has(room.Leader));

    /// <summary>Replaces those that have ended.</summary>
    public void Stock(bool official)
    {
        for (int missing = c_Stock - All.Count(static room => !room.IsOfficial); missing > 0; missing--) Open(s_Plans[m_Opened++ % s_Plans.Length], Host());
        foreach (Plan plan in official ? s_Official : [])
            if (!All.Any(room => room.IsOfficial && room.Options.Name == plan.Name && !room.IsPlaying)) Open(plan, Host(), official: true);
    }

    /// <summary>One that waits for players.</summary>
    public CustomRoom OpenFor(uint host) => Open(Luck.Pick(Array.FindAll(s_Plans, static plan => plan.Look == Look.Open)), host);

    uint Host() => People.Shuffled.MinBy(person => All.Count(room => room.Leader == person));

    CustomRoom Open(Plan plan, uint host, bool official = false)
    {
        RoomOptions options = new(new CustomRoomInfo
        {
            roomName = plan.Name, roomType = (int)plan.Type, battleTime = plan.Minutes, maxPlayers = plan.Players, extras = CustomRoomExtras.Of(plan.Settings),
        });
        string password = plan.Look == Look.Locked ? $"{Chance.Source.Next()}" : "";
        CustomRoom room = world.Rooms.Open(new CustomRoom(options,
            password)
        { IsOfficial = official, Patience = Chance.Source.Next(c_ShortestWait, c_LongestWait) }, host);
        room.Populate(plan.Look == Look.Full ? room.Seats.Length
            : Chance.Source.Next(Math.Max(plan.Players / 2, options.FewestPlayers), plan.Players - 1), plan.Look == Look.Playing);
        if (plan.Look is Look.Open or Look.Locked) room.Stir();
        return room;
    }

    static Plan Free(string name, int minutes, int players, Look look, int winType = 0, int length = 0, int width = 0, int speed = 0) =>
        new(name, CustomRoomType.SINGLE_BATTLE, minutes, players, look, (KEY_WIN_TYPE, winType), (KEY_LENGTH_PARAM, length), (KEY_WIDTH_PARAM, width),
            (KEY_INIT_SPEED, speed), (KEY_NPC, 30 - players), (KEY_EXTRA_SKILLS, winType == 0 ? 1 : 0));

    static Plan Team(string name, int minutes, int goal, Look look) =>
        new(name, CustomRoomType.TEAM_BATTLE, minutes, 15, look, (KEY_TEAM_WIN_SCORE, goal), (KEY_EXTRA_SKILLS, 1));
}
