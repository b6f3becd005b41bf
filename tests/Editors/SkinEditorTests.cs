/*
 * Builds and changes skins in the skin editor and checks what is kept, what is dropped and when
 * something is asked. The way leads from the list of series through the wardrobe to the edit page
 * and back. Save on the edit page only hands the skin to the wardrobe; the data file is written
 * when the question on leaving the wardrobe is answered so. Most tests look at
 * BodyParam.skinNodes, the pattern of picture indexes that the panels edit in place. Pictures and
 * atlases live in the shared SkinSource, so removing one can affect other bodies.
 */
using System.Numerics;
using Engine;
using Game;
using SnakeEditor;

namespace Tests;

public class SkinEditorTests : EditorTest
{
    const uint c_Red = 0xFF0000FF;

    /// <summary>
    /// Each page must be on top before the next press, since the presses go by name and more than
    /// one page has a button such as Back.
    /// </summary>
    SkinEditPage EditFirstSkin()
    {
        Press(Open<SkinEditMainUI>("skins").m_List.Children[0]);
        UntilOnTop<SkinWardrobeEditor>();
        Press("Edit");
        return UntilOnTop<SkinEditPage>();
    }

    /// <summary>
    /// The answers are given in order to the boxes that come up on leaving the wardrobe. The skin
    /// is saved for good or dropped depending on them.
    /// </summary>
    void SaveAndLeave(params string[] answers)
    {
        Press("Save");
        Press("Back");
        UntilOnTop<SkinWardrobeEditor>();
        Press("Back");
        foreach (string answer in answers) Answer(answer);
        UntilOnTop<SkinEditMainUI>();
    }

    /// <summary>
    /// Makes a square picture of one colour and imports it. The result is the name it is kept
    /// under, which may differ from the one given.
    /// </summary>
    static string Import(string name, uint color)
    {
        Files.Write($"drawn/{name}", Pictures.Png(new Picture(64, 64, [.. Enumerable.Repeat(color, 64 * 64)])));
        return EditorFileSelector.Import(Files.Place($"drawn/{name}"))!;
    }

    [Fact]
    public void A_skin_is_built_from_pictures_and_is_there_after_a_new_start()
    {
        SkinEditPage page = EditFirstSkin();
        page.mHeadEditPanel.OnImageLoaded(Import("head.png", c_Red));
        Type(page.mHeadEditPanel.mX.m_Input, "1.5");
        // No number, so it must change nothing. The scale expected below is 1.5 both ways, as
        // height follows the X field.
        Type(page.mHeadEditPanel.mY.m_Input, "tall");
        Press(page.mTypeSelector.Children[1]);
        Press("ChooseAtlas");
        SceneObject atlases = page.mBodyEditPanel.m_SkinAtlasEditPage.m_Pictures;
        // The last child adds an atlas, and only then is there a third one to choose at index 2.
        Press(atlases.Children[^1]);
        Press(atlases.Children[2]);
        Press("Close");
        // The new atlas starts with a pattern of one entry, so the child after it adds a second.
        Press(page.mBodyEditPanel.m_Nodes.Children[1]);
        SkinNodeEditPanel node = page.mBodyEditPanel.m_SkinNodeEditPanel;
        node.OnImageLoaded(Import("scale.png", c_Red));
        Step(2);
        Press(node.m_Pictures.Children[1]);
        Type(node.m_CountTxt.m_Input, "15");
        Press("Sure");
        SaveAndLeave("确认");

        Restart();
        // The cache would outlast the restart and could still hold what was shown before it.
        DynamicPrefabSource.ClearCache();
        page = EditFirstSkin();
        BodyInfo body = page.mEditInfo.GetSkinInfo(0).BaseBodyInfo!;
        // Indexes first, then counts: entry 0 has picture 0 once, the added entry has picture 1.
        // The typed 15 was cut to 10.
        Assert.Equal([0, 1, 1, 10], (int[])[.. body.SkinIndexArray, .. body.SkinCountArray]);
        Assert.Equal(new Vector2(1.5f), page.mEditInfo.head.scale);
        Assert.Equal("head.png", page.m_SlitherPreview.Owner.Find("Head")!.Get<SpriteRenderer>()!.Sprite!.Name);
        // Looks at a pixel, so the picture itself must have come back and not just its name.
        Assert.Equal(c_Red, SkinSource.Inst.GetSkinFolder(body.AtlasId)!.GenTexture().Cut(152, 50, 1, 1).Pixels[0]);

        Press(page.mTypeSelector.Children[1]);
        Press("ChooseAtlas");
        // Skin 0 uses this atlas, so removing it must ask and name that skin.
        Press(page.mBodyEditPanel.m_SkinAtlasEditPage.m_Pictures.Children[2].FindBelow("Remove")!);
        Assert.Contains("皮肤0", Message);
        Answer(Localization.MsgBoxCancel);
        Assert.NotNull(SkinSource.Inst.GetSkinFolder(body.AtlasId));
    }

