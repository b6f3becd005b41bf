/*
 * Works in the pendant editor by typing into the lines named after table columns, and checks the
 * preview, the tables in memory and the files made from them. Line finds a column's field and Set
 * types into it and leaves it, so each Set is a finished edit. Nothing reaches the files before
 * Save, and unsaved edits make the editor ask before another row is chosen or the window is
 * closed. MayQuit is therefore used in two ways: it tells whether closing is allowed, and when it
 * isn't, it leaves a question that the test must answer.
 */
using Engine;
using Game;
using static Game.LocalResources;

namespace Tests;

public class PendantEditorTests : EditorTest
{
    /// <summary>
    /// Not readonly: after a restart the editor is opened anew and this must point to the new one.
    /// </summary>
    MakerHangWidgeEditorPanel m_Editor;

    public PendantEditorTests() => m_Editor = Open<MakerHangWidgeEditorPanel>("pendants");

    /// <summary>
    /// Looks the line up on every call, so a reference isn't kept across a change of rows. Single
    /// fails if the column is missing or shown twice.
    /// </summary>
    MakerPValueItem Line(string column) => m_Editor.Owner.GetAllBelow<MakerPValueItem>().Single(line => line.m_Name.Value == column);
    void Set(string column, string text) => Type(Line(column).m_Value, text);

    [Fact]
    public void A_new_pendant_is_seen_at_once_is_saved_with_its_offers_and_items_and_goes_with_them()
    {
        int start = HangWidgetTable[0].StartTimeStamp;
        Set("Id", "39950");
        // Only the ID is new so far. The name still belongs to an existing pendant, so this save
        // is refused.
        Press("Save");
        Assert.Contains("挂件名重复了", Message);
        Answer(Localization.MsgBoxOK);
        Set("Name", "新铃铛");
        Set("HandleSize", "0.8");
        // Checked before the second Save: the preview has to follow the edit, not the table.
        Assert.Equal(39950, m_Editor.Owner.GetBelow<MakerHangWidgePreview>()!.m_SlitherPreview.SlitherBody.HangWidgetID);
        Press("Save");

        // The restart makes sure that the values below were read back from the files.
        Restart();
        m_Editor = Open<MakerHangWidgeEditorPanel>("pendants");
        Assert.Equal(("39950", "0.8"), (Line("Id").m_Value.Value, Line("HandleSize").m_Value.Value));
        Assert.Equal(start, HangWidgetTable.Find(39950)!.StartTimeStamp);
        // The offer and its item share the ID 399503, the pendant's 39950 with a 3 behind it.
        // Seven days are 7 * 86400 = 604800 seconds.
        Assert.Equal(("新铃铛(7天)", 604800, 60),
            (DropItemTable.Find(399503)!.Name, DropItemTable.Find(399503)!.Seconds, m_HangWidgetStoreTable.Find(399503)!.costDiamond));
        Assert.Empty(TableCheck.Faults(Sprites.Has));

        Press("Delete");
        Answer(Localization.MsgBoxOK);
        // Deleting the pendant has to clear its offers and items from their own files too.
        Assert.All((string[])["HangWidget", "HangWidgetStore", "DropItem"], static table => Assert.DoesNotContain("新铃铛", File.ReadAllText(Made(table))));
        Assert.Null(DropItemTable.Find(399503));
    }

    [Theory]
    [InlineData("WidgetTab")]
    [InlineData("ItemTab")]
    public void The_games_own_rows_stay_since_stores_and_draws_name_them(string tab)
    {
        (int pendants, int items) = (HangWidgetTable.Count, DropItemTable.Count);
        m_Editor.Owner.FindBelow(tab)!.Get<Toggle>()!.IsOn = true;
        Press("Delete");
        Answer(Localization.MsgBoxOK);
        Assert.Contains("不能删除", Message);
        Assert.Equal((pendants, items), (HangWidgetTable.Count, DropItemTable.Count));
    }

