using LightUI;
using static Game.HomelandManager;

namespace Game;

/// <summary>The drawer below the room while it is edited: furniture by theme and type, or whole plans. What isn't owned is bought on saving.</summary>
public partial class FurnitureSelectorUI : Component
{
    /// <summary>For so long a piece counts as new in the shop.</summary>
    const int c_NewSeconds = 30 * UtcTimeStamp.DAYSECOND;

    /// <summary>By <see cref="FurnitureType"/>.</summary>
    public UITabPage m_TypeUITabPage;
    public UITabPage m_ThemeTabPage;
    public SceneObject m_ThemeTabParent;
    public UITabButton m_ThemeTabPrefab;
    public UIDataScrollView m_PageUIDataScrollView;
    public SceneObject? m_RecommendTips, m_NotFurnitureMark;
    public HomelandShoppingCartUI? m_HomelandShoppingCartUI;

    [NonSerialized] public int m_CurrentSelectingThemeID = RecommendTheme;
    [NonSerialized] public FurnitureType m_CurrentSelectingFurnitureType;
    [NonSerialized] public List<FurnitureGroupTableInfo> m_ThemeDatas = [];

    /// <summary>The page: pieces, or plans on their own theme.</summary>
    [NonSerialized] public List<FurnitureTableInfo> m_FurnitureTableInfoList = [];
    [NonSerialized] public List<HomelandRecommendSelectorItemInfo> m_HomelandRecommendSelectorItemInfoList = [];

    /// <summary>Shop keys whose mark "new" is to be cleared, and those that were cleared and still show it on this page.</summary>
    [NonSerialized] public List<int> m_ClearNewItemList = [], m_ClearCacheNewItemList = [];

    /// <summary>The rows listen to it.</summary>
    [NonSerialized] public VoidCallback? m_OnPageRefreshUI;

    public bool IsRecommend => m_CurrentSelectingThemeID == RecommendTheme;

    protected static HomeUI Home => HomeUI.Inst!;
    protected static HomelandController? Room => HomelandController.Inst;

    /// <summary>How many are owned and not in the room; below 0 where some are yet to be bought.</summary>
    public static int FreeCount(int furnitureID) => FurnitureOwnCount(furnitureID) - (Room?.FurnitureSettingCount(furnitureID) ?? 0);

    public static bool IsNewInShop(FurnitureTableInfo row) => UtcTimeStamp.Now < (long?)OfferOf(row)?.UpFrameTime + c_NewSeconds;

    public void Init()
    {
        m_HomelandShoppingCartUI?.Init();
        this.DrawSoon(Rebuild);
    }

    public void TryRefreshUI() => this.DrawSoon(RefreshUI);
    public void TryResetPage() => this.DrawSoon(ResetPageUI);

    public void OnThemeTabChange(UITabButton button)
    {
        if (!int.TryParse(button.Owner.Name, out int theme) || theme == m_CurrentSelectingThemeID) return;
        m_CurrentSelectingThemeID = theme;
        TryResetPage();
    }

    public void OnTypeClicked(int type)
    {
        if ((FurnitureType)type == m_CurrentSelectingFurnitureType) return;
        m_CurrentSelectingFurnitureType = (FurnitureType)type;
        TryResetPage();
    }

    public virtual void OnPageItemClicked(int index)
    {
        if (IsRecommend)
        {
            HomelandRecommendSelectorItemInfo plan = m_HomelandRecommendSelectorItemInfoList[index];
            Home.HomelandShopTryUse(GetRecommendItemList(plan.m_DataInfo.Id, plan.m_Size, ownOnly: false), enterSelectorMode: false);
        }
        else
        {
            TryRemoveChacheListItem(m_FurnitureTableInfoList[index].Id);
            Home.TryAddFurniture(m_FurnitureTableInfoList[index]);
        }
        TryRefreshUI();
    }

    /// <summary>The page leaves a state: next time the drawer shows everything.</summary>
    public void OnExit(HomeUIState state)
    {
        m_CurrentSelectingThemeID = AllThemes;
        m_CurrentSelectingFurnitureType = FurnitureType.All;
        Init();
    }

    public void RefreshRedPoint()
    {
        foreach ((int type, UITabButton tab) in m_TypeUITabPage.m_Buttons.Index())
            tab.ShowRedPoint(type > 0 && GetNewFurnituresInTheme(m_CurrentSelectingThemeID, (FurnitureType)type).Count > 0);
        foreach ((UITabButton tab, FurnitureGroupTableInfo theme) in m_ThemeTabPage.m_Buttons.Zip(m_ThemeDatas))
            tab.ShowRedPoint(GetNewFurnituresInTheme(theme.Id, FurnitureType.All).Count > 0);
    }

    public void AddClearNewItemList(int id)
    {
        if (ShopKey(id) == 0 || NewItemListContains(id)) return;
        m_ClearNewItemList.Add(ShopKey(id));
        this.DrawSoon(ClearNewMarks);
    }

    /// <summary>Whether a card of this page has the mark "new".</summary>
    public bool ShowsNew(int id) => NewItemListContains(id) || NewItemCacheListContains(id);

