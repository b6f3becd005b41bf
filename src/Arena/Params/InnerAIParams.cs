namespace Zavur_Uraz;

/// <summary>The personality of a computer snake.</summary>
public class InnerAIParams
{
    /// <summary>The snake's wanted id; 0 lets the scene choose one.</summary>
    public uint id;
    public int configID;
    /// <summary>How far it looks ahead, and how far ahead of a victim it aims, in widths.</summary>
    public float aHeadDist;
    /// <summary>How wide a berth it gives to bodies and the rim, in widths.</summary>
    public float avoidRadius;
    /// <summary>Chance to start an attack each time it may think again.</summary>
    public float agressive;
    /// <summary>Chance to boost at each boost decision.</summary>
    public float agile;
    /// <summary>How far it sees beans, in view sizes.</summary>
    public float findBeanDist;
    /// <summary>Scales the area in which staying too long counts as circling.</summary>
    public float desperateFactor;
    /// <summary>What a bean is worth to it.</summary>
    public float eatBeanFactor;
    public float minThinkInterval;
    public float maxThinkInterval;
    public float minWanderInterval;
    public float maxWanderInterval;

    /// <summary>A copy of its own; curves are shared.</summary>
    public InnerAIParams Copy() => (InnerAIParams)MemberwiseClone();
}
