/*
 * Runs an offline match from a list of timers. ServerInit converts the settings and fills the
 * list, ServerStart creates the scene, ServerUpdate runs the callbacks that are due at the given
 * time, and ServerEnd deletes the scene and clears the state; they depend on being called in that
 * order. Requests that change the arena are wrapped in command structs and queued through
 * ILGameRuntimeSP.AddCmd, whereas IsPlayerAlive asks the arena directly. Post hands the resulting
 * messages to GameNetManager.
 */
using LightNet;

namespace Game;

/// <summary>
/// The server of offline matches: steps one arena, fills it with computer snakes and posts what the player would hear from a
/// real match server. Configured and commanded from the main thread; everything else runs on the thread of its host.
/// </summary>
public static partial class LocalServerSP
{
    static uint m_SceneID;
    /// <summary>The player's view; 0 before its first snake.</summary>
    static uint m_ViewID;
    /// <summary>The player's snake while it lives and is watched for its death.</summary>
    static uint m_PlayerID;
    static ZavurUraz.SceneParams m_SceneParams = new();
    static ILGameRuntimeSP.Params m_Params = new();
    static readonly List<TimerCallback> m_TimerCallback = [];
    static Random m_Random = Chance.NewSource();
    /// <summary>
    /// Overwritten by each lookup and shared by CreatePlayer and TellDeath, so it has to be read
    /// right after the lookup, on the server's thread.
    /// </summary>
    static readonly ZavurUraz.SlitherInfo mSlitherInfoCache = new();
    /// <summary>
    /// The arena's own object for the scripted snake, while s_GuideHandle is what the main thread
    /// receives for it. CreateGuidePlayer sets both and ServerEnd clears both.
    /// </summary>
    static Zavur_Uraz.Slither? s_Guide;
    static GuideSlither? s_GuideHandle;

    sealed class TimerCallback(Delegates.VoidCallback cb, float interval)
    {
        /// <summary>
        /// Starts at 0, so the first run also waits until the time has passed the interval.
        /// </summary>
        float m_LastTime;

        /// <summary>Runs once when due, however late it is.</summary>
        public void Update(float time)
        {
            // With an interval of 0.1 and a last run at 1.0, nothing happens at 1.05. At 1.35 the
            // callback runs once, and the next interval counts from 1.35, so missed runs are not
            // made up.
            if (interval >= time - m_LastTime) return;
            cb();
            m_LastTime = time;
        }
    }

    /// <summary>Prepares a match; no server thread may run yet.</summary>
    public static void ServerInit(InGameSceneSP.SceneParams sceneParams, ILGameRuntimeSP.Params serverParams, Curve widthToView)
    {
        Log.Normal("ServerInit start----------------------->");
        // A testing match has a fixed seed, so the same sequence of draws gives the same results.
        m_Random = serverParams.testing ? new Random(1) : Chance.NewSource();
        m_SceneParams = ToArena(sceneParams, widthToView);
        // The arena's seed is drawn from the server's generator, so a fixed seed there fixes the
        // arena as well. ServerStart builds the arena's generator from it.
        m_SceneParams.randSeed = m_Random.Next();
        m_Params = serverParams;
        // Any type but New brings dead snakes back. This must be set before the choice of the
        // compensation callback below, and FreeName uses it to keep the names of the dead
        // reserved.
        s_DeadReturn = sceneParams.m_AICreateType != InGameSceneSP.AICreateType.New;

        m_TimerCallback.Clear();
        // Callbacks run in the order they are added. With ThreadUpdate first, the arena has
        // already stepped when other syncs due in the same call read it.
        InvokeRepeating(ThreadUpdate, serverParams.frameInterval);
        InvokeRepeating(PositionSync, serverParams.posSyncInterval);
        InvokeRepeating(QueryRank, serverParams.rankSyncInterval);
        InvokeRepeating(QueryMinimap, serverParams.minimapSyncInterval);
        InvokeRepeating(s_DeadReturn ? CompensateAIRebirth : CompensateAI, serverParams.compensateAIInterval);
        InvokeRepeating(RefreshBean, serverParams.refreshBeanInterval);
        InvokeRepeating(QueryStat, 1);
        if (GameRuntimeSP.IsSingleFree) InvokeRepeating(CompensateKillAndBeanDevouredInfo, serverParams.compensateKillAndBeanDevouredInfoInterval);
        Log.Normal("ServerInit end");
    }

    /// <summary>The settings as the arena wants them: fields of the same name, curves as their keys.</summary>
    public static ZavurUraz.SceneParams ToArena(InGameSceneSP.SceneParams source, Curve widthToView)
    {
        var target = new ZavurUraz.SceneParams();
        MemberMap map = MemberMap.Of(typeof(ZavurUraz.SceneParams));
        // A field whose type differs is passed over silently, which is why the curves are
        // converted by hand below. A new setting with the same name and type on both sides is
        // copied without a change here.
        foreach (var field in MemberMap.Of(typeof(InGameSceneSP.SceneParams)).Fields)
            if (map.Field(field.Name) is { } same && same.FieldType == field.FieldType) same.SetValue(target, field.GetValue(source));
        (target.scoreWidth, target.scoreWidthCount) = Keys(source.scoreWidth);
        (target.scoreLength, target.scoreLengthCount) = Keys(source.scoreLength);
        (target.widthView, target.widthViewCount) = Keys(widthToView);
        (target.widthRotateNormal, target.widthRotateNormalCount) = Keys(source.widthRotateNormal);
        (target.widthRotateFast, target.widthRotateFastCount) = Keys(source.widthRotateFast);
        return target;
    }

