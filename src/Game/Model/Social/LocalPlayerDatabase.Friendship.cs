/*
 * Handles flowers, custom words and voice chat, whose price is taken from the local currency once
 * the server has answered, and the tips about grown friendship. It also registers uploaded voice
 * clips. Apart from that it keeps a list of recent teammates in Store as JSON, one for each tag of
 * a game mode, read and rewritten whole on each save.
 */
using GameMessages;

namespace Game;

// What players do for each other, and whom the player met.
public static partial class LocalPlayerDatabase
{
    /// <summary>
    /// These are parts of the keys in Store: with another value, lists saved earlier are no longer
    /// found.
    /// </summary>
    public const string RECENT_TEAMMATES_PERF_KEY = "RecentTeammates", CUSTOMROOM_TEAMATES_TAG = "CustomRoom",
        TEAM_BATTLE_ROYALE_TAG = "TeamBattleRoyale";
    /// <summary>
    /// Counts players, not matches, for each stored list.
    /// </summary>
    public const int RECENT_TEAMMATES_RECORD_LENGTH = 28;

    /// <summary>The stored form of the recent teammates, the oldest first.</summary>
    public class RecentTeammatesLocalCache
    {
        public uint[] roleID = [];
    }

    public static GameAsyncCallback? SendFlower(uint id, bool isFree, string playerName, VoidCallback? onSuccess = null, int count = 1,
        VoidCallback? onFailure = null) =>
        Ask(new HttpRequestSendFlower { receiverRoleID = id, free = (byte)(isFree ? 1 : 0), count = count }, _ =>
        {
            // A free flower uses up the allowance and a paid one costs coins: 3 flowers at 10
            // coins change the currency by -30. Without Settings the price counts as 0.
            if (isFree) Settings?.freeFlowers -= count;
            else ChangeLocalCurrency(-count * (Settings?.flowerCostCoin ?? 0), 0);
            Debugger.Log($"SendFlower:{id}");
            // Asked only after the flower was accepted, so that the answer can include the growth
            // it brought.
            TryShowFriendshipChange(id, playerName);
        }, onSuccess, onFailure);

    public static GameAsyncCallback? SendCustomWords(VoidCallback? onSuccess = null) => Ask(new HttpRequestSendCustomWords(), _ =>
    {
        // Read once, so the log shows the amount that was really taken.
        int cost = Settings?.wordsCostCoin ?? 0;
        ChangeLocalCurrency(-cost, 0);
        Debugger.Log($"SendCustomWords cost:{cost}");
    }, onSuccess);

    public static GameAsyncCallback? SendVoiceChat(VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestVoiceChat(), _ => ChangeLocalCurrency(-(Settings?.voiceChatCostCoin ?? 0), 0), onSuccess);

    /// <summary>Shows a tip when the friendship with this player has grown.</summary>
    public static void TryShowFriendshipChange(uint targetRoleID, string name) => ShowFriendshipChange([targetRoleID], _ => name);

    /// <summary>
    /// The arrays run in parallel: the name at an index belongs to the target at that index.
    /// </summary>
    public static void TryShowFriendshipChange(uint[] targetRoleIDs, string[] names) => ShowFriendshipChange(targetRoleIDs, i => names.At(i));

    static void ShowFriendshipChange(uint[] targets, Func<int, string?> nameOf) =>
        AskQuietly(new HttpRequestFriendshipChange { targetID = targets }, answer =>
        {
            // The changes are matched to names by position, so the answer has to keep the order of
            // the targets. Values 0 and 5 for A and B show one tip, for B with 5. A missing array
            // ends the loop at once, and a player without a name is skipped.
            for (int i = 0; i < answer.changeInfos?.Length; i++)
                if (answer.changeInfos[i].value > 0 && nameOf(i) is { } name)
                    UILobby.Current?.ShowTips(StringUtility.Format(Localization.FriendshipUpTips, StringUtility.AsText(name), answer.changeInfos[i].value));
        });

    public static void UploadVoiceInfo(AudioUploadInfo info, AudioTypes type, ObjectCallback<HttpResponseSaveAudioInfo>? onSuccess = null,
        VoidCallback? onFailure = null)
    {
        // Ask's success callback takes no argument, so this variable carries the answer over to
        // it.
        HttpResponseSaveAudioInfo? saved = null;
        Ask(new HttpRequestSaveAudioInfo { type = (int)type, uploadUrl = info.uploadUrl, timeSec = info.timeSec },
            answer => saved = answer, () => onSuccess?.Invoke(saved!), onFailure);
    }

    /// <summary>Whether a chat text names an uploaded voice clip.</summary>
    public static bool IsAudio(string? messageStr) =>
        messageStr?.Split('#') is ["Recoder", _, var url] && url.Contains("http", StringComparison.Ordinal);

    /// <summary>
    /// The other modes share the empty tag and thus one list.
    /// </summary>
    public static string GetTeammatesTag(GamePlayMode mode) => mode switch
    {
        GamePlayMode.CUSTOMROOM => CUSTOMROOM_TEAMATES_TAG,
        GamePlayMode.BATTLEROYALE => TEAM_BATTLE_ROYALE_TAG,
        _ => "",
    };

    static string TeammatesKey(GamePlayMode mode) => OfMine(RECENT_TEAMMATES_PERF_KEY + GetTeammatesTag(mode));

    public static bool HasRecentTeammates(GamePlayMode mode) => Store.Has(TeammatesKey(mode));

    /// <summary>
    /// A record that cannot be read gives an empty array, never null, so saving can build on it
    /// directly.
    /// </summary>
    public static uint[] LoadRecentTeammatesLocal(GamePlayMode mode) =>
        Json.TryRead<RecentTeammatesLocalCache>(Store.Get(TeammatesKey(mode), ""))?.roleID ?? [];

    /// <summary>Whoever is met again counts as the newest.</summary>
    public static void SaveRecentTeammatesLocal(uint[] roleIDs, GamePlayMode mode)
    {
        // Except takes out those met again before they are added at the end: 1, 2, 3 stored and 2,
        // 4 met give 1, 3, 2, 4.
        uint[] all = [.. LoadRecentTeammatesLocal(mode).Except(roleIDs), .. roleIDs];
        // The newest stand last, so trimming drops from the front: of 30 players the first 2 go.
        Store.Set(TeammatesKey(mode), Json.Write(new RecentTeammatesLocalCache { roleID = [.. all.TakeLast(RECENT_TEAMMATES_RECORD_LENGTH)] }));
    }
}
