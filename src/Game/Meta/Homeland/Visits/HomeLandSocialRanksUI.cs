/*
 * Keeps one panel of home lists and slides it in and out beside the room. GetInstance copies the
 * template unless a panel is alive, and ReleaseInstance destroys it. Show switches the board on
 * and slides it in; Hide and NpcHide slide it out and switch the board off at the end. A pressed
 * row reaches OnSocialItemClick, which calls the visit callback and raises OnUserChange for the
 * rows. The times of seen changes are loaded on creation and saved on destruction and on quit.
 */
using Game;
using GameMessages;

namespace HomelandSocial;

/// <summary>The panel that slides in beside the room, with the homes of friends and visitors and the best of all.</summary>
[PerLogin]
public class HomeLandSocialRanksUI : Component, IPointerEnter, IPointerExit, IExample
{
    /// <summary>Where the panel's middle stands, measured from the right edge.</summary>
    const float c_ShownX = -457, c_HiddenX = 500, c_AwayX = 540;
    const float c_SlideSeconds = .2f, c_RefreshPause = 5;

    static HomeLandSocialRanksUI? s_Inst;

    /// <summary>All that is seen of it; it rests while the panel is out of view.</summary>
    public SceneObject m_Board;
    public UITabPage m_RanksViewTabPage;
    public HomeLandSocialPanelUI[] m_Pages;
    public Button m_RefreshButton;
    public Text m_HomeLandRank, m_TodayCleanCount;
    public SceneObject m_ListMask, m_FriendList, m_NpcList;

    [NonSerialized] public HomeLandSocialStateStores m_SocialStateStores = new();
    [NonSerialized] public UIntCallback? m_OnSocialItemClick;
    [NonSerialized] public VoidCallback? m_OnNPCSocialItemClick, m_OnSocialHide, OnUserChange;

    public static HomeLandSocialRanksUI? Inst => s_Inst.IfAlive();

    /// <summary>
    /// Stays true while the panel slides out, and turns false only when that slide has ended.
    /// </summary>
    public bool visible { get; private set; }

    /// <summary>
    /// The template and parent count only while no panel is alive. Null comes back if there is
    /// neither a panel nor a template.
    /// </summary>
    public static HomeLandSocialRanksUI? GetInstance(HomeLandSocialRanksUI? template, SceneObject? parent)
    {
        if (Inst != null || template == null) return Inst;
        Debugger.Log("HomeLandSocialRanksUI GetInstance init");
        s_Inst = template.Copy(parent ?? UILobby.Current?.Owner);
        s_Inst.Owner.SiblingIndex = 0;
        return s_Inst;
    }

    public static void ReleaseInstance()
    {
        Debugger.Log("HomeLandSocialRanksUI ReleaseInstance");
        Inst?.Owner.Destroy();
        s_Inst = null;
    }

    public void SetOnSocialHide(VoidCallback? callback) => m_OnSocialHide = callback;
    public void SetOnUserClicked(UIntCallback? callback, VoidCallback? NPCCallback) => (m_OnSocialItemClick, m_OnNPCSocialItemClick) = (callback, NPCCallback);

    public void Show()
    {
        // The tour's list replaces the friends' list only between two guide marks: Homeland2_Save2
        // is set and Homeland2_BackHome is not yet.
        ShowNpc(NewPlayerGuideManager.GetMark(GuideType.Homeland2_Save2) && !NewPlayerGuideManager.GetMark(GuideType.Homeland2_BackHome));
        visible = true;
        m_Board.SetActive(true);
        m_ListMask.SetActive(false);
        m_HomeLandRank.Value = HomelandManager.m_HomelandLevel.ToString();
        RefreshCleanCount();
        Slide(c_ShownX);
    }

    public void Hide() => SlideOut(c_HiddenX);
    public void NpcHide() => SlideOut(c_AwayX);

