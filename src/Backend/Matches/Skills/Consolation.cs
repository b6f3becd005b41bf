using GameMessages;

namespace Backend;

/// <summary>A player who is killed gets one of these props for the next life, and sees it while waiting.</summary>
sealed class Consolation(params int[] props) : MatchPart
{
    readonly Dictionary<Seat, int> m_Promised = [];

    public override void Dying(Seat victim, RpcKiller news)
    {
        if (victim.Kind == SeatKind.Player) news.type = (byte)(m_Promised[victim] = props[Match.Random.Next(props.Length)]);
    }

    public override void Born(Seat seat)
    {
        if (m_Promised.Remove(seat, out int prop)) Match.Part<Props>()!.Give(seat, prop);
    }
}
