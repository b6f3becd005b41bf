using Engine;
using Game;

namespace Tests;

/// <summary>An evening with the game, as a new player has it. An error in the log fails it.</summary>
public partial class EveningTests() : PlayingTest(Backend.Scenario.Beginner)
{
    [Fact]
    public void A_new_player_agrees_once_and_is_in_the_lobby_within_seconds()
    {
        StartGame();
        Assert.True(LocalPlayerDatabase.LoginInfo is { roleID: >= 1000001 } && LocalPlayerDatabase.PlayerInfo != null);

        uint role = LocalPlayerDatabase.LoginInfo.roleID;
        double begun = Clock.RealTime;
        Scenes.Replace(IntroUI.SceneName);
        UntilLobby();
        Assert.Equal(role, LocalPlayerDatabase.LoginInfo!.roleID);
        // The waits that are part of the way; the rest is what machine and servers take.
        Assert.InRange(Clock.RealTime - begun, 0, 2);
    }
}
