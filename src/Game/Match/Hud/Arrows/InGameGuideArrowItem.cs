namespace Game;

/// <summary>An arrow that runs along the edge of the screen, with a sign or a label that stays upright.</summary>
public class InGameGuideArrowItem : Component
{
    /// <summary>Whether the arrow turns to each new direction at once, or takes as long as the last one has lasted.</summary>
    public enum RefreshMode { EveryFrame = 1, Interval = 2 }

    /// <summary>Degrees, for a drawing that doesn't point to the right.</summary>
    public float m_ArrowOffsetAngle;
    public Image m_Arrow, m_Circle, m_Sign;
    public Text? m_Text;
    public InGameDirectionMath m_Math;
    public RefreshMode m_RefreshMode = RefreshMode.Interval;

    bool m_Placed;

    public bool Showing => Owner.ActiveSelf;

    public void Initialize(Color color, Sprite? signSpr, string text, Color txtColor)
    {
        m_Arrow.Color = m_Circle.Color = color;
        m_Sign.Sprite = signSpr;
        m_Sign.Owner.SetActive(text == "" && signSpr != null);
        if (m_Text == null) return;
        m_Text.Owner.SetActive(text != "");
        (m_Text.Value, m_Text.Color) = (text, txtColor);
    }

    /// <summary>Hidden while the target is in view.</summary>
    public void SetDirection(Vector2 from, Vector2 to)
    {
        if (PlayerCamera.Inst?.ViewAABB.Contains(to) == true)
        {
            Hide();
            return;
        }
        Owner.SetActive(true);
        m_Math.SetDirection(from, to, m_RefreshMode == RefreshMode.EveryFrame);
    }

    public void Hide()
    {
        Owner.SetActive(false);
        m_Math.Clear();
        m_Placed = false;
    }

    /// <summary>Goes this share of the way to another place; it appears at its place.</summary>
    public void MoveTo(Vector2 place, float share)
    {
        m_Arrow.Owner.Rotation = m_ArrowOffsetAngle + m_Math.CurrentAngle;
        Owner.AnchoredPosition = m_Placed ? Vector2.Lerp(Owner.AnchoredPosition, place, share) : place;
        m_Placed = true;
    }
}
