/*
 * Each Execute method gives Run a generator that makes rows in memory from one input table, or
 * from the season's awards. Run shows the wait, generates after a short delay, asks what to do
 * with rows that differ from those in the tables, and only then lets Write store them. Make is the
 * common path for input tables: it reads the lines, calls a LookRows method for each and checks
 * the ids. Wrong input is thrown as a FormatException and ends the run before Write. The servers'
 * folder is a static path that RefConfigPath must have set before a run.
 */
using System.Diagnostics;
using static Game.EditorConfigPath;

namespace Game;

/// <summary>Turns the input tables into rows of the game's tables and the servers'. A run writes all that it has made, or nothing.</summary>
public class ConfigMakerUI : UIEventListener
{
    const string c_ServerPathKey = "ConfigMakerServerDataPath";

    /// <summary>Long enough for the wait to be seen.</summary>
    const float c_Delay = .2f;

    public GenerateTable m_Inputs;
    public InputField m_ClientDataPath, m_ServerDataPath, m_PTokenSeason, m_HWGroupID, m_HWGroupName, m_HWGroupUpFrameTime, m_HWGroupDownFrameTime;

    public void ServerDataPathChange()
    {
        // Stored first, because RefConfigPath fills the field and the path from the store again.
        Store.Set(c_ServerPathKey, m_ServerDataPath.Value);
        RefConfigPath();
    }

    public void RefConfigPath()
    {
        m_ClientDataPath.SetSilently(m_ClientConfigPath);
        m_ServerDataPath.SetSilently(Store.Get(c_ServerPathKey, ""));
        // The field shows the text as it was typed, while the path gets forward slashes and a
        // closing one: tables\live becomes tables/live/. The closing slash matters, since file
        // names are simply appended.
        m_ServerConfigPath = AsFolder(m_ServerDataPath.Value);
    }

    public void OpenClientConfigPath() => OpenDirectory(m_ClientConfigPath);
    public void OpenServertConfigPath() => OpenDirectory(m_ServerConfigPath);

    public void ExecuteDecorations() => Run(() => Make<Decoration_Info>(m_Inputs.m_Decorations_Input, LookRows.Decoration));
    public void ExecuteBodys() => Run(() => Make<Bodys_Info>(m_Inputs.m_Bodys_Input, LookRows.Body));
    public void ExecuteSkins() => Run(() => Make<Skins_Info>(m_Inputs.m_Skins_Input, LookRows.Skin));
    public void ExecuteHangWidget() => Run(MakePendants);
    public void ExecuteHeadIcon() => Run(() => Make<HeadIcon_Info>(m_Inputs.m_HeadIcon_Input, LookRows.HeadIcon), m_server_head_icon);
    public void ExecuteBubbleBox() => Run(() => Make<Bubble_Info>(m_Inputs.m_Bubble_Input, LookRows.Bubble), m_server_bubble_box);
    public void ExecuteHeadBox() => Run(() => Make<HeadBox_Info>(m_Inputs.m_HeadBox_Input, LookRows.HeadBox), m_server_head_box);

    public void ExecutePToken()
    {
        // Refusing seasons below 1 also keeps out -1, which marks the levels that belong to every
        // season.
        if (!int.TryParse(m_PTokenSeason.Value, out int season) || season < 1) DeskTool.Tip("输入新赛季");
        else if (LookRows.LevelsOf(season).Count == 0) DeskTool.Tip($"PTokenAwardNew表里没有{season}赛季的数据");
        else Run(() => [LookRows.SeasonPreview(season)]);
    }

    protected override void OnCreated() => RefConfigPath();

