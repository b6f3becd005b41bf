/*
 * Runs the player's plots and the sculpture that affects how they bear. A plot is handled as an
 * item ID and a planting time, and how far it has grown is worked out on demand by its Show, whose
 * state IsRipe then reads. Operate plants, clears and moves, Harvest and Clear both hand out fruit
 * through Reap, and Expand buys the next plot. Planting spends nothing: Plant compares how many of
 * an item stand in plots with how many are owned. Changes apply to Me alone, while All can also
 * show another player's account.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>The plants beside the home. Each belongs to the player for good and bears again and again.</summary>
sealed class Plantation : Service
{
    const int c_Side = 3;
    const string c_Lesson = "lesson";

    public override IEnumerable<ModuleState> States()
    {
        // Only the state is read here, so the same index 0 does for each plot.
        int ripe = Me.plots.Count(plot => IsRipe(plot.Show(0, Sculpture(Me))));
        if (ripe > 0) yield return new(ModuleType.HOMELAND_HARVEEST, ripe);
    }

    /// <summary>
    /// The list is as long as the larger of the plots owned and the plots the home's grade allows,
    /// and Show reports the surplus as not open. With 4 plots and a grade that allows 6, indexes 4
    /// and 5 come out as NotOpen.
    /// </summary>
    public HttpResponseHomelandPlantation All(HttpRequestHomelandPlantation request)
    {
        // Invented players have no plantation to look at: everyone sees the own one.
        Account account = World.Account(request.roleId) ?? Me;
        HomelandPlantationSulptureInfo? sculpture = Sculpture(account);
        return new()
        {
            info = new HomelandPlantationInfo
            {
                specificationsW = c_Side, specificationsH = c_Side,
                items = [.. Enumerable.Range(0, Math.Max(account.plots.Count, account.HomeGrade.Plantation)).Select(i => Show(account, i))],
                plantedItems = Stock(account, DropItemType.PlantTree, item => account.plots.Count(plot => plot.itemID == item)),
                sculptureItems = Stock(account, DropItemType.PlantSculpture, item => account.sculpture == item ? 1 : 0),
                sculputureInfo = new SculputureInfo
                {
                    itemID = account.sculpture, cdWeaken = Percent(sculpture?.CdWeaken), harvestAddition = Percent(sculpture?.TurnoutAddition),
                    harvestMaxAddition = Percent(sculpture?.TurnoutMaxAddition),
                },
            },
        };
    }

    public HttpResponseRefreshPlantationItemInfo One(HttpRequestRefreshPlantationItemInfo request) => new() { item = Show(Me, request.index) };

    public void Operate(HttpRequestHomelandPlantationOperate request)
    {
        if (request.op?.gridInfo is not { } what) throw new Refusal(Problem.Unreadable);
        // Plants and sculptures arrive through the same operations; the table that knows the item
        // decides which one is meant.
        bool isSculpture = LocalResources.PlantationSulptureTable.Find(what.itemID) != null;
        switch ((HomelandPlantedGridOperationType)request.op.opType)
        {
            // A sculpture that isn't owned fails this guard and falls to the plain case below,
            // where Plant refuses an ID that the plant table lacks.
            case HomelandPlantedGridOperationType.Plant when isSculpture && Me.Amount(what.itemID) > 0: SetSculpture(what.itemID); break;
            case HomelandPlantedGridOperationType.Plant: Plant(what, UtcTimeStamp.LocalNow()); break;
            // The lesson about planting goes on with the harvest, so its first plant is ripe at once.
            case HomelandPlantedGridOperationType.NewPlayerPlant:
                // The lesson is looked up before it is counted on the next line; the other way
                // round, the first plant would never get time 0. If Plant refuses, the lesson
                // stays uncounted and can be tried again.
                Plant(what, Me.Always(nameof(Plantation)).Count(c_Lesson) == 0 ? 0 : UtcTimeStamp.LocalNow());
                Me.Always(nameof(Plantation)).Add(c_Lesson, 1);
                break;
            case HomelandPlantedGridOperationType.Clear when isSculpture: SetSculpture(0); break;
            case HomelandPlantedGridOperationType.Clear:
                Plot cleared = At(what.index);
                // Must come before the item is reset, as Reap looks up the fruit by it. The result
                // is ignored because an unripe plant may be cleared too.
                Reap(cleared);
                cleared.itemID = 0;
                break;
            // At checks both indexes before anything changes. Whole Plot objects trade places, so
            // each plant takes its planting time along, and an empty target is just swapped back.
            case HomelandPlantedGridOperationType.Move:
                (Plot from, Plot to) = (At(what.index), At(what.targetIndex));
                (Me.plots[what.index], Me.plots[what.targetIndex]) = (to, from);
                break;
            default: throw new Refusal(Problem.Unreadable);
        }
    }

    public void Harvest(HttpRequestHomelandHarvestPlantation request)
    {
        // Count visits each plot and so reaps all that are ripe; Any would stop after the first.
        if (Me.plots.Count(Reap) == 0) throw new Refusal(Problem.NotYetClaimable);
    }

    public void Expand(HttpRequestHomelandExpandPlantation request)
    {
        if (Me.plots.Count >= Me.HomeGrade.Plantation) throw new Refusal(Problem.LevelTooLow);
        // Rows are keyed by the number of the plot to be bought: with 4 plots owned, row 5 holds
        // the price. No row means no further plot.
        HomelandPlantExpandInfo step = LocalResources.HomelandPlantExpandTable.Find(Me.plots.Count + 1) ?? throw new Refusal(Problem.NotAllowed);
        Me.PayForHome(new(step.DiamondPrice, step.CoinPrice, step.GogokPrice, step.RefinedGoldPrice, step.SambucusPrice), request.buyType);
        Me.plots.Add(new Plot());
    }

    /// <summary>
    /// Hands out what a plant bears by now, and has it start again; false if that is nothing yet. One that was half grown keeps the time beyond
    /// that, as a harvest takes all that bear.
    /// </summary>
    bool Reap(Plot plot)
    {
        HomelandPlantedItemInfo shown = plot.Show(0, Sculpture(Me));
        if (!IsRipe(shown)) return false;
        HomelandPlantationItemInfo plant = LocalResources.HomelandPlantationTable.Get(plot.itemID);
        Me.Grant(plant.Fruit, shown.harvest);
        Me.Did(Deed.Harvest);
        // A mature plant starts from now. A half-grown one moves its start forward by the time to
        // half: planted at 1000 with 600 seconds to half and reaped at 1700, it counts from 1600
        // and has 100 seconds behind it.
        plot.plantedAt = shown.state == (int)HomelandPlantedItemState.Mature ? UtcTimeStamp.LocalNow() : plot.plantedAt + plant.SecondsToHalf(Sculpture(Me));
        return true;
    }

    /// <summary>Each plant keeps its share of the way to being ripe.</summary>
    void SetSculpture(int itemID)
    {
        // Taken before the field changes, since KeepGrown needs both the old and the new sculpture
        // to convert the planting time.
        HomelandPlantationSulptureInfo? before = Sculpture(Me);
        Me.sculpture = itemID;
        foreach (Plot plot in Me.plots) plot.KeepGrown(before, Sculpture(Me));
    }

    void Plant(HomelandGridInfo what, int time)
    {
        Plot plot = At(what.index);
        if (LocalResources.HomelandPlantationTable.Find(what.itemID) == null || plot.itemID != 0) throw new Refusal(Problem.NotAllowed);
        // Owning 2 of a tree with 2 already planted gives 2 >= 2 and is refused.
        if (Me.plots.Count(other => other.itemID == what.itemID) >= Me.Amount(what.itemID)) throw new Refusal(Problem.NotEnoughItems);
        (plot.itemID, plot.plantedAt) = (what.itemID, time);
    }

    /// <summary>
    /// Indexes come from the request, so operations reach a plot through this check; Show answers a
    /// bad index with a closed plot instead.
    /// </summary>
    Plot At(int index) => index >= 0 && index < Me.plots.Count ? Me.plots[index] : throw new Refusal(Problem.NotAllowed);

    static HomelandPlantedItemInfo Show(Account account, int index) => index >= 0 && index < account.plots.Count
        ? account.plots[index].Show(index, Sculpture(account))
        : new() { index = index, state = (int)HomelandPlantedItemState.NotOpen, nextStateTS = ClientNeeds.Forever, serverTS = UtcTimeStamp.LocalNow() };

    static bool IsRipe(HomelandPlantedItemInfo shown) => shown.state is (int)HomelandPlantedItemState.Metaphase or (int)HomelandPlantedItemState.Mature;

    static HomelandPlantationSulptureInfo? Sculpture(Account account) => LocalResources.PlantationSulptureTable.Find(account.sculpture);

    /// <summary>
    /// No sculpture gives 0, and a share of 0.2 gives 20. Halves round to the even number, so 0.125
    /// becomes 12.
    /// </summary>
    static int Percent(float? share) => (int)MathF.Round(100 * (share ?? 0));

    static HomelandGridInfo[] Stock(Account account, DropItemType type, Func<int, int> used) =>
        [.. account.counts.Where(item => item.Value > 0 && LocalResources.DropItemTable.Find(item.Key)?.Type == type).OrderBy(static item => item.Key)
            .Select(item => new HomelandGridInfo { itemID = item.Key, totalItemCount = item.Value, usedItemCount = used(item.Key) })];
}
