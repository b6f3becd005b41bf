namespace Game;

/// <summary>The shop of battle-royale cards. It sells nothing yet.</summary>
[Unbuilt]
public static class BRCardBagShopUI
{
    public static void RefreshBRCardBagShop(VoidCallback? callback) => callback?.Invoke();
}
