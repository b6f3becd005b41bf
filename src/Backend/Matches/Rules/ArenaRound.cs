using Game;
using GameMessages;

namespace Backend;

/// <summary>One match of a run in the <see cref="SingleArena"/>: free play, won by whoever gets the cups that their run asks for.</summary>
sealed class ArenaRound : Free
{
    /// <summary>A ring has no lawns to hide in.</summary>
    public override void Begin() => Match.Description.mapID = 0;

    public override void Welcome(Viewer viewer) => viewer.Send(viewer.Followed.ArenaRun.Describe());

    public override void GiveBack(World world, Account player)
    {
        player.arenaRun.isPlaying = false;
        player.Write("比赛中断", "刚才的单人擂台出了问题，没能打完。这场不计输赢。");
    }

    public override HttpResponseGameRewards Pay(World world, Seat seat)
    {
        HttpRequestSingleGameRewards result = Match.Standings.Result(seat);
        HttpResponseGameRewards rewards = Pay(world, result);
        rewards.win = StarGoal.Covers(result.cups, world.Me.arenaRun.TargetCups);
        world.Me.arenaRun.Count(rewards.win);
        return rewards;
    }
}
