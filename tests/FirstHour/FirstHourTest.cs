using Backend;
using Engine;
using Game;

namespace Tests;

/// <summary>Base of tests that begin as a new player does.</summary>
public abstract class FirstHourTest() : LobbyTest(Scenario.NewPlayer)
{
    protected static StateGraph? Graph => InGameScene.Inst?.Owner.Get<StateGraph>();
    protected static GameMessages.HttpResponsePlayerInfo Player => LocalPlayerDatabase.PlayerInfo!;

    protected void StartTutorial()
    {
        Scenes.Replace(IntroUI.SceneName);
        Agree();
        UntilState("SteerTip");
    }

    protected void UntilState(string state, double seconds = 30) =>
        Until($"the tutorial is at {state}", () => Graph?.State == state, seconds);

    /// <summary>Waits for a page or popup, and presses one of its buttons.</summary>
    protected void PressOn<T>(string button) where T : Component
    {
        Until($"{typeof(T).Name} is on top", static () => UILobby.Current != null && OnTop<T>() != null && !DressLevelUpAnimationUI.IsPlaying);
        Press(button);
    }

    protected void TakeReward() => PressOn<CommonRewardPopupUI>("OK");

    protected void TakeSkin()
    {
        Until("the skin is presented", static () => UILobby.Current != null && OnTop<GainNewRoleUI>() is { m_Bottom.Active: true });
        Wait(1);
        OnTop<GainNewRoleUI>()!.OnClose();
        // The rise of the dress level follows.
        Wait(1);
    }

    protected void UntilHome()
    {
        UntilLobby();
        Until("the home is there", static () => GameLobbyUI.Inst?.mLobbyHome != null && StartGameUI.Inst != null);
        Wait(2);
    }
}
