namespace Game;

/// <summary>Biohazard has a map of its own.</summary>
public class InGameBioGrass : InGameGrass
{
    protected override IEnumerable<GrassInfo> Rows => LocalResources.BioGrassTable;
}
