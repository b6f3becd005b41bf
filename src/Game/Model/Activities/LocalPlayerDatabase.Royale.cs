using GameMessages;

namespace Game;

// Battle royale: its tasks and ranks, the skills' levels and pieces, and the player's statistics.
public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnMessLobbyInfoChanged;
    public static VoidCallback? OnRoyaleSkillInfoChanged;

    /// <summary>With the skin now in use.</summary>
    public static ObjectCallback<int>? OnRoyaleSkillUseChanged;

    public static HttpResponseRoyaleTaskInfo? MyRoyaleTaskInfo;
    public static HttpResponseNewRanks? MyRoyaleRoyaleRankInfo;
    public static HttpResponseBRSkills? BRSkillInfos;
    public static HttpResponseSpaceRoyaleInfos? MyRoyaleDataInfos;

    /// <summary>The end of a season in the battle royale has an award to give.</summary>
    public static bool RoyaleSeasonAward => ModuleStatusTip.Inst?.GetRedPoint(ModuleType.ROYALE_SEASON_AWARD, 0) == true;

    /// <summary>A task of the battle royale has one.</summary>
    public static bool RoyaleTaskAward => ModuleStatusTip.Inst?.GetRedPoint(ModuleType.ROYALE_TASK_AWARD, 0) == true;

    /// <summary>Asks for the tasks of the battle royale, and then for its short list of ranks.</summary>
    public static void RequestMessLobbyInfo(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestRoyaleTaskInfo(), static answer =>
        {
            MyRoyaleTaskInfo = answer;
            ModuleStatusTip.Inst?.SetValue(ModuleType.ROYALE_TASK_AWARD, ArrayUtility.FindIndex(answer.tasks, static task => task.state == 0) >= 0 ? 1 : 0, 0);
        }, () => Ask(new HttpRequestNewRanks { rankType = Follows?.friendIDs is { Length: > 0 } ? 1301 : 301, tabType = 1, startID = 0, endID = 3 },
            static answer =>
            {
                MyRoyaleRoyaleRankInfo = answer;
                OnMessLobbyInfoChanged.Raise();
            }, onSuccess, onFailure), onFailure);

    public static void RequesteceiveMessTaskAward(int taskID, VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequesReceiveMessTaskAward { taskID = taskID }, static _ =>
        {
            RefreshAssetsInfo();
            RequestMessLobbyInfo();
        }, onSuccess, onFailure);

    public static void RefreshRoyaleSkillInfos(VoidCallback? onComplete = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequesBRSkills(), static answer =>
    {
        BRSkillInfos = answer;
        OnRoyaleSkillInfoChanged.Raise();
    }, onComplete, onFailure);

    public static void RefreshRoyaleDataInfos(VoidCallback? onComplete = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequesSpaceRoyaleInfos { reqRoleID = LocalDataCenter.MyRoleID }, static answer => MyRoyaleDataInfos = answer, onComplete, onFailure);

    /// <summary>Some pieces fit every skill, so the others are asked for anew too.</summary>
    public static void RaiseBRSkill(int skillID, ObjectCallback<BRSkillItem> onRaised) => Ask(new HttpRequesBRSkillUp { id = skillID }, answer =>
    {
        BRSkillInfos?.brSkills = Array.ConvertAll(BRSkillInfos.brSkills, skill => skill.id == answer.brSkillItem.id ? answer.brSkillItem : skill);
        BRSkillInfos?.brSkillPiece = answer.brSkillPiece;
        OnRoyaleSkillInfoChanged.Raise();
        onRaised(answer.brSkillItem);
        RefreshRoyaleSkillInfos();
    });

    public static void UseBRSkillSkin(int skillID, int skinID, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequesUseBRSkill { id = skillID, skin = skinID }, _ =>
    {
        FindBRSkill(skillID)?.skin = skinID;
        OnRoyaleSkillUseChanged.Raise(skinID);
    }, onSuccess);

    static BRSkillItem? FindBRSkill(int skillID) => ArrayUtility.Find(BRSkillInfos?.brSkills, skill => skill.id == skillID);

    public static int GetBRSkillLevel(int skillID) => FindBRSkill(skillID)?.lvl ?? 0;
    public static int GetBRSkillPieces(int skillID) => FindBRSkill(skillID)?.brSkillPiece?.itemCount ?? 0;

    /// <summary>Whether there are pieces enough for the next level; the coins don't count.</summary>
    public static bool BRSkillCanPromote(BRSkillItem item) => LocalResources.BRSkillConfigTable.Find(item.id) is { } row
        && item.lvl < row.MaxLevel && (uint)item.lvl < (uint)row.PieceCostNew.Length && item.brSkillPiece?.itemCount >= row.PieceCostNew[item.lvl];

    public static bool BRSkillCanPromote() => ArrayUtility.FindIndex(BRSkillInfos?.brSkills, BRSkillCanPromote) >= 0;

    /// <summary>The level of the skill that gives this skin, -1 for none.</summary>
    public static int GetSkillUnlockLvl(int skillID, int skinId) => LocalResources.BRSkillConfigTable.Find(skillID) is { } row
        && Array.IndexOf(row.RoyaleSkinIds, skinId) is >= 0 and var at && at < row.RoyaleSkinUnlockLvls.Length ? row.RoyaleSkinUnlockLvls[at] : -1;
}
