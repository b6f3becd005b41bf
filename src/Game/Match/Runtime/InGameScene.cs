namespace Game;

/// <summary>Controls the arena scene of a match.</summary>
public abstract partial class InGameScene : GameNetBehaviour
{
    /// <summary>Half the height that a snake of a width sees.</summary>
    public Curve m_WidthToView = new((0.32f, 4), (0.62f, 5), (1.3f, 8), (2, 10));

    static InGameScene? s_Inst;
    public static InGameScene? Inst => s_Inst.IfAlive();

    /// <summary>The match is over.</summary>
    public bool IsGameOver { get; protected set; }
    public virtual float Radius => 0;
    public virtual Vector2 Center => default;

    /// <summary>Steers the own snake on its server.</summary>
    public virtual void SendSlitherCmd(Vector2 turnDir, bool accelarating) { }

    /// <summary>The own snake's id.</summary>
    public abstract uint PlayerID { get; }

    /// <summary>Forgets every snake and bean that is shown, for a new life. This scene shows none.</summary>
    public virtual void ClearLocalCache() { }

    protected override void OnCreated()
    {
        s_Inst = this;
        base.OnCreated();
    }
}
