namespace Game;

/// <summary>Lets buttons and animations destroy its object.</summary>
[Unused("A general part that no template needs so far.")]
public class DestroyCallback : Component
{
    /// <summary>Once this frame is over, after all that still uses it.</summary>
    public void DestroyThis() => this.After(0, Owner.Destroy, real: true);
    public void DestroyThisImmediate() => Owner.Destroy();
}
