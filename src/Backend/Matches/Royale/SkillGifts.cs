using Game;
using GameMessages;

namespace Backend;

/// <summary>In the variants that are played for fun, a snake that has carried no skill for a while is handed one.</summary>
sealed class SkillGifts(SkillSlots slots) : MatchPart
{
    const float c_JoySeconds = 6, c_FireSeconds = 1;

    SkillInfo[] m_Skills = [];

    /// <summary>0 where nothing is handed out.</summary>
    float m_Seconds;

    /// <summary>These variants have only the skills that their page shows, in balls too; all others have every active one.</summary>
    public static SkillInfo[] SkillsOf(MatchModeInfo mode) =>
        SecondsOf(mode) > 0 && LocalResources.GetGamePlayTableInfo((int)mode.PlayMode, (int)mode.SpecType) is { } page
        ? Array.ConvertAll(page.Skills, LocalResources.SkillTable.Get) : [.. SkillSlots.ActiveSkills];

    public override void Begin() => (m_Skills, m_Seconds) = (SkillsOf(Match.Mode), SecondsOf(Match.Mode));

    static float SecondsOf(MatchModeInfo mode) =>
        mode.SpecType switch { SpecialGameType.JOY => c_JoySeconds, SpecialGameType.UNLIMIT_FIRE => c_FireSeconds, _ => 0 };

    public override void Tick()
    {
        if (m_Seconds == 0) return;
        for (int i = 0; i < Match.Seats.Count; i++)
        {
            Seat seat = Match.Seats[i];
            if (seat.Snake is { Harmless: false } && slots.Of(seat) is { Skills.Count: 0 } pouch && Match.Time - pouch.HeldSince >= m_Seconds)
                slots.Give(seat, m_Skills[Match.Random.Next(m_Skills.Length)]);
        }
    }
}
