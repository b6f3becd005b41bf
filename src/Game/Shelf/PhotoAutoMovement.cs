namespace Game;

/// <summary>Lets a picture that is taller than its frame, the parent, drift up and down. It rests a moment after the player has moved it.</summary>
[Unused("Photos are square, and no frame is wider than high so far.")]
public class PhotoAutoMovement : Component
{
    /// <summary>Units a second.</summary>
    public float m_Speed = 10;
    public float m_RecoverTime = 1;

    float m_MovingDirection, m_LastPosY;
    double m_RestsUntil;

    float Y { get => Owner.AnchoredPosition.Y; set => Owner.AnchoredPosition = Owner.AnchoredPosition with { Y = m_LastPosY = value }; }

    protected override void OnEnabled() => (Y, m_MovingDirection, m_RestsUntil) = (0, 1, 0);

    protected override void OnFrame()
    {
        if (Math.Abs(Y - m_LastPosY) > .001f) (m_LastPosY, m_RestsUntil) = (Y, Clock.Time + m_RecoverTime);
        float range = Owner.Size.Y - Owner.Parent!.Size.Y;
        if (Clock.Time < m_RestsUntil || range <= 0) return;
        float target = Y + m_MovingDirection * m_Speed * Clock.Delta;
        if (target > range || target < 0) m_MovingDirection = target < 0 ? 1 : -1;
        Y = Math.Clamp(target, 0, range);
    }
}
