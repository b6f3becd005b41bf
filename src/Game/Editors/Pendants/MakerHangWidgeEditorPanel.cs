/*
 * Joins four forms to four tables and carries each save or deletion to the config files and then
 * to the tables in memory. Selecting a pendant moves the other three tables to its offer, group
 * and item and tells the preview. Saves and deletions end in Change, which touches memory only
 * after the files were saved. A pendant's own changes also pass through WithoutEdits, because its
 * form keeps an unsaved copy in the live table that has to be out of the way first.
 */
using static Game.LocalResources;

namespace Game;

/// <summary>Edits the four tables of pendants: themselves, their offers, groups and items. A table changes only once its file has.</summary>
public class MakerHangWidgeEditorPanel : UIEventListener, IUnsavedWork, IExample
{
    public enum Form { ParamUIs, GroupUIs, StoreUIs, DropItemUIs }

    const string c_PathKey = "HangWidgeMakerConfigPath", c_SelectedKey = "HangWidgeMakerSelectHWName";

    public MakerHangWidgetParamUI m_ParamUIs;
    public MakerHangWidgetStoreUI m_StoreUIs;
    public MakerHangWidgetGroupUI m_GroupUIs;
    public MakerHangWidgetDropItemUI m_DropItemUIs;

    /// <summary>Which of the four forms is shown.</summary>
    public UIState<Form> m_Forms;
    public InputField m_ConfigPath;

    MakerTable<HangWidgetInfo> m_Widgets;
    MakerTable<HangWidgetStoreInfo> m_Offers;
    MakerTable<HangWidgetGroupTable> m_Groups;
    MakerTable<DropItem> m_Items;

    /// <summary>
    /// Read anew for each write, so a changed folder counts from the next save on. A field that
    /// yields no folder falls back to the client's config path.
    /// </summary>
    string m_ConfigPathStr => EditorConfigPath.AsFolder(m_ConfigPath.Value) is { Length: > 0 } typed ? typed : EditorConfigPath.m_ClientConfigPath;

    public bool HasUnsavedWork => m_ParamUIs.IsEdited || m_GroupUIs.IsEdited || m_StoreUIs.IsEdited || m_DropItemUIs.IsEdited;
    public string LeaveQuestion => "放弃还没保存的修改？";

    IEnumerable<ExampleState> IExample.States => [new("item", () => Owner.FindBelow("ItemTab")!.Get<Toggle>()!.IsOn = true)];

    public void ShowForm(Form form, bool on)
    {
        if (on) m_Forms.State = form;
    }

    public void RestoreHangWidgeParam() => m_Widgets.Restore();

    public void ConfigPathChange()
    {
        Store.Set(c_PathKey, m_ConfigPath.Value);
        Store.Flush();
    }

    /// <summary>
    /// The pendants' table is made last and moved only then, because OnWidgetSelected uses the
    /// other three.
    /// </summary>
    protected override void OnStart()
    {
        m_ConfigPath.SetSilently(Store.Get(c_PathKey, ""));
        m_Offers = new(m_StoreUIs, static () => m_HangWidgetStoreTable)
        {
            AskToChange = "确定修改{0}挂件礼包的参数？", SameName = "正在保存ID{1}的新挂件礼包，但{0}的挂件礼包名重复了！", AskToDelete = "确定删除此ID的挂件礼包吗？",
            Commit = row => Put(row), Remove = row => Delete(row),
        };
        // Ids up to and including 200 are listed. Selecting a group redraws the pendant form,
        // whose group column takes its names from this table.
        m_Groups = new(m_GroupUIs, static () => LocalResources.HangWidgetGroupTable, static group => group.Id <= HangWidgeMaker.LastGroup)
        {
            AskToChange = "确定修改{0}挂件主题的参数？", SameName = "正在保存ID{1}的挂件主题，但{0}的挂件主题名重复了！",
            AskToDelete = "确定删除此ID的主题吗？（注意删除前请先修改该主题的挂件到别的主题）",
            Commit = row => Put(row), Remove = row => Delete(row), OnSelected = _ => m_ParamUIs.InitHangWidgetGroup(),
        };
        m_Items = new(m_DropItemUIs, static () => DropItemTable, static item => item.Type == DropItemType.HangWidget)
        {
            AskToChange = "确定修改{0}的参数？", SameName = "正在保存物品{0}，但{0}物品名重复了！", AskToDelete = "确定删除此ID的物品吗？",
            Commit = row => Put(row), Remove = row => Delete(row),
        };
        // Lists SavedRows instead of the live table, so the form's unsaved copy never appears as a
        // row.
        m_Widgets = new(m_ParamUIs, () => m_ParamUIs.SavedRows)
        {
            AskToChange = "确定修改{0}的参数？", SameName = "正在保存ID{1}的新挂件，但{0}的挂件名重复了！", AskToDelete = "确定删除此ID的挂件吗？",
            Commit = SaveWidget, Remove = DeleteWidget, OnSelected = OnWidgetSelected,
        };
        string last = Store.Get(c_SelectedKey, "");
        m_Widgets.GoTo("", widget => widget.Name == last);
    }

