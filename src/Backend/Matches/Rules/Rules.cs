using System.Numerics;
using Game;
using GameMessages;
using LightNet;

namespace Backend;

/// <summary>What makes a mode. Left as they are, these are everybody against everybody until the time is up, and the longest wins.</summary>
abstract class Rules : MatchPart
{
    public static Rules For(MatchModeInfo mode) =>
        typeof(Rules).Assembly.GetType($"{nameof(Backend)}.{mode.Rules}") is { } type && type.IsSubclassOf(typeof(Rules))
            ? (Rules)Activator.CreateInstance(type)!
            : throw new InvalidOperationException($"Match mode {mode.Id} names rules that don't exist: {mode.Rules}");

    /// <summary>Made once for a match. They hear of everything in this order, and the rules after them.</summary>
    public virtual IEnumerable<MatchPart> Parts() => [];

    /// <summary>Changes the arena's measures before it is made; there is no <see cref="MatchPart.Match"/> yet.</summary>
    public virtual void Tune(Zavur_Uraz.InnerSceneParams arena) { }

    /// <summary>Whether a seat that has had a life may have another now.</summary>
    public virtual bool MayReturn(Seat seat) => true;

    /// <summary>Near where a seat's next life begins; null is anywhere. A player begins half
    /// way to the middle, and comes back where they were killed.</summary>
    public virtual Vector2? Birthplace(Seat seat)
    {
        if (seat.Kind != SeatKind.Player) return null;
        if (seat.Life == null) return new Vector2(.5f, 1) * Match.Mode.Radius;
        return seat.Life.lastKillerID != 0 ? seat.Life.head : null;
    }

    /// <summary>So far from all others a life begins, if need be further from its <see cref="Birthplace"/>.</summary>
    public virtual float BirthRoom => MatchArena.Births.emptySize;

    /// <summary>Nobody is out before they have looked around.</summary>
    public override void Born(Seat seat)
    {
        if (seat.Kind == SeatKind.Player) Match.Part<Props>()!.Give(seat, Props.Shield, 3);
    }

    /// <summary>With what score a seat's next life begins. Its <see cref="Seat.Life"/> is still the last one.</summary>
    public virtual float BirthScore(Seat seat) => MatchArena.Births.initialScore;

    /// <summary>Whom the player of a seat watches who plays no more but still waits for its result; null while they play.</summary>
    public virtual Seat? StandIn(Seat seat) => null;

    /// <summary>What the ranking goes by, if not by the figure that the mode's row names.</summary>
    public virtual float Score(Seat seat) => Match.Standings.Value(seat);

    public virtual bool IsOver => Match.TimeLeft <= 0;

    /// <summary>
    /// Something can be lost: the match is played to its end and settled for each player, whoever has left, and they are asked to come back before
    /// they play elsewhere.
    /// </summary>
    public virtual bool HasStakes => false;

    /// <summary>Takes from the players what it costs, or refuses. Called once, before anybody is let in.</summary>
    public virtual void Open(World world) { }

    /// <summary>Returns what the match has cost a player, after a fault has ended it without a result.</summary>
    public virtual void GiveBack(World world, Account player) { }

    /// <summary>Adds to what a client hears before it connects.</summary>
    public virtual void Describe(HttpResponseStartGame start, Seat seat) { }

    public virtual MedalCurInfo[] Medals(Seat seat) => Match.Standings.Medals(seat);

    /// <summary>Everybody: where something other than length counts, a client finds its own figure nowhere else.</summary>
    public virtual RpcRankSync Ranks() => new()
    {
        topRanks = [.. Match.Standings.Order.Select(seat => new RankInfo { id = seat.ID, score = Score(seat), slitherNum = 1 })],
        totalPlayerNum = Match.Standings.Order.Count,
    };

    /// <summary>A player who dies in the last seconds keeps the length for the ranking.</summary>
    public virtual bool SparesLastDeath => false;

    /// <summary>Gives <see cref="World.Me"/> what the match has brought their seat.</summary>
    public virtual HttpResponseGameRewards Pay(World world, Seat seat) => Pay(world, Match.Standings.Result(seat));

    /// <summary>The mode's row says whether the grade changes.</summary>
    protected HttpResponseGameRewards Pay(World world, HttpRequestSingleGameRewards result, bool bestChest = false) =>
        Match.Mode.Mode.Has(Trait.Graded) ? Settle.Pay(world, result, bestChest) : Settle.PayWithoutGrade(world, result, bestChest);

    /// <summary>The records that end the match for those who see it from this seat.</summary>
    public virtual IEnumerable<CmdOrRpc> End(Seat seat) => [Match.Standings.Lists(), Match.Standings.OwnRanks(seat), Match.Standings.GameOver(seat)];

    /// <summary>What completes the result of who was out before the end. Those who have watched the rest get all of theirs once more.</summary>
    public virtual CmdOrRpc? LateResult(Seat seat) => null;
}
