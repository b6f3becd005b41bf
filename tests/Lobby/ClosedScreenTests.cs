using Engine;
using Game;

namespace Tests;

/// <summary>A screen that stays closed is destroyed after some minutes, while the player is elsewhere.</summary>
public class ClosedScreenTests : RoomTest
{
    /// <summary>Counts how often its screen was opened and closed.</summary>
    sealed class Witness : UIEventListener
    {
        public int Openings = 1, Closings;

        public override void OnEnterUI(int param) => Openings++;
        public override void OnExitUI() => Closings++;
    }

    [Fact]
    public void Each_screen_is_closed_once_and_its_end_leaves_the_home_alone()
    {
        EnterLobby();
        Dictionary<string, Witness> witnesses = [];
        // The results of a match need one.
        foreach (string name in ScreenStage.Screens.Where(static name => name != "InGameJackpotOver"))
        {
            UILobbyElement screen = Lobby.Open(Templates.Find(name)!.Get<UILobbyElement>())!;
            witnesses[name] = screen.Owner.Add<Witness>();
            screen.AddUIEventListeners([witnesses[name]]);
            Wait(.2);
            Lobby.GoHome(true);
        }
        Enter();
        Wait(360, frame: .25);
        Assert.Equal([nameof(HomelandUI)], witnesses.Where(static pair => pair.Value.Alive()).Select(static pair => pair.Key));
        string[] wrong = [.. witnesses.Where(static pair => !pair.Value.Alive() && pair.Value.Closings != pair.Value.Openings)
            .Select(static pair => $"{pair.Key} was opened {pair.Value.Openings} times and closed {pair.Value.Closings} times")];
        Assert.Empty(wrong);
        Assert.True(Room.Owner.Active && Home.Owner.Active, "The home is gone.");
    }
}
