namespace Game;

/// <summary>Gives the modes that are played in the scene of free play a ground of their own.</summary>
public class InGameSharedGround : Component
{
    protected override void OnCreated()
    {
        if (GameRuntimeMP.Mode.Ground is { Length: > 0 } tile) Owner.Get<TiledBackground>()!.m_Tile = Templates.Find(tile)!;
    }
}
