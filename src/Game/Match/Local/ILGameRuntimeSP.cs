namespace Game;

/// <summary>
/// Hosts the local server in the scene of an offline match. All that the match wants of the server goes through here; the
/// server's answers come as match records, like those of a real one.
/// </summary>
public partial class ILGameRuntimeSP : Component
{
    /// <summary>A tutorial sets and restores it; the server does not read it.</summary>
    public static float m_PlaybackRate = 1;

    /// <summary>While a step of the tutorial runs, no computer snakes join.</summary>
    public static bool m_InStepGuide;

    static ILGameRuntimeSP? s_Inst;
    public static ILGameRuntimeSP? Inst => s_Inst.IfAlive();

    /// <summary>The server ended by a fault, which is logged. Nothing moves any more.</summary>
    public Signal OnServerFailed = new();

    bool m_WasPaused;

    public static uint PlayerID => InGameSceneSP.Inst?.PlayerID ?? 0;

    protected override void OnCreated()
    {
        if (LocalPlayerDatabase.LoginInfo == null) return;
        s_Inst = this;
        ForgetCommands();
        // The scene's controller settles in the meantime.
        this.After(0, ServerInit, real: true);
    }

    void ServerInit()
    {
        if (InGameSceneSP.Inst is not { Settings: { } settings } scene) return;
        Start(settings.m_SceneParams, settings.m_ServerParams, scene.m_WidthToView);
    }

    protected override void OnFrame()
    {
        if (s_Inst != this) return;
        if (s_Framed) StepServer(Clock.RealDelta);
        HearAnswers();
        if (DebugInfoUI.show && Input.Pressed(Key.Q)) Pause(!IsPaused);
    }

    protected override void OnPaused(bool paused)
    {
        if (s_Inst != this) return;
        Debugger.Log($"OnApplicationPause {paused}");
        Clock.Scale = paused ? 0 : 1;
        // A tutorial's own pause outlasts that of the application.
        if (paused) m_WasPaused = IsPaused;
        Pause(paused || m_WasPaused);
    }

    protected override void OnDestroyed()
    {
        if (s_Inst != this) return;
        s_Inst = null;
        Stop();
    }

    protected override void OnQuit() => Stop();

    public void CreatePlayer(float initialScore, bool firstInCenter) =>
        LocalServerSP.MCreatePlayer(PlayerID, initialScore, firstInCenter, GameRuntimeMP.EditorMode ? InGameSceneSP.m_EditorSkinId : OwnSkin);

    public void SendSlitherCmd(Vector2 turnDir, bool accelarating) => LocalServerSP.SendSlitherCmd(PlayerID, turnDir, accelarating);
    public void CreateAI(string slitherName, int aiLevel, float score) => LocalServerSP.MCreateAI(slitherName, aiLevel, score);

    public void CreateGuidePlayer(string slitherName, int aiLevel, uint skinID, float initialScore, Vector2 pos, Vector2 dir, uint aId) =>
        LocalServerSP.MCreateGuidePlayer(slitherName, aiLevel, skinID, initialScore, pos, dir, aId);

    public void AdjustSceneParams(uint initialBeanCount, float compensateBeanThreshold, int aiCount) =>
        LocalServerSP.MAdjustSceneParams(initialBeanCount, compensateBeanThreshold, aiCount);

    public void DestroyAllBeans() => LocalServerSP.DestroyAllBeans();
    public void DestroyAllSlithers() => LocalServerSP.DestroyAllSlithers();
    public void GenerateBean(Vector2 pos, float val) => LocalServerSP.MGenerateBean(pos, val);
    public bool IsPlayerAlive(uint playerID) => LocalServerSP.IsPlayerAlive(playerID);
}
