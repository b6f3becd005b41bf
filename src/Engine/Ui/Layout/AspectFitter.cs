using System.Numerics;

namespace Engine;

/// <summary>Keeps the proportions of its object.</summary>
public sealed class AspectFitter : Fitter, ISized
{
    public enum Way { HeightFollowsWidth, WidthFollowsHeight, InsideParent, AroundParent }

    float m_Ratio = 1;
    Way m_Mode;

    /// <summary>Width divided by height.</summary>
    public float Ratio { get => m_Ratio; set => Set(ref m_Ratio, Math.Max(value, .001f)); }
    public Way Mode { get => m_Mode; set => Set(ref m_Mode, value); }

    public SizeWish Wish(int axis) =>
        axis == 1 && m_Mode == Way.HeightFollowsWidth ? new(Preferred: Owner.CurrentSize().X / m_Ratio) : SizeWish.None;

    internal override void Fit()
    {
        Vector2 size = Owner.CurrentSize(), parent = Owner.Parent?.CurrentSize() ?? size;
        if (m_Mode == Way.HeightFollowsWidth) Owner.Fit(1, size.X / m_Ratio);
        else if (m_Mode == Way.WidthFollowsHeight) Owner.Fit(0, size.Y * m_Ratio);
        else
        {
            bool byHeight = parent.X > parent.Y * m_Ratio == (m_Mode == Way.InsideParent);
            float width = byHeight ? parent.Y * m_Ratio : parent.X;
            Owner.Fit(0, width);
            Owner.Fit(1, width / m_Ratio);
        }
    }
}
