using System.Collections;

namespace Game;

/// <summary>Lets the player pick a photo in the device's album.</summary>
[Unused("Only phones and other platforms need it.")]
public class AndroidImagePicker : Component
{
    public static event ImageLoadCallback? OnImageLoad;

    public static void BrowseImage() => CallAndroidMethod("openPhoto");

    public static void CallAndroidMethod(string methodName) =>
        NativeBridge.Call("com.KZT.tools.ImagePickerTools", "TakePhoto", NativeBridge.Activity, methodName);

    /// <summary>Sent by the device with the place of the photo.</summary>
    public void OnImageLoadCallByPlugin(string imgPath) => this.StartRoutine(Load(imgPath));

    IEnumerator Load(string path)
    {
        Debugger.Log($"LoadTexture:{path}");
        WebRequest request = WebRequest.FromFile(PathUtility.WithoutLocalHeader(path));
        yield return request.Start(this);
        OnImageLoad?.Invoke(path, Pictures.Decode(request.Bytes)?.ToTexture());
        CallAndroidMethod("deletePhoto");
    }
}
