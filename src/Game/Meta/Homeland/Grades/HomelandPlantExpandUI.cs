/*
 * Sells one more plot as a confirmation dialog. ShowConfirmInfo takes the number of plots and the
 * success callback from the confirmation, and SpendMsg closes the popup once the purchase is
 * through.
 */
using GameMessages;

namespace Game;

/// <summary>Opens one more plot. Its data is the number of plots so far.</summary>
public class HomelandPlantExpandUI : ExpansionDialog, IConfirmDialog, IExample
{
    public void ShowConfirmInfo(Confirmation info)
    {
        int plots = info.Data as int? ?? 0;
        m_OnSuccess = info.OnSuccess;
        // The cost is found by the plot to be opened: with 4 plots it is row 5, shown as 4 and 5.
        ShowData(LocalResources.HomelandPlantExpandTable.Find(plots + 1), plots.ToString(), (plots + 1).ToString());
    }

    public override void Buy()
    {
        // Built only to use HasMaterials; it is never sent.
        FurnitureBuyListInfo cost = new() { gogok = Info.GogokPrice, refinedGold = Info.RefinedGoldPrice, sambucus = Info.SambucusPrice };
        if (cost.HasMaterials) base.Buy();
        else UILobby.Current?.ShowTips(Localization.InsufficientMaterial);
    }

    public override void SpendMsg(HomeLandObjectBuyType type) =>
        Pay(new HttpRequestHomelandExpandPlantation { buyType = (int)type }, type, "HomelandPlantExpand", () => Owner.Get<UIPopup>()?.GoBack());

    void IExample.ShowExample() => ShowConfirmInfo(new(ConfirmType.HomelandPlantExpandUI, 4, null, null, null));
}
