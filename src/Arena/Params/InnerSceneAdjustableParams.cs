namespace Zavur_Uraz;

/// <summary>What a running arena lets its host change.</summary>
public sealed class InnerSceneAdjustableParams
{
    public uint initialBeanCount;
    public float compensateBeanThreshold;
}
