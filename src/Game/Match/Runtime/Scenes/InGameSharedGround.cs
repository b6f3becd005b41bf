namespace Game;

/// <summary>Gives the modes that are played in the scene of free play a ground of their own.</summary>
public class InGameSharedGround : Component
{
    public SceneObject m_LargeHeadTile, m_MatchTile, m_CompetitionTile;

    protected override void OnCreated()
    {
        TiledBackground ground = Owner.Get<TiledBackground>()!;
        ground.m_Tile = GameRuntimeMP.IsLargeHeadMode ? m_LargeHeadTile : GameRuntimeMP.MatchMode ? m_MatchTile
            : GameRuntimeMP.IsOfficialCompetition ? m_CompetitionTile : ground.m_Tile;
    }
}
