/*
 * Fills the drawer with the pieces that GetFurnituresInGroup finds with ownedOnly set, and shows
 * theme tabs only where that finds something. Cards of type WareHouseFurnitureSelectorItemTemplate
 * report back by list index: OnCardShown when drawn, OnPageItemClicked when tapped. In the plan
 * theme (IsRecommend) the index refers to the list of plans, otherwise to the list of pieces. The
 * tour's fingers are aimed again whenever tabs, page or cards are redrawn.
 */
using GameMessages;
using static Game.HomelandManager;

namespace Game;

/// <summary>The drawer with what the player owns and hasn't placed; of a plan it places the owned part.</summary>
public class WareHouseFurnitureSelector : FurnitureSelectorUI
{
    /// <summary>The tour's fingers: for the tab of all pieces, and for a piece to place.</summary>
    public NewPlayerBridge[] m_TourTab, m_TourCard;

    /// <summary>The tour points at the first card whose piece can be picked up.</summary>
    public void OnCardShown(int index, SceneObject card)
    {
        // With free counts 0, 2 and 5, only card 1 passes. If no row qualifies, FindIndex gives
        // -1, which matches no drawn card.
        if (index != m_FurnitureTableInfoList.FindIndex(static row => HomelandGridManager.IsPiece(row) && FreeCount(row.Id) > 0)) return;
        foreach (NewPlayerBridge finger in m_TourCard) finger.Aim(card);
    }

    public override void OnPageItemClicked(int index)
    {
        if (!IsRecommend)
        {
            base.OnPageItemClicked(index);
            return;
        }
        HomelandRecommendSelectorItemInfo plan = m_HomelandRecommendSelectorItemInfoList[index];
        // Both lists come from the same query, so their counts compare: 5 of 5 places at once, 3
        // of 5 asks first, 0 of 5 only shows a tip.
        List<HomelandFurnitureItemInfo> owned = GetRecommendItemList(plan.m_DataInfo.Id, plan.m_Size, ownOnly: true);
        int total = GetRecommendItemList(plan.m_DataInfo.Id, plan.m_Size, ownOnly: false).Count;
        if (owned.Count == total) Apply();
        else if (owned.Count == 0) UILobby.Current?.ShowTips(Localization.RecommendZeroCount);
        else
            UILobby.Ask(StringUtility.Format(Localization.UseRecommmendTips, owned.Count, total), Apply);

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
        // Without an entry for all themes the index is -1, the tab is null and the fingers are
        // aimed at nothing.
        UITabButton? all = m_ThemeTabPage.m_Buttons.ElementAtOrDefault(m_ThemeDatas.FindIndex(static theme => theme.Id == AllThemes));
        foreach (NewPlayerBridge finger in m_TourTab) finger.Aim(all?.Owner);
    }

    protected override void ResetPageUI()
    {
        // Let go before the base resets the page, so that a card drawn from then on can claim them
        // through OnCardShown.
        foreach (NewPlayerBridge finger in m_TourCard) finger.Aim(null);
        base.ResetPageUI();
        if (!IsRecommend && Owner.Active) NewPlayerGuideManager.Finish(GuideType.Homeland2_ThemeTab, GuideType.Homeland2_ThemeTab2);
    }

    /// <summary>
    /// Tuples compare from left to right, and the constant second part never decides, so shop
    /// priority settles ties in whether stock is free.
    /// </summary>
    protected override (bool, bool, int) Rank(FurnitureTableInfo row) => (FreeCount(row.Id) != 0, false, GetFurnitureShopPriority(row));
}
