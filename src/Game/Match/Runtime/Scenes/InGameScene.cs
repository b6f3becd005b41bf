using GameMessages;

namespace Game;

/// <summary>Controls the arena scene of a match: turns what a server tells into snakes, beans and a camera that follows the player.</summary>
public abstract partial class InGameScene : GameNetBehaviour
{
    /// <summary>Stands in the arena's middle; its scale is the arena's radius.</summary>
    public SceneObject m_Border;

    /// <summary>The field of beans that is made with the scene.</summary>
    public BeanManager m_BeanManager;
    public Slither m_PlayerPrefab, m_OtherPrefab;

    /// <summary>Carry what comes into view.</summary>
    public SceneObject m_SlitherContainer, m_FlyBeanContainer;
    public TiledBackground m_Background;

    /// <summary>Covers the way back to the lobby.</summary>
    public LoadingGameTips? m_LoadingGameTips;

    /// <summary>The match is over.</summary>
    public Signal OnGameEnd = new();

    public static InGameScene? Inst { get => field.IfAlive(); private set; }

    protected bool m_GameOver;
    public bool IsGameOver => m_GameOver;

    /// <summary>
    /// A snake can't wait, so no question to the web servers may cover this match or hold anything up. The tutorial stands still while it gives a present.
    /// </summary>
    public static bool IsRunning => Inst is { m_GameOver: false, m_Ends: false } && PlayedMatch.Current.GuideID == 0;

    /// <summary>What was last heard of the own snake.</summary>
    public SlitherPlayerInfo? PlayerInfo { get; private set; }

    /// <summary>The own snake's id.</summary>
    public abstract uint PlayerID { get; }

    /// <summary>What is said to the player of a snake means nobody who only looks on.</summary>
    public static bool IsWatching => Inst is { } scene && !LocalDataCenter.IsMyRoleID(scene.PlayerID);

    public abstract float Radius { get; }
    public abstract Vector2 Center { get; }

    /// <summary>Seconds left in the match.</summary>
    public abstract float TimeLeft { get; }
    public virtual float TimeElapsed => (GameRuntimeMP.SceneInitialize?.timeTotal ?? 0) - TimeLeft;

    /// <summary>Lets the border show an arena of <see cref="Radius"/>, which lies with its lower left corner at the origin.</summary>
    protected void PlaceBorder()
    {
        m_Border.SetActive(true);
        m_Border.Position = new Vector3(Radius, Radius, 0);
        m_Border.Scale = new Vector3(Radius);
    }

    protected virtual void InvokeGameOver() => m_GameOver = true;

    /// <summary>Steers the own snake on its server.</summary>
    public abstract void SendSlitherCmd(Vector2 turnDir, bool accelarating);

    protected override void OnCreated()
    {
        Inst = this;
        m_BeanManager.Copy(Owner);
        OnGameEnd.Add(InvokeGameOver);
        base.OnCreated();
        Application.ReleasePictures();
    }
}
