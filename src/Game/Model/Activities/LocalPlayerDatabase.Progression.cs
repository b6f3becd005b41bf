/*
 * Holds the chest list, the login awards and the data for a new player's first days. Refresh
 * methods fetch whole answers through Ask and replace the static fields. The chest list can also
 * be changed in place: the Add, Update and Delete methods edit BoxListInfo by box position and
 * raise OnBoxInfoChanged, so that screens follow without a new request. Claims and unlocks hand
 * their answer to the caller and leave the held data as it is.
 */
using GameMessages;

namespace Game;

// Chests, the awards for logging in and the first days of a new player.
public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnBoxInfoChanged;
    public static VoidCallback? OnNoviceImprovesInfoChanged;
    public static VoidCallback? OnNoviceReceiveKeyInfoChanged;
    public static VoidCallback? OnNoviceClockInfoChanged;

    public static HttpResponseBoxList? BoxListInfo;
    public static HttpResponseLoginAwardInfo? LoginAwardInfo;
    public static HttpResponse7DayLoginAwardInfo? m7DayLoginAwardInfo;
    public static HttpResponseNoviceImprovesBasicsData? NoviceImprovesInfo;
    public static HttpResponseNoviceReceiveKeyData? NoviceReceiveKeyInfo;
    public static HttpResponseNoviceClockInfo? NoviceClockInfo;

    public static void RefreshBoxList(VoidCallback? onSuccess = null) => Ask(new HttpRequestBoxList(), static answer =>
    {
        BoxListInfo = answer;
        OnBoxInfoChanged.Raise();
    }, onSuccess);

    /// <summary>
    /// BoxListInfo isn't touched here. The caller gets the answer through onResponse and has to
    /// carry the change into the list, for instance with UpdateBoxListInfo.
    /// </summary>
    public static GameAsyncCallback? RequestBoxPositionUnlock(int boxPosition,
        Action<HttpResponseBoxUnlockPosition>? onResponse, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestBoxUnlockPosition { boxPosition = boxPosition }, answer => onResponse?.Invoke(answer), onSuccess);

    // Results of matches and of unlocking already tell what changed, so the list is kept right without asking again.

    static int BoxAt(int boxPosition) => ArrayUtility.FindIndex(BoxListInfo?.boxList, box => box.boxPosition == boxPosition);

    /// <summary>
    /// BoxAt gives -1 for a position without a box, which fails the pattern and yields null. An
    /// index of 0 or more can only come from a list that exists, hence the unchecked access.
    /// </summary>
    public static BoxItemInfo? FindOneBoxListInfo(int boxPosition) => BoxAt(boxPosition) is >= 0 and var at ? BoxListInfo!.boxList[at] : null;

    public static void AddBoxListInfo(BoxItemInfo boxiItemInfo)
    {
        // A box can arrive before the list was ever fetched, so an empty holder is made first. The
        // position should be free: lookups go by boxPosition and return a single box. The array is
        // passed by ref because adding to an array means replacing it.
        ArrayUtility.Add(ref (BoxListInfo ??= new()).boxList!, boxiItemInfo);
        OnBoxInfoChanged.Raise();
    }

    public static void UpdateBoxListInfo(int boxPosition, int cdEndTimestamp)
    {
        // An unknown position changes nothing and raises no event.
        if (FindOneBoxListInfo(boxPosition) is not { } box) return;
        // Writes to the box held in the list, so the array needn't be stored again.
        box.cdEndTimestamp = cdEndTimestamp;
        OnBoxInfoChanged.Raise();
    }

    public static void DeleteBoxListInfo(int boxPosition)
    {
        // Without a list there is nothing to tell. With one, the event below is raised even if the
        // position held no box.
        if (BoxListInfo == null) return;
        if (BoxAt(boxPosition) is >= 0 and var at) ArrayUtility.RemoveAt(ref BoxListInfo.boxList, at);
        OnBoxInfoChanged.Raise();
    }

    /// <summary>
    /// The argument is compared with adType; it isn't a place in the array.
    /// </summary>
    public static AdAwardItem? getAdAwardItem(int idx) => ArrayUtility.Find(BoxListInfo?.adAwarditemList, award => award.adType == idx);

    // Awards for logging in

    public static void RefreshLoginAwardInfo(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestGetLoginAward(), static answer => LoginAwardInfo = answer, onSuccess, onFailure);

    /// <summary>
    /// Raises no event, so screens have to rely on onSuccess.
    /// </summary>
    public static void Refresh7DayLoginInfo(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequest7DayLoginAwardInfo(), static answer => m7DayLoginAwardInfo = answer, onSuccess, onFailure);

    // The first days

    public static void ReqNoviceImprovesBasicsData(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestNoviceImprovesBasicsData(), static answer =>
        {
            NoviceImprovesInfo = answer;
            OnNoviceImprovesInfoChanged.Raise();
        }, onSuccess, onFailure);

    /// <summary>Chooses the family whose skins are to be earned.</summary>
    public static void NoviceChoiceRid(int rid, VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestNoviceChoiceRid { optedRid = rid }, null, () =>
        {
            // The choice changes the basics data, so they are asked for again. The caller's
            // onSuccess isn't tied to that second request: whoever needs the new data should
            // listen to OnNoviceImprovesInfoChanged.
            ReqNoviceImprovesBasicsData();
            onSuccess?.Invoke();
        }, onFailure);

    /// <summary>
    /// No handler is passed, as nothing from the answer is kept.
    /// </summary>
    public static void NoviceImprovesPushKey(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestPushKey(), null, onSuccess, onFailure);

    public static void NoviceReceiveKeyData(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestNoviceReceiveKeyData(), static answer =>
        {
            NoviceReceiveKeyInfo = answer;
            OnNoviceReceiveKeyInfoChanged.Raise();
        }, onSuccess, onFailure);

    /// <summary>
    /// Fixes the type at 1 and passes the rest on unchanged.
    /// </summary>
    public static void NoviceReceiveCollectNote(int index, Action<HttpResponseNoviceReceive>? onResponse, VoidCallback? onSuccess = null,
        VoidCallback? onFailure = null) => NoviceReceiveExtraAward(index, 1, onResponse, onSuccess, onFailure);

    /// <summary>Claims an award: 0 for a login task, 1 a note or red packet, 2 time online, 3 a rebate, 4 signing in.</summary>
    public static void NoviceReceiveExtraAward(int index, int type, Action<HttpResponseNoviceReceive>? onResponse, VoidCallback? onSuccess = null,
        VoidCallback? onFailure = null) =>
        Ask(new HttpRequestNoviceReceive { index = index, type = type }, answer => onResponse?.Invoke(answer), onSuccess, onFailure);

    public static void ReqNoviceClockInfo(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestNoviceClockInfo(), static answer =>
    {
        NoviceClockInfo = answer;
        OnNoviceClockInfoChanged.Raise();
    }, onSuccess, onFailure);
}
