namespace Engine;

/// <summary>Components in the order they joined, safe to join and leave while it is being walked.</summary>
sealed class CallList
{
    readonly List<Component?> m_Items = [];
    readonly Dictionary<Component, int> m_Places = [];
    int m_Gaps;
    bool m_Walking;

    public void Add(Component component)
    {
        if (m_Places.TryAdd(component, m_Items.Count)) m_Items.Add(component);
    }

    public void Remove(Component component)
    {
        if (!m_Places.Remove(component, out int place)) return;
        m_Items[place] = null;
        m_Gaps++;
    }

    /// <summary>Calls each; those that join during the walk are called in it too when <paramref name="once"/>, else from the next walk on.</summary>
    public void Each(Action<Component> call, bool once = false)
    {
        if (m_Walking) return;
        m_Walking = true;
        int count = m_Items.Count;
        for (int i = 0; i < (once ? m_Items.Count : count); i++)
            if (m_Items[i] is { } component) call(component);
        m_Walking = false;
        if (once) Clear();
        else if (m_Gaps > 16 && m_Gaps > m_Items.Count / 2) Close();
    }

    void Clear()
    {
        m_Items.Clear();
        m_Places.Clear();
        m_Gaps = 0;
    }

    void Close()
    {
        m_Items.RemoveAll(static item => item == null);
        for (int i = 0; i < m_Items.Count; i++) m_Places[m_Items[i]!] = i;
        m_Gaps = 0;
    }
}
