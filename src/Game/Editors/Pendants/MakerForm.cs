using System.Reflection;

namespace Game;

/// <summary>A form that edits a working copy of one row. A value that can't be read is hinted at, and leaves its column as it was.</summary>
public abstract class MakerForm<T> : Component where T : IdBased, new()
{
    /// <summary>How a column is shown and read, where that is not as its table writes it.</summary>
    protected sealed record Column(string Name, Func<T, string>? Hint = null)
    {
        public Func<T, string>? Show { get; init; }
        public Func<string, object>? Read { get; init; }
        public Func<IEnumerable<string>>? Choices { get; init; }

        public FieldInfo Field => typeof(T).GetField(Name)!;

        public static implicit operator Column(string name) => new(name);
    }

    public SceneObject m_Fields;
    public MakerPValueItem m_Field;

    /// <summary>The table's own row, and what the form has made of it.</summary>
    [NonSerialized] public T? m_Info, m_InfoClone;

    /// <summary>What was typed into columns that can't have it. It stays there until it is mended.</summary>
    readonly Dictionary<string, string> m_Rejected = [];

    /// <summary>Every value could be read, and they fit together.</summary>
    public virtual bool IsSound => m_Rejected.Count == 0;

    /// <summary>There is something to save, or to mend first.</summary>
    public bool IsEdited => m_Rejected.Count > 0 || m_Info != null
        && Array.Exists(typeof(T).GetFields(), column => CSVWriter.Cell(column, m_Info) != CSVWriter.Cell(column, m_InfoClone!));

    protected abstract Column[] Lines { get; }

    public static T CloneEditInfo(T row) => Columns.Copy<T>(row);

    public virtual void SetDataInfo(T row)
    {
        (m_Info, m_InfoClone) = (row, CloneEditInfo(row));
        m_Rejected.Clear();
        Draw();
    }

    protected static Column Date(string name) => new(name, row => $"{typeof(T).GetField(name)!.GetValue(row)}")
    {
        Show = row => Columns.TimeText((int)typeof(T).GetField(name)!.GetValue(row)!),
        Read = static text => Columns.Time(text),
    };

    /// <summary>The working copy has changed.</summary>
    protected virtual void OnEdited() { }

    protected virtual void Draw() => m_Fields.Fill(m_Field, Lines, (item, column) =>
    {
        T row = m_InfoClone!;
        string? rejected = m_Rejected.GetValueOrDefault(column.Name);
        item.Show(column.Name, rejected ?? column.Show?.Invoke(row) ?? Values.Text(column.Field.GetValue(row)),
            rejected != null ? "无法读取" : column.Hint?.Invoke(row) ?? "", column.Choices?.Invoke().ToList(), text => Edit(column, text));
    });

    void Edit(Column column, string text)
    {
        try
        {
            object? value = column.Read != null ? column.Read(text) : Values.Parse(text, column.Field.FieldType);
            if (value is float number && !float.IsFinite(number)) throw new FormatException();
            column.Field.SetValue(m_InfoClone, value);
            m_Rejected.Remove(column.Name);
            OnEdited();
        }
        catch (Exception error) when (error is FormatException or OverflowException or IndexOutOfRangeException) { m_Rejected[column.Name] = text; }
        Draw();
    }
}
