/*
 * Sets the height to width / Ratio, after InsideParent has chosen the largest width that fits the
 * parent, if there is one.
 */
namespace Engine;

/// <summary>Keeps the aspect ratio of its object.</summary>
public sealed class AspectFitter : Fitter, ISized
{
    public enum Way { HeightFollowsWidth, InsideParent }

    /// <summary>Width divided by height.</summary>
    public float Ratio { get; set => Set(ref field, Math.Max(value, .001f)); } = 1;
    public Way Mode { get; set => Set(ref field, value); }

    public SizeWish Wish(int axis) =>
        axis == 1 && Mode == Way.HeightFollowsWidth ? new(Preferred: Owner.CurrentSize().X / Ratio) : SizeWish.None;

    internal override void Fit()
    {
        float width = Owner.CurrentSize().X;
        if (Mode == Way.InsideParent && Owner.Parent?.CurrentSize() is { } parent)
        {
            // A parent of 200 by 100 with a Ratio of 1.5 gives a width of 150 and thus a height of
            // 100.
            width = Math.Min(parent.X, parent.Y * Ratio);
            Owner.Fit(0, width);
        }
        Owner.Fit(1, width / Ratio);
    }
}
