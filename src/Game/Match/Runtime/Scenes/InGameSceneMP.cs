using GameMessages;

namespace Game;

/// <summary>Controls the arena of a match on a server: who the player is, what is sent to the server, and the bodies that come from it.</summary>
public partial class InGameSceneMP : InGameScene
{
    /// <summary>Some modes let the camera see further.</summary>
    public const float WideView = 1.2f;

    static InGameSceneMP? s_Inst;
    public static new InGameSceneMP? Inst => s_Inst.IfAlive();

    /// <summary>The rings of a battle royale: where it is safe, and where supplies fall.</summary>
    public InGameAreaMesh? m_AreaMesh, m_AirDropAreaMesh;

    readonly SlitherBodyDataManager m_BodyDataMgr = new();
    readonly List<SlitherBodyData> m_listSlitherBodyDatas = new(100);
    readonly CmdTurn m_Turn = new();
    readonly CmdCustomInfo m_CustomInfo = new();
    uint m_PlayerID;
    float m_Radius;

    public InGameAreaMesh? AreaMesh => m_AreaMesh;
    public InGameAreaMesh? AirDropAreaMesh => m_AirDropAreaMesh;

    /// <summary>0 until the server has placed the snake; for who watches, the watched one.</summary>
    public override uint PlayerID => m_PlayerID;
    public override float Radius => m_Radius;
    public override Vector2 Center => m_Border.Position.AsVector2();
    public override float TimeLeft => (GameRuntimeMP.SceneInitialize?.timeLeft ?? 0) - (float)(Clock.RealTime - GameRuntimeMP.EnterGameTime);

    /// <summary>Who killed the player last and has not paid for it yet; 0 for nobody.</summary>
    public uint EnemyID { get; private set; }

    public override void SendSlitherCmd(Vector2 turnDir, bool accelarating)
    {
        (m_Turn.targetDir, m_Turn.accelarating) = (turnDir, accelarating);
        GameNetManager.Inst?.Send(m_Turn);
    }

    /// <summary>The others see what the own figure does.</summary>
    public override void SendCustomCmd(SlitherCloth.AnimationType type, bool loop)
    {
        if (PlayerController.Inst is { SlitherBody.Figure: null }) return;
        base.SendCustomCmd(type, loop);
        m_CustomInfo.szContent = Json.Write(m_ClothAction);
        GameNetManager.Inst?.Send(m_CustomInfo);
    }

    public override void OnRpcCustomInfo(RpcCustomInfo msg)
    {
        if (Json.TryRead<ClothAction>(msg.szContent) is { } action && action.roleID != LocalDataCenter.MyRoleID) SetClothAction(action);
    }

    /// <summary>A life begins, or the link came back: all that is in view is told anew.</summary>
    public override void OnReSpawn(RpcReSpawn msg)
    {
        bool isOther = m_PlayerID != 0 && msg.playerID != m_PlayerID;
        if (isOther) EnemyID = 0;
        m_PlayerID = msg.playerID;
        TakeOwnName(msg.playerNameInfo);
        m_Camera.Owner.Position = new Vector3(msg.initialPos, 0);
        m_FirstSynced = false;
        BeanManager.Inst?.Clear();
        DestroySlithers();
        m_BodyDataMgr.DestroyAllSlithers();
        if (isOther) PlayerController.OnOtherWatched.Raise();
        PlayerController.OnPlayerRespawn.Raise();
        if (Match.StartEnterRoomTime > 0.001f)
        {
            LocalPlayerDatabase.ReportEvent(Event.JOIN_ROME_TIME, FormattableString.Invariant($"{Clock.Time - Match.StartEnterRoomTime:F2}"), "");
            Match.StartEnterRoomTime = 0;
        }
        Debugger.Log($"OnReSpawn:{msg.playerID}");
    }

    public override void OnRpcKiller(RpcKiller msg)
    {
        if (!GameRuntimeMP.BattleRoyaleMode && msg.killer != 0) EnemyID = msg.killer;
    }

    public override void OnRpcKilled(RpcKilled msg)
    {
        if (msg.killed == EnemyID) EnemyID = 0;
    }

    protected override void OnCreated()
    {
        s_Inst = this;
        if (LocalPlayerDatabase.LoginInfo == null)
        {
            Enabled = false;
            Scenes.Load(IntroUI.SceneName);
            return;
        }
        base.OnCreated();
        m_Radius = GameRuntimeMP.SceneInitialize?.sceneRadius ?? 0;
        PlaceBorder();
        ReportNewPlayer(GameRuntimeMP.WitnessMode ? "WitnessEnter" : "EnterGame");
    }

    protected override void OnStart()
    {
        m_LastPauseTime = Clock.RealTime;
        // Whoever shows it hears of it by now.
        if (GameRuntimeMP.TeamBattleRoyaleMode && !GameRuntimeMP.WitnessMode) NewPlayerGuideManager.InvokeShow(GuideType.BattleRoyale_Team_Enter);
        TellLoaded();
        if (GameRuntimeMP.Has(Trait.WideView)) m_CamaraViewFactor = WideView;
        Debugger.Log($"CmdSceneLoadComplete m_CamaraViewFactor:{m_CamaraViewFactor}");
        Debugger.Log($"<color='#FF0000'>EnterGame:</color>{Clock.RealTime - StatisticsReport.RecordTime:F2}");
    }

    /// <summary>Comes after each login. The word that the arena is loaded may have been lost with the link before.</summary>
    public override void OnSceneInitialize(RpcSceneInitialize msg)
    {
        // Who watches loads it anew, and after the end it is the next match's.
        if (m_GameOver || GameRuntimeMP.WitnessMode) return;
        Match.SceneInitialize?.timeLeft = msg.timeLeft;
        Match.EnterGameTime = Clock.RealTime;
        TellLoaded();
        TellAway();
    }

    static void TellLoaded()
    {
        GameNetManager.Inst?.Send(new CmdSceneLoadComplete());
        bool contest = GameRuntimeMP.UnionMatchMode && !GameRuntimeMP.WitnessMode;
        GameNetManager.Inst?.Send(new CmdShieldBulletScreen { shield = contest || !GameSettings.Inst.BulletScreenStatus });
    }

    /// <summary>The servers count how far new players get in free play.</summary>
    static void ReportNewPlayer(string step)
    {
        if (GameRuntimeMP.SingleMode && LocalPlayerDatabase.Settings is { GuideReportInterval: > 0 } settings
            && LocalPlayerDatabase.PlayerInfo is { } player && player.bestGrade < settings.useNewUITestLevel)
            LocalPlayerDatabase.ReportEvent(Event.NEW_PLAYER_REPORT, NumberText.Of(player.bestGrade), step);
    }
}