    public bool NewItemListContains(int id) => m_ClearNewItemList.Contains(ShopKey(id));
    public bool NewItemCacheListContains(int id) => m_ClearCacheNewItemList.Contains(ShopKey(id));
    public void TryRemoveChacheListItem(int id) => m_ClearCacheNewItemList.Remove(ShopKey(id));

    protected override void OnCreated() => Home.OnHomelUIExitState += OnExit;

    protected override void OnEnabled()
    {
        this.DrawSoon(Rebuild);
        if (HomelandFurnitureShower.Inst is not { } shower) return;
        this.WhileShown().Listen(ref shower.OnShowShower, TryRefreshUI);
        this.WhileShown().Listen(ref shower.OnHideShower, TryRefreshUI);
    }

    protected virtual void ResetThemeTab()
    {
        m_ThemeDatas = [.. GetFurnitureGroupOwn().Where(IsFurnitureGroupOpen).OrderByDescending(static theme => theme.ShowPriority)];
        while (m_ThemeTabPage.m_Buttons.Count < m_ThemeDatas.Count)
        {
            UITabButton tab = m_ThemeTabPrefab.Copy(m_ThemeTabParent);
            tab.onButtonClicked.Add(() => OnThemeTabChange(tab), this);
            m_ThemeTabPage.AddTab(tab);
        }
        foreach ((int i, UITabButton tab) in m_ThemeTabPage.m_Buttons.Index())
        {
            tab.Owner.SetActive(i < m_ThemeDatas.Count);
            if (i >= m_ThemeDatas.Count) continue;
            tab.Owner.Name = $"{m_ThemeDatas[i].Id}";
            tab.m_TextNormal!.Value = tab.m_TextSelected!.Value = m_ThemeDatas[i].Name;
        }
        int chosen = Math.Max(m_ThemeDatas.FindIndex(theme => theme.Id == m_CurrentSelectingThemeID), 0);
        m_CurrentSelectingThemeID = m_ThemeDatas.ElementAtOrDefault(chosen)?.Id ?? AllThemes;
        m_ThemeTabPage.SetSelectedTabIndex(chosen);
    }

    protected virtual void ResetTabUI()
    {
        m_TypeUITabPage.Owner.SetActive(!IsRecommend);
        m_RecommendTips?.SetActive(IsRecommend);
        if (IsRecommend) return;
        if (Listed(m_CurrentSelectingFurnitureType).Count == 0) m_CurrentSelectingFurnitureType = FurnitureType.All;
        foreach ((int type, UITabButton tab) in m_TypeUITabPage.m_Buttons.Index()) tab.Owner.SetActive(Listed((FurnitureType)type).Count > 0);
        m_TypeUITabPage.SetSelectedTabIndex((int)m_CurrentSelectingFurnitureType);
    }

    /// <summary>The pieces of the present theme that this drawer lists.</summary>
    protected virtual List<FurnitureTableInfo> Listed(FurnitureType type) => GetFurnituresInGroup(m_CurrentSelectingThemeID, type, ownedOnly: false);

    protected virtual void ResetPageUI()
    {
        ResetTabUI();
        m_ClearCacheNewItemList.Clear();
        m_PageUIDataScrollView.ClearItems();
        m_HomelandRecommendSelectorItemInfoList = !IsRecommend ? []
            : [.. LocalResources.HomelandRecommendDataTable.OrderByDescending(static plan => plan.ShowPriority)
            .Select(static plan => new HomelandRecommendSelectorItemInfo(plan, Room?.m_HomelandAreaSize ?? MySize))];
        m_FurnitureTableInfoList = IsRecommend ? [] : [.. Listed(m_CurrentSelectingFurnitureType)
            .OrderByDescending(static row => IsNewFurniture(row.Id)).ThenByDescending(Rank)];
        // Whoever looks at a page has seen what is new on it: its cards keep the mark, the tabs lose their red points.
        if (Owner.Active)
            foreach (FurnitureTableInfo row in m_FurnitureTableInfoList.Where(static row => IsNewFurniture(row.Id))) AddClearNewItemList(row.Id);
        m_PageUIDataScrollView.SetItems(CommonDataCollection.Rows("Index", Enumerable.Range(0, PageLength)));
        RefreshUI();
    }

    /// <summary>The greater, the further in front, behind what is new. The cards keep that order until the page is built again.</summary>
    protected virtual (bool, bool, int) Rank(FurnitureTableInfo row) => (IsNewInShop(row), IsFurnitureOwn(row.Id), GetFurnitureShopPriority(row));

    protected virtual void RefreshUI()
    {
        m_OnPageRefreshUI.Raise();
        m_HomelandShoppingCartUI?.SetInfo(GetBuyList(removeOwn: false), this);
        m_NotFurnitureMark?.SetActive(PageLength == 0);
        RefreshRedPoint();
    }

    int PageLength => m_HomelandRecommendSelectorItemInfoList.Count + m_FurnitureTableInfoList.Count;

    void Rebuild()
    {
        ResetThemeTab();
        ResetPageUI();
    }

    void ClearNewMarks()
    {
        ClearNewFurniture([.. m_ClearNewItemList], null);
        m_ClearCacheNewItemList.AddRange(m_ClearNewItemList);
        m_ClearNewItemList.Clear();
        RefreshRedPoint();
    }
}
