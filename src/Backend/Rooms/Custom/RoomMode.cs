/*
 * Derives one custom room's mode from the usual mode of its kind and the options its maker chose.
 * The constructor settles rules, seats, goal and duration, and sizes the arena of single battles
 * by the number of snakes. Tune applies the chosen percentages to an arena, Equip adapts a seat,
 * and Describe puts the same values into a record.
 */
using Game;
using GameMessages;
using Zavur_Uraz;
using static GameMessages.CustomRoomExtraSetting;

namespace Backend;

/// <summary>A mode as one custom room plays it. Its matches pay nothing.</summary>
sealed class RoomMode : MatchModeInfo
{
    const float c_SmallestArena = .6f;

    /// <summary>Per cent, by grade.</summary>
    static readonly int[] s_Sizes = [100, 150, 200], s_Speeds = [100, 130, 160];

    public RoomMode(RoomOptions options, int players)
    {
        MatchModeInfo usual = options.Mode;
        Options = options;
        Id = usual.Id;
        PlayMode = usual.PlayMode;
        Rules = usual.Rules;
        Seats = players;
        TeamSize = options.TeamSize;
        (Radius, Beans, Seconds) = (usual.Radius, usual.Beans, options.Minutes * 60);
        Goal = options.Type == CustomRoomType.TEAM_BATTLE ? options[KEY_TEAM_WIN_SCORE] : usual.Goal;
        // Beans follow the square of the scale, as the area does. At the least scale of .6 the
        // radius is 60 per cent and the beans 36, which is reached once players and NPCs come to
        // 36 per cent of the usual seats or fewer.
        if (options.Type != CustomRoomType.SINGLE_BATTLE) return;
        // Three friends still meet each other, and seventy snakes have room.
        float scale = Math.Max(c_SmallestArena, MathF.Sqrt((players + options[KEY_NPC]) / (float)usual.Seats));
        (Rules, Radius, Beans) = (nameof(RoomFree), MathF.Round(usual.Radius * scale), (int)(usual.Beans * scale * scale));
    }

    public RoomOptions Options { get; }
    public int RoomID { get; init; }
    public bool IsOfficial { get; init; }

    /// <summary>
    /// A kind of room without this setting reads 0, the first entry, and so gets 100 per cent.
    /// </summary>
    int Length => s_Sizes[Options[KEY_LENGTH_PARAM]];
    int Width => s_Sizes[Options[KEY_WIDTH_PARAM]];
    int Speed => s_Speeds[Options[KEY_INIT_SPEED]];

    public void Tune(InnerSceneParams arena) => MatchArena.Scale(arena, Length / 100f, Width / 100f, Speed / 100f);

    /// <summary>Without the additional attributes there are no talents and no head start.</summary>
    public bool IsEqual => Options[KEY_EXTRA_SKILLS] == 0;

    public Seat Equip(Seat seat, int team)
    {
        seat.Team = team;
        // Battle royale rooms don't have the setting at all, so they count as equal too.
        if (IsEqual) (seat.Perks, seat.Looks.skinSkillID, seat.Looks.pendantSkillID) = (default, 0, 0);
        return seat;
    }

    public InGameCustomRoomInfo Describe() => new()
    {
        id = RoomID,
        duration = Seconds,
        maxNum = Options.Players,
        roomType = (int)Options.Type,
        lengthRatio = Length,
        widthRatio = Width,
        moveSpeedRatio = Speed,
        maxNPCNum = Options[KEY_NPC],
        eatRatio = 100,
        isMatch = IsOfficial ? 1 : 0,
        winScore = Goal,
        type = Options[KEY_WIN_TYPE],
    };
}
