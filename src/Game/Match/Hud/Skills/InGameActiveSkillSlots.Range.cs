using GameMessages;

namespace Game;

// The circle around the own head that shows a skill's reach while its slot is held.
public partial class InGameActiveSkillSlots
{
    /// <summary>One unit across. Its clips "Exit" and "Blink" end it after a hit and after a miss.</summary>
    public Animator m_SkillRangeEffect;

    Animator? m_SkillRangeEffectInst;

    /// <summary>The circle waits for the server's answer.</summary>
    bool m_EndShowSkillRange;

    public void StartShowSkillRange(float range)
    {
        if (PlayerController.OwnHead is not { } head) return;
        m_EndShowSkillRange = false;
        if (InGameSceneMP.Inst?.GetNameInfo(LocalDataCenter.MyRoleID)?.GetReservedValue((int)ParamKey.Streng_Count, 0) > 0)
            range += LocalResources.SkillTable.Find(InGameStreng.StrengSkillID)?.Param2 ?? 0;
        SceneObject circle = (m_SkillRangeEffectInst ??= PoolSpawner.Spawn(m_SkillRangeEffect)).Owner;
        (circle.Scale, circle.Position) = (new Vector3(2 * range), head.Position);
        circle.ShowAnew();
    }

    public void EndShowSkillRange() => m_EndShowSkillRange = true;

    public void EndShowSkillRangeImmediately()
    {
        m_SkillRangeEffectInst?.Trigger("Exit");
        m_EndShowSkillRange = false;
    }

    protected override void OnLateFrame()
    {
        if (m_SkillRangeEffectInst is not { } circle) return;
        if (InGameScene.Inst is { IsGameOver: false } && PlayerController.OwnHead is { } head)
        {
            circle.Owner.Position = head.Position;
            return;
        }
        PoolSpawner.DeSpawn(circle.Owner);
        m_SkillRangeEffectInst = null;
    }

    protected void SkillRangeControl(RpcActiveSkillsSync msg)
    {
        if (!m_EndShowSkillRange || m_SkillRangeEffectInst is not { } circle) return;
        m_EndShowSkillRange = false;
        circle.Trigger(msg.lastSkillSuccess ? "Exit" : "Blink");
        if (msg.lastSkillSuccess) return;
        m_CdButton?.StartCdTotal(msg.cdMax);
        UILobby.Current?.ShowTips(Localization.TipsNeedEnemyInRange);
    }
}
