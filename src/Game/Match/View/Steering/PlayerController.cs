namespace Game;

/// <summary>Steers the own snake, here and on its server, and tells of its life and death.</summary>
public class PlayerController : SlitherController
{
    /// <summary>The own snake was placed again, or died.</summary>
    public static readonly Signal OnPlayerRespawn = new(), OnPlayerDead = new();

    /// <summary>A spectator has turned to another player, for whom what the one before did and was told is no news.</summary>
    public static readonly Signal OnOtherWatched = new();

    /// <summary>Changes of the heading up to this are not worth a message.</summary>
    const float c_SmallestTurn = 0.01f;

    /// <summary>A snake that goes further astray than this, about ten degrees, hears its command again after so many seconds.</summary>
    const float c_Astray = .985f;
    const float c_RepeatSeconds = .25f;

    public static PlayerController? Inst { get => field.IfAlive(); private set; }

    /// <summary>Null while the own snake is dead.</summary>
    public static SceneObject? OwnHead => Inst?.SlitherBody is { Dead: false } body ? body.m_Head : null;

    /// <summary>What the arena's state graph hears when the snake dies.</summary>
    public string m_FsmDieEventName = "PLAYER DIE";

    /// <summary>The name of a player without one.</summary>
    public string m_DefaultName = "";

    static bool IsLedByServer => InGameSceneMP.Inst is { IsElsewhere: true };

    bool m_ScreenFaded, m_DeadInvoked;
    double? m_SentAt;
    bool m_SentBoost;
    float m_Smoothness;

    public override void SetTargetDirection(Vector2 dir)
    {
        if (IsLedByServer || Vector2.Distance(m_TargetDirection, dir) <= c_SmallestTurn) return;
        base.SetTargetDirection(dir);
        Send();
    }

    public override void SetAccelarating(bool accelarating)
    {
        if (accelarating == m_IsAccelarating) return;
        base.SetAccelarating(accelarating);
        Send();
    }

    /// <summary>While the server leads the snake, nothing here draws it aside.</summary>
    public override Vector2 GetTargetDirection() => IsLedByServer ? Vector2.Zero : base.GetTargetDirection();

    /// <summary>The player is back, and the snake goes on as the server has led it until they turn it.</summary>
    public void TakeOver()
    {
        GoOn();
        Send();
    }

    void Send()
    {
        (m_SentAt, m_SentBoost) = (Clock.Time, GetAccelarating());
        InGameScene.Inst?.SendSlitherCmd(GetTargetDirection(), m_SentBoost);
    }

    /// <summary>Only changes are sent, so a command that was lost, or came before the snake was born, would never be made up for.</summary>
    void RepeatIfUnheard()
    {
        if (IsLedByServer || m_SentAt == null || Clock.Time - m_SentAt < c_RepeatSeconds || SlitherBody.RawPoints is not { Count: > 1 } path) return;
        Vector2 heading = path[0] - path[1];
        if (Vector2.Dot(heading, m_TargetDirection) < c_Astray * heading.Length()) Send();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Inst = this;
        InGameAnomalyCheck.m_PlayerControllerInitMS = InGameAnomalyCheck.GetCurrentMS();
        SlitherBody.DoNotCull = true;
        m_Smoothness = SlitherBody.m_AngularInterpolationNormal;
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
        // What the player steers answers at once. Whom a spectator follows, or a lesson leads, turns smoothly between two syncs.
        bool steers = m_EnableLocalControl && !GameRuntimeMP.WitnessMode && !InGameSceneSP.m_AutoGuide && !IsLedByServer;
        SlitherBody.m_AngularInterpolationNormal = steers ? 0 : m_Smoothness;
        SlitherBody.IsSteeredHere = steers;
        if (steers) base.OnFrame();
        if (GameRuntimeMP.WitnessMode || SlitherBody.Dead || SlitherBody.IsGameOver()) SlitherBody.m_PredictionFactor = 0;
        else
        {
            float speed = SlitherBody.Speed.Length();
            SlitherBody.PredictSpeed = Turned(speed) * speed;
            // A boost that is held begins and ends with the snake's length.
            if (!IsLedByServer && GetAccelarating() != m_SentBoost) Send();
            RepeatIfUnheard();
        }
    }

    /// <summary>The match goes on to what follows a death, such as the next life.</summary>
    public void TellDeath()
    {
        InGameScene.Inst?.Owner.Get<StateGraph>()?.Send(m_FsmDieEventName);
        OnPlayerDead.Raise();
    }
}