    [Fact]
    public void What_is_cancelled_or_not_kept_changes_nothing()
    {
        SkinEditPage page = EditFirstSkin();
        Press(page.mTypeSelector.Children[1]);
        // The pattern has two entries: 0 changes an existing one, 2 adds a new one. Both show
        // picture 9 at once, and both must be undone on leaving the panel.
        foreach (int entry in (int[])[0, 2])
        {
            Press(page.mBodyEditPanel.m_Nodes.Children[entry]);
            Wait(.1);
            Press(page.mBodyEditPanel.m_SkinNodeEditPanel.m_Pictures.Children[9]);
            Assert.Contains(page.mBodyEditPanel.BodyParam.skinNodes, static node => node.index == 9);
            Press(entry == 0 ? "Close" : "Back");
        }
        Assert.Equal([1, 2], page.mBodyEditPanel.BodyParam.skinNodes.Select(static node => node.index));
        Type(page.mBodyEditPanel.m_Scale.m_Input, "2");
        Press("Back");
        Assert.Equal(page.LeaveQuestion, Message);
        Answer(Localization.MsgBoxCancel);
        // Saved on the page but not kept in the wardrobe: the scale is 1 again and no file was
        // written.
        SaveAndLeave("不保存", Localization.MsgBoxOK);
        Assert.Equal(1, EditorDataManager.Inst.mDatas[0].skins[0].bodys[0].body.scale);
        Assert.False(File.Exists(Files.Place(EditorDataManager.dataFileName)));
    }

    [Fact]
    public void Saving_keeps_what_is_seen_and_leaves_nothing_to_cancel()
    {
        SkinEditPage page = EditFirstSkin();
        BodyEditPanel body = page.mBodyEditPanel;
        Press(page.mTypeSelector.Children[1]);
        Press(body.m_Nodes.Children[2]);
        Press(body.m_SkinNodeEditPanel.m_Pictures.Children[9]);
        // Pressed while the entry's panel is open. It must close the panel and keep picture 9, not
        // treat the entry as cancelled.
        Press("Save");
        Assert.False(body.m_SkinNodeEditPanel.Owner.Active);

        Press("EditTail");
        Press(body.m_TailEditPanel.m_Pictures.Children[7]);
        Assert.Equal(7, page.mEditInfo.GetSkinInfo(0).BaseBodyInfo!.TailIndex);
        Press("ClearSegment");
        SaveAndLeave("确认");
        BodyInfo saved = EditorDataManager.Inst.mDatas[0].skins[0].GetSkinInfo(0).BaseBodyInfo!;
        // The added 9 stays in the pattern, and -1 shows that the cleared tail took the place of
        // 7.
        Assert.Equal([1, 2, 9, -1], (int[])[.. saved.SkinIndexArray, saved.TailIndex]);
    }

    [Fact]
    public void Leaving_out_an_entry_of_a_game_s_skin_keeps_all_that_is_said_of_the_others()
    {
        SnakeSkinMaker maker = Open<SnakeSkinMaker>("maker");
        maker.ShowSkin(maker.m_Skins.Options.FindIndex(static option => option.Text.EndsWith("星光", StringComparison.Ordinal)));
        string[] turning = Line(1);
        Assert.Equal(["29", "1", "0.2", "是"], turning);
        Press(maker.m_Nodes.Children[0].FindBelow("Delete")!);
        // With entry 0 gone the turning one moves up and must bring its count, speed and height
        // along, not just its picture.
        Assert.Equal(turning, Line(0));

        string[] Line(int entry) => maker.m_Nodes.Children[entry].Get<SnakeSkinMakerNobeItem>() is var line
            ? [line!.m_SkinIndex.Value, line.m_SkinCount.Value, line.m_RotateSpeed.Value, line.m_SkinHigh.Value] : [];
    }

    [Fact]
    public void An_entry_of_the_pattern_is_raised_and_turns_on_all_of_its_segments()
    {
        SkinEditInfo skin = SkinEditInfo.New(1, "");
        // Entries are spread over their segments. One plain segment and two raised, turning ones
        // give three values each: 0, 1, 1 for the height and 0, 3, 3 for the speed.
        skin.bodys[0].body.skinNodes = [new() { count = 1 }, new() { count = 2, isHigher = 1, rotateVelocity = 3 }];
        BodyInfo body = skin.GetSkinInfo(0).BaseBodyInfo!;
        Assert.Equal([0, 1, 1], body.SkinHighArray);
        Assert.Equal([0, 3, 3], body.AngularVelocity);
    }

