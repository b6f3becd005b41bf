/*
 * Drives the photo album through its buttons and compares what the page shows with what the
 * servers hold. A test opens its own album or visits that of Host, feeds pictures in through
 * Choose or works the top panel through Operate, and then reads the photos or the text of the open
 * box. Requests sent with AskAs show the same album through another player's eyes. Faults set with
 * Refuse last until Servers.Faults is cleared, so a test that goes on to a success has to clear
 * them first.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>A player puts photos into the album, makes one the head, and praises those of others.</summary>
public class AlbumTests : SpaceTest
{
    const int c_EndUpload = 30021, c_Operate = 30028;

    static MyPhotoUI Album => Tab<MyPhotoUI>();
    static string Head => LocalPlayerDatabase.PlayerInfo!.publicInfo.icon;
    /// <summary>
    /// Joins the texts of the popup, so a test finds its words whichever label holds them. It is
    /// null while no message box is open, which the storage test uses to wait for one.
    /// </summary>
    static string? Question => Lobby.HasMessageBox ? string.Join(' ', Lobby.CurrentPopup()!.Owner.GetAllBelow<Text>().Select(static text => text.Value)) : null;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_picture_becomes_a_square_photo_then_the_head_and_is_deleted_again(bool v5)
    {
        OpenSpace("TabAlbum");
        LocalPlayerDatabase.Settings!.useV5uploadAPI = v5;
        // The count is also the index of the photo to come: with 4 photos before, the new one
        // stands at index 4 and has Id 5. The steps below rely on both.
        int before = Album.Photos.Count;
        Press("AddPhotoButton");
        Choose(Pictures.Png(Stripes(1200, 900)));
        Until("it is shown", () => Album.Photos.Count > before && Album.m_Photo.m_Icon.GetTexture() != null);
        Assert.Equal((before, PhotoReviewState.InReview), (Album.Photos.ToList().IndexOf(Album.Selected!), Album.Selected!.State));
        Assert.Equal((800, 800), (Album.m_Photo.m_Icon.GetTexture()!.Width, Album.m_Photo.m_Icon.GetTexture()!.Height));
        // Another player gets the old number of ids, because a photo in review is shown to its
        // owner alone.
        Assert.Equal(before, AskAs(AddPlayer("路人"), new HttpRequestPhotoList { requestRoleID = LocalDataCenter.MyRoleID }).id.Length);

        Until("the open page tells that the review is over", () => Album.Photos[before].HasPassed, 25);
        // The passed review has to outlast the program, so the rest works on what was stored.
        Restart();
        OpenSpace("TabAlbum");
        Album.OnItemClicked(before);
        Press("TopPanelButton");
        // Escape must close just the panel; were it to reach the page, the album would close as
        // well.
        Type(Key.Escape);
        Wait(.5);
        Assert.Equal((false, true), (Album.m_TopButtonPanel.Owner.Active, Album.Owner.Active));
        Operate("AlwaysFirstButton");
        Operate("SetAsIconButton");
        Assert.Equal((before + 1, Album.Photos[0].Icon), (Album.Photos[0].Id, Head));

        Operate("DeleteButton");
        Assert.Contains(Localization.MsgBoxDeletePhotoAsIcon, Question);
        Press("Yes");
        Settle();
        // With the head's photo gone, the head falls back to icon "1" instead of naming a deleted
        // picture.
        Assert.Equal((before, "1"), (Album.Photos.Count, Head));
    }

    [Fact]
    public void Praise_is_counted_and_told_in_the_album_that_is_open()
    {
        StartGame();
        OpenSpace("TabAlbum");
        (int id, int before) = (Album.Selected!.Id, Album.Selected.Praises);
        // Sent past the user interface by another player, so the open page can learn of the praise
        // only from the servers.
        AskAs(AddPlayer(), new HttpRequesrPhotoOperate { otherPlayerId = MyID, stickPhotoId = id, type = 2 });
        Until("it is counted", () => Album.Selected!.Praises > before, 90);
        Assert.Equal("有1人赞了你的照片", Tip);
    }

    [Fact]
    public void A_picture_is_chosen_among_the_latest_of_this_machine()
    {
        Files.Write(Path.Combine(PhoneShareUI.Folder, "notes.txt"), [1]);
        // One byte is no picture, but the ending, in capitals, gets the file listed. It never
        // receives a texture, so the wait below exempts it; notes.txt must not be listed at all.
        Files.Write(Path.Combine(PhoneShareUI.Folder, "Damaged.PNG"), [1]);
        Files.Write(Path.Combine(PhoneShareUI.Folder, "stripes.png"), Pictures.Png(Stripes(1200, 900)));
        OpenSpace("TabAlbum");
        int before = Album.Photos.Count;
        Press("AddPhotoButton");
        PhoneAlbumItem[] shown = [];
        // The condition also fills shown, so the rows used afterwards are those of the last check,
        // when the readable pictures had their textures.
        Until("the pictures are seen", () => (shown = [.. Lobby.CurrentPopup()?.Owner.GetAllBelow<PhoneAlbumItem>() ?? []]).Length >= 2
            && shown.All(static item => item.m_Name.Value == "Damaged.PNG" || item.m_Picture.GetTexture() != null), 60);
        Assert.DoesNotContain(shown, static item => item.m_Name.Value == "notes.txt");
        // What is just coming in moves.
        Wait(.5);
        Press(shown.First(static item => item.m_Name.Value == "stripes.png").Owner);
        Until("it is in the album", () => Album.Photos.Count > before, 60);
    }

    [Fact]
    public void What_is_no_picture_or_too_small_is_refused_and_a_failed_upload_leaves_nothing()
    {
        OpenSpace("TabAlbum");
        int before = Album.Photos.Count;
        Press("AddPhotoButton");
        Choose([1, 2, 3]);
        Assert.Contains(Localization.UploadPhotoUnreadable, Question);
        Press("Yes");
        // Yes brings the question for a file back, so no new press of AddPhotoButton is needed. A
        // picture 200 wide is refused and one 201 wide is taken, though both are just 150 high.
        Choose(Pictures.Png(Stripes(200, 150)));
        Assert.Contains("200×200", Question);

        Refuse(c_EndUpload);
        Press("Yes");
        Choose(Pictures.Png(Stripes(201, 150)));
        Servers.Faults.Clear();
        Press("AddPhotoButton");
        Choose(Pictures.Png(Stripes(201, 150)));
        Assert.Equal(before + 1, Album.Photos.Count);
        // A file left behind by the refused upload would raise this number above two.
        Assert.Equal(2, Directory.GetFiles(Files.Data, "????????????????????????", SearchOption.AllDirectories).Count(static file => file.Contains("/files/")));
    }

    [Theory]
    [InlineData(true, "wrong", "code:403, msg:AccessDenied")]
    [InlineData(false, "wrong", "403")]
    [InlineData(true, "", "没有拿到上传许可")]
    public void An_upload_that_the_storage_refuses_says_why_and_fails_when_the_box_is_closed(bool v5, string sign, string words)
    {
        EnterLobby();
        LocalPlayerDatabase.Settings!.useV5uploadAPI = v5;
        bool failed = false;
        // The callback is set on the upload that is returned. It must stay silent while the box is
        // open and run once Ok is pressed, so the caller goes on only after the player has read
        // the reason.
        GameUploadManager.Inst!.Upload(Servers.World.Address + FileStore.Path + FileStore.NewName(), sign, [1]).onFailure = () => failed = true;
        Until("the box is there", static () => Question != null);
        Assert.Contains(words, Question);
        Assert.False(failed);
        Press("Ok");
        Assert.True(failed);
    }

    [Fact]
    public void A_visitor_is_counted_once_praises_once_and_reports_with_a_reason()
    {
        EnterLobby();
        Visit(Host, SpaceTab.Album);
        // Taken before the visit is counted, so the expected photos are built from it. Comparing
        // whole values also shows that nothing else in the photo has changed.
        AlbumPhoto first = Album.Selected!;
        Album.OnItemClicked(1);
        // Going to the second photo and back opens the first one twice, yet Views may rise by one
        // only.
        Album.OnItemClicked(0);
        Settle();
        Refuse(c_Operate);
        Press("PrasiedButton");
        Settle();
        Assert.Equal(first with { Views = first.Views + 1 }, Album.Selected);

        Servers.Faults.Clear();
        Press("PrasiedButton");
        // The second press must neither add another praise nor take the first one back.
        Press("PrasiedButton");
        Settle();
        Assert.Equal(first with { Views = first.Views + 1, Praises = first.Praises + 1, IsPraised = true }, Album.Selected);

        Operate("ReportButton");
        // Without a reason nothing is sent and the box stays; only after Reason2 does Send close
        // it.
        Press("Send");
        Settle();
        Assert.NotNull(Lobby.CurrentPopup());
        Press("Reason2");
        Press("Send");
        Until("the box is closed", static () => Lobby.CurrentPopup() == null);
        Assert.Equal([LocalDataCenter.MyRoleID], Servers.World.Change(() => Servers.World.SpaceOf(Host).photos[0].reporters));
    }

    [Fact]
    public void A_new_head_picture_loses_its_red_point_when_it_is_chosen_and_a_locked_one_is_not_taken()
    {
        EnterLobby();
        ChangeAccount(static me =>
        {
            // Other skins would bring their pictures too.
            (me.info.headIconOwned, me.info.skinsOwned, me.unseen) = ([], [me.info.currentSkin], []);
            me.Grant(24002, 1);
        });
        LocalPlayerDatabase.RefreshAssetsInfo();
        OpenSpace();
        Assert.Equal(MySpaceHome.HeadNews.NewIcon, Tab<MySpaceHome>().m_TipsState.State);
        Press("Portrait");
        Press("TabIcons");
        Settle();
        List<MyHeadPageItem> icons = Lobby.CurrentPage()!.Owner.GetBelow<MyHeadPage>()!.m_ContentLocal.GetAllBelow<MyHeadPageItem>();
        Assert.Equal(("狮大王", true, true), (icons[5].m_Name.Value, icons[5].m_RedPoint.Active, icons[6].m_Lock.Active));
        // The call goes straight to the locked item, so the refusal does not depend on a button
        // being disabled.
        icons[6].ChangeIcon();
        Settle();
        Assert.Equal("1", Head);
        icons[5].ChangeIcon();
        Settle();
        Assert.Equal(("24002", false, MyHeadPageItem.Choice.Selectable, MyHeadPageItem.Choice.Current),
            (Head, icons[5].m_RedPoint.Active, icons[0].m_State.State, icons[5].m_State.State));
        Assert.False(ModuleStatusTip.Inst!.GetRedPoint(ModuleType.NEW_HEAD_ICON, 0));
    }

    void Operate(string button)
    {
        // The buttons lie in the top panel, so it is opened anew for each of them.
        Press("TopPanelButton");
        Press(button);
        Settle();
    }

    /// <summary>Answers the question for a file, and lets no time pass while its picture is worked on.</summary>
    void Choose(byte[] file)
    {
        Until("a file is asked for", static () => Lobby.CurrentPopup()?.Owner.Get<PhoneAlbumUI>() != null);
        Press("TypePath");
        Until("its path can be typed", static () => Lobby.CurrentPopup()?.Owner.GetBelow<InputField>() != null);
        string path = Files.Place("chosen.png");
        File.WriteAllBytes(path, file);
        InputField field = Lobby.CurrentPopup()!.Owner.GetBelow<InputField>()!;
        // As file managers copy it.
        field.Value = new Uri(path).AbsoluteUri;
        field.Submitted.Raise(field.Value);
        double end = Clock.RealTime + 1;
        // SpinUntil holds the thread for up to 30 seconds, so no frames run while the picture is
        // prepared; on a timeout it yields false and the check is repeated. Then one more second
        // of Clock.RealTime must pass for the outcome to appear.
        Until("it is taken", () => SpinWait.SpinUntil(static () => !UploadPhotoManager.Inst!.IsPreparing, 30000) && Clock.RealTime >= end);
    }

    static Picture Stripes(int width, int height) =>
        new(width, height, [.. Enumerable.Range(0, width * height).Select(i => i % width / 20 % 2 == 0 ? 0xFF2040F0 : 0xFFF0C020)]);
}
