using Game;
using GameMessages;
using LightNet;

namespace Backend;

/// <summary>
/// Eating and kills bring experience, which outlasts a death. At some levels a seat is offered three of that level's skills and keeps
/// one. All of it stands in the name record. It needs <see cref="Talents"/> in the match.
/// </summary>
sealed class BattleLevels : MatchPart
{
    public const int ExpForKill = 40;
    const int c_LengthForExp = 6, c_Offered = 3, c_TicksBetweenCounts = 25, c_FirstAtTop = 70066;

    /// <summary>A client chooses by itself after 21 seconds of one life; for one that doesn't, the computer does after so many.</summary>
    const float c_LongestOffer = 30;

    sealed class Growth
    {
        public List<FreebattleSkillInfo> Skills { get; } = [];
        public float OfferedAt { get; set; }
    }

    readonly Dictionary<Seat, Growth> m_Growths = [];
    readonly FreebattleLevelInfo[] m_Steps = FreeBattleTable.SkillLevels;
    int m_Ticks;
    bool m_TopIsReached;

    public int Experience(Seat seat) =>
        Match.Standings.Value(seat, MedalType.TotalEat) / c_LengthForExp + Match.Standings.Value(seat, MedalType.TotalKill) * ExpForKill;

    public override void Tick()
    {
        bool counts = m_Ticks++ % c_TicksBetweenCounts == 0;
        for (int i = 0; i < Match.Seats.Count; i++)
        {
            if (Match.Seats[i] is not { Kind: not SeatKind.Wild, Snake: { } snake } seat) continue;
            if (counts) Count(seat);
            foreach (FreebattleSkillInfo skill in Of(seat).Skills) Apply(skill, snake);
        }
    }

    public override void Born(Seat seat)
    {
        // With each life the client counts anew.
        Of(seat).OfferedAt = Match.Time;
        foreach (FreebattleSkillInfo skill in Of(seat).Skills)
            if (skill.Kind == FreeBattleSkill.Length) seat.Grow(skill.Amount);
    }

    public override void Command(Viewer from, CmdOrRpc command)
    {
        if (command is CmdFreeBattleSkillSelect choice && from.Seat is { } seat && choice.level == seat.Get(ParamKey.FreeBattle_Skill_Lv)
            && Offer(seat).Contains(choice.skill)) Learn(seat, choice.skill);
    }

    static int[] Offer(Seat seat) => Array.FindAll(FreeBattleTable.Unpack(seat.Get(ParamKey.FreeBattle_Skill_Sel)), static id => id != 0);

    static void Apply(FreebattleSkillInfo skill, Snake snake)
    {
        switch (skill.Kind)
        {
            case FreeBattleSkill.Reach: snake.ReachFactor *= 1 + skill.Amount; break;
            case FreeBattleSkill.Speed: snake.SpeedFactor *= 1 + skill.Amount; break;
            case FreeBattleSkill.View: snake.ViewFactor *= 1 + skill.Amount; break;
        }
    }

    Growth Of(Seat seat) => m_Growths.TryGetValue(seat, out Growth? known) ? known : m_Growths[seat] = new Growth();

    void Count(Seat seat)
    {
        int experience = Experience(seat);
        // Every change sends the whole name record to all, and only those who see the match from this seat show it.
        if (IsFollowed(seat)) seat.Set(ParamKey.FreeBattle_Exp, experience);
        Growth growth = Of(seat);
        if (m_Steps.ElementAtOrDefault(growth.Skills.Count) is not { } step || experience < step.MinExp) return;
        if (seat.Get(ParamKey.FreeBattle_Skill_Lv) == 0)
        {
            growth.OfferedAt = Match.Time;
            seat.Set(ParamKey.FreeBattle_Skill_Lv, step.Id);
            seat.Set(ParamKey.FreeBattle_Skill_Sel, FreeBattleTable.Pack(step.Skills.OrderBy(_ => Match.Random.Next()).Take(c_Offered)));
        }
        if (seat.Kind == SeatKind.Bot || Match.Time - growth.OfferedAt >= c_LongestOffer) Learn(seat, Offer(seat)[0]);
    }

    bool IsFollowed(Seat seat)
    {
        for (int i = 0; i < Match.Viewers.Count; i++)
            if (Match.Viewers[i].Followed == seat) return true;
        return false;
    }

    void Learn(Seat seat, int id)
    {
        FreebattleSkillInfo skill = LocalResources.FreebattleSkillTable.Get(id);
        List<FreebattleSkillInfo> skills = Of(seat).Skills;
        skills.Add(skill);
        seat.Set(ParamKey.FreeBattle_Skills, FreeBattleTable.Pack(skills.Select(static row => row.Id)));
        seat.Set(ParamKey.FreeBattle_Skill_Lv, 0);
        seat.Set(ParamKey.FreeBattle_Skill_Sel, 0);
        if (skill.Kind == FreeBattleSkill.Length) seat.Grow(skill.Amount);
        if (skill.Kind == FreeBattleSkill.Talent) Match.Part<Talents>()!.Learn(seat, LocalResources.SkillTable.Get((int)skill.Amount));
        if (skills.Count < m_Steps.Length || m_TopIsReached) return;
        m_TopIsReached = true;
        Match.Announce(c_FirstAtTop, seat.Name.name);
    }
}
