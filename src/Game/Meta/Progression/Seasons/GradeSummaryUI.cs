using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The scene at a season's end: the old grade turns into a chest, and after the chest the new season's grade appears.</summary>
public class GradeSummaryUI : UIEventListener, IExample
{
    /// <summary>Which table of grades the ended season had, and which the new one has.</summary>
    public enum GradeChangeType { NEW_TO_NEW, OLD_TO_NEW, OLD_TO_OLD }

    [Serializable]
    public class StepParam
    {
        /// <summary>Seconds until the next step; at 0 the scene waits.</summary>
        public float nextDelay;
        public Signal action = new();
    }

    const float c_MoveSeconds = .6f;
    const int c_NewGradeStep = 3;

    public StepParam[] m_StepParams;
    public SceneObject m_OldGradeItem, m_NewGradeItem;
    public BoxSprite m_Box;
    public BoxOpenUI m_BoxOpenUI;
    public SceneObject m_OpenBoxButton, m_OpenNewSeasonButton;
    public SceneObject? m_ShareButton;
    public Text m_EvaluationTxt;
    public Text? m_BubbleTxt;
    public SceneObject m_OldGradeEffect, m_OldGradeUpEffect, m_FlyEffect;
    public SharePreviewInfo.ShareType mShareType;

    protected int lastGrade, newGrade, boxID;
    HttpResponseGradeSummary? m_Summary;
    int m_CurrentStep;

    protected virtual BoxType ChestType => BoxType.GradeSummary;

    /// <summary>A season without a number is called by its month, which is the last one unless the servers name another.</summary>
    public static string SeasonName(HttpResponseGradeSummary summary)
    {
        if (summary.currentSeasonID >= 1) return StringUtility.Format(Localization.SeasonShortForm, summary.currentSeasonID);
        DateTime date = summary.currentSummaryTimeStamp >= 1 ? UtcTimeStamp.GetDate(summary.currentSummaryTimeStamp) : UtcTimeStamp.NowDateTime.AddMonths(-1);
        return $"{date.Year}{Localization.Year}{date.Month}{Localization.Month}";
    }

    public override void OnEnterUI(int param)
    {
        foreach (SceneObject? later in new[] { m_OpenBoxButton, m_OldGradeUpEffect, m_ShareButton, m_OpenNewSeasonButton }) later?.SetActive(false);
        if (GradeSummaryInfo != null) Initialize();
        else RefreshGradeSummary(Opening.Guard(Initialize));
        // What the login brought still had the old season's grade.
        RefreshPlayerInfo();
    }

    public override void OnExitUI() => m_Summary = null;

    public virtual void NextStep()
    {
        Opening.Cancel(NextStep);
        if (m_CurrentStep >= m_StepParams.Length || ++m_CurrentStep == m_StepParams.Length) return;
        StepParam step = m_StepParams[m_CurrentStep];
        step.action.Raise();
        m_BubbleTxt?.Value = WordsOf(m_CurrentStep);
        if (m_CurrentStep == c_NewGradeStep) AnnounceNewGrade();
        if (step.nextDelay > 0) Opening.After(step.nextDelay, NextStep);
    }

    /// <summary>The old badge makes way for the chest.</summary>
    public virtual void AnimateShowBoxButton()
    {
        m_OldGradeItem.MoveTo(m_FlyEffect.AnchoredPosition, c_MoveSeconds).Ease(Ease.OutBack);
        m_OldGradeItem.ScaleTo(.6f, c_MoveSeconds);
        m_OldGradeEffect.SetActive(false);
        m_FlyEffect.SetActive(false);
        Opening.After(c_MoveSeconds, CompleteMoving);
    }

    /// <summary>When the request fails, the scene stays where it is and the button comes back.</summary>
    public virtual void OnOpenClicked()
    {
        m_OpenBoxButton.SetActive(false);
        BoxOpenUI.OpenBoxByTypeID(m_BoxOpenUI, boxID, ChestType, Opening.Guard(() =>
        {
            OnChestOpened();
            NextStep();
        }), Opening.Guard(() =>
        {
            EnableBoxButton();
            Hold(false);
        }));
    }

    public void EnableShareButton()
    {
        if (EnableSharing && lastGrade >= 0)
        {
            m_ShareButton?.SetActive(true);
            SetShareInfo();
        }
        m_OpenNewSeasonButton.SetActive(true);
    }

    public virtual void OnOpenNewSeason() => Owner.Get<UIPage>()?.GoBack();

