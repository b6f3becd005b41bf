namespace Game;

/// <summary>Who plays against the player. Every random choice is drawn from the server's own generator.</summary>
public static partial class LocalServerSP
{
    const uint c_RosterID = 10000;

    static bool s_DeadReturn;

    /// <summary>Keeps the arena full: one new snake a run, of characters that change over the match.</summary>
    static void CompensateAI()
    {
        if (ILGameRuntimeSP.m_InStepGuide || ZavurUraz.GetAICount(m_SceneID) >= m_Params.aiCount) return;
        Vector2 pos = PlaceAI();
        Join(RandomAIConfig(), 0, pos);
    }

    /// <summary>Brings in the company of the player's grade, one a run, and later those of it that died.</summary>
    static void CompensateAIRebirth()
    {
        int[] roster = LocalResources.GetSingleFreeAIConfig().AIIds;
        int count;
        ILGameRuntimeSP.AIServerInfo? dead = null;
        var known = ILGameRuntimeSP.GetAIServerInfo();
        lock (known)
        {
            count = known.Count;
            if (count >= roster.Length)
                foreach (ILGameRuntimeSP.AIServerInfo info in known.Values)
                {
                    if (ZavurUraz.QueryAISurvival(m_SceneID, info.id, out _)) continue;
                    dead = info;
                    break;
                }
        }
        if (count < roster.Length) Join(LocalResources.AIConfigTable.Find(roster[count])!, c_RosterID + (uint)count, PlaceAI());
        else if (dead is { } back)
            ZavurUraz.CreateSlitherAI(m_SceneID, m_Params.initialScore, back.skinID,
                ConvertAIParams(LocalResources.AIConfigTable.Find(back.configID)!, back.id), PlaceAI(), Vector2.UnitX);
    }

    static void Join(AIConfigInfo row, uint wantedID, Vector2 pos)
    {
        uint skinID = RandomAISKinID(row);
        Register(ZavurUraz.CreateSlitherAI(m_SceneID, m_Params.initialScore, skinID, ConvertAIParams(row, wantedID), pos, Vector2.UnitX), null, skinID, row);
    }

    /// <summary>Notes a new snake, under a random name when it has none. One that the arena refused is nobody.</summary>
    static void Register(uint id, string? name, uint skinID, AIConfigInfo row)
    {
        if (id == 0) return;
        if (string.IsNullOrEmpty(name)) name = FreeName();
        ILGameRuntimeSP.AddAIServerInfo(id, name, skinID, row.Id);
    }

    /// <summary>A name that no snake bears which lives or will come back; any, should all be taken.</summary>
    static string FreeName()
    {
        HashSet<string> taken;
        var known = ILGameRuntimeSP.GetAIServerInfo();
        lock (known) taken = [.. known.Values.Where(static ai => s_DeadReturn || IsPlayerAlive(ai.id)).Select(static ai => ai.name)];
        List<RandNameInfo> free = LocalResources.RandomNameTable.FindAll(row => !taken.Contains(row.Name));
        if (free.Count == 0) free = LocalResources.RandomNameTable;
        return free[m_Random.Next(free.Count)].Name;
    }

    static Vector2 PlaceAI()
    {
        bool outsideFirst = m_Random.NextDouble() < m_Params.aiOutsideRatio;
        ZavurUraz.FindBestFitPosition(m_SceneID, m_Params.emptySize, m_Params.tryFitCount, outsideFirst, Vector2.Zero, out Vector2 pos);
        return pos;
    }

    static AIConfigInfo RandomAIConfig() => GameRuntimeSP.IsTrial
        ? LocalResources.AIConfigTable[0]
        : AIMix.Choose(m_Params.aiRatio, ILGameRuntimeSP.ServerTime, (float)m_Random.NextDouble());

    /// <summary>Not the player's own, where the character has another.</summary>
    static uint RandomAISKinID(AIConfigInfo row)
    {
        int[] skins = Array.FindAll(row.SkinIDs, static skin => skin != ILGameRuntimeSP.OwnSkin);
        if (skins.Length == 0) skins = row.SkinIDs;
        return (uint)skins[m_Random.Next(skins.Length)];
    }

    public static ZavurUraz.AIParams ConvertAIParams(AIConfigInfo row, uint id) => new()
    {
        id = id, configID = row.Id, aHeadDist = row.AHeadDist, avoidRadius = row.AvoidRadius, agressive = row.Agressive, agile = row.Agile,
        findBeanDist = row.FindBeanDist, desperateFactor = row.DesperateFactor, eatBeanFactor = row.EatBeanFactor,
        minThinkInterval = row.MinThinkInterval, maxThinkInterval = row.MaxThinkInterval,
        minWanderInterval = row.MinWanderInterval, maxWanderInterval = row.MaxWanderInterval,
    };
}
