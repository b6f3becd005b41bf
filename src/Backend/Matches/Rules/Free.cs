using GameMessages;

namespace Backend;

/// <summary>Free play: who dies comes back, the king pays a visit, and in the last minutes every bean counts twice.</summary>
class Free : Rules
{
    readonly King m_King = new();

    public override IEnumerable<MatchPart> Parts() => [m_King, new DoubleTime()];

    public override HttpResponseGameRewards Pay(World world, Seat seat) => Settle.Pay(world, Match.Standings.Result(seat), bestChest: m_King.Slayer == seat);
}
