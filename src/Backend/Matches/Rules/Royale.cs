using System.Numerics;
using System.Runtime.InteropServices;
using Game;
using GameMessages;
using LightNet;

namespace Backend;

/// <summary>Battle royale: one life, a circle that closes, and skills to pick up. The last side
/// that is left wins: one seat, or a team of the mode's size.</summary>
partial class Royale : Rules
{
    /// <summary>The rows of Grass.csv, and the radius that they are drawn for.</summary>
    const int c_Map = 2, c_MapRadius = 48;

    protected const float StartLength = 300;
    const float c_ShieldSeconds = 5;

    /// <summary>Clients know the numbers below it as the colours of other modes, and as wild snakes.</summary>
    const int c_FirstTeam = 11;

    /// <summary>Sides begin evenly spread over this share of the arena's radius.</summary>
    const float c_Spread = .85f, c_GoldenAngle = 2.39996f;

    readonly Dictionary<Seat, float> m_LostLengths = [];
    float m_Turn;

    public Circle Circle { get; } = new();
    public SkillSlots Skills { get; } = new();

    /// <summary>Seats that follow each other form a side of so many.</summary>
    protected int TeamSize => Math.Max(Match.Mode.TeamSize, 1);

    // The circle leads the computer before anything else does, and shields are up before anything hits.
    public override IEnumerable<MatchPart> Parts() =>
        [Circle, new Props(), new Hazards(), new AirDrops(), new FlyBeans((1, 12), (2, 3)), Skills, new SkillBalls()];

    public override void Begin()
    {
        (Match.Description.mapID, Match.Description.mapRadius, m_Turn) = (c_Map, c_MapRadius, Match.Random.NextSingle() * MathF.Tau);
        foreach ((int i, Seat[] seats) in Match.Seats.Chunk(TeamSize).Index())
        {
            m_Sides.Add(new Side(seats));
            foreach (Seat seat in seats) m_SideOf[seat] = m_Sides[i];
            if (TeamSize == 1) continue;
            foreach ((int order, Seat seat) in seats.Index())
            {
                seat.Team = seat.Name.teamOrderID = c_FirstTeam + i;
                seat.Set(ParamKey.OrderID, order + 1);
            }
        }
        // Players have the first seats, and would always begin in the middle.
        Match.Random.Shuffle(CollectionsMarshal.AsSpan(m_Sides));
    }

    public override void Describe(HttpResponseStartGame start, Seat seat) => start.brSkills = seat.Cards;

    public override bool MayReturn(Seat seat) => !IsOut(seat) && Skills.Of(seat).SecondLife > 0;

    /// <summary>A second life begins in the safe circle.</summary>
    public override Vector2? Birthplace(Seat seat)
    {
        if (seat.Life != null) return Match.Random.Within(Circle.Center, Circle.Radius * .3f);
        int place = m_Sides.IndexOf(SideOf(seat));
        float distance = MathF.Sqrt((place + .5f) / m_Sides.Count) * Match.Mode.Radius * c_Spread;
        return Match.Arena.Center() + MathUtility.Direction(m_Turn + place * c_GoldenAngle) * distance;
    }

    /// <summary>The search for more would lead out of a small circle, into the storm.</summary>
    public override float BirthRoom => Math.Min(base.BirthRoom, Circle.Radius / 9);

    public override void Born(Seat seat)
    {
        if (seat.Lives > 1 && !m_LostLengths.ContainsKey(seat)) return;
        m_LostLengths.Remove(seat, out float lost);
        seat.Grow(Math.Max(StartLength, lost * Skills.Of(seat).SecondLife) - Match.LengthOf(seat));
        Skills.Of(seat).SecondLife = 0;
        Match.Part<Props>()!.Give(seat, Props.Shield, c_ShieldSeconds);
    }

    public override void Died(Seat victim, Seat? killer)
    {
        if (MayReturn(victim)) m_LostLengths[victim] = Match.LengthOf(victim);
        else Fall(victim, killer);
    }

    public override void Tick()
    {
        foreach (Seat seat in m_LostLengths.Keys)
        {
            if (Match.Time < seat.ReturnsAt || !MayReturn(seat)) continue;
            Match.Respawn(seat);
            break;
        }
        Conclude();
    }

    /// <summary>Nobody but the own side is on the map. Beside each stands its width, by which the client knows which boxes it sees.</summary>
    public override void Map(Viewer viewer, RpcMiniMapSync map)
    {
        Seat[] own = [.. SideOf(viewer.Followed).Seats.Where(static seat => seat.Snake != null)];
        map.slithers = Array.ConvertAll(own, Standings.Mark);
        map.slithersRed = Array.ConvertAll(own, static seat => new MiniSlitherInfo { id = seat.ID, head = new Vector2(seat.Life!.width, 0) });
    }

    public override MedalCurInfo[] Medals(Seat seat) => [];

    public override HttpResponseGameRewards Pay(World world, Seat seat) => RoyaleCareer.Pay(world, ResultOf(seat), Match.Mode.Mode, Match.TimePlayed);

    public override IEnumerable<CmdOrRpc> End(Seat seat)
    {
        RoyaleResult result = ResultOf(seat);
        yield return Match.Standings.GameOver(seat);
        yield return new RpcBattleRoyaleOver
        {
            rank = (ushort)result.Place, kill = result.Kills, score = result.Figures.length, rankScores = result.PlacePoints, killScores = result.KillPoints,
            nameInfo = seat.Name, achieves = [.. result.Achievements.Select(static row => row.Id)],
        };
    }

    /// <summary>A seat has lost its last life.</summary>
    protected virtual void Fall(Seat victim, Seat? killer) => Eliminate(victim, killer);
}
