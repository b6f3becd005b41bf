namespace Game;

/// <summary>
/// A cached look-up: finds what stands in a table by another key than the row's id, in the table's order.
/// It is built on first use, and again when the table was replaced.
/// </summary>
public sealed class TableIndex<TRow, TKey, TValue>(Func<List<TRow>> table, Func<TRow, TKey> key, Func<TRow, TValue> value) where TKey : notnull
{
    List<TRow>? m_Table;
    Dictionary<TKey, List<TValue>> m_Found = [];

    /// <summary>Null for none. The list is shared: don't change it.</summary>
    public List<TValue>? Find(TKey wanted)
    {
        List<TRow> rows = table();
        if (Volatile.Read(ref m_Table) != rows)
        {
            m_Found = rows.GroupBy(key, value).ToDictionary(static group => group.Key, static group => group.ToList());
            // Only now, as the servers may ask from their thread meanwhile.
            Volatile.Write(ref m_Table, rows);
        }
        return m_Found.GetValueOrDefault(wanted);
    }
}
