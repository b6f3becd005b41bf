/*
 * Supplies the battle royale's data to the play that GradeSummaryUI runs. OnStart makes sure a
 * summary is there, Initialize sets the scores and badges and calls Begin, and OnChestOpened marks
 * the summary as used. OnOpenNewSeason hands control back to the page through OnCloseOnce.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The season's end of the battle royale. It is made anew for each showing, and begins by itself.</summary>
public class TeamBattleGradeSummaryUI : GradeSummaryUI, IExample
{
    [NonSerialized] public VoidCallback? OnCloseOnce;

    protected override BoxType ChestType => BoxType.BattleRoyalGradeSummary;

    /// <summary>The states are seen on the page.</summary>
    IEnumerable<ExampleState> IExample.States => [];

    internal static void MakeUpSummary() => TBGradeSummaryInfo = new() { lastGradeScore = 820, newGradeScore = 450, boxID = 3105, rank = 91 };

    void IExample.ShowExample() => MakeUpSummary();

    /// <summary>
    /// Left empty because the play begins in OnStart, not on entry.
    /// </summary>
    public override void OnEnterUI(int param) { }

    public override void OnOpenNewSeason() => OnCloseOnce?.Invoke();

    protected override void OnStart()
    {
        mShareType = SharePreviewInfo.ShareType.TeamBRSeason;
        // A summary already fetched is used at once; otherwise Initialize waits for the answer, as
        // it needs one that isn't null.
        if (TBGradeSummaryInfo != null) Initialize();
        else RefreshTBGradeSummary(Opening.Guard(Initialize));
    }

    protected override void Initialize()
    {
        HttpResponseTeamBattleGradeSummary summary = TBGradeSummaryInfo!;
        (lastGrade, newGrade, boxID) = (summary.lastGradeScore, summary.newGradeScore, summary.boxID);
        m_OldGradeItem.Get<BRGradeItem>()?.SetInfo(lastGrade);
        m_NewGradeItem.Get<BRGradeItem>()?.SetInfo(newGrade);
        Begin(summary.rank);
    }

    protected override void OnChestOpened()
    {
        // The lobby shows a summary only while this is not 0, so clearing it keeps the same
        // season's end from playing again on the next visit.
        TBGradeSummaryInfo?.isValid = 0;
        RefreshPlayerInfo();
        SetPrefValue(LAST_RECEIVE_TEAM_BATTLE_GRADE_SUMMARY_TIME_KEY, UtcTimeStamp.Now);
    }

    protected override void SetShareInfo() => SharePreviewInfo.OfMine(mShareType)?.SetBRLevel(lastGrade);
}
