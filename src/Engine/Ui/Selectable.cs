namespace Engine;

public enum SelectableState { Normal, Highlighted, Pressed, Disabled }

/// <summary>Something to press: it shows by colours, sprites and size whether it can be, is pointed at or is pressed.</summary>
public class Selectable : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    const float c_SquashSeconds = .08f;

    /// <summary>How much of its size a button gains under the mouse, and how much at most, since a wide one has neighbours too.</summary>
    const float c_HoverGain = .03f, c_MostHoverGain = 14;

    bool m_Pointed, m_Pressed;
    SelectableState m_State;
    Tween m_Squash;

    /// <summary>Told of every click on a button, toggle or dropdown, before their own listeners: for the click sound.</summary>
    public static readonly Signal AnyClicked = new();

    /// <summary>What is tinted and changes its sprite; without one the object's own graphic.</summary>
    public Graphic? TargetGraphic;

    public Color PressedColor = new(.92f, .92f, .92f), DisabledColor = new(.8f, .8f, .8f, .7f);
    public float FadeSeconds = .1f;

    /// <summary>Shown in place of the image's own sprite, where given; the colours then stay as they are.</summary>
    public Sprite? PressedSprite, DisabledSprite;

    /// <summary>How large it is while pressed; 1 keeps its size, also when it is pointed at.</summary>
    public float PressedScale = .94f;

    /// <summary>The switch of this one alone; <see cref="IsInteractable"/> also asks the groups above it.</summary>
    public bool Interactable
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            RefreshState();
        }
    } = true;

    /// <summary>Whether it can be used now: groups above can switch it off too.</summary>
    public bool IsInteractable
    {
        get
        {
            if (!Interactable || !Running) return false;
            for (SceneObject? at = Owner; at != null; at = at.Parent)
                if (at.Get<CanvasGroup>() is { Interactable: false, Running: true }) return false;
            return true;
        }
    }

    /// <summary>Has just come up under the pointer, and takes no press until it can have been read. So long it looks switched off.</summary>
    internal bool IsUnread
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            RefreshState(instant: value);
        }
    }

    public SelectableState State => m_State;

    protected static void TellClicked() => AnyClicked.Raise();

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        m_Pressed = true;
        RefreshState();
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        m_Pressed = false;
        RefreshState();
    }

    public virtual void OnPointerEnter(PointerEvent pointer)
    {
        m_Pointed = true;
        RefreshState();
    }

    public virtual void OnPointerExit(PointerEvent pointer)
    {
        m_Pointed = false;
        RefreshState();
    }

    protected override void OnEnabled() => RefreshState(instant: true);

    protected override void OnDisabled()
    {
        m_Pointed = m_Pressed = false;
        m_State = SelectableState.Normal;
        m_Squash.Kill();
        Owner.Squash = 1;
    }

    /// <summary>Shows a state: by sprites where there are any, else by colours.</summary>
    protected virtual void DoStateTransition(SelectableState state, bool instant)
    {
        if ((TargetGraphic ?? Owner.Get<Graphic>()) is not { } graphic) return;
        if (graphic is Image image && (PressedSprite ?? DisabledSprite) != null) SwapSprite(image, state);
        else graphic.TintTo(ColorOf(state), instant ? 0 : FadeSeconds);
    }

    protected Color ColorOf(SelectableState state) => state switch
    {
        SelectableState.Pressed => PressedColor,
        SelectableState.Disabled => DisabledColor,
        _ => Color.White,
    };

    internal void RefreshState(bool instant = false)
    {
        if (!Running) return;
        SelectableState state = (m_Pressed, m_Pointed) switch
        {
            _ when !IsInteractable || IsUnread => SelectableState.Disabled,
            (true, true) => SelectableState.Pressed,
            (false, false) => SelectableState.Normal,
            _ => SelectableState.Highlighted,
        };
        if (state == m_State && !instant) return;
        m_State = state;
        DoStateTransition(state, instant);
        Squash(state);
    }

    void SwapSprite(Image image, SelectableState state) => image.Override = state switch
    {
        SelectableState.Pressed => PressedSprite,
        SelectableState.Disabled => DisabledSprite,
        _ => null,
    };

    void Squash(SelectableState state)
    {
        float size = PressedScale == 1 ? 1 : state switch
        {
            SelectableState.Pressed => PressedScale,
            SelectableState.Highlighted => 1 + Math.Min(c_HoverGain, c_MostHoverGain / Owner.Size.X),
            _ => 1,
        };
        m_Squash.Kill();
        if (Owner.Squash != size) m_Squash = Tweens.Start(this, c_SquashSeconds, Track.Squash, Owner, null, new(size)).RealTime();
    }
}
