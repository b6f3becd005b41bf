namespace Game;

/// <summary>The player's money at the top of the lobby. No coins fly to it yet.</summary>
public class MoneyItem : Component
{
    [NonSerialized] public VoidCallback? OnCoinFlyEffEnd;

    public void TryCoinFly() => OnCoinFlyEffEnd?.Invoke();
}
