namespace Game;

/// <summary>Steers the own snake, here and on its server, and tells of its life and death.</summary>
public class PlayerController : SlitherController
{
    /// <summary>The own snake was placed again, or died.</summary>
    public static readonly Signal OnPlayerRespawn = new(), OnPlayerDead = new();

    /// <summary>Where the head was when the snake died last, if it did.</summary>
    public static bool HasDiePosition;
    public static Vector2 DiePosition;

    /// <summary>Changes of the heading up to this are not worth a message.</summary>
    const float SmallestTurn = 0.01f;

    static PlayerController? s_Inst;
    public static PlayerController? Inst => s_Inst.IfAlive();

    /// <summary>What the arena's state graph hears when the snake dies.</summary>
    public string m_FsmDieEventName = "PLAYER DIE";

    /// <summary>The name of a player without one.</summary>
    public string m_DefaultName = "";

    bool m_ScreenFaded, m_DeadInvoked;

    public override void SetTargetDirection(Vector2 dir)
    {
        if (Vector2.Distance(m_TargetDirection, dir) <= SmallestTurn) return;
        base.SetTargetDirection(dir);
        Send();
    }

    public override void SetAccelarating(bool accelarating)
    {
        if (accelarating == m_IsAccelarating) return;
        base.SetAccelarating(accelarating);
        Send();
    }

    void Send() => InGameScene.Inst?.SendSlitherCmd(GetTargetDirection(), GetAccelarating());

    protected override void OnCreated()
    {
        base.OnCreated();
        s_Inst = this;
        HasDiePosition = false;
        InGameAnomalyCheck.m_PlayerControllerInitMS = InGameAnomalyCheck.GetCurrentMS();
        SlitherBody.DoNotCull = true;
        string name = string.IsNullOrEmpty(GameRuntimeMP.PlayerName) ? m_DefaultName : GameRuntimeMP.PlayerName;
        if (name != "") Slither.name = name;
        InGameUI.Inst?.SetBlack();
    }

    protected override void OnFrame()
    {
        if (!m_ScreenFaded && SlitherBody.RawPoints is { Count: > 1 })
        {
            m_ScreenFaded = true;
            InGameUI.Inst?.FadeScreen();
        }
        if (!m_DeadInvoked && SlitherBody.Dead)
        {
            m_DeadInvoked = true;
            TellDeath();
        }
        base.OnFrame();
        if (GameRuntimeMP.WitnessMode || SlitherBody.Dead || SlitherBody.IsGameOver()) SlitherBody.m_PredictionFactor = 0;
        else
        {
            float speed = SlitherBody.Speed.Length();
            SlitherBody.PredictSpeed = Turned(speed) * speed;
        }
    }

    void TellDeath()
    {
        InGameScene.Inst?.Owner.Get<StateGraph>()?.Send(m_FsmDieEventName);
        OnPlayerDead.Raise();
        Vector3 head = SlitherBody.m_Head?.Position ?? Owner.Position;
        (DiePosition, HasDiePosition) = (head.AsVector2(), true);
    }
}
