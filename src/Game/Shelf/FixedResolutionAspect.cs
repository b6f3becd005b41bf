namespace Game;

/// <summary>On a screen narrower than 16:9 the controls place themselves once more, after the canvas has taken the screen's width.</summary>
[Unused("A general part that no template needs so far.")]
public class FixedResolutionAspect : Component
{
    const float c_Narrow = 1.77f;

    public void DelayRefreshHandStatusChanged() => GameSettings.Inst.OnHandStatusChanged.Raise();

    protected override void OnCreated()
    {
        if (ScreenResolution.Aspect < c_Narrow) this.After(.1f, DelayRefreshHandStatusChanged);
    }
}
