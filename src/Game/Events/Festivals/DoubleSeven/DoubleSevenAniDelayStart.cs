namespace Game;

/// <summary>Each time it is shown, its first child follows after a while.</summary>
public class DoubleSevenAniDelayStart : Component
{
    public float mDelayTime = 1;

    protected override void OnEnabled()
    {
        Owner.Children[0].SetActive(false);
        this.WhileShown().After(mDelayTime, () => Owner.Children[0].SetActive(true));
    }
}
