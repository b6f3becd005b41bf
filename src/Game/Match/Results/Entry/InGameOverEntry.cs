namespace Game;

/// <summary>When it is shown, it opens the results of the match's mode. A mode that has none leaves the arena.</summary>
public class InGameOverEntry : Component
{
    protected override void OnStart()
    {
        if (GameRuntimeMP.Mode.Results is { Length: > 0 } page && Templates.Find(page)?.Get<UIPage>() is { } results)
        {
            UILobby.Current?.GoToPage(results);
            return;
        }
        Debugger.LogError($"Cannot find summary UI {GameRuntimeMP.PlayMode}");
        InGameScene.Inst?.BackToLobby();
    }
}
