using GameMessages;
using static Game.HomelandManager;

namespace Game;

/// <summary>The drawer with what the player owns and hasn't placed; of a plan it places the owned part.</summary>
public class WareHouseFurnitureSelector : FurnitureSelectorUI
{
    public override void OnPageItemClicked(int index)
    {
        if (!IsRecommend)
        {
            base.OnPageItemClicked(index);
            return;
        }
        HomelandRecommendSelectorItemInfo plan = m_HomelandRecommendSelectorItemInfoList[index];
        List<HomelandFurnitureItemInfo> owned = GetRecommendItemList(plan.m_DataInfo.Id, plan.m_Size, ownOnly: true);
        int total = GetRecommendItemList(plan.m_DataInfo.Id, plan.m_Size, ownOnly: false).Count;
        if (owned.Count == total) Apply();
        else if (owned.Count == 0) UILobby.Current?.ShowTips(Localization.RecommendZeroCount);
        else
            UILobby.Current?.ShowMessageBoxYesNo(StringUtility.Format(Localization.UseRecommmendTips, owned.Count, total), Localization.MsgBoxConfirm,
                Localization.MsgBoxCancel, Localization.MsgBoxTitle, Apply, showCloseButton: true);

        void Apply()
        {
            Home.HomelandShopTryUse(owned, enterSelectorMode: false);
            TryRefreshUI();
        }
    }

    protected override List<FurnitureTableInfo> Listed(FurnitureType type) => GetFurnituresInGroup(m_CurrentSelectingThemeID, type, ownedOnly: true);

    protected override void ResetThemeTab()
    {
        base.ResetThemeTab();
        foreach ((UITabButton tab, FurnitureGroupTableInfo theme) in m_ThemeTabPage.m_Buttons.Zip(m_ThemeDatas))
            tab.Owner.SetActive(theme.Id == RecommendTheme || GetFurnituresInGroup(theme.Id, FurnitureType.All, ownedOnly: true).Count > 0);
    }

    /// <summary>The pieces keep the order that the page gave them.</summary>
    protected override void RefreshPageUI() => m_OnPageRefreshUI.Raise();
}
