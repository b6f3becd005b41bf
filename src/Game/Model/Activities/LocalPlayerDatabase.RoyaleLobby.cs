/*
 * Fills the battle royale lobby with two requests in a row: the tasks first, and once they succeed
 * the short rank list. OnMessLobbyInfoChanged is raised only after the ranks are stored, so
 * listeners find both. If the second request fails, the new tasks are held but no event tells of
 * them.
 */
using GameMessages;

namespace Game;

// Battle royale: the week's tasks and the top of its rank.
public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnMessLobbyInfoChanged;

    public static HttpResponseRoyaleTaskInfo? MyRoyaleTaskInfo;
    public static HttpResponseNewRanks? MyRoyaleRoyaleRankInfo;

    /// <summary>A player with friends gets the rank among them.</summary>
    public static void RequestMessLobbyInfo(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) => Ask(new HttpRequestRoyaleTaskInfo(), static answer =>
    {
        MyRoyaleTaskInfo = answer;
        // One claimable task is enough; with none the flag is cleared again.
        RoyaleTaskAward = ArrayUtility.FindIndex(answer.tasks, static task => task.state == (int)TaskTypes.CanReceive) >= 0;
    }, () =>
    {
        int rank = (int)RankType.MESS_GRAGE_RANK + (Follows?.friendIDs is { Length: > 0 } ? RankPageViewUI.AmongFriends : 0);
        Ask(new HttpRequestNewRanks { rankType = rank, tabType = 1, startID = 0, endID = 3 }, static answer =>
        {
            MyRoyaleRoyaleRankInfo = answer;
            OnMessLobbyInfoChanged.Raise();
        }, onSuccess, onFailure);
    }, onFailure);

    public static void RequesteceiveMessTaskAward(int taskID, VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequesReceiveMessTaskAward { taskID = taskID }, static _ =>
        {
            // A claimed award changes both the player's assets and the task's state, so both are
            // fetched anew.
            RefreshAssetsInfo();
            RequestMessLobbyInfo();
        }, onSuccess, onFailure);
}
