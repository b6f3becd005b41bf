using Game;

namespace Backend;

/// <summary>What the client reads first. It asks for no update, names what was published and leaves the client's own switches alone.</summary>
static class VersionFile
{
    public static string Text(string routeTable, string? published) => $"""
        <version>
          <version>{ClientIdentity.Version}</version>
          <bundleVersionCode>0</bundleVersionCode>
          <DebugLevel>1</DebugLevel>
          <overrideServer>{routeTable}</overrideServer>
        {published}
        </version>
        """;
}
