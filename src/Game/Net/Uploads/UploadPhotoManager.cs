using System.Collections;
using GameMessages;
using static Game.StaticUploadPhotoManager;

namespace Game;

/// <summary>Lets the player pick a picture and uploads it: as a photo for the album, or as it is for a form. One pick at a time.</summary>
public class UploadPhotoManager : Component
{
    public static UploadPhotoManager? Inst => Singleton.OrCreate(ref field);

    /// <summary>Gets the next picture that is picked, and nobody else does.</summary>
    Action<Picture>? m_Waiting;
    Task? m_Work;

    /// <summary>A picture is being scaled and packed on another thread.</summary>
    public bool IsPreparing => m_Work is { IsCompleted: false };

    /// <param name="onSuccess">Follows when the photo is in the album.</param>
    /// <param name="limit">The picture's longer side must have more pixels than this.</param>
    public void StartUploadPhoto(VoidCallback? onSuccess, int limit) => PickSquare(limit, files => UploadPhoto(files.Icon, files.Full, () =>
    {
        onSuccess?.Invoke();
        UILobby.Current?.ShowTips(Localization.TipsPhotoUploaded);
    }));

    /// <summary>The same square for a form, which gets the file of a small copy and the address of the large one.</summary>
    public void StartUploadSquare(PictureType type, int limit, Action<byte[], string> onSuccess) =>
        PickSquare(limit, files => UploadPicture(type, files.Full, url => onSuccess(files.Icon, url)));

    /// <param name="type">What it is for.</param>
    /// <param name="onSuccess">Gets the picture, and the address at which it lies now.</param>
    public void StartUploadPicture(PictureType type, ObjectCallback2<Texture, string>? onSuccess) => Pick(picture =>
    {
        int quality = GameSettings.Inst!.m_PhotoQuality;
        Prepare(() => Pictures.Jpeg(picture, quality), file => UploadPicture(type, file, url =>
        {
            onSuccess?.Invoke(picture.ToTexture(() => Pictures.Decode(file)), url);
            UILobby.Current?.ShowTips(Localization.TipsPhotoUploaded);
        }));
    });

    /// <summary>Nothing is in the album before the last step, so one that fails leaves no half photo.</summary>
    public static GameAsyncCallback UploadPhoto(byte[] icon, byte[] full, VoidCallback? onSuccess, VoidCallback? onFailure = null)
    {
        HttpResponseStartUploadPhoto start = new();
        GameAsyncSequence steps = new();
        steps.Add(() => GameHttpManager.Inst!.Send(new HttpRequestStartUploadPhoto(), answer => start = answer));
        steps.Add(() => GameUploadManager.Inst!.Upload(GetIconUrl(start), GetIconSign(start), icon));
        steps.Add(() => GameUploadManager.Inst!.Upload(GetFullUrl(start), GetFullSign(start), full));
        steps.Add(() => GameHttpManager.Inst!.Send(new HttpRequestEndUploadPhoto { id = start.id }, null));
        return steps.Run(onSuccess, onFailure);
    }

    public static GameAsyncCallback UploadPicture(PictureType type, byte[] file, Action<string> onSuccess, VoidCallback? onFailure = null)
    {
        HttpResponseStartUploadPicture start = new();
        GameAsyncSequence steps = new();
        steps.Add(() => GameHttpManager.Inst!.Send(new HttpRequestStartUploadPicture { type = (int)type }, answer => start = answer));
        steps.Add(() => GameUploadManager.Inst!.Upload(GetUrl(start), GetSign(start), file));
        return steps.Run(() => onSuccess(GetUrl(start)), onFailure);
    }

    protected override void OnCreated() => AndroidImagePicker.OnImageLoad += OnImageLoad;
    protected override void OnDestroyed() => AndroidImagePicker.OnImageLoad -= OnImageLoad;

    void Pick(Action<Picture> then)
    {
        m_Waiting = then;
        AndroidImagePicker.BrowseImage();
    }

    void PickSquare(int limit, Action<(byte[] Icon, byte[] Full)> then) => Pick(picture =>
    {
        if (Math.Max(picture.Width, picture.Height) <= limit)
        {
            OfferAnother(StringUtility.Format(Localization.UploadPhotoSizeWarning, limit, limit));
            return;
        }
        GameSettings settings = GameSettings.Inst!;
        (int most, int preview, int quality) = (settings.m_PhotoMaxResolution, settings.m_PhotoPreviewResolution, settings.m_PhotoQuality);
        Prepare(() =>
        {
            Picture full = TextureUtility.RescaleAndKeepAspect(TextureUtility.CropTexture(picture), most);
            return (Pictures.Jpeg(TextureUtility.RescaleAndKeepAspect(full, preview), quality), Pictures.Jpeg(full, quality));
        }, then);
    });

    void OnImageLoad(string path, Picture? picture)
    {
        if (m_Waiting == null) return;
        if (picture == null) OfferAnother(Localization.UploadPhotoUnreadable);
        else m_Waiting(picture);
    }

    static void OfferAnother(string why) => UILobby.Ask(why, AndroidImagePicker.BrowseImage, yes: Localization.ReUpLoadPhoto);

    /// <summary>Scaling and packing take longer than a frame.</summary>
    void Prepare<T>(Func<T> work, Action<T> then)
    {
        m_Waiting = null;
        Task<T> task = Task.Run(work);
        m_Work = task;
        UILobby.Current?.ShowWait(true);
        this.StartRoutine(Finish());

        IEnumerator Finish()
        {
            yield return Wait.Until(() => task.IsCompleted);
            UILobby.Current?.HideWait();
            then(task.Result);
        }
    }
}
