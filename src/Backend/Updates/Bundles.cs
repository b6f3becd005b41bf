using System.IO.Compression;
using Engine;
using Game;

namespace Backend;

/// <summary>Makes what an update server hands out to players who have the game already.</summary>
public static class Bundles
{
    /// <summary>Writes an archive of each folder in <paramref name="source"/>, which is built like content, and beside them their list.</summary>
    public static void Pack(string source, string target)
    {
        AssetBundleDesc[] bundles =
        [
            .. Directory.EnumerateDirectories(source).Order(StringComparer.Ordinal).Select(folder => Pack(folder, target, Path.GetFileName(folder))),
        ];
        // The list comes last, so that it never names what isn't there yet.
        Files.Write(Path.GetFullPath(Path.Combine(target, "bundles")), Json.Write(new AssetBundleDescList { bundles = bundles, version = ClientIdentity.Version }));
    }

    static AssetBundleDesc Pack(string folder, string target, string name)
    {
        using MemoryStream stream = new();
        ZipFile.CreateFromDirectory(folder, stream);
        byte[] archive = stream.ToArray();
        Files.Write(Path.GetFullPath(Path.Combine(target, name)), archive);
        return new AssetBundleDesc { name = name, size = archive.Length, hash = AssetBundleDesc.HashOf(archive) };
    }
}
