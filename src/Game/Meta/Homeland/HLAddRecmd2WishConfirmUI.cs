namespace Game;

/// <summary>Asks whether a plan is wished; still missing.</summary>
[Unbuilt]
public class HLAddRecmd2WishConfirmUI : Component
{
    public static void Show(HLAddRecmd2WishConfirmUI? template, VoidCallback callback) { }
}
