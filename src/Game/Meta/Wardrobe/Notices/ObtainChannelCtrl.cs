/*
 * Looks up a group of ways by its id and jumps to the module of the first one, or shows a tip with
 * the needed level or grade. An unknown or empty group does nothing.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Takes the first way of a group at once, without a list to choose from.</summary>
public static class ObtainChannelCtrl
{
    public static void ShowObtainChannel(int ObtainID, DropItem? item = null)
    {
        if (LocalResources.m_ObtainChannelTable.Find(ObtainID)?.Obtains is not [int first, ..]) return;
        ObtainChannelItemInfo way = LocalResources.m_ObtainChannelItemTable.Get(first);
        // While the player's data is null the comparison is false, so the jump goes ahead.
        if (way.ConditionType == ObtainChannelItem.ByLevel && PlayerInfo?.publicInfo.levelInfo?.level < way.ConditionValue)
            UILobby.Current?.ShowTips(StringUtility.Format(Localization.UnlockLevelFormat, way.ConditionValue));
        else if (way.ConditionType == ObtainChannelItem.ByGrade && PlayerInfo?.bestGrade < way.ConditionValue)
            UILobby.Current?.ShowTips(way.Name + LocalDataCenter.GetGradeString(way.ConditionValue) + Localization.Unlock);
        else JumpModuleManager.Inst?.JumpModule(way.Module, subModule: way.SubModule, item: item);
    }
}
