using Game;
using GameMessages;

namespace Backend;

/// <summary>In the variants that are played for fun, a snake that has carried no skill for a while is handed one: any, or a fire ball.</summary>
sealed class SkillGifts(SkillSlots slots) : MatchPart
{
    const float c_JoySeconds = 6, c_FireSeconds = 1;

    SkillInfo[] m_Skills = [];
    float m_Seconds;

    public override void Begin() => (m_Skills, m_Seconds) = Match.Mode.SpecType switch
    {
        SpecialGameType.JOY => (SkillSlots.ActiveSkills.ToArray(), c_JoySeconds),
        SpecialGameType.UNLIMIT_FIRE => ([.. SkillSlots.ActiveSkills.Where(static skill => skill.TypeId == (int)SkillKind.FireBall)], c_FireSeconds),
        _ => ([], 0),
    };

    public override void Tick()
    {
        if (m_Skills.Length == 0) return;
        for (int i = 0; i < Match.Seats.Count; i++)
        {
            Seat seat = Match.Seats[i];
            if (seat.Snake is { Harmless: false } && slots.Of(seat) is { Skills.Count: 0 } pouch && Match.Time - pouch.HeldSince >= m_Seconds)
                slots.Give(seat, m_Skills[Match.Random.Next(m_Skills.Length)]);
        }
    }
}
