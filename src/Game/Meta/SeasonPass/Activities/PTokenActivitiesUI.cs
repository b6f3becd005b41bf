using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The events that run beside the season pass, each on a tab: a draw, gifts for levels, and more medals for all.</summary>
public class PTokenActivitiesUI : UIEventListener, IExample
{
    public const int DrawTab = 0, GiftTab = 1, MedalTab = 2;

    public UITabPage m_TabPage;
    public SceneObject m_Mask, m_DrawRedpoint, m_GiftRedpoint;

    /// <summary>A single event has one picture in even seasons and one in odd ones; several share theirs.</summary>
    public enum Picture { EvenSeason, OddSeason, Shared }

    public UIState<Picture> m_Picture;

    /// <summary>What the template writes here is the format, for the event's days.</summary>
    public Text m_Time;

    int tabsCount;

    /// <summary>By tab.</summary>
    public static bool[] RunningEvents =>
        [IsDuringActivity(Settings?.PTokenDrawTime), IsDuringActivity(Settings?.PTokenGiftTime), MedalActivityInfo?.mActivityEveryOne?.TimeLeft > 0];

    public static bool DrawHasNews => ModuleStatusTip.Inst?.GetRedPoint(ModuleType.PTOKEN_DRAW_ACTIVITY, 0) == true;
    public static bool GiftHasNews => ModuleStatusTip.Inst?.GetRedPoint(ModuleType.PTOKEN_GIFT_ACTIVITY, 0) == true;

    IEnumerable<ExampleState> IExample.States =>
        [new("gift", () => m_TabPage.SetSelectedTabIndex(GiftTab)), new("medals", () => OnMedalActivityInfo(ShowTabs), "Medals")];

    /// <summary>Opens the page on a tab; below 0, on the one that matters most.</summary>
    public static void TryShowPage(int tab) => JumpModuleManager.Inst?.JumpModule(OpenModuleType.PTokenActivities, onShow: () =>
    {
        if (tab >= 0 && RunningEvents.At(tab)) UILobby.Current?.CurrentPage()?.Owner.Get<PTokenActivitiesUI>()?.m_TabPage.SetSelectedTabIndex(tab);
    });

    public override void OnEnterUI(int param)
    {
        Opening.Listen(m_TabPage.OnTabChanged, OnTabChanged);
        Opening.Listen(ref OnPTokenExpChangedNew, RefreshRedPointUI);
        Opening.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, RefreshRedPointUI);
        ShowTabs();
        RefreshRedPointUI();
    }

    public void OnDrawStart() => m_Mask.SetActive(true);
    public void OnDrawEnd() => m_Mask.SetActive(false);

    void ShowTabs()
    {
        bool[] runs = RunningEvents;
        tabsCount = runs.Count(static running => running);
        int first = runs[DrawTab] && runs[GiftTab] && GiftHasNews && !DrawHasNews ? GiftTab : Math.Max(Array.IndexOf(runs, true), 0);
        foreach ((int tab, UITabButton button) in m_TabPage.m_Buttons.Index()) button.Owner.SetActive(runs[tab] || tab == first);
        // A single event needs no tabs.
        m_TabPage.m_Buttons[0].Owner.Parent!.SetActive(tabsCount > 1);
        m_Picture.State = tabsCount != 1 ? Picture.Shared : (PlayerInfo?.season ?? 0) % 2 == 0 ? Picture.EvenSeason : Picture.OddSeason;
        m_TabPage.SetSelectedTabIndex(first);
        OnTabChanged();
    }

    void OnTabChanged()
    {
        int tab = m_TabPage.GetSelectedTabIndex();
        if (m_TabPage.m_SelectedButton?.m_TabContent?.Get<TabPageAnchor>()?.Initialize(Owner.Get<UIPage>()!) is { } page)
        {
            if (page.GetBelow<Aniversary3LuckyDrawUI>(inactiveToo: true) is { } draw) (draw.OnAnimationStart, draw.OnAnimationEnd) = (OnDrawStart, OnDrawEnd);
            page.Get<PTokenActivityPageUI>()?.UpdateSilient(tabsCount < 2);
            page.SetActive(true);
        }
        ActivityTime? time = tab == DrawTab ? Settings?.PTokenDrawTime : tab == GiftTab ? Settings?.PTokenGiftTime : null;
        m_Time.Owner.Parent!.SetActive(time is { endDate: > 0 });
        m_Time.FillIn(time.Days());
    }

    void RefreshRedPointUI()
    {
        m_DrawRedpoint.SetActive(DrawHasNews);
        m_GiftRedpoint.SetActive(GiftHasNews);
    }
}

/// <summary>A tab of the pass's events.</summary>
public class PTokenActivityPageUI : Component
{
    public const string TipsFormat = "S{0}赛季秘宝  <color=\"#FDFFA6FF\">提升等级</color>领奖励";

    /// <summary>Stands where the tabs would, while this event runs alone.</summary>
    public SceneObject? m_SilientUI;
    public Text? m_Text;

    /// <summary>For what the event gives: that each new level brings it.</summary>
    public Text? m_Rule;

    public void UpdateSilient(bool flag)
    {
        if (PTokenAwardTableInfoNew.ExpToLastLevel == 0) m_Rule?.Value = Localization.PassGiftsOver;
        m_SilientUI?.SetActive(flag);
        m_Text?.Value = StringUtility.Format(TipsFormat, PlayerInfo?.season ?? 0);
    }

    public void GotoMail() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.Mail);

    public void GotoPTokenTask()
    {
        UILobby.Current?.GoBack();
        if (Settings is not { } set) return;
        if (PlayerInfo?.bestGrade < set.pTokenGradeNew)
            UILobby.Current?.ShowTips(StringUtility.Format(Localization.PtokenGradeUnlockNew, LocalDataCenter.GetGradeString(set.pTokenGradeNew)));
        else if (!IsDuringActivity(set.pTokenTime)) return;
        else if (UILobby.Current?.CurrentPage()?.Owner.Get<PTokenPanelNew>() is { } pass) pass.GoToTaskView();
        else JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.PTokenPanelNew, subModule: PTokenPanelNew.TaskTab);
    }
}
