using System.Numerics;
using Backend;
using Game;
using GameMessages;

namespace Tools.Arena;

/// <summary>A bot's battle royale in the player's place, to the end of all, and what was measured in it.</summary>
sealed class RoyaleTrial
{
    const int c_Minute = 60;
    const float c_Sight = 8, c_FromEdge = 2;

    public RoyaleTrial(MatchModeInfo mode, int grade, int seed, Bot bot)
    {
        DryRun run = new(mode, grade, seed);
        (Match match, Seat player) = (run.Match, run.Player);
        var rules = (Royale)match.Rules;
        for (int step = 0, left = rules.SeatsLeft; !match.IsOver; step++, left = rules.SeatsLeft)
        {
            if (player.Snake is { } me && step % (int)(Bot.Reaction / Match.Step) == 0)
            {
                bot.Circle = (rules.Circle.Center, rules.Circle.Radius);
                bot.Treasure = FindSkill(match, rules, player);
                bot.Steer(match.Arena, me, match.Time);
                if (rules.Skills.IsWorthUsing(player)) run.Say(new CmdSendSkill { skillID = rules.Skills.Of(player).Skills[0].Id });
            }
            run.Play(Match.Step);
            if (rules.SeatsLeft < left) Count(match, rules);
            if (match.Time >= (LeftByMinute.Count + 1) * c_Minute)
            {
                LeftByMinute.Add(rules.SeatsLeft);
                float[] lengths = [.. match.Seats.Where(static seat => seat.Snake != null).Select(match.LengthOf).Order()];
                LengthByMinute.Add(lengths.ElementAtOrDefault(lengths.Length / 2));
            }
        }
        (Result, Seconds, Boxes) = (rules.ResultOf(player), match.Time, match.Seats.Sum(static seat => seat.Tally.Boxes));
        (Attacks, Hits) = (match.Seats.Sum(static seat => seat.Tally.Attacks), match.Seats.Sum(static seat => seat.Tally.Hits));
        (Rescues, KnockDowns) = (match.Seats.Sum(static seat => seat.Tally.Rescues), match.Seats.Sum(static seat => seat.Life?.totalKillCount ?? 0));
        Falls = match.Seats.Sum(static seat => TeamRoyale.Lives - seat.Get(ParamKey.LifeCount));
    }

    readonly HashSet<Seat> m_Counted = [];

    public RoyaleResult Result { get; }
    public float Seconds { get; }
    public int Boxes { get; }
    public List<int> LeftByMinute { get; } = [];

    /// <summary>Of the middle one of those who live.</summary>
    public List<float> LengthByMinute { get; } = [];

    /// <summary>Skills that were used on foes, and those of them that reached one.</summary>
    public int Attacks { get; }
    public int Hits { get; }
    public int ByBody { get; private set; }
    public int BySkill { get; private set; }
    public int ByStorm { get; private set; }

    /// <summary>In teams, where most seats end as ghosts: the lives that were lost, the blows of foes, also to ghosts, and those who were revived.</summary>
    public int Falls { get; }
    public int KnockDowns { get; }
    public int Rescues { get; }

    /// <summary>The nearest one in sight that the player has room for.</summary>
    static Vector2? FindSkill(Match match, Royale rules, Seat player)
    {
        Vector2 place = player.Snake!.Position();
        return match.Part<FlyBeans>()!.All
            .Where(bean => bean.Kind.IsSkillBean && Vector2.Distance(bean.Position, place) < c_Sight && rules.Circle.Holds(bean.Position, c_FromEdge)
                && rules.Skills.HasRoom(player, LocalResources.SkillTable.Get(bean.Kind.SkillID)))
            .MinBy(bean => Vector2.DistanceSquared(bean.Position, place))?.Position;
    }

    void Count(Match match, Royale rules)
    {
        foreach (Seat seat in match.Seats.Where(rules.IsOut).Where(m_Counted.Add))
            if (seat.Life!.lastKillerID == 0) ByStorm++;
            else if (match.Arena.Deaths.ContainsKey(seat.ID)) ByBody++;
            else BySkill++;
    }
}
