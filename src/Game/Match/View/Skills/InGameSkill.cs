using GameMessages;

namespace Game;

/// <summary>The look of something that a skill has put into the arena.</summary>
public class InGameSkill : Component
{
    public virtual void SetInfo(FlyBeanConfigInfo config, FlyBeanInfoExtra info) { }

    /// <summary>Whether a player is on the own side, by the rule of the mode.</summary>
    protected static bool IsOwnSide(uint roleID) =>
        GameRuntimeMP.BiohazardMode ? GameRuntimeMP.IsBioTeamMate(roleID)
        : GameRuntimeMP.GemBattlMode ? GameRuntimeMP.IsGemBattleTeamMate(roleID)
        : GameRuntimeMP.IsTeamMate(roleID);
}
