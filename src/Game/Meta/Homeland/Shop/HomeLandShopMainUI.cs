/*
 * Lists the shop's entries for a theme and type, and starts buying, wishing and trying from them.
 * Init chooses the shop and its tabs; a tab change stores the theme or type and calls TurnPage,
 * which rebuilds m_CurrentPageData at once and leaves drawing the list to FillList. RefreshUI
 * redraws the leading entry and notifies m_OnRefreshUI. Entries are addressed by their index in
 * m_CurrentPageData, so an index holds only until the page is rebuilt. The half that handles
 * trying shares the selection, isTryUse and m_CurrentEditorMode.
 */
using LightUI;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The shop of the home, by theme and type, and that of the plantation.</summary>
public partial class HomeLandShopMainUI : UIEventListener, IExample
{
    const int c_LastUnscrolled = 4;

    public HomeLandShopDetailUI m_DetailUI;
    public HomeLandShopAddWishUI m_AddWishUI;
    public HLAddRecmd2WishConfirmUI m_AddPlanUI;

    /// <summary>Shows the tabs of the one shop or the other.</summary>
    public UIState<FurnitureShopType> m_ShopState;
    public UITabPage m_ThemeTabs, m_TypeTabs, m_PlantTabs;
    public SceneObject m_ThemeTabParent, m_PlanTips, m_Tour;
    public UITabButton m_ThemeTab;
    public UIDataScrollView m_List;
    public HomeLandShopCatgoryUI m_Category;
    public Text m_Title;

    [NonSerialized] public FurnitureShopType m_ShopType;
    [NonSerialized] public FurnitureType m_FurnitureType;
    [NonSerialized] public int m_ThemeID = -1;
    [NonSerialized] public List<HomeLandShopItem> m_CurrentPageData = [];
    /// <summary>
    /// m_OnBuySuccess belongs to the opener and is raised once the data has been reloaded after a
    /// purchase; OnExitUI drops it.
    /// </summary>
    [NonSerialized] public VoidCallback? m_OnBuySuccess, m_OnRefreshUI;

    /// <summary>
    /// In the order of the theme tabs, since OnThemeTabSelected finds the theme by the tab's
    /// position.
    /// </summary>
    List<FurnitureGroupTableInfo> m_CurrentThemeData = [];
    int selectId = -1;

    /// <summary>The place of the chosen entry in the list, -1 for none.</summary>
    public int SelectId
    {
        get => selectId;
        set
        {
            // Setting it redraws even if the value is the same. OnEnterUI and TurnPage write the
            // field directly to avoid that.
            selectId = value;
            RefreshUI();
        }
    }

    public void Init(FurnitureShopType type, VoidCallback? dataChanged)
    {
        m_ShopType = type;
        m_OnBuySuccess = dataChanged;
        m_ShopState.State = type;
        bool isHome = type == FurnitureShopType.Home;
        m_Title.Value = isHome ? Localization.HomelandShopTitle : Localization.PlantationShopTitle;
        m_Tour.SetActive(isHome);
        if (isHome) ShowThemes();
        (isHome ? m_TypeTabs : m_PlantTabs).SetSelectedTabIndex(isHome ? (int)FurnitureType.Furniture : 0);
        // Called outright, so that type and page are set even if selecting the tab raised no
        // change.
        OnFurnitureTypeTabSelected((int)(isHome ? FurnitureType.Furniture : FurnitureType.Plant));
    }

    public override void OnEnterUI(int param)
    {
        (selectId, isTryUse) = (-1, false);
        Opening.Listen(ref OnFurnitureOwnChanged, RefreshUI);
        // Null means that the wish list was not loaded yet; the window is drawn again when it
        // arrives.
        if (HomelandManager.m_HLWishList == null) HomelandManager.QueryWishList(Opening.Guard(RefreshUI));
        // The mode to which the room returns after a try, kept or not; false when there is no
        // room.
        m_CurrentEditorMode = HomelandController.Inst?.IsEditorMode ?? false;
        Cover();
    }

    public override void OnComeBackUI()
    {
        Cover();
        // The selection is kept, unlike in OnEnterUI, so the tried entry still leads. From now on
        // turning the page clears it again.
        isTryUse = false;
        RefreshUI();
    }

    public override void OnExitUI()
    {
        // A reload that ends after leaving no longer reaches the opener. Init has to set the
        // callback again.
        m_OnBuySuccess = null;
        LobbyRightTopUI.Inst?.CancelHide();
        HomelandController.Inst?.Scrollable = true;
    }

