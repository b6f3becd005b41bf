namespace Game;

/// <summary>Shows a close button only where its object is a popup of its own.</summary>
[Unused("The page of the free battle sees to its own button.")]
public class SingleFree2CloseBtn : Component
{
    public SceneObject m_CloseBtn;

    /// <summary>The popup that an object is or lies in. Without a stack of screens that is the object itself.</summary>
    public static SceneObject? GetParentPopup(SceneObject thing)
    {
        if (UILobby.Current is not { } lobby) return thing;
        SceneObject? at = thing;
        while (at != null && at.Parent != lobby.m_PopupContainer) at = at.Parent;
        return at;
    }

    protected override void OnEnabled() => m_CloseBtn.SetActive(GetParentPopup(Owner) == Owner);
}
