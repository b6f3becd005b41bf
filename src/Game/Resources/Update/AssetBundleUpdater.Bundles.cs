using System.Collections;
using System.IO.Compression;

namespace Game;

// Bundles: archives of what was made after the release. What can't be had is left out and tried again at the next start.
public partial class AssetBundleUpdater
{
    const string c_ListName = "bundles", c_List = "AssetBundles/" + c_ListName;

    /// <summary>In bytes: as it is sent, and once it is unpacked.</summary>
    const int c_LargestBundle = 64 << 20;
    const int c_LargestUnpacked = 256 << 20;
    const int c_MostFiles = 20_000;

    /// <summary>What a download has of the whole progress.</summary>
    const float c_DownloadShare = .9f;

    /// <summary>More bytes than these are asked about first, unless the network costs nothing; 0 never asks.</summary>
    public int m_DownloadConfirmSize = 5 << 20;

    /// <summary>Asks on such a network too. A desktop has no other.</summary>
    public bool m_DownloadConfirmInWifi;

    /// <summary>Bytes that are here, and all that are to come.</summary>
    [NonSerialized] public ObjectCallback2<int, int>? OnDownloadProgress;

    /// <summary>The bundles in use.</summary>
    [NonSerialized] public AssetBundleDescList? m_BundleList;

    /// <summary>Null for one that can't be read or belongs to another version.</summary>
    public static AssetBundleDescList? ParseAssetBundleDescList(string text)
    {
        if (Json.TryRead<AssetBundleDescList>(text) is not { bundles: not null } list || list.version != ClientIdentity.Version) return null;
        list.bundles = Array.FindAll(list.bundles, HasPlainName);
        return list;
    }

    /// <summary>A name becomes a folder, beside the list.</summary>
    static bool HasPlainName(AssetBundleDesc? bundle)
    {
        if (bundle?.name is not (null or "" or "." or "..") && bundle.name.AsSpan().IndexOfAny("/\\:") < 0
            && !bundle.name.Equals(c_ListName, StringComparison.OrdinalIgnoreCase)) return true;
        Debugger.LogWarning($"A bundle without a plain name is left out:{bundle?.name}");
        return false;
    }

    /// <summary>What the server has that isn't here, or is here as it was before.</summary>
    public static AssetBundleDesc[] CompareList(AssetBundleDescList? clientList, AssetBundleDescList serverList) =>
        Array.FindAll(serverList.bundles, bundle => clientList?.GetHash(bundle.name) != bundle.hash || !Directory.Exists(bundle.path));

    IEnumerator CheckAssetBundles(string serverBundlesURL)
    {
        m_BundleList = Kept();
        WebRequest request = Fetch(serverBundlesURL, c_LongestText);
        request.TimeOut = c_LongestWait;
        yield return request.Start(this);
        if (!request.Ok || ParseAssetBundleDescList(request.Text) is not { } server)
        {
            Debugger.LogWarning($"No bundles:{serverBundlesURL}");
            yield break;
        }
        AssetBundleDesc[] news = CompareList(m_BundleList, server);
        int size = (int)Math.Min(news.Sum(static bundle => (long)bundle.size), int.MaxValue);
        if (m_DownloadConfirmInWifi && m_DownloadConfirmSize > 0 && size > m_DownloadConfirmSize && OnDownloadConfirm != null)
        {
            OnDownloadConfirm(size);
            while (!m_ConfirmDownload) yield return Yielders.EndOfFrame;
        }
        if (news.Length > 0)
        {
            yield return DownloadBundles(serverBundlesURL[..(serverBundlesURL.LastIndexOf('/') + 1)], news, size);
            Keep(server);
        }
        DataAnalytics.EventOnce("ABDL");
        m_BundleList = server;
    }

    /// <summary>Null also for a list that can't be read: then all bundles are fetched anew.</summary>
    static AssetBundleDescList? Kept()
    {
        try { return Files.Read(c_List) is { } kept ? ParseAssetBundleDescList(System.Text.Encoding.UTF8.GetString(kept)) : null; }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Debugger.LogError($"The list of bundles can't be read: {error.Message}");
            return null;
        }
    }

    static void Keep(AssetBundleDescList list)
    {
        try
        {
            // Where an earlier version has unpacked a bundle of this name.
            Remove(Files.Place(c_List));
            Files.Write(c_List, Json.Write(list));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Debugger.LogWarning($"The list of bundles can't be kept: {error.Message}");
        }
    }

    IEnumerator DownloadBundles(string serverDir, AssetBundleDesc[] diffList, int total)
    {
        int loaded = 0;
        foreach (AssetBundleDesc bundle in diffList)
        {
            WebRequest download = Fetch(serverDir + bundle.name, Math.Clamp(bundle.size, c_LongestText, c_LargestBundle)).Start(this);
            (long received, double heard) = (0, Clock.RealTime);
            while (!download.Done && Clock.RealTime - heard < c_LongestWait)
            {
                if (download.Received != received) (received, heard) = (download.Received, Clock.RealTime);
                Tell(loaded + (int)(download.Progress * bundle.size));
                yield return Yielders.EndOfFrame;
            }
            download.Abort();
            byte[] archive = download.Ok ? download.Bytes : [];
            Task<bool> taking = Task.Run(() => Take(bundle, archive));
            while (!taking.IsCompleted) yield return null;
            if (taking is not { IsCompletedSuccessfully: true, Result: true })
            {
                Debugger.LogWarning($"Can't download {bundle.name}: {download.Error ?? taking.Exception?.InnerException?.Message ?? "it is damaged"}");
                bundle.hash = m_BundleList?.GetHash(bundle.name) ?? "";
            }
            Tell(loaded += bundle.size);
        }

        void Tell(int current)
        {
            OnProgress?.Invoke(total > 0 ? c_DownloadShare * current / total : 0);
            OnDownloadProgress?.Invoke(current, total);
        }
    }

    /// <summary>Unpacks an archive in place of the one before it.</summary>
    static bool Take(AssetBundleDesc bundle, byte[] archive)
    {
        if (!bundle.hash.Equals(AssetBundleDesc.HashOf(archive), StringComparison.OrdinalIgnoreCase)) return false;
        using ZipArchive files = new(new MemoryStream(archive));
        // No more is unpacked of a file than the archive says it has.
        if (files.Entries.Count > c_MostFiles || files.Entries.Sum(static file => file.Length) > c_LargestUnpacked)
            throw new InvalidDataException("it is too large");
        string next = bundle.path + ".new";
        Remove(next);
        files.ExtractToDirectory(next);
        Remove(bundle.path);
        // Something else may stand in its place, such as a broken link.
        File.Delete(bundle.path);
        Directory.Move(next, bundle.path);
        return true;
    }

    static void Remove(string folder)
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }

    void LoadBundles()
    {
        DynamicResources.UnInitialize();
        foreach (AssetBundleDesc bundle in m_BundleList?.bundles ?? [])
            try
            {
                if (Directory.Exists(bundle.path)) DynamicResources.Initialize(new AssetBundle(bundle.name, bundle.path));
                else Debugger.LogWarning($"Can't load AssetBundle:{bundle.path}");
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Debugger.LogError($"The bundle {bundle.name} can't be read: {error.Message}");
            }
    }
}
