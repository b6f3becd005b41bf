/*
 * Builds the tabs and cards of the page and keeps them in step with what the player tries on, owns
 * and wears. ResetUI makes the tabs and ends in OnTabSelected, which fetches the cards with
 * RefreshPageData and hands them to the scroll view in ResetPageUI. RefreshPage then redraws what
 * is there, without fetching the list again, so that cards keep their places while the player
 * looks at them. Tabs are known by their index in m_TabInfos, which the selected, own and
 * remembered tab all share. Filling the tabs must come before a tab is selected, and fetching
 * before ResetPageUI.
 */
using GameMessages;
using LightUI;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The wardrobe's page of pendants, and of the ornaments of a skin: tabs of groups, and cards to try on, buy and wear.</summary>
[PerLogin]
public partial class AdornmentStoreUI : UIEventListener
{
    /// <summary>Groups of pendants that have no rows of their own.</summary>
    public const int NewGroup = 201, AllGroup = 202, OwnedGroup = 203;

    /// <summary>
    /// Follows the toggle. It is static and so isn't bound to one instance of the page.
    /// </summary>
    public static bool m_OwnOnly;

    public AdornmentStoreTabItem m_DefaultTab;
    public SceneObject m_TabContent;
    public UIScrollRect m_TabUIScrollRect;
    public UIDataScrollView m_UIDataScrollView;
    public SceneObject m_NotItem, m_PendantRenew;

    /// <summary>Lies on the second shelf while one row holds all cards.</summary>
    public SceneObject m_Sleeper;
    public Text m_NotItemText, m_ToggleText;
    public Toggle m_OwnOnlyToggle;

    /// <summary>
    /// Both are places in m_TabInfos, not ids of groups. The default one is used when no pendant is
    /// worn and there is no news.
    /// </summary>
    [NonSerialized] public int m_DefaultTabIndex, m_NowSelectedTabIndex;

    /// <summary>The tab on which it opens next; -1 leaves the choice to the page.</summary>
    [NonSerialized] public int m_ForceToTabIndex = -1;

    /// <summary>The cards in view redraw themselves at it.</summary>
    [NonSerialized] public VoidCallback? m_RefreshPageCallBack;

    /// <summary>
    /// Sorted by priority, and empty until ResetTabsUI has run; RefreshPage does nothing until
    /// then. m_Tabs holds the matching items in the same order, hidden ones included.
    /// </summary>
    List<AdornmentStoreTabInfo> m_TabInfos = [];
    List<AdornmentStoreTabItem> m_Tabs = [];
    List<AdornmentStorePageItemInfo> m_PageItemInfoList = [];

    /// <summary>The tab of the player's own pendants, and the one to go back to from it.</summary>
    int m_OwnIndex = -1, m_CacheSelectIndex;

    public static AdornmentStoreUI? Instance { get => field.IfAlive(); private set; }

    /// <summary>Whether the store shows pendants, and not ornaments.</summary>
    public static bool ShowsPendants => GarderobeUI.Instance?.m_NowSelecting == GarderobeTabIndex.Pendant;

    /// <summary>As their tabs stand; a group's id is its place here, counted from 1.</summary>
    public static IReadOnlyList<AdornmentType> OrnamentKinds { get; } =
        [AdornmentType.Decoration, AdornmentType.Wing, AdornmentType.TailPipe, AdornmentType.Body];

    public IReadOnlyList<AdornmentStorePageItemInfo> Cards => m_PageItemInfoList;

    static int SkinID => GarderobeUI.m_NowSelectingSkinID;

    AdornmentStoreTabInfo? SelectedTab => m_TabInfos.ElementAtOrDefault(m_NowSelectedTabIndex);
    /// <summary>
    /// Without a selected tab KindOf gets 0, which is no place in OrnamentKinds, as these count
    /// from 1.
    /// </summary>
    AdornmentType SelectedKind => ShowsPendants ? AdornmentType.Pendant : KindOf(SelectedTab?.ID ?? 0);

    /// <summary>Opens it for the wardrobe's present tab.</summary>
    public void ResetUI()
    {
        Init();
        ResetTabsUI();
        RefreshSkinList();
        m_PreviewButton.SetActive(ShowsPendants);
        RefreshBackGround();
    }

    /// <summary>Brings one of the looks into view, and tries it on.</summary>
    public void ShowLook(DropItem wanted)
    {
        // The look is searched among the cards on the page, so pendants first go to the tab of
        // all. For ornaments the present tab has to be the right one.
        if (ShowsPendants) OnTabSelected(TabOf(AllGroup));
        int card = m_PageItemInfoList.FindIndex(card => card.Look is { } look && (look.Item.Type, look.Id) == (wanted.Type, wanted.TypeId));
        // Without a card nothing is tried on, but a change of tab made above stays.
        if (card < 0) return;
        Selected(SelectedKind) = wanted.TypeId;
        m_UIDataScrollView.ScrollToItem(card, tween: false);
        Redraw();
    }

