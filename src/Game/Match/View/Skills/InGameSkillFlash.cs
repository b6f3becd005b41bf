using GameMessages;

namespace Game;

/// <summary>Shows that a snake has used a skill which leaves nothing behind. It goes along with the head, and a ring opens to the skill's reach.</summary>
public class InGameSkillFlash : InGameSkill
{
    /// <summary>Drawn one unit across; it keeps its size for a skill without a reach.</summary>
    public SceneObject m_Wave;

    uint m_Caster;

    public override void SetInfo(FlyBeanConfigInfo config, FlyBeanInfoExtra info)
    {
        m_Caster = info.fromID;
        float[] reaches = LocalResources.BRSkillConfigTable.Find(LocalResources.BRSkillSkinTable.Find(info.skillSkin)?.TypeID ?? 0)?.SkillRange ?? [];
        if ((uint)info.level >= reaches.Length) return;
        float more = info.enterDist > 0 ? LocalResources.SkillTable.Find(InGameStreng.StrengSkillID)?.Param2 ?? 0 : 0;
        m_Wave.Scale = new Vector3(2 * (reaches[info.level] + more));
    }

    protected override void OnLateFrame()
    {
        if (InGameScene.Inst?.FindSlither(m_Caster)?.Body.m_Head is { } head) Owner.Position = head.Position;
    }
}