    /// <param name="serverTable">Where the servers keep the terms of the items among the rows, if they do.</param>
    void Run(Func<List<IdBased>> generator, string? serverTable = null)
    {
        UILobby.Current?.ShowWait(false);
        this.After(c_Delay, () =>
        {
            // Rows may name a drawing that was added just now, and the next run may build on the rows of this one.
            EditorStage.ShowWhatWasMade();
            List<IdBased> rows = [];
            // The generator only makes rows, so stopping here leaves the tables as they were.
            if (!DeskTool.Try(() => rows = generator())) return;
            UILobby.Current?.HideWait();
            List<IdBased> mended = rows.FindAll(IsMended);
            // Without mended rows there is nothing to ask. Otherwise the first answer writes all
            // rows, and the second leaves out the mended ones, so that the table keeps its own.
            if (mended.Count == 0) Finish(rows);
            else
                UILobby.Current?.ShowMessageBoxYesNo($"已有{mended.Count}行和输入表不一样，例如{mended[0].Id}。\n保留它们，还是用输入表的覆盖？", "覆盖", "保留",
                    Localization.MsgBoxTitle, () => Finish(rows), () => Finish([.. rows.Except(mended)]), false);
        }, real: true);

        void Finish(List<IdBased> rows)
        {
            // This may run from an answer in the message box, after the Try around the generator
            // has ended, so writing needs its own.
            if (!DeskTool.Try(() => Write(rows, serverTable))) return;
            EditorStage.ShowWhatWasMade();
            DeskTool.Tip("执行完成");
        }
    }

    /// <summary>Whether the table has another row in its place, which was mended in the pendant editor or by hand. Groups are counted anew each time.</summary>
    static bool IsMended(IdBased row) => row is not HangWidgetGroupTable
        && (ExcelManager.TableOf(row.GetType())?.GetValue(null) as IEnumerable<IdBased>)?.FirstOrDefault(old => old.Id == row.Id) is { } old
        && Array.Exists(row.GetType().GetFields(), column => CSVWriter.Cell(column, old) != CSVWriter.Cell(column, row));

    /// <param name="besides">Rows of the same run, which the new ones may name.</param>
    static List<IdBased> Make<T>(DynamicTextAsset input, Func<T, IEnumerable<IdBased>> generator, params IdBased[] besides) where T : IdBased, new()
    {
        List<IdBased> made = [];
        // The type is part of the key because one line makes rows of several tables with the same
        // number: decoration 12 gives a DecorationInfo 12 and a DropItem 12. The set spans all
        // lines, so an id copied to a second line is caught.
        HashSet<(Type, int)> ids = [];
        foreach ((int line, T row) in GenerateTable.Read<T>(input))
            GenerateTable.AtLine(input, line, () =>
            {
                // The spread runs the generator to its end here. Some are iterators that throw
                // only while they are read, and outside AtLine their errors would lack the line
                // number.
                List<IdBased> rows = [.. generator(row)];
                foreach (IdBased each in rows)
                {
                    if (each.Id <= 0 || !ids.Add((each.GetType(), each.Id))) throw new FormatException($"ID {each.Id} 无效或重复");
                    if (LookRows.IsAnothers(each)) throw new FormatException($"ID {each.Id} 已经有别的用处");
                }
                Columns.Check([.. rows, .. besides]);
                made.AddRange(rows);
            });
        // An input without rows is an error, or the run would report success after writing
        // nothing.
        return made.Count > 0 ? made : throw new FormatException($"{Path.GetFileName(input.m_Name)} 里没有数据");
    }

    List<IdBased> MakePendants()
    {
        // Copies, so that a run that fails or is given up leaves the loaded groups unchanged.
        List<HangWidgetGroupTable> groups = [.. LocalResources.HangWidgetGroupTable.Select(static group => Columns.Copy<HangWidgetGroupTable>(group))];
        // Must come before Make, because the pendants of this run may already name the typed
        // group.
        DefineGroup(groups);
        List<IdBased> made = Make<HangWidget_Info>(m_Inputs.m_HangWidget_Input, input => groups.Exists(group => group.Id == input.HangWidgetGroupID)
            ? LookRows.Pendant(input) : throw new FormatException($"导入挂件中主题ID{input.HangWidgetGroupID}未被定义"), [.. groups]);
        // The new rows stand first and DistinctBy keeps the first of each id, so a pendant that is
        // made again counts once, with its new group.
        List<HangWidgetInfo> pendants = [.. made.OfType<HangWidgetInfo>().Concat(LocalResources.HangWidgetTable).DistinctBy(static pendant => pendant.Id)];
        foreach (HangWidgetGroupTable group in groups)
        {
            // Platform 0 counts on both sides, 2 only here and 1 only for the PC. Pendants with 0,
            // 0 and 2 give 3 here and 2 for the PC, or 3 there in group 1, which gets one more.
            group.HangWidgetCount = pendants.Count(pendant => pendant.HangWidgetGroupID == group.Id && pendant.Platform is 0 or 2);
            group.HangWidgetCountPC = pendants.Count(pendant => pendant.HangWidgetGroupID == group.Id && pendant.Platform is 0 or 1) + (group.Id == 1 ? 1 : 0);
        }
        return [.. made, .. groups];
    }

