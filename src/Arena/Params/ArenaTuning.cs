/*
 * Supplies the default numbers from which Scene derives its bean supply, the spacing of body
 * points and the yield of a dead snake; InnerSceneParams inherits them and adds the curves.
 * Nothing here checks a value, and a running scene overwrites initialBeanCount and
 * compensateBeanThreshold through AdjustSceneParams.
 */
namespace Zavur_Uraz;

/// <summary>What tunes an arena, but for its curves.</summary>
public class ArenaTuning
{
    public float radius = 50;
    /// <summary>
    /// With linearSpeedNormal and frameStep this sets the gap between body points, 0.05 * 3 / 1 =
    /// 0.15, so changing one of them changes how many points a body has.
    /// </summary>
    public float physicsTimeStep = 0.05f;
    public float frameStep = 1;
    public float collisionThreshold = 0.8f;
    public float initialBeanSigma = 2;
    public float initialBeanMin = 0.8f;
    public float initialBeanMax = 1.2f;
    public uint initialBeanCount = 1000;

    /// <summary>Seconds after which an eaten bean of the field grows again near its place; 0 for never.</summary>
    public float beanRegrowTime;
    public float accelarateScoreInterval = 0.2f;
    public float accelarateScoreLost = 0.1f;
    public float accelarateScoreRatio = 1;
    public float baseScore = 0.2f;
    public float scoreScale = 100;
    public float scoreVisualScale = 0.7f;
    public float devourBase = 0.5f;
    public float devourScale = 1.5f;
    public float devourDegree = 120;
    public float dieScoreBase = 2.5f;
    public float dieScoreCountRatio = 3;
    public float dieScorePercent = 0.6f;
    public float dieScoreRandOffset = 0.6f;
    public float dieScoreVisualScale = 0.7f;
    public int headTestStart = 1;
    public float headTestEndFactor = 0.8f;
    public float linearAccelartion = 10;
    public float linearDeccelartion = 10;
    public float linearSpeedNormal = 3;
    public float linearSpeedFast = 5.3f;
    /// <summary>
    /// Shares out the kill reward: a victim scoring 50 yields 50 * 0.1 = 5, so 0.5 for each of 10
    /// beans.
    /// </summary>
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
}
