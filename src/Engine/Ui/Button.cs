namespace Engine;

/// <summary>Calls its listeners when it is clicked.</summary>
public class Button : Selectable, IPointerClick
{
    public Signal Clicked = new();

    /// <summary>Told of every click on a button, before the button's own listeners: for the click sound.</summary>
    public static event Action<Button>? AnyClicked;

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == MouseButton.Left && IsInteractable) Click();
    }

    /// <summary>Does what a click does, whether it is switched on or not.</summary>
    public void Click()
    {
        AnyClicked?.Invoke(this);
        Clicked.Raise();
    }
}
