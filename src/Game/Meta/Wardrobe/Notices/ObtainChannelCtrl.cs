namespace Game;

/// <summary>Takes the first way of a group at once, without a list to choose from.</summary>
public static class ObtainChannelCtrl
{
    public static void ShowObtainChannel(int ObtainID)
    {
        if (LocalResources.m_ObtainChannelTable.Find(ObtainID)?.Obtains is not [int first, ..]) return;
        ObtainChannelItemInfo way = LocalResources.m_ObtainChannelItemTable.Get(first);
        if (LocalDataCenter.MissingGrade(way.Module) is { } grade)
            UILobby.Current?.ShowTips(way.Name + LocalDataCenter.GetGradeString(grade) + Localization.Unlock);
        else JumpModuleManager.Inst?.JumpModule(way.Module);
    }
}
