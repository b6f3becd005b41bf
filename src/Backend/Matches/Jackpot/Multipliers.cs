using System.Numerics;
using Game;
using GameMessages;

namespace Backend;

/// <summary>Beans that raise what their eater would win, and make it grow. They come in waves, and wild snakes leave them alone.</summary>
sealed class Multipliers : MatchPart
{
    /// <summary>Seconds to the first wave, and from one to the next.</summary>
    const float c_First = 12, c_Interval = 36;

    const float c_LengthForEach = 80, c_Spread = .7f, c_Lure = 14;

    readonly List<Flier> m_Lying = [];
    readonly Dictionary<Seat, int> m_Gained = [];
    FlyBeans m_Beans = null!;
    float m_NextWave = c_First;

    public int Of(Seat seat) => 1 + m_Gained.GetValueOrDefault(seat);

    public override void Begin()
    {
        m_Beans = Match.Part<FlyBeans>()!;
        m_Beans.Refuses = static (seat, bean) => bean.Kind.IsMultiplier && seat.Kind == SeatKind.Wild;
        m_Beans.Eaten += Eat;
    }

    public override void Tick()
    {
        if (Match.Time >= m_NextWave)
        {
            m_NextWave += c_Interval;
            foreach (FlyBeanConfigInfo kind in LocalResources.FlyBeanTypeConfigTable.Where(static row => row.IsMultiplier))
                m_Lying.Add(m_Beans.Put(kind, Match.Random.Within(Match.Arena.Center(), Match.Mode.Radius * c_Spread)));
        }
        for (int i = 0; i < Match.Seats.Count; i++)
            if (Match.Seats[i] is { Kind: not SeatKind.Wild, Snake: { } snake } && snake.Nearest(m_Lying) is { } place
                && Vector2.Distance(place, snake.Position()) < c_Lure)
                snake.Goal ??= place;
    }

    public override void Map(Viewer viewer, RpcMiniMapSync map) => map.flyBeans =
        [.. m_Lying.Select(static bean =>
            new MiniFlyBeanInfo { id = bean.ID, type = (byte)bean.Kind.Id, position = bean.Position, teamOrderId = Jackpot.Contest })];

    void Eat(Seat seat, Flier bean)
    {
        m_Lying.Remove(bean);
        if (!bean.Kind.IsMultiplier) return;
        int more = (int)bean.Kind.MessSkillParam1;
        m_Gained[seat] = m_Gained.GetValueOrDefault(seat) + more;
        seat.Eat(more * c_LengthForEach);
        Match.TellEaten(seat, bean.Kind, bean.ID, more);
    }
}
