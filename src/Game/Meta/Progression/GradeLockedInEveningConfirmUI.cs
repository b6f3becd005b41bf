namespace Game;

/// <summary>Asks whether to play although no grades are won at this hour. It never asks yet.</summary>
[Unbuilt]
[PerLogin]
public class GradeLockedInEveningConfirmUI : Component
{
    public static bool CanWarning = false;

    public void SetInfo(string msg, string yesMsg, string noMsg, VoidCallback? onYes, VoidCallback? onNo) => onYes?.Invoke();
}
