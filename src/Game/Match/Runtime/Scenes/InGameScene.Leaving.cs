using System.Collections;

namespace Game;

// The way back to the lobby.
public abstract partial class InGameScene
{
    bool m_Leaving, m_Left;

    /// <summary>Rewards or the way back are asked for, and the player waits for the answer.</summary>
    bool m_Ends;

    /// <summary>Some errors are only shown, and whoever asked hears nothing: then no server is asked any more, and the player has read it.</summary>
    static bool NoAnswerComes => WebRequest.RunningCount == 0 && !UILobby.IsPopupSeen;

    /// <summary>Leaves the match. The lobby comes once the player's information is fresh, or can't be had.</summary>
    public virtual void BackToLobby()
    {
        if (m_Leaving) return;
        m_Ends = m_Leaving = true;
        EnterMainGame.Inst?.CallOffLocal();
        DynamicPrefabSource.ClearCache();
        InGameReport.TryInGameReport();
        // Who was led out may come back: the lobby offers the match again.
        LocalPlayerDatabase.RefreshPlayerInfo(LoadScene, LoadScene, leavesMatch: this is InGameSceneMP && !PlayedMatch.Current.IsLost);
        this.Every(1, 1, () => { if (NoAnswerComes) LoadScene(); }, real: true);
    }

    /// <summary>Asks for the rewards, with what follows when they come and when they don't: the results, or the lobby.</summary>
    protected void AwaitRewards(Action<VoidCallback, VoidCallback> ask)
    {
        m_Ends = true;
        this.Every(1, 1, LeaveUnrewarded, real: true);
        ask(OnRewarded, BackToLobby);
    }

    void OnRewarded()
    {
        this.Cancel(LeaveUnrewarded);
        OnGameEnd.Raise();
    }

    void LeaveUnrewarded()
    {
        if (NoAnswerComes) BackToLobby();
    }

    protected void LoadScene()
    {
        if (m_Left) return;
        m_Left = true;
        if (!m_LoadingGameTips.Alive())
        {
            LoadLobby();
            return;
        }
        LoadingGameTips page = LoadingGameTips.Inst ?? m_LoadingGameTips.Copy(Scenes.Kept.Root);
        // How to steer is of no use on the way out. What lies behind the tips stays.
        foreach (SceneObject tip in page.m_Tips.Owner.Children.Skip(1)) tip.SetActive(false);
        page.Show(-1);
        this.StartRoutine(LoadLobbyAsyn(page.m_Duration));
    }

    IEnumerator LoadLobbyAsyn(float duration)
    {
        yield return Wait.RealSeconds(duration);
        LoadLobby();
    }

    void LoadLobby()
    {
        if (GameRuntimeSP.IsTrial && Owner.Scene is { } trial)
        {
            Scenes.Unload(trial);
            return;
        }
        Debugger.Log("<color='#FF0000'>StartBackToLobby</color>");
        StatisticsReport.RecordTime = Clock.RealTime;
        TempSceneLoader.LoadSceneWithTemp(UILobby.LobbyName);
    }
}
