/*
 * Answers the host's questions about the arena, many of them through a view id that CreateView
 * hands out. Snake queries go through SlithersInView and bean spawn queries through QueryBeans,
 * which search the view's bounds and copy what they find into records. Rank and mini map need no
 * view and read the ranked list in m_CacheSlitherInfoForQuery. Asking can change state:
 * QueryPlayerBirthDeath replaces the ids that the view remembers, and QueryPlayerBeanRefreshData
 * resets its bean history, so the order and number of calls matter.
 */
namespace Zavur_Uraz;

/// <summary>What the host may ask. A query answers how much it found, 0 for a missing view; its result is lent until the next of its kind.</summary>
public sealed partial class Scene
{
    /// <summary>
    /// This and the other reused records serve all views, so the host must be done with one view's
    /// answer before it asks the same for another.
    /// </summary>
    readonly List<BirthDeathInfo> mBirthDeathInfo = [];
    readonly List<uint> nowInViewID = [];
    readonly RpcBeanSpawned mRpcBeanSpawnedCache = new();
    readonly RpcBeanDevoured mRpcBeanKillDevouredCache = new();
    readonly RpcBeanDevoured mRpcBeanNormalDevouredCache = new();
    readonly List<SlitherHeadInfo> mHeadInfos = [];
    readonly SlitherPlayerInfo mSlitherPlayerInfoCache = new();
    readonly RpcBeanSpawned mRpcBeanRefreshCache = new();
    /// <summary>
    /// Holds one view at a time; QueryBeans sets it right before each search.
    /// </summary>
    readonly ViewBeanFilter mViewBeanFilter = new();

    public uint CreateView(uint playerID)
    {
        // Ids come from a counter, not from playerID, so one player may have several views.
        uint id = m_ViewIDCounter++;
        var view = new View();
        view.Initialize(this, playerID);
        m_ViewTable[id] = view;
        return id;
    }

    /// <summary>
    /// Throws for an unknown id, whereas the queries answer 0 and DeleteView does nothing.
    /// </summary>
    public View GetView(uint viewID) => m_ViewTable[viewID];
    public void DeleteView(uint viewID) => m_ViewTable.Remove(viewID);

    /// <summary>
    /// Null means that the view is missing; a view without snakes gives an empty list. The list is
    /// the one that FindSlithersInView refills, so use it up before another search.
    /// </summary>
    List<Slither>? SlithersInView(uint viewID) =>
        m_ViewTable.TryGetValue(viewID, out View? view) ? FindSlithersInView(view.Bounds()) : null;

    /// <summary>The snakes that left the view since the last such query, then those that entered it.</summary>
    public uint QueryPlayerBirthDeath(uint viewID, out List<BirthDeathInfo>? list)
    {
        // Null tells a missing view from one where nothing changed, which gives an empty list;
        // both answer 0.
        list = null;
        if (SlithersInView(viewID) is not { } slithers) return 0;
        nowInViewID.Clear();
        foreach (Slither slither in slithers) nowInViewID.Add(slither.ID());

        // The ids of the previous query. With 3 and 7 before and 7 and 9 now, the list gets an
        // exit for 3, then an entry for 9.
        List<uint> before = m_ViewTable[viewID].SlithersInView();
        list = mBirthDeathInfo;
        list.Clear();
        foreach (uint id in before)
            if (!nowInViewID.Contains(id)) list.Add(new BirthDeathInfo { type = BirthDeathType.ExitView, id = id });
        foreach (uint id in nowInViewID)
            if (!before.Contains(id)) list.Add(new BirthDeathInfo { type = BirthDeathType.EnterView, id = id });
        // Only now may the old ids go, since both loops above compare with them; the new ones are
        // the baseline for the next query.
        before.Clear();
        before.AddRange(nowInViewID);
        return (uint)list.Count;
    }

    public uint QueryPlayerHeadSyncData(uint viewID, out List<SlitherHeadInfo>? slitherHeadList)
    {
        slitherHeadList = null;
        if (SlithersInView(viewID) is not { } slithers) return 0;
        slitherHeadList = mHeadInfos;
        slitherHeadList.Clear();
        // Every snake in view is listed on each call, whether or not it was told before.
        foreach (Slither slither in slithers) slitherHeadList.Add(slither.HeadInfo());
        return (uint)slitherHeadList.Count;
    }

