/*
 * Turns messages about props and skills into a ring and flying sparks. OnNameSync and OnReSpawn go
 * through Surround, which sets endTime, and OnLateFrame shows the ring until then.
 * OnChangingSkillSync has Spawn send sparks from other snakes to the own one; they stay in
 * m_Effect1DataList until OnEnded.
 */
using GameMessages;

namespace Game;

/// <summary>What the own snake absorbs: a ring around its head while such a prop lasts, and sparks that come from other snakes.</summary>
public class InGameSkillEffects : GameNetBehaviour
{
    const int c_MostInFlight = 20;
    const float c_Scatter = 3;

    public Skill1_xishou m_Ring;
    public Skill1_trail m_Spark;
    public SceneObject m_Burst;
    public Curve m_DevouredSpeed = new((0, .4f), (1, 2));

    readonly List<Skill1_trail> m_Effect1DataList = [];
    Action<Skill1_trail, bool>? m_OnEnded;
    double endTime;

    public int InFlight => m_Effect1DataList.Count;

    public override void OnNameSync(RpcNameSync msg)
    {
        if (GameRuntimeSP.IsSingleFree || InGameScene.Inst is not { } scene) return;
        foreach (NameInfo name in msg.names)
            if (name.id == scene.PlayerID) Surround(name);
    }

    /// <summary>A spectator may have turned to another snake.</summary>
    public override void OnReSpawn(RpcReSpawn msg) => Surround(msg.playerNameInfo);

    public override void OnChangingSkillSync(RpcChangingSkillSync msg)
    {
        if (InGameScene.Inst is not { } scene || scene.FindSlither(scene.PlayerID) is not { } own) return;
        // Next leaves out its upper bound, so there are 5 or 6 rounds. The limit is checked before
        // a round, not before a spark: with 20 in flight, 3 sources can still make 23.
        foreach (ChangingSkillInfo change in msg.infos)
            foreach (FlyBeanConfigInfo kind in LocalResources.FlyBeanTypeConfigTable)
                if (kind.SkillID == change.id && kind.ShowEffects == 1)
                    for (int rounds = Chance.Source.Next(5, 7); rounds > 0 && InFlight <= c_MostInFlight; rounds--) Spawn(scene, own, change.infos);
    }

    protected override void OnLateFrame() => m_Ring.Owner.SetActive(endTime > Clock.RealTime);

    void Surround(NameInfo name)
    {
        // Null changes nothing, while an empty list ends both the ring and the sparks.
        if (name.propsInfo == null) return;
        (endTime, m_Ring.SlitherID) = (0, name.id);
        // Counts on Recall leading to OnEnded, which takes the spark off the list; otherwise the
        // loop would not end.
        if (name.propsInfo.Length == 0)
            while (m_Effect1DataList is [.., var last]) last.Recall();
        foreach (PropsInfo prop in name.propsInfo)
        {
            if (LocalResources.FlyBeanTypeConfigTable.Find(prop.type) is not { ShowEffects: 1 } kind || prop.endTimeStamp <= UtcTimeStamp.Now) continue;
            // Moves the end from the UTC clock to the real one: 30 left at a RealTime of 200 gives
            // 230. A later prop that qualifies overwrites it.
            endTime = Clock.RealTime + (prop.endTimeStamp - UtcTimeStamp.Now);
            m_Ring.SetScale(kind.ShowRing);
        }
    }

    void Spawn(InGameScene scene, Slither own, ReservedParamInfo[] sources)
    {
        foreach (ReservedParamInfo source in sources)
        {
            if (scene.FindSlither((uint)source.key)?.Body.m_Head is not { } head) continue;
            // One number for both axes puts the start on a diagonal through the head: a draw of
            // 0.75 gives 1.5 on each.
            float aside = (Chance.Source.NextSingle() * 2 - 1) * c_Scatter;
            Skill1_trail spark = PoolSpawner.Spawn(m_Spark, Owner);
            spark.Fly(head.Position + new Vector3(aside, aside, 0), own.Body, m_DevouredSpeed, m_OnEnded ??= OnEnded);
            m_Effect1DataList.Add(spark);
        }
    }

    void OnEnded(Skill1_trail spark, bool arrived)
    {
        m_Effect1DataList.Remove(spark);
        if (arrived) PoolSpawner.Spawn(m_Burst, Owner).Position = spark.Owner.Position;
    }
}
