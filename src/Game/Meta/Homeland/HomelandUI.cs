namespace Game;

/// <summary>The homeland, still without content.</summary>
public class HomelandUI : Component
{
    public static bool m_IsOpening;

    public void OnChangePlantationClicked() { }
}
