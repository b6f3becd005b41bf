namespace Engine;

/// <summary>The folder "content" that artists and designers edit: beside the program, or above it while developing.</summary>
public static class Content
{
    public static string Root { get; set; } = Search();

    public static string Folder(string name) => Path.Combine(Root, name);

    static string Search()
    {
        for (DirectoryInfo? at = new(AppContext.BaseDirectory); at != null; at = at.Parent)
            if (Directory.Exists(Path.Combine(at.FullName, "content"))) return Path.Combine(at.FullName, "content");
        return Path.Combine(AppContext.BaseDirectory, "content");
    }
}
