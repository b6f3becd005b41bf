/*
 * Writes m_Alpha to the object's CanvasGroup every late frame, finding or adding the group on
 * first use.
 */
namespace Game;

/// <summary>Fades everything below its object together.</summary>
[Unused("A general part that no template needs so far.")]
public class SpriteRendererGroup : Component
{
    public float m_Alpha = 1;

    CanvasGroup? m_Group;

    protected override void OnLateFrame() => (m_Group ??= Owner.GetOrAdd<CanvasGroup>()).Alpha = m_Alpha;
}
