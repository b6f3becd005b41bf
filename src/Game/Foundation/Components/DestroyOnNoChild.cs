namespace Game;

/// <summary>Destroys its object once the last child is gone.</summary>
public class DestroyOnNoChild : Component
{
    protected override void OnFrame()
    {
        if (Owner.Children.Count == 0) Owner.Destroy();
    }
}
