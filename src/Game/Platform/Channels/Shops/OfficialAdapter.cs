namespace Game;

/// <summary>The game's own shop: players have the game's own accounts, and pay through the device.</summary>
public class OfficialAdapter : ShopAdapter
{
    public override string ChannelName => AndroidSDKAdapter.OfficialChannel;
    public override bool SupportSwitchPayType => true;
    public override bool UseSDKRealNameCertificate => false;

    protected override void StartKit() => CallKit("Initialize", Activity, Setting("wxAppId"));

    public override void Payment(PaymentParams order) => CallKit("Payment", order.OrderInfo);
    public override void SwitchPayType() => CallKit("SwitchPayType");
    public override void Exit() => AndroidSDKAdapter.OnExitHandler.Raise();
}

// These hand out the official game under their own names.

public class TapTapAdapter : OfficialAdapter
{
    public override string ChannelName => AndroidSDKAdapter.TapTapChannel;
}

public class HYKBAdapter : OfficialAdapter
{
    public override string ChannelName => AndroidSDKAdapter.HYKBChannel;
}

public class HYKJAdapter : OfficialAdapter
{
    public override string ChannelName => AndroidSDKAdapter.HYKJChannel;
}

/// <summary>A channel with one way to pay.</summary>
public class ER333Adapter : OfficialAdapter
{
    public override string ChannelName => AndroidSDKAdapter.Er333Channel;
    public override bool SupportSwitchPayType => false;
    public override int GetPayType() => 1;
}
