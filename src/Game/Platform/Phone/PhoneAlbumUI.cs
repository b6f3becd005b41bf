using System.Collections;

namespace Game;

/// <summary>The simulated phone's gallery, for a desktop without a file dialog: the latest pictures in the player's own folders.</summary>
public class PhoneAlbumUI : UIEventListener, IExample
{
    const int c_Most = 60, c_MostFiles = 20000, c_Deepest = 2;
    static readonly string[] s_Kinds = [".png", ".jpg", ".jpeg", ".webp"];

    public SceneObject m_Photos, m_Empty;
    public PhoneAlbumItem m_Photo;

    Action<string> m_Choose = static _ => { };
    Action m_Type = static () => { };

    /// <param name="choose">Gets the path of the chosen picture.</param>
    /// <param name="type">The player would rather type one.</param>
    public static void Show(Action<string> choose, Action type)
    {
        if (UILobby.Show<PhoneAlbumUI>(Templates.Find(nameof(PhoneAlbumUI))) is { } album) (album.m_Choose, album.m_Type) = (choose, type);
        else type();
    }

    public override void OnEnterUI(int param)
    {
        m_Photos.Fill(m_Photo, 0);
        m_Empty.SetActive(false);
        string[] folders = Folders();
        this.StartRoutine(List(Task.Run(() => Latest(folders))));
    }

    public void TypePath()
    {
        Owner.Get<UIPopup>()!.GoBack();
        m_Type();
    }

    /// <summary>The latest first. A folder that can't be read is left out.</summary>
    public static string[] Latest(IEnumerable<string> folders)
    {
        EnumerationOptions options = new() { RecurseSubdirectories = true, MaxRecursionDepth = c_Deepest };
        return [.. folders.Where(Directory.Exists).SelectMany(folder => new DirectoryInfo(folder).EnumerateFiles("*", options)).Take(c_MostFiles)
            .Where(static file => s_Kinds.Contains(file.Extension, StringComparer.OrdinalIgnoreCase) && file.Length is > 0 and <= AndroidImagePicker.MostBytes)
            .DistinctBy(static file => file.FullName).OrderByDescending(static file => file.LastWriteTimeUtc).Take(c_Most).Select(static file => file.FullName)];
    }

    static string[] Folders()
    {
        string home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        return
        [
            Environment.GetFolderPath(Environment.SpecialFolder.MyPictures), Environment.GetFolderPath(Environment.SpecialFolder.DesktopDirectory),
            Path.Join(home, "Downloads"), Path.Join(home, "下载"), Files.Place(PhoneShareUI.Folder),
        ];
    }

    /// <summary>One picture is read at a time: those of a camera are large.</summary>
    IEnumerator List(Task<string[]> search)
    {
        yield return Wait.Until(() => search.IsCompleted);
        string[] files = search.IsCompletedSuccessfully ? search.Result : [];
        m_Empty.SetActive(files.Length == 0);
        foreach (PhoneAlbumItem photo in m_Photos.Fill(m_Photo, files, (item, file) => item.Offer(file, Choose)))
            yield return photo.Load();
    }

    void Choose(string file)
    {
        Owner.Get<UIPopup>()!.GoBack();
        m_Choose(file);
    }
}

/// <summary>A picture of the gallery with its file's name.</summary>
public class PhoneAlbumItem : Component
{
    const int c_Side = 360;

    public RemoteTexture m_Picture;
    public Text m_Name;

    string m_File = "";
    Action<string> m_Choose = static _ => { };

    public void Offer(string file, Action<string> choose)
    {
        (m_File, m_Choose) = (file, choose);
        m_Name.Value = Path.GetFileName(file);
        m_Picture.SetTexture(null, null);
    }

    public void OnClick() => m_Choose(m_File);

    /// <summary>What is no picture keeps its place, and its name.</summary>
    public WebRequest Load()
    {
        byte[] small = [];
        Picture? picture = null;
        WebRequest request = WebRequest.FromFile(m_File).Read(bytes => picture = Pictures.Decode(small = Pictures.Within(bytes, c_Side)));
        request.Limit = AndroidImagePicker.MostBytes;
        return request.Start(this, _ => m_Picture.SetTexture(null, picture?.ToTexture(() => Pictures.Decode(small))));
    }
}
