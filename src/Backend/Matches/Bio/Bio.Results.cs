using Game;
using GameMessages;
using LightNet;

namespace Backend;

// What a seat has done, and what that brings.
partial class Bio
{
    /// <summary>What brings three, two and one cups.</summary>
    public static readonly int[] KillsForCups = [6, 4, 2];

    /// <summary>Who was infected on the way shares no win, but has points for each ten seconds that they lasted.</summary>
    const int c_ForWin = 30, c_ForTenSeconds = 1, c_ForSnake = 8, c_ForBoss = 20, c_ForMonster = 10, c_ForRescue = 10;

    /// <summary>The points for each evaluation above the lowest.</summary>
    static readonly int[] s_Evaluations = [20, 45, 70];

    sealed class Record
    {
        public int Snakes, Bosses, Monsters;

        /// <summary>When it was infected, or as the boss was out.</summary>
        public float? Until;

        public int Kills => Snakes + Bosses + Monsters;
    }

    readonly Dictionary<Seat, Record> m_Records = [];

    public bool SurvivorsLast => Count().Survivors > 0;

    /// <summary>Who is out stands last, so that nobody is sent to watch them.</summary>
    public override float Score(Seat seat) => IsOut(seat) ? 0 : base.Score(seat);

    public override MedalCurInfo[] Medals(Seat seat) => [Standings.Medal(MedalType.TotalKill, m_Records[seat].Kills, KillsForCups)];

    public override HttpResponseGameRewards Pay(World world, Seat seat)
    {
        HttpRequestSingleGameRewards result = Match.Standings.Result(seat);
        (result.lengthRank, result.kill) = (HasWon(seat) ? 1 : Match.Seats.Count, m_Records[seat].Kills);
        result.cups = Array.ConvertAll(Medals(seat), static medal => (int)medal.cup);
        RoyaleLobby.CountMatch(world.Me, BoxType.BioAward);
        // Whom chance has made the boss may be beaten within a minute, and can't stay to the end.
        return Settle.Pay(world, result, starPlace: 1, seconds: 2 * Match.TimePlayed);
    }

    public override IEnumerable<CmdOrRpc> End(Seat seat) => [Match.Standings.GameOver(seat), ResultOf(seat)];
    public override CmdOrRpc LateResult(Seat seat) => ResultOf(seat);

    RpcBioOver ResultOf(Seat seat)
    {
        Record record = m_Records[seat];
        int seconds = (int)(record.Until ?? Match.Time);
        RpcBioOver over = new()
        {
            winType = !Match.IsOver ? InGameBioSummaryUI.Out : SurvivorsLast ? InGameBioSummaryUI.SurvivorsWon : InGameBioSummaryUI.InfectedWon,
            liveTime = seconds, baseScore = seconds / 10 * c_ForTenSeconds + (HasWon(seat) ? c_ForWin : 0),
            killSnakeCount = record.Snakes, killSnakeScore = record.Snakes * c_ForSnake,
            killBossCount = record.Bosses, killBossScore = record.Bosses * c_ForBoss,
            killMonsterCount = record.Monsters, killMonsterScore = record.Monsters * c_ForMonster,
            rescueCount = seat.Tally.Rescues, rescueScore = seat.Tally.Rescues * c_ForRescue,
        };
        over.score = over.baseScore + over.killSnakeScore + over.killBossScore + over.killMonsterScore + over.rescueScore;
        over.evaluate = (byte)s_Evaluations.Count(least => over.score >= least);
        return over;
    }

    bool HasWon(Seat seat) => Match.IsOver && (SurvivorsLast ? seat.Team == Survivors : seat == Boss);
}
