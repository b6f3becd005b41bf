namespace Game;

/// <summary>Lets a popup sail in when it opens and out before it closes.</summary>
[Unused("A general part that no template needs so far.")]
public class SailDescTween : Component
{
    public Vector2 m_From, m_To;
    public float m_Delay, m_Duration = 1, m_StartScale, m_EndScale;
    public Ease m_Ease;
    Tween tween, scaleTween;

    /// <summary>To be bound to the popup's close button.</summary>
    public void OnClose()
    {
        Sail(m_From, m_StartScale);
        scaleTween.OnComplete(static () => UILobby.Current?.GoBack());
    }

    protected override void OnEnabled()
    {
        Owner.AnchoredPosition = m_From;
        Owner.Scale = new(m_StartScale, m_StartScale, 0);
        Sail(m_To, m_EndScale);
    }

    void Sail(Vector2 to, float scale)
    {
        tween.Kill();
        scaleTween.Kill();
        tween = Owner.MoveTo(to, m_Duration).Ease(m_Ease).Delay(m_Delay);
        scaleTween = Owner.ScaleTo(scale, m_Duration);
    }
}
