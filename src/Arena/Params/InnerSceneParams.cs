namespace Zavur_Uraz;

/// <summary>Everything that tunes an arena. Curves are keys (x, y) in ascending x, each with its number of keys in use.</summary>
public class InnerSceneParams : ArenaTuning
{
    public uint scoreWidthCount;
    public uint scoreLengthCount;
    public uint widthViewCount;
    public uint widthRotateNormalCount;
    public uint widthRotateFastCount;
    public Vector2[] scoreWidth = [];
    public Vector2[] scoreLength = [];
    public Vector2[] widthView = [];
    public Vector2[] widthRotateNormal = [];
    public Vector2[] widthRotateFast = [];

    /// <summary>How many times as fast as usual the snakes are. Their turning circles are that much wider.</summary>
    public float pace = 1;
    public int randSeed;

    /// <summary>A copy of its own; curves are shared.</summary>
    public InnerSceneParams Copy() => (InnerSceneParams)MemberwiseClone();
}
