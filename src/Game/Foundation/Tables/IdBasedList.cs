using System.Collections.Concurrent;

namespace Game;

/// <summary>
/// Rows in the order of their table, also found by id. Of rows that share an id the first counts. Only
/// <see cref="UpdateItem"/> and <see cref="DeleteItem"/> change what is found; other changes must come before the first look-up.
/// Any thread may look up.
/// </summary>
public class IdBasedList<T> : List<T> where T : IdBased, new()
{
    readonly ConcurrentDictionary<int, T> m_Invented = [];
    ConcurrentDictionary<int, T>? cacheDictionary;

    public T Last => this[^1];

    /// <summary>Null for an id without a row, whoever has asked for it before.</summary>
    public T? Find(int id) => ById().GetValueOrDefault(id);

    /// <summary>Never null: an id without a row gets one of default values, the same each time, which isn't part of the list.</summary>
    public T Get(int id) => Find(id) ?? m_Invented.GetOrAdd(id, static key => new T { Id = key });

    public void UpdateItem(T item)
    {
        int index = ById().TryGetValue(item.Id, out T? old) ? IndexOf(old) : -1;
        ById()[item.Id] = item;
        if (index < 0) Add(item);
        else this[index] = item;
    }

    /// <summary>Removes the row that is found by this one's id.</summary>
    public void DeleteItem(T item)
    {
        if (ById().Remove(item.Id, out T? found)) Remove(found);
    }

    ConcurrentDictionary<int, T> ById()
    {
        if (cacheDictionary != null) return cacheDictionary;
        ConcurrentDictionary<int, T> made = new(concurrencyLevel: 1, Count);
        foreach (T item in this)
            if (!made.TryAdd(item.Id, item)) Debugger.LogWarning($"Duplicate Key:{item.Id}");
        return cacheDictionary = made;
    }
}
