namespace Game;

/// <summary>Takes the photo that the other kind of phone has put into the temporary folder.</summary>
[Unused("Only phones and other platforms need it.")]
public class IOSImagePicker : Component
{
    public static event ImageLoadCallback? OnImageLoad;

    /// <summary>Sent by the device with the name of the file.</summary>
    public void OnImageLoadCallByIOS(string imgPath)
    {
        string path = Files.Place(Path.GetFileName(imgPath));
        AndroidImagePicker.Load(this, path, picture => OnImageLoad?.Invoke(path, picture));
    }
}
