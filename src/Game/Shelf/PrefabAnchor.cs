namespace Game;

/// <summary>Keeps one copy of a template below itself, and ends with it.</summary>
[Unused("A general part that no template needs so far.")]
public class PrefabAnchor : Component
{
    public SceneObject? m_Prefab;
    [NonSerialized] public SceneObject? m_Inst;

    protected override void OnCreated() => m_Inst ??= m_Prefab?.Copy(Owner);

    protected override void OnFrame()
    {
        if (!m_Inst.Alive()) Owner.Destroy();
    }
}
