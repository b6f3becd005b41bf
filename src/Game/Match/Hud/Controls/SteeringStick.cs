namespace Game;

/// <summary>The stick that is seen while a finger steers: across from the boost button, its knob where the snake is told to go.</summary>
public class SteeringStick : Component
{
    public SceneObject m_Knob;

    /// <summary>How far its middle is from the edge, and the knob from the middle.</summary>
    public float m_XOffset, m_Reach;

    protected override void OnEnabled()
    {
        float x = GameSettings.Inst.HandStatus ? Owner.Parent!.Size.X - m_XOffset : m_XOffset;
        Owner.AnchoredPosition = Owner.AnchoredPosition with { X = x };
    }

    protected override void OnLateFrame() => m_Knob.AnchoredPosition = (PlayerController.Inst?.GetTargetDirection() ?? Vector2.Zero) * m_Reach;
}
