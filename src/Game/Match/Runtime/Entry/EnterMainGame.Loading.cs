using GameMessages;

namespace Game;

// From the loading page into the arena.
public partial class EnterMainGame
{
    public LoadingGameTips m_LoadingGameTips;

    [NonSerialized] public LoadingGameTips? m_LoadingGameTipsObj;

    /// <summary>Covers the screen at once.</summary>
    public void ShowLoadingPage()
    {
        LoadingGameTips.Inst?.Owner.Destroy();
        m_LoadingGameTipsObj = m_LoadingGameTips.Copy(Scenes.Kept.Root);
        m_LoadingGameTipsObj.Show(0);
    }

    void FadeInToGame() => FadeIn(LoadScene);
    void FadeInToGameAdditive() => FadeIn(LoadSceneAdditive);

    void FadeIn(Action load)
    {
        ShowLoadingPage();
        this.After(m_LoadingGameTipsObj!.m_Duration, load, real: true);
    }

    void LoadScene()
    {
        if (PrepareSceneData()) Scenes.Load(m_CurrentScene);
    }

    void LoadSceneAdditive()
    {
        if (!PrepareSceneData()) return;
        UILobby? lobby = UILobby.Current;
        Scenes.Load(m_CurrentScene, beside: true);
        lobby?.Owner.SetActive(false);
    }

    /// <summary>Hands what is known of the match to those who play it. False when its server was lost on the way: the player stays.</summary>
    bool PrepareSceneData()
    {
        bool local = IsLocal;
        if (!local && Entered.SceneInitialize == null)
        {
            Fail(Localization.TipsDisconnected);
            return false;
        }
        PlayedMatch match = PlayedMatch.Begin(Entered);
        if (TeamBRRoomContext.instance == null && GameRuntimeMP.IsTeamMate(LocalDataCenter.MyRoleID))
            GameHttpManager.Inst?.SendNoWait(new HttpRequestTeamBRServer { teamID = -1 });
        if (!local) m_CurrentScene = SceneOf(GameRuntimeMP.PlayMode);
        if (m_CurrentScene != m_InfiniteScene)
            DynamicPrefabSource.PreLoadLooks(this, LocalPlayerDatabase.UsableLooksOf(LocalPlayerDatabase.PlayerInfo?.currentSkin?.skinID ?? 0),
                match.ResponseStartGame);
        EndEntry(failed: false);
        InGameReport.TryInGameReport();
        ResourcePrefabsManager.ReleaseAll();
        PreloadCloths();
        return true;
    }

    string SceneOf(GamePlayMode mode)
    {
        switch (mode)
        {
            case GamePlayMode.SINGLE when GameRuntimeMP.IsSingleFree2: return m_GameScene2;
            case GamePlayMode.NONE or GamePlayMode.SINGLE or GamePlayMode.MATCH or GamePlayMode.QQROOM: return m_GameScene;
            case GamePlayMode.TEAM: return m_TeamGameScene;
            case GamePlayMode.JACKPOT: return m_JackpotGameScene;
            case GamePlayMode.MESS: return m_MessGameScene;
            case GamePlayMode.BATTLEROYALE: return GameRuntimeMP.TeamBattleRoyaleMode ? m_TeamBattleRoyaleScene : m_BattleRoyaleScene;
            case GamePlayMode.UNIONMATCH: return m_UnionMatchScene;
            case GamePlayMode.SINGLEARENA: return m_SingleArenaScene;
            case GamePlayMode.BIOHAZARD: return m_BiohazardScene;
            case GamePlayMode.GEM_BATTLE: return m_GemBattleScene;
        }
        Debugger.LogError($"Invalid game play mode : {mode}");
        return m_GameScene;
    }
}
