namespace Engine;

/// <summary>Calls its listeners when it is clicked.</summary>
public class Button : Selectable, IPointerClick
{
    public Signal Clicked = new();

    public Text? Label;

    /// <summary>The label's outline while the button is switched off; a clear one leaves it as it is.</summary>
    public Color DisabledOutline = Color.Clear;

    Color? m_Outline;

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (IsInteractable) Click();
    }

    protected override void DoStateTransition(SelectableState state, bool instant)
    {
        base.DoStateTransition(state, instant);
        if (DisabledOutline == Color.Clear || !Label.Alive()) return;
        if (state == SelectableState.Disabled)
        {
            m_Outline ??= Label.OutlineColor;
            Label.OutlineColor = DisabledOutline;
        }
        else if (m_Outline is { } outline)
        {
            Label.OutlineColor = outline;
            m_Outline = null;
        }
    }

    /// <summary>Does what a click does, whether it is switched on or not.</summary>
    public void Click()
    {
        TellClicked();
        Clicked.Raise();
    }
}
