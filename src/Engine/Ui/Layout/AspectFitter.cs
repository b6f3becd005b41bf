using System.Numerics;

namespace Engine;

/// <summary>Keeps the aspect ratio of its object.</summary>
public sealed class AspectFitter : Fitter, ISized
{
    public enum Way { HeightFollowsWidth, WidthFollowsHeight, InsideParent, AroundParent }

    /// <summary>Width divided by height.</summary>
    public float Ratio { get; set => Set(ref field, Math.Max(value, .001f)); } = 1;
    public Way Mode { get; set => Set(ref field, value); }

    public SizeWish Wish(int axis) =>
        axis == 1 && Mode == Way.HeightFollowsWidth ? new(Preferred: Owner.CurrentSize().X / Ratio) : SizeWish.None;

    internal override void Fit()
    {
        Vector2 size = Owner.CurrentSize(), parent = Owner.Parent?.CurrentSize() ?? size;
        if (Mode == Way.HeightFollowsWidth) Owner.Fit(1, size.X / Ratio);
        else if (Mode == Way.WidthFollowsHeight) Owner.Fit(0, size.Y * Ratio);
        else
        {
            bool byHeight = parent.X > parent.Y * Ratio == (Mode == Way.InsideParent);
            float width = byHeight ? parent.Y * Ratio : parent.X;
            Owner.Fit(0, width);
            Owner.Fit(1, width / Ratio);
        }
    }
}
