using GameMessages;

namespace Game;

/// <summary>Puts the ore hole into the middle of the arena, and tells it when gems are due.</summary>
public class InGameOreHoleController : GameNetBehaviour
{
    public InGameOreHole m_OreHoleTemp;

    InGameOreHole? m_OreHole;

    public override void OnRpcGemStart(RpcGemStart msg)
    {
        if (UtcTimeStamp.Now < msg.timeStamp) m_OreHole?.StartGemGenerate(msg.timeStamp - UtcTimeStamp.Now);
    }

    protected override void OnStart()
    {
        if (InGameSceneMP.Inst is not { } scene) return;
        m_OreHole = m_OreHoleTemp.Copy(scene.Owner);
        m_OreHole.Owner.Position = new Vector3(scene.Radius, scene.Radius, 0);
    }
}
