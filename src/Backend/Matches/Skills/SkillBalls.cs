using System.Numerics;
using Game;

namespace Backend;

/// <summary>Keeps skills lying about in the safe circle: heaps in the zones of the map at first, and later single ones anywhere.</summary>
sealed class SkillBalls : MatchPart
{
    const int c_Appeared = 70013, c_InZone = 4, c_Fewest = 3;

    /// <summary>Seconds until the first come, and from one later ball to the next.</summary>
    const float c_Delay = 4, c_Interval = .5f;

    /// <summary>The ground that each ball has, in square units.</summary>
    const float c_Room = 90;

    /// <summary>Of a hundred balls so many strengthen, and so many are bags.</summary>
    const int c_Strengths = 8, c_Bags = 6;

    FlyBeans m_Beans = null!;
    Circle m_Circle = null!;
    FlyBeanConfigInfo[] m_Active = [];
    float m_NextAt = c_Delay;
    bool m_HaveAppeared;

    int Wanted => Math.Max(c_Fewest, (int)(MathF.PI * m_Circle.Radius * m_Circle.Radius / c_Room));

    public static FlyBeanConfigInfo BallOf(SkillKind kind) =>
        LocalResources.FlyBeanTypeConfigTable.Find(row => row.IsSkillBean && LocalResources.SkillTable.Get(row.SkillID).TypeId == (int)kind)!;

    public override void Begin()
    {
        (m_Beans, m_Circle) = (Match.Part<FlyBeans>()!, Match.Part<Circle>()!);
        m_Active = [.. SkillGifts.SkillsOf(Match.Mode).Select(static skill => BallOf((SkillKind)skill.TypeId))];
    }

    public override void Tick()
    {
        if (Match.Time < m_NextAt) return;
        m_NextAt += c_Interval;
        if (!m_HaveAppeared) Appear();
        if (m_Beans.All.Count(bean => bean.Kind.IsSkillBean && m_Circle.Holds(bean.Position)) < Wanted) Scatter(1, m_Circle.Center, m_Circle.Radius * .9f);
    }

    public void Scatter(int count, Vector2 center, float radius)
    {
        for (int i = 0; i < count; i++) m_Beans.Put(Any(), Match.Random.Within(center, radius));
    }

    void Appear()
    {
        m_HaveAppeared = true;
        Vector2 shift = new(Match.Mode.Radius - Match.Description.mapRadius);
        foreach (GrassInfo zone in LocalResources.GrassTable)
            if (zone.MapId == Match.Description.mapID && zone.Type == (int)InGameGrass.InGameGrassType.SkillZone
                && new Vector2(zone.CenterX, zone.CenterY) + shift is var center && m_Circle.Holds(center, zone.GrassRadius))
                Scatter(c_InZone, center, zone.GrassRadius * .8f);
        Scatter(Wanted / 2, m_Circle.Center, m_Circle.Radius * .9f);
        Match.Announce(c_Appeared);
    }

    FlyBeanConfigInfo Any() => Match.Random.Next(100) switch
    {
        < c_Strengths => BallOf(SkillKind.Strength),
        < c_Strengths + c_Bags => BallOf(SkillKind.Bag),
        _ => m_Active[Match.Random.Next(m_Active.Length)],
    };
}
