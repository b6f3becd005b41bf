/*
 * Holds together the page of the earlier pass: the award and task tabs, the level with its bar,
 * and the red points. Data events lead to RefreshUIs, which redraws both tabs. Gained experience
 * takes another way: AddExpChangeQueue stores it, OnFrame plays a burst for each gain, and
 * ShowExpChange then books the sum and moves the bar. Leaving the page books what is still queued
 * without the show.
 */
using System.Collections;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The page of the earlier season pass. It closes itself while the newer one is in use.</summary>
public partial class PTokenPanel : UIEventListener, IExample
{
    public const string FristKey = "FristUsePTokenPanel";

    const int c_AwardTab = 0, c_TaskTab = 1;
    const float c_FlyGap = .3f, c_BarDelay = .8f, c_LevelUpSeconds = .5f;

    /// <summary>Lengths of the bar a second: on to a new level, back from it, and within one.</summary>
    const float c_ToFull = 6, c_Drain = 2.4f, c_Within = 3;

    [PerLogin] static PTokenExpQueue ExpChangeQueue = new();
    /// <summary>
    /// Bursts still to be played. It is static like the queue, so gains added while the page is
    /// closed are shown once it runs.
    /// </summary>
    [PerLogin] static int s_FliesWaiting;
    [PerLogin] static bool m_ExpirePrompt = true;

    public PTokenAwardPanel m_AwardPage;
    public PTokenTaskPanel m_TaskPage;
    public UITabPage m_UITabPage;
    public Text m_LevelTxt, m_ExpLabel, m_TimerText;
    public Image m_ExpProgress;
    public SceneObject m_AwardRedPoint, m_TaskRedPoint, m_WeekTaskRedPoint, m_ChallengeTaskRedPoint, m_BatchReceiveBtn;

    /// <summary>Where experience lands, its burst there, and that of a new level.</summary>
    public SceneObject m_ExperienceBar, m_ExpFlyAnimation, m_LevelUpAnimation;
    public AudioItem m_Diamond;
    public UIPage m_GuidePage, m_AllAwards;
    public UIPopup m_ExpirePromptUI;

    /// <summary>
    /// The first is set during the gap after a burst, the second while ShowExpChange has the level
    /// text and the bar to itself.
    /// </summary>
    bool m_ExpFly, m_ExpChange;

    /// <summary>The page is shown alone, to be looked at.</summary>
    bool m_Exhibited;

    string IExample.Event => "EarlierPass";

    IEnumerable<ExampleState> IExample.States =>
    [
        new("tasks", OnGoToTask),
        new("challenges", () =>
        {
            OnGoToTask();
            m_TaskPage.ShowChallenges(true);
        }),
    ];

