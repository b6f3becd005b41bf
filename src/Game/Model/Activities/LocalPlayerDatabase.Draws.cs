/*
 * Sends the requests of the draws and keeps their latest infos. The info requests replace a static
 * and then raise its callback, so listeners find the new data in place. The draws themselves store
 * nothing: they hand the answer to the caller's award callback, and a caller who needs new counts
 * or prices has to refresh the info. Capsule draws are also reported to analytics, and the wishing
 * list is reordered before it is announced.
 */
using GameMessages;

namespace Game;

// The draws: the capsule machines, the gold tree, shooting diamonds and the wishing draw.
public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnLuckyToyInfoChanged;
    public static VoidCallback? OnGoldTreeInfoChanged;
    public static VoidCallback? OnDiamondShootInfoChanged;
    public static VoidCallback? OnWishingDrawInfoChange;

    public static HttpResponseLuckyToyInfo? LuckyToyInfo;
    public static HttpResponseGoldTreeActivityInfos? GoldTreeInfo;
    public static HttpResponseDiamondShootInfo? MyDiamondShootInfo;
    public static HttpResponseWishingDrawInfo? WishingDrawInfo;

    public static GameAsyncCallback? RefreshLuckyToyInfo(VoidCallback? onSuccess = null)
    {
        Debugger.Log("RefreshLuckyToyInfo");
        return Ask(new HttpRequestLuckyToyInfo(), static answer =>
        {
            LuckyToyInfo = answer;
            OnLuckyToyInfoChanged.Raise();
        }, onSuccess);
    }

    public static GameAsyncCallback? PlayLuckToy(int isActivity, int luckyToyID, DrawType type, LuckyToyInfo luckyToyInfo,
        Action<HttpResponsePlayLuckyToy>? OnLuckyToyAward, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestPlayLuckyToy { isActivity = isActivity, luckyToyID = luckyToyID, drawType = (int)type }, answer =>
        {
            // The answer takes over the type that was asked for, so it has to be set before the
            // award callback receives it.
            answer.drawType = type;
            // Without items there is neither an award nor a report. onSuccess is given to Ask
            // separately and is not held back by this return.
            if (!HasItems(answer.items)) return;
            OnLuckyToyAward?.Invoke(answer);
            ReportDraw(luckyToyID, type, luckyToyInfo);
        }, onSuccess);

    static bool HasItems(Array? items)
    {
        // Null and an empty array both fail the pattern and are logged.
        if (items is { Length: > 0 }) return true;
        Debugger.LogError("没有收到物品");
        return false;
    }

    static void ReportDraw(int toy, DrawType type, LuckyToyInfo prices)
    {
        // A discount below 1 means there is none: with discountPrice 0 and multiplePrice 900 the
        // report says 900, with discountPrice 800 it says 800.
        int multiple = prices.discountPrice >= 1 ? prices.discountPrice : prices.multiplePrice;
        if (type == DrawType.Single) DataAnalytics.Buy($"SingleDrawLuckyToy{toy}", 1, prices.singlePrice);
        if (type == DrawType.Multiple) DataAnalytics.Buy($"MultipleDrawLuckyToy{toy}", 1, multiple);
        // The event names below know two machines, 1 as Skin and 2 as Pendant. Others end here,
        // after their purchase has been reported.
        if (toy is not (1 or 2)) return;
        (string? spent, int count) = type switch
        {
            DrawType.Free => ("Ticket", 1),
            DrawType.TenFree => ("Ticket", 10),
            DrawType.Single => ("Diamond", prices.singlePrice),
            DrawType.Multiple => ("Diamond", multiple),
            DrawType.CoinSingle when toy == 1 => ("Coin", prices.coinPrice),
            _ => default((string?, int)),
        };
        // TenFree on machine 1 reports DrawConsume_SkinTicket with 10. A type without a case, such
        // as CoinSingle on machine 2, leaves spent null and sends nothing.
        if (spent != null) DataAnalytics.CalculationEvent($"DrawConsume_{(toy == 1 ? "Skin" : "Pendant")}{spent}", count, "", "");
    }

    public static GameAsyncCallback? RefreshGoldTreeInfo(VoidCallback? onSuccess = null)
    {
        Debugger.Log("RefreshGoldTreeInfo");
        return Ask(new HttpRequestGoldTreeActivityInfos(), static answer =>
        {
            GoldTreeInfo = answer;
            OnGoldTreeInfoChanged.Raise();
        }, onSuccess);
    }

    public static GameAsyncCallback? RockGoldTree(int count, Action<HttpResponseRockGoldTree>? OnRockGoldTreeAward, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestRockGoldTree { count = count }, answer =>
        {
            // An answer without items is logged by HasItems and does not reach the award callback.
            if (HasItems(answer.items)) OnRockGoldTreeAward?.Invoke(answer);
        }, onSuccess);

    public static GameAsyncCallback? GetDiamondShootInfo(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestDiamondShootInfo(), static answer =>
        {
            MyDiamondShootInfo = answer;
            OnDiamondShootInfoChanged.Raise();
        }, onSuccess, onFailure);

    /// <summary>
    /// Unlike the other draws it passes the answer on without checking for items, and
    /// MyDiamondShootInfo stays as it was.
    /// </summary>
    public static GameAsyncCallback? ShootDiamond(Action<HttpResponseDiamondShootAward>? OnDiamondShootAward, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestDiamondShootAward(), answer => OnDiamondShootAward?.Invoke(answer), onSuccess);

    public static void OnWishingDrawInfo(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestWishingDrawInfo(), static answer =>
    {
        WishingDrawInfo = answer;
        // Sorts the array inside the stored answer itself, and before the event, so that listeners
        // never draw the order in which it arrived.
        if (answer.awardList != null) PutWishesFirst(answer.awardList);
        OnWishingDrawInfoChange.Raise();
        ModuleStatusTip.Inst?.RefreshStatus();
    }, onSuccess, onFailure);

    /// <summary>Moves awards of type 1 before the plain ones that stood before them.</summary>
    static void PutWishesFirst(WishingDrawAwardData[] awards)
    {
        // Types 0, 2, 1, 0, 1 become 1, 0, 2, 0, 1 in the first round and 1, 1, 0, 2, 0 in the
        // second; the third finds no further 1 and stops. The awards that are passed over keep
        // their order among themselves.
        for (int i = 0; i < awards.Length; i++)
        {
            // An award of type 1 or higher that the loop meets keeps its place: 2, 0, 1 becomes 2,
            // 1, 0.
            if (awards[i].type >= 1) continue;
            int at = Array.FindIndex(awards, i, static award => award.type == 1);
            if (at < 0) return;
            WishingDrawAwardData wish = awards[at];
            // Shifts the awards from i up to at by one place, over the wish, which is why it was
            // saved first. Array.Copy handles the overlap correctly.
            Array.Copy(awards, i, awards, i + 1, at - i);
            awards[i] = wish;
        }
    }

    /// <summary>Whether a player is among the winners, and with what.</summary>
    public static bool IsWishingDrawLuckyRole(uint roleId, ref WishingDrawWinnerData? data)
    {
        // One winner entry can hold several role ids. When none matches, data keeps the value that
        // the caller put in.
        if (ArrayUtility.Find(WishingDrawInfo?.luckyList, winner => ArrayUtility.Contains(winner.roleId, (int)roleId)) is not { } found) return false;
        data = found;
        return true;
    }
}
