namespace Zavur_Uraz;

// What a host's rules may do to one snake. Untouched, none of it changes anything.
public partial class SlitherBase
{
    /// <summary>How many segments the head has moved in this life.</summary>
    public int Steps { get; private set; }

    /// <summary>Mates pass through each other, and neither dodge nor hunt each other. 0 is no team.</summary>
    public int Team;

    /// <summary>No body kills it; the rim still does.</summary>
    public bool Immune;

    /// <summary>The rim stops the head instead of killing it.</summary>
    public bool StaysInside;

    /// <summary>The body kills nobody.</summary>
    public bool Harmless;

    /// <summary>A wish to boost is kept, but has no effect.</summary>
    public bool NoBoost;

    /// <summary>Where a computer snake heads instead of following its own will. It still dodges on the way.</summary>
    public Vector2? Goal;

    public float SpeedFactor = 1, TurnFactor = 1;

    /// <summary>How far the mouth reaches, and what a bean is worth.</summary>
    public float ReachFactor = 1, EatFactor = 1;
    public float BoostCostFactor = 1, ViewFactor = 1;

    /// <summary>Takes back everything but the team.</summary>
    public void ResetTraits()
    {
        Immune = StaysInside = Harmless = NoBoost = false;
        Goal = null;
        SpeedFactor = TurnFactor = ReachFactor = EatFactor = BoostCostFactor = ViewFactor = 1;
    }

    public bool IsFoe(SlitherBase other) => other != this && (Team == 0 || other.Team != Team);

    /// <summary>Whether running into the other's body ends this life.</summary>
    public bool Fears(SlitherBase other) => !Immune && !other.Harmless && IsFoe(other);
}
