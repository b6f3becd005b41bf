namespace Game;

/// <summary>Base of what stands on a page or popup: it hears what the stack does with that page. It may stand anywhere below it.</summary>
public abstract class UIEventListener : Component
{
    /// <summary>
    /// Timers, listeners and requests that are started through this end when the page is closed. A page inside another has the opening
    /// of the outer one; outside any page it lasts while the object is shown.
    /// </summary>
    public UIScope Opening
    {
        get
        {
            UILobbyElement? outermost = null;
            for (SceneObject? at = Owner; at != null; at = at.Parent) outermost = at.Get<UILobbyElement>() ?? outermost;
            return outermost?.Opening ?? this.WhileShown();
        }
    }

    /// <summary>Whether the player acts on this page. False from the moment it is closed, so that a second press in haste does nothing.</summary>
    public bool IsOnTop => UILobby.Current?.Top?.Owner == Owner;

    /// <summary>The page was opened, with the parameter of the call that opened it.</summary>
    public virtual void OnEnterUI(int param) { }

    /// <summary>The page was closed, or is being destroyed.</summary>
    public virtual void OnExitUI() { }

    /// <summary>Something above the page was closed; a popup may still lie there.</summary>
    public virtual void OnComeBackUI() { }

    /// <summary>Something is being opened above the page, which stays in the stack. A popup hears it only where there is no page.</summary>
    public virtual void OnLeave() { }

    /// <summary>The page is about to be closed by going back or home; <see cref="OnExitUI"/> follows.</summary>
    public virtual void OnDisableUI() { }
}
