/*
 * Runs the season pass's page from opening to closing. OnEnterUI subscribes to changes for as long
 * as the page is open, draws what is already loaded, picks the tab, and then asks for whatever is
 * missing. Later changes come back through the events to RefreshUIs, which passes them on to the
 * award panel, the task panel and the strip of m_Infos. Gains of experience take their own path
 * through a static queue, which OnLeave and OnExitUI settle without animation. Purchases are left
 * to PTokenOffers.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The page of the season pass: the season and the player's level above a tab of awards and one of tasks.</summary>
public partial class PTokenPanelNew : UIEventListener
{
    /// <summary>
    /// These are indexes into m_UITabPage, and m_Infos compares the selected index with AwardTab,
    /// so the tabs must keep this order.
    /// </summary>
    public const int AwardTab = 0, TaskTab = 1;

    public Text m_SeasonTxt, m_NameLogic, m_TimerText;
    public UITabPage m_UITabPage;
    public SceneObject m_AwardRedPoint, m_TaskRedPoint, m_FirstMysterboxTips;
    public PTokenAwardPanelNew m_AwardPanel;
    public PTokenTaskPanelNew m_TaskPanel;
    public PTokenPanelInfosNew m_Infos;

    /// <summary>Leads to all that money buys, for those who review the game.</summary>
    public SceneObject m_BayBtn;

    /// <summary>Offers experience for an advert.</summary>
    public SceneObject m_Advert;

    /// <summary>The seasons take turns in these.</summary>
    public Hue[] m_Hues = [];

    [OutlivesLogin] static PTokenPanelNew? s_Inst;
    int m_Season;

    /// <summary>
    /// Set at each enabling and not cleared at disabling, so this can be a page that is hidden; it
    /// is null before the first one, hence the callers' null checks.
    /// </summary>
    public static PTokenPanelNew? Inst => s_Inst.IfAlive();

    /// <summary>The newer season pass is in use.</summary>
    public static bool IsNewPToken => true;

    protected override void OnCreated() => m_BayBtn.SetActive(Settings?.isTexamine == true);
    protected override void OnEnabled() => s_Inst = this;

    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref OnPTokenInfosChangedNew, RefreshUIs);
        Opening.Listen(ref OnPTokenExpChangedNew, RefreshUIs);
        Opening.Listen(ref OnPTokenRedPointChangedNew, RefreshRedPoint);
        Opening.Listen(ref OverDayChecker.OnOverDay, OnOverDay);
        Opening.Listen(ref OnBoxInfoChanged, RefreshAdvert);
        RefreshSeason();
        // The caller's tab counts only once the guide's mark is set; until then the page opens on
        // the awards, whatever was asked for.
        m_UITabPage.SetSelectedTabIndex(NewPlayerGuideManager.GetMark(GuideType.PToken_Start) ? param : AwardTab);
        // Not every way here has asked before.
        if (MyPTokenInfosNew == null) RefreshPTokenInfosNew();
        if (DailyMedalsInfoNew == null) RefreshDailyMedalInfoNew();
        if (BoxListInfo == null) RefreshBoxList();
        ReportClickEvent("71");
    }

    public override void OnLeave() => SkipGrowth();

    public override void OnComeBackUI()
    {
        // The bar may have been left halfway, so it is drawn anew from the queue's shown
        // experience.
        RefreshLevelUI();
        UpdateMysteryFirstTip();
    }

    public override void OnExitUI()
    {
        SkipGrowth();
        // The delayed popup is dropped, but a new level stays owed: TellLevel also handles an
        // opening that has ended.
        this.Cancel(ShowLvlChangeUI);
    }

    /// <summary>The card in the lobby is to show what happened here.</summary>
    public override void OnDisableUI() => RefreshDailyMedalInfoNew(static () => RefreshLobbyPTokenInfosNew());

    /// <summary>
    /// Leaves out the experience bar, because ShowExpChange raises the event that leads here just
    /// before it lets the bar grow.
    /// </summary>
    public void RefreshUIs()
    {
        RefreshRedPoint();
        m_AwardPanel.RefreshUI();
        m_TaskPanel.RefreshUI();
        m_Infos.RefreshUI();
        // Counts up to the new number, while RefreshLevelUI sets it at once.
        m_ExclusiveExtraExp.GrowTo(MyPTokenInfosNew?.extraExp ?? 0);
        UpdateMysteryFirstTip();
        RefreshAdvert();
    }

    public void OnTabChanged() => m_Infos.ChangeType(m_UITabPage.GetSelectedTabIndex());
    public void GoToTaskView() => m_UITabPage.SetSelectedTabIndex(TaskTab);

    /// <summary>The pass, or levels for a player who has it.</summary>
    public void BuyToken()
    {
        if (HasPass) OnPTokenBuyExpUI();
        else OnPTokenBuyTokenUI();
    }

    public void OnPTokenBuyExpUI() => PTokenOffers.BuyLevels(Opening);
    public void OnPTokenBuyTokenUI() => PTokenOffers.BuyPass(HasPass, fromLobby: false);
    public void ShowBayPanel() => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.PTokenPayPanel, null, null, null);

    /// <summary>
    /// The reward goes into the static queue, so it is kept even if the page has gone by then; the
    /// 0 means that nothing is added for the rapid pass.
    /// </summary>
    public void OnTaskAd() => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.PTokenTaskAdUI, null,
        static () => AddExpChangeQueue(Settings?.pTokenAdExp ?? 0, 0), null);

    public void OnPTokenStore() => JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.PTokenStore, onShow: static () =>
        UILobby.Current?.CurrentPage()?.Owner.Get<PTokenStoreUI>()?.Init(CommonStoreType.PTokenStore, MyPTokenInfosNew?.battlePassCoin ?? 0, -1, 1));

    /// <summary>
    /// Three previews take turns: season 7 leaves 1 and opens PTokenAwardPreview1, season 9 leaves
    /// 0 and opens PTokenAwardPreview.
    /// </summary>
    public void OnPTokenAwardPreview() => JumpModuleManager.Inst?.JumpModule((m_Season % 3) switch
    {
        0 => OpenModuleType.PTokenAwardPreview,
        1 => OpenModuleType.PTokenAwardPreview1,
        _ => OpenModuleType.PTokenAwardPreview2,
    });

    void RefreshSeason()
    {
        // Never negative, as the remainders taken from it choose a hue and a preview; without
        // player info it is 0.
        m_Season = Math.Max(PlayerInfo?.season ?? 0, 0);
        // Needs at least one hue, since a remainder by zero throws. With four of them, season 7
        // takes the one at index 3.
        Owner.Get<Backdrop>()!.Hue = m_Hues[m_Season % m_Hues.Length];
        m_NameLogic.Value = PlayerInfo?.seasonName ?? "";
        m_SeasonTxt.Value = StringUtility.Format(Localization.SeasonTxt, m_Season);
        m_TimerText.CountTo(Settings?.pTokenTime?.endDate ?? 0, write: static left => left > 0
            ? StringUtility.Format(Localization.MailRemainTime, UITimeText.GetFormatTime(left, "")) : Localization.ActivityTooLate);
        RefreshLevelUI();
        RefreshUIs();
    }

    /// <summary>A season ends with a day, and the next begins with no experience.</summary>
    void OnOverDay() => RefreshPTokenInfosNew(() => RefreshPlayerInfo(Opening.Guard(RefreshSeason)));

    void RefreshRedPoint()
    {
        m_TaskRedPoint.SetActive(HasPTokenTaskAward());
        m_AwardRedPoint.SetActive(HasPTokenLevelAward());
    }

    /// <summary>
    /// Hidden at the last level, where experience brings nothing more, and also when no row is
    /// found for the player's level.
    /// </summary>
    void RefreshAdvert() => m_Advert.SetActive(PTokenTaskAdUI.IsOffered && PTokenAwardTableInfoNew.MyLevelConfig() is { IsLast: false });
    void UpdateMysteryFirstTip() => m_FirstMysterboxTips.SetActive(PTokenMysteryBoxUI.IsWorthATip);
}
