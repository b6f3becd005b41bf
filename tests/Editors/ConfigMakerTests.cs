/*
 * Runs the generators of the config maker on its sample inputs, or on changed copies of them, and
 * checks the tables they make, both as the game has loaded them and as files. A test first
 * prepares inputs, typed fields and older files, then calls Run, and then reads Message, which is
 * null after a run without complaint. Where older rows would be overwritten, the maker asks and
 * Answer picks the button. Several tests check that a refused run leaves tables and files
 * untouched. Client tables are UTF-8 text, server tables are GBK.
 */
using System.Text;
using Engine;
using Game;
using static Game.LocalResources;

namespace Tests;

public class ConfigMakerTests : EditorTest
{
    /// <summary>
    /// Taken straight from the provider, since .NET doesn't know GBK by itself unless the provider
    /// is registered.
    /// </summary>
    static readonly Encoding s_Gbk = CodePagesEncodingProvider.Instance.GetEncoding("GBK")!;

    readonly ConfigMakerUI m_Maker;

    /// <summary>
    /// xUnit makes a new instance for each test case, so each one starts with a newly opened maker.
    /// </summary>
    public ConfigMakerTests() => m_Maker = Open<ConfigMakerUI>("config");

    /// <summary>
    /// The generators have buttons of the same name, so the generator is looked up first and its
    /// Run button below it. The wait lets the run end before its message and tables are read.
    /// </summary>
    void Run(string generator)
    {
        Press(m_Maker.Owner.FindBelow(generator)!.FindBelow("Run")!);
        Wait(1);
    }

    /// <summary>
    /// Writes the changed sample to Input.csv and returns an asset that reads from there. That file
    /// name is what the fault messages quote. A later call overwrites the file.
    /// </summary>
    static DynamicTextAsset Input(DynamicTextAsset sample, Func<string, string> change)
    {
        Files.Write("Input.csv", change(sample.text!));
        return new DynamicTextAsset(Files.Place("Input.csv"));
    }

    [Fact]
    public void The_samples_become_rows_that_the_game_loads_and_the_content_check_accepts()
    {
        int items = DropItemTable.Count;
        string firstSkin = SkinTable[0].Desc;
        Type(m_Maker.m_PTokenSeason, "99");
        // Skins comes twice on purpose: its second run must replace its own rows. If it added them
        // again, the count of DropItemTable below would be too high.
        foreach (string generator in (string[])["Skins", "Bodys", "Decorations", "Pendants", "HeadIcons", "HeadBoxes", "Bubbles", "Season", "Skins"])
        {
            Run(generator);
            Assert.Null(Message);
        }
        Assert.Equal(items + 8 + 5 + 1 + 6 + 1 + 5 + 5, DropItemTable.Count);
        Assert.Equal(firstSkin, SkinTable[0].Desc);
        Assert.Equal([3, 0], SkinTable.Find(19901)!.BaseBodyInfo!.SkinIndexArray);
        Assert.Equal([259200, 604800, 2592000, -1, 1296000, 86400, 28800],
            StoreTable.Where(static offer => offer.skinID == 19901).Select(static offer => offer.expiredTime));
        // The hours in the name and the seconds must agree: 12 * 3600 = 43200.
        Assert.Equal(("橙莓条纹(12小时)", 43200), (DropItemTable.Find(1999015)!.Name, DropItemTable.Find(1999015)!.Seconds));
        Assert.Equal([99999, 99999, 100, 250, 99999, 99999], m_HangWidgetStoreTable.Where(static offer => offer.HangWidgetID == 39901)
            .Select(static offer => offer.costDiamond));
        Assert.Equal(1767232800, HangWidgetTable.Find(39901)!.StartTimeStamp);
        // The group's count has to follow the pendants that were just added to group 1.
        Assert.Equal(HangWidgetTable.Count(static pendant => pendant.HangWidgetGroupID == 1), LocalResources.HangWidgetGroupTable.Find(1)!.HangWidgetCount);
        PTokenAwardPreviewInfo preview = PTokenAwardPreviewTable.Find(99)!;
        Assert.Equal(1610000, preview.page4Item[^1].itemCount);
        // Zip pairs level and item by position. For each pair the award table must pay that very
        // item at that level, so the preview promises nothing that isn't given.
        Assert.All(preview.page2Level.Zip(preview.page2Item), static award =>
            Assert.Contains(PTokenAwardTableNew, level => level.Level == award.First && Array.Exists(level.PayAward, item => item.itemID == award.Second.itemID)));
        Assert.Equal(1 + 7 + 1 + 1, File.ReadAllLines(Files.Place("rshop_item.csv")).Length);
        Assert.Empty(TableCheck.Faults(Sprites.Has));
    }

