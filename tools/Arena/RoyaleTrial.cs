using Backend;
using Game;
using GameMessages;

namespace Tools.Arena;

/// <summary>A bot's battle royale in the player's place, to the end of all, and what was measured in it.</summary>
sealed class RoyaleTrial
{
    const int Minute = 60;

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
                bot.Steer(match.Arena, me, match.Time);
                if (rules.Skills.IsWorthUsing(player)) run.Say(new CmdSendSkill { skillID = rules.Skills.Of(player).Skills[0].Id });
            }
            run.Play(Match.Step);
            if (rules.SeatsLeft < left) Count(match, rules);
            if (match.Time >= (LeftByMinute.Count + 1) * Minute) LeftByMinute.Add(rules.SeatsLeft);
        }
        (Result, Seconds, Boxes) = (rules.ResultOf(player), match.Time, match.Seats.Sum(static seat => seat.Tally.Boxes));
        (Rescues, KnockDowns) = (match.Seats.Sum(static seat => seat.Tally.Rescues), match.Seats.Sum(static seat => seat.Tally.Beats));
        Falls = match.Seats.Sum(static seat => TeamRoyale.Lives - seat.Get(ParamKey.LifeCount));
    }

    readonly HashSet<Seat> m_Counted = [];

    public RoyaleResult Result { get; }
    public float Seconds { get; }
    public int Boxes { get; }
    public List<int> LeftByMinute { get; } = [];
    public int ByBody { get; private set; }
    public int BySkill { get; private set; }
    public int ByStorm { get; private set; }

    /// <summary>In teams, where most seats end as ghosts: the lives that were lost, those lost to a foe, and the ghosts that were revived.</summary>
    public int Falls { get; }
    public int KnockDowns { get; }
    public int Rescues { get; }

    void Count(Match match, Royale rules)
    {
        foreach (Seat seat in match.Seats.Where(rules.IsOut).Where(m_Counted.Add))
            if (seat.Life!.lastKillerID == 0) ByStorm++;
            else if (match.Arena.Deaths.ContainsKey(seat.ID)) ByBody++;
            else BySkill++;
    }
}
