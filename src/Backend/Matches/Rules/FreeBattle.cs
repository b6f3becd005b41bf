namespace Backend;

/// <summary>Free play in which the snakes climb levels and choose skills.</summary>
sealed class FreeBattle : Free
{
    public override IEnumerable<MatchPart> Parts() => [.. base.Parts(), new BattleLevels()];
}