    /// <summary>Each gain has its own burst, and the bar shows them together.</summary>
    public static void AddExpChangeQueue(int exp)
    {
        s_FliesWaiting++;
        ExpChangeQueue.Add(exp);
    }

    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref OnPTokenInfosChanged, RefreshUIs);
        Opening.Listen(ref OverDayChecker.OnOverDay, static () => RefreshPTokenInfos());
        Opening.Listen(ref OnPTokenRedPointChanged, RefreshRedPoint);
        Opening.Listen(ref OnPTokenExpChanged, RefreshRedPoint);
        m_TimerText.CountTo(Settings?.pTokenTime?.endDate ?? 0, write: static left => left > 0
            ? StringUtility.Format(Localization.MailRemainTime, UITimeText.GetFormatTime(left, "")) : Localization.ActivityTooLate);
        RefreshUIs();
        // The task tab comes first only if a task waits and no level award does; in every other
        // case the page opens on the awards.
        bool tasks = HasTaskReward() && !HasLevelAward();
        m_UITabPage.SetSelectedTabIndex(tasks ? c_TaskTab : c_AwardTab);
        m_TaskPage.ShowChallenges(tasks && !HasWeekTaskReward());
        this.DrawSoon(Greet);
    }

    public override void OnComeBackUI() => RefreshLevelUI();
    public override void OnExitUI() => OnLeave();

    public override void OnLeave()
    {
        m_LevelUpAnimation.SetActive(false);
        // An empty queue raises no event. Otherwise the experience is booked here, as the
        // animation that would have done it ends with the page.
        if (ExpChangeQueue.IsEmpty) return;
        ExpChangeQueue.Take();
        OnPTokenExpChanged.Raise();
    }

    public void RefreshUIs()
    {
        RefreshLevelUI();
        RefreshRedPoint();
        m_AwardPage.RefreshUI();
        m_TaskPage.RefreshUI();
    }

    public void OnGoToTask() => m_UITabPage.SetSelectedTabIndex(c_TaskTab);
    public void ShowGuide() => UILobby.Current?.Open(m_GuidePage);
    public void ShowAllAwards() => UILobby.Current?.Open(m_AllAwards);

    protected override void OnFrame()
    {
        // One burst at a time, .3 seconds apart. With three gains they start at about 0, .3 and .6
        // seconds.
        if (s_FliesWaiting > 0 && !m_ExpFly)
        {
            (m_ExpFly, s_FliesWaiting) = (true, s_FliesWaiting - 1);
            SoundManager.PlayOnce(m_Diamond);
            m_ExpFlyAnimation.Copy(m_ExperienceBar);
            this.WhileShown().After(c_FlyGap, () => m_ExpFly = false);
        }
        // The bar waits until at most one burst is left, so of three gains it sets out with the
        // second burst and takes the whole queue in one go.
        if (s_FliesWaiting <= 1 && !m_ExpChange && !ExpChangeQueue.IsEmpty) this.StartRoutine(ShowExpChange());
    }

    /// <summary>
    /// A timer or routine cut short by hiding the page does not lower its own flag, and a flag left
    /// up would block all later bursts or bar moves.
    /// </summary>
    protected override void OnDisabled() => m_ExpFly = m_ExpChange = false;

    /// <summary>Opens what greets the player, before the page's first frame is seen.</summary>
    void Greet()
    {
        if (m_Exhibited) return;
        // At most one greeting for each opening: closing comes first, then the guide on the first
        // visit, and only then the warning of the season's end, which otherwise waits for a later
        // opening.
        if (!PTokenIcon.IsOpen()) Owner.Get<UIPage>()!.GoBack();
        else if (!GetPrefValue(FristKey))
        {
            SetPrefValue(FristKey, true);
            ShowGuide();
        }
        else if (m_ExpirePrompt && PTokenExpirePrompt is { state: true })
        {
            m_ExpirePrompt = false;
            UILobby.Current?.Popup(m_ExpirePromptUI);
        }
    }

    void RefreshLevelUI()
    {
        // While the bar is being animated neither text nor bar is touched here; ShowExpChange
        // writes both at its end.
        if (!m_ExpChange) m_ExpProgress.FillAmount = WriteLevel();
    }

    /// <summary>Answers how full the bar is to be.</summary>
    float WriteLevel()
    {
        m_LevelTxt.Value = NumberText.Of(PTokenAwardTableInfo.MyLevel());
        if (PTokenAwardTableInfo.MyLevelConfig() is not { Exp: > 0 } row)
        {
            m_ExpLabel.Value = Localization.MaxLvl;
            return 1;
        }
        // Experience counts from the start of the level. With MinExp 200, Exp 300 and 250 owned,
        // the label gets 50 and 100 and the bar is half full.
        int current = (PlayerInfo?.pTokenExp ?? 0) - row.MinExp, span = row.Exp - row.MinExp;
        m_ExpLabel.Value = StringUtility.Format(Localization.PTokenExpStr, current, span);
        // Max keeps a level without width from dividing by zero.
        return Math.Clamp((float)current / Math.Max(span, 1), 0, 1);
    }

    void RefreshRedPoint()
    {
        m_TaskRedPoint.SetActive(MyPTokenInfos != null && HasTaskReward());
        m_WeekTaskRedPoint.SetActive(HasWeekTaskReward());
        m_ChallengeTaskRedPoint.SetActive(HasChallengeTaskReward());
        m_AwardRedPoint.SetActive(HasLevelAward());
        // Needs the setting as well as an award that is due.
        m_BatchReceiveBtn.SetActive(Settings?.pTokenAllAwardReceive == true && HasLevelAward());
    }

    IEnumerator ShowExpChange()
    {
        m_ExpChange = true;
        // Must be read before the queue is taken, which raises the experience; afterwards the rise
        // in level could not be seen.
        int before = PTokenAwardTableInfo.MyLevel();
        ExpChangeQueue.Take();
        OnPTokenExpChanged.Raise();
        yield return Wait.Seconds(c_BarDelay);
        // However many levels were gained, the bar fills and drains once. The text below then
        // names the level reached.
        if (PTokenAwardTableInfo.MyLevel() > before)
        {
            yield return MoveBar(1, c_ToFull);
            m_LevelUpAnimation.SetActive(true);
            yield return Wait.Seconds(c_LevelUpSeconds);
            yield return MoveBar(0, c_Drain);
            yield return Wait.Seconds(c_LevelUpSeconds);
            m_LevelUpAnimation.SetActive(false);
        }
        // WriteLevel runs before the bar moves, so the new level and numbers are readable during
        // the last stretch.
        yield return MoveBar(WriteLevel(), c_Within);
        m_ExpChange = false;
    }

    IEnumerator MoveBar(float end, float pace)
    {
        // Runs until what is left fits in one frame's step, then the exact end is set, so the bar
        // neither overshoots nor trembles. At a pace of 3 and 60 frames a second a step is .05, so
        // half the bar takes about ten frames.
        for (float left; Math.Abs(left = end - m_ExpProgress.FillAmount) > pace * Clock.Delta;)
        {
            m_ExpProgress.FillAmount += Math.Sign(left) * pace * Clock.Delta;
            yield return null;
        }
        m_ExpProgress.FillAmount = end;
    }

    void IExample.ShowExample()
    {
        // Set before the deferred Greet runs, which would otherwise close the page or open
        // something over it.
        m_Exhibited = true;
        RefreshPTokenInfos();
    }
}