    /// <summary>The group that is typed in, if there is one.</summary>
    void DefineGroup(List<HangWidgetGroupTable> groups)
    {
        // An empty id, or one of 0 or less, means that no group is defined; text that is no number
        // stops the run.
        if (string.IsNullOrWhiteSpace(m_HWGroupID.Value)) return;
        if (!int.TryParse(m_HWGroupID.Value, out int id)) throw new FormatException("主题ID不是整数");
        if (id <= 0) return;
        HangWidgetGroupTable? group = groups.Find(each => each.Id == id);
        // A new group takes its priority from its id, and keeps the -1 as its end unless a time is
        // typed.
        if (group == null) groups.Add(group = new HangWidgetGroupTable { Id = id, ShowPriority = id, IsCanShow = 1, DownFrameTime = -1 });
        // An empty field says nothing about the group.
        if (!string.IsNullOrWhiteSpace(m_HWGroupName.Value)) group.Name = m_HWGroupName.Value.Trim();
        // A known group keeps its name when the field is empty, so this catches one that never had
        // any.
        if (group.Name == "") throw new FormatException($"主题{id}还没有名字");
        group.UpFrameTime = Time(m_HWGroupUpFrameTime, group.UpFrameTime);
        group.DownFrameTime = Time(m_HWGroupDownFrameTime, group.DownFrameTime);

        static int Time(InputField field, int usual) => string.IsNullOrWhiteSpace(field.Value) ? usual : Columns.Time(field.Value);
    }

    static void Write(List<IdBased> rows, string? serverTable)
    {
        ExcelManager sheets = new();
        // The random shop's lots go to the servers' folder and all other rows to the client's.
        sheets.ExcelWriteDatas(m_ClientConfigPath, rows.Where(static row => row is not rshop_item_Info));
        sheets.ExcelWriteDatas(m_ServerConfigPath, rows.OfType<rshop_item_Info>());
        if (serverTable != null) WriteTerms(sheets, serverTable, rows.OfType<DropItem>());
        // Saved once, after the other steps, so that an exception in one of them comes before the
        // save.
        sheets.Save();
    }

    static void WriteTerms(ExcelManager sheets, string table, IEnumerable<DropItem> items)
    {
        // Combine drops the user's data folder when the servers' path is a full one. With an empty
        // path, head_box.csv lies directly in the data folder.
        string file = Path.Combine(Files.Home, m_ServerConfigPath + table + csv);
        bool isBubble = table == m_server_bubble_box;
        List<string> titles = [isBubble ? "id,time,name" : "id,time,type,name"];
        // Lines that the file already has are kept along with its titles; the titles above serve
        // only a new file.
        OrderedDictionary<int, string> lines = File.Exists(file) ? CSVFileHelper.OpenCSV(file, out titles, 1) : [];
        // A known id has its line replaced. The cells must follow the titles: item 12 with 604800
        // seconds gives 12,604800,0,name, and for bubbles 12,604800,name.
        foreach (DropItem item in items) lines[item.Id] = $"{item.Id},{item.Seconds},{(isBubble ? "" : "0,")}{CSVWriter.Quoted(item.Name)}";
        CSVFileHelper.SaveCSV(lines, titles, file, sheets);
    }

    /// <summary>No shell sees the path, and only a folder is ever opened.</summary>
    static void OpenDirectory(string path)
    {
        // Made absolute, since the client's or servers' path may be relative to the data folder.
        string folder = Path.GetFullPath(Path.Combine(Files.Home, path));
        if (!Directory.Exists(folder))
        {
            DeskTool.Tip("还没有这个文件夹");
            return;
        }
        // The folder is passed as one argument, so spaces in it do no harm. Dispose lets go of the
        // handle and doesn't close the file manager. Win32Exception is what Start throws when
        // xdg-open can't be started.
        try { Process.Start(new ProcessStartInfo("xdg-open", [folder]))?.Dispose(); }
        catch (System.ComponentModel.Win32Exception) { DeskTool.Tell($"没有文件管理器\n{folder}"); }
    }
}
