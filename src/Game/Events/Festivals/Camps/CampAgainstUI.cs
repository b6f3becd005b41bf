/*
 * Draws the main page of the contest from the static m_BaseInfo and m_OtherInfo. OnEnterUI listens
 * to m_OnRefresh, fetches both answers and then polls the camps' totals; each raise of m_OnRefresh
 * leads to UpdateContent, which sets all parts of the page anew. It also asks a player without a
 * camp to choose one and drives the guide. While IsCharging holds, fetched totals are kept out,
 * since the charges are being counted locally.
 */
using GameMessages;

namespace Game;

/// <summary>Red against blue: the totals of both camps, the player's part in it, and what there is to win.</summary>
public partial class CampAgainstUI : UIEventListener, IExample
{
    const int c_RefreshSeconds = 5, c_HoldHintFrom = 10;

    /// <summary>What stands in the place of the button that charges.</summary>
    public enum Charging { Empty, Ready, Over }

    public UIPopup m_ChooseUI, m_ChargeUI, m_RankAwardUI, m_AllRanksUI;
    public CampAgainstEffect m_Effect;
    public CampAgainstGuideMaskUI m_Guide;
    public UIABBar m_ABBar;

    /// <summary>Each shows the player's camp.</summary>
    public UIState<Camp>[] m_BlueRedState;

    /// <summary>What stands on the side of the player's camp, and the ground behind it, which is mirrored.</summary>
    public SceneObject[] m_TeamPositions;
    public SceneObject m_TeamBackground;
    public Hero m_RedHero, m_BlueHero;