    public void OnThemeTabSelected(UITabButton? button)
    {
        // A tab that isn't found gives index -1, so no theme, and falls back to all themes.
        m_ThemeID = m_CurrentThemeData.ElementAtOrDefault(m_ThemeTabs.m_Buttons.FindIndex(tab => tab == button))?.Id ?? HomelandManager.AllThemes;
        m_TypeTabs.Owner.SetActive(m_ThemeID != HomelandManager.RecommendTheme);
        m_PlanTips.SetActive(m_ThemeID == HomelandManager.RecommendTheme);
        TurnPage();
    }

    public void OnFurnitureTypeTabSelected(int type)
    {
        m_FurnitureType = (FurnitureType)type;
        if (m_FurnitureType == FurnitureType.WallDeco) NewPlayerGuideManager.Finish(GuideType.Homeland2_WallDecoTab);
        if (m_FurnitureType == FurnitureType.Deco) NewPlayerGuideManager.Finish(GuideType.Homeland2_DecTab2);
        TurnPage();
    }

    public void RefreshCurrentPageData() => m_CurrentPageData = HomelandManager.GetHomelandShopDatas(m_ShopType, m_ThemeID, m_FurnitureType);

    /// <summary>
    /// Rows carry the index and this window instead of the entry, so the entry has to be looked up
    /// in m_CurrentPageData.
    /// </summary>
    public CommonDataCollection.ArrayWrapper GetCurrentDatas() => CommonDataCollection.Rows(Enumerable.Range(0, m_CurrentPageData.Count),
        index => CommonDataCollection.Of("Index", index).With(nameof(HomeLandShopMainUI), this));

    public void MarkDirty() => this.DrawSoon(FillList);

    public void RefreshUI()
    {
        // Without a selection DefaultEntry decides. On an empty page its 0 is not below the count
        // of 0, so the category hides the leading entry.
        m_Category.SetInfoType(m_FurnitureType, selectId >= 0 ? selectId : DefaultEntry(), this);
        m_OnRefreshUI.Raise();
    }

    public void SelectFurniture(int id)
    {
        if (LocalResources.FurnitureInfoTable.Find(id) is not { } row) return;
        // Relies on the type tabs standing in the order of FurnitureType.
        m_TypeTabs.SetSelectedTabIndex((int)row.Type);
        // The tab change only schedules the drawing of the list, so scrolling waits a moment for
        // it to be filled.
        Opening.After(.05f, () =>
        {
            int index = m_CurrentPageData.FindIndex(entry => entry.Id == id);
            // The last four entries are not scrolled to: of 10, index 5 leaves 5 and scrolls,
            // index 6 leaves 4 and doesn't. A piece outside the current theme gives -1 and is
            // ignored.
            if (index >= 0 && m_CurrentPageData.Count - index > c_LastUnscrolled) m_List.ScrollToItem(index, false);
        });
    }

    public void OnClickedBuyItem(int index)
    {
        if (m_CurrentPageData.ElementAtOrDefault(index) is not { } entry) return;
        SelectId = index;
        // After a purchase the data is loaded first, then this window redraws, and the opener
        // hears of it last.
        HomeLandShopDetailUI.Show(m_DetailUI, entry, () => RefreshHttpDatas(() =>
        {
            RefreshUI();
            m_OnBuySuccess.Raise();
        }), HomeLandShopDetailUI.NoDefaultCount);
    }

    /// <summary>Loads again what a purchase changed.</summary>
    public void RefreshHttpDatas(VoidCallback? callback)
    {
        if (m_ShopType == FurnitureShopType.Home) RefreshMyFurnitureOwnInfo(callback);
        else ReqHomePlantInfo(0, callback);
    }

    public void OnAddWishList(HomeLandShopItem info, int index)
    {
        SelectId = index;
        DoAddWishList(info);
    }

    /// <summary>Wishes for it, or takes the wish back.</summary>
    public void DoAddWishList(HomeLandShopItem info)
    {
        // Taking a wish back is sent without asking. Adding goes through a dialog, which for a
        // piece also supplies the count.
        if (HomelandManager.IsFurnitureInWishList(info))
        {
            if (info.isRecommond) HomelandManager.ClearRecommendInWishList(info.Id, OnClearWishResult);
            else HomelandManager.ClearFurnitureInWishList([info.Id], false, OnClearWishResult);
        }
        else if (info.isRecommond) HLAddRecmd2WishConfirmUI.Show(m_AddPlanUI, () => HomelandManager.AddRecommendWishList(info.Id, OnAddWishResult));
        else HomeLandShopAddWishUI.Show(m_AddWishUI, info.Id, count => HomelandManager.AddFurnitureWishList(info.Id, count, OnAddWishResult));
    }