    /// <summary>Redraws everything, but leaves the cards in their order.</summary>
    public void RefreshPage()
    {
        if (m_TabInfos.Count == 0) return;
        m_RefreshPageCallBack.Raise();
        foreach (AdornmentSkinItem skin in m_Skins) skin.RefreshUI();
        // Pendants are counted over all groups whatever tab is open, ornaments within their tab.
        GetItemInfoList(ShowsPendants ? AllGroup : SelectedTab?.ID ?? 0, out int own, out int total);
        m_ToggleText.Value = StringUtility.Format(Localization.AdornmentOwning, own, total);
        m_NotItem.SetActive(m_PageItemInfoList.Count == 0);
        // It sleeps on the second shelf, which a low window doesn't show.
        bool hasRoom = Owner.Size.Y >= -m_Sleeper.OffsetMin.Y;
        // Shown with one to three cards. A fourth takes it away, and with none m_NotItem is shown
        // instead.
        m_Sleeper.SetActive(hasRoom && m_PageItemInfoList.Count is > 0 and <= 3);
        m_NotItemText.Value = ShowsPendants ? Localization.AdornmentNoPendant : Localization.AdornmentNoOrnament;
        RefreshSkillDescribe();
        RefreshTabUI(jumpToSelected: false);
        RefreshDropDownRedPoint();
    }

    public void OnTabSelected(int selectedIndex)
    {
        // Any tab but the player's own turns the toggle off. With ornaments m_OwnIndex is -1, so
        // choosing a tab there turns it off too.
        if (selectedIndex != m_OwnIndex) ForceSetToggleValue(false);
        m_NowSelectedTabIndex = selectedIndex;
        foreach (AdornmentStoreTabItem tab in m_Tabs) tab.Select(tab.m_Index == selectedIndex);
        RefreshPageData();
        ResetPageUI(jumpToRedPoint: true);
    }

    public void OnOwnOnlyValueChange()
    {
        m_OwnOnly = m_OwnOnlyToggle.IsOn;
        ForceSetSkillTypeDropDown(0);
        // Ornaments have no tab of their own for this, so the present tab is fetched again. For
        // pendants the toggle is a change of tab.
        if (m_OwnIndex < 0)
        {
            RefreshPageData();
            ResetPageUI(jumpToRedPoint: false);
            return;
        }
        // With tab 2 open and the own tab at 5, switching on remembers 2 and opens 5; switching
        // off opens 2 again.
        if (m_OwnOnly) m_CacheSelectIndex = m_NowSelectedTabIndex;
        OnTabSelected(m_OwnOnly ? m_OwnIndex : m_CacheSelectIndex);
    }

    public void ForceSetToggleValue(bool isOn)
    {
        if (m_OwnOnly != isOn) ForceSetSkillTypeDropDown(0);
        m_OwnOnly = isOn;
        // Silently, because OnTabSelected calls this, and OnOwnOnlyValueChange would call
        // OnTabSelected once more.
        m_OwnOnlyToggle.SetSilently(isOn);
    }

