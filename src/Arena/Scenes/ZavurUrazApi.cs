/*
 * Gives a host one flat set of calls for running arenas by number. A call goes through Find to the
 * SceneManager and on to the Scene, which does the work. Initialize must come first; before it and
 * after UnLoad there is no manager, so calls fall through to null, 0 or false, just as they do for
 * an unknown scene id. After that the host creates a scene, steps it with UpdateScene and asks the
 * queries between steps, from the thread that called Initialize.
 */
namespace Zavur_Uraz;

/// <summary>The arenas of this process by scene id. An operation on a scene that doesn't exist does nothing and answers nothing.</summary>
public sealed class ZavurUrazApi
{
    static ZavurUrazApi? _inst;
    /// <summary>
    /// Made on first use and kept after UnLoad, so Initialize can be called on the same instance
    /// again.
    /// </summary>
    public static ZavurUrazApi Inst => _inst ??= new ZavurUrazApi();

    /// <summary>Present between <see cref="Initialize"/> and <see cref="UnLoad"/>.</summary>
    public SceneManager? sceneManager;

    /// <summary>
    /// Puts a new, empty manager in place of any earlier one, so scene ids from before no longer
    /// lead to a scene and numbering starts again at 1. Call it on the thread that will step the
    /// arenas, because the manager's constructor sets up the random pool for that thread.
    /// </summary>
    public bool Initialize(Random? seeds = null)
    {
        sceneManager = new SceneManager(seeds);
        return true;
    }

    public void UnLoad()
    {
        // Clears the random pool while the manager can still be reached; dropping the reference
        // afterwards lets go of its scenes as well.
        sceneManager?.Clear();
        sceneManager = null;
    }

    /// <summary>
    /// The one place where ids become scenes. Null covers both a missing manager and an unknown id,
    /// so callers need only a null-conditional call and a default.
    /// </summary>
    Scene? Find(uint sceneID) => sceneManager?.GetScene(sceneID);

    /// <summary>
    /// Returns 0 when there are no parameters or no manager. Real ids count up from 1, which leaves
    /// 0 free to mean failure here and all scenes in the counts.
    /// </summary>
    public uint CreateScene(InnerSceneParams? sceneParams) => sceneParams == null ? 0 : sceneManager?.CreateScene(sceneParams) ?? 0;
    public void DeleteScene(uint sceneID) => sceneManager?.DeleteScene(sceneID);
    /// <summary>
    /// Takes the host's running time, not a time span: the scene moves by the difference from the
    /// previous call, so steps at 10.0 and 10.05 move it by 0.05. The first step only sets the
    /// starting time and moves by 0.
    /// </summary>
    public void UpdateScene(uint sceneID, float time) => Find(sceneID)?.UpdateScene(time);

    public void AdjustSceneParams(uint sceneID, InnerSceneAdjustableParams? adjustable)
    {
        if (adjustable != null) Find(sceneID)?.AdjustSceneParams(adjustable);
    }

    public void DeleteAllBeans(uint sceneID) => Find(sceneID)?.DeleteAllBeans();
    public void DeleteAllSlithers(uint sceneID) => Find(sceneID)?.DeleteAllSlithers();

    /// <summary>
    /// Answers 0 instead of a snake id when the scene is missing.
    /// </summary>
    public uint CreateSlitherAI(uint sceneID, float initialScore, uint skinID, InnerAIParams aiParams, Vector2 pos, Vector2 dir) =>
        Find(sceneID)?.CreateSlitherAI(initialScore, skinID, aiParams, pos, dir) ?? 0;

    public uint CreateGuiideSlitherAI(uint sceneID, float initialScore, uint skinID, InnerAIParams? aiParams,
        Vector2 pos, Vector2 dir, out Slither? slither, uint aId)
    {
        // A missing scene skips the call below and with it the assignment, so the out value needs
        // its default beforehand. The other methods here with out parameters do the same.
        slither = null;
        return Find(sceneID)?.CreateGuideSlitherAI(initialScore, skinID, aiParams, pos, dir, out slither, aId) ?? 0;
    }

    public bool CreateSlitherPlayer(uint sceneID, uint playerID, float initialScore, uint skinID, Vector2 pos, Vector2 dir) =>
        Find(sceneID)?.CreateSlitherPlayer(playerID, initialScore, skinID, pos, dir) ?? false;

    public Slither? FindSlither(uint sceneID, uint slitherID) => Find(sceneID)?.FindSlither(slitherID);
    public void SetSlitherAI(uint sceneID, uint playerID, InnerAIParams? aiParams) => Find(sceneID)?.SetSlitherAI(playerID, aiParams);

    public void SetSlitherPlayerCmd(uint sceneID, uint playerID, Vector2 targetDir, bool accelarating) =>
        Find(sceneID)?.SetSlitherPlayerCmd(playerID, targetDir, accelarating);

    public bool FindBestFitPosition(uint sceneID, float emptySize, int maxTryCount, bool outsideFirst, Vector2 optimalPos, out Vector2 pos)
    {
        // The zero vector is also a real place, the corner of the arena's square, so callers must
        // go by the returned bool and not by pos.
        pos = Vector2.Zero;
        return Find(sceneID)?.FindBestFitPosition(emptySize, maxTryCount, outsideFirst, optimalPos, out pos) ?? false;
    }

