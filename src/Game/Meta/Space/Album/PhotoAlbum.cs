using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>What the album and the choice of a head picture both do with the player's photos.</summary>
public static class PhotoAlbum
{
    /// <summary>The kinds of head pictures, as the servers number them.</summary>
    public const int LocalIcon = 0, PhotoIcon = 1;

    /// <summary>The photos that an album holds.</summary>
    public const int Most = 20;

    const int c_MostInReview = 3;

    /// <summary>Seconds after which a photo in review is asked for again.</summary>
    const float c_ReviewSeconds = 10;

    const string c_PermissionReason = "《Tarnvale》为从相册选择图片上传，需要申请存储权限。若拒绝授权，则对应功能无法正常使用。";

    public static string[] StoragePermissions => ["android.permission.READ_EXTERNAL_STORAGE", "android.permission.WRITE_EXTERNAL_STORAGE"];

    /// <summary>Why no photo can be added to these; null when one can.</summary>
    public static string? WhyFull(IReadOnlyCollection<AlbumPhoto> photos, int most) =>
        photos.Count >= most ? Localization.TipsPhotoReachedNum
        : photos.Count(static photo => photo.State == PhotoReviewState.InReview) >= c_MostInReview ? Localization.PhotoReviewNumExceed : null;

    /// <summary>
    /// Shows the photos of a player, and again while some are in review, so that its end is seen on the open page. Owners hear who has looked at theirs
    /// on whichever page asks first: from then on the servers count anew.
    /// </summary>
    public static void Request(UIScope page, uint owner, Action<List<AlbumPhoto>> show)
    {
        Poller? reviews = null;
        page.Send(Question(), answer =>
        {
            if (Show(answer)) reviews = page.Poll(c_ReviewSeconds, c_ReviewSeconds, Question, later => { if (!Show(later)) reviews!.Stop(); });
        });

        HttpRequestPhotoList Question() => new() { requestRoleID = owner };

        bool Show(HttpResponsePhotoList answer)
        {
            List<AlbumPhoto> photos = AlbumPhoto.AllOf(answer);
            show(photos);
            if (LocalDataCenter.IsMyRoleID(owner))
            {
                MySpaceTabPage.Announce(ModuleType.HAS_NEW_LOOKUP_PHOTO, Localization.SomeoneHasBrowsedYourPhotos);
                MySpaceTabPage.Announce(ModuleType.HAS_NEW_SUPPORT_PHOTO, Localization.SomeonePraisedYourPhotos);
            }
            return photos.Exists(static photo => photo.State == PhotoReviewState.InReview);
        }
    }

    /// <summary>Lets the player pick a picture whose longer side is above <paramref name="limitSize"/>. Nothing happens before the album is known.</summary>
    public static void Add(IReadOnlyCollection<AlbumPhoto>? photos, int most, int limitSize, VoidCallback onUploaded) =>
        AndroidSDKAdapter.Instance?.CheckAndGrantPermission(StoragePermissions, [c_PermissionReason], result =>
        {
            if (result != 0 || photos == null) return;
            if (WhyFull(photos, most) is { } why) UILobby.Current?.ShowTips(why);
            else UploadPhotoManager.Inst?.StartUploadPhoto(onUploaded, limitSize);
        });

    /// <summary>Changes the player's head to <paramref name="icon"/>: the id of a built-in one, or the address of a photo.</summary>
    public static void ChangeIcon(int type, int id, string icon, VoidCallback? onSuccess = null) =>
        GameHttpManager.Inst?.Send(new HttpRequestChangePlayerIcon { type = type, id = id }, _ =>
        {
            PlayerInfo?.publicInfo.icon = icon;
            OnPlayerInfoChanged.Raise();
            UILobby.Current?.ShowTips(Localization.TipsIconChanged);
        }, onSuccess);
}
