/*
 * Reads the arena and posts to the player what a match server would send. ThreadUpdate advances
 * the arena and then tells of deaths, births, new beans and eaten beans; the other syncs are timer
 * callbacks with intervals of their own. Where a sync query returns a count, its result is posted
 * if that is above 0. TellEaten remembers in two counters how much it has told, and RefreshBean
 * sets them back. Data for GameRuntimeSP goes through ILGameRuntimeSP.Answer instead of a message.
 */
using System.Text;
using GameMessages;

namespace Game;

/// <summary>What the player hears. Every record posted is new: the main thread keeps it while the arena goes on.</summary>
public static partial class LocalServerSP
{
    /// <summary>
    /// Length of each eaten list when TellEaten last looked, kept apart because the lists with and
    /// without the kill flag grow separately.
    /// </summary>
    static uint s_KillBeansTold, s_BeansTold;

    static void ThreadUpdate()
    {
        // The step comes first, because all that follows reads its outcome.
        ZavurUraz.UpdateScene(m_SceneID, ILGameRuntimeSP.ServerTime);
        TellDeath();
        if (ZavurUraz.QueryPlayerBirthDeath(m_SceneID, m_ViewID, out var changes) > 0) Post(ParamStaticClassApi.ToOutter(changes!));
        if (ZavurUraz.QueryPlayerBeanSpawnData(m_SceneID, m_ViewID, out var beans) is > 0 and var count)
        {
            Post(new RpcBeanSpawned { beans = ParamStaticClassApi.ToOutter(beans!) });
            // The segment ends after count entries, so whatever lies behind them in the array is
            // not read.
            TellRemains(new(beans!.beans, 0, (int)count));
        }
        TellEaten(true, ref s_KillBeansTold);
        TellEaten(false, ref s_BeansTold);
    }

    static void TellRemains(ArraySegment<Zavur_Uraz.BeanInfo> beans)
    {
        // Searching the bare array from index 0 relies on the segment starting there, as
        // ThreadUpdate builds it. Without a bean that carries a skin nothing is posted.
        if (Array.FindIndex(beans.Array!, 0, beans.Count, static bean => bean.skinID != 0) < 0) return;
        // Beans with the skins 3, 0, 3, 5 give two entries: skin 3 with two bean ids and skin 5
        // with one.
        Post(new RpcBeanFromSlitherSpawned
        {
            beans = [.. beans.Where(static bean => bean.skinID != 0).GroupBy(static bean => bean.skinID, static bean => bean.id)
                .Select(static left => new BeanFromSlitherInfo { skinID = (int)left.Key, beanIDs = [.. left] })],
        });
    }

    static void TellDeath()
    {
        if (m_PlayerID == 0 || ZavurUraz.IsPlayerAlive(m_SceneID, m_PlayerID)) return;
        if (ZavurUraz.GetSlitherInfo(m_SceneID, m_PlayerID, mSlitherInfoCache)) Post(new RpcKiller { killer = mSlitherInfoCache.lastKillerID });
        // Clearing the id makes the death be told once; CreatePlayer sets it again for the next
        // life.
        m_PlayerID = 0;
    }

    /// <summary>The view's list grows until the next refresh; it is told again only when it has grown.</summary>
    static void TellEaten(bool kill, ref uint told)
    {
        uint count = ZavurUraz.QueryPlayerBeanDevouredData(m_SceneID, m_ViewID, kill, out var eaten);
        // Counts of 3, 3 and 5 in a row post at the first and the third, each time with the whole
        // list and not just the new beans.
        if (count > 0 && count != told) Post(ParamStaticClassApi.ToOutter(eaten!));
        told = count;
    }

