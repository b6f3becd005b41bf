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
        Next?.GuideID = guideID;
    }

    /// <summary>The endless mode; the name is checked.</summary>
    public void StartInfinite(string playerName)
    {
        if (GameSettings.ValidateName(playerName)) StartLocal(m_InfiniteScene, playerName, Localization.TipsGameEnter, ModeName(EndlessMode), FadeInToGame);
    }

    /// <summary>Free play.</summary>
    public void StartSingleFree()
    {
        StartLocal(m_SingleFreeScene, LocalPlayerDatabase.PlayerInfo?.publicInfo?.name ?? "",
            Localization.TipsGameEnter, ModeName(SingleFreeMode), FadeInToGame);
        Next?.Local.IsSingleFree = true;
    }

    /// <summary>Tries looks out in an arena beside the lobby.</summary>
    public void StartTrial(string playerName, GameRuntimeSP.TrialInfo info)
    {
        StartLocal(m_TrialScene, playerName, Localization.TipsGameEnter, ModeName(TrialMode), FadeInToGameAdditive);
        Next?.Local.TrialInfo = info;
    }

    void StartLocal(string scene, string playerName, string tip, string mode, Action fadeIn)
    {
        EndEntry(failed: true);
        if (!GameContent.HasScene(scene))
        {
            UILobby.Current?.ShowTips(Localization.AdornmentUncoming);
            return;
        }
        m_CurrentScene = scene;
        Next = new PlayedMatch { PlayerName = playerName };
        UILobby.Current?.ShowTips(StringUtility.Format(tip, mode));
        this.After(LocalDelay, fadeIn, real: true);
    }

    bool IsLocal => Next?.GuideID is > 0 || m_CurrentScene == m_InfiniteScene || m_CurrentScene == m_SingleFreeScene || m_CurrentScene == m_TrialScene;

    static string ModeName(int mode) => LocalResources.PlayModeTable.Find(mode)?.Name ?? "";
}
