/*
 * Passes the game's calls on to the one ZavurUrazApi instance and keeps no state of its own.
 * Control runs from Initialize to CreateScene, whose id names the scene in the calls that fill,
 * steer, advance and query it, and ends with DeleteScene and UnLoad. Snakes are named by a second
 * id, and views by the id from CreateView. The little work done here is at the border: scene
 * parameters are copied, AI parameters are turned into their inner form, and a snake's state is
 * written into a record that the caller owns.
 */
using Zavur_Uraz;

namespace Game;

/// <summary>
/// The arena as the local server sees it: scenes by id, settings as plain records that are copied. Lists and records that a
/// query hands out are lent until the next query of the same kind.
/// </summary>
public static class ZavurUraz
{
    /// <summary>
    /// The three parameter types add nothing to their bases. An instance passes wherever the inner
    /// type is taken, as in AdjustSceneParams, and a new setting belongs in the base class.
    /// </summary>
    public class SceneParams : InnerSceneParams;
    public class SceneAdjustableParams : InnerSceneAdjustableParams;
    public class AIParams : InnerAIParams;

    /// <summary>
    /// Belongs to the caller, who may use one instance for many calls, as GetSlitherInfo overwrites
    /// every field. A field added here must be copied there too, or it keeps the value of the snake
    /// asked for before.
    /// </summary>
    public class SlitherInfo
    {
        public uint id, rank, skinID;
        public Vector2 head, speed;
        public float score, width, length;
        public int inTeamNum, continueKillCount, totalKillCount, accelarating;
        public uint lastKillerID;
    }

    static ZavurUrazApi Api => ZavurUrazApi.Inst;

    public static bool Initialize(Random? seeds = null)
    {
        Debugger.Log("Initialize");
        return Api.Initialize(seeds);
    }

    public static void UnLoad()
    {
        Debugger.Log("UnLoad");
        Api.UnLoad();
    }

    /// <summary>
    /// Hands over a copy, so a value set on the caller's record afterwards doesn't reach the scene.
    /// A running scene is changed through AdjustSceneParams instead, which passes its record on as
    /// it is.
    /// </summary>
    public static uint CreateScene(SceneParams sceneParams) => Api.CreateScene(sceneParams.Copy());
    public static void DeleteScene(uint sceneID) => Api.DeleteScene(sceneID);
    public static void UpdateScene(uint sceneID, float time) => Api.UpdateScene(sceneID, time);
    public static void AdjustSceneParams(uint sceneID, SceneAdjustableParams adjustable) => Api.AdjustSceneParams(sceneID, adjustable);
    public static void DeleteAllBeans(uint sceneID) => Api.DeleteAllBeans(sceneID);
    public static void DeleteAllSlithers(uint sceneID) => Api.DeleteAllSlithers(sceneID);
    public static void GenerateBean(uint sceneID, Vector2 pos, float valVisual, float valReal) => Api.GenerateBean(sceneID, pos, valVisual, valReal);

    /// <summary>
    /// Returns the new snake's id, unlike CreateSlitherPlayer, where the caller brings the id. The
    /// AI settings go through ToInner, as in each method here that takes AIParams.
    /// </summary>
    public static uint CreateSlitherAI(uint sceneID, float initialScore, uint skinID, AIParams aiParams, Vector2 pos, Vector2 dir) =>
        Api.CreateSlitherAI(sceneID, initialScore, skinID, ParamStaticClassApi.ToInner(aiParams), pos, dir);

    /// <summary>
    /// Like CreateSlitherAI, but also hands out the snake object itself, which may be null, so test
    /// it before use.
    /// </summary>
    public static uint CreateGuiideSlitherAI(uint sceneID, float initialScore, uint skinID, AIParams aiParams, Vector2 pos, Vector2 dir,
        out Zavur_Uraz.Slither? slither, ref uint aId) =>
        Api.CreateGuiideSlitherAI(sceneID, initialScore, skinID, ParamStaticClassApi.ToInner(aiParams), pos, dir, out slither, aId);

    public static bool CreateSlitherPlayer(uint sceneID, uint playerID, float initialScore, uint skinID, Vector2 pos, Vector2 dir) =>
        Api.CreateSlitherPlayer(sceneID, playerID, initialScore, skinID, pos, dir);

    /// <summary>For rules about one snake; null once it has died.</summary>
    public static Zavur_Uraz.Slither? FindSlither(uint sceneID, uint slitherID) => Api.FindSlither(sceneID, slitherID);

    public static void SetSlitherAI(uint sceneID, uint playerID, AIParams aiParams) =>
        Api.SetSlitherAI(sceneID, playerID, ParamStaticClassApi.ToInner(aiParams));

    public static void SetSlitherPlayerCmd(uint sceneID, uint playerID, Vector2 targetDir, bool accelarating) =>
        Api.SetSlitherPlayerCmd(sceneID, playerID, targetDir, accelarating);

    public static bool FindBestFitPosition(uint sceneID, float emptySize, int maxTryCount, bool outsideFirst, Vector2 optimalPos, out Vector2 pos) =>
        Api.FindBestFitPosition(sceneID, emptySize, maxTryCount, outsideFirst, optimalPos, out pos);

