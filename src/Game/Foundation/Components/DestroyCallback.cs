namespace Game;

/// <summary>Lets buttons and animations destroy its object.</summary>
public class DestroyCallback : Component
{
    /// <summary>Once this frame is over, after all that still uses it.</summary>
    public void DestroyThis() => this.After(0, Owner.Destroy, real: true);
    public void DestroyThisImmediate() => Owner.Destroy();
}
