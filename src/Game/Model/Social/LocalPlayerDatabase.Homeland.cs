/*
 * Loads one plantation at a time into HomePlantInfo, the player's own or another's, and answers
 * questions about its plots from that copy. Loading it, or one of its plots again, also sets the
 * game's clock from the server's time and recounts the harvest behind the red point.
 * s_OwnPlantation is set along with the plantation and keeps visits out of that count. The
 * furniture owned is cached separately and compared on each refresh to notice new pieces.
 */
using GameMessages;

namespace Game;

// The plantation and the furniture of the homeland.
public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnHomePlantInfoChanged;
    public static VoidCallback? OnNewFurnituresInfoChanged;
    public static VoidCallback? OnFurnitureOwnChanged;
    public static ObjectCallback2<HomelandPlantedItemInfo, bool>? OnItemHomePlantInfoChanged;

    /// <summary>The plantation loaded last, the player's own or another's.</summary>
    public static HomelandPlantationInfo? HomePlantInfo;
    public static HttpResponseFurnitureOwn? MyFurnitureOwn;

    /// <summary>
    /// Tells whose plantation HomePlantInfo is, so the two must be set together.
    /// </summary>
    static bool s_OwnPlantation;

    /// <summary>
    /// The homeland counts as open from the first point of HomelandExp.
    /// </summary>
    public static bool IsOpenHomeland => LocalDataCenter.GetParam(PlayerInfo?.publicInfo, PublicParamType.HomelandExp) > 0;

    /// <summary>Loads a plantation; 0 is the player's own.</summary>
    public static void ReqHomePlantInfo(uint roleID, VoidCallback? onSuccess = null, VoidCallback? onFailure = null)
    {
        // The request needs a real id, so 0 is replaced before it is sent.
        uint owner = roleID == 0 ? LocalDataCenter.MyRoleID : roleID;
        Ask(new HttpRequestHomelandPlantation { roleId = owner }, answer =>
        {
            HomePlantInfo = answer.info;
            s_OwnPlantation = LocalDataCenter.IsMyRoleID(owner);
            // The first plot is enough to set the clock.
            TakeServerTime(HomePlantInfo?.items.At(0));
        }, () =>
        {
            // The count comes first, so that both the caller and the listeners find it up to date.
            CountHarvest();
            onSuccess?.Invoke();
            OnHomePlantInfoChanged.Raise();
        }, onFailure);
    }

    /// <summary>Loads the plot at this place of the loaded plantation again.</summary>
    public static void ReqHomePlantItemInfo(int idx, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestRefreshPlantationItemInfo { index = idx }, answer =>
        {
            // The plantation may have changed since the request. The cast to uint also catches
            // negative places: with 6 plots, 6 and -1 are both refused, as -1 becomes 4294967295.
            if (answer.item == null || HomePlantInfo?.items is not { } plots || (uint)idx >= (uint)plots.Length) return;
            plots[idx] = answer.item;
            TakeServerTime(answer.item);
            // The new plot may have ripened or been harvested, so the count is taken again.
            CountHarvest();
            OnItemHomePlantInfoChanged.Raise(answer.item, true);
        }, onSuccess);

    /// <summary>
    /// Does not touch the loaded plots; ReqHomePlantItemInfo or ReqHomePlantInfo brings the result.
    /// </summary>
    public static void ReqPlantationOperate(HomelandGridOperation op, VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestHomelandPlantationOperate { op = op }, null, onSuccess, onFailure);

    static void TakeServerTime(HomelandPlantedItemInfo? plot)
    {
        // A missing plot or a time of 0 leaves the clock as it is.
        if (plot?.serverTS > 0) UtcTimeStamp.Now = plot.serverTS;
    }

    /// <summary>Only the player's own harvest lights a red point.</summary>
    static void CountHarvest()
    {
        // On a visit HomelandHarvested keeps the value from the player's own plantation.
        if (s_OwnPlantation)
            HomelandHarvested = GetPlantationState(HomelandPlantedItemState.Mature,
                HomelandPlantedItemState.Metaphase, HomelandPlantedItemState.NotObtained).Count;
    }

    /// <summary>The first plot in this state, -1 for none.</summary>
    public static int HasPlantationState(HomelandPlantedItemState state) =>
        ArrayUtility.Find(HomePlantInfo?.items, plot => plot.state == (int)state)?.index ?? -1;

    /// <summary>The plots in any of these states, once for each that fits. Of the further two, NotObtained stands for none.</summary>
    public static List<int> GetPlantationState(HomelandPlantedItemState state, HomelandPlantedItemState state2, HomelandPlantedItemState state3)
    {
        // Plots 0 Mature, 1 NotObtained and 2 Metaphase, asked for Mature, Metaphase and
        // NotObtained, give 0 and 2.
        List<int> found = [];
        foreach (HomelandPlantedItemInfo plot in HomePlantInfo?.items ?? [])
        {
            var its = (HomelandPlantedItemState)plot.state;
            // Has no guard, so NotObtained as the first state does find such plots. The results
            // are the plots' own index values, not places in the array.
            if (its == state) found.Add(plot.index);
            if (its == state2 && its != HomelandPlantedItemState.NotObtained) found.Add(plot.index);
            if (its == state3 && its != HomelandPlantedItemState.NotObtained) found.Add(plot.index);
        }
        return found;
    }

    public static HomelandGridInfo? GetPlantedItem(int itemID) => ArrayUtility.Find(HomePlantInfo?.plantedItems, grid => grid.itemID == itemID);

    /// <summary>The homeland's grade at which this plot can be opened, -1 for never.</summary>
    public static int GetExpandPlantationLevel(int index) => LocalResources.HomelandGradesTable.Find(row => row.Plantation > index)?.Level ?? -1;

    public static GameAsyncCallback? RefreshMyFurnitureOwnInfo(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestFurnitureOwn(), answer =>
        {
            // Pairs of id and count are compared in order, so 1 of item 7 becoming 2 counts as a
            // change, and so does another order. The first load has nothing to compare with. This
            // has to precede the replacement below.
            if (MyFurnitureOwn?.furnituresOwned is { } old && answer.furnituresOwned is { } now
                && !old.Select(static x => (x.itemId, x.itemCount)).SequenceEqual(now.Select(static x => (x.itemId, x.itemCount))))
                RefreshWardrobeNewObtain();
            MyFurnitureOwn = answer;
            OnFurnitureOwnChanged.Raise();
            // Called here, with null given to Ask, so that it runs once and after the event.
            onSuccess?.Invoke();
        }, null, onFailure);
}
