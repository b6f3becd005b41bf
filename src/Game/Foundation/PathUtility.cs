namespace Game;

public static class PathUtility
{
    /// <summary>Turns a local path into an address that web requests take.</summary>
    public static string LocalPathHeader => "file://";

    public static string WithoutLocalHeader(string address) =>
        address.StartsWith(LocalPathHeader, StringComparison.Ordinal) ? address[LocalPathHeader.Length..] : address;
}
