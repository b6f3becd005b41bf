namespace Game;

/// <summary>The game's own shop: players have the game's own accounts, and pay through the device.</summary>
public class OfficialAdapter : BaseAdapter
{
    static readonly DynamicTextAsset s_Configs = new("texts/SDKConfigs.xml");

    bool m_Started;

    public override string ChannelName => AndroidSDKAdapter.OfficialChannel;
    public override bool SupportSwitchPayType => true;
    public override bool UseSDKRealNameCertificate => false;

    /// <summary>Without its entry among the shops' settings, the adapter does nothing from then on.</summary>
    public override void Initialize()
    {
        if (s_Configs.text is not { } text) return;
        if (new XmlItem(text).FindWithNameAttribute(ChannelName) is not { } channel)
        {
            Debugger.LogWarning($"Can't find {ChannelName} in {text}");
            return;
        }
        m_Started = true;
        Call("Initialize", NativeBridge.Activity, channel.FindTextWithTag("wxAppId"));
    }

    public override void Payment(PaymentParams paymentParams)
    {
        if (m_Started) Call("Payment", paymentParams.OrderInfo);
    }

    public override void SwitchPayType()
    {
        if (m_Started) Call("SwitchPayType");
    }

    public override void Exit() => AndroidSDKAdapter.OnExitHandler?.Invoke();
    public override bool OnPaymentParamsParse(string answer) => IsSuccess(answer);
}
