namespace Zavur_Uraz;

/// <summary>What a running arena lets its host change.</summary>
public class InnerSceneAdjustableParams
{
    public uint initialBeanCount;
    public float compensateBeanThreshold;
}
