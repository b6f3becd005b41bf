using GameMessages;

namespace Game;

/// <summary>When it is shown, it opens the results of the match's mode. A mode that has none leaves the arena.</summary>
public class InGameOverEntry : Component
{
    /// <summary>For the modes that share the scene of free play.</summary>
    public UIPage? m_LargeHeadResults, m_MatchResults;

    protected override void OnStart()
    {
        if ((GameRuntimeMP.IsLargeHeadMode ? m_LargeHeadResults : GameRuntimeMP.MatchMode ? m_MatchResults : null) is { } own)
        {
            UILobby.Current?.GoToPage(own);
            return;
        }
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
        InGameScene.Inst?.BackToLobby();
    }
}
