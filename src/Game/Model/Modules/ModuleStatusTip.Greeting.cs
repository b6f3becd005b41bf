/*
 * Runs the greetings as a chain in which each step hands the next one on as a callback.
 * OnHttpRequestModuleStatus stores the states, lets Heed fill the fields below and then enters at
 * TryShowVipAward; the chain ends in OnFinish, which calls what RequestModuleStatus was given.
 * Popup and GoOnAfter open something and wait for it to close, while WaitsFor waits for a popup
 * that is already there. A step must call its successor on each path, or the later greetings and
 * the final callback are lost.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// What greets the player in the lobby, one thing after the other. Each step goes on when what it showed is closed, or at once when it showed nothing.
public partial class ModuleStatusTip
{
    /// <summary>
    /// Preference that remembers whether the gift has greeted for the current return.
    /// </summary>
    const string c_LuckyGiftShown = "BACK_FLOW_LUCKY_GIFT_SHOWED";

    /// <summary>
    /// Templates for Popup; a step whose template is null is passed over.
    /// </summary>
    public UIPopup? m_LevelRewardUI, m_SpecialRewardUI, m_QQNameOccupiedUI, m_BackFlowLetterUI, m_BackFlowLuckyGiftUI, m_UpdateRebateUI;
    public FriendInvitePanel? m_InvitePanelTemplate;

    /// <summary>The week's calendar has opened by itself since the login.</summary>
    public static bool m_HasLoginAwardPoped;

    /// <summary>The new grade for which the glory road has opened by itself. The servers tell of it until a match has counted.</summary>
    static int s_GreetedGrade;

    /// <summary>
    /// The copy that OnCreated makes of the template, null when there is none.
    /// </summary>
    [NonSerialized] public FriendInvitePanel? m_FriendInvitePanel;
    /// <summary>
    /// Held from RequestModuleStatus until OnFinish, which calls it once.
    /// </summary>
    [NonSerialized] public VoidCallback? m_OnFinished;
    /// <summary>
    /// ForgetGreetings sets these to 0 before Heed fills them from a new answer, so a greeting that
    /// the answer doesn't name isn't due.
    /// </summary>
    [NonSerialized] public int m_LevelBoxId, m_SpecialBoxId, m_RechargeStatus, m_MonthCardRechargeItemID, m_JackpotLoseSugarBean;
    [NonSerialized] public bool m_HasUpdateRebate, m_QQNameOccupied, m_HasNewGradeReward;

    /// <summary>Opens a page or popup and goes on when it is closed, or at once when nothing has opened.</summary>
    internal static void GoOnAfter(Action open, VoidCallback? next)
    {
        // Opening may show nothing, so the top element is compared before and after to learn
        // whether there is anything to wait for.
        UILobbyElement? before = Top();
        open();
        if (Top() is { } shown && shown != before) shown.OnCloseOnce += next;
        else next?.Invoke();
    }

    static UILobbyElement? Top() => UILobby.Current?.Top;

    static void Popup(bool due, UIPopup? template, VoidCallback next, Action<SceneObject>? fill = null)
    {
        if (!due || template == null) next();
        else GoOnAfter(() =>
        {
            // The data is filled in right after opening, before GoOnAfter starts waiting.
            if (UILobby.Current?.Open(template) is { } shown) fill?.Invoke(shown.Owner);
        }, next);
    }

    /// <summary>Waits for the current popup when it is this one.</summary>
    static bool WaitsFor<T>(VoidCallback next) where T : Component
    {
        // On false nothing was attached, so the caller has to go on itself.
        if (UILobby.Current?.CurrentPopup() is not { } popup || popup.Owner.Get<T>() == null) return false;
        popup.OnCloseOnce += next;
        return true;
    }

    public void TryShowVipAward()
    {
        // The panel needs the VIP info. When that isn't there it is fetched first, and the second
        // callback goes on without the panel.
        if (m_MonthCardRechargeItemID < 1 || LobbyHomeManager.Inst?.mMonthlyAwardBtn is not { } button) TryShowBackflowLetter();
        else if (MyVipInfo != null) button.ShowVipAwardPanel(m_MonthCardRechargeItemID, TryShowBackflowLetter);
        else GetMyVipInfo(() => button.ShowVipAwardPanel(m_MonthCardRechargeItemID, TryShowBackflowLetter), TryShowBackflowLetter);
    }

    public void TryShowBackflowLetter()
    {
        // The state's value is itself the number of days away that the letter shows; 0 means no
        // letter.
        int days = GetValue(ModuleType.BACKFLOW_ACTIVITY_NEW, 0);
        Popup(days >= 1, m_BackFlowLetterUI, TryBackFlowLuckyGift, shown =>
        {
            shown.Get<BackFlowLetterUI>()?.m_OfflineDayCount = days;
        });
    }

    public void TryBackFlowLuckyGift()
    {
        bool due = GetValue(ModuleType.BACKFLOW_ACTIVITY_GIFT, 0) > 0, shown = GetPrefValue(c_LuckyGiftShown);
        // At the next return the gift greets again.
        if (due != shown) SetPrefValue(c_LuckyGiftShown, due);
        // The variable still holds the value from before the write. At first due is true and shown
        // false, so the popup opens; next time both are true and it doesn't.
        Popup(due && !shown, m_BackFlowLuckyGiftUI, TryShowUpdateRebate);
    }

    public void TryShowUpdateRebate() => Popup(m_HasUpdateRebate, m_UpdateRebateUI, TryShowSpecialLevelBox);

    public void TryShowSpecialLevelBox() =>
        Popup(m_SpecialBoxId != 0, m_SpecialRewardUI, TryShowNewLevelBox, shown => shown.Get<SpecialRewardUI>()?.SetReward(m_SpecialBoxId));

    public void TryShowNewLevelBox() =>
        Popup(m_LevelBoxId != 0, m_LevelRewardUI, TryShowFirstRecharge, shown => shown.Get<LevelRewardUI>()?.SetReward(m_LevelBoxId));

    public void TryShowFirstRecharge() => LocalDataCenter.TryShowFirstRechargeUI(TryShowLoginAward);

    public void TryShowLoginAward()
    {
        // Opens nothing itself and only waits for a login award that is already on screen.
        if (!WaitsFor<LoginAwardUI>(TryShowLogin7DayAward)) TryShowLogin7DayAward();
    }

    /// <summary>A day of the week's calendar can be signed, or made up for.</summary>
    public bool HasLogin7DayAward => Settings is { is7DayLoginOpen: true } settings && PlayerInfo?.bestGrade > settings.award7DayLoginGrade
        && (GetRedPoint(ModuleType.SEVEN_DAY_SINGIN_TODAY, 0) || GetRedPoint(ModuleType.SEVEN_DAY_SINGIN_BAKK, 0))
        && UILobby.Current?.IsCurrentPage<MessLobbyMainUI>() != true;

    public void TryShowLogin7DayAward()
    {
        if (!m_HasLoginAwardPoped && UILobby.Current is { InHome: true } && HasLogin7DayAward
            && JumpModuleManager.ToGreetWith(OpenModuleType.Login7DayAward) is { } jump)
        {
            // Set before the jump, so that a second run of the chain doesn't open the calendar
            // again.
            m_HasLoginAwardPoped = true;
            jump.RequestAndJump(OpenModuleType.Login7DayAward, TryShowGradeRaward);
        }
        else if (!WaitsFor<Login7DayAwardUI>(TryShowGradeRaward)) TryShowGradeRaward();
    }

    public void TryShowGradeRaward()
    {
        int newGrade = GetValue(ModuleType.GLORY_REWARD, 0);
        // The grade already greeted blocks only the first reason; the automatic popup and the
        // season guide count regardless of it.
        bool due = m_HasNewGradeReward && newGrade != s_GreetedGrade || LocalDataCenter.NeedAutoPopupGradeInfoUI
            || NewPlayerGuideManager.NeedShow(GuideType.SeasonGradeGuide, null, 1);
        if (due && ResourcePrefabsManager.IsBuilt(OpenModuleType.GradeReward) && ResourcePrefabsManager.GetUIPage(OpenModuleType.GradeReward) is { } page)
        {
            // Remembered only when the page can open; otherwise a later run may still greet with
            // this grade.
            s_GreetedGrade = newGrade;
            GoOnAfter(() => UILobby.Current?.GoToPage(page), TryShowRealNameGuide);
        }
        else TryShowRealNameGuide();
    }

    public void TryShowRealNameGuide()
    {
        if (WaitsFor<RealNameRegisterGuidUI>(TryShowBuyMonthCard)) return;
        // Passed over when the icon is hidden, the grade is too low or an unregistered player's
        // time limit has run out. With a limit of 1000 and an offset of 30, that is so at 1031.
        if (Settings is not { isHideNameRegisterIcon: false } settings || PlayerInfo is not { } player || player.bestGrade < settings.realNameRegisterLevel
            || settings is { isNeedNameRegister: true, nameRegisterTime: >= 1 } && !player.isRealName
                && UtcTimeStamp.Now > settings.nameRegisterTime + ServerOverDayTimeStampRandomOffest)
        {
            TryShowBuyMonthCard();
            return;
        }
        // Whether an award is waiting decides below, so its state is fetched first.
        RefreshRealNameAwardInfos(() =>
        {
            // Registered players are asked too while their award has state 1. A frequency of 0
            // limits the guide to once a day.
            bool due = !settings.useRigorousRealName && (!player.isRealName || RealNameAward?.receiveSt == 1)
                && (settings.realNamePopFrequence != 0 || !RealNameRegisterGuidUI.WasShownToday);
            if (due) Confirm(ConfirmType.RealNameGuideUI, 0, TryShowBuyMonthCard);
            else TryShowBuyMonthCard();
        }, TryShowBuyMonthCard);
    }

    /// <summary>The popup calls back itself; only when none has opened there is nobody to do it.</summary>
    static void Confirm(ConfirmType type, object data, VoidCallback next)
    {
        // Emptied before it is called, so the chain goes on once even if both the dialog and the
        // check below call GoOn.
        VoidCallback? goOn = next;
        UILobbyElement? before = Top();
        ConfirmCtrl.Inst?.ShowConfirmUI(type, data, GoOn, GoOn);
        if (Top() == before) GoOn();

        void GoOn()
        {
            VoidCallback? once = goOn;
            goOn = null;
            once?.Invoke();
        }
    }

    public void TryShowBuyMonthCard()
    {
        if (LobbyHomeManager.Inst?.mMonthlyAwardBtn is { } button) button.TryTriggerPlay(TryShowFlyCoin);
        else TryShowFlyCoin();
    }

    /// <summary>Coins won in a match fly to the player's money.</summary>
    public void TryShowFlyCoin()
    {
        if (m_MoneyItem == null)
        {
            TryShowQQNameOccupied();
            return;
        }
        // Set before the flight starts, so that its end can't be missed.
        m_MoneyItem.OnCoinFlyEffEnd = TryShowQQNameOccupied;
        m_MoneyItem.TryCoinFly();
    }

    public void TryShowQQNameOccupied()
    {
        // Happens even if the popup has no template.
        if (m_QQNameOccupied) ChangeAccountNameButton.SetOldPlayer();
        Popup(m_QQNameOccupied, m_QQNameOccupiedUI, TryRefreshGift);
    }

    /// <summary>
    /// Both outcomes lead to the same next step.
    /// </summary>
    public void TryRefreshGift() => CheckDirectionalGift(DirectionalGiftEnum.Login, TryShowOfficialCompetitionResult, TryShowOfficialCompetitionResult);

    public void TryShowOfficialCompetitionResult() => OfficialCompetitionUI.TryGetAward(OnFinish, OnFinish);

    public void OnFinish()
    {
        StartPollingQuery();
        VoidCallback? finished = m_OnFinished;
        // Emptied before the call, because the callback may request the states again and store a
        // new one, which must survive.
        m_OnFinished = null;
        finished?.Invoke();
        // Suspended loads resume only 2.6 seconds after the greetings are over.
        if (ResourcePrefabsManager.SuspendList.Count > 0) this.After(2.6f, RecoveryLoadAsync);
    }

    public void StartPollingQuery() => m_FriendInvitePanel?.StartPollingQuery();
    public void RecoveryLoadAsync() => ResourcePrefabsManager.RecoveryLoadAsync();
}
