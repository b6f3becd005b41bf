/*
 * Runs the page of the two machines: m_CurIndex, the tab, picks the machine, and m_CurPageIndex
 * its panel. A change of the machines' info or of the tab marks the page dirty, and Draw then
 * refreshes the tabs' red points, finds the theme and fills in the inherited texts and prices. The
 * inherited draw buttons find their machine through FindTheme and bring the result to
 * OnLuckyToyBoom, which passes it to the reveal. After the refresh at opening, TakePendingReward
 * turns to a machine with a present and claims it.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The capsule machines, one for skins and one for pendants. While an event raises its odds, a machine has a second panel.</summary>
public partial class LuckyToyUI : LuckyToyPage, IExample
{
    /// <summary>The machine that was shown last.</summary>
    [PerLogin] public static int m_ThemeId;

    /// <summary>One for each tab.</summary>
    public int[] m_TicketItemIDs = [];
    public Text m_TicketText;
    public SceneObject m_DexBtn, m_ThemeDesc, m_CoinGroup, m_DiamondRedPoint;
    public UIPage m_DexUI;
    public UIPopup[] m_NoticeUIs;
    public LuckyToyOpenUI m_OpenUI;
    public CommonRewardPopupUI m_RewardPopupUI;

    public static LuckyToyUI? Inst { get => field.IfAlive(); private set; }

    /// <summary>
    /// It is 1 only on the skin event's panel. The pendant event's panel gives 0, like the plain
    /// ones.
    /// </summary>
    public override int HttpIsActivityParam => m_CurPageIndex == (int)Panel.SkinEvent ? 1 : 0;

    public void ShowProbabilityUI() =>
        ConfirmCtrl.Inst.ShowConfirmUI(m_CurIndex == 0 ? ConfirmType.LuckyToyProbabilityUI : ConfirmType.LuckyToyHangWidgetProbabilityUI, null, null, null);

    public void OnDexClick() => UILobby.Current?.GoToPage(m_DexUI);
    public void OnNoticeClick() => UILobby.Current?.Popup(m_NoticeUIs[m_CurIndex]);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Inst = this;
    }

    /// <summary>
    /// Goes by position, not by id, so the servers' order has to match the tabs. Null before the
    /// first answer or when there are fewer machines than tabs.
    /// </summary>
    protected override LuckyToyInfo? FindTheme() => LuckyToyThemes.All.ElementAtOrDefault(m_CurIndex);

    protected override void OnLuckyToyBoom(HttpResponsePlayLuckyToy response, LuckyToyInfo theme)
    {
        if (LuckyToyOpenUI.Show(m_OpenUI, static () => RefreshLuckyToyInfo(), HttpIsActivityParam) is not { } reveal) return;
        reveal.AddItems(response.items, response.awards, theme, LuckyToyOpenUI.TypeOf(response, again: false));
        reveal.RefreshUI(TicketOf(theme));
    }

    /// <summary>
    /// The theme may come from an earlier answer, so it is first exchanged for its latest version;
    /// otherwise IndexOf might not find it. The position then picks the ticket of the same tab.
    /// </summary>
    Sprite? TicketOf(LuckyToyInfo theme) => SpriteSource.Inst.FindSprite(
        LocalResources.DropItemTable.Find(m_TicketItemIDs.ElementAtOrDefault(Array.IndexOf(LuckyToyThemes.All, theme.Latest())))?.Icon);

    void MarkDirty() => this.DrawSoon(Draw);

    void Draw()
    {
        // Leaving before the red points are updated also keeps m_IsAutoSwitchPage set, so the
        // automatic turn to a tab waits for the first real answer.
        if (LocalPlayerDatabase.LuckyToyInfo == null) return;
        // Comes before FindTheme because it may select another tab, and the theme has to be that
        // tab's.
        UpdateTabRedPoints();
        if (FindTheme() is not { } theme)
        {
            Debugger.LogError("主题超出索引");
            return;
        }
        bool inReview = LuckyToyThemes.InReview;
        (m_CurTheme, m_ThemeId) = (theme, theme.id);
        m_DexBtn.SetActive(m_CurIndex == 0);
        m_ThemeDesc.SetActive(!inReview);
        if (inReview) ShowTypeTexts(theme, Localization.PlayLuckyToyOnce, Localization.PlayLuckyToyTen);
        else ShowTypeTexts(theme, Localization.PayLuckyToyOnce, Localization.PayLuckyToyTen);
        ShowPrices(theme);
        m_TicketText.Value = StringUtility.FormatAmount(theme.ticketCount);
        ShowTicket(TicketOf(theme));
        m_CoinGroup.SetActive(theme.coinFreeAllCount > 0 && m_CurIndex == 0);
        m_DiamondRedPoint.SetActive(!inReview && theme.ticketCount > 0);
        OnChangePanelView();
    }

    /// <summary>A machine may greet the player with a present.</summary>
    void TakePendingReward()
    {
        // A present for pendants is passed over while that machine is closed to the player.
        if (Array.Find(LuckyToyThemes.All, static theme => theme.rewardTypeID > 0 && (theme.id != LuckyToyThemes.Pendants || PendantsAreOpen)) is not { } theme)
            return;
        SelectTab(theme.id == LuckyToyThemes.Skins ? 0 : 1);
        // Always the plain panel: tab 0 gives 1, Skins, and tab 1 gives 3, Pendants. The automatic
        // turn is then switched off, or the next Draw could leave this machine for one with a red
        // point.
        m_CurPageIndex = 2 * m_CurIndex + 1;
        (m_CurTheme, m_IsAutoSwitchPage) = (theme, false);
        OnChangePanelView();
        GetReward(theme.rewardTypeID, answer =>
        {
            if (answer.items is { Length: > 0 }) CommonRewardPopupUI.Show(m_RewardPopupUI, answer.items, () => theme.rewardTypeID = 0);
            RefreshLuckyToyInfo();
        });
    }

    IEnumerable<ExampleState> IExample.States =>
    [
        new("event", () => { }, nameof(OpenModuleType.SkinActivityUp)),
        new("pendants", () => SelectTab(1), nameof(OpenModuleType.WishingTree)),
        new("pendant-event", () => RefreshPendantDownActivityInfo(() => SelectTab(1)), nameof(OpenModuleType.PendantActivityDown)),
        new("waiting", () =>
        {
            (m_CurTheme!.ticketCount, m_CurTheme.buyMore, m_CurTheme.coinFreeTime) = (0, 1, UtcTimeStamp.Now + 290);
            // The numbers were changed in place, which tells no listener, so the event is raised
            // by hand to get a redraw.
            OnLuckyToyInfoChanged.Raise();
        }, nameof(OpenModuleType.WishingTree)) { MadeUp = true },
    ];
}
