namespace Game;

/// <summary>The stones and lawns that modes for teams add. In a battle royale no lawn reaches over the edge, where a stone may.</summary>
public class InGameTeamplayStone : TerrainField
{
    static InGameTeamplayStone? s_Inst;
    public static InGameTeamplayStone? Inst => s_Inst.IfAlive();

    protected override IEnumerable<GrassInfo> Rows => LocalResources.TeamplayStoneTable;

    protected override bool Belongs(TiledTerrain patch) =>
        !GameRuntimeMP.BattleRoyaleMode || InGameGrass.CheckIsInRing(patch.m_WorldPos, patch is TiledLawn ? -patch.ViewRadius : patch.ViewRadius);

    protected override void OnCreated()
    {
        s_Inst = this;
        base.OnCreated();
    }
}
