namespace Game;

/// <summary>Changes the way to pay, where the shop has more than one.</summary>
public class SwitchPayTypeButton : Component
{
    public void OnSwitchPayType() => AndroidSDKAdapter.Instance?.SwitchPayType();

    protected override void OnStart() => Owner.SetActive(AndroidSDKAdapter.SupportSwitchPayType);
}
