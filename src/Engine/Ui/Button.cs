namespace Engine;

/// <summary>Calls its listeners when it is clicked.</summary>
public class Button : Selectable, IPointerClick
{
    public Signal Clicked = new();

    public Text? Label;

    /// <summary>The label's outline while the button is switched off; a clear one leaves it and the pictures on the button as they are.</summary>
    public Color DisabledOutline = Color.Clear;

    Color? m_Outline;
    bool m_LooksOff;

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (IsInteractable) Click();
    }

    protected override void DoStateTransition(SelectableState state, bool instant)
    {
        base.DoStateTransition(state, instant);
        GreyContent(m_LooksOff || state == SelectableState.Disabled);
    }

    /// <summary>Without colours, for a button that still tells why it does nothing.</summary>
    public void LookOff(bool off)
    {
        m_LooksOff = off;
        Owner.Get<Image>()?.Grey = off;
        GreyContent(off || State == SelectableState.Disabled);
    }

    void GreyContent(bool grey)
    {
        if (DisabledOutline == Color.Clear || grey == m_Outline.HasValue || !Label.Alive()) return;
        Color outline = m_Outline ?? DisabledOutline;
        m_Outline = grey ? Label.OutlineColor : null;
        Label.OutlineColor = outline;
        foreach (Image image in Owner.GetAllBelow<Image>(inactiveToo: true))
            if (image.Owner != Owner) image.Grey = grey;
    }

    /// <summary>Does what a click does, whether it is switched on or not.</summary>
    public void Click()
    {
        TellClicked();
        Clicked.Raise();
    }
}
