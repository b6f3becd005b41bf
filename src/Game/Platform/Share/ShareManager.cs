namespace Game;

/// <summary>Shares through the device's own sheet, which answers to this object. One share at a time: a later one takes the place of the earlier.</summary>
public class ShareManager : Component
{
    const string c_Kit = "com.vostrelin.share.ShareKit";

    VoidCallback? m_OnShareSuccess, m_OnShareFail, m_OnShareCancel;
    bool m_Initialized;

    public static ShareManager? Inst => Singleton.OrCreate(ref field);

    /// <summary>Starts the kit, once the settings are there. Without both WeChat values it leaves those targets out.</summary>
    public void Initialize()
    {
        if (m_Initialized || LocalPlayerDatabase.Settings?.shareInfo is not { } info) return;
        m_Initialized = true;
        bool wechat = !string.IsNullOrEmpty(info.wechatAppID) && !string.IsNullOrEmpty(info.wechatAppKey);
        NativeBridge.Call(c_Kit, "InitShare", wechat ? info.wechatAppID : "", wechat ? info.wechatAppKey : "");
        NativeBridge.Call(c_Kit, "SubmitPolicyGrantResult", true);
    }

    public void Share(string? title, string? desc, string? imageUrl, string? imagePath, string? url,
        VoidCallback? onSuccess, VoidCallback? onFail, VoidCallback? onCancel = null)
    {
        (m_OnShareSuccess, m_OnShareFail, m_OnShareCancel) = (onSuccess, onFail, onCancel);
        ShareBySDK(title, desc, imageUrl, imagePath, url);
    }

    public void ShareBySDK(string? title, string? desc, string? imageUrl, string? imagePath, string? url)
    {
        Initialize();
        bool local = string.IsNullOrEmpty(imageUrl) && !string.IsNullOrEmpty(imagePath);
        NativeBridge.Call(c_Kit, "ShareContent", Json.Write(new ShareContent
        {
            title = title ?? "", text = desc ?? "", imageUrl = imageUrl ?? "", imagePath = local ? imagePath! : "", url = url ?? "", isImage = local,
        }));
    }

    /// <summary>The device's answer.</summary>
    public void OnShareResultCallback(string retStr)
    {
        if (!int.TryParse(retStr, out int result)) return;
        if (result == (int)ShareState.Success) m_OnShareSuccess.Raise();
        else if (result == (int)ShareState.Fail) m_OnShareFail.Raise();
        else if (result == (int)ShareState.Cancel) m_OnShareCancel.Raise();
    }
}
