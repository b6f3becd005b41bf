namespace Game;

/// <summary>What the match's map has on the ground, such as the zones of skills.</summary>
public class InGameTerrain : TerrainField
{
    protected override bool Belongs(TiledTerrain patch) =>
        !GameRuntimeMP.Has(Trait.Survival) || InGameGrass.CheckIsInRing(patch.m_WorldPos, patch.ViewRadius);
}
