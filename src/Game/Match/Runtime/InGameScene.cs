namespace Game;

/// <summary>Controls the arena scene of a match.</summary>
public abstract partial class InGameScene : GameNetBehaviour
{
    /// <summary>Half the height that a snake of a width sees.</summary>
    public Curve m_WidthToView = new((0.32f, 4), (0.62f, 5), (1.3f, 8), (2, 10));

    /// <summary>The own snake's id.</summary>
    public abstract uint PlayerID { get; }

    /// <summary>Forgets every snake and bean that is shown, for a new life. This scene shows none.</summary>
    public virtual void ClearLocalCache() { }
}
