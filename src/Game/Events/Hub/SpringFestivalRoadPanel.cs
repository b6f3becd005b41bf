using GameMessages;

namespace Game;

/// <summary>The spring festival's road has no page yet.</summary>
[Unbuilt]
public class SpringFestivalRoadPanel : Component
{
    /// <summary>Whether the player may enter the event of the new skins.</summary>
    public static bool isSkinUpActivityAvaliable(bool withTip)
    {
        bool runs = LocalPlayerDatabase.GetSkinActivitState() == SkinActivitStates.UpFrame;
        if (runs && LocalPlayerDatabase.PlayerInfo?.bestGrade >= LocalPlayerDatabase.Settings?.skinUpGrade) return true;
        if (withTip) UILobby.Current?.ShowTips(runs ? "段位不足~" : "活动没开始~");
        return false;
    }
}
