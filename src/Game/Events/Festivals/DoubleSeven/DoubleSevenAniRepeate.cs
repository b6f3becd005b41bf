namespace Game;

/// <summary>Hides its first child for a moment again and again, so that its animation starts anew.</summary>
public class DoubleSevenAniRepeate : Component
{
    const float c_Pause = .2f;

    public float mLoopTime = 4;

    protected override void OnEnabled()
    {
        this.WhileShown().Every(mLoopTime, mLoopTime + c_Pause, () => Owner.Children[0].SetActive(false));
        this.WhileShown().Every(0, mLoopTime + c_Pause, () => Owner.Children[0].SetActive(true));
    }
}
