namespace Game;

/// <summary>Lets buttons and animations destroy its object.</summary>
public class DestroyCallback : Component
{
    /// <summary>At the end of the frame, after all that still uses it.</summary>
    public void DestroyThis() => this.StartRoutine(DestroyLater());
    public void DestroyThisImmediate() => Owner.Destroy();

    System.Collections.IEnumerator DestroyLater()
    {
        yield return Wait.EndOfFrame;
        Owner.Destroy();
    }
}
