/*
 * Handles a player's photos and voice, whose files the client uploads to addresses handed out
 * here. A photo takes two calls: Begin reserves its id and names in Me.newPhoto, and End moves it
 * to the album once both files can be read. Voice and SaveVoice work the same way through
 * Me.newVoice. Operate and Report act on photos in an album, and View and Praise raise a photo's
 * count together with the owner's count of unseen news. Photos are stored as paths, and
 * World.Address goes in front when they are sent.
 */
using Engine;
using Game;
using GameMessages;

namespace Backend;

/// <summary>Pictures and voices of players' spaces.</summary>
sealed class Photos : Service
{
    const int c_SetFirst = 0, c_Viewed = 1, c_Praise = 2;

    public HttpResponseStartUploadPhoto Begin(HttpRequestStartUploadPhoto request)
    {
        // The pending photo isn't counted here and End doesn't check again. As a player has one
        // pending photo at a time, End adds just one to what was counted.
        if (Me.space.photos.Count >= PhotoAlbum.Most) throw new Refusal(Localization.TipsPhotoReachedNum);
        // A player who begins anew gives up the earlier upload. Its files go now, as nothing would
        // refer to them after newPhoto is replaced, and End will refuse its id.
        if (Me.newPhoto is { } abandoned) DeleteFiles(abandoned);
        // Each file has its own signature. The answer carries them joined in one field and also
        // singly, for the second pair of addresses.
        string icon = FileStore.NewName(), full = FileStore.NewName(), iconSign = Tokens.Sign(icon), fullSign = Tokens.Sign(full);
        Me.newPhoto = new Photo { id = ++Me.space.lastPhoto, icon = FileStore.Path + icon, full = FileStore.Path + full };
        return new()
        {
            id = Me.newPhoto.id, uploadIconURL = Address(icon), uploadFullURL = Address(full), sign = $"{iconSign}{FileStore.SignSeparator}{fullSign}",
            uploadIconURL2 = Address(icon), uploadIconURLAuth2 = iconSign, uploadFullURL2 = Address(full), uploadFullURLAuth2 = fullSign,
        };
    }

    /// <summary>The review refuses what is no picture, or shows nothing but one colour.</summary>
    public HttpResponseEndUploadPhoto End(HttpRequestEndUploadPhoto request)
    {
        // The id must be that of the pending photo, so a second End for the same photo, or one for
        // an upload that was replaced, is refused.
        if (Me.newPhoto is not { } photo || photo.id != request.id) throw new Refusal(Problem.Unreadable);
        // Refusing here leaves newPhoto in place, so the client can send the files again and
        // repeat the call with the same id.
        if (World.Files.Read(photo.icon) is not { } icon || World.Files.Read(photo.full) == null)
            throw new Refusal("照片没有传完，再试一次吧");
        (photo.time, photo.unfit) = (UtcTimeStamp.LocalNow(), Pictures.Decode(icon) is not { Pixels: var pixels }
            || !pixels.AsSpan().ContainsAnyExcept(pixels[0]));
        // An unfit photo joins the album as well and takes up room in it; just the guild isn't
        // told. Unfit is an icon that can't be decoded, or one in which no pixel differs from the
        // first.
        Me.space.photos.Add(photo);
        Me.newPhoto = null;
        if (!photo.unfit) World.Chat.TellGuild(Me, ChatType.NEW_PICTURE);
        return new() { id = photo.id, iconURL = World.Address + photo.icon, fullURL = World.Address + photo.full, reviewState = (int)photo.State };
    }

    public HttpResponsePhotoList List(HttpRequestPhotoList request)
    {
        // The counters of unseen views and praises belong to the owner, so a visitor who lists the
        // album doesn't touch them.
        if (request.requestRoleID == Me.roleID)
        {
            Me.See(ref Me.space.newViews);
            Me.See(ref Me.space.newPraises);
        }
        return Fill(World, new HttpResponsePhotoList(), request.requestRoleID);
    }

    public void Delete(HttpRequestDeletePhoto request)
    {
        if (Me.space.photos.Find(photo => photo.id == request.id) is not { } photo) return;
        Me.space.photos.Remove(photo);
        // The head may be this photo's icon, and would point to a deleted file if it stayed.
        TakeOffHead(Me, photo);
        DeleteFiles(photo);
    }

    public HttpResponsePhotoOperate Operate(HttpRequesrPhotoOperate request)
    {
        // Putting a photo first works on the player's own album whatever id is sent. For the other
        // operations 0 means the player too, which the check below then refuses.
        uint owner = request.type == c_SetFirst || request.otherPlayerId == 0 ? Me.roleID : request.otherPlayerId;
        Space space = World.SpaceOf(owner);
        if (Albums.Of(World, owner).Find(photo => photo.id == request.stickPhotoId) is not { } photo) return new();
        // The others keep their order: with a, b, c in the album, choosing c gives c, a, b.
        if (request.type == c_SetFirst) space.photos = [photo, .. space.photos.Where(other => other != photo)];
        else if (owner == Me.roleID) throw new Refusal(Problem.NotAllowed);
        else if (request.type == c_Viewed) View(space, photo);
        else if (request.type == c_Praise && Praise(space, photo, Me.roleID)) World.Befriend(owner, Kindness.Praise, 1);
        // An unknown type or a repeated praise changes nothing and gets the same empty answer.
        return new();
    }

