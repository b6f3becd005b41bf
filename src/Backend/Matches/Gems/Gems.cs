using System.Numerics;
using Game;
using GameMessages;
using LightNet;

namespace Backend;

/// <summary>
/// The gem battle: three teams race for what the <see cref="Mine"/> throws out. A team that has the goal's number of gems, and more than
/// any other, must stay so for a while to win. When the time is up, the richest wins.
/// </summary>
partial class Gems : Teams
{
    public const int HoldSeconds = 15;

    /// <summary>What brings three, two and one cups.</summary>
    public static readonly int[] GemsForCups = [10, 6, 2], KillsForCups = [8, 5, 2];

    /// <summary>The countdown's word, and its types: one that is no line, and one that stops it.</summary>
    const int c_Holding = 70020, c_Unsaid = 1, c_Stop = -1;

    const int c_PointsForWin = 30, c_PointsForPlaying = 10, c_PointsForGem = 2, c_PointsForKill = 3, c_Mvp = 1;
    const float c_StartLength = 1000, c_ShieldSeconds = 3, c_CampDistance = .6f;

    static readonly FixedSkill[] s_Skills = [new(SkillKind.FireBall, 12), new(SkillKind.Stun, 16), new(SkillKind.NoBoost, 20)];

    float m_HeldSince;

    public Mine Mine { get; } = new();

    /// <summary>The team for which the countdown runs.</summary>
    public Squad? Holder { get; private set; }

    /// <summary>The team that carries most gems; of equals the longest.</summary>
    Squad Leader => Squads.MaxBy(squad => squad.Seats.Sum(Score))!;

    /// <summary>For how long the holder still has to stay so: never longer than the match lasts.</summary>
    float TimeToHold => Math.Min(m_HeldSince + HoldSeconds - Match.Time, Match.TimeLeft);

    public override bool IsOver => base.IsOver || Holder != null && TimeToHold <= 0;

    public static int Total(Squad squad)
    {
        int gems = 0;
        foreach (Seat seat in squad.Seats) gems += Mine.Carried(seat);
        return gems;
    }

    public override IEnumerable<MatchPart> Parts() =>
        [new Props(), new Hazards(), new FlyBeans((1, 6), (Props.Speed, 3)), Mine, new FixedSkills(static _ => s_Skills),
            new TeamCommands(this)];

    public override void Begin()
    {
        base.Begin();
        foreach (Seat seat in Match.Seats) seat.Set(ParamKey.GemWinCount, Match.Mode.Goal);
    }

    public override void Describe(HttpResponseStartGame start, Seat seat)
    {
        base.Describe(start, seat);
        start.brSkills = seat.Cards;
    }

    /// <summary>Every life begins in the team's camp: a death costs the way back too.</summary>
    public override Vector2? Birthplace(Seat seat) =>
        Match.Arena.Center() + MathUtility.Direction(seat.Team * MathF.Tau / 3) * Match.Mode.Radius * c_CampDistance;

    public override void Born(Seat seat)
    {
        seat.Grow(c_StartLength - Match.LengthOf(seat));
        Match.Part<Props>()!.Give(seat, Props.Shield, c_ShieldSeconds);
    }

    /// <summary>Gems, and length only among equals.</summary>
    public override float Score(Seat seat) => Mine.Carried(seat) + base.Score(seat) / 1e6f;

    public override void Tick()
    {
        base.Tick();
        Squad? holder = FindHolder();
        if (holder != Holder)
        {
            (Holder, m_HeldSince) = (holder, Match.Time);
            Match.Broadcast(Countdown(holder, TimeToHold));
        }
        Direct();
    }

    public override void Welcome(Viewer viewer) => viewer.Send(Countdown(Holder, TimeToHold));

    /// <summary>Here a captain's death brings gems, and nothing else.</summary>
    public override void Died(Seat victim, Seat? killer) { }

    public override MedalCurInfo[] Medals(Seat seat) =>
        [Backend.Standings.Medal(MedalType.Gem, Mine.Collected(seat), GemsForCups), Backend.Standings.Medal(MedalType.TotalKill, Kills(seat), KillsForCups)];

    public override HttpResponseGameRewards Pay(World world, Seat seat)
    {
        HttpRequestSingleGameRewards result = Match.Standings.Result(seat);
        result.lengthRank = SquadOf(seat) == Leader ? 1 : Math.Max(seat.Rank, Match.Mode.TeamSize + 1);
        result.cups = Array.ConvertAll(Medals(seat), static medal => (int)medal.cup);
        return Settle.Pay(world, result, starPlace: 1);
    }

    /// <summary>A countdown that has run out names the winner, also one who is only ahead at the end.</summary>
    public override IEnumerable<CmdOrRpc> End(Seat seat)
    {
        Seat[] team = [.. SquadOf(seat)!.Seats.OrderByDescending(Points)];
        yield return Countdown(Leader, 0);
        yield return Match.Standings.GameOver(seat);
        yield return new RpcGemOver
        {
            winType = (byte)(SquadOf(seat) == Leader ? 1 : 0),
            roleIDs = Array.ConvertAll(team, static mate => mate.ID),
            gems = Array.ConvertAll(team, Mine.Carried),
            kills = Array.ConvertAll(team, Kills),
            marks = Array.ConvertAll(team, Points),
            totalGems = Array.ConvertAll(team, Mine.Collected),
            achieves = Array.ConvertAll(team, mate => new BRAchievement { IDs = mate == team[0] ? [c_Mvp] : [] }),
        };
    }

    protected override float ShareOfGoal(Squad squad) => 0;

    /// <summary>In place of its kills a mark has its gems.</summary>
    protected override MiniSlitherInfo Mark(Seat seat) => base.Mark(seat) with { totalKill = (short)Mine.Carried(seat) };

    int Kills(Seat seat) => Match.Standings.Value(seat, MedalType.TotalKill);

    int Points(Seat seat) => (SquadOf(seat) == Leader ? c_PointsForWin : c_PointsForPlaying) + Mine.Collected(seat) * c_PointsForGem
        + Kills(seat) * c_PointsForKill;

    Squad? FindHolder()
    {
        (Squad? holder, int most) = (null, Match.Mode.Goal - 1);
        foreach (Squad squad in Squads)
            if (Total(squad) is var gems && gems >= most) (holder, most) = (gems > most ? squad : null, gems);
        return holder;
    }

    static RpcSysInfoWords Countdown(Squad? squad, float seconds) =>
        new() { name = "", wordID = c_Holding, type = squad == null ? c_Stop : c_Unsaid, paramList = [$"{seconds:F0}", $"{squad?.Order}"] };
}
