using Game;

namespace SnakeEditor;

/// <summary>Takes pictures in. Each is copied to the data folder, so that a skin has it when it is opened again.</summary>
public static class EditorFileSelector
{
    /// <summary>In the user's data folder.</summary>
    public const string Folder = "snakeEditorPictures";

    const int c_LargestFile = 16 << 20, c_LargestSide = 1024;

    /// <summary>The callback gets the name that the picture is kept under; nobody is called where the user gives up, or the file is no picture.</summary>
    public static void ImportTexture(Component owner, Action<string> callback) => PictureChooser.Open(owner, path =>
    {
        if (path != "" && Import(path) is { } name) callback(name);
    });

    /// <summary>A picture never takes the place of another one of the same name, which some skin may have.</summary>
    public static string? Import(string path)
    {
        string? name = null;
        DeskTool.Try(() =>
        {
            if (!File.Exists(path) || new FileInfo(path).Length > c_LargestFile || Pictures.Decode(File.ReadAllBytes(path)) is not { } picture)
                throw new FormatException("图片加载失败：" + path);
            byte[] kept = Pictures.Png(Math.Max(picture.Width, picture.Height) > c_LargestSide
                ? TextureUtility.RescaleAndKeepAspect(picture, c_LargestSide) : picture);
            string free = Path.GetFileName(path);
            for (int number = 2; Files.Read(Place(free)) is { } other && !other.AsSpan().SequenceEqual(kept); number++)
                free = $"{number}-{Path.GetFileName(path)}";
            Files.Write(Place(free), kept);
            name = free;
        });
        return name;
    }

    /// <summary>Null where none was imported under this name.</summary>
    public static Picture? Find(string name) => File.Exists(Place(name)) ? Pictures.Decode(File.ReadAllBytes(Place(name))) : null;

    /// <summary>Makes an imported picture known to the snakes, and answers it.</summary>
    public static Texture? Register(string name, Vector2 pivot)
    {
        if (SkinSource.Inst.FindSprite(name) is not { } texture) return null;
        if (DynamicPrefabSource.FindSprite(name, false)?.Pivot != pivot) DynamicPrefabSource.AddSpriteDirect(name, texture, pivot);
        return texture;
    }

    static string Place(string name) => Path.Combine(Files.Home, Folder, Path.GetFileName(name));
}
