namespace Game;

/// <summary>Presses on the clear parts of its image go through.</summary>
[Unused("A general part that no template needs so far.")]
public class AwakeAlphaHitTestMinimumThreshold : Component
{
    protected override void OnCreated() => Owner.GetBelow<Image>()?.TouchOpacity = .2f;
}