    /// <summary>
    /// tab picks both the outer tab and the entry of m_Pages, so the two must keep the same order.
    /// An index of 0 leaves the page's inner tab as it is; SelectTab(0, 2) opens the visitors.
    /// </summary>
    public void SelectTab(int tab, int index)
    {
        Show();
        Tween.Sequence(this).Wait(.1f).RealTime().OnComplete(() =>
        {
            m_RanksViewTabPage.SetSelectedTabIndex(tab);
            if (index > 0) m_Pages[tab].m_UITabPage?.SetSelectedTabIndex(index);
        });
    }

    public void OnTabChanged()
    {
        foreach (HomeLandSocialPanelUI page in m_Pages) page.ClearItems();
    }

    public void OnRefresh()
    {
        OnTabChanged();
        m_RefreshButton.Interactable = false;
        // No tween: folding the panel would end it.
        this.After(c_RefreshPause, () => m_RefreshButton.Interactable = true, real: true);
    }

    /// <summary>
    /// Empty while no home is open or its count of sweeps isn't known.
    /// </summary>
    public void RefreshCleanCount() => m_TodayCleanCount.Value = HomelandUI.Inst?.SweepsLeft is not { } left ? ""
        : StringUtility.Format(Localization.TodayCleanCount, left, LocalPlayerDatabase.Settings?.totalSweepCount ?? 0);

    public void UpdateView() => OnUserChange.Raise();

    /// <summary>This home has been swept clean; 0 is the player's own.</summary>
    public void RefresItem(uint roleId)
    {
        // Goes through all pages, as the same home can be listed on more than one. The records
        // hold real ids, so 0 is replaced by the player's own first.
        foreach (HomeLandSocialPanelUI page in m_Pages) page.ClearCleanState(roleId == 0 ? LocalDataCenter.MyRoleID : roleId);
        UpdateView();
    }

    public void OnSocialItemClick(uint uid, RankMsgInfo info)
    {
        // The callback goes first, so that the redraw sees any change it makes to which home is
        // visited.
        m_OnSocialItemClick?.Invoke(uid);
        UpdateView();
    }

    public void OnNPCSocialItemClick()
    {
        m_OnNPCSocialItemClick.Raise();
        UpdateView();
        NpcHide();
    }

    public void SaveData() => m_SocialStateStores.Save();

    // The wheel scrolls the lists, and must not zoom the room behind them.
    public void OnPointerEnter(PointerEvent pointer) => HomelandController.Inst?.Scrollable = false;
    public void OnPointerExit(PointerEvent pointer) => HomelandController.Inst?.Scrollable = true;

    protected override void OnCreated()
    {
        s_Inst = this;
        Owner.AnchoredPosition = Owner.AnchoredPosition with { X = c_AwayX };
        m_SocialStateStores = HomeLandSocialStateStores.Load();
        m_RanksViewTabPage.OnTabChanged.Add(OnTabChanged);
    }

    protected override void OnDestroyed() => SaveData();
    protected override void OnQuit() => SaveData();

    void IExample.ShowExample() => Show();

    IEnumerable<ExampleState> IExample.States => [new("visitors", () => SelectTab(0, 2)), new("best", () => SelectTab(1, 0)), new("tour", () => ShowNpc(true))];

    void ShowNpc(bool show)
    {
        m_FriendList.SetActive(!show);
        m_NpcList.SetActive(show);
    }

    Tween Slide(float x)
    {
        // Ends a slide under way. Otherwise a Show during a slide out would have its board
        // switched off when the older tween completes.
        Owner.KillTweens();
        return Owner.MoveTo(Owner.AnchoredPosition with { X = x }, c_SlideSeconds);
    }

    void SlideOut(float x)
    {
        m_ListMask.SetActive(true);
        // The board stays on until the slide ends, so that it is seen leaving. m_OnSocialHide is
        // raised last, when visible is already false.
        Slide(x).OnComplete(() =>
        {
            visible = false;
            m_Board.SetActive(false);
            m_OnSocialHide.Raise();
        });
    }
}
