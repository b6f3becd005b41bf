namespace Game;

/// <summary>The controls above a form: a filter, the list of the table's rows, and the buttons.</summary>
public class MakerBar : Component
{
    public InputField m_IdOrName;
    public Dropdown m_Rows;
    public Button m_Save, m_Delete;
}

/// <summary>One table in the pendant editor: which of its rows are listed and selected, and the questions before one is saved or deleted.</summary>
sealed class MakerTable<T> where T : IdBased, new()
{
    readonly MakerBar m_Bar;
    readonly MakerForm<T> m_Form;
    readonly Func<IEnumerable<T>> m_Saved;
    readonly Predicate<T> m_IsListed;
    List<T> m_Rows = [];
    string m_Filter = "";

    /// <param name="saved">The whole table, without what is only being edited.</param>
    /// <param name="isListed">Which of its rows are for this form; all, if it is left out.</param>
    public MakerTable(MakerForm<T> form, Func<IEnumerable<T>> saved, Predicate<T>? isListed = null)
    {
        m_Bar = form.Owner.GetBelow<MakerBar>(inactiveToo: true)!;
        m_Form = form;
        m_Saved = saved;
        m_IsListed = isListed ?? (static _ => true);
        m_Bar.m_IdOrName.EditEnded.Add(Filter, form);
        m_Bar.m_Rows.ValueChanged.Add(Choose, form);
        m_Bar.m_Save.Clicked.Add(Save, form);
        m_Bar.m_Delete.Clicked.Add(Delete, form);
    }

    /// <summary>In the first two {0} is the selected row's name, and {1} its id.</summary>
    public required string AskToChange { get; init; }
    public required string SameName { get; init; }
    public required string AskToDelete { get; init; }

    /// <summary>These two write, and answer whether they could.</summary>
    public required Func<T, bool> Commit { get; init; }
    public required Func<T, bool> Remove { get; init; }
    public Action<T>? OnSelected { get; init; }

    public T? Selected => m_Form.m_Info;

    /// <summary>Selects the first wanted row, or else the first that the filter leaves. The wanted ones are listed whatever the filter says.</summary>
    public void GoTo(string filter, Predicate<T> isWanted)
    {
        List(filter, isWanted);
        if ((m_Rows.Find(isWanted) ?? m_Rows.FirstOrDefault()) is { } row) Select(row);
    }

    /// <summary>Goes there for another table's sake, and not away from edits.</summary>
    public void Follow(string filter, Predicate<T> isWanted)
    {
        if (!m_Form.IsEdited) GoTo(filter, isWanted);
    }

    public void Restore()
    {
        if (Selected is { } row) TurnTo(row);
    }

    static string NameOf(T row) => (string)typeof(T).GetField("Name")!.GetValue(row)!;

    static bool Fits(T row, string filter) => $"{row.Id}".Contains(filter.Trim()) || NameOf(row).Contains(filter.Trim());

    void List(string filter, Predicate<T> isWanted)
    {
        m_Bar.m_IdOrName.SetSilently(m_Filter = filter);
        m_Rows = [.. m_Saved().Where(row => isWanted(row) || m_IsListed(row) && Fits(row, filter))];
        m_Bar.m_Rows.SetOptions(m_Rows.Select(NameOf));
    }

    void Select(T row)
    {
        m_Bar.m_Rows.SetSilently(m_Rows.IndexOf(row));
        m_Form.SetDataInfo(row);
        OnSelected?.Invoke(row);
    }

    /// <summary>Told whenever the field is left. A row with edits stays selected.</summary>
    void Filter(string filter)
    {
        if (filter == m_Filter) return;
        if (!m_Form.IsEdited)
        {
            GoTo(filter, row => row == Selected && Fits(row, filter));
            return;
        }
        List(filter, row => row == Selected);
        m_Bar.m_Rows.SetSilently(m_Rows.IndexOf(Selected!));
    }

    void Choose(int index)
    {
        m_Bar.m_Rows.SetSilently(m_Rows.IndexOf(Selected!));
        TurnTo(m_Rows[index]);
    }

    void TurnTo(T row)
    {
        if (m_Form.IsEdited) DeskTool.Ask($"放弃对{NameOf(Selected!)}的修改？", () => Select(row));
        else Select(row);
    }

    void Save()
    {
        if (m_Form is not { m_Info: { } selected, m_InfoClone: { } edited }) return;
        if (!m_Form.IsSound) DeskTool.Tip("请先改正有提示的项");
        else if (edited.Id != selected.Id && NameOf(edited) == NameOf(selected))
            DeskTool.Ask(StringUtility.Format(SameName, NameOf(selected), selected.Id), null);
        // A new id may be another row's.
        else if (m_Saved().FirstOrDefault(row => row.Id == edited.Id) is { } old) DeskTool.Ask(StringUtility.Format(AskToChange, NameOf(old)), Write);
        else Write();

        void Write()
        {
            if (Commit(edited)) GoTo(m_Filter, row => row.Id == edited.Id);
        }
    }

    void Delete()
    {
        if (m_Form.m_InfoClone is not { } edited) return;
        DeskTool.Ask(AskToDelete, () =>
        {
            if (Remove(edited)) GoTo("", static _ => false);
        });
    }
}
