using Game;
using GameMessages;
using static GameMessages.CustomRoomExtraSetting;

namespace Backend;

/// <summary>What the maker of a custom room has chosen. It is read from a client's record, of which nothing is kept that is out of bounds.</summary>
sealed class RoomOptions
{
    const int c_FewestInTeams = 3, c_FewestInfected = 6;

    sealed record Bounds(int Least, int Most)
    {
        public int Check(float value) => value >= Least && value <= Most ? (int)value : throw new Refusal(Problem.Unreadable);
    }

    sealed record Kind(GamePlayMode Mode, Bounds Minutes, Bounds Players, int TeamSize, params CustomRoomExtraSetting[] Settings);

    static readonly Dictionary<CustomRoomType, Kind> s_Kinds = new()
    {
        [CustomRoomType.SINGLE_BATTLE] = new(GamePlayMode.SINGLE, new(3, 8), new(1, 30), 0,
            KEY_WIN_TYPE, KEY_LENGTH_PARAM, KEY_WIDTH_PARAM, KEY_INIT_SPEED, KEY_NPC, KEY_EXTRA_SKILLS),
        [CustomRoomType.TEAM_BATTLE] = new(GamePlayMode.TEAM, new(4, 10), new(15, 15), 5, KEY_TEAM_WIN_SCORE, KEY_EXTRA_SKILLS),
        [CustomRoomType.BATTLEROYALE] = new(GamePlayMode.BATTLEROYALE, new(5, 5), new(10, 30), 0),
        [CustomRoomType.BIOHAZARD] = new(GamePlayMode.BIOHAZARD, new(2, 5), new(15, 20), 0, KEY_BIO_BOSS, KEY_EXTRA_SKILLS),
        [CustomRoomType.GEM_BATTLE] = new(GamePlayMode.GEM_BATTLE, new(2, 5), new(1, 9), 3, KEY_EXTRA_SKILLS),
    };

    readonly Kind m_Kind;
    readonly OrderedDictionary<CustomRoomExtraSetting, int> m_Settings = [];

    public RoomOptions(CustomRoomInfo wish)
    {
        Type = (CustomRoomType)wish.roomType;
        m_Kind = s_Kinds.GetValueOrDefault(Type) ?? throw new Refusal(Problem.Unreadable);
        Name = Profiles.NameFrom(wish.roomName);
        if (!Profiles.IsFitName(Name)) throw new Refusal("这个房间名不能用，换一个吧");
        (Minutes, Players) = (m_Kind.Minutes.Check(wish.battleTime), m_Kind.Players.Check(wish.maxPlayers));
        foreach (CustomRoomExtraSetting key in m_Kind.Settings) m_Settings[key] = BoundsOf(key).Check(wish.Extra(key));
        if (TeamSize > 0)
        {
            // The first team's seats come first, so there would be no other.
            if (Players <= TeamSize) throw new Refusal($"至少要{TeamSize + 1}个人，才分得出两队");
            m_Settings[KEY_TEAM_NUM] = CustomTeamRoomData.MaxTeamNum;
            m_Settings[KEY_TEAM_BLUE_NUM] = m_Settings[KEY_TEAM_RED_NUM] = m_Settings[KEY_TEAM_YELLOW_NUM] = TeamSize;
        }
        Mode = MatchServer.Mode(m_Kind.Mode);
    }

    public CustomRoomType Type { get; }
    public string Name { get; }
    public int Minutes { get; }
    public int Players { get; }

    /// <summary>The mode as it is played outside rooms.</summary>
    public MatchModeInfo Mode { get; }

    /// <summary>0 where there are no teams.</summary>
    public int TeamSize => m_Kind.TeamSize;

    /// <summary>With fewer it can't start.</summary>
    public int FewestPlayers => Type switch
    {
        CustomRoomType.SINGLE_BATTLE => 1,
        CustomRoomType.BIOHAZARD or CustomRoomType.GEM_BATTLE => Math.Min(c_FewestInfected, Players),
        _ => c_FewestInTeams,
    };

    /// <summary>0 for a setting that this kind of room doesn't have.</summary>
    public int this[CustomRoomExtraSetting key] => m_Settings.GetValueOrDefault(key);

    public CustomRoomInfoExtras Extras => CustomRoomExtras.Of([.. m_Settings.Select(static setting => (setting.Key, setting.Value))]);

    static Bounds BoundsOf(CustomRoomExtraSetting key) => key switch
    {
        KEY_WIN_TYPE => new(0, 4),
        KEY_NPC => new(0, 40),
        KEY_EXTRA_SKILLS => new(0, 1),
        KEY_TEAM_WIN_SCORE => new(40000, 100000),
        KEY_BIO_BOSS => new(1, 1),
        _ => new(0, 2),
    };
}
