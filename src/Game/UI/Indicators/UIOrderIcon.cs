namespace Game;

/// <summary>A badge in the colour of a team that shows a player's number in it.</summary>
public class UIOrderIcon : Component
{
    public void SetOrder(int teamOrder, int orderInTeam)
    {
        if (Owner.Get<UIStateImage>() is not { } icon || Owner.Get<UIStateItem>() is not { } numbers) return;
        icon.State = teamOrder;
        numbers.State = icon.State;
        numbers.ActiveText?.Value = NumberText.Of(orderInTeam);
    }
}
