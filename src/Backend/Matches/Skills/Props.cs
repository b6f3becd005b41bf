using System.Numerics;
using Game;
using GameMessages;

namespace Backend;

/// <summary>
/// Buffs and debuffs: effects that lie on a snake for some seconds, whether it ate a prop, used a skill or was hit by one. Each is a row of the
/// fly-bean table, which clients show over the head; that row's skill says what it does.
/// </summary>
sealed class Props : MatchPart
{
    public const int Shield = 67, Speed = 69;

    const int c_TicksBetweenDrains = 50;

    /// <summary>A drain leaves a snake at least so long.</summary>
    const float c_LeftByDrain = 50;

    sealed record Effect(Seat Seat, FlyBeanConfigInfo Kind, SkillInfo Skill, float Seconds, float EndsAt);

    readonly List<Effect> m_Effects = [];
    int m_Ticks;

    public static float SecondsOf(FlyBeanConfigInfo kind) => LocalResources.SkillTable.Get(kind.SkillID).Param2;

    public bool Has(Seat seat, int kind) => m_Effects.Exists(effect => effect.Seat == seat && effect.Kind.Id == kind);

    public void Give(Seat seat, int kind, float? seconds = null) => Give(seat, LocalResources.FlyBeanTypeConfigTable.Get(kind), seconds, beanID: 0);

    public override void Begin() => Match.Part<FlyBeans>()?.Eaten += (seat, bean) =>
    {
        if (bean.Kind.IsProps) Give(seat, bean.Kind, null, bean.ID);
    };

    public override void Tick()
    {
        m_Ticks++;
        for (int i = m_Effects.Count - 1; i >= 0; i--)
        {
            Effect effect = m_Effects[i];
            if (effect.Seat.Snake is { } snake && Match.Time < effect.EndsAt) Apply(effect, snake);
            else
            {
                m_Effects.RemoveAt(i);
                Describe(effect.Seat);
            }
        }
    }

    public override void Died(Seat victim, Seat? killer)
    {
        if (m_Effects.RemoveAll(effect => effect.Seat == victim) > 0) Describe(victim);
    }

    /// <summary>A second of the same sort takes the first one's place. Where the skill's Param5 allows it, their times add up to that.</summary>
    void Give(Seat seat, FlyBeanConfigInfo kind, float? seconds, uint beanID)
    {
        SkillInfo skill = LocalResources.SkillTable.Get(kind.SkillID);
        float time = seconds ?? skill.Param2;
        if (m_Effects.Find(effect => effect.Seat == seat && effect.Kind.TypeId == kind.TypeId) is { } earlier)
        {
            m_Effects.Remove(earlier);
            float left = earlier.EndsAt - Match.Time;
            time = Math.Max(Math.Max(time, left), Math.Min(time + left, skill.Param5));
        }
        // The first acts last: a drain finds all shields up.
        m_Effects.Insert((SkillKind)skill.TypeId == SkillKind.Drain ? 0 : m_Effects.Count, new Effect(seat, kind, skill, time, Match.Time + time));
        Describe(seat);
        Match.TellEaten(seat, kind, beanID, time);
    }

    /// <summary>For clients that come later, or have the snake out of sight.</summary>
    void Describe(Seat seat)
    {
        seat.Name.propsInfo =
        [
            .. m_Effects.Where(effect => effect.Seat == seat).Select(effect => new PropsInfo
            {
                type = (byte)effect.Kind.Id,
                duration = (short)effect.Seconds,
                endTimeStamp = UtcTimeStamp.LocalNow() + (int)(effect.EndsAt - Match.Time),
            }),
        ];
        seat.NameChanged = true;
    }

    void Apply(Effect effect, Snake snake)
    {
        float factor = 1 + effect.Skill.Param1 / 100;
        switch ((SkillKind)effect.Skill.TypeId)
        {
            case SkillKind.Magnet: snake.ReachFactor *= factor; break;
            case SkillKind.NoBoost: snake.NoBoost = true; break;
            case SkillKind.Stun: snake.TurnFactor = 0; break;
            case SkillKind.Appetite: snake.EatFactor *= factor; break;
            case SkillKind.Telescope: snake.ViewFactor *= factor; break;
            case SkillKind.Shield: snake.Immune = true; break;
            case SkillKind.Speed: snake.SpeedFactor *= factor; break;
            case SkillKind.Drain when m_Ticks % c_TicksBetweenDrains == 0: Drain(effect, snake); break;
        }
    }

    /// <summary>Takes Param1 of length from each foe whose head is within Param3.</summary>
    void Drain(Effect effect, Snake snake)
    {
        float scale = Match.Arena.Params().scoreScale;
        List<ReservedParamInfo> taken = [];
        foreach (Snake foe in Match.Arena.AllSlithers())
        {
            int length = (int)Math.Min(effect.Skill.Param1, foe.Score() * scale - c_LeftByDrain);
            if (length <= 0 || foe.Immune || !snake.IsFoe(foe) || Vector2.Distance(foe.Position(), snake.Position()) > effect.Skill.Param3) continue;
            foe.SubScore(length / scale);
            effect.Seat.Grow(length);
            taken.Add(new ReservedParamInfo { key = (int)foe.ID(), value = length });
        }
        if (taken.Count > 0) Match.Tell(effect.Seat, new RpcChangingSkillSync { infos = [new ChangingSkillInfo { id = effect.Skill.Id, infos = [.. taken] }] });
    }
}
