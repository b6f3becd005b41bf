using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Base of tests that stay in the lobby.</summary>
public abstract class LobbyTest(Scenario? scenario = null) : PlayingTest(scenario)
{
    protected static HttpResponseSettings Settings => LocalPlayerDatabase.Settings!;

    /// <summary>What the newest tip says.</summary>
    protected static string? Tip => Lobby.m_TipsBox?.m_Items.Find(static item => item.Alive())?.GetBelow<Text>()?.Value;

    protected static T? OnTop<T>() where T : Component => Lobby.Top?.Owner.Get<T>();

    protected void PressEscape()
    {
        Device.Input.Keys.Add(Key.Escape);
        Step(2);
        Device.Input.Keys.Clear();
        Wait(.5);
    }
}