    public uint QueryPlayerBodySyncData(uint viewID, out RpcSlitherBodySync? rpcSlitherBody)
    {
        rpcSlitherBody = null;
        if (SlithersInView(viewID) is not { } slithers) return 0;
        // Unlike the head list, the record and its array are new on each call, and the array is
        // exactly as long as the answer.
        rpcSlitherBody = new RpcSlitherBodySync { slithers = new SlitherBodyInfo[slithers.Count] };
        for (int i = 0; i < slithers.Count; i++) rpcSlitherBody.slithers[i] = slithers[i].BodyInfo();
        return (uint)slithers.Count;
    }

    /// <summary>The player's own numbers, also after its death.</summary>
    public uint QueryPlayerInfoSyncData(uint viewID, out SlitherPlayerInfo? info)
    {
        info = null;
        // A view whose player has no record answers 0, just like a missing view.
        if (m_ViewTable.GetValueOrDefault(viewID)?.GetSlitherInfo() is not { } slither) return 0;
        info = mSlitherPlayerInfoCache;
        info.playerRank = (ushort)slither.rank;
        info.continueKillCount = (short)slither.continueKillCount;
        info.totalKillCount = (short)slither.totalKillCount;
        // Scores leave the arena multiplied by scoreScale: at 100, an inner 1.5 is reported as
        // 150.
        info.score = slither.score * m_Params.scoreScale;
        return 1;
    }

    /// <summary>The beans near the view that it was not told of yet.</summary>
    public uint QueryPlayerBeanSpawnData(uint viewID, out RpcBeanSpawned? rpcBeanSpawned) =>
        QueryBeans(viewID, false, mRpcBeanSpawnedCache, out rpcBeanSpawned);

    /// <summary>Tells of every bean near the view, also of those that were told before.</summary>
    public uint QueryPlayerBeanRefreshData(uint viewID, out RpcBeanSpawned? rpcBeanSpawned) =>
        QueryBeans(viewID, true, mRpcBeanRefreshCache, out rpcBeanSpawned);

    /// <summary>
    /// Serves both bean queries. They pass different caches, so a refresh does not overwrite the
    /// last spawn answer.
    /// </summary>
    uint QueryBeans(uint viewID, bool anew, RpcBeanSpawned cache, out RpcBeanSpawned? result)
    {
        result = null;
        if (!m_ViewTable.TryGetValue(viewID, out View? view)) return 0;
        // Must precede the search, since the filter holds back beans that the view's history says
        // were told.
        if (anew) view.ResetBeanHistory();
        mViewBeanFilter.SetView(view);
        List<Bean> beans = m_BeanTable.FindInRange(view.Bounds().min, view.Bounds().max, mViewBeanFilter);
        result = cache;
        // The result is the cache itself, so a larger array made here stays for later calls. The
        // length says nothing about the number of beans; only the returned count does.
        Reserve(ref result.beans, beans.Count, SLITHER_ARR_UNIT_SIZE);
        for (int i = 0; i < beans.Count; i++)
            result.beans[i] = new BeanInfo
            {
                id = beans[i].id, pos = beans[i].position, value = beans[i].valVisual, skinID = beans[i].fromSlither ? beans[i].skinID : 0,
            };
        return (uint)beans.Count;
    }

    /// <summary>All sent beans that were eaten since the view's last refresh; <paramref name="kill"/> asks for those that flew to a killer.</summary>
    public uint QueryPlayerBeanDevouredData(uint viewID, bool kill, ref RpcBeanDevoured? rpcBeanDevoured)
    {
        // A missing view leaves the caller's record untouched, old entries included, so the
        // returned count decides whether to read it.
        if (!m_ViewTable.TryGetValue(viewID, out View? view)) return 0;
        List<BeanDevoured> beans = kill ? view.DevouredKillBeans() : view.DevouredBeans();
        // A record that the caller brings is refilled; only null gets a cached one. Kills and
        // ordinary meals have separate caches, so the two answers can be held side by side.
        rpcBeanDevoured ??= kill ? mRpcBeanKillDevouredCache : mRpcBeanNormalDevouredCache;
        rpcBeanDevoured.kill = kill;
        // Each array is sized by itself, as a caller's record may bring two of different lengths.
        // Entries with the same index belong together.
        Reserve(ref rpcBeanDevoured.beanIDs, beans.Count, BEAN_ARR_UNIT_SIZE);
        Reserve(ref rpcBeanDevoured.slitherIDs, beans.Count, BEAN_ARR_UNIT_SIZE);
        for (int i = 0; i < beans.Count; i++)
        {
            rpcBeanDevoured.beanIDs[i] = beans[i].id;
            rpcBeanDevoured.slitherIDs[i] = beans[i].slitherID;
        }
        return (uint)beans.Count;
    }

