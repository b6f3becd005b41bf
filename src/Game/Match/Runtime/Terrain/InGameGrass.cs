namespace Game;

/// <summary>The lawns and stones of the match's map. Names and marks ask it who is hidden.</summary>
public class InGameGrass : TerrainField
{
    public enum InGameGrassType { Lawn = 1, Stone = 2, SkillZone = 3 }

    public static InGameGrass? Inst { get => field.IfAlive(); private set; }

    /// <summary>How much a lawn covers while the player is outside of it.</summary>
    public float m_GrassAlpha = 1;

    /// <summary>Maps are drawn around the middle of an arena of their own size; this moves them to the middle of the real one.</summary>
    public static float GetGrassOffset()
    {
        if (GameRuntimeMP.SceneInitialize is not { } arena) return 0;
        return arena.sceneRadius - (arena.mapRadius > 0 ? arena.mapRadius : GameRuntimeMP.MapDesignRadius);
    }

    /// <summary>Whether a circle touches the arena; with a negative radius, whether it lies wholly inside.</summary>
    public static bool CheckIsInRing(Vector2 pos, float radius) =>
        GameRuntimeMP.SceneInitialize is not { sceneRadius: var arena } || Vector2.Distance(pos, new Vector2(arena)) - radius <= arena;

    protected override bool Belongs(TiledTerrain patch) => GameRuntimeMP.TeamMode || CheckIsInRing(patch.m_WorldPos, patch.ViewRadius);

    protected override void OnCreated()
    {
        Inst = this;
        base.OnCreated();
    }
}
