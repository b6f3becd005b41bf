namespace Game;

/// <summary>
/// Finds the entries of a player's arrays by id in constant time. An array is indexed when it is first asked for and never changed
/// in place; the last two are remembered, so that the player can be compared with another.
/// </summary>
sealed class OwnedIndex<T>(Func<T, int> id) where T : class
{
    sealed record Indexed(T[] Entries, Dictionary<int, int> First, int[] Next);

    Indexed? m_Latest, m_Older;

    public T? First(T[]? entries, int wanted) =>
        entries != null && Of(entries).First.TryGetValue(wanted, out int at) ? entries[at] : null;

    public bool Has(T[]? entries, int wanted) => First(entries, wanted) != null;

    /// <summary>Whether some entry of this id passes the test. Players can hold one look several times, for a while and for good.</summary>
    public bool Any(T[]? entries, int wanted, Func<T, bool> test)
    {
        if (entries == null) return false;
        Indexed all = Of(entries);
        for (int at = all.First.GetValueOrDefault(wanted, -1); at >= 0; at = all.Next[at])
            if (test(entries[at])) return true;
        return false;
    }

    Indexed Of(T[] entries)
    {
        if (m_Latest?.Entries == entries) return m_Latest;
        Indexed found = m_Older?.Entries == entries ? m_Older : Make(entries);
        (m_Latest, m_Older) = (found, m_Latest);
        return found;
    }

    Indexed Make(T[] entries)
    {
        Dictionary<int, int> first = new(entries.Length);
        var next = new int[entries.Length];
        for (int i = entries.Length - 1; i >= 0; i--)
        {
            // An answer may hold gaps.
            if (entries[i] is not { } entry) continue;
            next[i] = first.GetValueOrDefault(id(entry), -1);
            first[id(entry)] = i;
        }
        return new Indexed(entries, first, next);
    }
}