    [Fact]
    public void Edits_that_are_not_saved_leave_the_table_as_it_was()
    {
        HangWidgetInfo[] before = [.. HangWidgetTable];
        // On its way to 39950 the ID is for a moment that of another row, which must not be
        // changed by the later typing.
        Set("Id", $"{before[1].Id}");
        Set("Id", "39950");
        Set("RopeWidth", "wide");
        Assert.Equal("无法读取", Line("RopeWidth").m_InfoTxt.Value);
        Set("RopeIndexArray", "1|5|9");
        Assert.Equal("与RopeCountArray长度不一致", Line("RopeIndexArray").m_InfoTxt.Value);
        // Two lines still show faults, so this Save must write nothing; the missing file at the
        // end proves it.
        Press("Save");
        Press("Restore");
        Answer(Localization.MsgBoxOK);
        Assert.Equal(before, HangWidgetTable);
        Assert.False(File.Exists(Made("HangWidget")));
    }

    [Fact]
    public void Edits_are_lost_only_knowingly()
    {
        MakerBar bar = m_Editor.m_ParamUIs.Owner.GetBelow<MakerBar>()!;
        Set("HandleSize", "0.8");
        Set("RopeWidth", "wide");
        Set("Charm", "20");
        Assert.Equal("无法读取", Line("RopeWidth").m_InfoTxt.Value);

        Type(bar.m_IdOrName, "");
        Type(bar.m_IdOrName, HangWidgetTable[3].Name);
        // Entry 1 of the filtered rows is HangWidgetTable[3], as the end of the test shows.
        // Choosing it would drop the edits, so a question comes first.
        bar.m_Rows.Value = 1;
        Answer(Localization.MsgBoxCancel);
        Assert.False(UILobby.MayQuit());
        Answer(Localization.MsgBoxConsidering);
        // Cancelling keeps even the text that couldn't be read, so one can go on mending it.
        Assert.Equal(("0.8", "wide", "20"), (Line("HandleSize").m_Value.Value, Line("RopeWidth").m_Value.Value, Line("Charm").m_Value.Value));

        bar.m_Rows.Value = 1;
        Answer(Localization.MsgBoxOK);
        Assert.Equal(HangWidgetTable[3].Name, Line("Name").m_Value.Value);
        Assert.True(UILobby.MayQuit());
    }

    [Theory]
    [InlineData("777")]
    [InlineData("many")]
    public void Closing_the_window_asks_for_a_value_that_is_still_being_typed(string typed)
    {
        // Type isn't used here since it would end the edit with Blur. Readable or not, the value
        // counts as unsaved.
        Line("Charm").m_Value.Focus();
        Line("Charm").m_Value.Value = typed;
        Assert.False(UILobby.MayQuit());
        Answer(Localization.MsgBoxConsidering);
        Assert.Equal(typed, Line("Charm").m_Value.Value);
    }

    [Fact]
    public void A_pendant_finds_its_offers_and_items_whatever_it_is_called()
    {
        HangWidgetInfo pendant = HangWidgetTable[^1];
        Type(m_Editor.m_ParamUIs.Owner.GetBelow<MakerBar>()!.m_IdOrName, pendant.Name);
        // Another's name has this one in it, and comes first.
        Set("Name", HangWidgetTable[0].Name[1..]);
        Press("Save");
        Answer(Localization.MsgBoxOK);
        Assert.Equal((pendant.Id, pendant.Id), (m_Editor.m_StoreUIs.m_Info!.HangWidgetID, m_Editor.m_DropItemUIs.m_Info!.TypeId));
    }

    [Fact]
    public void A_trial_shows_the_edited_pendant_and_leads_back()
    {
        Set("Id", "39950");
        Press("Trial");
        Until("the snake wears it", static () => PlayerController.Inst is { SlitherBody: { Visible: true, HangWidgetID: 39950, SkinID: 10103 } });
        Wait(2);
        Scenes.GetAll<InGameBackToLobbyUI>().Single(static button => button.Owner.Active).OnButtonClicked();
        Until("the editor is back", () => InGameScene.Inst == null && m_Editor.Owner.Active);
        Assert.Equal("39950", Line("Id").m_Value.Value);

        Press("Trial");
        Until("the second trial runs", static () => PlayerController.Inst is { SlitherBody.Visible: true });
        // This trial isn't left by its button. Asking to close is what brings the editor back,
        // with its question, and the unsaved ID is still there.
        Assert.False(UILobby.MayQuit(), "the pendant isn't saved");
        Until("the editor is back", () => InGameScene.Inst == null && m_Editor.Owner.Active);
        Answer(Localization.MsgBoxConsidering);
        Assert.Equal("39950", Line("Id").m_Value.Value);
    }
}
