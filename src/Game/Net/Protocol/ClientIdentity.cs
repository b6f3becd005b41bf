namespace Game;

/// <summary>This program, as the servers know it.</summary>
public static class ClientIdentity
{
    public const string BundleIdentifier = "snake-arena";

    public static readonly string Version = typeof(ClientIdentity).Assembly.GetName().Version!.ToString(3);
}
