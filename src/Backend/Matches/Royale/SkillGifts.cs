using Game;

namespace Backend;

/// <summary>In the variants that are played for fun, a snake that has carried no skill for a while is handed one.</summary>
sealed class SkillGifts(SkillSlots slots) : MatchPart
{
    SkillInfo[] m_Skills = [];

    /// <summary>These variants have only the skills that their page shows, in balls too; all others have every active one.</summary>
    public static SkillInfo[] SkillsOf(MatchModeInfo mode) =>
        mode.Mode.SkillGifts > 0 ? Array.ConvertAll(mode.Mode.Skills, LocalResources.SkillTable.Get) : [.. SkillSlots.ActiveSkills];

    public override void Begin() => m_Skills = SkillsOf(Match.Mode);

    public override void Tick()
    {
        int seconds = Match.Mode.Mode.SkillGifts;
        if (seconds == 0) return;
        for (int i = 0; i < Match.Seats.Count; i++)
        {
            Seat seat = Match.Seats[i];
            if (seat.Snake is { Harmless: false } && slots.Of(seat) is { Skills.Count: 0 } pouch && Match.Time - pouch.HeldSince >= seconds)
                slots.Give(seat, m_Skills[Match.Random.Next(m_Skills.Length)]);
        }
    }
}
