/*
 * Drives the lobby's entry to the earlier pass. The season, the notice period and the player's
 * grade decide which card is shown and where a press leads. RefreshTaskUI asks the server for the
 * card while the season runs and is unlocked, and otherwise decides by itself. Apart from that the
 * icon counts medals: OnRefreshDailyMedalInfo plans the steps, and SetState alone writes the
 * shared DailyMedalNum and draws it. IsOpen and CheckOpen guard the actions of the other pages of
 * this pass.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby's card of the earlier season pass: the day's medals, or between two seasons the way to the forecast.</summary>
public class PTokenIcon : Component, IExample
{
    const float c_FirstMedal = 3, c_MedalGap = .4f, c_SecondsAMedal = 1.5f;

    /// <summary>The warning of the season's end is still to be asked for.</summary>
    [PerLogin] public static bool m_ExpirePrompt = true;

    /// <summary>How many medals the icon shows.</summary>
    [PerLogin] public static int DailyMedalNum = -1;

    public int m_maxMedals = PTokenIconNew.MedalTotal;

    /// <summary>Without the pass, with it, and between two seasons.</summary>
    public enum Card { Free, Paid, Notice }

    public UIState<Card> m_StateUI;

    /// <summary>Of awards and tasks, and of the gift between two seasons.</summary>
    public SceneObject m_RedPoint, m_RedPoint2;

    /// <summary>Holds the count of the medals.</summary>
    public SceneObject m_TaskBg, m_EffFullFx, m_DailyMedalsFx, m_ExpirePromptTips;
    public Image m_progressImage;
    public Text m_ProcessText, m_ExpirePromptLabel;
    public UIPopup m_PTokenForecastUI;

    static bool InSeason => IsDuringActivity(Settings?.pTokenTime);
    static bool InNotice => IsDuringActivity(Settings?.pTokenNoticeTime);
    /// <summary>
    /// If the player or the settings are missing, the comparison with null is false and the pass
    /// counts as locked.
    /// </summary>
    static bool IsUnlocked => PlayerInfo?.bestGrade >= Settings?.pTokenGrade;

    string IExample.Event => "EarlierPass";

    IEnumerable<ExampleState> IExample.States =>
    [
        new("between", () =>
        {
            Settings!.pTokenTime = new();
            RefreshTaskUI();
        }) { MadeUp = true },
    ];

    /// <summary>Never, as long as the newer pass is in use.</summary>
    public static bool IsOpen() => !PTokenPanelNew.IsNewPToken && PlayerInfo != null && InSeason;

    /// <summary>Whether it is open; if not, a tip says so.</summary>
    public static bool CheckOpen()
    {
        if (!IsOpen()) UILobby.Current?.ShowTips(Localization.ActivityTooLate);
        return IsOpen();
    }

    protected override void OnEnabled()
    {
        UIScope shown = this.WhileShown();
        shown.Listen(ref OverDayChecker.OnOverDay, () => m_ExpirePromptTips.SetActive(false));
        shown.Listen(ref OnPTokenRedPointChanged, RefreshRedPoint);
        shown.Listen(ref OnDailyMedalChanged, OnRefreshDailyMedalInfo);
        shown.Listen(ResourcePrefabsManager.m_LoadCompleteRefresh, LoadCompleteRefresh);
        // The listeners above are needed between seasons too, for the red point of the gift; only
        // the medals are left out here.
        if (!InSeason || !IsUnlocked) return;
        // Draws the last known count at once, so the icon is not blank or out of date while the
        // day's data is asked for.
        SetState(DailyMedalNum);
        RefreshDailyMedalInfo();
    }

    public void OnButtonClick()
    {
        m_ExpirePromptTips.SetActive(false);
        if (!IsUnlocked)
        {
            UILobby.Current?.ShowTips(StringUtility.Format(Localization.PtokenGradeUnlock, LocalDataCenter.GetGradeString(Settings?.pTokenGrade ?? 0)));
            return;
        }
        // A running season goes before the notice period if both apply. With neither, the press
        // only refreshes the card.
        if (InSeason) JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.PTokenPanel);
        else if (InNotice) UILobby.Current?.Popup(m_PTokenForecastUI);
        RefreshTaskUI();
    }

    public void RefreshTaskUI()
    {
        if (PlayerInfo == null) return;
        if (InSeason && IsUnlocked)
        {
            this.WhileShown().SendNoWait(new HttpRequestLobbyPromptTask(), ShowPrompt);
            return;
        }
        // A season that runs but is still locked for the player also ends here, and shows the free
        // card without medals.
        m_StateUI.State = !InSeason && InNotice ? Card.Notice : Card.Free;
        m_TaskBg.SetActive(false);
        RefreshRedPoint();
    }

    public void RefreshRedPoint()
    {
        bool notice = !InSeason && InNotice;
        m_RedPoint.SetActive(InSeason && IsUnlocked && (PTokenPanel.HasLevelAward() || PTokenPanel.HasTaskReward()));
        m_RedPoint2.SetActive(notice && BRWaitingPeriodReward is { hasReward: true });
        // Asks only while the answer is missing. Once it is stored, later refreshes use it and
        // send nothing more.
        if (notice && BRWaitingPeriodReward == null) PTokenForecastUI.Fetch(this.WhileShown(), () => m_RedPoint2.SetActive(BRWaitingPeriodReward!.hasReward));
    }

    void LoadCompleteRefresh(OpenModuleType type)
    {
        if (type == OpenModuleType.PTokenPanel) RefreshTaskUI();
    }

    void ShowPrompt(HttpResponseLobbyPromptTask prompt)
    {
        m_StateUI.State = prompt.isPayers ? Card.Paid : Card.Free;
        m_RedPoint.SetActive(prompt.hasReward);
        if (!m_ExpirePrompt) return;
        // Lowered before the request is sent, so that a second prompt arriving meanwhile does not
        // ask again in this login.
        m_ExpirePrompt = false;
        RefreshPTokenExpirePrompt(this.WhileShown().Guard(() =>
        {
            m_ExpirePromptTips.SetActive(PTokenExpirePrompt!.state);
            m_ExpirePromptLabel.Value = StringUtility.Format(Localization.PTokenExpirePrompt, PTokenExpirePrompt.day);
        }));
    }

    /// <summary>The medals of the last match are counted up one by one, where the player sees it.</summary>
    void OnRefreshDailyMedalInfo()
    {
        UIScope counting = this.RenewScope();
        int won = GameRuntimeMP.DailyMedalCups.Count;
        // No counting without new medals, after the day's reward was taken, with a full bar, or
        // while something covers the lobby. The final number is then set at once.
        if (won == 0 || DailyMedalsInfo is not { hadReceive: false } || DailyMedalNum >= m_maxMedals || UILobby.Current?.Top != null)
        {
            SetDailyMedalState();
            return;
        }
        // Three medals are counted at 3, 3.4 and 3.8 seconds, and the final state is set at 3 *
        // 1.5 + 1 = 5.5 seconds.
        for (int i = 0; i < won; i++) counting.After(c_FirstMedal + i * c_MedalGap, UpdateDailyMedalNum);
        counting.After(won * c_SecondsAMedal + 1, SetDailyMedalState);
    }

    void UpdateDailyMedalNum()
    {
        m_DailyMedalsFx.Copy(m_TaskBg);
        SetState(DailyMedalNum + 1);
    }

    /// <summary>
    /// The largest int stands for as many as there are, since SetState cuts it down to the day's
    /// number.
    /// </summary>
    void SetDailyMedalState() => SetState(int.MaxValue);

    void SetState(int count)
    {
        m_TaskBg.SetActive(DailyMedalsInfo is { hadReceive: false });
        if (DailyMedalsInfo is not { } day) return;
        // The inner clamp keeps the day's number within the bar, the outer one keeps the count
        // within that number. With a maximum of 10 and 12 medals in the data, a count of 4 stays 4
        // and int.MaxValue becomes 10.
        DailyMedalNum = Math.Clamp(count, 0, Math.Clamp(day.dailyMedalNum, 0, m_maxMedals));
        // Without the cast this would be a division of integers, and the bar would stay empty
        // until it is full.
        m_progressImage.FillAmount = (float)DailyMedalNum / m_maxMedals;
        m_ProcessText.Value = DailyMedalNum < m_maxMedals ? $"{DailyMedalNum}/{m_maxMedals}" : Localization.TipsCanRecevie;
        m_EffFullFx.SetActive(DailyMedalNum == m_maxMedals);
    }

    void IExample.ShowExample() => RefreshTaskUI();
}
