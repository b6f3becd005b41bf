namespace Game;

/// <summary>The chat with the customer service, which the device's own kit shows.</summary>
public static class ZhiChiSdkAdapter
{
    static readonly DynamicTextAsset s_Configs = new("texts/SDKConfigs.xml");

    static string RoleID => $"{LocalDataCenter.MyRoleID}";

    /// <summary>Tells the kit who plays, once in a run.</summary>
    public static void InitialedSdk()
    {
        if (ZhiChiCallback.GetOrCreate() is not { IsInitailed: false } listener || NativeBridge.Phone == null) return;
        NativeBridge.Call(NativeBridge.Activity, "InitZhiChi", RoleID);
        listener.IsInitailed = true;
    }

    public static void OpenChatView()
    {
        InitialedSdk();
        Debugger.Log("ZhiChiSdkAdapter.OpenChatView");
        string key = s_Configs.text is { } text ? new XmlItem(text).FindWithNameAttribute("CustomerService")?.FindTextWithTag("appKey") ?? "" : "";
        NativeBridge.Call("com.sobot.snake.SobotChatManager", "openChat", RoleID, key);
    }
}
