using System.Collections;

namespace Game;

/// <summary>Leaves the match for the lobby at a second click. Players of the highest grades are asked once more.</summary>
public class InGameBackToLobbyUI : LeaveButton
{
    enum Loss { Team, Alone }

    /// <summary>Players above this grade are asked once more.</summary>
    const int c_LastCarelessGrade = 169;

    public int m_QuitCount = 2;

    /// <summary>The question; its state item has one text for teams and one for others.</summary>
    public UIPopup? m_ConfirmUI;

    public bool ShouldShowConfirmUI => GameRuntimeMP.Counts && GameRuntimeMP.Has(Trait.Graded)
        && LocalPlayerDatabase.PlayerInfo?.publicInfo is { grade: > c_LastCarelessGrade };

    static bool Counts => InGameScene.Inst is { IsGameOver: false } match && (match is InGameSceneSP ? !GameRuntimeSP.IsTrial : GameRuntimeMP.Counts);

    /// <summary>The words at the first click, with what leaving costs. A match pays only those who stay; one with a stake goes on without the player.</summary>
    static string Warning => !Counts ? Localization.TipsBackToLobby : GameRuntimeMP.PlayMode switch
    {
        GameMessages.GamePlayMode.JACKPOT or GameMessages.GamePlayMode.UNIONMATCH => Localization.TipsBackToLobbyStakes,
        GameMessages.GamePlayMode.SINGLEARENA => Localization.TipsBackToLobbyLoss,
        GameMessages.GamePlayMode.MATCH => Localization.TipsBackToLobbyTry,
        _ => Localization.TipsBackToLobbyForfeit,
    };

    public override void OnButtonClicked()
    {
        // The results are on their way, with what the match has brought.
        if (InGameScene.Inst is { IsGameOver: true } && !GameRuntimeMP.WitnessMode) return;
        m_Counter++;
        // A trial has nothing to lose, and no screens of its own to ask for the second click on.
        if (m_Counter == 1 && UILobby.Current is { Owner.Active: false }) Leave();
        else if (m_Counter == 1) AskForSecondClick(Warning);
        else if (m_Counter == m_QuitCount) Leave();
    }

    /// <summary>The question was answered with yes.</summary>
    public void OnDoBackToLobby() => this.StartRoutine(DoBackToLobby());

    void Leave()
    {
        if (InGameWitnessUI.AskToEnd()) return;
        if (ShouldShowConfirmUI && m_ConfirmUI != null && UILobby.Current != null)
            UILobby.Show<UIStateItem>(m_ConfirmUI.Owner)?.By<Loss>().State = GameRuntimeMP.TeamMode ? Loss.Team : Loss.Alone;
        else OnDoBackToLobby();
    }

    IEnumerator DoBackToLobby()
    {
        if (InGameScene.Inst is not { } scene) yield break;
        if (scene.Owner.Get<StateGraph>() is { } graph)
        {
            graph.Send(m_FsmBackEventName);
            yield return Wait.Seconds(0.1f);
        }
        scene.BackToLobby();
        PlayedMatch.Current.BackLobbyWhileGaming = true;
    }
}
