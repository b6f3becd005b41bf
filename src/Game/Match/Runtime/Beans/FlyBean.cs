using GameMessages;

namespace Game;

/// <summary>A special bean that moves. It only stands where the server has it yet.</summary>
[Unbuilt]
public class FlyBean : Component
{
    public float m_BaseScale = 1;

    public FlyBeanInfo? beanInfo { get; private set; }
    public uint ID => beanInfo?.id ?? 0;

    public void Sync(FlyBeanInfo info)
    {
        beanInfo = info;
        Owner.Position = new Vector3(info.pos, 0);
    }

    public void MarkDevoured(uint slitherId, SlitherBody? target) => PoolSpawner.DeSpawn(Owner);
    public void SetFlybeanValue(string value) { }

    void OnDeSpawn() => beanInfo = null;
}
