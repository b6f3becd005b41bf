using GameMessages;

namespace Game;

/// <summary>When it is shown, it opens the results of the match's mode. A mode that has none leaves the arena.</summary>
public class InGameOverEntry : Component
{
    protected override void OnStart()
    {
        OpenModuleType? results = GameRuntimeMP.PlayMode switch
        {
            GamePlayMode.SINGLE or GamePlayMode.MESS => OpenModuleType.InGameTimeOver,
            GamePlayMode.TEAM => OpenModuleType.InGameTeamOver,
            GamePlayMode.BATTLEROYALE => OpenModuleType.InGameBattleRoyaleOver,
            _ => null,
        };
        if (results is { } module)
        {
            UILobby.Current?.GoToPage(ResourcePrefabsManager.GetUIPage(module));
            return;
        }
        Debugger.LogError($"Cannot find summary UI {GameRuntimeMP.PlayMode}");
        GameRuntimeMP.Reset(true);
        InGameScene.Inst?.BackToLobby();
    }
}
