namespace Game;

/// <summary>Lays the patches that rows of a map's table describe, and keeps only those active that the camera sees.</summary>
public abstract class TerrainField : Component
{
    /// <summary>What a kind of patch is made from.</summary>
    [Serializable]
    public class TerrainSetting
    {
        public InGameGrass.InGameGrassType m_Type;
        public TiledTerrain m_Prefab;
    }

    /// <summary>A row gets a patch from each of its kind.</summary>
    public List<TerrainSetting> m_TerrainPrefabs = [];

    protected readonly List<TiledTerrain> m_Terrains = [];

    /// <summary>The rows of the match's map.</summary>
    protected virtual IEnumerable<GrassInfo> Rows
    {
        get
        {
            int map = GameRuntimeMP.SceneInitialize?.mapID ?? EnterMainGame.Inst?.EnterMapId() ?? 0;
            return LocalResources.GrassTable.Where(row => row.MapId == map);
        }
    }

    /// <summary>Maps are larger than some of their arenas: what lies outside is left out.</summary>
    protected abstract bool Belongs(TiledTerrain patch);

    /// <summary>A living snake that is neither the own nor a team mate has its head in a lawn that is seen.</summary>
    public bool IsOtherHeadInGrass(uint roleID)
    {
        if (InGameScene.Inst is not { IsGameOver: false } scene || roleID == scene.PlayerID || GameRuntimeMP.IsOwnSide(roleID)) return false;
        if (scene.FindSlither(roleID) is not { Body.Dead: false } snake) return false;
        foreach (TiledTerrain patch in m_Terrains)
            if (patch is TiledLawn { Owner.ActiveSelf: true } lawn && lawn.Holds(snake)) return true;
        return false;
    }

    protected override void OnCreated()
    {
        foreach (GrassInfo row in Rows)
            foreach (TerrainSetting kind in m_TerrainPrefabs.Where(kind => (int)kind.m_Type == row.Type))
            {
                TiledTerrain patch = kind.m_Prefab.Copy(Owner);
                patch.Initialize(new Vector2(row.CenterX, row.CenterY), row.GrassRadius, row.ViewRadius, kind.m_Type);
                patch.Show(false);
                m_Terrains.Add(patch);
            }
    }

    protected override void OnLateFrame()
    {
        foreach (TiledTerrain patch in m_Terrains) patch.Show(patch.IsInView && Belongs(patch));
    }
}
