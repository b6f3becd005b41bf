namespace Game;

/// <summary>A control of the first scene that moves by itself, and gives way under the finger.</summary>
public class InitSceneEff : Component, IPointerDown, IPointerUp
{
    const float c_Pressed = .96f;

    /// <summary>What moves it; on its own object.</summary>
    [NonSerialized] public TweenScale? m_Animator;

    protected override void OnCreated() => m_Animator = Owner.Get<TweenScale>();
    protected override void OnEnabled() => Move(false);

    public void OnPlay()
    {
        Move(false);
        Move(true);
    }

    public void OnDownPoint()
    {
        Move(false);
        Owner.Scale = new Vector3(c_Pressed);
    }

    public void OnUpPoint()
    {
        Owner.Scale = Vector3.One;
        Move(true);
    }

    void IPointerDown.OnPointerDown(PointerEvent pointer) => OnDownPoint();
    void IPointerUp.OnPointerUp(PointerEvent pointer) => OnUpPoint();

    void Move(bool on)
    {
        if (m_Animator != null) m_Animator.Enabled = on;
    }
}