    static (Vector2[], uint) Keys(Curve curve) => ([.. MathUtility.SampleCurveKeys(curve)], (uint)curve.Keys.Count);

    public static void InvokeRepeating(Delegates.VoidCallback callback, float interval) => m_TimerCallback.Add(new TimerCallback(callback, interval));

    public static void ServerStart()
    {
        // The arena is initialized with its generator before the scene is created, and the seed
        // must already have been set by ServerInit.
        ZavurUraz.Initialize(new Random(m_SceneParams.randSeed));
        ILGameRuntimeSP.Answer(static () => InGameSceneSP.m_Report = true);
        m_SceneID = ZavurUraz.CreateScene(m_SceneParams);
        Debugger.Log("LocalServer Started <color=#ff0000> succeess </color>");
    }

    public static void ServerUpdate(float time)
    {
        // The count is read once, so a callback added during the loop waits for the next call. No
        // callback may remove entries, or the index would run past the end.
        for (int i = 0, count = m_TimerCallback.Count; i < count; i++) m_TimerCallback[i].Update(time);
    }

    public static void ServerEnd()
    {
        Debugger.Log("LocalServer  <color=#ff0000> ServerEnd </color>");
        ZavurUraz.DeleteScene(m_SceneID);
        ZavurUraz.UnLoad();
        GameNetManager.Inst?.ClearLocalRpc();
        m_TimerCallback.Clear();
        // A player id of 0 keeps TellDeath silent, and clearing the rest stops the next match from
        // using this one's view or scripted snake.
        m_ViewID = m_PlayerID = 0;
        (s_Guide, s_GuideHandle) = (null, null);
        Debugger.Log("LocalServer Stopped");
    }

    /// <summary>Any thread may ask.</summary>
    public static bool IsPlayerAlive(uint playerID) => ZavurUraz.IsPlayerAlive(m_SceneID, playerID);

    /// <summary>
    /// Without a GameNetManager the message is dropped.
    /// </summary>
    static void Post<T>(T message) where T : CmdOrRpc => GameNetManager.Inst?.LocalRpc(message);

    // What the main thread asks for; the server's thread does it before its next step.

    public static void MCreatePlayer(uint playerID, float initialScore, bool firstInCenter, uint skinID)
    {
        // Runs at once on the calling thread, ahead of the queued creation, so the cache is
        // cleared before records of the new snake can arrive.
        InGameSceneSP.Inst?.ClearLocalCache();
        ILGameRuntimeSP.AddCmd(new CreatePlayer
        {
            playerID = playerID, initialScore = initialScore, firstInCenter = firstInCenter, skinID = skinID, talents = ILGameRuntimeSP.OwnTalents,
        });
    }

    public static void MCreateGuidePlayer(string slitherName, int aiLevel, uint skinID, float initialScore, Vector2 pos, Vector2 dir, uint aId) =>
        ILGameRuntimeSP.AddCmd(new CreateGuidePlayer
        {
            slitherName = slitherName, aiLevel = aiLevel, skinID = skinID, initialScore = initialScore, pos = pos, dir = dir, aId = aId,
        });

    public static void SendSlitherCmd(uint playerID, Vector2 turnDir, bool accelarating) =>
        ILGameRuntimeSP.AddCmd(new SetSlitherPlayer { playerID = playerID, turnDir = turnDir, accelarating = accelarating });

    /// <summary>
    /// An empty name is allowed, since Register then picks a free one. The skin is drawn when the
    /// command is executed.
    /// </summary>
    public static void MCreateAI(string slitherName, int aiLevel, float score) =>
        ILGameRuntimeSP.AddCmd(new CreateAI { slitherName = slitherName, aiLevel = aiLevel, score = score });

    public static void MAdjustSceneParams(uint initialBeanCount, float compensateBeanThreshold, int aiCount) =>
        ILGameRuntimeSP.AddCmd(new AdjustSceneParams
        {
            initialBeanCount = initialBeanCount, compensateBeanThreshold = compensateBeanThreshold, aiCount = aiCount,
        });

    public static void MGenerateBean(Vector2 pos, float val) => ILGameRuntimeSP.AddCmd(new GenerateBean { pos = pos, val = val });
    public static void DestroyAllBeans() => ILGameRuntimeSP.AddCmd(new DeleteAllBeans());
    public static void DestroyAllSlithers() => ILGameRuntimeSP.AddCmd(new DeleteAllSlithers());
}
