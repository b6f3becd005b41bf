using Game;
using GameMessages;

namespace Backend;

/// <summary>A plot of the plantation. What grows in it follows from when it was planted; after a harvest the plant starts again.</summary>
sealed class Plot
{
    /// <summary>The plant, 0 for none.</summary>
    public int itemID;
    public int plantedAt;

    public HomelandPlantedItemInfo Show(int index, HomelandPlantationSulptureInfo? sculpture)
    {
        int now = UtcTimeStamp.LocalNow();
        // Nothing waits for the day on which a clock that was ahead had it planted.
        plantedAt = Math.Min(plantedAt, now);
        HomelandPlantedItemInfo shown = new()
        {
            index = index, itemID = itemID, state = (int)HomelandPlantedItemState.Empty, nextStateTS = ClientNeeds.Forever, serverTS = now,
        };
        if (LocalResources.HomelandPlantationTable.Find(itemID) is not { } plant) return shown;
        int half = plantedAt + plant.SecondsToHalf(sculpture), ripe = plantedAt + plant.SecondsToRipe(sculpture);
        shown.harvestMax = More(plant.TurnoutMax, sculpture?.TurnoutMaxAddition);
        (HomelandPlantedItemState state, shown.nextStateTS, shown.harvest) =
            now >= ripe ? (HomelandPlantedItemState.Mature, ClientNeeds.Forever, shown.harvestMax)
            : now >= half ? (HomelandPlantedItemState.Metaphase, ripe,
                Math.Min(shown.harvestMax, More(plant.Turnout, sculpture?.TurnoutAddition)))
            : (HomelandPlantedItemState.Initial, half, 0);
        shown.state = (int)state;
        return shown;
    }

    /// <summary>Another sculpture changes how long the plant still needs, and not how far it is.</summary>
    public void KeepGrown(HomelandPlantationSulptureInfo? before, HomelandPlantationSulptureInfo? after)
    {
        if (LocalResources.HomelandPlantationTable.Find(itemID) is not { } plant) return;
        int now = UtcTimeStamp.LocalNow();
        double grown = Math.Min((now - plantedAt) / (double)plant.SecondsToRipe(before), 1);
        plantedAt = now - (int)Math.Ceiling(grown * plant.SecondsToRipe(after));
    }

    /// <summary>A harvest with what a share adds to it. Half a fruit counts as one.</summary>
    static int More(int turnout, float? share) => (int)MathF.Round(MathF.Round(turnout * (1 + (share ?? 0)), 2), MidpointRounding.AwayFromZero);
}
