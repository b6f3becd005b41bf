using System.IO.Compression;
using Game;

namespace Backend;

/// <summary>Makes what an update server hands out to players who have the game already.</summary>
public static class Bundles
{
    /// <summary>Writes an archive of each folder in <paramref name="source"/>, which is built like content, and beside them their list.</summary>
    public static void Pack(string source, string target)
    {
        Directory.CreateDirectory(target);
        AssetBundleDesc[] bundles =
        [
            .. Directory.EnumerateDirectories(source).Order(StringComparer.Ordinal).Select(folder => Pack(folder, target, Path.GetFileName(folder))),
        ];
        File.WriteAllText(Path.Combine(target, "bundles"), Json.Write(new AssetBundleDescList { bundles = bundles, version = ClientIdentity.Version }));
    }

    static AssetBundleDesc Pack(string folder, string target, string name)
    {
        string file = Path.Combine(target, name);
        File.Delete(file);
        ZipFile.CreateFromDirectory(folder, file);
        byte[] archive = File.ReadAllBytes(file);
        return new AssetBundleDesc { name = name, size = archive.Length, hash = AssetBundleDesc.HashOf(archive) };
    }
}
