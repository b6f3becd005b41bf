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

    /// <summary>Whether a hot-update module may bring its own server.</summary>
    public static bool useHotfix = true;

    const string m_LogicName = "InGameSinglePlay.LocalServerSP";

    /// <summary>What the thread calls; it may outlive its scene.</summary>
    static LocalServerEntries Server { get; set; } = new();

    static ILGameRuntimeSP? s_Inst;
    public static ILGameRuntimeSP? Inst => s_Inst.IfAlive();

    /// <summary>The server ended by a fault, which is logged. Nothing moves any more.</summary>
    public Signal OnServerFailed = new();

    readonly ModuleObject m_Module = new();
    LocalServerEntries m_Entries = new();

    public static uint PlayerID => InGameSceneSP.Inst?.PlayerID ?? 0;

    protected override void OnCreated()
    {
        if (LocalPlayerDatabase.LoginInfo == null) return;
        s_Inst = this;
        ForgetCommands();
        if (useHotfix) m_Module.Bind(this, m_LogicName, () => m_Entries = LocalServerEntries.Of(m_Module.window!.GetType(), m_Module.mAppdomain!));
        // The scene's controller settles in the meantime.
        this.After(0, ServerInit, real: true);
    }

    void ServerInit()
    {
        if (InGameSceneSP.Inst is not { Settings: { } settings } scene) return;
        try { Start(m_Entries, settings.m_SceneParams, settings.m_ServerParams, scene.m_WidthToView); }
        catch (Exception) when (m_Module.IsLost) { Start(m_Entries = new(), settings.m_SceneParams, settings.m_ServerParams, scene.m_WidthToView); }
    }

    protected override void OnEnabled() => m_Module.Forward("OnEnable");
    protected override void OnDisabled() => m_Module.Forward("OnDisable");

    protected override void OnFrame()
    {
        if (s_Inst != this) return;
        Rest(Application.Paused || !Input.HasFocus);
        m_Module.Forward("Update");
        if (s_Framed) StepServer(Clock.RealDelta);
        HearAnswers();
        if (DebugInfoUI.show && Input.Pressed(Key.Q)) Pause(!IsPaused);
    }

    protected override void OnPaused(bool paused)
    {
        if (s_Inst != this) return;
        Debugger.Log($"OnApplicationPause {paused}");
        Rest(paused || !Input.HasFocus);
    }

    /// <summary>The match waits while the window is hidden or another one has the keyboard. A tutorial's own pause may begin or end meanwhile.</summary>
    static void Rest(bool rests)
    {
        if (rests == s_Rests) return;
        s_Rests = rests;
        Clock.Scale = rests ? 0 : 1;
    }

    protected override void OnDestroyed()
    {
        if (s_Inst != this) return;
        s_Inst = null;
        Rest(false);
        m_Module.Forward("OnDestroy");
        Stop();
    }

    protected override void OnQuit() => Stop();

    internal void Steer(uint id, Vector2 turnDir, bool accelarating) => m_Entries.SendSlitherCmd(id, turnDir, accelarating);

    public void CreatePlayer(float initialScore, bool firstInCenter) =>
        m_Entries.MCreatePlayer(PlayerID, initialScore, firstInCenter, GameRuntimeMP.EditorMode ? InGameSceneSP.m_EditorSkinId : OwnSkin);

    public void SendSlitherCmd(Vector2 turnDir, bool accelarating) => Steer(PlayerID, turnDir, accelarating);
    public void CreateAI(string slitherName, int aiLevel, float score) => m_Entries.MCreateAI(slitherName, aiLevel, score);

    public void CreateGuidePlayer(string slitherName, int aiLevel, uint skinID, float initialScore, Vector2 pos, Vector2 dir, uint aId) =>
        m_Entries.MCreateGuidePlayer(slitherName, aiLevel, skinID, initialScore, pos, dir, aId);

    public void AdjustSceneParams(uint initialBeanCount, float compensateBeanThreshold, int aiCount) =>
        m_Entries.MAdjustSceneParams(initialBeanCount, compensateBeanThreshold, aiCount);

    public void DestroyAllBeans() => m_Entries.DestroyAllBeans();
    public void DestroyAllSlithers() => m_Entries.DestroyAllSlithers();
    public void GenerateBean(Vector2 pos, float val) => m_Entries.MGenerateBean(pos, val);
    public bool IsPlayerAlive(uint playerID) => m_Entries.IsPlayerAlive(playerID);
}
