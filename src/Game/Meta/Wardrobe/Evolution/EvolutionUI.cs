namespace Game;

/// <summary>The wardrobe's evolution, still without content.</summary>
[Unbuilt]
[PerLogin]
public class EvolutionUI : Component
{
    public static int m_SkinID;
    [NonSerialized] public bool isOperation;

    public static void SetShowSkinID(int skinId) => m_SkinID = skinId;
    public void Init() { }
}
