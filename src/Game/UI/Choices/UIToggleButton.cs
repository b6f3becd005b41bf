namespace Game;

/// <summary>An on/off switch whose knob can also be dragged.</summary>
public class UIToggleButton : UISelectableButton, IPointerClick
{
    /// <summary>A way that no pointer goes.</summary>
    const int c_Never = int.MaxValue;

    /// <summary>The looks of both states.</summary>
    public CanvasGroup? m_On, m_Off;
    public SceneObject? m_Slider;
    public bool m_IsOn;
    public float m_SlideDuration = .2f;

    /// <summary>Where the knob is when it is off and when it is on.</summary>
    public float m_SlideFrom, m_SlideTo;
    public AudioItem? m_SoundOn, m_SoundOff;

    [NonSerialized] public bool m_Draging, m_OnClickedCalled;
    [NonSerialized] public Vector2 m_PointerDownPos;
    [NonSerialized] public int m_DragThresholdSaved;

    public bool On => m_IsOn;

    /// <summary>Changes it without a click; completing jumps to the new state, forcing shows it even when it is the present one.</summary>
    public void Toggle(bool on, bool complete, bool force)
    {
        if (on == m_IsOn && !force) return;
        Change(on);
        if (!complete) return;
        foreach (object? moving in new object?[] { m_On, m_Off, m_Slider })
            if (moving != null) Tweens.Kill(moving, complete: true);
    }

    /// <summary>Does what a tap on it does: for the row that it stands in.</summary>
    public void Tap()
    {
        m_OnClickedCalled = false;
        if (IsInteractable) OnClicked();
    }

    public void Slide(bool on)
    {
        SoundManager.PlayOnce(on ? m_SoundOn : m_SoundOff);
        if (m_On.Alive() && m_Off.Alive())
        {
            (CanvasGroup shown, CanvasGroup hidden) = on ? (m_On, m_Off) : (m_Off, m_On);
            Tweens.Kill(shown);
            Tweens.Kill(hidden);
            shown.Owner.SetActive(true);
            shown.FadeTo(1, m_SlideDuration);
            hidden.FadeTo(0, m_SlideDuration).OnComplete(() => hidden.Owner.SetActive(false));
        }
        if (!m_Slider.Alive()) return;
        Tweens.Kill(m_Slider);
        m_Slider.MoveTo(m_Slider.AnchoredPosition with { X = on ? m_SlideTo : m_SlideFrom }, m_SlideDuration);
    }

    public override void OnClicked()
    {
        if (m_OnClickedCalled) return;
        m_OnClickedCalled = true;
        Change(!m_IsOn);
        base.OnClicked();
    }

    /// <summary>The click is this switch's, and does nothing more: a row that is a button too must not get it.</summary>
    public void OnPointerClick(PointerEvent pointer) { }

    public static Vector2 GetPointerPosition() => InputPointer.position;

    public override void OnPointerDown(PointerEvent pointer)
    {
        m_OnClickedCalled = false;
        // Another finger may be dragging another switch, and keeps all else from being dragged.
        if (m_Slider.Alive() && IsInteractable && !m_Draging && Pointers.DragThreshold != c_Never)
            (m_Draging, m_PointerDownPos, m_DragThresholdSaved) = (true, GetPointerPosition(), Pointers.DragThreshold);
        base.OnPointerDown(pointer);
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        EndDrag();
        base.OnPointerUp(pointer);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Toggle(m_IsOn, true, true);
    }

    protected override void OnDisabled()
    {
        EndDrag();
        base.OnDisabled();
    }

    protected override void OnFrame()
    {
        if (!m_Draging) return;
        // Nothing else is dragged meanwhile.
        Pointers.DragThreshold = c_Never;
        float moved = GetPointerPosition().X - m_PointerDownPos.X, half = (m_SlideTo - m_SlideFrom) / 2;
        if (m_IsOn ? moved >= -half : moved <= half) return;
        OnClicked();
        EndDrag();
    }

    void Change(bool on)
    {
        m_IsOn = on;
        TargetGraphic = (on ? m_On : m_Off)?.Owner.GetBelow<Graphic>(inactiveToo: true);
        Slide(on);
    }

    void EndDrag()
    {
        if (!m_Draging) return;
        m_Draging = false;
        Pointers.DragThreshold = m_DragThresholdSaved;
    }
}
