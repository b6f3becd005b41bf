namespace Game;

/// <summary>Shrinks its object where the screen, and with it the parent, is too low for it, such as a wheel on its stand.</summary>
public class FitHeight : Component
{
    /// <summary>How high the parent must be for the full size.</summary>
    public float m_Needed;

    Vector3 m_Scale;

    protected override void OnCreated() => m_Scale = Owner.Scale;

    protected override void OnLateFrame()
    {
        float room = Owner.Parent!.Size.Y;
        Owner.Scale = m_Scale * Math.Min(1, room / m_Needed);
        // What fills the parent lays its parts out in the height that they need.
        if (Owner.AnchorMax.Y > Owner.AnchorMin.Y) Owner.SizeDelta = Owner.SizeDelta with { Y = Math.Max(0, m_Needed - room) };
    }
}
