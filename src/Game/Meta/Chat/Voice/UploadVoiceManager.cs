using GameMessages;

namespace Game;

/// <summary>Puts voice clips into the servers' storage, and fetches those of others, each only once.</summary>
public class UploadVoiceManager : Component
{
    /// <summary>The wait takes all presses, so it must end even when nobody answers.</summary>
    const float c_TimeOut = 15;

    bool m_Downloading;

    public static UploadVoiceManager? Inst => Singleton.OrCreate(ref field);

    public void UploadVoice(float timeSec, byte[] data, ObjectCallback<AudioUploadInfo> onSuccess, VoidCallback onFailure)
    {
        HttpResponseAudioUploadInfo? place = null;
        GameHttpManager.Inst?.Send(new HttpRequestAudioUploadInfo(), answer => place = answer, () =>
        {
            string url = StaticUploadPhotoManager.GetUrl(place!);
            if (GameUploadManager.Inst?.Upload(url, StaticUploadPhotoManager.GetSign(place!), data) is not { } upload) return;
            upload.onSuccess = () => onSuccess(new AudioUploadInfo { timeSec = (uint)MathF.Round(timeSec), uploadUrl = url });
            upload.onFailure = onFailure;
        }, onFailure);
    }

    /// <summary>While one is being fetched, a call for another gets no answer.</summary>
    public void DownloadVoice(string url, ObjectCallback<byte[]> onSuccess, VoidCallback onFailure)
    {
        if (m_Downloading) return;
        string path = LocalStorageManager.Inst.GetCachePath(url);
        if (ReadCache(path) is { } kept)
        {
            onSuccess(kept);
            return;
        }
        m_Downloading = true;
        UILobby.Current?.ShowWait(false);
        WebRequest request = WebRequest.Get($"{url}?rnd={Chance.Source.Next()}");
        (request.TimeOut, request.Limit) = (c_TimeOut, VoiceData.MostBytes);
        request.Start(this, done =>
        {
            m_Downloading = false;
            UILobby.Current?.HideWait();
            // What is damaged must not stay in the cache for ever.
            if (!done.Ok || VoiceData.Decompress(done.Bytes) == null) onFailure();
            else
            {
                LocalStorageManager.Inst.Cache(path, done.Bytes);
                onSuccess(done.Bytes);
            }
        });
    }

    /// <summary>The cache is trimmed beside the game, so a file may go at any moment.</summary>
    static byte[]? ReadCache(string path)
    {
        try { return File.Exists(path) ? File.ReadAllBytes(path) : null; }
        catch (IOException) { return null; }
    }
}
