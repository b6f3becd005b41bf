namespace Game;

/// <summary>The wardrobe's choice of skins. Only what is chosen so far.</summary>
[Unused("No screen shows it so far.")]
[PerLogin]
public class WardrobeSkinButtons : Component
{
    public static int m_CurrSkinID;
}