    [Fact]
    public void Cancelling_an_entry_keeps_its_picture_though_an_earlier_one_was_taken_out()
    {
        BodyEditPanel body = EditFirstSkin().mBodyEditPanel;
        Press(Lobby.Top!.Owner.Get<SkinEditPage>()!.mTypeSelector.Children[1]);
        body.Change(() =>
        {
            SkinSource.Inst.AddTempAtlas();
            body.BodyParam.atlasId = SkinSource.Inst.AllAtlasList.Count - 1;
            foreach (string name in (string[])["one.png", "two.png"]) SkinSource.Inst.AddTempTexture(body.BodyParam.atlasId, Import(name, c_Red));
            // A new atlas already has a picture at index 0, so one.png is 1 and two.png is 2.
            body.BodyParam.skinNodes = [new() { count = 1, index = 2 }];
        });
        Press(body.m_Nodes.Children[0]);
        // With one.png gone, two.png moves from 2 to 1. Cancelling must not bring back the old
        // index 2, which would now point past the end.
        Press(body.m_SkinNodeEditPanel.m_Pictures.Children[1].FindBelow("Remove")!);
        Press("Close");
        Assert.Equal(1, Assert.Single(body.BodyParam.skinNodes).index);
    }

    [Fact]
    public void Looking_at_another_atlas_costs_no_pattern()
    {
        SkinEditPage page = EditFirstSkin();
        Press(page.mTypeSelector.Children[1]);
        Press("ChooseAtlas");
        SceneObject atlases = page.mBodyEditPanel.m_SkinAtlasEditPage.m_Pictures;
        Press(atlases.Children[^1]);
        Press(atlases.Children[2]);
        // The pattern's indexes belong to the old atlas, so the new one starts with its first
        // picture. Going back must restore 1, 2.
        Assert.Equal([0], page.mBodyEditPanel.BodyParam.skinNodes.Select(static node => node.index));
        Press(atlases.Children[0]);
        Assert.Equal([1, 2], page.mBodyEditPanel.BodyParam.skinNodes.Select(static node => node.index));
    }

    [Fact]
    public void A_picture_that_another_body_needs_is_not_taken_out_unasked()
    {
        SkinEditPage page = EditFirstSkin();
        SkinSource.Inst.AddTempAtlas();
        SkinSource.Inst.AddTempTexture(2, Import("one.png", c_Red));
        page.mEditInfo.bodys.Add(BodyEditorInfo.New(2));
        // Both bodies use picture 1 of atlas 2, so the removal done from body 1 would also hit
        // skin 0.
        foreach (BodyEditorInfo entry in page.mEditInfo.bodys) (entry.body.atlasId, entry.body.skinNodes) = (2, [new() { count = 1, index = 1 }]);
        page.OnSelectBody(1);
        Step(2);
        Press(page.mBodyEditPanel.m_Nodes.Children[0]);
        Press(page.mBodyEditPanel.m_SkinNodeEditPanel.m_Pictures.Children[1].FindBelow("Remove")!);
        Assert.Contains("皮肤0", Message);
        Answer(Localization.MsgBoxCancel);
        // The two are the picture an atlas starts with and one.png.
        Assert.Equal(2, SkinSource.Inst.AllAtlasList[2].Textures.Count);
    }

    /// <summary>
    /// The first text breaks off in the middle. The others are complete JSON but have a skin
    /// without bodies, or no skins at all.
    /// </summary>
    [Theory]
    [InlineData("{\"mData\":[{\"serialsName\":")]
    [InlineData("{\"mData\":[{\"skins\":[{\"bodys\":[]}]}]}")]
    [InlineData("{\"mData\":[{\"skins\":null}]}")]
    public void A_file_that_cannot_be_read_is_kept_aside(string text)
    {
        Files.Write(EditorDataManager.dataFileName, text);
        EditorStage.Open("skins");
        Until("it is told", static () => UILobby.Current != null && Message != null);
        Assert.Equal(text, File.ReadAllText(Files.Place(EditorDataManager.dataFileName + ".damaged")));
        // Exactly one error is expected. It is cleared because this test caused it on purpose.
        Assert.Single(Errors);
        Errors.Clear();
    }

    [Fact]
    public void A_second_editor_does_not_write_over_the_series_of_the_first()
    {
        // Holding the claim file plays the part of the first editor. The checks must stay inside
        // this block, since the claim ends with it.
        using (Files.Hold(Path.Combine(EditorFileSelector.Folder, Files.ClaimName)))
        {
            EditorStage.Open("skins");
            Until("it is told", static () => UILobby.Current != null && Message?.Contains("另一个窗口") == true);
            Answer(Localization.MsgBoxOK);
            Press(UntilOnTop<SkinEditMainUI>().m_List.Children[^1]);
            Assert.False(File.Exists(Files.Place(EditorDataManager.dataFileName)));
        }
    }

    [Fact]
    public void A_file_that_is_no_picture_is_refused_and_a_second_of_one_name_replaces_nothing()
    {
        Open<SkinEditMainUI>("skins");
        // The second picture has the same name but another colour and gets a new name. The third
        // equals the first and gets the first's name again.
        Assert.Equal(["a.png", "2-a.png", "a.png"], (string[])[Import("a.png", c_Red), Import("a.png", 0xFF00FF00), Import("a.png", c_Red)]);
        // The ending says picture, the content doesn't: the import has to go by the content.
        Files.Write("words.png", "no picture");
        Assert.Null(EditorFileSelector.Import(Files.Place("words.png")));
        Assert.Contains("图片加载失败", Message);
    }
}
