namespace Game;

public static class PermissionManager
{
    /// <summary>Asks for the microphone; <see cref="PermissionListener"/> hears the answer.</summary>
    public static void CheckPermission(string permission) =>
        NativeBridge.Call("com.KZT.tools.PermissionChecker", "CheckAudioPermission", NativeBridge.Activity);

    public static bool CheckDangerousPermission() => true;
}
