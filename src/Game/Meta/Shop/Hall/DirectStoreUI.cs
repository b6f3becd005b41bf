/*
 * Runs the store's tabs and the sections that they open. OnCreated makes a tab for each table row
 * with a positive id and enters the ready sections in m_Contents. On entry UpdateBtn decides which
 * tabs are visible, then Select picks one, and the tab page's change event leads to ShowSection,
 * which turns on one section and the others off. Sections are kept by type, so all limited tabs
 * share one, filled anew by OnSelected. Timer and listeners belong to Opening.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The store's hall: a tab for each section. It is opened with the index of the tab to begin with, and in the tens that of a filter there.</summary>
public class DirectStoreUI : UIEventListener, IExample
{
    const int c_TabsAbove = 4, c_FilterUnit = 10;

    public Text m_Date;
    public UIScrollRect m_TabList;
    public UITabPage m_TabPage;
    public SceneObject m_Tabs, m_Sections;
    public DirectStoreTabItem m_Tab;
    public LimitStore m_LimitStore;
    public SceneObject m_SkinStore, m_RandomStore, m_GoldStore, m_ClothStore;

    readonly Dictionary<DirectStoreType, SceneObject?> m_Contents = [];
    List<DirectStoreTabItem> m_Items = [];

    /// <summary>
    /// False as long as no clothes packs have been received.
    /// </summary>
    public static bool HasFreeClothGift => Array.Exists(MyClothStoreInfo?.infos ?? [], static pack => new ClothPack(pack).IsGift);
    public static bool HasCardAward => ModuleStatusTip.Inst?.GetRedPoint(ModuleType.WEEKMONTH_CARD, 0) == true;

    /// <summary>
    /// Null when the tab page's index lies outside the list, as -1 does.
    /// </summary>
    public DirectStoreTabItem? Selected => m_Items.ElementAtOrDefault(m_TabPage.GetSelectedTabIndex());

    public static DirectTabConfigInfo? GetDataFromStoreType(DirectStoreType type) => LocalResources.DirectTabConfigTable.Find(row => row.Type == type);

    protected override void OnCreated()
    {
        RefreshGhostSkinInfo();
        m_Contents[DirectStoreType.LimitStore] = m_LimitStore.Owner;
        m_Contents[DirectStoreType.SkinStore] = m_SkinStore;
        m_Contents[DirectStoreType.RandomStore] = m_RandomStore;
        m_Contents[DirectStoreType.GoldStore] = m_GoldStore;
        m_Contents[DirectStoreType.ClothStore] = m_ClothStore;
        // Tabs join m_Items and m_TabPage in the same order, by id. Selected depends on it, since
        // it uses the page's index to look into m_Items.
        m_Items = m_Tabs.Fill(m_Tab, LocalResources.DirectTabConfigTable.Where(static row => row.Id > 0).OrderBy(static row => row.Id), (tab, row) =>
        {
            tab.TabItemData = row;
            tab.m_Icon.Sprite = SpriteSource.Inst.FindSprite(row.Icon);
            tab.m_Button.m_TextNormal?.Value = row.Name;
            tab.m_Button.m_TextSelected?.Value = row.Name;
            m_TabPage.AddTab(tab.m_Button);
        });
    }

    public override void OnEnterUI(int param)
    {
        ReportClickEvent("95");
        Opening.Follow(ref OverDayChecker.OnOverDay, () =>
            m_Date.Value = StringUtility.Format(Localization.StoreOpenUntil, UITimeText.FormatDateTime(Settings?.DiretShopTime?.endDate ?? 0)));
        m_TabPage.HideSelected();
        UpdateBtn();
        // Listens before the first Select, whose change of tab would otherwise go unheard and open
        // no section.
        Opening.Listen(m_TabPage.OnTabChanged, ShowSection);
        // A param of 23 means tab 3 and filter 2, so only indexes 0 to 9 can be asked for.
        // UpdateBtn has to run before, as Select counts the active tabs.
        Select(param % c_FilterUnit);
        m_LimitStore.m_TabPage.SetSelectedTabIndex(param / c_FilterUnit);
        Opening.Every(1, 1, UpdateBtn);
        Opening.Listen(ref OnClothStoreInfoChanged, UpdateRedPoint);
        Opening.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, UpdateRedPoint);
        Opening.Listen(ref OnRandomStoreUpdated, UpdateRedPoint);
        UpdateRedPoint();
    }

    public override void OnExitUI()
    {
        // Sections made from templates are hidden too, but stay in m_Contents for the next visit.
        foreach (SceneObject? section in m_Contents.Values) section?.SetActive(false);
    }

    public void Select(DirectStoreType type) => Select(m_Items.FindIndex(tab => tab.TabItemData.Type == type));

    void Select(int index)
    {
        // FindActiveTabIndex serves only as a test: the index itself is selected, or 0 where the
        // answer is negative.
        m_TabPage.SetSelectedTabIndex(m_TabPage.FindActiveTabIndex(index) < 0 ? 0 : index);
        // The last tabs lie beyond the lower edge.
        int above = m_Items.TakeWhile(tab => tab != Selected).Count(static tab => tab.Owner.ActiveSelf);
        // Leaves up to four visible tabs above the selected one: with six above, the list scrolls
        // to item 2; with three, to the top.
        m_TabList.ScrollToItem(Math.Max(0, above - c_TabsAbove), tween: false);
    }

    void UpdateBtn()
    {
        foreach (DirectStoreTabItem tab in m_Items) tab.Owner.SetActive(tab.IsOpen && HasSection(tab.TabItemData));
        // A tab may close while it is being viewed; the choice then goes back to the start. With
        // nothing selected, nothing happens.
        if (Selected is { Owner.ActiveSelf: false }) Select(0);
    }

    /// <summary>There may be many limited stores, and one of each other kind.</summary>
    static bool HasSection(DirectTabConfigInfo tab) => tab.Type == DirectStoreType.LimitStore || GetDataFromStoreType(tab.Type) == tab;

    /// <summary>What is sold for real money is made only when the player asks for it.</summary>
    static string TemplateOf(DirectStoreType type) => type == DirectStoreType.DiamondStore ? "DiamondStoreTab" : "MonthCardStoreTab";

    void ShowSection()
    {
        if (Selected?.TabItemData is not { } tab) return;
        // The key stays even if the value is null, so each template is made at most once.
        if (!m_Contents.ContainsKey(tab.Type)) m_Contents[tab.Type] = Templates.Make(TemplateOf(tab.Type), m_Sections);
        foreach ((DirectStoreType type, SceneObject? section) in m_Contents) section?.SetActive(type == tab.Type);
        if (tab.Type == DirectStoreType.LimitStore) m_LimitStore.OnSelected(tab);
        else ReportClickEvent($"{(int)tab.Type}");
    }

    void UpdateRedPoint()
    {
        // The random store's point is left off while its own tab is selected, where the new shelf
        // is already in view.
        foreach (DirectStoreTabItem tab in m_Items)
            tab.m_Button.ShowRedPoint(tab.TabItemData.Type switch
            {
                DirectStoreType.ClothStore => HasFreeClothGift,
                DirectStoreType.MonthCardStore => HasCardAward,
                DirectStoreType.RandomStore => tab != Selected && HasNewShelf,
                _ => false,
            });
    }

    /// <summary>
    /// The first state picks a tab by index, so 1 is the second tab; the others go by type.
    /// </summary>
    IEnumerable<ExampleState> IExample.States =>
    [
        new("items", () => Select(1)),
        new("skins", () => Select(DirectStoreType.SkinStore)),
        new("random", () => Select(DirectStoreType.RandomStore)),
        new("cards", () => Select(DirectStoreType.MonthCardStore)),
        new("diamonds", () => Select(DirectStoreType.DiamondStore)),
        new("gold", () => Select(DirectStoreType.GoldStore)),
        new("clothes", () => Select(DirectStoreType.ClothStore)),
    ];
}
