/*
 * Numbers the wardrobe's tabs; GarderobeUI casts these to m_UITabPage's indexes and back.
 */
namespace Game;

public enum GarderobeTabIndex { Skin, Cloth, Pendant, Ornament, Evolution }
