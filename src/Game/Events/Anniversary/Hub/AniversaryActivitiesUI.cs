using GameMessages;

namespace Game;

/// <summary>
/// The anniversary's hub: a tab for each of its events. A tab's page is the module's own screen, made when it is first selected; an event
/// that has not begun shows a countdown in its place. It is opened with the module to select.
/// </summary>
public class AniversaryActivitiesUI : UIEventListener, IAniversaryPageEventHandler, IExample
{
    const float c_FadeSeconds = .4f;

    public UITabPage m_TabPage;

    /// <summary>The rail with the tabs.</summary>
    public CanvasGroup m_tabCanvasGroup;
    public AniversaryTab m_tabButtonTemplate;
    public SceneObject m_Tabs, m_ClostBtn, m_Mask, m_Empty;
    public ScrollRect m_TabScroll;

    /// <summary>A page that knows of the hub leaves room for the rail; any other stands beside it.</summary>
    public SceneObject m_WholePages, m_NarrowPages;
    public TabPageAnchor m_PageHolder;

    /// <summary>Modules that look otherwise here than where they open alone.</summary>
    public List<PageFace> m_Faces;
    public ActivityWaiting m_ActivityWaiting;

    [Serializable]
    public class PageFace
    {
        public OpenModuleType type;
        public SceneObject page;
    }

    // Both by slot.
    readonly List<AniversaryTab> m_Slots = [];
    readonly Dictionary<int, SceneObject> mPages = [];
    int lastIndex = -1;
    bool m_RailShown = true;

    public SceneObject? SelectedPage => mPages.GetValueOrDefault(m_TabPage.GetSelectedTabIndex());

    public override void OnEnterUI(int param)
    {
        lastIndex = -1;
        m_Empty.SetActive(false);
        if (AniversaryData.Inst.HasData) Select((OpenModuleType)param);
        else AniversaryData.Inst.RefreshActivityInfo(Opening.Guard(() => Select((OpenModuleType)param)), silent: false);
    }

    /// <summary>The event of this slot has begun.</summary>
    public void OnWaitChange(int index)
    {
        if (index != m_TabPage.GetSelectedTabIndex()) return;
        AniversaryData.Inst.SortList();
        UpdateTaps();
        OnTabChanged();
    }

    public void OnTabChanged()
    {
        int key = m_TabPage.GetSelectedTabIndex();
        if (m_Slots.ElementAtOrDefault(key) is not { Info: { time: { } time } activity } tab) return;
        if (UtcTimeStamp.Now < time.beginDate)
        {
            if (mPages.Remove(key)) tab.m_Button.m_TabContent?.Destroy();
            (tab.m_Button.m_TabContent, lastIndex) = (null, -1);
            m_ActivityWaiting.SetInfo(this, activity, key);
            return;
        }
        m_ActivityWaiting.SetActive(false);
        if (!mPages.ContainsKey(key) && MakePage(tab, activity.type) is { } made) mPages[key] = made;
        // A screen is unseen until its own transition has run.
        foreach (UITweener tweener in SelectedPage?.Components.OfType<UITweener>() ?? []) tweener.CompleteUI(active: true);
        if (key != lastIndex) SelectedPage?.Get<AniversaryActivityPageUI>()?.OnSelected();
        lastIndex = key;
    }

    public void ToggleTabVisible(bool flag)
    {
        if (flag == m_RailShown) return;
        m_RailShown = flag;
        m_ClostBtn.SetActive(flag);
        m_tabCanvasGroup.Owner.SetActive(true);
        // Another tab would open without a way back.
        m_tabCanvasGroup.Deaf = !flag;
        Tweens.Kill(m_tabCanvasGroup);
        if (Running) m_tabCanvasGroup.FadeTo(flag ? 1 : 0, c_FadeSeconds).OnComplete(() => m_tabCanvasGroup.Owner.SetActive(flag));
        else m_tabCanvasGroup.Alpha = flag ? 1 : 0;
    }

    public void ToggleMaskVisible(bool flag) => m_Mask.SetActive(flag);
    public void HideMask() => ToggleMaskVisible(false);

    protected override void OnCreated()
    {
        m_Slots.AddRange(m_Tabs.Fill(m_tabButtonTemplate, AniversaryData.moduleTypes.Length));
        foreach (AniversaryTab tab in m_Slots)
        {
            tab.SetInfo(null);
            m_TabPage.AddTab(tab.m_Button);
        }
    }

    void Select(OpenModuleType type)
    {
        UpdateTaps();
        int slot = m_Slots.FindIndex(tab => tab.Info?.type == type);
        if (slot >= 0) m_TabPage.SetSelectedTabIndex(slot);
        else m_TabPage.UpdateSelectionState();
        OnTabChanged();
        List<AniversaryActivity> shown = AniversaryData.Inst.SortedAniversaryTimeList;
        m_Empty.SetActive(shown.Count == 0);
        if (slot >= 0) m_TabScroll.VerticalNormalizedPosition = shown.FindIndex(activity => activity.type == type) < shown.Count / 2 + 1 ? 1 : 0;
    }

    void UpdateTaps()
    {
        foreach ((int slot, OpenModuleType type) in AniversaryData.moduleTypes.Index()) m_Slots[slot].SetInfo(AniversaryData.Inst.GetAniversaryInfo(type));
        foreach (AniversaryActivity activity in Enumerable.Reverse(AniversaryData.Inst.SortedAniversaryTimeList))
            m_Slots.Find(tab => tab.Info == activity)?.Owner.SiblingIndex = 0;
    }

    SceneObject? MakePage(AniversaryTab tab, OpenModuleType type)
    {
        if ((m_Faces.Find(face => face.type == type)?.page ?? ResourcePrefabsManager.GetOrLoadPrefab(type)?.gameObject) is not { } template) return null;
        TabPageAnchor holder = m_PageHolder.Copy(template.Get<AniversaryActivityPageUI>() != null ? m_WholePages : m_NarrowPages);
        holder.m_TabPage = template;
        SceneObject page = holder.Initialize(Owner.Get<UILobbyElement>()!);
        // The hub has its own way back, and the tab is the title.
        foreach (SceneObject part in page.Children.Where(static part => part.Name is "Back" or "Title")) part.SetActive(false);
        page.Get<AniversaryActivityPageUI>()?.SetHandler(this);
        tab.m_Button.m_TabContent = holder.Owner;
        holder.Owner.SetActive(true);
        return page;
    }

    void IExample.ShowExample() => OnEnterUI((int)OpenModuleType.AniversaryLuckyDraw);

    IEnumerable<ExampleState> IExample.States =>
    [
        Tab("history", OpenModuleType.AniversaryHistory), Tab("wishes", OpenModuleType.WishingDraw), Tab("wheel", OpenModuleType.Carnival),
        Tab("gift", OpenModuleType.AniversatyGift), Tab("jigsaw", OpenModuleType.AniversatyPuzzle), Tab("mode", OpenModuleType.SingleFree2ModeIntro),
        Tab("clothes", OpenModuleType.CollectionCloth),
        new("waiting", () =>
        {
            AniversaryData.Inst.GetAniversaryInfo(OpenModuleType.CollectionDiamondStore)!.time.beginDate = UtcTimeStamp.Now + 100_000;
            Select(OpenModuleType.CollectionDiamondStore);
        }) { MadeUp = true },
    ];

    /// <summary>Each page is tried on its own; here it is only looked at beside the rail.</summary>
    ExampleState Tab(string name, OpenModuleType type) => new(name, () => Select(type)) { MadeUp = true };
}
