using Game;
using GameMessages;

namespace Backend;

/// <summary>Free play: who dies comes back, the king pays a visit, and in the last fifth of the time every bean counts twice.</summary>
class Free : Rules
{
    readonly King m_King = new();

    public override bool SparesLastDeath => true;

    public override IEnumerable<MatchPart> Parts() =>
    [
        m_King, new WordBeans(), new DoubleTime(), new Props(), new SkinPerks(), new Talents(), new Consolation(62, 63, Props.Shield),
        // Three ice creams, then the props.
        new FlyBeans((1, 24), (2, 6), (11, 1), (61, 6), (Props.Shield, 4), (68, 4), (Props.Speed, 6)),
    ];

    /// <summary>Players of the first grades keep some of what they lose, and a skin's respawn length adds to it.</summary>
    public override float BirthScore(Seat seat)
    {
        if (seat is not { Kind: SeatKind.Player, Life: not null }) return base.BirthScore(seat);
        SingleFreeAIConfigInfo terms = Seat.Terms(seat.Person.publicInfo.grade);
        return terms.LengthAfter(Match.LengthOf(seat), seat.Perks.RespawnLength) / Match.Arena.Params().scoreScale;
    }

    public override HttpResponseGameRewards Pay(World world, Seat seat) => Pay(world, ResultOf(seat), bestChest: m_King.Slayer == seat);

    /// <summary>Who has come for a friend's last moments had no time to grow, and loses no star.</summary>
    protected virtual HttpRequestSingleGameRewards ResultOf(Seat seat)
    {
        HttpRequestSingleGameRewards result = Match.Standings.Result(seat);
        if (Match.Mode.Seconds - seat.JoinedAt < Lineup.WorthJoining) result.lengthRank = Math.Min(result.lengthRank, Settle.SafePlace);
        return result;
    }
}
