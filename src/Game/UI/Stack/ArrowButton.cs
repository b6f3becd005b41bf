namespace Game;

/// <summary>The arrow of a page and the cross of a dialog. Like the escape key, a press first closes what lies on the screen, such as a list that is unfolded there.</summary>
public class ArrowButton : Button
{
    public override void OnPointerClick(PointerEvent pointer)
    {
        if (IsInteractable && !UILobby.PressWayBack(Owner.GetAbove<UILobbyElement>())) Click();
    }
}
