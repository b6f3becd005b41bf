namespace Zavur_Uraz;

/// <summary>Everything that tunes an arena. Curves are keys (x, y) in ascending x, each with its number of keys in use.</summary>
public class InnerSceneParams
{
    public float radius = 50;
    public float physicsTimeStep = 0.05f;
    public float frameStep = 1;
    public float collisionThreshold = 0.8f;
    public float initialBeanSigma = 2;
    public float initialBeanMin = 0.8f;
    public float initialBeanMax = 1.2f;
    public uint initialBeanCount = 1000;
    /// <summary>Seconds after which an eaten bean of the field grows again near its place; 0 for never.</summary>
    public float beanRegrowTime;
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
    public float linearSpeedNormal = 3;
    public float linearSpeedFast = 5.3f;

    /// <summary>How many times as fast as usual the snakes are. Their turning circles are that much wider.</summary>
    public float pace = 1;
    public float linearAccelartion = 10;
    public float linearDeccelartion = 10;
    public float devourBase = 0.5f;
    public float devourScale = 1.5f;
    public float devourDegree = 120;
    public int headTestStart = 1;
    public float headTestEndFactor = 0.8f;
    public float baseScore = 0.2f;
    public float scoreScale = 100;
    public float scoreVisualScale = 0.7f;
    public float dieScoreBase = 2.5f;
    public float dieScorePercent = 0.6f;
    public float dieScoreCountRatio = 3;
    public float dieScoreVisualScale = 0.7f;
    public float dieScoreRandOffset = 0.6f;
    public float accelarateScoreLost = 0.1f;
    public float accelarateScoreInterval = 0.2f;
    public float accelarateScoreRatio = 1;
    public int killBeanCount = 10;
    public int killBeanMaxPoint = 30;
    public float killBeanScoreRatio = 0.1f;
    public int compensateBeanCount = 2;
    public float compensateBeanThreshold = 30;
    public float compensateBeanDistance = 4;
    public float compensateBeanRadius = 2;
    public float compensateBeanInterval = 2;
    public float aiAccelarateMinScore = 10;
    public float aiKillMinScore = 30;
    public int randSeed;

    /// <summary>A copy of its own; curves are shared.</summary>
    public InnerSceneParams Copy() => (InnerSceneParams)MemberwiseClone();
}
