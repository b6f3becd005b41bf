using System.Globalization;
using Backend;
using Engine;
using Game;

namespace Tests;

/// <summary>
/// A random player goes through the whole game: no logged error, always a way home, and the same money on both sides.
/// WANDER=SECONDS has each walk last longer, in game time, and SEEDS=10 has ten of them.
/// </summary>
public class WanderingTests : PlayingTest
{
    /// <summary>Between two looks at the purse.</summary>
    const int c_ActsAbroad = 40;

    /// <summary>A payment is asked about until it has arrived.</summary>
    const double c_LongestDelivery = 30;

    static readonly Fault[] s_Faults = [new(FaultKind.Fail), new(FaultKind.Cut), new(FaultKind.Empty), new(FaultKind.Refuse, Code: 7),
        new(FaultKind.Delay, Seconds: .2f)];

    static readonly double s_Seconds = Setting("WANDER", 120);

    public static TheoryData<int> Seeds => [.. Enumerable.Range(1, (int)Setting("SEEDS", Scenario.Weeks))];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Whatever_is_pressed_the_game_goes_on(int seed)
    {
        Begin(new Scenario { Week = 1 + seed % Scenario.Weeks });
        UntilLobby();
        Wander(seed);
    }

    [Theory]
    [MemberData(nameof(Seeds))]
    public void It_goes_on_though_answers_fail(int seed)
    {
        Begin(new Scenario { Week = 1 + seed % Scenario.Weeks });
        UntilLobby();
        Random chance = new(seed);
        Wander(seed, () => Servers.Faults[0] = chance.Is(8) ? s_Faults[chance.Next(s_Faults.Length)] : null);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Whatever_a_new_player_presses_the_tutorial_leads_on(int seed)
    {
        Begin(Scenario.NewPlayer);
        Wander(seed);
    }

    void Begin(Scenario scenario)
    {
        Restart(scenario);
        Scenes.Replace(IntroUI.SceneName);
        Agree();
    }

    /// <param name="seed">Decides what is pressed.</param>
    /// <param name="spoil">Called before each act.</param>
    void Wander(int seed, Action? spoil = null)
    {
        Wanderer player = new(seed, Device, Point);
        for (double end = Clock.RealTime + s_Seconds; Clock.RealTime < end;)
        {
            for (int act = 0; act < c_ActsAbroad; act++)
            {
                spoil?.Invoke();
                if (Application.Quitting) Return();
                player.Act();
                // What the servers did wrong is told there, and meant to be.
                Errors.RemoveAll(static error => error.Contains(nameof(GameHttpError)));
                Assert.True(Errors.Count == 0, $"After {player.Trail}:\n{string.Join('\n', Errors)}");
            }
            Servers.Faults.Clear();
            if (Application.Quitting) Return();
            player.GoHome();
            AssertPurse(player);
        }
    }

    /// <summary>Some boxes offer to end the game. Whoever does so starts it again.</summary>
    void Return()
    {
        Servers.Faults.Clear();
        Restart();
        Scenes.Replace(IntroUI.SceneName);
        UntilLobby();
    }

    void AssertPurse(Wanderer player)
    {
        (int, int) shown = default, owned = default;
        for (double end = Clock.RealTime + c_LongestDelivery; Clock.RealTime < end; ScreenTrial.Pass(1))
        {
            owned = (Me.info.gold, Me.info.diamonds);
            shown = (Gold, Diamonds);
            if (shown == owned) return;
            // An answer that was lost is made up for by the next one of its kind.
            if (Clock.RealTime > end - 5) LocalPlayerDatabase.RefreshAssetsInfo();
        }
        Assert.Fail($"The client shows gold and diamonds {shown}, the servers keep {owned}, after {player.Trail}");
    }

    static double Setting(string name, double usual) =>
        double.TryParse(Environment.GetEnvironmentVariable(name), CultureInfo.InvariantCulture, out double given) ? given : usual;
}
