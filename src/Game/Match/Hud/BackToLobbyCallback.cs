namespace Game;

/// <summary>Leaves the match, for a button on a panel that fades: while the panel can hardly be seen it does nothing.</summary>
public class BackToLobbyCallback : Component
{
    public void BackToLobby()
    {
        if (Owner.GetAbove<CanvasGroup>() is not { Alpha: <= 0.5f }) InGameScene.Inst?.BackToLobby();
    }
}