    [Theory]
    [InlineData("head-own", "head-own", "")]
    [InlineData("head-mint", null, "")]
    public void A_new_skin_is_seen_in_the_lobby_as_its_row_says(string head, string? top, string hide)
    {
        // A drawing counts though the editor was opened before.
        Files.Write("made/update/art/head-own.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='192' height='192'><circle cx='96' cy='96' r='50'/></svg>");
        // For head-mint the replacement changes nothing, so that case tests the sample's row as it
        // is.
        m_Maker.m_Inputs.m_Skins_Input = Input(m_Maker.m_Inputs.m_Skins_Input, sample => sample.Replace("head-mint", head));
        Run("Skins");
        Assert.Null(Message);
        SlitherPreview preview = Templates.Make<SlitherPreview>("CoiledSnake", m_Maker.Owner)!;
        preview.SetSkinID(19901, 0, 0, 0, 0);
        Hero hero = preview.Owner.GetBelow<Hero>()!;
        Assert.Equal((top, hide, false), (hero.Top?.Name, hero.BodySkin, hero.Faceless));
    }

    /// <summary>
    /// Each row has one thing wrong: a word for a number, an unreadable time, an undefined group
    /// 77, a skill without an item, a missing picture, and the ID 39901 that the sample already
    /// uses.
    /// </summary>
    [Theory]
    [InlineData("39902,银铃铛,pendant-bell,three,1,201902,48,1,1,0.07,0.5,pendant-bell,0.36,4,0,-1,0", "Quality")]
    [InlineData("39902,银铃铛,pendant-bell,3,1,201902,48,1,1,0.07,0.5,pendant-bell,0.36,4,soon,-1,0", "“soon”不是时间")]
    [InlineData("39902,银铃铛,pendant-bell,3,77,201902,48,1,1,0.07,0.5,pendant-bell,0.36,4,0,-1,0", "导入挂件中主题ID77未被定义")]
    [InlineData("39902,银铃铛,pendant-bell,3,1,999999,48,1,1,0.07,0.5,pendant-bell,0.36,4,0,-1,0", "银铃铛的技能未找到对应DropItem Tips")]
    [InlineData("39902,银铃铛,no-such-bell,3,1,201902,48,1,1,0.07,0.5,pendant-bell,0.36,4,0,-1,0", "no-such-bell")]
    [InlineData("39901,银铃铛,pendant-bell,3,1,201902,48,1,1,0.07,0.5,pendant-bell,0.36,4,0,-1,0", "重复")]
    public void A_wrong_row_is_named_with_its_line_and_changes_no_table(string row, string fault)
    {
        m_Maker.m_Inputs.m_HangWidget_Input = Input(m_Maker.m_Inputs.m_HangWidget_Input, sample => $"{sample}\n{row}\n");
        Run("Pendants");
        Assert.Contains("Input.csv 第5行", Message);
        Assert.Contains(fault, Message);
        Assert.False(Directory.Exists(EditorConfigPath.m_ClientConfigPath));
        // 39901 is the sample's own row and has no fault, yet it is refused together with the
        // wrong one: a run takes all rows or none.
        Assert.Null(HangWidgetTable.Find(39901));
    }

    /// <summary>
    /// The cases are a body ID that the sample's row already has, a body ID used elsewhere, and a
    /// piece ID used elsewhere.
    /// </summary>
    [Theory]
    [InlineData("189901", "199028", "ID 189901 无效或重复")]
    [InlineData("180101", "199028", "ID 180101 已经有别的用处")]
    [InlineData("189902", "5", "ID 5 已经有别的用处")]
    public void A_copied_row_takes_nothing_from_other_looks(string body, string piece, string fault)
    {
        // Copies the last row under new IDs. The comma in "19901," matters: without it 199018
        // would turn into 199028 at once, and the last Replace would find nothing to put the
        // piece's ID into.
        m_Maker.m_Inputs.m_Skins_Input = Input(m_Maker.m_Inputs.m_Skins_Input, sample =>
            $"{sample.TrimEnd()}\n{sample.TrimEnd().Split('\n')[^1].Replace("19901,", "19902,").Replace("189901", body).Replace("199018", piece)}\n");
        Run("Skins");
        Assert.Contains("第4行", Message);
        Assert.Contains(fault, Message);
        Assert.False(File.Exists(Made("Body")));
    }

