namespace LightUI;

/// <summary>
/// What screens hand to the binders of their templates: values by name, and apart from those a list, whose items hold a collection for
/// each row. Reading an item that is missing makes it. Views know a row by the identity of its collection.
/// </summary>
public class CommonDataCollection
{
    /// <summary>The highest index to which reading or writing grows the list.</summary>
    public const int MaxCount = 65535;

    Dictionary<string, DataItem>? m_Table;
    List<DataItem>? m_List;
    ArrayWrapper? m_ArrayWrapper;

    Dictionary<string, DataItem> Table => m_Table ??= [];
    List<DataItem> List => m_List ??= new(32);

    /// <summary>Writing shares the item with whoever else holds it.</summary>
    public DataItem this[string name]
    {
        get => Table.TryGetValue(name, out DataItem? item) ? item : Table[name] = new DataItem();
        set => Table[name] = value;
    }

    /// <summary>Writing copies the item's value.</summary>
    public DataItem this[int index]
    {
        get
        {
            while (index <= MaxCount && List.Count <= index) List.Add(new DataItem());
            return List[index];
        }
        set => this[index].val = value.val;
    }

    public int ArraySize => m_List?.Count ?? 0;
    public ArrayWrapper Array => m_ArrayWrapper ??= new ArrayWrapper(this);

    /// <summary>A collection of one value; <see cref="With"/> adds more.</summary>
    public static CommonDataCollection Of(string name, object? value) => new CommonDataCollection().With(name, value);

    /// <summary>A row for each of these things, which it holds under this name.</summary>
    public static ArrayWrapper Rows<T>(string name, IEnumerable<T>? items) => Rows(items, item => Of(name, item));

    public static ArrayWrapper Rows<T>(IEnumerable<T>? items, Func<T, CommonDataCollection> rowOf)
    {
        ArrayWrapper rows = new CommonDataCollection().Array;
        foreach (T item in items ?? []) rows.Add(rowOf(item));
        return rows;
    }

    public CommonDataCollection With(string name, object? value)
    {
        this[name] = new DataItem { val = value };
        return this;
    }

    /// <summary>The value of a name; it throws where that is of another kind.</summary>
    public T Get<T>(string name) => (T)this[name].val!;

    public void Remove(string name) => m_Table?.Remove(name);

    public void Clear()
    {
        m_Table?.Clear();
        m_List?.Clear();
    }

    /// <summary>The list of a collection, as rows travel to views. Adding and merging share the items.</summary>
    public class ArrayWrapper(CommonDataCollection target)
    {
        public CommonDataCollection Target => target;
        public int Count => target.ArraySize;

        public DataItem this[int index] { get => target[index]; set => target[index] = value; }

        public void Add(DataItem item) => target.List.Add(item);
        public void Remove(int start, int count) => target.m_List?.RemoveRange(start, count);
        public void Clear() => target.m_List?.Clear();
        public void Reverse() => target.m_List?.Reverse();

        /// <summary>Inserts all rows of another list, at the end when <paramref name="start"/> is negative.</summary>
        public void Merge(ArrayWrapper rhs, int start)
        {
            if (rhs.Target.m_List is { } rows) target.List.InsertRange(start < 0 ? Count : start, rows);
        }
    }
}
