namespace Backend;

/// <summary>Free play in which the snakes climb levels and choose skills.</summary>
sealed class FreeBattle : Free
{
    const int c_Goal = 70062;

    public override IEnumerable<MatchPart> Parts() => [new Opening(c_Goal), .. base.Parts(), new BattleLevels()];
}
