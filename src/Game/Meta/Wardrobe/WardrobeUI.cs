using GameMessages;

namespace Game;

/// <summary>The wardrobe's frame, still without content.</summary>
[Unbuilt]
[PerLogin]
public class WardrobeUI : Component
{
    /// <summary>The player put on what is shown.</summary>
    public static readonly Signal OnUsingSkin = new(), OnUsingOrnament = new(), OnUsingPendant = new();

    /// <summary>From where it is opened.</summary>
    public static WardrobeOpenState m_OpenType;

    /// <summary>It opens on the player's own skins.</summary>
    public static bool forceToMySkin;
}