    protected virtual void Initialize()
    {
        m_Summary ??= GradeSummaryInfo!;
        (lastGrade, newGrade, boxID) = (m_Summary.lastGrade, m_Summary.newGrade, m_Summary.boxID);
        if (Enum.IsDefined((GradeChangeType)m_Summary.gradeChangeType)) Settings?.isNewGrade = m_Summary.gradeChangeType != (int)GradeChangeType.OLD_TO_OLD;
        WithLastGrades(() => m_OldGradeItem.Get<GradeItem>()?.SetGrade(lastGrade, false));
        m_NewGradeItem.Get<GradeItem>()?.SetGrade(newGrade, false);
        Begin(m_Summary.rank?.noteParam ?? 0);
    }

    /// <param name="surpassed">Per cent of all players.</param>
    protected void Begin(int surpassed)
    {
        Hold(true);
        m_Box.SetBoxId(boxID);
        m_EvaluationTxt.Value = $"{surpassed}%";
        m_CurrentStep = -1;
        NextStep();
    }

    protected virtual void OnChestOpened()
    {
        // A day that began meanwhile has asked for it anew, and would tell it a second time.
        GradeSummaryInfo?.isValid = 0;
        SetPrefValue(LAST_RECEIVE_GRADE_SUMMARY_TIME_KEY, UtcTimeStamp.Now);
    }

    /// <summary>What the mascot says.</summary>
    string WordsOf(int step)
    {
        string farewell = "";
        WithLastGrades(() => farewell = LocalResources.GetGradeInfo(lastGrade).SeasonEndTips);
        return step switch
        {
            0 => StringUtility.Format(Localization.WordSeasonOverTips1, SeasonName(m_Summary!)),
            1 => farewell,
            2 => Localization.WordSeasonOverTips2,
            c_NewGradeStep => StringUtility.Format(Localization.WordSeasonOverTips3, LocalResources.GetGradeInfo(newGrade).Name),
            _ => "",
        };
    }

    protected virtual void SetShareInfo()
    {
        if (SharePreviewInfo.OfMine(mShareType) is not { } card) return;
        WithLastGrades(() => card.SetGrade(lastGrade));
    }

    /// <summary>The whole client reads its grades from the table that the settings name, so the old one is in force only for this call.</summary>
    void WithLastGrades(Action draw)
    {
        bool inForce = Settings?.isNewGrade == true;
        if (m_Summary?.gradeChangeType == (int)GradeChangeType.OLD_TO_NEW) Settings?.isNewGrade = false;
        draw();
        Settings?.isNewGrade = inForce;
    }

    void CompleteMoving()
    {
        m_OldGradeUpEffect.SetActive(true);
        m_FlyEffect.SetActive(true);
        Opening.After(1.5f, EnableBoxButton);
    }

    /// <summary>The scene is not left without its chest, unless that fails to open.</summary>
    void Hold(bool holds) => Owner.GetAbove<UIDimmerBlocker>()?.Enabled = holds;

    void EnableBoxButton() => m_OpenBoxButton.SetActive(m_CurrentStep < m_StepParams.Length - 1);

    void AnnounceNewGrade()
    {
        foreach (SceneObject? part in new[] { m_ShareButton?.Parent, m_EvaluationTxt.Owner.Parent })
        {
            part?.Scale = Vector3.Zero;
            part?.ScaleTo(1, .3f).Delay(1);
        }
    }

    void IExample.ShowExample() => MakeUp(GradeChangeType.NEW_TO_NEW);

    IEnumerable<ExampleState> IExample.States =>
    [
        new("chest", () => SkipTo(2)) { MadeUp = true }, new("new-season", () => SkipTo(3)),
        new("old-grades", () => MakeUp(GradeChangeType.OLD_TO_NEW)), new("old-season", () => { MakeUp(GradeChangeType.OLD_TO_OLD); SkipTo(3); }),
    ];

    void MakeUp(GradeChangeType change)
    {
        m_Summary = new()
        {
            lastGrade = 44, newGrade = 30, boxID = 3005, currentSeasonID = 13, gradeChangeType = (int)change, rank = new() { noteParam = 86 },
        };
        Initialize();
    }

    internal void SkipTo(int step)
    {
        while (m_CurrentStep < step) NextStep();
        Opening.Cancel(CompleteMoving);
        if (step == 2) CompleteMoving();
        EnableBoxButton();
    }
}
