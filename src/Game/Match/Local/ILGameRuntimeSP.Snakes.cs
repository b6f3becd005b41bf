using GameMessages;

namespace Game;

/// <summary>Who the computer snakes are. The server's thread adds them, screens ask for them; the table is its own lock.</summary>
public partial class ILGameRuntimeSP
{
    public struct AIServerInfo
    {
        public string name;
        public uint skinID;
        public int configID;
        public uint id;
    }

    static readonly OrderedDictionary<uint, AIServerInfo> m_AIServerInfo = [];
    static readonly NameInfo mNameInfoCache = new();

    readonly List<uint> m_ALLAIID = [];

    internal static uint OwnSkin => (uint)(LocalPlayerDatabase.PlayerInfo?.currentSkin?.skinID ?? 0);

    /// <summary>What the worn skin and its pendant bring into a match.</summary>
    internal static SkillInfo[] OwnTalents
    {
        get
        {
            if (LocalPlayerDatabase.PlayerInfo?.currentSkin is not { } skin) return [];
            int pendant = (GameRuntimeSP.m_TrialInfo?.relation ?? LocalPlayerDatabase.UsableLooksOf(skin.skinID)).pendantID;
            int[] skills = [skin.skillID, LocalResources.HangWidgetTable.Find(pendant)?.SkillID ?? 0];
            return [.. skills.Distinct().Select(static id => LocalResources.SkillTable.Find(id)).OfType<SkillInfo>()];
        }
    }

    /// <summary>Registers a snake, or changes its entry, which keeps its place in the order.</summary>
    public static void AddAIServerInfo(uint id, string name, uint skinID, int configID)
    {
        lock (m_AIServerInfo) m_AIServerInfo[id] = new AIServerInfo { name = name, skinID = skinID, configID = configID, id = id };
    }

    /// <summary>The table itself, which the caller locks while it reads.</summary>
    public static OrderedDictionary<uint, AIServerInfo> GetAIServerInfo() => m_AIServerInfo;

    public static void ClearAIList()
    {
        lock (m_AIServerInfo) m_AIServerInfo.Clear();
    }

    static AIServerInfo? Find(uint id)
    {
        lock (m_AIServerInfo) return m_AIServerInfo.TryGetValue(id, out AIServerInfo info) ? info : null;
    }

    public static string GetAIName(uint id) => Find(id)?.name ?? "";
    public static uint GetAISkinID(uint id) => Find(id)?.skinID ?? OwnSkin;

    /// <summary>The ids in the order in which they came, in a list that the next call refills.</summary>
    public List<uint> GetAllID()
    {
        m_ALLAIID.Clear();
        lock (m_AIServerInfo) m_ALLAIID.AddRange(m_AIServerInfo.Keys);
        return m_ALLAIID;
    }

    /// <summary>Name and looks of the player or a computer snake, in one record that the next call refills.</summary>
    public static NameInfo GetNameInfo(uint roleID)
    {
        NameInfo info = mNameInfoCache;
        info.Clear();
        info.id = roleID;
        info.reservedParams = [new ReservedParamInfo { key = (int)ParamKey.BodyID }];
        if (roleID == LocalDataCenter.MyRoleID && LocalPlayerDatabase.PlayerInfo is { } player)
        {
            info.publicInfo = player.publicInfo;
            info.name = player.publicInfo?.name ?? "";
            info.skinID = (int)OwnSkin;
            SkinRelation? worn = player.skinRelation?.FirstOrDefault(relation => relation.skinID == info.skinID);
            if (worn == null) return info;
            info.hangWidgetID = worn.pendantID;
            info.decorationID = worn.ornamentID;
            info.tailPipeID = worn.tailPipeID;
            info.wingsID = worn.wingsID;
            info.bodyID = worn.bodyID;
            return info;
        }
        if (Find(roleID) is { } ai) (info.npc, info.name, info.skinID) = (true, ai.name, (int)ai.skinID);
        info.publicInfo = new PlayerPublicInfo { icon = $"{roleID % 3 + 1}", sex = (int)(roleID % 2) };
        return info;
    }
}
