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
    const int ActsAbroad = 40;

    /// <summary>A payment is asked about until it has arrived.</summary>
    const double LongestDelivery = 30;

    static readonly double s_Seconds = Setting("WANDER", 120);

    public static TheoryData<int> Seeds => [.. Enumerable.Range(1, (int)Setting("SEEDS", Scenario.Weeks))];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Whatever_is_pressed_the_game_goes_on(int seed)
    {
        Restart(new Scenario { Week = 1 + seed % Scenario.Weeks });
        Scenes.Replace(IntroUI.SceneName);
        Agree();
        UntilLobby();
        Wander(seed);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Whatever_a_new_player_presses_the_tutorial_leads_on(int seed)
    {
        Restart(Scenario.NewPlayer);
        Scenes.Replace(IntroUI.SceneName);
        Agree();
        Wander(seed);
    }

    void Wander(int seed)
    {
        Wanderer player = new(seed, Device, Point);
        for (double end = Clock.ExactRealTime + s_Seconds; Clock.ExactRealTime < end;)
        {
            for (int act = 0; act < ActsAbroad; act++)
            {
                player.Act();
                Assert.True(Errors.Count == 0, $"After {player.Trail}:\n{string.Join('\n', Errors)}");
            }
            player.GoHome();
            AssertPurse(player);
        }
    }

    void AssertPurse(Wanderer player)
    {
        (int, int) shown = default, owned = default;
        for (double end = Clock.ExactRealTime + LongestDelivery; Clock.ExactRealTime < end; ScreenTrial.Pass(1))
        {
            Account me = Servers.World.Account(LocalDataCenter.MyRoleID)!;
            owned = (me.info.gold, me.info.diamonds);
            shown = (LocalPlayerDatabase.PlayerInfo!.gold, LocalPlayerDatabase.PlayerInfo.diamonds);
            if (shown == owned) return;
        }
        Assert.Fail($"The client shows gold and diamonds {shown}, the servers keep {owned}, after {player.Trail}");
    }

    static double Setting(string name, double usual) =>
        double.TryParse(Environment.GetEnvironmentVariable(name), CultureInfo.InvariantCulture, out double given) ? given : usual;
}
