/*
 * Holds the state of the guild screens: the player's own guild, another one being looked at, its
 * members, applicants, news and piece wishes, and the guilds' contest. Refresh methods store an
 * answer and mostly raise an event without data, so listeners read the fields. Methods that act on
 * a guild mostly change nothing in the cache; some load the affected part again, others leave that
 * to the caller's onSuccess. Donating pieces ties in the player's assets, which are refreshed
 * together with the wishes.
 */
using GameMessages;

namespace Game;

// The player's guild, another one that a screen shows, and the guilds' contest.
public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnUnionMembersListChanged;
    public static VoidCallback? OnUnionRecommendItemListChanged;
    public static VoidCallback? OnPlayerUnionInfoChanged;
    public static VoidCallback? OnUnionReviewListChanged;
    public static VoidCallback? OnUnionNewsListChanged;
    public static VoidCallback? OnUnionPieceDonateListChanged;
    public static VoidCallback? OnUnionMatchGambleRecordChanged;
    public static VoidCallback? OnUnionMatchBasicInfoRef;
    public static VoidCallback? OnUnionMatchInfosRef;

    /// <summary>The guild that the guild screens show when it is not the player's own, else 0.</summary>
    public static int OtherPlayerUnionID;
    /// <summary>
    /// Kept apart, so that looking at another guild does not overwrite the player's own.
    /// </summary>
    public static HttpResponsePlayerUnionInfo? OtherPlayerUnionInfo, PlayerUnionInfo;
    public static HttpResponseUnionItemList? UnionItemList;
    public static HttpResponseUnionReviewList? UnionReviewList;
    public static HttpResponseUnionNews? UnionNewsList;
    public static HttpResponseUnionPieceDonateList? UnionDonatePieceList;
    public static HttpResponseUnionMatchBasicInfos? UmBasicInfo;
    public static HttpResponseUnionMatchInfos? UnionMatchInfos;
    public static HttpResponseUnionMatchGambleRecord? UnionMatchGambleRecords;
    public static HttpResponseUnionMatchKnockout? UnionMatchKnockoutGroups;
    public static HttpResponseUMKnockout? UMKnockout;
    public static HttpResponseUnionMatchResult? UnionMatchResult;
    /// <summary>
    /// Set from the answer about the player's own guild, not from one about another guild.
    /// </summary>
    public static UnionJob MyUnionJob;
    /// <summary>
    /// The list is refilled in place, so whoever holds it sees the new members.
    /// </summary>
    [PerLogin] public static readonly List<uint> UnionMemberRoleIDList = [];

    /// <summary>Asks for a guild; 0 is the player's own.</summary>
    public static GameAsyncCallback? RefreshPlayerUnionInfo(int unionID, VoidCallback? onSuccess = null)
    {
        // The own guild's id is treated like 0. With curUnionID 12, asking for 0 or 12 loads the
        // own guild and 15 another. While PlayerInfo is missing, any id but 0 counts as another
        // guild.
        if (unionID != 0 && unionID != PlayerInfo?.curUnionID)
            return Ask(new HttpRequestPlayerUnionInfo { requestUnionID = unionID }, answer =>
            {
                OtherPlayerUnionInfo = answer;
                OnPlayerUnionInfoChanged.Raise();
                Debugger.Log("RefreshOtherPlayerUnionInfo");
            }, onSuccess);
        return Ask(new HttpRequestPlayerUnionInfo(), answer =>
        {
            PlayerUnionInfo = answer;
            MyUnionJob = answer.curUnionJob;
            // PlayerInfo has its own copy of the grade, which would otherwise fall behind the
            // guild's.
            if (PlayerInfo != null && answer.unionPublicinfo != null) PlayerInfo.curUnionGrade = answer.unionPublicinfo.grade;
            OnPlayerUnionInfoChanged.Raise();
            Debugger.Log("RefreshPlayerUnionInfo");
        }, onSuccess);
    }

    public static GameAsyncCallback? RefreshUnionRecommendList(int showNeedReview, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestUnionItemList { showNeedReview = showNeedReview }, answer =>
        {
            UnionItemList = answer;
            OnUnionRecommendItemListChanged.Raise();
            Debugger.Log("RefreshUnionItemList");
        }, onSuccess);

    public static GameAsyncCallback? RefreshUnionPieceDonateList(VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestUnionPieceDonateList(), answer =>
        {
            // Has to be compared before the next line replaces the old list. Held 3 and now 5
            // means that pieces came in. On the first load the old number counts as 0, so any
            // pieces received lead to a refresh of the assets.
            bool hasReceived = ReceivedPieces(answer) != ReceivedPieces(UnionDonatePieceList);
            UnionDonatePieceList = answer;
            // What others have given is the player's, and is counted on the same page.
            if (hasReceived) RefreshAssetsInfo(Tell, Tell);
            else Tell();
            Debugger.Log("RefreshUnionPieceDonateList");

            // Handed to RefreshAssetsInfo as both callbacks, so the event waits for the new
            // assets. When the received number is unchanged it is raised at once.
            static void Tell() => OnUnionPieceDonateListChanged.Raise();
        }, onSuccess);

    /// <summary>
    /// Finds the player's own wish among those of the guild; no list or no own wish counts as 0
    /// pieces.
    /// </summary>
    static int ReceivedPieces(HttpResponseUnionPieceDonateList? wishes) =>
        Array.Find(wishes?.unionDonatePieceList ?? [], static wish => LocalDataCenter.IsMyRoleID(wish.player.roleID))?.getPieces ?? 0;

    public static GameAsyncCallback? RefreshUnionReviewList(VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestUnionReviewList(), answer =>
        {
            UnionReviewList = answer;
            OnUnionReviewListChanged.Raise();
            // The player now has the current applications, so the hint about new ones is taken
            // away.
            ModuleStatusTip.Inst?.ClearStatus(ModuleType.UNION_NEW_APPLY, 0);
            Debugger.Log("RefreshUnionReviewList");
        }, onSuccess);

    /// <summary>Fetches the page of news that begins with this entry.</summary>
    public static GameAsyncCallback? RefreshUnionNewsList(int startIndex, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestUnionNews { startIndex = startIndex }, answer =>
        {
            // A page replaces the one before it; a screen that shows several has to collect them
            // itself.
            UnionNewsList = answer;
            OnUnionNewsListChanged.Raise();
            Debugger.Log("RefreshUnionNewsList");
        }, onSuccess);

    /// <summary>
    /// The result is not cached: onResponse is the only way to get at the guilds found.
    /// </summary>
    public static GameAsyncCallback? SendSearchUnion(SearchType type, string name, Action<HttpResponseSearchUnion>? onResponse,
        VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestSearchUnion { searchUnion = name, type = (int)type }, answer => onResponse?.Invoke(answer), onSuccess);

    /// <summary>
    /// The cached guild keeps its old icon until RefreshPlayerUnionInfo runs.
    /// </summary>
    public static GameAsyncCallback? RequestChangeUnionIcon(string Icon, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestChangeUnionIcon { unionIcon = Icon }, null, onSuccess);

    /// <summary>
    /// Success is only logged here, so loading the guild is up to onSuccess.
    /// </summary>
    public static GameAsyncCallback? SendJoinUnion(int unionID, VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestJionUnion { unionID = unionID }, _ => Debugger.Log("Join Union Success"), onSuccess, onFailure);

    /// <summary>
    /// The own guild is loaded again on success, so that the cache shows the new setting.
    /// </summary>
    public static void RequestUnionNeedReview(bool needed) =>
        Ask(new HttpRequestUnionNeedReview { needReview = needed ? 1 : 0 }, null, static () => RefreshPlayerUnionInfo(0));

    /// <summary>
    /// The cached guild is left alone, which makes onSuccess responsible for what follows.
    /// </summary>
    public static void RequestQuitUnion(VoidCallback onSuccess) => Ask(new HttpRequestQuitUnion(), null, onSuccess);

    /// <summary>The wishes are fetched again whatever comes of it: their row has counted ahead.</summary>
    public static void DonateUnionPiece(uint playerID, int donatePieceID, int count) =>
        Ask(new HttpRequestUnionPieceDonate { playerID = playerID, donatePieceID = donatePieceID, count = count }, null,
            static () => RefreshAssetsInfo(static () => RefreshUnionPieceDonateList()), static () => RefreshUnionPieceDonateList());

    public static void RefreshUnionMembers(VoidCallback? onSuccess = null) => AskQuietly(new HttpRequestUnionMemberRoleIDs(), answer =>
    {
        // An answer without ids keeps the members known so far instead of emptying the list.
        if (answer.roleIDs == null) return;
        UnionMemberRoleIDList.Clear();
        UnionMemberRoleIDList.AddRange(answer.roleIDs);
    }, onSuccess);

    public static void RefreshUnionMatchBasicInfo(VoidCallback? onComplete = null, VoidCallback? onFailure = null) =>
        AskQuietly(new HttpRequestUnionMatchBasicInfos(), answer =>
        {
            // Stored before the event, which carries no data.
            UmBasicInfo = answer;
            OnUnionMatchBasicInfoRef.Raise();
        }, onComplete);

    public static void RefreshUnionMatchInfos(VoidCallback? onComplete = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestUnionMatchInfos(), answer =>
        {
            // Stored first here too, so that listeners and onComplete read the new contest.
            UnionMatchInfos = answer;
            OnUnionMatchInfosRef.Raise();
        }, onComplete, onFailure);
}
