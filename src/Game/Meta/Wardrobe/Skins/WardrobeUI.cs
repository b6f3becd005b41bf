using GameMessages;

namespace Game;

/// <summary>The wardrobe's skins, still without content.</summary>
[Unbuilt]
[PerLogin]
public class WardrobeUI : UIEventListener
{
    /// <summary>The player put on what is shown.</summary>
    public static readonly Signal OnUsingSkin = new(), OnUsingOrnament = new(), OnUsingPendant = new(), OnUsingTailPipe = new(), OnUsingWings = new();

    public static WardrobeOpenState m_OpenType;
    public static bool forceToMySkin, forceToSelectedSkin;

    public bool GetShowBox() => false;
    public void OnCloseClicked() { }
    public void JumpToNowResidenceSkin(int skinID) { }
}