    public void OnClickPendantRenew() =>
        ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.RenewPendant, m_NowSelectedPendantID, Opening.Guard(Redraw), null);

    protected override void OnEnabled()
    {
        Instance = this;
        UIScope shown = this.WhileShown();
        shown.Listen(ref OnNewSkinAndDressInfoChanged, RefreshPage);
        shown.Listen(ref OnPlayerInfoChanged, Redraw);
        // Pendants run out while the player looks at them.
        shown.Every(c_TimeStep, c_TimeStep, Redraw);
    }

    void ResetTabsUI()
    {
        // A forced tab counts for one opening and is then cleared.
        if (m_ForceToTabIndex >= 0) m_NowSelectedTabIndex = m_ForceToTabIndex;
        m_ForceToTabIndex = -1;
        m_TabInfos = [.. (ShowsPendants ? PendantTabs() : OrnamentTabs()).OrderBy(static tab => tab.showPriority)];
        // Before evolution there are only ornaments.
        if (!ShowsPendants && PlayerInfo?.bestGrade < Settings?.openEvolutionGrade && IsOrnamentsOpen()) m_TabInfos = [.. m_TabInfos.Take(1)];
        // Taken after sorting and cutting the list, as it is a place in it. -1 tells
        // OnOwnOnlyValueChange that there is no such tab.
        m_OwnIndex = ShowsPendants ? TabOf(OwnedGroup) : -1;
        m_Tabs = m_TabContent.Fill(m_DefaultTab, m_TabInfos.Index(), (tab, info) =>
        {
            tab.m_TextNormal!.Value = tab.m_TextSelected!.Value = info.Item.name;
            (tab.m_Index, tab.OnSelected) = (info.Index, OnTabSelected);
            tab.Owner.SetActive(info.Item.isShow);
        });
        bool ownOnly = ShowsPendants && ChoosePendantTab();
        m_PendantRenew.SetActive(ShowsPendants);
        // Looks from the chosen tab onwards for one that is shown. If 2 is chosen but hidden and 3
        // is shown, 3 opens; if none follows, FindIndex gives -1 and the first tab opens. The
        // upper limit may be Count itself, where the search finds nothing.
        int shown = m_TabInfos.FindIndex(Math.Clamp(m_NowSelectedTabIndex, 0, m_TabInfos.Count), static tab => tab.isShow);
        OnTabSelected(Math.Max(shown, 0));
        // Has to follow OnTabSelected, which would turn the toggle off again. It isn't set
        // silently, so that OnOwnOnlyValueChange opens the own tab and remembers the one just
        // selected.
        if (ownOnly) m_OwnOnlyToggle.IsOn = true;
        m_TabUIScrollRect.JumpToStart();
        RefreshTabUI(jumpToSelected: true);
    }

    /// <summary>News come first. Answers whether the player's own pendants are to be shown.</summary>
    bool ChoosePendantTab()
    {
        // The first case that holds decides: pendants newly obtained, new arrivals, nothing worn,
        // and last the group of the worn pendant. The first two leave ownOnly false, so that the
        // news aren't hidden behind the own tab.
        int tab;
        bool ownOnly = false;
        if (GarderobeNewObtain?.newPendants is { Length: > 0 }) tab = m_TabInfos.FindIndex(static info => CheckNewPendantInGroup(info.ID));
        else if (LocalDataCenter.NeedShowNewArrivalPendant) tab = TabOf(NewGroup);
        else if (m_NowUsingPendantID < 1) (tab, ownOnly) = (m_DefaultTabIndex, OwnedPendant(false));
        else (tab, ownOnly) = (TabOf(LocalResources.HangWidgetTable.Get(m_NowUsingPendantID).HangWidgetGroupID), true);
        // A group without a tab gives -1, and the index stays as it was.
        if (tab >= 0) m_NowSelectedTabIndex = tab;
        return ownOnly;
    }

    void RefreshTabUI(bool jumpToSelected)
    {
        foreach ((AdornmentStoreTabItem tab, AdornmentStoreTabInfo info) in m_Tabs.Zip(m_TabInfos))
        {
            GetItemInfoList(info.ID, out int own, out int total);
            tab.SetProgress(own, total);
            // -1 stands for no end, and ShowOut below leaves such a tab alone.
            int leaves = ShowsPendants ? LocalResources.HangWidgetGroupTable.Get(info.ID).DownFrameTime : -1;
            tab.ShowRedPoint(ShowsPendants ? CheckNewPendantInGroup(info.ID) : HasUnseen(KindOf(info.ID), SkinID));
            tab.ShowNewPoint(ShowsPendants && info.ID == NewGroup && LocalDataCenter.NeedShowNewArrivalPendant);
            tab.SetDiscontinueTime(ShowsPendants && PendantDownActivityInfo?.groupID == info.ID && IsDuringActivity(Settings?.pendantDownActivityTime), leaves);
            tab.ShowOut(leaves >= 0 && leaves < UtcTimeStamp.Now);
        }
        if (jumpToSelected && ShowsPendants && m_NowSelectedTabIndex != m_OwnIndex) m_TabUIScrollRect.ScrollToItem(m_NowSelectedTabIndex, tween: false);
    }

    void RefreshPageData() => m_PageItemInfoList = GetItemInfoList(SelectedTab?.ID ?? 0, out _, out _);

    void ResetPageUI(bool jumpToRedPoint)
    {
        m_UIDataScrollView.ClearItems();
        // AdornmentTemplate_DataBinder reads these two values by the same keys, so a key must be
        // changed in both places.
        m_UIDataScrollView.AddItems(CommonDataCollection.Rows(m_PageItemInfoList,
            static card => CommonDataCollection.Of("itemID", card.itemID).With("adornmentType", card.adornmentType)));
        RefreshPage();
        // The first unseen card wins over the worn one: with unseen at 4 and worn at 9 it scrolls
        // to 4, and to 9 once nothing is unseen. A worn id of 0 means that nothing is worn and
        // must match no card.
        int unseen = m_PageItemInfoList.FindIndex(static card => card.isNewGet), worn = GetUsingItemID();
        int target = unseen >= 0 ? unseen : m_PageItemInfoList.FindLastIndex(card => worn != 0 && card.itemID == worn);
        if (jumpToRedPoint && target >= 0) m_UIDataScrollView.ScrollToItem(target, tween: false);
    }

    /// <summary>
    /// For a body this is the selected one; other kinds ask for what is in use.
    /// </summary>
    int GetUsingItemID() => SelectedKind switch
    {
        AdornmentType.None => 0,
        AdornmentType.Body => m_NowSelectedBodyID,
        var kind => Using(kind),
    };

    /// <summary>
    /// Gives -1 for a group without a tab.
    /// </summary>
    int TabOf(int group) => m_TabInfos.FindIndex(tab => tab.ID == group);
}
