namespace Game;

/// <summary>The message board, still missing.</summary>
[Unbuilt]
public class HomelandMessageUI : Component
{
    public static void Show(UIPopup? template) { }
}
