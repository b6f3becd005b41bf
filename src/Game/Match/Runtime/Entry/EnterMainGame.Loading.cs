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
        if (Entered.ResponseStartGame != null) m_CurrentScene = SceneOf(Entered.Mode);
        // Nothing moves under the cover, so the arena's templates are read there.
        this.After(0, () => Scenes.Prepare?.Invoke(m_CurrentScene), real: true);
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
        // Its music sounds from an object of its own.
        lobby?.Owner.Get<BGMCtrl>()?.Pause(true);
        lobby?.Owner.SetActive(false);
    }

    /// <summary>Hands what is known of the match to those who play it. False when its server was lost on the way: the player stays.</summary>
    bool PrepareSceneData()
    {
        bool local = Entered.ResponseStartGame == null;
        if (!local && Entered.SceneInitialize == null)
        {
            Fail(Localization.TipsDisconnected);
            return false;
        }
        PlayedMatch match = PlayedMatch.Begin(Entered);
        LocalPlayerDatabase.CoinFly = false;
        if (TeamBRRoomContext.instance == null && GameRuntimeMP.IsMember)
            GameHttpManager.Inst?.SendNoWait(new HttpRequestTeamBRServer { teamID = -1 });
        if (match.Mode.PlayMode != GamePlayMode.INFINITE)
            DynamicPrefabSource.PreLoadLooks(this, LocalPlayerDatabase.UsableLooksOf(LocalPlayerDatabase.PlayerInfo?.currentSkin?.skinID ?? 0),
                match.ResponseStartGame);
        EndEntry(failed: false);
        InGameReport.TryInGameReport();
        ResourcePrefabsManager.ReleaseAll();
        PreloadCloths();
        return true;
    }

    string SceneOf(GameMode mode)
    {
        if (mode.Scene != "") return mode.Scene;
        Debugger.LogError($"Invalid game play mode : {GameRuntimeMP.PlayMode}");
        return m_GameScene;
    }
}
