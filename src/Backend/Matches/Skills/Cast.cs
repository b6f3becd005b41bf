using Game;
using GameMessages;

namespace Backend;

/// <summary>One use of a skill, as strong as its user's card makes it.</summary>
sealed class Cast
{
    readonly BRSkillConfigTableInfo m_Row;
    bool m_HasHit;

    public Cast(Seat caster, SkillInfo skill, bool strengthened = false)
    {
        (Caster, Skill, m_Row) = (caster, skill, LocalResources.BRSkillConfigTable.Get(skill.TypeId));
        Card = Array.Find(caster.Cards, card => card.ID == m_Row.Id) ?? new BRSkillInfo { ID = m_Row.Id, skin = m_Row.RoyaleSkinIds[0] };
        if (strengthened) Strength = new Cast(caster, StrengthSkill).Factor;
    }

    static SkillInfo StrengthSkill => LocalResources.SkillTable.Get(InGameStreng.StrengSkillID);

    public Seat Caster { get; }
    public SkillInfo Skill { get; }
    public BRSkillInfo Card { get; }
    public SkillKind Kind => (SkillKind)Skill.TypeId;

    /// <summary>What damage, radius and the time on a snake are multiplied by.</summary>
    public float Strength { get; } = 1;
    public bool IsStrengthened => Strength > 1;

    public float Reach => OfLevel(m_Row.SkillRange) + (IsStrengthened ? StrengthSkill.Param2 : 0);
    public float Factor => OfLevel(m_Row.Param2);
    public float Radius => OfLevel(m_Row.Param3) * Strength;
    public float Seconds => OfLevel(m_Row.Param4);
    public float Share => OfLevel(m_Row.Param5) / 100;
    public float Cooldown => OfLevel(m_Row.Param6);

    /// <summary>What it takes from a snake of this length.</summary>
    public float Damage(float length) => (OfLevel(m_Row.Param1) + length * Share) * Strength;

    /// <summary>Counts once, however many it reaches.</summary>
    public void Hit()
    {
        if (!m_HasHit) Caster.Tally.Hits++;
        m_HasHit = true;
    }

    /// <summary>Mates, ghosts and the shielded are out of a skill's reach.</summary>
    public bool Harms(Seat seat) => seat != Caster && seat.Snake is { Immune: false } && (seat.Team == 0 || seat.Team != Caster.Team);

    float OfLevel(float[] values) => values.ElementAtOrDefault(Card.level);
}
