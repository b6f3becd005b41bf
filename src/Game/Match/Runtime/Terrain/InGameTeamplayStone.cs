namespace Game;

/// <summary>The stones and lawns that modes for teams add. In a battle royale no lawn reaches over the edge, where a stone may.</summary>
public class InGameTeamplayStone : TerrainField
{
    public static InGameTeamplayStone? Inst { get => field.IfAlive(); private set; }

    protected override IEnumerable<GrassInfo> Rows => LocalResources.TeamplayStoneTable;

    protected override bool Belongs(TiledTerrain patch) =>
        !GameRuntimeMP.BattleRoyaleMode || InGameGrass.CheckIsInRing(patch.m_WorldPos, patch is TiledLawn ? -patch.ViewRadius : patch.ViewRadius);

    protected override void OnCreated()
    {
        Inst = this;
        base.OnCreated();
    }
}
