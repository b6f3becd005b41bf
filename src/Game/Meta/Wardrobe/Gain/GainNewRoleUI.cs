namespace Game;

/// <summary>Presents a new skin. Nothing opens yet.</summary>
[Unbuilt]
public class GainNewRoleUI : Component
{
    public static void ShowGainNewRole(GainNewRoleUI? template, int skinID, VoidCallback? onComplete, int itemCount = 1, int dropItemID = 0) => onComplete.Raise();
}
