namespace Game;

/// <summary>
/// Lies behind the buttons for another player. A press beside them, or on a flower that has just gone, doesn't lead to the next page, as any other does:
/// the player is busy here. For oneself and for computer snakes there is nothing to press.
/// </summary>
public class StayingRow : Component
{
    public void OnClicked()
    {
        bool isForOther = Owner.GetBelow<FlowerButton>(inactiveToo: true) is { IsMySelf: false, m_IsNpc: false }
            || Owner.GetBelow<FollowStateItem>(inactiveToo: true) is { Owner.Active: true };
        if (!isForOther) Owner.GetAbove<InGameSummaryUI>()?.OnClickAnyPlace();
    }
}
