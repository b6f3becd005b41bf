namespace Game;

// Matches on this device need no server, only their scene.
public partial class EnterMainGame
{
    /// <summary>Seconds for which the player reads where it goes.</summary>
    const float LocalDelay = 0.5f;

    const int EndlessMode = 99, SingleFreeMode = 100, TrialMode = 101;

    /// <summary>A lesson; the name is checked.</summary>
    public void StartGuide(string playerName, int guideID)
    {
        if (!GameSettings.ValidateName(playerName) || LocalResources.GuideTable.Find(guideID) is not { } guide) return;
        StartLocal(guide.SceneName, playerName, Localization.TipsEnterGuide, guide.Name, FadeInToGame);
        m_GuideID = guideID;
    }

    /// <summary>The endless mode; the name is checked.</summary>
    public void StartInfinite(string playerName)
    {
        if (GameSettings.ValidateName(playerName)) StartLocal(m_InfiniteScene, playerName, Localization.TipsGameEnter, ModeName(EndlessMode), FadeInToGame);
    }

    /// <summary>Free play.</summary>
    public void StartSingleFree() =>
        StartLocal(m_SingleFreeScene, LocalPlayerDatabase.PlayerInfo?.publicInfo?.name ?? "",
            Localization.TipsGameEnter, ModeName(SingleFreeMode), FadeInToGame);

    /// <summary>Tries looks out in an arena beside the lobby.</summary>
    public void StartTrial(string playerName, GameRuntimeSP.TrialInfo info)
    {
        StartLocal(m_TrialScene, playerName, Localization.TipsGameEnter, ModeName(TrialMode), FadeInToGameAdditive);
        GameRuntimeSP.m_TrialInfo = info;
    }

    void StartLocal(string scene, string playerName, string tip, string mode, Action fadeIn)
    {
        EndEntry(failed: true);
        if (!GameContent.HasScene(scene))
        {
            UILobby.Current?.ShowTips(Localization.AdornmentUncoming);
            return;
        }
        (m_CurrentScene, m_PlayerName, m_GuideID, m_WitnessMode) = (scene, playerName, 0, false);
        // Nothing of an online match that was played before may colour this one.
        (m_SceneInitialize, m_StartGameInfo, m_Login) = (null, null, null);
        UILobby.Current?.ShowTips(StringUtility.Format(tip, mode));
        this.After(LocalDelay, fadeIn, real: true);
    }

    bool IsLocal => m_GuideID != 0 || m_CurrentScene == m_InfiniteScene || m_CurrentScene == m_SingleFreeScene || m_CurrentScene == m_TrialScene;

    static string ModeName(int mode) => LocalResources.PlayModeTable.Find(mode)?.Name ?? "";
}