    static void PositionSync()
    {
        if (ZavurUraz.QueryPlayerHeadSyncData(m_SceneID, m_ViewID, out var heads) > 0) Post(ParamStaticClassApi.ToOutter(heads!));
        if (ZavurUraz.QueryPlayerInfoSyncData(m_SceneID, m_ViewID, out var info) > 0)
            Post(new RpcPlayerInfoSync
            {
                playerInfo = new SlitherPlayerInfo
                {
                    playerRank = info!.playerRank, continueKillCount = info.continueKillCount, totalKillCount = info.totalKillCount, score = info.score,
                },
            });
        if (ZavurUraz.QueryPlayerBodySyncData(m_SceneID, m_ViewID, out var bodies) > 0) Post(ParamStaticClassApi.ToOutter(bodies!));
        // Below this line is work for the scripted snake alone. A sync that other matches need as
        // well belongs above it.
        if (s_Guide == null) return;
        Zavur_Uraz.InnerSlitherInfo guide = s_Guide.Info();
        s_GuideHandle?.Tell(new() { id = guide.id, speed = guide.speed, head = guide.head, length = guide.length, width = guide.width });
    }

    static void QueryRank()
    {
        if (ZavurUraz.QueryRankSyncData(m_SceneID, m_Params.rankCount, out var ranks) > 0) Post(ParamStaticClassApi.ToOutter(ranks!));
    }

    static void QueryMinimap()
    {
        if (ZavurUraz.QueryMiniMapSyncData(m_SceneID, m_Params.rankCount, out var map) > 0) Post(ParamStaticClassApi.ToOutter(map!));
    }

    static void RefreshBean()
    {
        if (ZavurUraz.QueryPlayerBeanRefreshData(m_SceneID, m_ViewID, out var beans) > 0)
            Post(new RpcBeanRefresh { beans = ParamStaticClassApi.ToOutter(beans!) });
        // If 4 beans had been told and 4 more were eaten before the next look, the fresh list
        // would have the old length and be withheld without this reset.
        s_KillBeansTold = s_BeansTold = 0;
    }

    /// <summary>The three lists of single free play. They are made here and change hands whole, so the main thread never sees one half done.</summary>
    static void CompensateKillAndBeanDevouredInfo()
    {
        List<RankInfo> kills = [], eaten = [], destroyed = [];
        var known = ILGameRuntimeSP.GetAIServerInfo();
        // The dictionary is enumerated under its own lock, as in the other places where this class
        // reads it. The player is added after the AI snakes.
        lock (known)
            foreach (uint id in known.Keys) GetRoleData(id);
        GetRoleData(LocalDataCenter.MyRoleID);
        ILGameRuntimeSP.Answer(() =>
        {
            (GameRuntimeSP.m_KillRanks, GameRuntimeSP.m_EatRanks, GameRuntimeSP.m_DestroyRanks) = (kills, eaten, destroyed);
            GameRuntimeSP.RefreshRank();
        });

        // One query feeds all three lists, so they hold the same ids in the same order, unsorted.
        // The score means kills, devoured score or total length killed, depending on the list.
        void GetRoleData(uint id)
        {
            ZavurUraz.QueryKillAndBeanDevouredInfo(m_SceneID, id, out int killTotalLength, out int devouredScore, out int killTotal);
            kills.Add(new RankInfo { id = id, score = killTotal });
            eaten.Add(new RankInfo { id = id, score = devouredScore });
            destroyed.Add(new RankInfo { id = id, score = killTotalLength });
        }
    }

    /// <summary>Numbers for the developer overlay, while it shows.</summary>
    static void QueryStat()
    {
        if (!DebugInfoUI.show) return;
        var text = new StringBuilder();
        text.Append($"Server Time:{ILGameRuntimeSP.ServerTime:N1}\n");
        text.Append($"Server Bean:{ZavurUraz.GetBeanCount(m_SceneID)}\n");
        text.Append($"Server AI:{ZavurUraz.GetAICount(m_SceneID)}\n");
        foreach (AIConfigInfo row in LocalResources.AIConfigTable)
        {
            // Two snakes of row 3 with a score of 50 show as "--Config 3:2(50)".
            ZavurUraz.QueryAIInfo(m_SceneID, row.Id, out int count, out int score);
            text.Append($"--Config {row.Id}:{count}({score})\n");
        }
        Post(new RpcDebugStat { stat = text.Append(ZavurUraz.QueryPerformanceStat()).ToString() });
    }
}
