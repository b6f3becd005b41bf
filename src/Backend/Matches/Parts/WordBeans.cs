using System.Numerics;
using GameMessages;
using Zavur_Uraz;

namespace Backend;

/// <summary>While words are collected, some of them lie in the arena as beans. Who eats one has it after the match.</summary>
sealed class WordBeans : MatchPart
{
    const int c_Most = 2;
    const float c_Pause = 40, c_FromRim = 4, c_Width = .6f, c_Worth = 3;

    readonly Dictionary<ushort, int> m_Lying = [];
    readonly List<(Seat Seat, int Word)> m_Eaten = [];
    float m_Next = float.MaxValue;

    public void Open(World world) => m_Next = world.Calendar.Runs(nameof(HttpResponseSettings.collectActivityTime)) ? 0 : float.MaxValue;

    public void Pay(Account player, Seat seat)
    {
        foreach ((Seat eater, int word) in m_Eaten)
            if (eater == seat) player.Grant(Words.FirstWord + word - 1);
    }

    public override void Tick()
    {
        foreach (BeanDevoured bean in Match.Arena.Eaten)
            if (m_Lying.Remove(bean.id, out int word) && Match.SeatOf(bean.slitherID) is { } seat) m_Eaten.Add((seat, word));
        if (m_Lying.Count >= c_Most || Match.Time < m_Next) return;
        m_Next = Match.Time + c_Pause;
        Lay(1 + Match.Random.Next(Words.Count), Match.Random.Within(Match.Arena.Center(), Match.Mode.Radius - c_FromRim));
    }

    /// <summary>Words count from 1. Clients know one by a skin below 0.</summary>
    public void Lay(int word, Vector2 at)
    {
        Bean bean = new() { position = at, valVisual = c_Width, valReal = c_Worth, fromSlither = true, skinID = (uint)-word };
        if (Match.Arena.AddBean(bean, out Bean added)) m_Lying[added.id] = word;
    }
}
