namespace Game;

/// <summary>One wheel with the looks of three.</summary>
public class JackpotTurnTable : TurnTable
{
    public void SetUIState(TableType type)
    {
        foreach (UIStateImage picture in Owner.GetAllBelow<UIStateImage>()) picture.State = (int)type;
    }
}
