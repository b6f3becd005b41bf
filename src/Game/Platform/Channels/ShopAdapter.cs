namespace Game;

/// <summary>An adapter whose shop has a kit on the device. Without the shop's entry in SDKConfigs.xml it never starts, and calls nothing.</summary>
public abstract class ShopAdapter : BaseAdapter
{
    protected const string Activity = NativeBridge.Activity;

    static readonly DynamicTextAsset s_Configs = new("texts/SDKConfigs.xml");

    XmlItem? m_Config;

    public override void Initialize()
    {
        if (s_Configs.text is not { } text) return;
        m_Config = new XmlItem(text).FindWithNameAttribute(ChannelName);
        // The other entries hold secrets, so the text stays out of the log.
        if (m_Config == null) Debugger.LogWarning($"Can't find {ChannelName} in SDKConfigs");
        else StartKit();
    }

    /// <summary>By the number at the beginning, as most kits answer.</summary>
    public override bool OnPaymentParamsParse(string answer) => IsSuccess(answer);

    protected virtual void StartKit() => CallKit("Initialize", Activity);

    protected string Setting(string tag) => m_Config?.FindTextWithTag(tag) ?? "";

    protected void CallKit(string method, params object?[] arguments)
    {
        if (m_Config != null) Call(method, arguments);
    }

    protected void UploadRole(RoleParams role) => CallKit("UploadRoleInfo", role.RoleName, role.RoleID, role.Level, role.VipLevel, role.Balance);

    /// <summary>For the kits that answer with nothing but a number.</summary>
    protected static bool IsBareSuccess(string answer) => int.TryParse(answer, out int code) && code == 0;

    /// <summary>For the kits that name the account after the number, also when the login failed.</summary>
    protected bool TakeAccount(string answer)
    {
        if (answer.Split('&') is not [_, var account, ..]) return false;
        OpenID = account;
        return IsSuccess(answer);
    }
}
