/*
 * Fetches what the server says about various events and keeps the latest answer of each kind in a
 * static. The refresh methods share one path: Ask sends the request, the handler stores the answer
 * or a part of it, and where the kind has a change callback it is raised after the storing. Kinds
 * without one, such as the reward address, the match info and the text messages, can be followed
 * only through onSuccess. GetReward stands apart, as it stores nothing and gives the answer to its
 * caller.
 */
using GameMessages;

namespace Game;

// What events have to say about themselves.
public static partial class LocalPlayerDatabase
{
    /// <summary>
    /// Raised after the new value has been stored, so a listener can read the static straight away
    /// and needs no argument.
    /// </summary>
    public static VoidCallback? OnDiamondStoreStatusRefreshed;
    public static VoidCallback? OnCarnivalInfoChanged;
    public static VoidCallback? OnSpringActivityInfoChanged;
    public static VoidCallback? OnGradeActivityInfoChanged;
    public static VoidCallback? OnBioInfoChanged;
    public static VoidCallback? OnHangWidgetGiftsInfoChanged;
    public static VoidCallback? OnTimeLimitedTaskChanged;
    public static VoidCallback? OnExchangeTaskChanged;
    public static VoidCallback? OnLobbyPopupFinsh;
    public static VoidCallback? OnBoxActivityInfoChanged;

    /// <summary>
    /// These infos are null until their first answer has come. A later answer replaces the whole
    /// object, so whoever keeps a reference to the old one goes on seeing old data.
    /// </summary>
    public static HttpResponseMatchInfo? MatchInfo;
    public static HttpResponseSpringActivity? SpringActivityInfo;
    public static HttpResponseGradeActivity? GradeActivityInfo;
    public static HttpResponseRewardAddress? RewardAddress;
    public static HttpResponseWheelInfo? CarnivalInfo;
    public static HttpResponseTimeLimitedTaskActivityInfos? TimeLimitedTaskActitvityInfos;
    public static HttpResponseTimeLimitedTaskActivityTextMessage? MyTimeLimitedTaskActivityTextMessage;
    public static HttpResponseExchangeTaskActivityInfos? ExchangeTaskActivityInfos;
    public static HttpResponseExchangeTaskActivityTextMessage? MyExchangeTaskActivityTextMessage;
    public static HttpResponseBoxActivity? BoxActivityInfo;
    public static HttpResponseHangWidgetGifts? HangWidgetGiftsInfo;
    public static HttpResponseWishingTreeNews? WishingTreeNewsList;
    /// <summary>
    /// Only the status array is kept from the answer, not the answer itself.
    /// </summary>
    public static GoodsStatus[]? DiamondGoodsStatus;

    /// <summary>
    /// Hands back what Ask returns, which may be null, so a caller must check it before use.
    /// </summary>
    public static GameAsyncCallback? RefreshGoodsStatus(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestRefreshGoodsStatus(), static answer =>
        {
            DiamondGoodsStatus = answer.goodsStatus;
            OnDiamondStoreStatusRefreshed.Raise();
        }, onSuccess, onFailure);

    /// <summary>
    /// Returns nothing, unlike the refreshes that pass on Ask's result; a caller who has to wait
    /// for the answer needs onSuccess or OnCarnivalInfoChanged.
    /// </summary>
    public static void RefreshCarnivalInfo(VoidCallback? onSuccess = null) => Ask(new HttpRequestWheelInfo(), static answer =>
    {
        CarnivalInfo = answer;
        OnCarnivalInfoChanged.Raise();
        Debugger.Log("RefreshCarnivalInfo");
    }, onSuccess);

    /// <summary>
    /// Offers no failure callback, so a caller is not told through this method when the request
    /// fails.
    /// </summary>
    public static void RefreshSpringActivityInfo(VoidCallback? onSuccess = null) => Ask(new HttpRequestSpringActivity(), static answer =>
    {
        SpringActivityInfo = answer;
        OnSpringActivityInfoChanged.Raise();
        Debugger.Log("RefreshSpringActivityInfo");
    }, onSuccess);

    public static void RefreshGradeActivityInfo(VoidCallback? onSuccess = null) => Ask(new HttpRequestGradeActivity(), static answer =>
    {
        GradeActivityInfo = answer;
        OnGradeActivityInfoChanged.Raise();
        Debugger.Log("RefreshGradeActivityInfo");
    }, onSuccess);

    /// <summary>
    /// One kind of reward is enough. The accumulated rewards are looked at only if no daily one can
    /// be received.
    /// </summary>
    public static bool CanReceivedGradeActivityRewards() =>
        GradeActivityUtility.CanReceivedDailyRewards() || GradeActivityUtility.CanReceivedAccumulateRewards();