    public SceneObject m_MyAwardsBlock, m_MyFigures, m_WinBlock, m_MyAwards, m_WinAwards, m_GetEnergy, m_HoldHint, m_RedPoint;
    public CampMyAwardItem m_MyAward;
    public Image m_MyProgress;
    public DropItemUI m_WinAward;
    public UIStateItem m_WinAwardState, m_RankAwardState;
    public UIState<Charging> m_EnergyState;
    public UIState<Camp> m_WinState;
    public Text m_EnergyText, m_ContributeText, m_RankText, m_TimeText, m_CountDown;

    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref m_OnRefresh, UpdateContent);
        Opening.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, SetRedPoint);
        // A new day renews the purchases and the tasks, and the last one brings the awards. Who is charging fetches all afterwards.
        Opening.Listen(ref OverDayChecker.OnOverDay, () =>
        {
            if (!IsCharging) RefreshAllInfo();
        });
        RefreshAllInfo();
        // In silence: a wait would take the release of the button that is held.
        Opening.Poll(c_RefreshSeconds, c_RefreshSeconds, static () => new HttpRequestCampAgainstActivitiy2(), answer =>
        {
            // The answer was asked for before some of the charges shown by now, so taking it could
            // make the totals jump back. It is dropped, and the end of the charging fetches all.
            if (IsCharging) return;
            m_OtherInfo = answer;
            m_OnRefresh.Raise();
        });
        LocalPlayerDatabase.ReportClickEvent("105");
    }

    /// <summary>
    /// Besides redrawing, this gives AskForCamp another chance, which it lacks while another screen
    /// lies on top.
    /// </summary>
    public override void OnComeBackUI() => m_OnRefresh.Raise();

    public override void OnExitUI()
    {
        StopHolding();
        m_EnergyQueue.Clear();
        // If this stayed true, ChargeEnergySuccess would take the playback for running at the next
        // visit and never start it.
        m_IsShowingCharges = false;
        ModuleStatusTip.Inst?.RefreshStatus();
    }

    public void OnGetEnergyClick()
    {
        // Until the guide is done or skipped, the button does nothing.
        if (m_ChooseGuideStart) return;
        UILobby.Show<DivinationTaskUI>(m_ChargeUI.Owner)?.m_OnTaskExitCall = static () => RefreshAllInfo();
    }

    public void GetWinAwards() => ClaimAward(Opening, AwardType.Win);
    public void RankAward() => UILobby.Current?.Popup(m_RankAwardUI);
    public void AllRanks(int tab) => UILobby.Current?.Popup(m_AllRanksUI, tab);

    protected override void OnCreated()
    {
        // The flag is static and could outlive the page; a new page starts without a guide.
        m_ChooseGuideStart = false;
        EventTriggerListener presses = EventTriggerListener.Get(m_ChargeButton);
        (presses.onDown, presses.onUp) = (OnChargeEnergyDown, OnChargeEnergyUp);
    }

    void UpdateContent()
    {
        // Nothing is drawn until both answers are there. The raise that comes with the second one
        // fills the page.
        if (m_BaseInfo is not { } mine || m_OtherInfo is not { } contest) return;
        // The popup waits, and AskForCamp checks again by then, as the camp or the topmost screen
        // may have changed.
        if (MyCamp == Camp.NONE && IsRunning) this.DrawSoon(AskForCamp);
        if (m_ChooseGuideStart) m_Guide.CheckGuide();
        SetCamp();
        SetAwards(mine, contest);
        SetEnergy(mine, contest);
        SetTime(mine, contest);
        // A value of 255 leaves the point dark and 256 lights it. Without a ModuleStatusTip the
        // comparison is false, and it stays dark.
        SetRedPoint();
        // A rank of 0 stands for not being ranked and shows as text.
        m_RankText.Value = StringUtility.Format(Localization.MyRanksFormat, contest.myRank == 0 ? Localization.NotInRank : contest.myRank);
        m_WinState.State = Winner;
        (m_RedHero.Mood, m_BlueHero.Mood) = (MoodOf(Camp.RED), MoodOf(Camp.BLUE));
        // After the decision the block stays for the winning camp and goes for the other.
        m_WinBlock.SetActive(Winner == Camp.NONE || Winner == MyCamp);
        m_Effect.UpdateContent();
        // With no energy left, holding sends no more requests, and a guide that waits at Charge
        // may close. A myEnergy of 1 ends the method before that.
        if (mine.myEnergy >= 1) return;
        Opening.Cancel(ContinueChargeEnergy);
        m_Guide.CheckNextStep();
    }

    static Hero.Expression MoodOf(Camp camp) =>
        Winner == Camp.NONE ? Hero.Expression.Smile : Winner == camp ? Hero.Expression.Cheer : Hero.Expression.Sad;

    void AskForCamp()
    {
        if (MyCamp == Camp.NONE && IsOnTop) UILobby.Current?.Popup(m_ChooseUI);
    }

    /// <summary>Red has the left side, blue the right.</summary>
    void SetCamp()
    {
        bool isRed = MyCamp == Camp.RED;
        float side = isRed ? -1 : 1;
        foreach (UIState<Camp> look in m_BlueRedState) look.State = MyCamp;
        foreach (SceneObject thing in m_TeamPositions)
        {
            thing.SetActive(MyCamp != Camp.NONE);
            // The absolute value keeps repeated refreshes from flipping the side: 120 becomes -120
            // for red, and stays -120 the next time.
            thing.AnchoredPosition = thing.AnchoredPosition with { X = side * Math.Abs(thing.AnchoredPosition.X) };
        }
        m_TeamBackground.Scale = new(side, 1, 1);
        // The two places are assigned from left to right, so for red the figures go to the last
        // place after the awards did. For blue the awards take place 0 and the figures 1. With
        // five children, last is 4.
        int last = m_MyFigures.Parent!.Children.Count - 1;
        (m_MyAwardsBlock.SiblingIndex, m_MyFigures.SiblingIndex) = isRed ? (last, last) : (0, 1);
    }

    void SetAwards(HttpResponseCampAgainstActivity mine, HttpResponseCampAgainstActivity2 contest)
    {
        m_WinAwards.Fill(m_WinAward, mine.winAwards);
        m_MyAwards.Fill(m_MyAward, mine.myAwards, static (step, award) => step.SetInfo(award));
        // The bar is measured against the targets of the player's awards, which are handed over in
        // the order of the answer.
        m_MyProgress.FillAmount = LadderStep.Progress([.. (mine.myAwards ?? []).Select(static award => award.targetProg)], contest.myContribute);
        (m_WinAwardState.State, m_RankAwardState.State) = (mine.winAwardsStat, mine.rankAwardsStat);
    }

    void SetEnergy(HttpResponseCampAgainstActivity mine, HttpResponseCampAgainstActivity2 contest)
    {
        m_ABBar.SetProgress(contest.redEnergy, contest.blueEnergy);
        m_EnergyText.Value = StringUtility.Format(Localization.HoldToCharge, mine.myEnergy);
        // The end comes first: energy left over after the contest shows Over, not Ready.
        m_EnergyState.State = !IsRunning ? Charging.Over : mine.myEnergy > 0 ? Charging.Ready : Charging.Empty;
        m_GetEnergy.SetActive(IsRunning);
        m_HoldHint.SetActive(IsRunning && mine.myEnergy >= c_HoldHintFrom);
        m_ContributeText.Value = StringUtility.Format(Localization.MyContributeFormat, contest.myContribute);
    }

    void SetTime(HttpResponseCampAgainstActivity mine, HttpResponseCampAgainstActivity2 contest)
    {
        m_TimeText.Value = Localization.ActivityTimeFormat + mine.paticipateTime.Days();
        // Once the end has passed, no callback is given. Otherwise OnTimeOver would fetch, the
        // answers would redraw, and the redraw could call it again.
        m_CountDown.CountTo(contest.endTS, UtcTimeStamp.Now < contest.endTS ? OnTimeOver : null,
            static left => left > 0 ? UITimeText.GetFormatTime(left, "") : Localization.CountDownEndTips);
    }

    void OnTimeOver()
    {
        // A button still held at the end would go on asking; the fetch then brings the result, if
        // the servers have it.
        StopHolding();
        RefreshAllInfo();
    }

    /// <summary>The bits of the module's state above its lowest byte tell of tasks.</summary>
    void SetRedPoint() => m_RedPoint.SetActive(ModuleStatusTip.Inst?.GetValue(ModuleType.CAMP_AGAINST_ACTIVITY, 0) >> 8 > 0);

    IEnumerable<ExampleState> IExample.States =>
    [
        new("decided", static () => { }, "CampAgainst:2"),
        new("guide", static () =>
        {
            (m_BaseInfo!.myCamp, m_ChooseGuideStart) = ((int)Camp.BLUE, true);
            // UpdateContent finds the flag set and starts the guide with the made-up camp.
            m_OnRefresh.Raise();
        }) { MadeUp = true },
    ];
}