    /// <summary>Fills <paramref name="info"/> with the snake's state, its last one after its death, or with zeros for an id that never lived.</summary>
    public static bool GetSlitherInfo(uint sceneID, uint slitherID, SlitherInfo info)
    {
        // Null means that the arena knows nothing of this id. A dead snake is still known, so a
        // result of true doesn't mean alive; IsPlayerAlive is the call for that.
        InnerSlitherInfo? known = Api.GetSlitherInfo(sceneID, slitherID);
        // A blank record replaces the missing one, so that the copying below also clears the
        // caller's record. If info still holds a score of 500 from an earlier call, an unknown id
        // leaves 0 there and returns false.
        InnerSlitherInfo source = known ?? new InnerSlitherInfo();
        info.id = source.id;
        info.rank = source.rank;
        info.skinID = source.skinID;
        info.lastKillerID = source.lastKillerID;
        (info.head, info.speed) = (source.head, source.speed);
        (info.score, info.width, info.length) = (source.score, source.width, source.length);
        (info.inTeamNum, info.continueKillCount, info.totalKillCount) = (source.inTeamNum, source.continueKillCount, source.totalKillCount);
        info.accelarating = source.accelarating;
        return known != null;
    }

    public static bool IsPlayerAlive(uint sceneID, uint playerID) => Api.IsPlayerAlive(sceneID, playerID);
    public static uint GetBeanCount(uint sceneID) => Api.GetBeanCount(sceneID);
    public static uint GetAICount(uint sceneID) => Api.GetAICount(sceneID);
    public static uint GetPlayerCount(uint sceneID) => Api.GetPlayerCount(sceneID);

    /// <summary>
    /// The record handed out may be null, and it is only lent, so copy what must outlast the next
    /// call. The same holds for the other queries with a nullable out value.
    /// </summary>
    public static uint QueryRankSyncData(uint sceneID, uint count, out RpcRankSync? rpcRankSync) => Api.QueryRankSyncData(sceneID, count, out rpcRankSync);
    public static uint QueryMiniMapSyncData(uint sceneID, uint count, out RpcMiniMapSync? rpcMiniMapSync) =>
        Api.QueryMiniMapSyncData(sceneID, count, out rpcMiniMapSync);
    public static void QueryAIInfo(uint sceneID, int configID, out int outCount, out int outScore) =>
        Api.QueryAIInfo(sceneID, configID, out outCount, out outScore);
    public static bool QueryAISurvival(uint sceneID, uint id, out int outScore) => Api.QueryAISurvival(sceneID, id, out outScore);
    public static void QueryKillAndBeanDevouredInfo(uint sceneID, uint id, out int killTotalLength, out int devouredScore, out int killTotal) =>
        Api.QueryKillAndBeanDevouredInfo(sceneID, id, out killTotalLength, out devouredScore, out killTotal);
    public static uint QueryDebugGizmo(uint sceneID, byte[] buffer, uint maxSize) => Api.QueryDebugGizmo(sceneID, buffer, maxSize);
    public static string QueryPerformanceStat() => Api.QueryPerformanceStat();

    /// <summary>
    /// The id returned is the viewID for the QueryPlayer calls below and for DeleteView. They take
    /// the sceneID beside it, so keep both.
    /// </summary>
    public static uint CreateView(uint sceneID, uint playerID) => Api.CreateView(sceneID, playerID);
    public static void DeleteView(uint sceneID, uint viewID) => Api.DeleteView(sceneID, viewID);
    public static uint QueryPlayerBirthDeath(uint sceneID, uint viewID, out List<BirthDeathInfo>? list) => Api.QueryPlayerBirthDeath(sceneID, viewID, out list);
    public static uint QueryPlayerHeadSyncData(uint sceneID, uint viewID, out List<SlitherHeadInfo>? heads) =>
        Api.QueryPlayerHeadSyncData(sceneID, viewID, out heads);
    public static uint QueryPlayerInfoSyncData(uint sceneID, uint viewID, out SlitherPlayerInfo? info) =>
        Api.QueryPlayerInfoSyncData(sceneID, viewID, out info);
    public static uint QueryPlayerBodySyncData(uint sceneID, uint viewID, out RpcSlitherBodySync? bodies) =>
        Api.QueryPlayerBodySyncData(sceneID, viewID, out bodies);
    public static uint QueryPlayerBeanSpawnData(uint sceneID, uint viewID, out RpcBeanSpawned? beans) =>
        Api.QueryPlayerBeanSpawnData(sceneID, viewID, out beans);
    public static uint QueryPlayerBeanDevouredData(uint sceneID, uint viewID, bool kill, out RpcBeanDevoured? beans) =>
        Api.QueryPlayerBeanDevouredData(sceneID, viewID, kill, out beans);
    public static uint QueryPlayerBeanRefreshData(uint sceneID, uint viewID, out RpcBeanSpawned? beans) =>
        Api.QueryPlayerBeanRefreshData(sceneID, viewID, out beans);
}
