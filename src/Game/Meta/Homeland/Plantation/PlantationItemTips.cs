using GameMessages;
using static GameMessages.HomelandPlantedItemState;

namespace Game;

/// <summary>What grows on a plot, how long it still takes, and what it would yield now.</summary>
public class PlantationItemTips : Component
{
    public Text m_Text;

    PlantationItem? m_Plot;

    public static string Describe(HomelandPlantedItemInfo info)
    {
        string text = LocalResources.DropItemTable.Get(info.itemID).Name;
        var state = (HomelandPlantedItemState)info.state;
        if (state is Initial or Metaphase) text += "\n" + StringUtility.Format(Localization.PlantationTipTime, UITimeText.GetFormatTime(SecondsToRipe(info), ""));
        if (state is Metaphase or Mature) text += "\n" + StringUtility.Format(Localization.PlantationTipFruitful, $"{info.harvest}/{info.harvestMax}");
        return text;
    }

    /// <summary>The servers tell when the plant looks different next, which for a seedling is half-way.</summary>
    static int SecondsToRipe(HomelandPlantedItemInfo info)
    {
        if ((HomelandPlantedItemState)info.state != Initial || LocalResources.HomelandPlantationTable.Find(info.itemID) is not { } plant) return info.timeLeft;
        HomelandPlantationSulptureInfo? sculpture = LocalResources.PlantationSulptureTable.Find(LocalPlayerDatabase.HomePlantInfo?.sculputureInfo?.itemID ?? 0);
        return info.timeLeft + plant.SecondsToRipe(sculpture) - plant.SecondsToHalf(sculpture);
    }

    public void SetInfo(PlantationItem plot)
    {
        m_Plot = plot;
        UpdateView();
        this.RenewScope().Every(1, 1, UpdateView);
    }

    public void UpdateView() => m_Text.Value = Describe(m_Plot!.DataInfo);
}
