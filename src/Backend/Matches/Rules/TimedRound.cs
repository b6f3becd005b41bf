/*
 * Pays beans by final place through TimedMatch in place of the usual match rewards, and shows the
 * same bean figures in the closing summary.
 */
using GameMessages;
using LightNet;

namespace Backend;

/// <summary>One match of the <see cref="TimedMatch"/>: a short free play whose places bring the event's beans.</summary>
sealed class TimedRound : Free
{
    const int c_ForTakingPart = 10;
    static readonly int[] s_Beans = [100, 80, 65, 55, 45, 40, 35, 30, 25, 20];

    public override void GiveBack(World world, Account player) => TimedMatch.GiveBack(world, player);

    public override HttpResponseGameRewards Pay(World world, Seat seat)
    {
        TimedMatch.Win(world, BeansOf(seat));
        // Settle.Pay, which would count this, is bypassed here.
        Settle.CountForTasks(world.Me, Match.Standings.Result(seat));
        return Settle.Nothing(world.Me);
    }

    /// <summary>
    /// The bean table's length also sets how many ranks are listed.
    /// </summary>
    public override IEnumerable<CmdOrRpc> End(Seat seat) =>
        [new RpcMatchGameOverSummary { self = Row(seat), ranks = [.. Match.Standings.Order.Take(s_Beans.Length).Select(Row)] }];

    /// <summary>
    /// Rank 1 brings 100, rank 10 brings 20; rank 11, or 0 for unranked, brings 10.
    /// </summary>
    static int BeansOf(Seat seat) => seat.Rank is var rank and > 0 && rank <= s_Beans.Length ? s_Beans[rank - 1] : c_ForTakingPart;

    MatchSummaryRankInfo Row(Seat seat) => new() { rank = (short)seat.Rank, beans = BeansOf(seat), length = Score(seat), nameInfo = seat.Name };
}