    public void OnAddWishResult() => Announce(Localization.HLShopAdd2WishList);
    public void OnClearWishResult() => Announce(Localization.HLShopRemovedWishList);

    protected override void OnCreated()
    {
        m_ThemeTabs.OnTabChanged.Add(() => OnThemeTabSelected(m_ThemeTabs.m_SelectedButton));
        m_TypeTabs.OnTabChanged.Add(() => OnFurnitureTypeTabSelected(m_TypeTabs.GetSelectedTabIndex()));
        // Plant tabs count from FurnitureType.Plant, so tab 1 is the type after it; the plant
        // types must follow one another in the order of the tabs.
        m_PlantTabs.OnTabChanged.Add(() => OnFurnitureTypeTabSelected((int)FurnitureType.Plant + m_PlantTabs.GetSelectedTabIndex()));
    }

    void IExample.ShowExample() => Init(FurnitureShopType.Home, null);

    IEnumerable<ExampleState> IExample.States =>
    [
        new("theme", () => m_ThemeTabs.SetSelectedTabIndex(m_ThemeTabs.m_Buttons.Count - 1)),
        new("plantation", () => ReqHomePlantInfo(0, () => Init(FurnitureShopType.Plantation, null))),
    ];

    void ShowThemes()
    {
        // Priorities 3, 9 and 5 give tabs in the order 9, 5, 3; equal ones keep the order of the
        // table.
        m_CurrentThemeData = [.. LocalResources.FurnitureGroupInfoTable.Where(HomelandManager.IsFurnitureGroupOpenInShop)
            .OrderByDescending(static theme => theme.ShowPriority)];
        // Emptied before the tabs are added, because Init can run again and leftover buttons would
        // shift tabs against themes.
        m_ThemeTabs.m_Buttons.Clear();
        m_ThemeTabs.Reset();
        // The template needs both texts and a child named "Icon" with an Image.
        m_ThemeTabParent.Fill(m_ThemeTab, m_CurrentThemeData, (tab, theme) =>
        {
            tab.m_TextNormal!.Value = tab.m_TextSelected!.Value = theme.Name;
            tab.Owner.Find("Icon")!.Get<Image>()!.Sprite = SpriteSource.Inst.FindSprite(theme.Icon);
            m_ThemeTabs.AddTab(tab);
        });
        // Comes after the tabs are added, as the theme is found by the position of its tab.
        m_ThemeTabs.SetSelectedTabIndex(0);
    }

    void TurnPage()
    {
        // An index from the old page means nothing on the new one, so it is cleared, except while
        // a try is under way.
        if (!isTryUse) selectId = -1;
        RefreshCurrentPageData();
        MarkDirty();
    }

    /// <summary>The tour points at the entry in the window, which then is a cheap one that needs no diamonds.</summary>
    int DefaultEntry() =>
        NewPlayerGuideManager.NeedShow(GuideType.Homeland2_FurnitureBuy, null, 1) || NewPlayerGuideManager.NeedShow(GuideType.Homeland2_FurnitureBuy2, null, 1)
            ? Math.Max(0, m_CurrentPageData.FindLastIndex(static entry => entry is { isFurniture: true, OwnCount: 0 }
                && LocalResources.HomeLandShopInfoTable.Find(entry.Id)?.CoinPrice > 0))
            : 0;

    void FillList()
    {
        // The leading entry is redrawn along with the list, since it comes from the same page
        // data.
        m_List.ClearItems();
        m_List.SetItems(GetCurrentDatas());
        RefreshUI();
    }

    void Announce(string tip)
    {
        UILobby.Current?.ShowTips(tip);
        // The server may answer after the window is gone; the tip still goes to the current page,
        // but nothing is redrawn.
        if (this.Alive()) RefreshUI();
    }

    /// <summary>
    /// OnExitUI undoes both steps, so anything added here needs its counterpart there.
    /// </summary>
    static void Cover()
    {
        LobbyRightTopUI.Inst?.ForceHide();
        HomelandController.Inst?.Scrollable = false;
    }
}
