namespace Game;

/// <summary>Steers the own snake, here and on the server.</summary>
public class PlayerController : SlitherController
{
    /// <summary>The own snake was placed again, or died.</summary>
    public static readonly Signal OnPlayerRespawn = new(), OnPlayerDead = new();

    /// <summary>Where the head was when the snake died last, if it did.</summary>
    public static bool HasDiePosition;
    public static Vector2 DiePosition;

    static PlayerController? s_Inst;
    public static PlayerController? Inst => s_Inst.IfAlive();

    /// <summary>What the arena's state graph hears when the snake dies.</summary>
    public string m_FsmDieEventName = "PLAYER DIE";

    /// <summary>The name of a player without one.</summary>
    public string m_DefaultName = "";

    protected override void OnCreated()
    {
        base.OnCreated();
        s_Inst = this;
    }
}
