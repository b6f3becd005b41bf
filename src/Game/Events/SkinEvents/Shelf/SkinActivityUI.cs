/*
 * Decides which tabs of the skin event exist in the current phase and which of them carry a red
 * point. OnEnterUI hides them all and asks for the record, with Begin as the callback. Begin shows
 * the tabs, then either goes back because none is active or jumps to the first page. From then on
 * a changed record runs ShowTabs and LeaveEndedTab, while a changed red point runs ShowTabs alone.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The skin event: a family comes to the shelf, or leaves it. Which tabs there are depends on the phase.</summary>
[PerLogin]
public partial class SkinActivityUI : EventHub, IExample
{
    /// <summary>
    /// The order matters: the values are the indexes given to ShowTab, HasTab and JumpPage, and the
    /// examples count everything from DownFrame on as part of the down event.
    /// </summary>
    enum Tab { UpFrame, Collect, LuckyToyRestore, LuckyToy, Draw, Gift, TheServer, DecorationOff, DownFrame, PieceRestore, DoublePiece }

    public SceneObject m_NewluckyToyGiftAnimation;

    /// <summary>The tab on which the up frame opens.</summary>
    public int m_PageIndex;

    /// <summary>
    /// Only stores the index. Begin reads it, so a call after that doesn't turn the page.
    /// </summary>
    public void SelectPage(int index) => m_PageIndex = index;
    public void ShowProbabilityUI() => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.LuckyToyGiftProbabilityUI, null, null, null);

    public override void OnEnterUI(int param)
    {
        foreach (Tab tab in Enum.GetValues<Tab>()) Show(tab, false);
        Tabs.HideSelected();
        m_NewluckyToyGiftAnimation.SetActive(false);
        // Red points may change before the record is there; ShowTabs then returns without touching
        // a tab.
        Opening.Listen(ref OnRedPointChanged, ShowTabs);
        RefreshSkinActivity(Opening.Guard(Begin), null, isOpenUI: 1);
    }

    /// <summary>What was done meanwhile may count for a ladder.</summary>
    public override void OnComeBackUI() => RefreshSkinActivity();

    /// <summary>Selects what is most urgent, which is asked last.</summary>
    public void GoToDownFrameJumpPage()
    {
        bool isNew = SkinActivity?.downFrameInfo is { isNewluckyToyGift: true } && HasTab((int)Tab.Gift);
        m_NewluckyToyGiftAnimation.SetActive(isNew);
        // Each later match overwrites the one before. With pieces to collect and a draw that can
        // be bought, wanted goes from DownFrame to PieceRestore to Draw, and Draw opens. HasTab
        // passes over tabs that aren't there, so ShowTabs must have run first.
        Tab wanted = Tab.DownFrame;
        if (HasDownFramePieceRestoreAwards() && HasTab((int)Tab.PieceRestore)) wanted = Tab.PieceRestore;
        if (HasDownFrameLuckyToyGift() && HasTab((int)Tab.Gift)) wanted = Tab.Gift;
        if ((HasDownFrameDraw6YSkinActivityAwards() || HasDownFrameDraw6YSkinActivityCanBuy()) && HasTab((int)Tab.Draw)) wanted = Tab.Draw;
        if (isNew) wanted = Tab.Gift;
        JumpPage((int)wanted);
    }

    void Begin()
    {
        // Comes first because the search for an active tab and the HasTab checks in
        // GoToDownFrameJumpPage go by what it has shown.
        ShowTabs();
        SkinActivitStates phase = GetSkinActivitState();
        if (Tabs.FindActiveTabIndex(0) < 0)
        {
            UILobby.Current?.ShowTips(Localization.ActivityTooLate);
            Owner.Get<UIPage>()!.GoBack();
            return;
        }
        if (phase == SkinActivitStates.DownFrame) GoToDownFrameJumpPage();
        else JumpPage(phase == SkinActivitStates.UpFrame ? m_PageIndex : 0);
        // Not reached when the page goes back for want of tabs. The tabs are updated before
        // LeaveEndedTab runs, which would otherwise meet those of the previous record.
        Opening.Listen(ref OnSkinActivityChanged, () =>
        {
            ShowTabs();
            LeaveEndedTab();
        });
    }

    void ShowTabs()
    {
        if (SkinActivity is not { } record) return;
        SkinActivitStates phase = GetSkinActivitState();
        bool up = phase == SkinActivitStates.UpFrame, down = phase == SkinActivitStates.DownFrame && record.downFrameInfo != null;
        SkinActivityDownIcon.HasPieceRestoreAwards = HasDownFramePieceRestoreAwards();
        Show(Tab.UpFrame, up);
        Show(Tab.Collect, up, RedPointUpFrameCollect);
        Show(Tab.LuckyToyRestore, up, RedPointUpFrameLockyToyRestore);
        // The up phase shows this tab outright, the down phase only within the record's window,
        // and the phase of its own without a window check.
        Show(Tab.LuckyToy, up || down && IsDuringActivity(record.luckyToyTime) || phase == SkinActivitStates.luckyToyActivity);
        Show(Tab.Draw, up || down && Is6YuanDrawSkinActivityOpen() || phase == SkinActivitStates.DrawSkinActivity,
            RedPointUpFrameDraw6YSkin || HasDownFrameDraw6YSkinActivityAwards());
        Show(Tab.Gift, up || down && IsDuringActivity(record.luckyToyGiftTime), RedPointUpFrameLuckyToyGift);
        Show(Tab.TheServer, up, RedPointUpFrameTheServerLuckyToyRestore);
        Show(Tab.DecorationOff, up, RedPointUpFrameDecorationOff);
        Show(Tab.DownFrame, down);
        Show(Tab.PieceRestore, down && IsDuringActivity(record.pieceRestoreTime), SkinActivityDownIcon.HasPieceRestoreAwards);
        Show(Tab.DoublePiece, down && IsDuringActivity(record.doublePieceTime));
    }

    void Show(Tab tab, bool shown, bool redPoint = false) => ShowTab((int)tab, shown, redPoint);

    string IExample.Event => nameof(OpenModuleType.SkinActivityUp);

    /// <summary>
    /// Skip(1) leaves out UpFrame. Collect becomes "collect" with index 1 and no event of its own,
    /// PieceRestore becomes "piecerestore" with index 9 and the down event. The two added by hand
    /// show Gift and LuckyToy in the down phase, which the loop covers only without it.
    /// </summary>
    IEnumerable<ExampleState> IExample.States =>
    [
        .. Enum.GetValues<Tab>().Skip(1).Select(tab =>
            TabExample(tab.ToString().ToLowerInvariant(), (int)tab, tab >= Tab.DownFrame ? nameof(OpenModuleType.SkinActivityDown) : null)),
        TabExample("newgift", (int)Tab.Gift, nameof(OpenModuleType.SkinActivityDown)),
        TabExample("farewelltoy", (int)Tab.LuckyToy, nameof(OpenModuleType.SkinActivityDown)),
    ];
}
