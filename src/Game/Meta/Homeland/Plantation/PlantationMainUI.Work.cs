/*
 * Sends the player's work on the plots to the servers and brings the page up to date afterwards.
 * Sowing, moving, placing a sculpture and removing build a HomelandGridOperation and hand it to
 * Operate, which runs the success callback if the page's opening has not ended. After sowing, Sown
 * asks for the one plot; the other operations reload the whole plantation. Harvesting has its own
 * request and plays its effects one after another, and a new plot is opened through a confirmation
 * dialog.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;
using static GameMessages.HomelandPlantedItemState;
using PlotWork = GameMessages.HomelandPlantedGridOperationType;

namespace Game;

// Sowing, moving, removing, harvesting and opening plots.
public partial class PlantationMainUI
{
    const float c_HarvestStep = .2f, c_OpeningSeconds = .6f;

    /// <summary>
    /// Refuses a second harvest and hides the button while one is running. RefreshDateView clears
    /// it when the plantation has been loaded again, and so does entering the page.
    /// </summary>
    bool m_Harvesting;

    /// <summary>Sows into the selected plot; a seed that is not in stock is offered first.</summary>
    public void QuickPlant(int itemID)
    {
        // With stock left it sows at once. Otherwise the shop's offer opens, and after a purchase
        // the plantation is loaded before sowing, so that the stock is known. Without an offer
        // nothing happens.
        if (GetPlantedItem(itemID) is { } stock && stock.usedItemCount < stock.totalItemCount) Plant(itemID);
        else if (LocalResources.HomeLandShopInfoTable.Find(itemID) is { } offer)
            HomeLandShopDetailUI.Show(m_HomeLandShopDetailUI, new HomeLandShopItem(offer), () => ReqHomePlantInfo(0, () => Plant(itemID)),
                HomeLandShopDetailUI.NoDefaultCount);
    }

    public void Plant(int itemID)
    {
        // The plot is held in a local because m_SelectItem may have changed by the time the answer
        // comes.
        if (m_SelectItem.IfAlive() is { } plot) Operate(Sowing(PlotWork.Plant, itemID, plot.DataInfo.index), () => Sown(itemID, plot.DataInfo.index));
    }

    /// <summary>Sows into the first empty plot.</summary>
    public void PlantFromStore(HomelandGridInfo stock)
    {
        // Negative when no plot is empty, which is reported before the stock is looked at.
        int index = HasPlantationState(Empty);
        PlotWork how = NewPlayerGuideManager.NeedShow(GuideType.Homeland2_Plant, null, 1) ? PlotWork.NewPlayerPlant : PlotWork.Plant;
        if (how == PlotWork.NewPlayerPlant) NewPlayerGuideManager.SetMark(GuideType.Homeland2_Plant);
        if (index < 0) UILobby.Current?.ShowTips(Localization.PlantedNone);
        else if (stock.usedItemCount >= stock.totalItemCount) UILobby.Current?.ShowTips(Localization.NoneHomelandPanted);
        else Operate(Sowing(how, stock.itemID, index), () => Sown(stock.itemID, index));
    }

    public void SetSculpture(int itemID)
    {
        // Pressing the sculpture that already stands sends nothing. With none standing the right
        // side is null, which differs from any id, so the request goes out.
        if (itemID != HomePlantInfo?.sculputureInfo?.itemID) Operate(Sowing(PlotWork.Plant, itemID, 0), static () => Reload(Localization.UsingSuccess));
    }

    public void Move(PlantationItem from, PlantationItem to) => Operate(new()
    {
        opType = (int)PlotWork.Move, gridInfo = new() { index = from.DataInfo.index, targetIndex = to.DataInfo.index, itemID = from.DataInfo.itemID },
    }, static () => Reload(null));

    /// <summary>Puts what is selected back into the store.</summary>
    public void PlantationOperateClear()
    {
        // m_State, not the selected plot, decides what is removed. With Planted and no living
        // selection, what becomes null and nothing is sent.
        PlantationItem? plot = m_State == PlantationContrlState.Sculpture ? null : m_SelectItem.IfAlive();
        HomelandGridInfo? what = m_State == PlantationContrlState.Sculpture ? new() { itemID = m_SulptureUI.DataInfo.itemID }
            : plot == null ? null : new() { index = plot.DataInfo.index, itemID = plot.DataInfo.itemID };
        if (what == null) return;
        // What a plant bore isn't lost with it.
        ItemInfo? fruit = plot is { State: Metaphase or Mature } ? plot.Fruit : null;
        Operate(new() { opType = (int)PlotWork.Clear, gridInfo = what }, () =>
        {
            // The effect reads the plot's record, so it is played before Reload asks for a new
            // one.
            if (fruit != null) plot!.ShowHarvestEff();
            OnClick();
            m_TipPanel.Owner.SetActive(false);
            Reload(Localization.ClearSuccess);
        }, fruit);
    }

    public void Harvest()
    {
        if (m_ContrlModel || m_Harvesting) return;
        List<int> ripe = GetPlantationState(Mature, Metaphase, NotObtained);
        if (ripe.Count == 0)
        {
            UILobby.Current?.ShowTips(Localization.HarvestNone);
            return;
        }
        SetHarvesting(true);
        GameHttpManager.Inst?.Send(new HttpRequestHomelandHarvestPlantation(), _ =>
        {
            // The plots are looked up again, as they may have changed while the request was under
            // way.
            ShowHarvestEff(GetPlantationState(Mature, Metaphase, NotObtained));
            RefreshAssetsInfo();
        }, null, Opening.Guard(() => SetHarvesting(false)));
    }

    /// <summary>
    /// The numbers are positions in m_ItemDic. The fruits are worked out before the first effect,
    /// because each effect asks for its plot's record anew and Fruit follows that record. With
    /// three plots the effects start at 0, .2 and .4 seconds, and the presentation ends at .6.
    /// </summary>
    public void ShowHarvestEff(List<int> harvestList)
    {
        (PlantationItem Plant, ItemInfo Fruit)[] harvest = [.. harvestList.Select(index => (m_ItemDic[index], m_ItemDic[index].Fruit))];
        Presentation fruits = Opening.Present(harvest.Select(static each => each.Fruit), static () => ReqHomePlantInfo(0));
        foreach ((int turn, (PlantationItem plant, ItemInfo fruit)) in harvest.Index())
            Opening.After(turn * c_HarvestStep, () =>
            {
                plant.ShowHarvestEff();
                fruits.Shown(fruit);
            });
        Opening.After(harvest.Length * c_HarvestStep, fruits.End);
    }

    public void HomelandExpandPlantation()
    {
        EliminateStateChange(false);
        int next = HasPlantationState(NotOpen);
        if (next < 0)
        {
            // No plot is waiting to be opened, so the tip names a level worked out from the number
            // of plots known so far.
            UILobby.Current?.ShowTips(StringUtility.Format(Localization.ExpandNone, GetExpandPlantationLevel(HomePlantInfo?.items?.Length ?? 0)));
            return;
        }
        // Taken before the dialog, because the page may have been left by the time the player
        // confirms. The sign is changed only if it has not, and RefreshExpandPlantation is static
        // and needs no page.
        UIScope opening = Opening;
        ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.HomelandPlantExpandUI, next, () =>
        {
            if (!opening.Ended) m_Extension.State = Sign.Opening;
            opening.After(c_OpeningSeconds, opening.Finally(RefreshExpandPlantation).Invoke);
        }, null);
    }

    public static void RefreshExpandPlantation() => Reload(Localization.ExpandPlantationSuccess);

    static HomelandGridOperation Sowing(PlotWork how, int itemID, int index) =>
        new() { opType = (int)how, gridInfo = new() { index = index, itemID = itemID } };

    /// <summary>
    /// Without a tip it reloads silently, as after a move.
    /// </summary>
    static void Reload(string? tip)
    {
        if (tip != null) UILobby.Current?.ShowTips(tip);
        RefreshAssetsInfo();
        ReqHomePlantInfo(0);
    }

    void Sown(int itemID, int index)
    {
        UILobby.Current?.ShowTips(Localization.PlantedSuccess);
        Deselect();
        // The request below covers one plot and not the whole plantation, so the stock is counted
        // here for the store to show. An item without a stock record is skipped.
        GetPlantedItem(itemID)?.usedItemCount += 1;
        ReqHomePlantItemInfo(index, Opening.Guard(m_PlantationContrlPanel.ShowData));
        RefreshAssetsInfo();
    }

    /// <summary>One at a time: a second press would be about a plot that has changed meanwhile.</summary>
    /// <param name="op">What is done.</param>
    /// <param name="onSuccess">For who is still there.</param>
    /// <param name="fruit">Whoever has left is told of it at home.</param>
    void Operate(HomelandGridOperation op, VoidCallback onSuccess, ItemInfo? fruit = null)
    {
        UIScope opening = Opening;
        opening.Once(() => ReqPlantationOperate(op, () =>
        {
            // The fruit is presented whether or not the page is still open. onSuccess works on the
            // page, so after leaving only the assets are refreshed.
            if (fruit != null) opening.PresentInPlace(fruit);
            if (opening.Ended) RefreshAssetsInfo();
            else onSuccess();
        }));
    }

    void SetHarvesting(bool harvesting)
    {
        m_Harvesting = harvesting;
        UpdateUIPosition();
    }
}