    /// <summary>
    /// Reads the scene's history and not its living snakes. A view uses the same lookup to place
    /// itself on a snake that has died, so an answer here doesn't prove that the snake lives.
    /// </summary>
    public InnerSlitherInfo? GetSlitherInfo(uint sceneID, uint slitherID) => Find(sceneID)?.GetHistorySlitherInfo(slitherID);
    public void GenerateBean(uint sceneID, Vector2 pos, float valVisual, float valReal) => Find(sceneID)?.GenerateBean(pos, valVisual, valReal);
    public bool IsPlayerAlive(uint sceneID, uint playerID) => Find(sceneID)?.IsPlayerAlive(playerID) ?? false;

    /// <summary>Counts of scene 0 are those of all scenes.</summary>
    public uint GetBeanCount(uint sceneID) => (uint)((sceneID == 0 ? sceneManager?.GetBeanCount() : Find(sceneID)?.GetBeanCount()) ?? 0);
    /// <summary>
    /// The lifted int turns null into 0 before the cast. With two scenes of 3 and 4 computer
    /// snakes, id 0 gives 7, while an id without a scene gives 0.
    /// </summary>
    public uint GetAICount(uint sceneID) => (uint)((sceneID == 0 ? sceneManager?.GetAICount() : Find(sceneID)?.GetAICount()) ?? 0);
    public uint GetPlayerCount(uint sceneID) => (uint)((sceneID == 0 ? sceneManager?.GetPlayerCount() : Find(sceneID)?.GetPlayerCount()) ?? 0);

    public uint QueryRankSyncData(uint sceneID, uint count, out RpcRankSync? rpcRankSync)
    {
        // The scene takes this one by ref, so it must hold a value before the call even when the
        // scene exists.
        rpcRankSync = null;
        return Find(sceneID)?.QueryRankSyncData(count, ref rpcRankSync) ?? 0;
    }

    public uint QueryMiniMapSyncData(uint sceneID, uint count, out RpcMiniMapSync? rpcMiniMapSync)
    {
        rpcMiniMapSync = null;
        return Find(sceneID)?.QueryMiniMapSyncData(count, ref rpcMiniMapSync) ?? 0;
    }

    public void QueryAIInfo(uint sceneID, int configID, out int outCount, out int outScore)
    {
        outCount = outScore = 0;
        Find(sceneID)?.QueryAIInfo(configID, out outCount, out outScore);
    }

    public bool QueryAISurvival(uint sceneID, uint id, out int outScore)
    {
        outScore = 0;
        return Find(sceneID)?.QueryAISurvival(id, out outScore) ?? false;
    }

    public void QueryKillAndBeanDevouredInfo(uint sceneID, uint id, out int killTotalLength, out int devouredScore, out int killTotal)
    {
        killTotalLength = devouredScore = killTotal = 0;
        Find(sceneID)?.QueryKillAndBeanDevouredInfo(id, out killTotalLength, out devouredScore, out killTotal);
    }

    /// <summary>The arena draws and measures nothing for developers; these answer that.</summary>
    public uint QueryDebugGizmo(uint sceneID, byte[] buffer, uint maxSize) => 0;
    public string QueryPerformanceStat() => "";

    public uint CreateView(uint sceneID, uint playerID) => Find(sceneID)?.CreateView(playerID) ?? 0;
    public void DeleteView(uint sceneID, uint viewID) => Find(sceneID)?.DeleteView(viewID);

    public uint QueryPlayerBirthDeath(uint sceneID, uint viewID, out List<BirthDeathInfo>? list)
    {
        list = null;
        return Find(sceneID)?.QueryPlayerBirthDeath(viewID, out list) ?? 0;
    }

    public uint QueryPlayerHeadSyncData(uint sceneID, uint viewID, out List<SlitherHeadInfo>? slitherHeadList)
    {
        slitherHeadList = null;
        return Find(sceneID)?.QueryPlayerHeadSyncData(viewID, out slitherHeadList) ?? 0;
    }

    public uint QueryPlayerInfoSyncData(uint sceneID, uint viewID, out SlitherPlayerInfo? info)
    {
        info = null;
        return Find(sceneID)?.QueryPlayerInfoSyncData(viewID, out info) ?? 0;
    }

    public uint QueryPlayerBodySyncData(uint sceneID, uint viewID, out RpcSlitherBodySync? rpcSlitherBody)
    {
        rpcSlitherBody = null;
        return Find(sceneID)?.QueryPlayerBodySyncData(viewID, out rpcSlitherBody) ?? 0;
    }

    public uint QueryPlayerBeanSpawnData(uint sceneID, uint viewID, out RpcBeanSpawned? rpcBeanSpawned)
    {
        rpcBeanSpawned = null;
        return Find(sceneID)?.QueryPlayerBeanSpawnData(viewID, out rpcBeanSpawned) ?? 0;
    }

    /// <summary>
    /// Views sort eaten beans into two lists by their kill flag, and a bean enters one only if the
    /// view had been told of it.
    /// </summary>
    public uint QueryPlayerBeanDevouredData(uint sceneID, uint viewID, bool kill, out RpcBeanDevoured? rpcBeanDevoured)
    {
        rpcBeanDevoured = null;
        return Find(sceneID)?.QueryPlayerBeanDevouredData(viewID, kill, ref rpcBeanDevoured) ?? 0;
    }

    public uint QueryPlayerBeanRefreshData(uint sceneID, uint viewID, out RpcBeanSpawned? rpcBeanSpawned)
    {
        rpcBeanSpawned = null;
        return Find(sceneID)?.QueryPlayerBeanRefreshData(viewID, out rpcBeanSpawned) ?? 0;
    }
}
