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
        PrepareSceneData();
        Scenes.Load(m_CurrentScene);
    }

    void LoadSceneAdditive()
    {
        PrepareSceneData();
        UILobby? lobby = UILobby.Current;
        Scenes.Load(m_CurrentScene, beside: true);
        lobby?.Owner.SetActive(false);
    }

    /// <summary>Hands what is known of the match to those who play it.</summary>
    void PrepareSceneData()
    {
        GameRuntimeMP.Reset(false);
        (GameRuntimeMP.PlayerName, GameRuntimeMP.GuideID, GameRuntimeMP.WitnessMode, GameRuntimeMP.JackpotContinueLevel) = (m_PlayerName, m_GuideID, m_WitnessMode, 0);
        (GameRuntimeMP.SceneInitialize, GameRuntimeMP.GameLogin, GameRuntimeMP.ResponseStartGame) = (m_SceneInitialize, m_Login, m_StartGameInfo);
        GameRuntimeMP.EnteredGameFromInfinite = m_CurrentScene == m_InfiniteScene;
        InGameReport.TryInGameReport();
    }
}
