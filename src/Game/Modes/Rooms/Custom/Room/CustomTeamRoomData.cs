using GameMessages;
using static GameMessages.CustomRoomExtraSetting;

namespace Game;

/// <summary>A room whose players' seats belong to three teams: blue, then red, and the rest yellow.</summary>
public class CustomTeamRoomData(CustomRoomInfo room) : CustomRoomData(room)
{
    public const int LeastNum = 3, MaxTeamNum = 3;

    readonly int m_Blue = Math.Max(0, room.Extra(KEY_TEAM_BLUE_NUM)), m_Red = Math.Max(0, room.Extra(KEY_TEAM_RED_NUM));

    /// <summary>A room may have fewer seats than its teams add up to, so the spectators' are asked for first.</summary>
    public override int CheckTag(int pos)
    {
        if (pos >= PlayerSeats) return (int)TagType.WITNESS;
        if (pos < m_Blue) return (int)TagType.BLUE;
        return (int)(pos < m_Blue + m_Red ? TagType.RED : TagType.YELLOW);
    }
}
