/*
 * Looks at the home page of a signed-in player in three screen shapes, then presses each
 * interactable thing below the lobby once. Enter brings the test to the home page, and back to it
 * when a press has left the lobby scene; otherwise GoHome does. Calm comes before each look and
 * each further press, so that neither meets a page in motion.
 */
using Engine;
using Game;

namespace Tests;

/// <summary>The lobby as a player sees it who owns things. An error in the log fails the test.</summary>
public class LobbyTests() : PlayingTest(showcase: true)
{
    static readonly (int, int)[] s_Shapes = [(1920, 886), (1920, 1440), (1920, 1080)];

    [Fact]
    public void All_that_is_at_home_looks_right_and_leads_somewhere_and_back()
    {
        Enter();
        List<string> faults = [];
        foreach ((int, int) shape in s_Shapes)
        {
            Device.Screen = shape;
            Calm();
            faults.AddRange(Looks.Faults(Lobby.Owner).Select(fault => $"{shape}: {fault}"));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        HashSet<string> pressed = [];
        // The set ends the loop: Add answers false for a name already pressed, so Find goes on to
        // the next. The list is fetched anew each time, because a press may change the page.
        while (Lobby.Owner.GetAllBelow<Selectable>().Find(thing => thing.IsInteractable && pressed.Add(thing.Owner.ToString())) is { } next)
        {
            Press(next.Owner);
            Wait(1);
            // Some lead into a match.
            if (Scenes.Active.Name != UILobby.LobbyName || LoadingGameTips.Inst != null) Enter();
            else Lobby.GoHome(true);
            Calm();
        }
        Assert.True(pressed.Count > 12, string.Join('\n', pressed));
    }

    /// <summary>Nothing moves, and no answer is waited for.</summary>
    void Calm()
    {
        Wait(.2);
        Until("the waits are over", () => Lobby.m_WaitInst is not { Owner.Active: true });
    }

    void Enter()
    {
        if (LocalPlayerDatabase.LoginInfo == null)
        {
            new GameSettings().ReLoadLocalResources();
            bool ready = false;
            ScreenStage.LogIn("lobby", () => ready = true);
            Until("the player is in", () => ready);
        }
        Scenes.Replace(UILobby.LobbyName);
        Until("the home is there", () => GameLobbyUI.Inst?.mLobbyHome != null && UILobby.Current is { InHome: true } && StartGameUI.Inst != null);
        Wait(1);
    }
}
