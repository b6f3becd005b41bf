using System.Numerics;
using GameMessages;

namespace Backend;

/// <summary>Round clouds that wear survivors down and feed the infected. Every so often they rise elsewhere, and larger.</summary>
sealed class Fumes : MatchPart
{
    /// <summary>Seconds between two moves, and the length that a second inside takes or gives.</summary>
    public const int Stay = 30, Dose = 60;

    const int c_Count = 3;
    const byte c_Add = 0;
    const float c_FirstRadius = 4, c_Growth = .6f, c_Distance = .55f;

    Vector2[] m_Centers = [];
    float m_Radius = c_FirstRadius - c_Growth, m_MoveAt = float.PositiveInfinity, m_DoseAt;

    /// <summary>The middle of one of them.</summary>
    public Vector2 Any() => m_Centers[Match.Random.Next(m_Centers.Length)];

    /// <summary>The middle of the one that holds a place.</summary>
    public Vector2? Around(Vector2 place, float margin = 0)
    {
        foreach (Vector2 center in m_Centers)
            if (Vector2.Distance(place, center) < m_Radius + margin) return center;
        return null;
    }

    public void Rise()
    {
        float turn = Match.Random.NextSingle() * MathF.Tau;
        m_Centers = [.. Enumerable.Range(0, c_Count).Select(i =>
            Match.Arena.Center() + Game.MathUtility.Direction(turn + i * MathF.Tau / c_Count) * Match.Mode.Radius * c_Distance)];
        (m_Radius, m_MoveAt, m_DoseAt) = (m_Radius + c_Growth, Match.Time + Stay, Match.Time + 2);
        Match.Broadcast(Describe());
    }

    public override void Welcome(Viewer viewer) => viewer.Send(Describe());

    public override void Tick()
    {
        if (Match.Time >= m_MoveAt) Rise();
        if (Match.Time < m_DoseAt) return;
        m_DoseAt = Match.Time + 1;
        foreach (Seat seat in Match.Seats)
        {
            if (seat.Snake is not { } snake || Around(snake.Position()) == null) continue;
            if (seat.Team == Bio.Infected) seat.Grow(Dose);
            else if (!snake.Immune) Match.Cut(seat, Dose, null);
        }
    }

    /// <summary>In place of its kills a mark has the radius.</summary>
    public override void Map(Viewer viewer, RpcMiniMapSync map) =>
        map.slithersYellow = Array.ConvertAll(m_Centers, center => new MiniSlitherInfo { head = center, totalKill = (short)MathF.Round(m_Radius) });

    /// <summary>To add one that a client has already moves it.</summary>
    RpcAreaOperate Describe() => new()
    {
        oprs = [.. m_Centers.Select((center, i) =>
            new AreaOpr { oprType = c_Add, ID = i + 1, center = center, radius = m_Radius })]
    };
}