    public HttpResponseReportPhoto Report(HttpRequestReportPhoto request)
    {
        if (Albums.Of(World, request.accusedRoleId).Find(photo => photo.id == request.photoId) is not { } photo) return new();
        // Each player is noted once, however often they report the same photo.
        if (!photo.reporters.Contains(Me.roleID)) photo.reporters.Add(Me.roleID);
        // The state is read after the report is noted. A photo that stands rejected may no longer
        // be its owner's head, and that owner is usually not the player who asks, so the account
        // is passed along.
        if (photo.State == PhotoReviewState.Rejected && World.Account(request.accusedRoleId) is { } owner) TakeOffHead(owner, photo);
        return new();
    }

    public HttpResponseStartUploadPicture Picture(HttpRequestStartUploadPicture request)
    {
        string name = FileStore.NewName(), sign = Tokens.Sign(name);
        // For this type alone the address is remembered. Others just get an address and a
        // signature.
        if (request.type == (int)PictureType.WIN_DUVIZID_LOGOFF)
        {
            // Has to come before the new address is stored, which would overwrite the only mention
            // of the old file here.
            World.Files.Delete(Me.cardPhoto);
            Me.cardPhoto = Address(name);
        }
        return new() { url = Address(name), url2 = Address(name), sign = sign, auth2 = sign };
    }

    public HttpResponseAudioUploadInfo Voice(HttpRequestAudioUploadInfo request)
    {
        string name = FileStore.NewName(), sign = Tokens.Sign(name);
        // Only the latest address counts: SaveVoice refuses any other, so a client can't set an
        // address of its own choice as its voice.
        Me.newVoice = Address(name);
        return new() { uploadUrl = Address(name), uploadUrl2 = Address(name), sign = sign, auth2 = sign };
    }

    public HttpResponseSaveAudioInfo SaveVoice(HttpRequestSaveAudioInfo request)
    {
        string address = request.uploadUrl ?? "";
        if (address == "" || address != Me.newVoice) throw new Refusal(Problem.Unreadable);
        if (request.type == (int)AudioTypes.Space)
        {
            // Reads the old address from mySpaceAudio, so it must run before that is replaced.
            DropVoice(World);
            Me.info.mySpaceAudio = new AudioUploadInfo { timeSec = request.timeSec, uploadUrl = address };
            World.Chat.TellGuild(Me, ChatType.NEW_VOICE, [(int)request.timeSec], [address]);
        }
        return new() { downloadUrl = address };
    }

    public void ClearVoice(HttpRequestClearSpaceAudio request)
    {
        DropVoice(World);
        // An empty address stands for no voice; DropVoice treats it like a missing one.
        Me.info.mySpaceAudio = new AudioUploadInfo { uploadUrl = "" };
    }

    /// <summary>
    /// Generic so that a response derived from the photo list is filled and returned as its own
    /// type. Place i in each array is the same photo, so all are made from one snapshot. Whether a
    /// photo is praised is told for the player who asks, not for the owner.
    /// </summary>
    internal static T Fill<T>(World world, T list, uint roleID) where T : HttpResponsePhotoList
    {
        Photo[] photos = [.. Albums.Of(world, roleID)];
        list.roleID = roleID;
        list.id = Array.ConvertAll(photos, static photo => photo.id);
        list.iconURL = Array.ConvertAll(photos, photo => world.Address + photo.icon);
        list.fullURL = Array.ConvertAll(photos, photo => world.Address + photo.full);
        list.reviewState = Array.ConvertAll(photos, static photo => (int)photo.State);
        list.praisedTimes = Array.ConvertAll(photos, static photo => photo.praised);
        list.scanedTimes = Array.ConvertAll(photos, static photo => photo.scanned);
        list.isPraised = Array.ConvertAll(photos, photo => photo.praisers.Contains(world.Me.roleID));
        return list;
    }

    /// <summary>
    /// Counts each call, also repeated ones by the same player; Praise counts a player once.
    /// </summary>
    internal static void View(Space space, Photo photo) => (photo.scanned, space.newViews) = (photo.scanned + 1, space.newViews + 1);

    /// <summary>False for somebody who has praised it before.</summary>
    internal static bool Praise(Space space, Photo photo, uint praiser)
    {
        if (photo.praisers.Contains(praiser)) return false;
        photo.praisers.Add(praiser);
        (photo.praised, space.newPraises) = (photo.praised + 1, space.newPraises + 1);
        return true;
    }

    /// <summary>A guild's news can't play it any more, either.</summary>
    internal static void DropVoice(World world)
    {
        // Ends here for a missing voice and for an empty address alike.
        if (world.Me.info.mySpaceAudio?.uploadUrl is not { Length: > 0 } voice) return;
        world.Files.Delete(voice);
        // All guilds are searched, not just the player's present one.
        foreach (Guild guild in world.Guilds.InOrder) guild.news.RemoveAll(news => news.voice == voice);
    }

    void TakeOffHead(Account owner, Photo photo)
    {
        // The head holds a full address while the photo holds a path, so the two match only with
        // World.Address in front. Any other head is left as it is.
        if (owner.info.publicInfo.icon == World.Address + photo.icon) owner.info.publicInfo.icon = $"{NewPlayer.FirstIcon}";
    }

    void DeleteFiles(Photo photo)
    {
        World.Files.Delete(photo.icon);
        World.Files.Delete(photo.full);
    }

    string Address(string name) => World.Address + FileStore.Path + name;
}
