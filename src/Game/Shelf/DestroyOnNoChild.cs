namespace Game;

/// <summary>Destroys its object once the last child is gone.</summary>
[Unused("A general part that no template needs so far.")]
public class DestroyOnNoChild : Component
{
    protected override void OnFrame()
    {
        if (Owner.Children.Count == 0) Owner.Destroy();
    }
}
