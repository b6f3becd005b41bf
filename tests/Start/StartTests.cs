/*
 * Drives the start through a dead address, a silent server, refused logins, sudden ends and policy
 * versions, and expects the player to reach the lobby each time. The constructor opens the intro
 * scene, so each test begins with the start already going. The tests about servers follow one
 * pattern: set the trouble, wait for the box it leads to, remove the trouble, then press a button
 * and go on through Agree and UntilLobby.
 */
using Backend;
using Engine;
using Game;

namespace Tests;

/// <summary>Starts that go wrong. Whatever happens, the player finds a way in.</summary>
public class StartTests : PlayingTest
{
    const int c_Login = 30001, c_PlayerInfo = 30002;

    public StartTests() : base(Backend.Scenario.Beginner) => Scenes.Replace(IntroUI.SceneName);

    [Fact]
    public void Without_a_network_the_player_can_try_again_and_start_anew()
    {
        // Nothing is expected to listen on this local port, so requests fail at once instead of
        // waiting.
        GameServer.Address = "http://127.0.0.1:1";
        // Once more, then from the first scene on.
        Press("No");
        Press("No");
        // Put right between the two presses: the No before it must still fail to bring up the next
        // box, and the new start after Yes must succeed.
        GameServer.Address = Servers.Address;
        Press("Yes");
        Agree();
        UntilLobby();
    }

    [Fact]
    public void A_server_that_does_not_answer_is_asked_again()
    {
        Servers.Faults[c_Login] = new Fault(FaultKind.Delay, Seconds: 60);
        // The fault is of use only if the login is really under way, so this waits for a running
        // request in the loading scene.
        Until("the login is under way", () => Scenes.Active.Name == LoadingUI.SceneName && WebRequest.RunningCount > 0);
        while (Lobby.CurrentPopup() == null && Clock.RealTime < 30) Step(1, .1);
        // Must come before the press, or the repeated login would be held up for 60 seconds too.
        Servers.Faults.Clear();
        Press("No");
        Agree();
        UntilLobby();
    }

    /// <summary>After some errors nobody hears that the request failed.</summary>
    [Theory]
    [InlineData(c_Login, 1)]
    [InlineData(c_Login, 1234)]
    [InlineData(c_PlayerInfo, 1)]
    public void After_three_refusals_the_player_says_when_to_try_again(int message, int error)
    {
        Servers.Faults[message] = new Fault(FaultKind.Refuse, Code: error);
        // errorReloadCount is static and counts the refusals. Ok is pressed only while it is below
        // three, because the third refusal leads to another box, which is checked after the loop.
        while (LoginController.errorReloadCount < 3)
        {
            Until("the login is refused", static () => LoginController.errorReloadCount == 3 || Lobby?.CurrentPopup() != null);
            if (LoginController.errorReloadCount < 3) Press("Ok");
        }
        Until("the player is asked", static () => Lobby?.CurrentPopup()?.Owner.Get<UIMessageBox>() is { m_Message.Value: var text }
            && text == Localization.TryLoginLater);
        Servers.Faults.Clear();
        Press("Ok");
        Agree();
        UntilLobby();
        Assert.Equal(0, LoginController.errorReloadCount);
    }

    [Fact]
    public void A_start_that_ends_at_any_moment_does_not_harm_the_next()
    {
        // Runs with 1, 5, 13, 29 and 61 frames. The next value, 125, ends the loop.
        for (int frames = 1; frames < 120; frames = frames * 2 + 3)
        {
            for (int i = 0; i < frames; i++)
            {
                // With no request open before each step, the frame count alone decides where the
                // start is cut off, not the speed of the servers.
                Until("all is answered", static () => WebRequest.RunningCount == 0);
                Step();
            }
            Frames.Reset();
            SimulatedPhone.TurnOn();
            Scenes.Replace(IntroUI.SceneName);
        }
        Agree();
        UntilLobby();
    }

    /// <summary>What the player agreed to before, and the documents' version now.</summary>
    [Theory]
    [InlineData(null, 0, true)]
    [InlineData(null, 6, true)]
    [InlineData(5, 6, true)]
    [InlineData(6, 6, false)]
    [InlineData(100, 0, false)]
    public void A_player_agrees_to_each_version_once(int? agreed, int version, bool asks)
    {
        // The agreement is stored for each role, and the key ends in the role's ID.
        const string Key = "PRIVATE_POLICY_SHOWED1000001";
        // With null nothing is stored, as for a player who has never agreed.
        if (agreed is { } before) Store.Set(Key, before);
        Until("the player is in", static () => LocalPlayerDatabase.PlayerInfo != null);
        PrivatePolicyUI.PolicyUpdateTime = version;
        if (asks)
        {
            Press("Next");
            Assert.NotNull(Lobby.CurrentPopup());
            Press("Protocol");
            Until("the document is there", static () => Scenes.GetAll<EmbeddedPage>() is [{ m_Content.Value.Length: > 200 }]);
            Press("Close");
            Agree();
            UntilLobby();
            // Version 6 is stored as 6, while version 0 is stored as 100, the value with which the
            // last case above is not asked. The default of -1 fails the test if nothing was
            // stored.
            Assert.Equal(version > 0 ? version : 100, Store.Get(Key, -1));
        }
        else UntilLobby();
        // A static value, put back so that it doesn't reach the next test.
        PrivatePolicyUI.PolicyUpdateTime = 0;
    }
}
