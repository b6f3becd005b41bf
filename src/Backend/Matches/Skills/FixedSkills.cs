using Game;
using GameMessages;
using LightNet;

namespace Backend;

/// <summary>A skill that is never used up, and the seconds between two of its uses.</summary>
readonly record struct FixedSkill(SkillKind Kind, float Cooldown)
{
    public SkillInfo Row => LocalResources.SkillTable.Get(SkillBalls.BallOf(Kind).SkillID);
}

/// <summary>Skills that a seat has by its part in the match, each with a cooldown of its own. It needs <see cref="Hazards"/>.</summary>
/// <param name="skillsOf">Answers the same list for as long as the skills stay the same.</param>
sealed class FixedSkills(Func<Seat, FixedSkill[]> skillsOf) : MatchPart
{
    /// <summary>Seconds: the wait after a use that found nobody, and how much earlier than due a client's use may arrive.</summary>
    const float c_MissCooldown = .5f, c_Leeway = .2f;

    /// <summary>The chance in each step that the computer looks at one of its skills.</summary>
    const float c_Attention = .008f;

    readonly Dictionary<(Seat, SkillKind), float> m_ReadyAt = [];
    readonly Dictionary<Viewer, FixedSkill[]> m_Told = [];
    Hazards m_Hazards = null!;

    public override void Begin() => m_Hazards = Match.Part<Hazards>()!;

    public override void Welcome(Viewer viewer) => m_Told.Remove(viewer);

    /// <summary>Not before the names, by which a client knows that it has skills at all.</summary>
    public override void Sync(Viewer viewer)
    {
        FixedSkill[] skills = skillsOf(viewer.Followed);
        if (m_Told.GetValueOrDefault(viewer) == skills) return;
        m_Told[viewer] = skills;
        viewer.Send(Describe(viewer.Followed));
    }

    /// <summary>Each use gets one answer, also a wrong one: a client pairs the answers with its uses in their order.</summary>
    public override void Command(Viewer from, CmdOrRpc command)
    {
        if (command is not CmdSendSkill use || from.Seat is not { } seat) return;
        FixedSkill skill = Array.Find(skillsOf(seat), skill => skill.Row.Id == use.skillID);
        bool used = skill != default && WaitFor(seat, skill) <= c_Leeway && Use(seat, skill);
        from.Send(Describe(seat, Math.Max(WaitFor(seat, skill), c_MissCooldown), used));
    }

    public override void Tick()
    {
        for (int i = 0; i < Match.Seats.Count; i++)
        {
            Seat seat = Match.Seats[i];
            if (seat is not { IsSteeredByComputer: true, Snake: not null } || Match.Random.NextSingle() >= c_Attention) continue;
            if (skillsOf(seat) is not { Length: > 0 } skills) continue;
            FixedSkill skill = skills[Match.Random.Next(skills.Length)];
            if (WaitFor(seat, skill) <= 0 && m_Hazards.IsPromising(new Cast(seat, skill.Row))) Use(seat, skill);
        }
    }

    float WaitFor(Seat seat, FixedSkill skill) => m_ReadyAt.GetValueOrDefault((seat, skill.Kind)) - Match.Time;

    bool Use(Seat seat, FixedSkill skill)
    {
        if (seat.Snake is not { Harmless: false } || !m_Hazards.Perform(new Cast(seat, skill.Row))) return false;
        m_ReadyAt[(seat, skill.Kind)] = Match.Time + skill.Cooldown;
        seat.Tally.SkillsUsed++;
        return true;
    }

    RpcActiveSkillsSync Describe(Seat seat, float cooldown = 0, bool used = false) => new()
    {
        skillIDs = Array.ConvertAll(skillsOf(seat), static skill =>
            skill.Row.Id), maxSkillNum = (ushort)skillsOf(seat).Length, cdMax = cooldown, lastSkillSuccess = used,
    };
}
