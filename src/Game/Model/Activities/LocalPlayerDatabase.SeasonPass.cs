/*
 * Holds the season pass answers of both generations and works out from them which awards and tasks
 * can be claimed. Refresh methods store an answer and then raise its events. The award state
 * methods combine three things: the received lists in the answer, the player's level from the
 * table class of the same generation, and whether the pass is paid. HasPTokenLevelAward and
 * HasPTokenTaskAward build on these for the current generation. Nothing here asks the server by
 * itself, so missing answers read as locked or false.
 */
using GameMessages;

namespace Game;

// The season pass: what it gave and has to give. Older screens read the first generation of answers, current ones the second.
public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnPTokenInfosChanged;
    public static VoidCallback? OnPTokenInfosChangedNew;
    public static VoidCallback? OnLobbyPTokenInfosChangedNew;
    public static VoidCallback? OnPTokenRedPointChanged;
    /// <summary>
    /// Raised after the page's answer and after the lobby card's, since either can change what is
    /// claimable.
    /// </summary>
    public static VoidCallback? OnPTokenRedPointChangedNew;
    public static VoidCallback? OnPTokenExpChanged;
    public static VoidCallback? OnPTokenExpChangedNew;
    public static VoidCallback? OnPTokenAwardChangedNew;
    public static VoidCallback? OnPTokenDrawActivityInfoChange;
    public static ObjectCallback<int>? OnPTokenTaskReceived;

    /// <summary>
    /// The results of the four award state methods below.
    /// </summary>
    public const int AwardLocked = 0, AwardClaimable = 1, AwardReceived = 2;

    public static HttpResponsePTokenInfos? MyPTokenInfos;
    public static HttpResponsePTokenInfosNew? MyPTokenInfosNew;
    public static HttpResponseLobbyPTokenInfosNew? MyLobbyPTokenInfosNew;
    public static HttpResponsePTokenExpirePrompt? PTokenExpirePrompt;
    public static HttpResponsePTokenTask? InGamePTokenTask;
    public static HttpResponsePTokenDrawActivityInfo? PTokenDrawActivityInfo;
    public static HttpResponseBuyPTokenExpInfo? BuyPTokenExpInfo;
    public static HttpResponseBuyPTokenExpInfoNew? BuyPTokenExpInfoNew;
    public static HttpResponseWaitingPeriodReward? BRWaitingPeriodReward;

    /// <summary>Experience that the servers have granted and the player's record gets when a bar shows it, or with their next word on it.</summary>
    public static int PTokenExpOwed;

    public static void RefreshPTokenInfos(VoidCallback? onComplete = null, VoidCallback? onFailure = null) => Ask(new HttpRequestPTokenInfos(), static answer =>
    {
        MyPTokenInfos = answer;
        // The season is copied into the player's record, where HasPTokenLevelAward and
        // GetPTokenThemeSkinResidenceID read it to pick the table rows. The newer refresh below
        // doesn't set it.
        PlayerInfo?.season = answer.season;
        OnPTokenInfosChanged.Raise();
        OnPTokenRedPointChanged.Raise();
    }, onComplete, onFailure);

    public static void RefreshPTokenInfosNew(VoidCallback? onComplete = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestPTokenInfosNew(), static answer =>
    {
        MyPTokenInfosNew = answer;
        OnPTokenInfosChangedNew.Raise();
        OnPTokenRedPointChangedNew.Raise();
    }, onComplete, onFailure);

    /// <summary>Quietly: it follows each reward, and the press that takes that doesn't wait for it.</summary>
    public static void RefreshLobbyPTokenInfosNew(VoidCallback? onComplete = null) => AskQuietly(new HttpRequestLobbyPTokenInfosNew(), static answer =>
    {
        MyLobbyPTokenInfosNew = answer;
        OnLobbyPTokenInfosChangedNew.Raise();
        OnPTokenRedPointChangedNew.Raise();
    }, onComplete);

    /// <summary>
    /// Only stores the answer; no event follows, so use onComplete.
    /// </summary>
    public static void RefreshInGamePTokenTask(VoidCallback? onComplete = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestPTokenTask(), static answer => InGamePTokenTask = answer, onComplete, onFailure);

    public static void RefreshPTokenDrawActivityInfo(VoidCallback? onComplete = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestPTokenDrawActivityInfo(), static answer =>
        {
            PTokenDrawActivityInfo = answer;
            // The event is handed over as a callback instead of being raised here. Without a
            // ModuleStatusTip instance it isn't raised at all, though the answer is stored.
            ModuleStatusTip.Inst?.RefreshStatus(static () => OnPTokenDrawActivityInfoChange.Raise());
        }, onComplete, onFailure);

    public static void RefreshPTokenExpirePrompt(VoidCallback? onComplete = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestPTokenExpirePrompt(), static answer => PTokenExpirePrompt = answer, onComplete, onFailure);

    /// <summary>As the pass's page knows it. The lobby's card has a record of its own, which is fetched apart.</summary>
    public static bool HasPass => MyPTokenInfosNew?.isPay == true;
    /// <summary>
    /// Taken from the page's answer, whereas EliminateExclusiveTast asks the lobby's. The two are
    /// fetched apart and can differ for a while.
    /// </summary>
    public static bool HasRapidPass => MyPTokenInfosNew?.isRapidly == true;

    // The state of a level's awards

    public static int ReceivedNormalAwardState(int level) => MyPTokenInfos is not { } pass ? AwardLocked
        : ArrayUtility.Contains(pass.normalRecv, level) ? AwardReceived : Reached(PTokenAwardTableInfo.MyLevel(), level);

    /// <summary>
    /// Without a paid pass each level is locked, whatever payRecv holds. After that the received
    /// list is looked at before the level, or a claimed award would show as claimable again.
    /// </summary>
    public static int ReceivedPayAwardState(int level) => MyPTokenInfos is not { isPayers: true } pass ? AwardLocked
        : ArrayUtility.Contains(pass.payRecv, level) ? AwardReceived : Reached(PTokenAwardTableInfo.MyLevel(), level);

    /// <summary>
    /// The same order as in the older method, but with the newer answer and the newer table's
    /// level.
    /// </summary>
    public static int ReceivedNormalAwardStateNew(int level) => MyPTokenInfosNew is not { } pass ? AwardLocked
        : ArrayUtility.Contains(pass.norRecv, level) ? AwardReceived : Reached(PTokenAwardTableInfoNew.MyLevel(), level);

    /// <summary>A level can have several paid awards; some need no pass.</summary>
    public static int ReceivedPayAwardStateNew(int level, int dropId)
    {
        // An answer without its list of received paid awards counts as locked too, as it couldn't
        // be told what was already claimed.
        if (MyPTokenInfosNew is not { speRecv: { } received } pass) return AwardLocked;
        if (PTokenAwardTableInfoNew.FindLevelConfig(level) is not { } row) return AwardLocked;
        // The place in PayAward is needed to read the matching entry of Free. With the items 7, 9,
        // 9 a dropId of 9 gives 2, the last match. An item that isn't there gives -1, which
        // becomes 0, so the first entry decides.
        int index = Math.Max(0, Array.FindLastIndex(row.PayAward, award => award.itemID == dropId));
        // Without the pass, an award whose Free entry is 0 stays locked. This comes before the
        // received check, so it would read as locked even if it were in the list.
        if (!pass.isPay && row.Free.At(index) == 0) return AwardLocked;
        // Level and item have to match together, because a level can have several paid awards and
        // the same item can occur at other levels.
        return Array.Exists(received, x => x.lvl == level && x.dropId == dropId) ? AwardReceived : Reached(PTokenAwardTableInfoNew.MyLevel(), level);
    }

    /// <summary>
    /// The player's own level counts as reached: at level 5 the awards of 5 are claimable and those
    /// of 6 locked.
    /// </summary>
    static int Reached(int mine, int level) => mine >= level ? AwardClaimable : AwardLocked;

    public static bool HasPTokenLevelAward()
    {
        if (MyPTokenInfosNew == null) return false;
        int mine = PTokenAwardTableInfoNew.MyLevel();
        // A row with a Season below 1 applies in each season, others only in the player's. Without
        // a player record only the former are left. The cheap tests on level and season come
        // first, so award states are worked out just for rows that can matter.
        return LocalResources.PTokenAwardTableNew.Exists(row => row.Level <= mine && (row.Season < 1 || row.Season == PlayerInfo?.season)
            && (ReceivedNormalAwardStateNew(row.Level) == AwardClaimable
                || Array.Exists(row.PayAward, award => ReceivedPayAwardStateNew(row.Level, award.itemID) == AwardClaimable)));
    }

    // Tasks

    static bool CanReceive(PTokenTaskItemNew? task) => task is { tType: TaskTypes.CanReceive };

    /// <summary>
    /// Both answers have to be held, otherwise the result is false even if one of them has a
    /// finished task. The daily medal task counts along with the pass's own.
    /// </summary>
    public static bool HasPTokenTaskAward() => MyPTokenInfosNew is { } pass && DailyMedalsInfoNew is { } medals
        && (CanReceive(medals.dmTask) || ArrayUtility.FindIndex(pass.cTasks, CanReceive) >= 0);

    /// <summary>The experience that all finished tasks would bring.</summary>
    public static int GetPTokenTaskExp() => (CanReceive(DailyMedalsInfoNew?.dmTask) ? DailyMedalsInfoNew!.dmTask.exp : 0)
        + (MyPTokenInfosNew?.cTasks ?? []).Where(CanReceive).Sum(static task => task.exp);

    /// <summary>The family of the skin among this season's paid awards, -1 without one.</summary>
    public static int GetPTokenThemeSkinResidenceID()
    {
        // Stops at the first skin in table order. Here the season has to match exactly, so rows
        // with a Season below 1, which HasPTokenLevelAward lets through, aren't picked for a
        // season of 1 or more.
        foreach (PTokenAwardTableInfoNew row in LocalResources.PTokenAwardTableNew)
            if (row.Season == PlayerInfo?.season)
                foreach (ItemInfo award in row.PayAward)
                    if (LocalResources.DropItemTable.Find(award.itemID) is { Type: DropItemType.Skin } item)
                        return LocalResources.SkinTable.Find(item.TypeId)?.ResidenceID ?? -1;
        return -1;
    }

    /// <summary>
    /// An eType of 1 marks an exclusive task, the same test by which EliminateExclusiveTast
    /// filters.
    /// </summary>
    public static int GetExclusiveTastIndex(PTokenTaskItemNew[]? cTasks) => ArrayUtility.FindIndex(cTasks, static task => task.eType == 1);

    /// <summary>The tasks to show: exclusive ones only with the better pass.</summary>
    public static List<PTokenTaskItemNew> EliminateExclusiveTast(PTokenTaskItemNew[]? cTasks) =>
        [.. ArrayUtility.FindAll(cTasks, static task => task.eType != 1 || MyLobbyPTokenInfosNew?.isRapidly == true)];
}