    /// <summary>
    /// The tables are static and outlast this panel, so an unsaved copy would otherwise stay in
    /// them.
    /// </summary>
    protected override void OnDestroyed() => m_ParamUIs.TakeBack();

    void OnWidgetSelected(HangWidgetInfo widget)
    {
        Store.Set(c_SelectedKey, widget.Name);
        m_Offers.Follow(widget.Name, offer => offer.HangWidgetID == widget.Id);
        m_Groups.Follow(LocalResources.HangWidgetGroupTable.Find(widget.HangWidgetGroupID)?.Name ?? "", group => group.Id == widget.HangWidgetGroupID);
        m_Items.Follow(widget.Name, item => item.Type == DropItemType.HangWidget && item.TypeId == widget.Id);
        HangWidgeMaker.OnEditParamChanged.Raise(widget.Id);
    }

    /// <summary>
    /// An id equal to the selected one writes just that row; any other id counts as a new pendant
    /// and brings its offers and items. With 12 selected, saving 12 writes one row, while saving 13
    /// writes up to eleven: the pendant, five offers and five items.
    /// </summary>
    bool SaveWidget(HangWidgetInfo widget) => WithoutEdits(() =>
    {
        IdBased[] rows = [widget];
        // The iterator runs while the array is being filled, so its errors are reported here, and
        // then nothing is written.
        return DeskTool.Try(() => rows = [widget, .. widget.Id == m_Widgets.Selected?.Id ? [] : AutoAddStoreAndDropItem(widget)]) && Put(rows);
    });

    /// <summary>
    /// Offers and items go with their pendant in one save. The rows are gathered into an array
    /// before any is deleted, so the tables aren't changed while they are searched.
    /// </summary>
    bool DeleteWidget(HangWidgetInfo widget) => WithoutEdits(() => Delete(
    [
        widget, .. m_HangWidgetStoreTable.Where(offer => offer.HangWidgetID == widget.Id),
        .. DropItemTable.Where(item => item.Type == DropItemType.HangWidget && item.TypeId == widget.Id),
    ]));

    /// <summary>Changes the table as it was before the edits, which are shown again if that fails.</summary>
    bool WithoutEdits(Func<bool> change)
    {
        // Has to come before the change: taken back afterwards, the displaced row would overwrite
        // the one just saved.
        m_ParamUIs.TakeBack();
        bool done = change();
        if (!done) m_ParamUIs.ShowLive();
        return done;
    }

    /// <summary>The offers and items that a new pendant lacks. What isn't derived from it is as the selected ones have it.</summary>
    IEnumerable<IdBased> AutoAddStoreAndDropItem(HangWidgetInfo widget)
    {
        const int Terms = 5, CheapestQuality = 1;
        // A copy, so that the assignments below leave the selected item as it is.
        DropItem item = Columns.Copy<DropItem>(m_Items.Selected ?? new());
        item.Id = widget.Id;
        item.Name = widget.Name;
        item.Icon = widget.Icon;
        item.Type = DropItemType.HangWidget;
        item.Tips = SkillTable.Find(widget.SkillID)?.DescObtain ?? "此挂件技能ID配置有错";
        foreach (Term term in Term.OfPendants.Take(Terms))
        {
            HangWidgetStoreInfo offer = term.PendantOffer(widget.Id, widget.Name, CheapestQuality);
            offer.costCoin = m_Offers.Selected?.costCoin ?? 0;
            // Offer and item are looked up separately, both by the offer's id, so a pendant that
            // has one of them gets just the other.
            if (!m_HangWidgetStoreTable.Exists(row => row.Id == offer.Id)) yield return offer;
            if (!DropItemTable.Exists(row => row.Id == offer.Id)) yield return term.Item(item);
        }
    }

    bool Put(params IdBased[] rows) => Change(rows, nameof(IdBasedList<>.UpdateItem), "已保存", sheets =>
    {
        Columns.Check(rows);
        sheets.ExcelWriteDatas(m_ConfigPathStr, rows);
    });

    bool Delete(params IdBased[] rows) => Change(rows, nameof(IdBasedList<>.DeleteItem), "已删除", sheets => sheets.ExcelDeleteRows(m_ConfigPathStr, rows));

    /// <summary>
    /// Returns false, with the tables untouched, if preparing or saving the sheets fails. Each row
    /// finds its table by its own runtime type, which lets one call mix pendants, offers and items.
    /// </summary>
    static bool Change(IdBased[] rows, string tableMethod, string done, Action<ExcelManager> change)
    {
        ExcelManager sheets = new();
        if (!DeskTool.Try(() => change(sheets)) || !DeskTool.Try(sheets.Save)) return false;
        foreach (IdBased row in rows)
        {
            object table = ExcelManager.TableOf(row.GetType())!.GetValue(null)!;
            table.GetType().GetMethod(tableMethod)!.Invoke(table, [row]);
        }
        DeskTool.Tip(done);
        return true;
    }
}
