namespace LightUI;

/// <summary>Values by name, as screens hand them to the binders of their templates. It holds no lists yet.</summary>
[Unbuilt]
public class CommonDataCollection
{
    readonly Dictionary<string, DataItem> m_Table = [];

    /// <summary>Reading an item that is missing makes it.</summary>
    public DataItem this[string name]
    {
        get
        {
            if (!m_Table.TryGetValue(name, out DataItem? item)) m_Table[name] = item = new DataItem();
            return item;
        }
        set => m_Table[name] = value;
    }
}
