using Engine;
using Game;

namespace Backend;

/// <summary>What lies in an update folder besides the bundles, as the version file has to tell it.</summary>
public sealed class Publication
{
    /// <summary>The built-in server hands out the folder of this name in the data folder, under this name.</summary>
    public const string Name = "updates";

    const string c_File = "publication.json";

    /// <summary>Of the program that it was made for. The first version didn't write it down.</summary>
    public string version = "1.0.0";

    public string moduleDigest = "", hotfixDigest = "";
    public int hotfixVersionCode;

    /// <summary>Null where nothing was published, or it can't be read.</summary>
    public static Publication? Read(string folder) =>
        Path.Combine(folder, c_File) is var file && File.Exists(file) ? Json.TryRead<Publication>(File.ReadAllText(file)) : null;

    /// <summary>Each folder in <paramref name="source"/> becomes a bundle; a script beside them gets the next version code if it has changed.</summary>
    public static Publication Publish(string source, string target)
    {
        Bundles.Pack(source, target);
        Publication before = Read(target) ?? new(), now = new() { version = ClientIdentity.Version };
        string module = Path.Combine(source, HotUpdateManager.HotFixName, HotUpdateManager.HotFixName + ".dll.bytes");
        if (File.Exists(module)) now.moduleDigest = CodeDigest.Of(File.ReadAllBytes(module));
        now.hotfixVersionCode = before.hotfixVersionCode;
        string script = Path.Combine(source, LuaHotFixManager.FileName);
        if (File.Exists(script))
        {
            byte[] text = File.ReadAllBytes(script);
            now.hotfixDigest = CodeDigest.Of(text);
            if (now.hotfixDigest != before.hotfixDigest) now.hotfixVersionCode++;
            now.hotfixVersionCode = Math.Max(now.hotfixVersionCode, ClientIdentity.VersionCode);
            Files.Write(Path.GetFullPath($"{target}/{now.hotfixVersionCode}/{LuaHotFixManager.FileName}"), text);
        }
        Files.Write(Path.GetFullPath($"{target}/{c_File}"), Json.Write(now));
        return now;
    }

    /// <summary>For the version file, where the folder is served at this address.</summary>
    public string Tags(string address)
    {
        string own = Game.VersionFile.Suffix;
        return $"""
            <assetBundlesURL{own}>{address}/bundles</assetBundlesURL{own}>
            <moduleDigest{own}>{moduleDigest}</moduleDigest{own}>
            <hotfixURL>{address}</hotfixURL>
            <hotfixVersionCode{own}>{(hotfixDigest == "" ? 0 : hotfixVersionCode)}</hotfixVersionCode{own}>
            <hotfixDigest{own}>{hotfixDigest}</hotfixDigest{own}>
            """;
    }
}
