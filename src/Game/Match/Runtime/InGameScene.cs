using GameMessages;

namespace Game;

/// <summary>Controls the arena scene of a match: turns what a server tells into snakes, beans and a camera that follows the player.</summary>
public abstract partial class InGameScene : GameNetBehaviour
{
    public Camera m_Camera;

    /// <summary>Half the height that a snake of a width sees.</summary>
    public Curve m_WidthToView = new((0.32f, 4), (0.62f, 5), (1.3f, 8), (2, 10));

    /// <summary>Seconds of a change of zoom, and factors of the play mode and of anything else.</summary>
    public float m_CameraViewAnimDuration = 1, m_CamaraViewFactor = 1, m_ExtraViewSize = 1;

    /// <summary>Stands in the arena's middle; its scale is the arena's radius.</summary>
    public SceneObject m_Border;
    public BeanManager? m_BeanManager;
    public Slither m_PlayerPrefab, m_OtherPrefab;
    public SceneObject m_SlitherContainer, m_FlyBeanContainer;
    public TiledBackground? m_Background;

    /// <summary>Covers the way back to the lobby.</summary>
    public LoadingGameTips? m_LoadingGameTips;

    /// <summary>The match is over.</summary>
    public readonly Signal OnGameEnd = new();

    static InGameScene? s_Inst;
    public static InGameScene? Inst => s_Inst.IfAlive();

    readonly List<Slither> m_AllSlithers = new(100);

    protected bool m_GameOver;
    public bool IsGameOver => m_GameOver;

    /// <summary>What was last heard of the own snake.</summary>
    public SlitherPlayerInfo? PlayerInfo { get; private set; }

    /// <summary>The snakes in view, the oldest first.</summary>
    public List<Slither> Slithers => m_AllSlithers;

    /// <summary>The own snake's id.</summary>
    public abstract uint PlayerID { get; }
    public virtual float Radius => 0;
    public virtual Vector2 Center => default;

    /// <summary>Seconds left in the match.</summary>
    public virtual float TimeLeft => 0;

    public Slither? FindSlither(uint id) => m_AllSlithers.Find(snake => snake.ID == id);
    public Slither? FindSlither(string name) => m_AllSlithers.Find(snake => snake.name == name);
    public FlyBean? FindFlyBean(uint id) => null;

    /// <summary>Half the height that the camera should see now.</summary>
    public float GetViewSize() => 0;

    protected virtual void InvokeGameOver() => m_GameOver = true;

    /// <summary>Leaves the match, by way of the loading page.</summary>
    public virtual void BackToLobby() { }
    public virtual void FixNameInfoForCloth(NameInfo? name) { }

    /// <summary>Lets the figure of the own snake do something.</summary>
    public virtual void SendCustomCmd(SlitherCloth.AnimationType type, bool loop) { }

    /// <summary>Gives a new snake its name and looks.</summary>
    public virtual void SetSlitherNameInfo(Slither slither, uint id) { }

    /// <summary>Steers the own snake on its server.</summary>
    public virtual void SendSlitherCmd(Vector2 turnDir, bool accelarating) { }

    /// <summary>Forgets every snake and bean that is shown, for a new life.</summary>
    public virtual void ClearLocalCache() { }

    protected override void OnCreated()
    {
        s_Inst = this;
        base.OnCreated();
    }
}
