using GameMessages;

namespace Game;

// Who the snakes are, and how the modes change their looks.
public partial class InGameSceneMP
{
    /// <summary>Skins that a mode puts on: ghosts, and all others in an official match.</summary>
    const int GhostSkin = 9005, c_OfficialSkin = 12205;

    readonly Dictionary<uint, NameInfo> allNames = [];
    readonly Dictionary<int, TeamInfo> allTeams = [];
    bool m_HasNamesFixed;

    public IReadOnlyDictionary<uint, NameInfo> AllNames => allNames;

    /// <summary>The own record as it was when this life began.</summary>
    public NameInfo? PlayerNameInfo => m_PlayerNameInfo;

    /// <summary>The own record as it was last told: what changes during a life is read here.</summary>
    public NameInfo? OwnName => GetNameInfo(PlayerID);

    /// <summary>Who a snake is, as far as the server has told.</summary>
    public NameInfo? GetNameInfo(uint id) => allNames.GetValueOrDefault(id);
    public TeamInfo? GetTeamInfo(int id) => allTeams.GetValueOrDefault(id);
    public bool IsNpc(uint id) => GetNameInfo(id) is { npc: true };

    public override void OnUnionMatchInitUnionName(UnionMatchInitUnionName msg) => Match.GuildNames = msg.names;

    public override void OnNameSync(RpcNameSync msg)
    {
        foreach (NameInfo name in msg.names)
        {
            FixNameInfoForCloth(name);
            FixNameInfoForEnemy(name);
            FixNameInfoForGhost(name);
            FixNameInfoForMatch(name);
            allNames[name.id] = name;
            if (!allTeams.ContainsKey(name.teamOrderID)) allTeams[name.teamOrderID] = new TeamInfo { teamOrderID = name.teamOrderID, name = name.teamName };
        }
        foreach (Slither snake in Slithers) SetSlitherNameInfo(snake, snake.ID);
    }

    public override void SetSlitherNameInfo(Slither slither, uint id)
    {
        SlitherBody body = slither.Body;
        if (GetNameInfo(id) is not { } info)
        {
            body.HandleNoNameInfo();
            return;
        }
        slither.Area = info.publicInfo?.area;
        // Among the wild snakes of a jackpot only the contestants are told apart.
        if (GameRuntimeMP.JackpotMode && info.teamOrderID != m_PlayerNameInfo?.teamOrderID)
        {
            body.WearSubstitute();
            return;
        }
        slither.name = GameRuntimeMP.IsPlayWithTeam && !string.IsNullOrEmpty(info.teamName) ? $"[{info.teamName}]{info.name}" : info.name;
        body.SetSkinID(info.skinID, TeamType.None);
        body.PutOn(info.hangWidgetID, info.decorationID, info.tailPipeID, info.wingsID, info.bodyID);
        if (body.SkinID != info.skinID && ClothManager.IsCoth(info.skinID)) AwaitCloth(slither, id, info);
    }

    /// <summary>Who has joined late may wear a cloth that nobody had at the start.</summary>
    void AwaitCloth(Slither slither, uint id, NameInfo info) => ClothLoader.Inst?.TryAcquire(info.skinID, _ =>
    {
        if (slither.Alive() && slither.ID == id && GetNameInfo(id) == info) SetSlitherNameInfo(slither, id);
    });

    /// <summary>The change into a cloth is shown when it is a change.</summary>
    public override void FixNameInfoForCloth(NameInfo? name)
    {
        base.FixNameInfoForCloth(name);
        if (name != null) FindSlither(name.id)?.Body.ChangedToCloth = GetNameInfo(name.id) is not { } before || before.skinID == name.skinID;
    }

    void TakeOwnName(NameInfo own)
    {
        m_PlayerNameInfo = own;
        FixNameInfoForCloth(own);
        TryFixAllNamesForEnemy();
        FixNameInfoForGhost(own);
        allNames[own.id] = own;
    }

    /// <summary>Names that came before the own one could not be told from those of the own team.</summary>
    void TryFixAllNamesForEnemy()
    {
        if (m_HasNamesFixed || allNames.Count == 0) return;
        m_HasNamesFixed = true;
        foreach (NameInfo name in allNames.Values) FixNameInfoForEnemy(name);
    }

    void FixNameInfoForEnemy(NameInfo name)
    {
        if (GameRuntimeMP.TeamBattleRoyaleMode && m_PlayerNameInfo is { } own && name.teamOrderID != own.teamOrderID) Dress(name, SubstituteSkin.Opponent);
    }

    static void FixNameInfoForGhost(NameInfo name)
    {
        if (!GameRuntimeMP.Has(Trait.Ghosts) || Survival.Of(name) == Survival.Alive) return;
        Dress(name, GhostSkin);
        name.hangWidgetID = 0;
    }

    void FixNameInfoForMatch(NameInfo name)
    {
        if (GameRuntimeMP.IsOfficialMatch && name.id != m_PlayerID) Dress(name, c_OfficialSkin);
    }

    /// <summary>A skin, and nothing with it but the pendant.</summary>
    static void Dress(NameInfo name, int skinID)
    {
        name.skinID = skinID;
        name.bodyID = name.wingsID = name.decorationID = name.tailPipeID = 0;
    }
}
