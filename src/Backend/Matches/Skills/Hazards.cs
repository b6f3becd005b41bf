using System.Numerics;
using Game;

namespace Backend;

/// <summary>What skills leave in the arena: bombs, fire balls and venom, and the flashes that show a use or a hit. It needs <see cref="FlyBeans"/>.</summary>
sealed partial class Hazards : MatchPart
{
    /// <summary>Rows of the fly-bean table. What a skill throws has the row of its card.</summary>
    const int c_CastFlash = 120, c_HitFlash = 121;

    const float c_FlashSeconds = .6f, c_FireSpeed = 9.5f;

    /// <summary>A hit behind the head takes only this share.</summary>
    const float c_BodyShare = .5f;

    const int c_TicksBetweenStings = 25;

    /// <summary>The computer keeps so far from a foe's bomb or venom.</summary>
    const float c_Respect = 1;

    sealed record Hazard(Flier Bean, Cast Cast, float EndsAt);

    readonly List<Hazard> m_All = [];
    FlyBeans m_Beans = null!;
    int m_Ticks;

    /// <summary>Whether hazards hurt nobody any more, since the match is decided.</summary>
    public bool AreHarmless { get; set; }

    public override void Begin() => m_Beans = Match.Part<FlyBeans>()!;

    public void Lay(Cast cast) => Put(cast, cast.Skill.TypeId, cast.Caster.Snake!.Position(), cast.Seconds, cast.Card.skin);

    public void Throw(Cast cast) =>
        Put(cast, cast.Skill.TypeId, cast.Caster.Snake!.Position(), cast.Seconds, cast.Card.skin).Speed = cast.Caster.Snake.Direction() * c_FireSpeed;

    /// <summary>Shows everybody near a skill that leaves nothing else.</summary>
    public void Flash(Cast cast) => Put(cast, c_CastFlash, cast.Caster.Snake!.Position(), c_FlashSeconds, cast.Card.skin);

    public void ShowHit(Cast cast, Vector2 place) => Put(cast, c_HitFlash, place, c_FlashSeconds, skin: 0);

    public override void Tick()
    {
        m_Ticks++;
        // A hit adds its flash behind the others.
        for (int i = m_All.Count - 1; i >= 0; i--)
        {
            Hazard hazard = m_All[i];
            float left = hazard.EndsAt - Match.Time;
            hazard.Bean.Duration = (short)Math.Max(left * 100, 0);
            bool spent = Act(hazard.Bean, hazard.Cast, ends: left <= 0);
            if (!spent && left > 0) continue;
            m_Beans.Remove(hazard.Bean);
            m_All.RemoveAt(i);
        }
    }

    Flier Put(Cast cast, int row, Vector2 place, float seconds, int skin)
    {
        Flier bean = m_Beans.Put(LocalResources.FlyBeanTypeConfigTable.Get(row), place, cast.Caster, cast.Card.level, skin);
        (bean.Duration, bean.Strength) = ((short)(seconds * 100), cast.IsStrengthened ? cast.Strength : 0);
        m_All.Add(new Hazard(bean, cast, Match.Time + seconds));
        return bean;
    }

    /// <summary>Answers whether it is used up before its time.</summary>
    bool Act(Flier bean, Cast cast, bool ends)
    {
        var kind = (SkillKind)bean.Kind.Id;
        if (kind is not (SkillKind.Bomb or SkillKind.FireBall or SkillKind.Venom)) return false;
        for (int i = 0; i < Match.Seats.Count; i++)
        {
            Seat seat = Match.Seats[i];
            if (!cast.Harms(seat)) continue;
            if (kind == SkillKind.FireBall)
            {
                if (Strike(cast, bean.Position, seat)) return true;
            }
            else if (kind == SkillKind.Bomb && ends) Strike(cast, bean.Position, seat);
            else Approach(bean, cast, seat, stings: kind == SkillKind.Venom && m_Ticks % c_TicksBetweenStings == 0);
        }
        return false;
    }

    void Approach(Flier bean, Cast cast, Seat seat, bool stings)
    {
        Vector2 away = seat.Snake!.Position() - bean.Position;
        if (away.Length() > cast.Radius + c_Respect) return;
        seat.Snake.Goal ??= seat.Snake.Position() + away + seat.Snake.Direction();
        if (stings && away.Length() <= cast.Radius) Harm(cast, seat, c_TicksBetweenStings * Match.Step);
    }

    /// <summary>Answers whether any part of the snake was within the radius.</summary>
    bool Strike(Cast cast, Vector2 center, Seat seat)
    {
        Snake snake = seat.Snake!;
        float reach = cast.Radius + snake.Width() / 2;
        if (!snake.Bounds().Intersect(center, reach)) return false;
        foreach (Vector2 point in snake.PointData())
        {
            if (Vector2.Distance(point, center) > reach) continue;
            ShowHit(cast, point);
            Harm(cast, seat, Vector2.Distance(snake.Position(), center) <= reach + snake.Width() ? 1 : c_BodyShare);
            return true;
        }
        return false;
    }

    void Harm(Cast cast, Seat victim, float share)
    {
        if (AreHarmless) return;
        cast.Hit();
        Match.Cut(victim, cast.Damage(Match.LengthOf(victim)) * share, cast.Caster);
    }
}
