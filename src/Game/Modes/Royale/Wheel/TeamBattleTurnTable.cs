namespace Game;

/// <summary>The wheel of the battle royale, whose prizes have a table of their own.</summary>
public class TeamBattleTurnTable : TurnTable
{
    public void LoadTurnTable()
    {
        foreach ((int index, TBRoayleLotteryItem row) in LocalResources.TeamBattleLotteryTable.Index())
        {
            if (LocalResources.DropItemTable.Find(row.ItemID) is not { } item) Debugger.LogError($"LoadTurnTable err i:{index} id:{row.ItemID}");
            else if (ItemAt(Math.Clamp(row.Id - 1, 0, m_GridCount - 1)) is { } cell)
            {
                cell.SetInfo(item, row);
                cell.Owner.GetBelow<UITipsDialogController>()?.SetTips(item.Tips, item.Name);
            }
        }
    }
}
