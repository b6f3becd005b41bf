namespace Game;

/// <summary>Has a copy of a template below it while it is shown, and for a while after.</summary>
[Unused("A general part that no template needs so far.")]
public class ResLoad : Component
{
    public DynamicPrefab m_ResName;

    /// <summary>Seconds that it is kept for the next time.</summary>
    public float m_Time = 10;
    [NonSerialized] public SceneObject? m_Item;

    protected override void OnEnabled()
    {
        this.Cancel(DestroyItem);
        if (!m_Item.Alive()) m_Item = m_ResName.gameObject?.Copy(Owner);
    }

    protected override void OnDisabled() => this.After(m_Time, DestroyItem);

    void DestroyItem() => m_Item?.Destroy();
}
