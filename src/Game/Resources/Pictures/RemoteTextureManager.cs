using System.Collections;

namespace Game;

/// <summary>The cache of downloaded pictures: each is fetched once however many want it, and the latest are kept.</summary>
public class RemoteTextureManager : Component
{
    /// <summary>Free disk space below which nothing more is kept.</summary>
    const int c_LeastFreeMB = 50;

    /// <summary>Seconds. While a picture is on its way, everybody who asks for it waits for the same download.</summary>
    const float c_LongestWait = 60;

    /// <summary>Pixels that a picture may have on a side: about those of a whole screen.</summary>
    public const int LongestSide = 2048;

    public int m_MaxCacheCount = 100;

    // By address, as it is and cut round.
    readonly Dictionary<(string Url, bool Round), Texture> m_Cache = [];
    readonly Queue<(string, bool)> m_CacheKey = [];
    readonly Dictionary<(string Url, bool Round), List<(ObjectCallback<Texture> OnComplete, VoidCallback? OnFailure)>> m_Pending = [];

    public static RemoteTextureManager Inst => Singleton.OrCreate(ref field)!;

    /// <summary>Null while it isn't here.</summary>
    public Texture? GetTexture(string url, bool useAlphaMask) => m_Cache.GetValueOrDefault((url, useAlphaMask));

    /// <summary>True while the download runs.</summary>
    public bool IsWaiting(string url) => m_Pending.ContainsKey((url, false)) || m_Pending.ContainsKey((url, true));

    /// <summary>Answers at once or once the picture is here. Asking again after a failure tries again.</summary>
    /// <param name="url">Where it lies.</param>
    /// <param name="useAlphaMask">Cuts it round.</param>
    /// <param name="onComplete">Gets the picture.</param>
    /// <param name="onFailure">Called instead when it can't be had.</param>
    public void Acquire(string url, bool useAlphaMask, ObjectCallback<Texture> onComplete, VoidCallback? onFailure = null)
    {
        if (GetTexture(url, useAlphaMask) is { } texture) onComplete(texture);
        else if (m_Pending.TryGetValue((url, useAlphaMask), out var waiting)) waiting.Add((onComplete, onFailure));
        else
        {
            m_Pending[(url, useAlphaMask)] = [(onComplete, onFailure)];
            this.StartRoutine(Fetch(url, useAlphaMask));
        }
    }

    /// <summary>Keeps a picture that was just sent to this address, so that it need not be downloaded.</summary>
    public void SaveTextureToStorage(Texture tex, string url) => Keep(url, Pictures.Jpeg(Picture.From(tex), 90));

    IEnumerator Fetch(string url, bool round)
    {
        string file = LocalStorageManager.Inst.GetCachePath(url);
        bool kept = LocalStorageManager.Inst.ExistFile(file);
        WebRequest request = kept ? WebRequest.FromFile(file) : WebRequest.Get(url);
        request.TimeOut = c_LongestWait;
        Picture? picture = null;
        byte[] small = [];
        yield return request.Read(bytes => picture = Read(small = Pictures.Within(bytes, LongestSide), round)).Start(this);
        if (request.Ok && picture != null)
        {
            if (!kept) Keep(url, small);
            Answer((url, round), picture.ToTexture(Reader(small, round)));
        }
        else
        {
            Debugger.LogWarning($"RemoteTextureManager:{request.Error ?? "no picture"} {url}");
            if (kept) LocalStorageManager.Inst.Delete(file);
            if (kept && !LocalStorageManager.Inst.ExistFile(file))
            {
                // Only the copy on this disk was damaged.
                this.StartRoutine(Fetch(url, round));
                yield break;
            }
            m_Pending.Remove((url, round), out var waiting);
            foreach ((_, VoidCallback? onFailure) in waiting ?? []) onFailure.Raise();
        }
    }

    /// <summary>Holds only the file, which is a small part of its pixels.</summary>
    static Func<Picture?> Reader(byte[] bytes, bool round) => () => Read(bytes, round);

    static Picture? Read(byte[] bytes, bool round)
    {
        Picture? picture = Pictures.Decode(bytes);
        if (picture == null || !round) return picture;
        Picture square = TextureUtility.CropTexture(picture);
        return TextureUtility.GenerateRoundCornerTexture(square, square.Width / 2f);
    }

    void Answer((string, bool) key, Texture texture)
    {
        if (m_Cache.Count > m_MaxCacheCount)
            for (int i = m_MaxCacheCount / 2; i > 0; i--) m_Cache.Remove(m_CacheKey.Dequeue());
        m_Cache[key] = texture;
        m_CacheKey.Enqueue(key);
        m_Pending.Remove(key, out var waiting);
        foreach ((ObjectCallback<Texture> call, _) in waiting ?? [])
            try { call(texture); }
            catch (Exception error) { Log.Exception(error, $"Picture {key}"); }
    }

    static void Keep(string url, byte[] bytes)
    {
        if (StorageUtil.GetAvailableStorageMB() is < 0 or > c_LeastFreeMB) LocalStorageManager.Inst.Cache(LocalStorageManager.Inst.GetCachePath(url), bytes);
    }
}
