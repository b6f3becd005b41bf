/*
 * Starts the asset updater with version files and bundles made on the spot and checks what the
 * game then shows. Publish packs everything under made into site, and WithBundles is a version
 * file that points to the list there. Start writes a version file and runs a new updater until it
 * completes or a dialog stands in the way. What was downloaded stays on disk, so a second Start in
 * a test acts as the next start of the game. The width of the coin tells which bundle is in use.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>What the game takes in before anybody logs in, and what comes from outside while it runs.</summary>
public class AssetTests : GameTest
{
    /// <summary>
    /// The element with the address of the bundles carries the version without its dots, so version
    /// 1.2.3 would give _123.
    /// </summary>
    static readonly string s_Suffix = "_" + ClientIdentity.Version.Replace(".", "");

    /// <summary>
    /// Set by the updater's callback and reset by Start, so it speaks of the latest run only.
    /// </summary>
    bool m_Complete;

    public AssetTests()
    {
        SimulatedPhone.TurnOn();
        Templates.Make("Stage", Root);
    }

    public override void Dispose()
    {
        // All of this is static and would outlast the test, so a bundle or an address would leak
        // into the next one. It is undone before the base class takes the rest down.
        DynamicResources.UnInitialize();
        NativeBridge.Phone = null;
        CustomerServiceIcon.m_CustomerServiceUrl = "";
        Debugger.DebugLevel = Debugger.Level.NORMAL;
        base.Dispose();
    }

    /// <summary>The version file is what the server says; it stands in for all that a server may send.</summary>
    AssetBundleUpdater Start(string versionFile)
    {
        m_Complete = false;
        Files.Write("version.xml", versionFile);
        AssetBundleUpdater updater = new SceneObject("Updater", Root).Add<AssetBundleUpdater>();
        updater.m_ForceUpdateUI = Templates.Find("ForceUpdateUI")!.Get<UIPopup>()!;
        // Set before the first step, as the updater may complete during it.
        updater.OnComplete = () => m_Complete = true;
        // A dialog can hold the start up for good, so the wait ends at either. The steps after it
        // give a late completion or dialog time to show, which makes it meaningful to assert that
        // the game has not gone on.
        StepUntil(() => m_Complete || UILobby.Current!.CurrentPopup() != null);
        Step(30);
        return updater;
    }

    [Theory]
    [InlineData("")]
    [InlineData("<version><version>1")]
    [InlineData("404 Not Found")]
    [InlineData("<version><bundleVersionCode>soon</bundleVersionCode><latestBundleVersionCode>-7</latestBundleVersionCode></version>")]
    public void Whatever_the_version_file_is_the_game_goes_on(string file)
    {
        // Whether empty, cut off, no XML at all or with a word and a negative number for the
        // versions, the file may neither stop the game nor keep it waiting.
        Assert.False(Start(file).Break);
        Assert.True(m_Complete);
    }

    [Fact]
    public void There_is_no_way_around_an_update_that_is_needed()
    {
        // One above the game's own version code is the smallest number that makes the update
        // compulsory.
        string version = $"<bundleVersionCode>{ClientIdentity.VersionCode + 1}</bundleVersionCode>";
        // The tag is escaped for the XML, so the reader gets a br tag in plain text, which the
        // dialog shows as a line break.
        string note = "<updateNoteContent>a&lt;br&gt;b</updateNoteContent>";
        AssetBundleUpdater updater = Start($"<v>{version}{note}</v>");
        UIPopup dialog = UILobby.Current!.CurrentPopup()!;
        Assert.Equal("a\nb", dialog.Owner.Get<ForceUpdateUI>()!.m_Content.Value);
        Assert.False(dialog.Owner.Get<ForceUpdateUI>()!.m_CancelButton.Owner.Active);
        // A click beside the dialog must not close it either, so the dimmer's button is off.
        Assert.False(UILobby.Current.m_Dimmer!.Get<Button>()!.Enabled);
        Step(100);
        Assert.True(updater.Break && !m_Complete && UILobby.Current.CurrentPopup() == dialog);
    }

    [Fact]
    public void An_update_that_can_wait_lets_the_player_in_even_after_it_was_begun()
    {
        // The same number in the element for the latest version only recommends the update, so the
        // dialog can be cancelled.
        Start($"<v><latestBundleVersionCode>{ClientIdentity.VersionCode + 1}</latestBundleVersionCode></v>");
        ForceUpdateUI dialog = UILobby.Current!.CurrentPopup()!.Owner.Get<ForceUpdateUI>()!;
        dialog.m_UpdateButton.Click();
        Step(30);
        // Beginning the update leaves the dialog open and the start on hold. Only the cancel
        // button lets the game go on.
        Assert.False(m_Complete);
        dialog.m_CancelButton.Click();
        Step(30);
        Assert.True(m_Complete && UILobby.Current.CurrentPopup() == null);
    }

    /// <summary>Whoever waits for one is served before all that are only read ahead, and at once when it is there.</summary>
    [Fact]
    public void Modules_are_read_one_a_frame_and_go_on_after_a_pause()
    {
        new GameSettings().ReLoadLocalResources();
        OpenModuleType[] types = [OpenModuleType.Mail, OpenModuleType.Social, OpenModuleType.Share];
        // The three modules are pointed at small templates, which are then released so that none
        // counts as read already.
        foreach (OpenModuleType type in types) LocalResources.GetResourcePrefabInfo(type)!.Name = type switch
        {
            OpenModuleType.Mail => "Kit",
            OpenModuleType.Social => "KitWidgets",
            _ => "KitSigns",
        };
        foreach (string name in (string[])["Kit", "KitWidgets", "KitSigns"]) Templates.Release(name);
        int answered = 0;
        ResourcePrefabsManager.PreLoadAsync([types[0], types[1]], 2);
        ResourcePrefabsManager.PreLoadAsync(types[2], () => answered++, null);
        Step();
        // One frame reads one module. Share came last but has someone waiting for its answer, so
        // it goes before the two that are only read ahead.
        Assert.Equal([false, false, true], types.Select(ResourcePrefabsManager.IsPreload));
        ResourcePrefabsManager.SuspendLoadAsync();
        Step(5);
        // Five frames change nothing during the pause: Mail and Social are still in the list.
        Assert.Equal(2, ResourcePrefabsManager.SuspendList.Count);
        ResourcePrefabsManager.RecoveryLoadAsync();
        Step(2);
        Assert.All(types, static type => Assert.True(ResourcePrefabsManager.IsPreload(type)));
        ResourcePrefabsManager.PreLoadAsync(types[2], () => answered++, null);
        // No step lies between the call and this check, so the answer for a module that is already
        // there comes within the call itself.
        Assert.Equal(2, answered);

        Templates.Release("Kit");
        ResourcePrefabsManager.PreLoadAsync([types[0]], 1);
        // Drops what is still queued, so the five frames after it read nothing.
        ResourcePrefabsManager.ReleaseAll();
        Step(5);
        Assert.False(ResourcePrefabsManager.IsPreload(types[0]), "a match isn't disturbed");
    }

    [Fact]
    public void A_bundle_replaces_a_picture_a_screen_and_a_table_until_it_is_gone()
    {
        Texture before = Engine.Resources.Find<Texture>("coin")!;
        // Not in the bundle, so the very same sprite must still be found after the update.
        Sprite other = Sprites.Find("diamond");
        // The replacement is built from Dialog and lacks the help popup's component, so a null
        // from As shows that the bundle's screen is used.
        Files.Write("made/update/screens/New.xml", """<Template name="Help_S" from="Dialog" title="新" />""");
        Files.Write("made/update/tables/HelpDescription.csv", "-\nId,Title\n7,新的");
        Publish(coinWidth: 24);
        Start(WithBundles);
        // The tables are read only on request, so this has to follow the start that brings the
        // bundle, and again the removal further down.
        new GameSettings().ReLoadLocalResources();

        Assert.Equal(24, SpriteSource.Inst.FindSprite("coin")!.Size.X);
        // Only the bare name counts: the folders and the ending don't keep the bundle's coin from
        // being found.
        Assert.Equal(24, DynamicResources.Load<Texture>("Some/Path/coin.png")!.Width);
        Assert.Same(other, Sprites.Find("diamond"));
        Assert.Null(new DynamicPrefab("Help_S").As<CommonHelpPopupUI>());
        Assert.Equal(7, Assert.Single(LocalResources.HelpDescriptionTable).Id);

        DynamicResources.UnInitialize();
        // Without the bundle the built-in coin, screen and table are back, the last with more than
        // the one row of the bundle.
        new GameSettings().ReLoadLocalResources();
        Assert.Equal(before.Width, Engine.Resources.Find<Texture>("coin")!.Width);
        Assert.NotNull(new DynamicPrefab("Help_S").As<CommonHelpPopupUI>());
        Assert.True(LocalResources.HelpDescriptionTable.Count > 1);
    }

    [Theory]
    [InlineData("", false)]
    [InlineData("https://help.example/", true)]
    public void Letters_to_the_customer_service_are_offered_when_they_have_a_page(string page, bool there)
    {
        // The blanks around the address don't count, so the first case is an empty address and the
        // letter stays hidden.
        Start($"<v><CustomerServiceUrl> {page} </CustomerServiceUrl></v>");
        CustomerServiceUI dialog = Templates.Make<CustomerServiceUI>("ConfirmogCustomerServiceUI", Root)!;
        dialog.OnEnterUI(0);
        Assert.Equal(there, dialog.m_Letter.ActiveSelf);
    }

    /// <summary>A template that others refer to keeps the pictures that it was read with.</summary>
    [Fact]
    public void A_screen_from_before_the_bundle_shows_its_pictures()
    {
        Files.Write("before/Before.xml", """
            <Templates>
              <Template name="Before"><Image sprite="coin" size="5 5"><is type="AssetBundleImage" m_UseNativeSize="yes" /></Image></Template>
              <Template name="BeforeRaw"><Picture><is type="RawImage" Texture="coin" /><is type="AssetBundleImage" /></Picture></Template>
            </Templates>
            """);
        // The templates are read while only the built-in coin exists. Copies made after the bundle
        // has arrived must still show its coin, 24 wide.
        Templates.AddFolder(Files.Place("before"));
        (SceneObject image, SceneObject raw) = (Templates.Find("Before")!, Templates.Find("BeforeRaw")!);
        Publish(coinWidth: 24);
        Start(WithBundles);
        Assert.Equal(24, image.Copy(Root).GetBelow<Image>()!.Owner.Size.X);
        Assert.Equal(24, raw.Copy(Root).GetBelow<RawImage>()!.Texture!.Width);
    }

    [Fact]
    public void Furniture_comes_from_the_bundle_of_its_theme_and_replaces_nothing()
    {
        // Theme 7 has a coin of its own, 30 wide, to show that furniture doesn't replace common
        // pictures. The lamp lies in a bundle whose name has no theme number.
        foreach (string name in (string[])["furniture_7/art/coin", "furniture_7/art/divan", "furniture_x/art/lamp"])
            Files.Write($"made/{name}.svg", """<svg xmlns="http://www.w3.org/2000/svg" width="30" height="12"/>""");
        Publish(coinWidth: 24);
        AssetBundleUpdater updater = Start(WithBundles);
        List<float> widths = [];
        foreach (var (name, theme) in ((string, int)[])[("divan", 8), ("lamp", 7), ("divan", 7)])
            updater.StartRoutine(DynamicResources.LoadFurnitureSprite(name, theme, sprite => widths.Add(sprite?.Size.X ?? 0)));
        StepUntil(() => widths.Count == 3);
        // In the order asked: theme 8 has no divan, theme 7 has no lamp, and its divan is 30 wide.
        // A missing sprite is answered with null, noted as 0, so that the wait still ends.
        Assert.Equal([0, 0, 30], widths);
        // The coin is the 24 of the update bundle and not the 30 of the furniture, and the divan
        // can't be found without its theme.
        Assert.Equal((24, false), (Sprites.Find("coin").Size.X, Sprites.Has("divan")));
        Assert.True(DynamicResources.GetFurnitureSprite("divan", 7, null));

        HomelandFurnitureSpriteLoader piece = new SceneObject("Piece", Root).Add<HomelandFurnitureSpriteLoader>();
        Image image = piece.Owner.Add<Image>();
        // A piece is dressed before it is shown.
        piece.Owner.SetActive(false);
        // The piece is inactive here, so the sprite has to be set without relying on a routine
        // that runs only on active objects.
        piece.SetSprite(new FurnitureTableInfo { PrefabName = "divan", ThemeID = 7 }, setNativeSize: false);
        Assert.Equal(30, image.Sprite!.Size.X);
        DynamicResources.UnInitialize();
        // Furniture goes with the other bundles when the resources are taken down.
        Assert.False(DynamicResources.GetFurnitureSprite("divan", 7, null));
    }

    /// <summary>
    /// Points to the list of bundles, not to a bundle. The list is a local file, so deleting it
    /// plays a server that has none.
    /// </summary>
    static string WithBundles => $"<v><assetBundlesURL{s_Suffix}>file://{Files.Place("site/bundles")}</assetBundlesURL{s_Suffix}></v>";

    /// <summary>
    /// Whatever a test wants in a bundle has to be written under made before this call, since the
    /// whole folder is packed each time.
    /// </summary>
    static void Publish(int coinWidth)
    {
        Files.Write("made/update/art/coin.svg", $"""<svg xmlns="http://www.w3.org/2000/svg" width="{coinWidth}" height="12"/>""");
        Bundles.Pack(Files.Place("made"), Files.Place("site"));
    }

    [Fact]
    public void A_bundle_that_is_damaged_on_its_way_leaves_the_one_before_until_the_next_start()
    {
        Publish(24);
        Start(WithBundles);
        Publish(36);
        byte[] archive = Files.Read("site/update")!;
        // The list already describes the new archive, but only its first half arrives. The start
        // completes with the coin of 24 from the bundle before.
        Files.Write("site/update", archive.AsSpan(0, archive.Length / 2));
        Start(WithBundles);
        Assert.Equal((true, 24), (m_Complete, Sprites.Find("coin").Size.X));
        Files.Write("site/update", archive);
        Start(WithBundles);
        Assert.Equal(36, Sprites.Find("coin").Size.X);
        // Even without a list the bundle that was last downloaded stays in use.
        File.Delete(Files.Place("site/bundles"));
        Start(WithBundles);
        Assert.Equal((true, 36), (m_Complete, Sprites.Find("coin").Size.X));
    }

    [Theory]
    [InlineData("AssetBundles/bundles")]
    [InlineData("AssetBundles/update")]
    [InlineData("AssetBundles/update/art/names.txt")]
    [InlineData("AssetBundles/update/screens/New.xml")]
    public void What_cannot_be_read_of_an_update_costs_that_update_and_the_next_one_mends_it(string unreadable)
    {
        string path = Files.Place(unreadable);
        Publish(24);
        Start(WithBundles);
        // The path may be a folder, a file or not there at all. It is cleared first, as a link
        // can't be made over something that exists.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        if (Directory.Exists(path)) Directory.Delete(path, recursive: true);
        else File.Delete(path);
        // Nobody can read a link to itself, not even who may read everything.
        File.CreateSymbolicLink(path, path);
        // With the list gone nothing can be downloaded to mend the damage, so this start has to
        // get by with what it can read and still complete.
        File.Delete(Files.Place("site/bundles"));
        Start(WithBundles);
        new GameSettings().ReLoadLocalResources();
        Assert.True(m_Complete);

        Publish(36);
        Start(WithBundles);
        // The start before may complain while it mends. The one after it has to be silent, which
        // shows that the damage is really gone.
        Errors.Clear();
        Start(WithBundles);
        Assert.Equal((true, 36, 0), (m_Complete, Sprites.Find("coin").Size.X, Errors.Count));
    }

    [Fact]
    public void A_bundle_called_like_their_list_is_left_out_and_one_from_before_makes_room()
    {
        Files.Write("made/bundles/art/coin.svg", """<svg xmlns="http://www.w3.org/2000/svg" width="7" height="7"/>""");
        // A folder is left where the list itself has to be stored, so the updater must clear it
        // away first.
        Files.Write("AssetBundles/bundles/art/coin.svg", "");
        Publish(24);
        Start(WithBundles);
        // Just one error, for the bundle with the list's name. The update bundle next to it still
        // loads, and the second start doesn't complain again.
        Assert.Contains("can't be read", Assert.Single(Errors));
        Errors.Clear();
        Start(WithBundles);
        Assert.Equal((true, 24, 0), (m_Complete, Sprites.Find("coin").Size.X, Errors.Count));
    }

    [Fact]
    public void An_archive_that_unpacks_to_too_much_is_left_out()
    {
        Publish(24);
        byte[] archive = Files.Read("site/update")!;
        // In the archive's directory: the size that its file has when it is unpacked.
        BitConverter.TryWriteBytes(archive.AsSpan(archive.AsSpan().LastIndexOf("PK\x01\x02"u8) + 24), 500 << 20);
        string list = File.ReadAllText(Files.Place("site/bundles"));
        // The list gets the hash of the altered archive, or the hash would already give it away
        // and the size would never be looked at. This has to come before the archive is
        // overwritten, as the old hash is taken from the file. The size claimed is 500 * 2^20, or
        // 524,288,000 bytes.
        Files.Write("site/bundles", list.Replace(AssetBundleDesc.HashOf(Files.Read("site/update")!), AssetBundleDesc.HashOf(archive)));
        Files.Write("site/update", archive);
        Start(WithBundles);
        Assert.Equal((true, null), (m_Complete, DynamicResources.RuntimeBundle));
    }

    [Fact]
    public void A_large_download_waits_for_the_player()
    {
        Publish(24);
        Files.Write("version.xml", WithBundles);
        // Start isn't used here, since the limit and the question have to be set before the
        // updater's first step.
        AssetBundleUpdater updater = Root.Add<AssetBundleUpdater>();
        (int asked, (int, int) told) = (0, default);
        updater.OnDownloadProgress = (loaded, total) => told = (loaded, total);
        (updater.m_DownloadConfirmInWifi, updater.m_DownloadConfirmSize, updater.OnDownloadConfirm) = (true, 1, size => asked = size);
        updater.OnComplete = () => m_Complete = true;
        StepUntil(() => asked > 0);
        Step(50);
        // The question was asked, but fifty steps later not even a progress of nothing has been
        // told: the download hasn't begun.
        Assert.Equal((false, default), (m_Complete, told));
        updater.ConfirmDownload();
        StepUntil(() => m_Complete);
        // The last progress has everything loaded, and the total is the size that the player was
        // asked about, which is that of the archive.
        Assert.Equal((asked, asked), told);
        Assert.Equal((24, Files.Read("site/update")!.Length), (Sprites.Find("coin").Size.X, asked));
    }
}
