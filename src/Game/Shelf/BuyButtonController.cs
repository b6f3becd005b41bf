namespace Game;

/// <summary>Removes a button that takes real money while the servers have payments switched off.</summary>
[Unused("A general part that no template needs so far.")]
public class BuyButtonController : Component
{
    protected override void OnCreated()
    {
        if (LocalPlayerDatabase.Settings is { enableRecharge: false }) Owner.Destroy();
    }
}
