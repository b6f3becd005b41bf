using GameMessages;

namespace Game;

/// <summary>The look of something that a skill has put into the arena.</summary>
public class InGameSkill : Component
{
    public enum Side { Foe, Own }

    public virtual void SetInfo(FlyBeanConfigInfo config, FlyBeanInfoExtra info) { }

    /// <summary>As far as the thrower's card reaches at its level.</summary>
    protected static float RangeOf(FlyBeanConfigInfo config, FlyBeanInfoExtra info) =>
        LocalResources.BRSkillConfigTable.Find(config.Id)?.Param3 is { } ranges && (uint)info.level < ranges.Length ? ranges[info.level]
            : config.MessSkillParam1;

    /// <summary>The skill is the player's own, or a mate's.</summary>
    protected static bool IsHarmless(uint fromID) =>
        InGameScene.Inst is not { } scene || fromID == scene.PlayerID || GameRuntimeMP.IsOwnSide(fromID);
}
