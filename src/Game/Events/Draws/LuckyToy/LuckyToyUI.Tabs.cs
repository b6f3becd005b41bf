using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// Which machine is shown, and which of its panels.
public partial class LuckyToyUI
{
    /// <summary>What the two machines offer, the event of each first.</summary>
    public enum Panel { SkinEvent, Skins, PendantEvent, Pendants }

    const int c_Panels = 4;

    public UITabPage m_TabPage;
    public SceneObject[] m_TabRedPoints;
    public SceneObject m_ChangePanelBtn;

    public UIState<Panel> m_Look;

    /// <summary>By the tab.</summary>
    public UIStateImage m_Machine;

    int m_CurIndex;
    bool m_IsAutoSwitchPage;

    /// <summary>A <see cref="Panel"/>. An event that doesn't run gives way to the plain panel.</summary>
    public int m_CurPageIndex
    {
        get;
        private set
        {
            Debugger.Log($"SetCurPageIndex m_curPageIndex:{field} idx:{value}");
            field = (Panel)value is Panel.SkinEvent or Panel.PendantEvent && !IsEventOpen(value / 2) ? value + 1 : value;
        }
    }

    static bool PendantsAreOpen => Settings is { isOpenHangWidget: true };
    static bool IsGuided => NewPlayerGuideManager.NewPlayerGuideValid(GuideType.LuckyToySkin_LuckyToyUI_TenDraw);

    /// <param name="param">A panel, from 1; with 0 the first machine that has a draw to give is shown.</param>
    public override void OnEnterUI(int param)
    {
        m_IsAutoSwitchPage = param == 0;
        m_TabPage.Owner.SetActive(PendantsAreOpen);
        SelectTab(param is > 2 or < 0 ? 1 : 0);
        // The lesson about ten draws is given on the plain panel.
        int panel = param is 0 or 1 && IsGuided ? 1 : param < 1 ? 2 * m_CurIndex : Math.Min(param, c_Panels) - 1;
        // An event around other looks is not what the player came for.
        ShowPanel(JumpModuleManager.Inst?.Wanted is { } wanted && !IsOfEvent(wanted) ? panel | 1 : panel);
        Opening.Listen(ref OnLuckyToyInfoChanged, MarkDirty);
        Opening.Listen(ref OverDayChecker.OnOverDay, () =>
        {
            // The event that is shown may be over.
            ShowPanel(m_CurPageIndex);
            RefreshLuckyToyInfo();
        });
        RefreshLuckyToyInfo(Opening.Guard(TakePendingReward));
        ReportClickEvent("3");
    }

    public void OnTabChanged()
    {
        TurnToTab();
        MarkDirty();
    }

    public void OnChangePanelType() => ShowPanel(m_CurPageIndex ^ 1);

    void ShowPanel(int panel)
    {
        m_CurPageIndex = panel;
        OnChangePanelView();
    }

    static bool IsEventOpen(int tab) => IsDuringActivity(tab == 0 ? Settings?.luckyToyActivityTime : PendantDownActivityInfo?.PendantDrawProbabilityUpTime);

    static bool IsOfEvent(DropItem look) => look.Type == DropItemType.HangWidget
        ? LocalResources.HangWidgetTable.Get(look.TypeId).HangWidgetGroupID == PendantDownActivityInfo?.groupID
        : LocalResources.SkinTable.Get(look.TypeId).ResidenceID
            == LocalResources.SkinActivityTable.Find(static row => row.Type == (int)SkinActivityEnum.UpFrame)?.ResidenceId;

    void SelectTab(int tab)
    {
        m_TabPage.SetSelectedTabIndex(tab);
        TurnToTab();
    }

    void TurnToTab()
    {
        int before = m_CurIndex;
        m_CurIndex = Math.Max(m_TabPage.GetSelectedTabIndex(), 0);
        if (m_CurIndex != before) m_CurPageIndex = 2 * m_CurIndex;
    }

    void OnChangePanelView()
    {
        m_Look.State = (Panel)m_CurPageIndex;
        m_Machine.State = m_CurIndex;
        m_ChangePanelBtn.SetActive(IsEventOpen(m_CurIndex) && !IsGuided);
    }

    void UpdateTabRedPoints()
    {
        foreach ((int tab, SceneObject point) in m_TabRedPoints.Index())
            point.SetActive(LuckyToyThemes.All.ElementAtOrDefault(tab) is { } theme
                && (!LuckyToyThemes.InReview && theme.ticketCount > 0 || theme.IsCoinFree()));
        int first = Array.FindIndex(m_TabRedPoints, static point => point.ActiveSelf);
        if (m_IsAutoSwitchPage && (first == 0 || first > 0 && PendantsAreOpen)) SelectTab(first);
        m_IsAutoSwitchPage = false;
    }
}
