namespace Game;

/// <summary>What the device's share sheet is handed: a picture, or else a page.</summary>
public class ShareContent
{
    public string title = "", text = "", imageUrl = "", imagePath = "", url = "";
    public bool isImage;
}

/// <summary>How a share ended, by the numbers that the device answers with.</summary>
public enum ShareState { Fail = -1, Cancel = 0, Success = 1 }