    [Fact]
    public void A_group_keeps_what_is_not_typed()
    {
        string name = LocalResources.HangWidgetGroupTable.Find(1)!.Name;
        Type(m_Maker.m_HWGroupID, "1");
        Run("Pendants");
        Assert.Equal((name, -1), (LocalResources.HangWidgetGroupTable.Find(1)!.Name, LocalResources.HangWidgetGroupTable.Find(1)!.DownFrameTime));
        // Group 1 could keep the name it had. Group 5 has none yet, so leaving the name out is a
        // fault there.
        Type(m_Maker.m_HWGroupID, "5");
        Run("Pendants");
        Assert.Contains("主题5还没有名字", Message);
    }

    [Fact]
    public void Tables_keep_their_notes_and_unknown_columns_and_the_servers_theirs()
    {
        // Typed with a backslash, while the test itself uses slashes: both must lead to the same
        // folder.
        Type(m_Maker.m_ServerDataPath, @"server\data");
        Files.Write("server/data/head_box.csv", s_Gbk.GetBytes("标题\r\n449012,old\r\n备注\r\n99,kept\r\n"));
        // The quoted cell has a comma inside and stands in a column the maker doesn't know. It
        // must come back with its quotes.
        Files.Write(Made("HeadBox"), "头像框\nId,Name,Why[Skip]\n44901,旧,\"a, b\"\n7,别的,c\n");
        Run("HeadBoxes");
        Answer("覆盖");
        // A known ID is rewritten where it stands, the note and row 99 keep their places, and the
        // new 449011 goes to the end.
        Assert.Equal(["标题", "449012,43200,0,新叶环(12小时)", "备注", "99,kept", "449011,-1,0,新叶环"],
            File.ReadAllLines(Files.Place("server/data/head_box.csv"), s_Gbk)[..5]);
        Assert.StartsWith("44901,新叶环,\"a, b\",ring-leaf", File.ReadAllLines(Made("HeadBox"))[2]);
        Assert.Equal("别的", m_HeadBoxTable.Find(7)!.Name);
    }

    [Fact]
    public void What_was_mended_since_the_last_run_is_kept_if_one_wants()
    {
        Run("HeadBoxes");
        Files.Write(Made("HeadBox"), File.ReadAllText(Made("HeadBox")).Replace("新叶环", "嫩叶环"));
        // Adds a copy of the last row as 44902. Keeping the mended 44901 must not keep this new
        // row out.
        m_Maker.m_Inputs.m_HeadBox_Input = Input(m_Maker.m_Inputs.m_HeadBox_Input, static sample =>
            $"{sample.TrimEnd()}\n{sample.TrimEnd().Split('\n')[^1].Replace("44901", "44902")}\n");
        Run("HeadBoxes");
        Answer("保留");
        Assert.Equal(("嫩叶环", "新叶环"), (m_HeadBoxTable.Find(44901)!.Name, m_HeadBoxTable.Find(44902)!.Name));
        Run("HeadBoxes");
        Answer("覆盖");
        Assert.Equal("新叶环", m_HeadBoxTable.Find(44901)!.Name);
    }

    [Fact]
    public void A_run_that_cannot_write_its_last_file_leaves_the_others_as_they_were()
    {
        const string Frames = "头像框\nId,Name\n7,别的\n";
        Files.Write(Made("HeadBox"), Frames);
        Files.Write("taken", "a file, where a folder should be");
        // A file of this name exists, so no folder can be made there and writing the server's
        // table fails. The client's tables must then be as before, with no DropItem file left
        // over.
        Type(m_Maker.m_ServerDataPath, "taken");
        Run("HeadBoxes");
        Assert.Contains("执行失败", Message);
        Assert.Equal(Frames, File.ReadAllText(Made("HeadBox")));
        Assert.False(File.Exists(Made("DropItem")));
    }

    /// <summary>
    /// The first table has no Id column, the second isn't UTF-8 once it is saved as GBK, and the
    /// third has an ID that is no number.
    /// </summary>
    [Theory]
    [InlineData("made/update/tables/HeadBox.csv", "title\nName\nno ids")]
    [InlineData("made/update/tables/HeadBox.csv", "头像框\nId,Name\n7,别的")]
    [InlineData("head_box.csv", "title\nx,1")]
    public void A_table_that_cannot_be_read_stops_the_run_and_stays(string file, string text)
    {
        // As a Chinese spreadsheet saves it.
        byte[] saved = s_Gbk.GetBytes(text);
        Files.Write(file, saved);
        Run("HeadBoxes");
        Assert.Contains(Path.GetFileName(file), Message);
        // Compares bytes, not text, so that saving the table again in another encoding would be
        // noticed too.
        Assert.Equal(saved, File.ReadAllBytes(Files.Place(file)));
        // Takes out only the error this test provokes; others stay in the list.
        Errors.RemoveAll(static error => error.Contains("不是UTF-8文本"));
        Assert.False(File.Exists(Made("DropItem")));
    }
}
