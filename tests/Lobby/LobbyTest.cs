using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Base of tests that look at what is on top in the lobby, and go back by key.</summary>
public abstract class LobbyTest(Scenario? scenario = null) : PlayingTest(scenario)
{
    protected static HttpResponseSettings Settings => LocalPlayerDatabase.Settings!;

    protected static T? OnTop<T>() where T : Component => Lobby.Top?.Owner.Get<T>();

    /// <summary>Something in the lobby, on whichever page.</summary>
    protected static T Shown<T>() where T : Component => Lobby.Owner.GetBelow<T>()!;

    protected void PressEscape()
    {
        // What has just come up isn't closed unseen.
        Wait(.35);
        Type(Key.Escape);
        Wait(.5);
    }
}