    /// <summary>
    /// Raises no event: a view that shows the address has to redraw from onSuccess.
    /// </summary>
    public static GameAsyncCallback? RefreshRewardAddress(VoidCallback? onSuccess = null) => Ask(new HttpRequestRewardAddress(), static answer =>
    {
        RewardAddress = answer;
        Debugger.Log("RefreshRewardAddress");
    }, onSuccess);

    /// <summary>
    /// True for an address without a name and also while none has been fetched. To tell the two
    /// apart, wait for RefreshRewardAddress first.
    /// </summary>
    public static bool IsRewardAddressEmpty => string.IsNullOrEmpty(RewardAddress?.name);

    /// <summary>
    /// Here too there is no event, so those who read MatchInfo learn of a new answer through
    /// onSuccess alone.
    /// </summary>
    public static void RefreshMatchInfo(VoidCallback? onSuccess = null) => Ask(new HttpRequestMatchInfo(), static answer =>
    {
        MatchInfo = answer;
        Debugger.Log("RefreshMatchInfo");
    }, onSuccess);

    public static GameAsyncCallback? RefreshBoxActivityInfo(VoidCallback? onSuccess = null) => Ask(new HttpRequestBoxActivity(), static answer =>
    {
        BoxActivityInfo = answer;
        OnBoxActivityInfoChanged.Raise();
    }, onSuccess);

    /// <summary>
    /// The list is replaced and not added to, so news from an earlier answer is gone unless the new
    /// one repeats it.
    /// </summary>
    public static GameAsyncCallback? RefreshWishingTreeNewsList(VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestWishingTreeNews(), static answer => WishingTreeNewsList = answer, onSuccess);

    /// <summary>
    /// All modules share one static: after asking for module 1 and then for module 2, the answer
    /// that arrives last is the one that stays. A view should therefore ask for its own module
    /// before it reads the info.
    /// </summary>
    public static GameAsyncCallback? RefreshTimeLimitedTaskInfo(int moduleID, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestTimeLimitedTaskActivityInfos { moduleID = moduleID }, static answer =>
        {
            TimeLimitedTaskActitvityInfos = answer;
            OnTimeLimitedTaskChanged.Raise();
        }, onSuccess);

    /// <summary>
    /// Kept apart from the task infos and asked for without a module. OnTimeLimitedTaskChanged is
    /// not raised for it.
    /// </summary>
    public static GameAsyncCallback? RefreshTimeLimitedTaskTextMessage(VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestTimeLimitedTaskActivityTextMessage(), static answer => MyTimeLimitedTaskActivityTextMessage = answer, onSuccess);

    /// <summary>
    /// As with the timed tasks, a second module's answer takes the place of the first one's, and
    /// the event does not say which module it was for.
    /// </summary>
    public static GameAsyncCallback? RefreshExchangeTaskInfo(int moduleID, VoidCallback? onSuccess = null)
    {
        Debugger.Log("RefreshExchangeTaskInfo");
        return Ask(new HttpRequestExchangeTaskActivityInfos { moduleID = moduleID }, static answer =>
        {
            ExchangeTaskActivityInfos = answer;
            OnExchangeTaskChanged.Raise();
        }, onSuccess);
    }

    /// <summary>
    /// Does not raise OnExchangeTaskChanged, so a view that waits for the text has to pass
    /// onSuccess.
    /// </summary>
    public static GameAsyncCallback? RefreshExchangeTaskTextMessage(VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestExchangeTaskActivityTextMessage(), static answer => MyExchangeTaskActivityTextMessage = answer, onSuccess);

    /// <summary>
    /// The stored gifts are touched only when an answer arrives, so after a failure the former ones
    /// remain and onFailure is the caller's sign that they may be old.
    /// </summary>
    public static GameAsyncCallback? RefreshHangWidgetGiftsInfo(VoidCallback? onSuccess = null, VoidCallback? onFailure = null)
    {
        Debugger.Log("RefreshHangWidgetGiftsInfo");
        return Ask(new HttpRequestHangWidgetGifts(), static answer =>
        {
            HangWidgetGiftsInfo = answer;
            OnHangWidgetGiftsInfoChanged.Raise();
        }, onSuccess, onFailure);
    }

    /// <summary>Claims a reward that is the same for many events.</summary>
    public static GameAsyncCallback? GetReward(int rewardTypeID, ObjectCallback<HttpResponseCommonRewardReceive>? response,
        VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestCommonRewardReceive { rewardTypeID = rewardTypeID }, response, onSuccess, onFailure);
}