    /// <summary>Makes room in whole units and zeroes what the result won't fill.</summary>
    static void Reserve<T>(ref T[] array, int count, int unit)
    {
        // With unit 8, a count of 9 needs (9 + 7) / 8 * 8 = 16 places, and a count of 0 still gets
        // 8 if the array was empty. Old entries are not carried over, so the caller must fill
        // everything below count. An array that is long enough is kept and never shrinks.
        if (array.Length < Math.Max(count, 1)) array = new T[Math.Max((count + unit - 1) / unit, 1) * unit];
        else Array.Clear(array, count, array.Length - count);
    }

    /// <summary>The best <paramref name="count"/> snakes; with none alive the record stays as it was.</summary>
    public uint QueryRankSyncData(uint count, ref RpcRankSync? rpcRankSync)
    {
        // The list is sorted best first, so its first n entries are the answer; a count beyond its
        // length is cut down.
        int n = (int)Math.Min(count, m_CacheSlitherInfoForQuery.Count);
        if (n == 0) return 0;
        rpcRankSync ??= new RpcRankSync();
        rpcRankSync.totalPlayerNum = m_CacheSlitherInfoForQuery.Count;
        // A new array each time, so one taken from an earlier answer keeps its contents even when
        // the record is reused.
        rpcRankSync.topRanks = new RankInfo[n];
        for (int i = 0; i < n; i++)
        {
            InnerSlitherInfo slither = m_CacheSlitherInfoForQuery[i];
            rpcRankSync.topRanks[i] = new RankInfo { id = slither.id, score = slither.score * m_Params.scoreScale, inTeamNum = slither.inTeamNum };
        }
        // Means that the record was filled, not how many ranks it has; topRanks.Length tells that.
        return 1;
    }

    public uint QueryMiniMapSyncData(uint count, ref RpcMiniMapSync? rpcMiniMapSync)
    {
        // Takes the same ranked list as the rank query, so a small count shows the best snakes,
        // not the nearest.
        int n = (int)Math.Min(count, m_CacheSlitherInfoForQuery.Count);
        if (n == 0) return 0;
        rpcMiniMapSync ??= new RpcMiniMapSync();
        rpcMiniMapSync.slithers = new MiniSlitherInfo[n];
        for (int i = 0; i < n; i++)
            rpcMiniMapSync.slithers[i] = new MiniSlitherInfo { id = m_CacheSlitherInfoForQuery[i].id, head = m_CacheSlitherInfoForQuery[i].head };
        // Clears the groups that this query does not fill, so that a reused record carries nothing
        // old in them.
        rpcMiniMapSync.slithersRed = rpcMiniMapSync.slithersGreen = rpcMiniMapSync.slithersYellow = rpcMiniMapSync.slithersNpc = null;
        return 1;
    }

    /// <summary>How many live computer snakes have this configuration, and the best score among them.</summary>
    public void QueryAIInfo(int configID, out int outCount, out int outScore)
    {
        outCount = 0;
        // Starts at 0, so without a match both answers are 0.
        float best = 0;
        foreach ((_, Slither slither) in m_AITable)
        {
            if (slither.GetAIParams().configID != configID) continue;
            outCount++;
            best = MathF.Max(best, slither.Score());
        }
        outScore = (int)(best * m_Params.scoreScale);
    }

    /// <summary>Whether a computer snake lives that was made with this parameter id.</summary>
    public bool QueryAISurvival(uint id, out int outScore)
    {
        outScore = 0;
        foreach ((_, Slither slither) in m_AITable)
        {
            // Compares the id in the parameters, not the snake's own, which CreateComputerSlither
            // may have drawn from its counter. The first match ends the search.
            if (slither.GetAIParams().id != id) continue;
            outScore = (int)(slither.Score() * m_Params.scoreScale);
            break;
        }
        return outScore > 0;
    }

    /// <summary>The totals of all lives of an id.</summary>
    public void QueryKillAndBeanDevouredInfo(uint id, out int killTotalLength, out int devouredScore, out int killTotal)
    {
        // Reads the history, so it answers for dead snakes too; an id without a record gives
        // zeros.
        InnerSlitherInfo? slither = GetHistorySlitherInfo(id);
        // This and the devoured total are scaled and cut to whole numbers, 2.345 becoming 234 at a
        // scale of 100; the kill count below is passed on unscaled.
        killTotalLength = (int)((slither?.killTotalLength ?? 0) * m_Params.scoreScale);
        devouredScore = (int)((slither?.beanQueue ?? 0) * m_Params.scoreScale);
        killTotal = slither?.totalKillCount ?? 0;
    }
}
