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
    readonly Func<IEnumerable<T>> m_Listed;
    List<T> m_Rows = [];

    public MakerTable(MakerForm<T> form, Func<IEnumerable<T>> listed)
    {
        (m_Bar, m_Form, m_Listed) = (form.Owner.GetBelow<MakerBar>(inactiveToo: true)!, form, listed);
        m_Bar.m_IdOrName.EditEnded.Add(_ => Refill(), form);
        m_Bar.m_Rows.ValueChanged.Add(Select, form);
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

    /// <summary>Before the table is read: it is to hold only what is saved.</summary>
    public Action? OnRefill { get; init; }

    /// <summary>Of the row that is selected, or is to be.</summary>
    public string SelectedName { get; set; } = "";

    public T? Selected => m_Form.m_Info;

    public void Find(string name)
    {
        m_Bar.m_IdOrName.SetSilently(SelectedName = name);
        Refill();
    }

    public void Refill()
    {
        OnRefill?.Invoke();
        string filter = m_Bar.m_IdOrName.Value.Trim();
        m_Rows = [.. m_Listed().Where(row => $"{row.Id}".Contains(filter) || NameOf(row).Contains(filter))];
        m_Bar.m_Rows.SetOptions(m_Rows.Select(NameOf));
        Select(Math.Max(m_Rows.FindIndex(row => NameOf(row) == SelectedName), 0));
    }

    static string NameOf(T row) => (string)typeof(T).GetField("Name")!.GetValue(row)!;

    void Select(int index)
    {
        if (index >= m_Rows.Count) return;
        m_Bar.m_Rows.SetSilently(index);
        SelectedName = NameOf(m_Rows[index]);
        m_Form.SetDataInfo(m_Rows[index]);
        OnSelected?.Invoke(m_Rows[index]);
    }

    void Save()
    {
        if (m_Form is not { m_Info: { } selected, m_InfoClone: { } edited }) return;
        if (!m_Form.IsSound) DeskTool.Tip("请先改正有提示的项");
        else if (edited.Id != selected.Id && NameOf(edited) == NameOf(selected))
            DeskTool.Ask(StringUtility.Format(SameName, NameOf(selected), selected.Id), null);
        // A new id may be another row's.
        else if ((edited.Id == selected.Id ? selected : Saved(edited.Id)) is { } old) DeskTool.Ask(StringUtility.Format(AskToChange, NameOf(old)), Write);
        else Write();

        void Write()
        {
            if (!Commit(edited)) return;
            SelectedName = NameOf(edited);
            if (!SelectedName.Contains(m_Bar.m_IdOrName.Value.Trim())) m_Bar.m_IdOrName.SetSilently("");
            Refill();
        }
    }

    T? Saved(int id)
    {
        OnRefill?.Invoke();
        return ((IEnumerable<T>)ExcelManager.TableOf(typeof(T))!.GetValue(null)!).FirstOrDefault(row => row.Id == id);
    }

    void Delete()
    {
        if (m_Form.m_InfoClone is not { } edited) return;
        DeskTool.Ask(AskToDelete, () =>
        {
            if (Remove(edited)) Find("");
        });
    }
}
