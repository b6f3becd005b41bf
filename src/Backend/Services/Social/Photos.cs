/*
 * Manages the pictures and voices of players' spaces. A picture takes two calls: Begin reserves an
 * id, addresses and signatures in Me.newPhoto, and End moves it to Me.photos and starts its
 * review, which passes by time alone. Fill builds the list for any viewer, and Operate records
 * views, praise and the choice of first picture. Voices get an address from Voice and are kept by
 * SaveVoice.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>A picture in a player's space.</summary>
sealed class Photo
{
    /// <summary>
    /// The time is set only when the upload ends, and the review is measured from it.
    /// </summary>
    public int id, time, praised, scanned;
    public string icon = "", full = "";
    public bool praisedByMe;
}

/// <summary>Pictures and voices of players' spaces.</summary>
sealed class Photos : Service
{
    const int c_Most = 8, c_ReviewSeconds = 10, c_SetFirst = 0, c_Viewed = 1, c_Praise = 2;

    public HttpResponseStartUploadPhoto Begin(HttpRequestStartUploadPhoto request)
    {
        // Checking here suffices for End, because only one picture can be pending: with 7 stored,
        // one more upload makes 8 and the next is refused.
        if (Me.photos.Count >= c_Most) throw new Refusal(Problem.NoMoreToday);
        string icon = FileStore.NewName(), full = FileStore.NewName();
        // A new start replaces a pending picture. Since the id has moved on, ending the earlier
        // upload is then refused.
        Me.newPhoto = new Photo { id = ++Me.lastPhoto, icon = Address(icon), full = Address(full) };
        return new()
        {
            id = Me.lastPhoto, uploadIconURL = Me.newPhoto.icon, uploadFullURL = Me.newPhoto.full, sign = World.Files.Sign(full),
            uploadIconURL2 = Me.newPhoto.icon, uploadIconURLAuth2 = World.Files.Sign(icon), uploadFullURL2 = Me.newPhoto.full,
            uploadFullURLAuth2 = World.Files.Sign(full),
        };
    }

    public HttpResponseEndUploadPhoto End(HttpRequestEndUploadPhoto request)
    {
        if (Me.newPhoto is not { } photo || photo.id != request.id) throw new Refusal(Problem.Unreadable);
        photo.time = UtcTimeStamp.LocalNow();
        Me.photos.Add(photo);
        Me.newPhoto = null;
        // The state is worked out right after the time was set, so the client is normally told
        // that the picture is in review.
        return new() { id = photo.id, iconURL = photo.icon, fullURL = photo.full, reviewState = (int)State(photo) };
    }

    public HttpResponsePhotoList List(HttpRequestPhotoList request) => Fill(World, new HttpResponsePhotoList(), request.requestRoleID);

    public void Delete(HttpRequestDeletePhoto request)
    {
        Me.photos.RemoveAll(photo => photo.id == request.id);
        // Without this, firstPhoto would go on naming a picture that no longer exists.
        if (Me.firstPhoto == request.id) Me.firstPhoto = 0;
    }

    public HttpResponsePhotoOperate Operate(HttpRequesrPhotoOperate request)
    {
        // The first picture is always chosen among the player's own, whatever other id is sent.
        // Views and praise go to the other player, or to the player's own pictures if there is no
        // such account.
        Account owner = request.type == c_SetFirst ? Me : World.Account(request.otherPlayerId) ?? Me;
        Photo? photo = owner.photos.Find(photo => photo.id == request.stickPhotoId);
        // The picture may have been deleted meanwhile; that gives a plain reply, not a refusal.
        if (photo == null) return new();
        if (request.type == c_SetFirst) Me.firstPhoto = photo.id;
        else if (request.type == c_Viewed) photo.scanned++;
        else if (request.type == c_Praise && !photo.praisedByMe) (photo.praisedByMe, photo.praised) = (true, photo.praised + 1);
        return new();
    }

    public HttpResponseStartUploadPicture Picture(HttpRequestStartUploadPicture request)
    {
        string name = FileStore.NewName(), sign = World.Files.Sign(name);
        return new() { url = Address(name), url2 = Address(name), sign = sign, auth2 = sign };
    }

    public HttpResponseAudioUploadInfo Voice(HttpRequestAudioUploadInfo request)
    {
        string name = FileStore.NewName(), sign = World.Files.Sign(name);
        return new() { uploadUrl = Address(name), uploadUrl2 = Address(name), sign = sign, auth2 = sign };
    }

    public HttpResponseSaveAudioInfo SaveVoice(HttpRequestSaveAudioInfo request)
    {
        string address = request.uploadUrl ?? "";
        // Only addresses under this server's own file path are accepted, so a space can't point
        // its listeners elsewhere. A missing address becomes empty text and fails the same test.
        if (!address.StartsWith(World.Address + FileStore.Path, StringComparison.Ordinal)) throw new Refusal(Problem.Unreadable);
        // Only voices for the space are stored; for other types the address is just handed back.
        if (request.type == (int)AudioTypes.Space) Me.info.mySpaceAudio = new AudioUploadInfo { timeSec = request.timeSec, uploadUrl = address };
        return new() { downloadUrl = address };
    }

    public void ClearVoice(HttpRequestClearSpaceAudio request) => Me.info.mySpaceAudio = new AudioUploadInfo { uploadUrl = "" };

    /// <summary>
    /// Fills the caller's own object and returns it with its type, so replies derived from the
    /// photo list can reuse this. A player without an account gets empty arrays and a stickID of 0.
    /// </summary>
    internal static T Fill<T>(World world, T list, uint roleID) where T : HttpResponsePhotoList
    {
        // Others see what has passed the review.
        Photo[] photos = [.. (world.Account(roleID)?.photos ?? []).Where(photo => roleID == world.Me.roleID || State(photo) == PhotoReviewState.Passed)];
        (list.roleID, list.stickID) = (roleID, world.Account(roleID)?.firstPhoto ?? 0);
        // All these arrays come from the same filtered pictures in the same order, so index i
        // means one picture throughout. A new column must be built from photos too.
        list.id = Array.ConvertAll(photos, static photo => photo.id);
        list.iconURL = Array.ConvertAll(photos, static photo => photo.icon);
        list.fullURL = Array.ConvertAll(photos, static photo => photo.full);
        list.reviewState = Array.ConvertAll(photos, static photo => (int)State(photo));
        list.praisedTimes = Array.ConvertAll(photos, static photo => photo.praised);
        list.scanedTimes = Array.ConvertAll(photos, static photo => photo.scanned);
        list.isPraised = Array.ConvertAll(photos, static photo => photo.praisedByMe);
        return list;
    }

    string Address(string name) => World.Address + FileStore.Path + name;
    /// <summary>
    /// A picture finished at 1000 is in review through 1009 and passes at 1010. Nothing is stored,
    /// so the state is worked out anew on each call.
    /// </summary>
    static PhotoReviewState State(Photo photo) => UtcTimeStamp.LocalNow() < photo.time + c_ReviewSeconds ? PhotoReviewState.InReview : PhotoReviewState.Passed;
}
