namespace Game;

/// <summary>Something to wear in the wardrobe's store, still without a look.</summary>
[Unbuilt]
public class AdornmentTemplate : Component
{
    public enum AdornmentType { None, Pendant, Decoration }

    public AdornmentType m_AdornmentType;
    public SceneObject? m_RedPoint;
    [NonSerialized] public int m_ItemID;
}
