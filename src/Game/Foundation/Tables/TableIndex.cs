namespace Game;

/// <summary>
/// Finds what stands in a table by another key than the row's id, in the table's order.
/// It is built on first use, and again when the table was replaced.
/// </summary>
public sealed class TableIndex<TRow, TKey, TValue>(Func<List<TRow>> table, Func<TRow, TKey> key, Func<TRow, TValue> value) where TKey : notnull
{
    List<TRow>? m_Table;
    Dictionary<TKey, List<TValue>> m_Found = [];

    /// <summary>Null for none. The list is shared: don't change it.</summary>
    public List<TValue>? Find(TKey wanted)
    {
        if (m_Table != table())
        {
            m_Table = table();
            m_Found = m_Table.GroupBy(key, value).ToDictionary(static group => group.Key, static group => group.ToList());
        }
        return m_Found.GetValueOrDefault(wanted);
    }
}
