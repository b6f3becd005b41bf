namespace Game;

/// <summary>This program, as the servers know it.</summary>
public static class ClientIdentity
{
    public const string BundleIdentifier = "snake-arena";

    public static readonly string Version = typeof(ClientIdentity).Assembly.GetName().Version!.ToString(3);

    /// <summary>Grows with each version: 2.3.1 is 20301.</summary>
    public static readonly int VersionCode = Version.Split('.').Aggregate(0, static (code, part) => code * 100 + int.Parse(part));
}
