namespace Game;

public enum BubbleEffectsType { None, LayoutLeft, LayoutRight }

/// <summary>A part of a bubble's effect that keeps to one of its edges.</summary>
public class BubbleEffectsCtrl : Component
{
    const float c_RightInset = 25;

    public BubbleEffectsType m_EffType;

    public void Place(float bubbleWidth)
    {
        if (m_EffType == BubbleEffectsType.None || Owner.Parent is not { } parent) return;
        float edge = m_EffType == BubbleEffectsType.LayoutLeft ? -bubbleWidth / 2 : bubbleWidth / 2 - c_RightInset;
        Owner.AnchoredPosition = new Vector2((edge - parent.AnchoredPosition.X) / parent.Scale.X, 0);
    }
}
