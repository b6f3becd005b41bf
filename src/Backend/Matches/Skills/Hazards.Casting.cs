/*
 * Carries out a cast, and judges for the computer whether one is worth using. Bombs, venom and
 * fire balls are only put into the arena here and do their harm later, in Tick; the other skills
 * become timed effects through Props at once. Perform needs a caster with a snake, whose position
 * it reads.
 */
using System.Numerics;
using Game;

namespace Backend;

// What the use of a skill does, however its user came by it.
sealed partial class Hazards
{
    /// <summary>
    /// The aim is a cosine: .9 lets a foe be about 26 degrees off the snake's heading.
    /// </summary>
    const float c_ThrowingDistance = 6, c_Aim = .9f;

    /// <summary>False when it needs a foe in reach and there is none.</summary>
    public bool Perform(Cast cast)
    {
        Props props = Match.Part<Props>()!;
        switch (cast.Kind)
        {
            case SkillKind.Bomb or SkillKind.Venom: Lay(cast); break;
            case SkillKind.FireBall: Throw(cast); break;
            case SkillKind.NoBoost or SkillKind.Stun:
                // Gathered before anything is given, so a use without foes changes nothing and, in
                // FixedSkills, starts no cooldown.
                Seat[] foes = [.. FoesWithin(cast, cast.Reach)];
                if (foes.Length == 0) return false;
                foreach (Seat foe in foes)
                {
                    props.Give(foe, cast.Skill.TypeId, cast.Seconds * cast.Strength);
                    ShowHit(cast, foe.Snake!.Position());
                }
                Flash(cast);
                cast.Hit();
                break;
            default:
                props.Give(cast.Caster, cast.Skill.TypeId, cast.Seconds * cast.Strength);
                Flash(cast);
                // Returns early, so effects on the caster don't count as attacks.
                return true;
        }
        cast.Caster.Tally.Attacks++;
        return true;
    }

    /// <summary>Whether it is likely to do some good now.</summary>
    public bool IsPromising(Cast cast)
    {
        Snake snake = cast.Caster.Snake!;
        return cast.Kind switch
        {
            SkillKind.NoBoost or SkillKind.Stun => FoesWithin(cast, cast.Reach).Any(),
            SkillKind.Bomb or SkillKind.Venom => FoesWithin(cast, cast.Radius * 2).Any(),
            SkillKind.FireBall => FoesWithin(cast, c_ThrowingDistance)
                .Any(foe => Vector2.Dot(Vector2.Normalize(foe.Snake!.Position() - snake.Position()), snake.Direction()) > c_Aim),
            _ => true,
        };
    }

    /// <summary>
    /// Harms comes first, as it rules out seats without a snake. Half the foe's width is added:
    /// reach 5 and width 1 allow 5.5.
    /// </summary>
    IEnumerable<Seat> FoesWithin(Cast cast, float reach) =>
        Match.Seats.Where(seat => cast.Harms(seat) && Vector2.Distance(seat.Snake!.Position(), cast.Caster.Snake!.Position()) <= reach
            + seat.Snake.Width() / 2);
}
