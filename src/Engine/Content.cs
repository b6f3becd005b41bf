namespace Engine;

/// <summary>The folder "content" that artists and designers edit: beside the program, or above it while developing.</summary>
public static class Content
{
    public static string Root { get; } = Search();

    public static string Folder(string name) => Path.Combine(Root, name);

    /// <summary>For what can be made again: rendered pictures, downloads. Shared by all games of this user.</summary>
    public static string Cache(string name)
    {
        string? cache = Environment.GetEnvironmentVariable("XDG_CACHE_HOME");
        if (string.IsNullOrEmpty(cache)) cache = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".cache");
        return Path.Combine(cache, "snake-arena", name);
    }

    static string Search()
    {
        for (DirectoryInfo? at = new(AppContext.BaseDirectory); at != null; at = at.Parent)
            if (Directory.Exists(Path.Combine(at.FullName, "content"))) return Path.Combine(at.FullName, "content");
        return Path.Combine(AppContext.BaseDirectory, "content");
    }
}
