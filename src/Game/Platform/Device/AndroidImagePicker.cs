namespace Game;

/// <summary>Lets the player pick a photo in the device's album.</summary>
public class AndroidImagePicker : Component
{
    /// <summary>No camera writes a larger file.</summary>
    public const int MostBytes = 30 << 20;

    public static event ImageLoadCallback? OnImageLoad;

    static AndroidImagePicker? s_Inst;

    public static void BrowseImage()
    {
        // The device answers to an object of this name.
        Singleton.OrCreate(ref s_Inst);
        CallAndroidMethod("openPhoto");
    }

    public static void CallAndroidMethod(string methodName) =>
        NativeBridge.Call("com.KZT.tools.ImagePickerTools", "TakePhoto", NativeBridge.Activity, methodName);

    /// <summary>Sent by the device with the place of the photo.</summary>
    public void OnImageLoadCallByPlugin(string imgPath) => Load(this, imgPath, picture =>
    {
        OnImageLoad?.Invoke(imgPath, picture);
        CallAndroidMethod("deletePhoto");
    });

    /// <summary>The picture is null when the file can't be read.</summary>
    internal static void Load(Component picker, string path, Action<Picture?> then)
    {
        Debugger.Log($"LoadTexture:{path}");
        Picture? picture = null;
        WebRequest request = WebRequest.FromFile(PathUtility.WithoutLocalHeader(path))
            .Read(bytes => picture = Pictures.Decode(Pictures.Within(bytes, RemoteTextureManager.LongestSide)));
        request.Limit = MostBytes;
        request.Start(picker, _ => then(picture));
    }
}
