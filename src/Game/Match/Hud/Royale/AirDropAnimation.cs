/*
 * Plays the fall of one crate: StartDrop runs a sequence that moves, shrinks and fades it in
 * together, then hides it and calls back. The sequence only stores the alpha in m_Alpha;
 * OnLateFrame writes it to the sprite, so that it can replace it while the crate covers the own
 * head.
 */
namespace Game;

/// <summary>Lets a crate float down into the arena. The player sees through it while it covers the own head.</summary>
public class AirDropAnimation : Component
{
    const float c_HighScale = 1.5f, c_LandedScale = .6f, c_SeeThrough = .5f;

    public SpriteRenderer m_DropBag;

    /// <summary>What the crate covers at its own size.</summary>
    public Vector2 m_Size;

    Tween m_Fall;
    float m_Alpha;

    public void StartDrop(Vector2 startPos, Vector2 endPos, float duration, Action onComplete)
    {
        SceneObject crate = m_DropBag.Owner;
        // An earlier fall must end first, or two sequences would move the same crate.
        m_Fall.Kill();
        (crate.Position, crate.Scale, m_Alpha) = (new Vector3(startPos, 0), new Vector3(c_HighScale), 0);
        crate.SetActive(true);
        m_Fall = Tween.Sequence(this).Append(crate.MoveWorldTo(new Vector3(endPos, 0), duration).Ease(Ease.InSine))
            .Join(crate.ScaleTo(c_LandedScale, duration))
            .Join(this.Animate(0, 1, duration, alpha => m_Alpha = alpha).Ease(Ease.InSine))
            .OnComplete(() =>
            {
                crate.SetActive(false);
                onComplete();
            });
    }

    protected override void OnLateFrame()
    {
        SceneObject crate = m_DropBag.Owner;
        if (!crate.ActiveSelf) return;
        // Half the crate's present extent: a width of 4 gives 3 at scale 1.5 and 1.2 at .6.
        Vector2 half = m_Size * crate.Scale.X / 2;
        bool covers = PlayerController.Inst?.Slither.HeadInfo is { } own && Vector2.Abs(own.head - crate.Position.AsVector2()) is var off
            && off.X <= half.X && off.Y <= half.Y;
        m_DropBag.Color = m_DropBag.Color.WithAlpha(covers ? c_SeeThrough : m_Alpha);
    }
}
