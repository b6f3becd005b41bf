namespace Game;

/// <summary>The gem battle has a map of its own.</summary>
public class InGameGemBattleGrass : InGameGrass
{
    protected override IEnumerable<GrassInfo> Rows => LocalResources.GemBattleGrassTable;
}
