using System.Collections.Concurrent;

namespace Zavur_Uraz;

public sealed partial class Scene
{
    /// <summary>Answers the new snake's id, or 0 when its place is outside the arena or its id lives already.</summary>
    public uint CreateSlitherAI(float initialScore, uint skinID, InnerAIParams aiParams, Vector2 pos, Vector2 dir)
    {
        if (!((pos - m_Center).Length() < m_Params.radius)) return 0;
        return CreateComputerSlither(initialScore, skinID, aiParams, pos, dir, aiParams.id)?.ID() ?? 0;
    }

    /// <summary>A scripted snake, which may stand anywhere; without <paramref name="aiParams"/> it does only what it is told.</summary>
    public uint CreateGuideSlitherAI(float initialScore, uint skinID, InnerAIParams? aiParams, Vector2 pos, Vector2 dir, out Slither? slither, uint aId)
    {
        slither = CreateComputerSlither(initialScore, skinID, aiParams, pos, dir, aId);
        return slither?.ID() ?? 0;
    }

    /// <summary>Answers whether the player got a snake; it may have only one.</summary>
    public bool CreateSlitherPlayer(uint playerID, float initialScore, uint skinID, Vector2 pos, Vector2 dir) =>
        Bear(playerID, initialScore, skinID, pos, dir) != null;

    Slither? CreateComputerSlither(float initialScore, uint skinID, InnerAIParams? aiParams, Vector2 pos, Vector2 dir, uint wantedID)
    {
        uint id = wantedID % MIN_AI_ID;
        if (id == 0) id = MIN_AI_ID + m_AIIDCounter++ % (MAX_AI_ID - MIN_AI_ID);
        Slither? slither = Bear(id, initialScore, skinID, pos, dir);
        slither?.SetAIParams(aiParams);
        return slither;
    }

    Slither? Bear(uint id, float score, uint skinID, Vector2 pos, Vector2 dir)
    {
        if (!IsValid(pos) || !float.IsFinite(score)) return null;
        var slither = new Slither();
        if (!Table(id).TryAdd(id, slither)) return null;
        dir = Normalize(dir);
        slither.Initialize(this, id, skinID, score, pos, IsZero(dir) ? Vector2.UnitX : dir);
        m_HistorySlitherInfo[id] = slither.Info();
        m_AllSlithers.Add(slither);
        m_SlitherGrid.Place(m_AllSlithers.Count - 1, slither.Bounds());
        return slither;
    }

    public void SetSlitherAI(uint playerID, InnerAIParams? aiParams) => FindSlither(playerID)?.SetAIParams(aiParams);

    /// <summary>Steers a live snake; one that is gone or has a will of its own does not listen.</summary>
    public void SetSlitherPlayerCmd(uint playerID, Vector2 targetDir, bool accelarating)
    {
        if (FindSlither(playerID) is { } slither && !slither.IsEnableAI()) slither.SetSlitherCmd(targetDir, accelarating);
    }

    /// <summary>Any thread may ask.</summary>
    public bool IsPlayerAlive(uint playerID) => FindSlither(playerID) != null;
    public Slither? FindSlither(uint id) => Table(id).GetValueOrDefault(id);
    ConcurrentDictionary<uint, Slither> Table(uint id) => IsAI(id) ? m_AITable : m_PlayerTable;
    public static bool IsAI(uint id) => id < MAX_AI_ID;

    /// <summary>The record of an id's last life, the running one included.</summary>
    public InnerSlitherInfo? GetHistorySlitherInfo(uint id) => m_HistorySlitherInfo.GetValueOrDefault(id);

    /// <summary>The live snakes of the last step, the best first.</summary>
    public List<InnerSlitherInfo> AllSlitherInfoByRank() => m_CacheSlitherInfoForQuery;

    public void DeleteAllSlithers()
    {
        m_AIIDCounter = 0;
        m_PlayerTable.Clear();
        m_AITable.Clear();
        m_AllSlithers.Clear();
        m_SlitherGrid.Clear();
        m_CacheSlithersForQuery.Clear();
        m_CacheSlitherInfoForQuery.Clear();
    }

    /// <summary>The live snakes whose boxes meet <paramref name="box"/>, in a list that the next search refills.</summary>
    public List<Slither> FindSlithersInView(AABB box)
    {
        m_SlitherGrid.Find(box.min, box.max, m_AllSlithers, m_CacheSlithersForQuery);
        Keep(m_CacheSlithersForQuery, box, static (slither, box) => box.Intersect(slither.Bounds()));
        return m_CacheSlithersForQuery;
    }

    internal List<Slither> SlithersInSquare(Vector2 center, float half)
    {
        m_SearchBox.Set(center - new Vector2(half), center + new Vector2(half));
        return FindSlithersInView(m_SearchBox);
    }

    /// <summary>The live snakes whose boxes a circle reaches, in a list that the next search refills.</summary>
    internal List<Slither> SlithersNear(Vector2 center, float radius)
    {
        m_SlitherGrid.Find(center - new Vector2(radius), center + new Vector2(radius), m_AllSlithers, m_SlithersNear);
        Keep(m_SlithersNear, (center, radius), static (slither, circle) => slither.Bounds().Intersect(circle.center, circle.radius));
        return m_SlithersNear;
    }

    static void Keep<TArea>(List<Slither> slithers, TArea area, Func<Slither, TArea, bool> isIn)
    {
        int kept = 0;
        for (int i = 0; i < slithers.Count; i++)
            if (isIn(slithers[i], area)) slithers[kept++] = slithers[i];
        slithers.RemoveRange(kept, slithers.Count - kept);
    }
}
