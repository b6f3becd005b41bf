using GameMessages;

namespace Game;

// Matches on this device need no server, only their scene.
public partial class EnterMainGame
{
    /// <summary>Seconds for which the player reads where it goes.</summary>
    const float c_LocalDelay = 0.5f;

    /// <summary>A lesson; the name is checked.</summary>
    public void StartGuide(string playerName, int guideID)
    {
        if (!GameSettings.ValidateName(playerName) || LocalResources.GuideTable.Find(guideID) is not { } guide) return;
        StartLocal(new PlayedMatch { PlayerName = playerName, GuideID = guideID }, guide.SceneName,
            StringUtility.Format(Localization.TipsEnterGuide, guide.Name), FadeInToGame);
    }

    /// <summary>The endless mode; the name is checked.</summary>
    public void StartInfinite(string playerName)
    {
        if (GameSettings.ValidateName(playerName)) StartLocal(GamePlayMode.INFINITE, playerName, FadeInToGame);
    }

    public void StartSingleFree() => StartLocal(GamePlayMode.SINGLEFREE, LocalPlayerDatabase.PlayerInfo?.publicInfo?.name ?? "", FadeInToGame);

    /// <summary>Tries looks out in an arena beside the lobby.</summary>
    public void StartTrial(string playerName, GameRuntimeSP.TrialInfo info)
    {
        StartLocal(GamePlayMode.TRIAL, playerName, FadeInToGameAdditive);
        Next?.Local.TrialInfo = info;
    }

    /// <summary>The player goes home instead. Entries that ask a server cover the way there.</summary>
    public void CallOffLocal()
    {
        if (m_Request == null && !m_Starting) EndEntry(failed: true);
    }

    void StartLocal(GamePlayMode mode, string playerName, Action fadeIn)
    {
        PlayedMatch match = new() { Mode = GameMode.Find(mode), PlayerName = playerName };
        StartLocal(match, match.Mode.Scene, StringUtility.Format(Localization.TipsGameEnter, match.Mode.DoorName), fadeIn);
    }

    void StartLocal(PlayedMatch match, string scene, string tip, Action fadeIn)
    {
        EndEntry(failed: true);
        if (!GameContent.HasScene(scene))
        {
            UILobby.Current?.ShowTips(Localization.AdornmentUncoming);
            return;
        }
        (Next, m_CurrentScene) = (match, scene);
        UILobby.Current?.ShowTips(tip);
        this.After(c_LocalDelay, fadeIn, real: true);
    }
}
