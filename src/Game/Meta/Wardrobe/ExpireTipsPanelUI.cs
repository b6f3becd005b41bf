namespace Game;

/// <summary>Where notices of what runs out stand, above each other. No scene has such a place yet.</summary>
[Unbuilt]
public class ExpireTipsPanelUI : Component
{
    public static SceneObject? m_ExpireTipsPanelTransform;
}
