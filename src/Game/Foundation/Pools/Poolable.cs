namespace Game;

/// <summary>
/// How copies of its object are kept for reuse. One from a pool tells its components
/// "OnDeSpawn" when it is given back, and starts anew when it is used again.
/// </summary>
public class Poolable : Component
{
    public enum Priority { High = 0, Low = 1 }

    /// <summary>Gives itself back after some seconds.</summary>
    public bool m_AutoDestroy;
    public float m_AutoDestroyTime = 1;

    /// <summary>How many are made in advance.</summary>
    public int m_ReservedCount = 1;

    /// <summary>Which clearing removes them.</summary>
    public Priority m_Priority;

    /// <summary>Each copy is made for one use.</summary>
    public bool m_DoNotPool;

    InitialValues[] m_Initial = [];
    Action? m_DeSpawn;

    /// <summary>What a pool made this object from.</summary>
    internal SceneObject? Template { get; private set; }

    public void DeSpawn() => PoolSpawner.DeSpawn(Owner);

    internal void Remember(SceneObject template, int depth)
    {
        Template = template;
        List<InitialValues> all = [];
        InitialValues.Collect(Owner, depth, all);
        m_Initial = [.. all];
    }

    internal void Restore()
    {
        foreach (InitialValues values in m_Initial) values.Restore();
    }

    protected override void OnStart()
    {
        if (m_AutoDestroy) this.After(m_AutoDestroyTime, m_DeSpawn ??= DeSpawn);
    }
}
