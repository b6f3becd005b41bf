namespace Game;

/// <summary>Holds back what moves on a frame until the frame has its place and size.</summary>
public class HeadBoxEffectEnableTime : Component
{
    const float c_Delay = .1f;

    protected override void OnStart()
    {
        Owner.SetActive(false);
        this.After(c_Delay, () => Owner.SetActive(true));
    }
}
