using System.Security.Cryptography;

namespace Game;

/// <summary>The bundles that belong to a version of the program. The server has such a list, and the data folder one of what is there.</summary>
public class AssetBundleDescList
{
    public AssetBundleDesc[] bundles = [];
    public string version = "";

    /// <summary>Null for a bundle that isn't in the list.</summary>
    public string? GetHash(string name) => Array.Find(bundles, bundle => bundle.name == name)?.hash;
}

public class AssetBundleDesc
{
    public string name = "";

    /// <summary>The archive's length in bytes.</summary>
    public int size;

    public string hash = "";

    /// <summary>The folder that it is unpacked into.</summary>
    public string path => Files.Place("AssetBundles/" + name);

    /// <summary>The first half of the archive's SHA-256, 32 hexadecimal digits.</summary>
    public static string HashOf(byte[] archive) => Convert.ToHexStringLower(SHA256.HashData(archive).AsSpan(0, 16));
}
