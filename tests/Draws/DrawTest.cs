using Backend;
using Engine;
using Game;

namespace Tests;

/// <summary>Base of the journeys through a draw, in that draw's week.</summary>
public abstract class DrawTest(Scenario scenario) : PlayingTest(scenario)
{
    protected DrawTest(string draw) : this(new Scenario { Event = draw }) { }

    protected T Enter<T>(string door) where T : Component
    {
        EnterLobby();
        // A new day greets with the sign-in.
        Lobby.GoHome(true);
        Press(door);
        return Top<T>();
    }

    /// <summary>The items of the reward that is shown next.</summary>
    protected int[] Reward() => [.. Top<CommonRewardPopupUI>().AllItems.Select(static tile => tile.Owner.Get<DropItemUI>()!.ItemID)];

    /// <summary>Closes a reward that may raise the dress level.</summary>
    protected void TakeLook()
    {
        Press("OK");
        Wait(1);
        Until("nothing is celebrated", static () => !DressLevelUpAnimationUI.IsPlaying);
    }

    /// <summary>What the servers have granted in a draw, the latest first.</summary>
    private protected List<Prize> Granted(string run) => Me.Run(run).prizes;

    /// <summary>Comes back so much later.</summary>
    protected void Later(double hours)
    {
        Date = Clock.Utc().AddHours(hours);
        Restart();
    }
}
