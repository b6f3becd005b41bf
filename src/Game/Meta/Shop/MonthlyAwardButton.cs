namespace Game;

/// <summary>The lobby's month card. It has nothing to show yet and goes on at once.</summary>
[Unbuilt]
public class MonthlyAwardButton : Component
{
    public void ShowVipAwardPanel(int itemID, VoidCallback? onComplete) => onComplete?.Invoke();
    public void TryTriggerPlay(VoidCallback? onComplete) => onComplete?.Invoke();
}
