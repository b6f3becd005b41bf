/*
 * Runs supply drops from the announcement to the opened box. Begin hooks into the circle's Closes
 * event, whose early steps call Announce, which stores a target and two deadlines. Tick acts on
 * them, first broadcasting the fall, then putting a box into the arena through FlyBeans. It also
 * lets Tend measure who stays beside a box, until Open hands out the reward.
 */
using System.Numerics;
using Game;
using GameMessages;

namespace Backend;

/// <summary>While the circle closes, a supply box falls into the next one. Who stays beside it long enough opens it.</summary>
sealed class AirDrops : MatchPart
{
    public const int Box = 200;

    /// <summary>Seconds from the announcement to the fall, of the fall, and that a snake needs to open the box.</summary>
    const float c_Notice = 8, c_Fall = 3, c_Opening = 2.5f;

    const float c_AreaRadius = 4, c_Height = 6, c_Reach = 2.8f;
    const int c_Drops = 3, c_Opened = 70006, c_Length = 800, c_Balls = 3;
    const byte c_AddArea = 0, c_RemoveArea = 2;

    /// <summary>Every other bot that is so near goes for it.</summary>
    const float c_Lure = 9;

    sealed class Supply(Flier bean)
    {
        public Flier Bean => bean;
        public Seat? Opener { get; set; }
        public float Progress { get; set; }
    }

    readonly List<Supply> m_Boxes = [];
    FlyBeans m_Beans = null!;
    Vector2 m_Target;
    /// <summary>
    /// MaxValue means that nothing is pending. There is room for a single drop, so the last must
    /// have landed before another is announced.
    /// </summary>
    float m_FallsAt = float.MaxValue, m_LandsAt = float.MaxValue;

    public override void Begin()
    {
        m_Beans = Match.Part<FlyBeans>()!;
        Circle circle = Match.Part<Circle>()!;
        // Clients count down to a step and to a drop with one counter, which is free now.
        circle.Closes += step =>
        {
            // Steps count from 0, so the first three bring a drop. Taking off the area's radius
            // keeps all of the area inside the next circle, and Max covers a circle smaller than
            // the area.
            if (step < c_Drops) Announce(Match.Random.Within(circle.NextCenter, Math.Max(circle.NextRadius - c_AreaRadius, 0)));
        };
    }

    /// <summary>
    /// Announced at 100, a box falls at 108 and lands at 111. The times are set before the
    /// broadcast because Area reads them.
    /// </summary>
    public void Announce(Vector2 target)
    {
        (m_Target, m_FallsAt, m_LandsAt) = (target, Match.Time + c_Notice, Match.Time + c_Notice + c_Fall);
        Match.Broadcast(Area());
    }

    public override void Welcome(Viewer viewer)
    {
        if (m_FallsAt < float.MaxValue) viewer.Send(Area());
        if (m_Boxes.Count > 0) viewer.Send(new RpcAreaOperate { oprs = [.. m_Boxes.Select(static box => Ring(box, c_AddArea))] });
    }

    public override void Tick()
    {
        if (Match.Time >= m_FallsAt)
        {
            m_FallsAt = float.MaxValue;
            Match.Broadcast(new RpcAirDrop { startPos = m_Target + Vector2.UnitY * c_Height, endPos = m_Target, duration = c_Fall });
        }
        if (Match.Time >= m_LandsAt)
        {
            m_LandsAt = float.MaxValue;
            m_Boxes.Add(new Supply(m_Beans.Put(LocalResources.FlyBeanTypeConfigTable.Get(Box), m_Target)));
            Match.Broadcast(new RpcAreaOperate { oprs = [Ring(m_Boxes[^1], c_AddArea)] });
        }
        // Backwards, because Tend may open a box and so take it out of the list.
        for (int i = m_Boxes.Count - 1; i >= 0; i--) Tend(m_Boxes[i]);
    }

    public override void Map(Viewer viewer, RpcMiniMapSync map) =>
        map.flyBeans = [.. m_Boxes.Select(static box => new MiniFlyBeanInfo { id = box.Bean.ID, type = Box, position = box.Bean.Position })];

    RpcAirDropArea Area() => new() { center = m_Target, radius = c_AreaRadius, duration = MathF.Round(m_FallsAt - Match.Time) };

    static AreaOpr Ring(Supply box, byte operation) => new() { oprType = operation, ID = (int)box.Bean.ID, center = box.Bean.Position, radius = c_Reach };

    /// <summary>Who has begun keeps it while they stay. Left alone it closes again, and a foe begins anew.</summary>
    void Tend(Supply box)
    {
        Seat? beside = null;
        for (int i = 0; i < Match.Seats.Count; i++)
        {
            Seat seat = Match.Seats[i];
            if (seat.Snake is not { Harmless: false } snake) continue;
            float distance = Vector2.Distance(snake.Position(), box.Bean.Position);
            // Only odd seats are lured, and a goal that is already set stands, such as the
            // circle's way out of the storm.
            if (distance < c_Lure && i % 2 == 1) snake.Goal ??= box.Bean.Position;
            // The opener goes before others within reach, whatever the order of seats; without
            // them the first seat counts.
            if (distance <= c_Reach && (beside == null || seat == box.Opener)) beside = seat;
        }
        if (beside != null && beside != box.Opener)
        {
            // A teammate takes over the progress. Team 0 is no team, so there a new opener starts
            // from 0.
            if (beside.Team == 0 || beside.Team != box.Opener?.Team) box.Progress = 0;
            box.Opener = beside;
        }
        // It fills in 2.5 seconds and empties at half that speed: one second beside it gives .4,
        // one second away then leaves .2. Progress rises only with someone beside, so there is an
        // opener when it reaches 1.
        box.Progress = Math.Clamp(box.Progress + (beside == null ? -.5f : 1) * Match.Step / c_Opening, 0, 1);
        (box.Bean.Thrower, box.Bean.Duration) = (beside, (short)(box.Progress * 100));
        if (box.Progress >= 1) Open(box, beside!);
    }

    void Open(Supply box, Seat opener)
    {
        m_Boxes.Remove(box);
        m_Beans.Remove(box.Bean);
        opener.Tally.Boxes++;
        opener.Grow(c_Length);
        foreach (SkillKind gift in (SkillKind[])[SkillKind.SecondLife, SkillKind.Strength])
            Match.Part<SkillSlots>()!.Give(opener, LocalResources.SkillTable.Get(SkillBalls.BallOf(gift).SkillID));
        Match.Part<SkillBalls>()!.Scatter(c_Balls, box.Bean.Position, c_Reach);
        Match.TellEaten(opener, box.Bean.Kind, box.Bean.ID);
        Match.Broadcast(new RpcAreaOperate { oprs = [Ring(box, c_RemoveArea)] });
        Match.Announce(c_Opened, opener.Name.name);
    }
}
