namespace Game;

/// <summary>The wardrobe's choice of skins. Only what is chosen so far.</summary>
public class WardrobeSkinButtons : Component
{
    public static int m_CurrSkinID;
}
