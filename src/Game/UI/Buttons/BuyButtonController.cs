namespace Game;

/// <summary>Removes a button that takes real money while the servers have payments switched off.</summary>
public class BuyButtonController : Component
{
    protected override void OnCreated()
    {
        if (LocalPlayerDatabase.Settings is { enableRecharge: false }) Owner.Destroy();
    }
}
