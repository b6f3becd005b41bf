namespace Game;

/// <summary>The device's own box for typing. What was typed comes as <see cref="AndroidSDKAdapter.OnEditFinishEvent"/>.</summary>
public static class AndroidSoftKeyboard
{
    const string c_Plugin = "com.vostrelin.softkeyboard.SoftKeyboard";

    public static void Initialize() => NativeBridge.Call(c_Plugin, "Initialize", NativeBridge.Activity);
    public static void HideInput() => NativeBridge.Call(c_Plugin, "HideInput");

    public static void ShowInput(string content, bool isPassword, string btnOk, string btnCancel) =>
        NativeBridge.Call(c_Plugin, "ShowInput", content, isPassword, btnOk, btnCancel);
}
