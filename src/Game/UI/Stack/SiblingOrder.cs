/*
 * Moves its owner to one end of its siblings late in the frame: every frame, or with m_EveryFrame
 * off once per enabling, since OnEnabled clears the flag that OnLateFrame sets.
 */
namespace Game;

/// <summary>Keeps its object below or above all its siblings.</summary>
public class SiblingOrder : Component
{
    public enum Order { Frist, Last }

    public Order m_Order;
    public bool m_EveryFrame = true;
    [NonSerialized] public bool initialized;

    public static void SetAsFirstSibling(SceneObject? thing)
    {
        if (thing.Alive() && thing.SiblingIndex != 0) thing.SiblingIndex = 0;
    }

    public static void SetAsLastSibling(SceneObject? thing)
    {
        // One that is already last is left alone; any other of three children gets index 3, the
        // count.
        if (thing.Alive() && thing.Parent is { } parent && parent.Children[^1] != thing) thing.SiblingIndex = parent.Children.Count;
    }

    protected override void OnEnabled() => initialized = false;

    protected override void OnLateFrame()
    {
        if (!m_EveryFrame && initialized) return;
        initialized = true;
        if (m_Order == Order.Frist) SetAsFirstSibling(Owner);
        else if (m_Order == Order.Last) SetAsLastSibling(Owner);
    }
}
