using System.Numerics;
using Game;
using GameMessages;

namespace Backend;

/// <summary>Throws gems out of the middle of the arena, wave after wave. A snake carries what it picks up, and spills it where it dies.</summary>
sealed class Mine : MatchPart
{
    public const int Gem = 30;

    /// <summary>Seconds from one wave to the next, and to the first.</summary>
    const float c_Interval = 10;

    const int c_InWave = 3, c_MostLying = 12, c_WorthTelling = 4, c_Spilled = 70030;

    /// <summary>How far gems fly, and the share of their speed that they lose in a second.</summary>
    const float c_Throw = 5, c_Spill = 2.5f, c_Drag = 3;

    /// <summary>No gem comes to lie nearer to the rim.</summary>
    const float c_FromRim = 4;

    readonly List<Flier> m_Lying = [];
    readonly Dictionary<Seat, int> m_Collected = [];
    FlyBeans m_Beans = null!;
    float m_NextWave = c_Interval;

    public IReadOnlyList<Flier> Lying => m_Lying;

    public static int Carried(Seat seat) => seat.Get(ParamKey.GemCount);

    /// <summary>How many gems a snake has collected in all of its lives.</summary>
    public int Collected(Seat seat) => m_Collected.GetValueOrDefault(seat);

    public override void Begin()
    {
        m_Beans = Match.Part<FlyBeans>()!;
        m_Beans.Eaten += PickUp;
    }

    public override void Welcome(Viewer viewer) => viewer.Send(NextWave());

    public override void Tick()
    {
        foreach (Flier gem in m_Lying) gem.Speed *= 1 - c_Drag * Match.Step;
        if (Match.Time < m_NextWave) return;
        m_NextWave += c_Interval;
        Scatter(Math.Min(c_InWave, c_MostLying - m_Lying.Count), Match.Arena.Center(), c_Throw);
        Match.Broadcast(NextWave());
    }

    public override void Died(Seat victim, Seat? killer)
    {
        int gems = Carried(victim);
        victim.Set(ParamKey.GemCount, 0);
        Vector2 outward = victim.Life!.head - Match.Arena.Center();
        float farthest = Match.Mode.Radius - c_FromRim - c_Spill;
        Scatter(gems, Match.Arena.Center() + outward * Math.Min(1, farthest / Math.Max(outward.Length(), 1)), c_Spill);
        if (gems >= c_WorthTelling) Match.Announce(c_Spilled, $"{gems}", victim.Name.name);
    }

    public override void Map(Viewer viewer, RpcMiniMapSync map) =>
        map.flyBeans = [.. m_Lying.Select(static gem => new MiniFlyBeanInfo { id = gem.ID, type = Gem, position = gem.Position })];

    /// <summary>They fly apart evenly, so that no one snake gets them all at once.</summary>
    public void Scatter(int count, Vector2 from, float distance)
    {
        float turn = Match.Random.NextSingle() * MathF.Tau;
        for (int i = 0; i < count; i++)
        {
            Vector2 way = MathUtility.Direction(turn + i * MathF.Tau / count) * distance;
            Flier gem = m_Beans.Put(LocalResources.FlyBeanTypeConfigTable.Get(Gem), from + way / 4);
            gem.Speed = way * c_Drag * (.35f + .4f * Match.Random.NextSingle());
            m_Lying.Add(gem);
        }
    }

    void PickUp(Seat seat, Flier bean)
    {
        if (!m_Lying.Remove(bean)) return;
        seat.Set(ParamKey.GemCount, Carried(seat) + 1);
        m_Collected[seat] = Collected(seat) + 1;
        Match.TellEaten(seat, bean.Kind, bean.ID);
    }

    RpcGemStart NextWave() => new() { timeStamp = UtcTimeStamp.LocalNow() + (int)MathF.Round(m_NextWave - Match.Time) };
}
