namespace Game;

/// <summary>A control of the first scene that moves by itself once it is told to, and gives way under the finger.</summary>
public class InitSceneEff : Component, IPointerDown, IPointerUp
{
    const float c_Pressed = .96f;

    [NonSerialized] public Animator? m_Animator;

    protected override void OnCreated() => m_Animator = Owner.Get<Animator>();
    protected override void OnEnabled() => Move(false);

    public void OnPlay()
    {
        Move(true);
        m_Animator?.Restart();
    }

    public void OnDownPoint()
    {
        Owner.Scale = new Vector3(c_Pressed);
        Move(false);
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
        m_Animator?.Enabled = on;
    }
}
