namespace Game;

/// <summary>Sells the pass, still missing.</summary>
[Unbuilt]
public class PTokenBuyTokenUINew : Component
{
    /// <summary>It was opened from the card in the lobby.</summary>
    [PerLogin] public static bool FromLobby;
}

/// <summary>The store for the coins of the pass, still missing.</summary>
[Unbuilt]
public class PTokenStoreUI : Component
{
    public void Init(CommonStoreType type, int currency, int secondCurrency, int page) { }
}

/// <summary>The box of surprises, still missing.</summary>
[Unbuilt]
public static class PTokenMysteryBoxUI
{
    /// <summary>Set once the player has seen it.</summary>
    public const string KEY_MYSTERYBOX_NEW = "KEY_MYSTERYBOX_NEW";
}
