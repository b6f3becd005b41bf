/*
 * Keeps the last answers about matches to watch, the official competition, the wishing tree, the
 * mess lobby and the divination. Each method sends a request through Ask, stores the answer in a
 * static field and, for the watch list, lobby and divination, raises an event once the data is in
 * place. The lobby and the full divination refresh chain two requests, the second starting only
 * after the first was answered.
 */
using GameMessages;

namespace Game;

// Matches to watch, the official competition, the wishing tree, the mess lobby and the divination.
public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnWitnessListChanged;
    public static VoidCallback? OnMessLobbyInfoChanged;
    public static VoidCallback? OnDivinationActivityChanged;

    public static HttpResponseWitnessList? WitnessList;
    public static HttpResponseDivinationActivityEntranceInfo? DivinationActivityEntranceInfo;
    public static HttpResponseDivinationActivityRoomInfo? DivinationActivityRoomInfo;
    /// <summary>
    /// No event goes with this field or the two of the official competition, so their readers learn
    /// of a new answer through onSuccess.
    /// </summary>
    public static HttpResponseWishingTreeNews? WishingTreeNewsList;
    public static HttpResponseRoyaleTaskInfo? MyRoyaleTaskInfo;
    public static HttpResponseNewRanks? MyRoyaleRoyaleRankInfo;
    public static HttpResponseOfficialCompetitionMyInfo? OfficialCompetitionMyInfo;
    public static HttpResponseOfficialCompetitionPublicInfo? OfficialCompetitionPublicInfo;

    public static GameAsyncCallback? RefreshWitnessList(VoidCallback? onSuccess = null) => Ask(new HttpRequestWitnessList(), static answer =>
    {
        WitnessList = answer;
        // The answer is already in WitnessList, but it is sorted before the event, so listeners
        // see the final order. OrderBy is stable: types 2, 0, 2 become 0, 2, 2 with both 2s in the
        // order received. A missing list becomes an empty one.
        answer.witnessList = [.. (answer.witnessList ?? []).OrderBy(static entry => entry.recommendType)];
        OnWitnessListChanged.Raise();
        Debugger.Log("RefreshWitnessList");
    }, onSuccess);

    public static GameAsyncCallback? RefreshOfficialCompetitionMyInfo(VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestOfficialCompetitionMyInfo(), static answer => OfficialCompetitionMyInfo = answer, onSuccess);

    public static GameAsyncCallback? RefreshOfficialCompetitionPublicInfo(VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestOfficialCompetitionPublicInfo(), static answer => OfficialCompetitionPublicInfo = answer, onSuccess);

    public static GameAsyncCallback? RefreshWishingTreeNewsList(VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestWishingTreeNews(), static answer => WishingTreeNewsList = answer, onSuccess);

    /// <summary>Asks for the tasks of the mess lobby and then for its short list of ranks.</summary>
    public static void RequestMessLobbyInfo(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestRoyaleTaskInfo(), static answer =>
        {
            MyRoyaleTaskInfo = answer;
            // One task in state 0 is enough. States 1, 0 give index 1 and so true; 1, 2 find
            // nothing and give false.
            RoyaleTaskAward = ArrayUtility.FindIndex(answer.tasks, static task => task.state == 0) >= 0;
        }, () => Ask(new HttpRequestNewRanks { rankType = Follows?.friendIDs is { Length: > 0 } ? 1301 : 301, tabType = 1, startID = 0, endID = 3 },
            static answer =>
            {
                // The event waits for this second answer, so its listeners find both tasks and
                // ranks. The rank type asked for is 1301 when the loaded follows hold a friend,
                // else 301.
                MyRoyaleRoyaleRankInfo = answer;
                OnMessLobbyInfoChanged.Raise();
            }, onSuccess, onFailure), onFailure);

    public static void RequesteceiveMessTaskAward(int taskID, VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequesReceiveMessTaskAward { taskID = taskID }, static _ =>
        {
            // Neither refresh gets a callback, so onSuccess does not wait for the new assets or
            // tasks.
            RefreshAssetsInfo();
            RequestMessLobbyInfo();
        }, onSuccess, onFailure);

    /// <summary>Asks for the entrance of the divination and then for the player's run.</summary>
    public static void RefreshDivinationActivityInfo(VoidCallback? onComplete = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestDivinationActivityEntranceInfo(), answer =>
        {
            DivinationActivityEntranceInfo = answer;
            // The caller's onComplete goes to this second request, hence the null below. The event
            // is also left to it, so listeners are told once, with both answers stored.
            RefreshDivinationActivityRoomInfo(onComplete, onFailure);
        }, null, onFailure);

    public static void RefreshDivinationActivityEntranceInfo(VoidCallback? onComplete = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestDivinationActivityEntranceInfo(), static answer =>
        {
            DivinationActivityEntranceInfo = answer;
            // Both cached answers carry a state. The newer one writes its own into the other, if
            // that is loaded, so the two agree.
            DivinationActivityRoomInfo?.state = answer.state;
            OnDivinationActivityChanged.Raise();
        }, onComplete, onFailure);

    public static void RefreshDivinationActivityRoomInfo(VoidCallback? onComplete = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestDivinationActivityRoomInfo(), static answer =>
        {
            DivinationActivityRoomInfo = answer;
            DivinationActivityEntranceInfo?.state = answer.state;
            OnDivinationActivityChanged.Raise();
        }, onComplete, onFailure);
}
