namespace Game;

/// <summary>The props of one snake, in a row.</summary>
public class InGamePropsItemGroup : Component
{
    /// <summary>A prop with no more seconds left is not worth showing.</summary>
    const float c_Shortest = 1.2f;

    public InGamePropsItem m_PropsItemPrefab;

    readonly Queue<InGamePropsItem> m_Pool = new();

    public List<InGamePropsItem> activeItems { get; } = new(10);

    public bool Has(int typeId) => activeItems.Exists(item => item.info.config.Id == typeId);

    public void Add(FlyBeanDevouredInfo prop, bool showTip, uint slitherID)
    {
        if (activeItems.Find(item => item.info.config.TypeId == prop.config.TypeId) is { } same)
        {
            same.SetInfo(prop, showTip, slitherID);
            return;
        }
        if (Clock.RealTime >= prop.endTime - c_Shortest) return;
        InGamePropsItem added = m_Pool.TryDequeue(out InGamePropsItem? free) ? free : m_PropsItemPrefab.Copy(Owner);
        added.Owner.SetActive(true);
        added.SetInfo(prop, showTip, slitherID);
        added.Display(prop.config.IsSelfVisible);
        activeItems.Add(added);
    }

    /// <summary>Leaves nothing of this snake behind, for the next that gets the group.</summary>
    public void Reset()
    {
        while (activeItems.Count > 0) Free(0);
        foreach (InGamePropsItem item in m_Pool) item.OnDie();
    }

    protected override void OnFrame()
    {
        for (int i = activeItems.Count - 1; i >= 0; i--)
            if (activeItems[i].isEnded) Free(i);
    }

    void Free(int index)
    {
        activeItems[index].Reset();
        m_Pool.Enqueue(activeItems[index]);
        activeItems.RemoveAt(index);
    }
}
