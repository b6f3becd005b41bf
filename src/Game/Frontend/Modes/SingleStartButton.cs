using GameMessages;

namespace Game;

/// <summary>Starts free play without the page of play modes.</summary>
public class SingleStartButton : Component
{
    public void OnClicked() => StartGameUIDemo.OnSingleClicked();

    /// <summary>For a player who still learns the game: no advertisement is offered, and nobody is waited for.</summary>
    public void OnGuideClicked()
    {
        if (GameLobbyUI.PlaysOffline) EnterMainGame.Inst?.StartSingleFree();
        else StartGate.Pass(GamePlayMode.SINGLE);
    }
}
