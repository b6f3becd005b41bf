/*
 * Turns pointer events into a pressed look and clicks, and fades between the selected and
 * unselected looks. The pointer methods share two flags, one for a held press and one for the
 * pointer being over the button; the pressed overlay follows both. A click here only plays the
 * sound and raises onButtonClicked: it selects nothing. Selection comes through Select, which a
 * UITabPage calls on its tabs.
 */
namespace Game;

/// <summary>A button that can be the selected one of several. It fades between its looks and carries a red point.</summary>
public class UISelectableButton : Selectable
{
    public SceneObject? m_RedPoint;

    /// <summary>Shown while it is not selected, is selected, is pressed.</summary>
    public Image? m_Normal, m_Selected, m_Pressed;

    /// <summary>Captions of which one is shown.</summary>
    public Text? m_TextNormal, m_TextSelected;

    /// <summary>A caption that changes its colour and size.</summary>
    public Text? m_Text;
    public Color m_TextSelectedColor = Color.White;
    public Vector3 m_TextSelectedScale = Vector3.One;
    public float m_Fade = .2f;
    public AudioItem? m_SoundClicked;
    public Signal onButtonClicked = new(), onSelect = new(), hideSelect = new();

    [NonSerialized] public bool m_IsSelected, m_PointerDown, m_PointerEnter, m_InitializedTextNormal;
    [NonSerialized] public Color m_TextNormalColor;
    [NonSerialized] public Vector3 m_TextNormalScale;

    public virtual void Select(bool select)
    {
        m_IsSelected = select;
        // Both signals depend on this image: without it neither is raised. With it, one is raised
        // on each call, even when the state stays the same.
        if (m_Selected.Alive())
        {
            AutoComplete(Fade(m_Selected, select));
            (select ? onSelect : hideSelect).Raise();
            m_Normal?.Owner.SetActive(!select);
        }
        if (m_Text.Alive())
        {
            // The unselected colour and size are read once, before the first tween changes them.
            // Read later, they could be the selected ones or values from the middle of a fade.
            if (!m_InitializedTextNormal) (m_InitializedTextNormal, m_TextNormalColor, m_TextNormalScale) = (true, m_Text.Color, m_Text.Owner.Scale);
            m_Text.Owner.KillTweens();
            AutoComplete(m_Text.ColorTo(select ? m_TextSelectedColor : m_TextNormalColor, m_Fade));
            AutoComplete(m_Text.Owner.ScaleTo(select ? m_TextSelectedScale : m_TextNormalScale, m_Fade));
        }
        m_TextNormal?.Owner.SetActive(!select);
        m_TextSelected?.Owner.SetActive(select);
    }

    public void ShowRedPoint(bool value) => m_RedPoint?.SetActive(value);

    public virtual void OnClicked()
    {
        SoundManager.PlayOnce(m_SoundClicked);
        onButtonClicked.Raise();
    }

    /// <summary>While the stack's tweening is off, selections are changed at once.</summary>
    protected static void AutoComplete(Tween tween)
    {
        if (UILobby.Current is { TweenManager.DisableTweening: true }) tween.Complete();
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        m_PointerDown = true;
        if (m_PointerEnter) FadePressed(true);
        base.OnPointerDown(pointer);
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        if (m_PointerEnter)
        {
            FadePressed(false);
            // A press that began elsewhere, a release outside or a drag is no click. The press
            // flag is therefore cleared only after this check.
            if (m_PointerDown && !pointer.Dragging && IsInteractable) OnClicked();
        }
        m_PointerDown = false;
        base.OnPointerUp(pointer);
    }

    public override void OnPointerEnter(PointerEvent pointer)
    {
        m_PointerEnter = true;
        if (m_PointerDown) FadePressed(true);
        base.OnPointerEnter(pointer);
    }

    public override void OnPointerExit(PointerEvent pointer)
    {
        m_PointerEnter = false;
        if (m_PointerDown) FadePressed(false);
        base.OnPointerExit(pointer);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // Forgets a press cut short by hiding, so that the next pointer to enter doesn't show the
        // button as pressed.
        m_PointerDown = m_PointerEnter = false;
    }

    void FadePressed(bool pressed)
    {
        if (m_Pressed.Alive()) Fade(m_Pressed, pressed);
    }

    Tween Fade(Image overlay, bool shown)
    {
        // Stops the earlier fade first: the end of a fade-out would switch off an overlay that is
        // being shown again.
        Tweens.Kill(overlay);
        if (shown) overlay.Owner.SetActive(true);
        Tween tween = overlay.FadeTo(shown ? 1 : 0, m_Fade);
        return shown ? tween : tween.OnComplete(() => overlay.Owner.SetActive(false));
    }
}
