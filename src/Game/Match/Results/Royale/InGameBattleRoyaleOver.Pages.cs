/*
 * Leads through the end of a battle royale step by step, with m_PageIdx as the state. GotoNextPage
 * hides the continue button, moves the index on and opens the next page, whose ready callback
 * brings the button back. A step with nothing to show is passed over, and closing the prize popup
 * calls GotoNextPage by itself. The last page shows the new grade and then the buttons, while
 * TellRest sums up the unseen pages for a player who leaves early.
 */
using System.Collections;
using GameMessages;

namespace Game;

// From page to page: the place, the general grade, the winner's prize, and the grade of the battle royale.
public partial class InGameBattleRoyaleOver
{
    protected const int c_PlaceStep = 0, c_GradeStep = 1, c_PrizeStep = 2, c_LastStep = 3, c_Done = 4;

    /// <summary>Seconds for which the old grade is seen.</summary>
    const float c_GradeDelay = .8f;

    public SceneObject m_GameRankPage, m_GradeUpPage, m_RankPage, m_ContiueButton;

    /// <summary>They make an <see cref="InGameSummaryBRGrade"/> and an <see cref="InGameSummaryMedal"/>.</summary>
    public AssetBundlePrefab m_BRGradePage, m_Container;
    public CommonRewardPopupUI m_FirstRewardUI;

    /// <summary>
    /// Names what the next call of GotoNextPage will do, not the page in view: while the place is
    /// shown it is already c_GradeStep.
    /// </summary>
    protected int m_PageIdx;

    /// <summary>There is nothing to show but the place: spectators and custom rooms win no points.</summary>
    protected virtual bool StaysOnFirstPage => !GameRuntimeMP.Counts;
    protected virtual MedalType KillMedal => MedalType.Eliminate;
    static bool HasPrize => GameRuntimeMP.GameRewards?.firstAward?.items is { Length: > 0 };

    /// <summary>
    /// With a prize the index runs 0, 1, 2, 3, 4, and without one 0, 1, 3, 4.
    /// </summary>
    public virtual void GotoNextPage()
    {
        m_ContiueButton.SetActive(false);
        switch (m_PageIdx)
        {
            case c_PlaceStep when StaysOnFirstPage:
                m_RankPage.SetActive(true);
                ShowPage(m_GameRankPage, null);
                m_GameRankPage.Get<Image>()?.Enabled = false;
                m_Buttons.SetActive(true);
                if (!HasPrize) break;
                // Closing the popup calls GotoNextPage again. With c_Done no case matches then, so
                // the first page isn't opened a second time.
                m_PageIdx = c_Done;
                ShowFirstAward();
                break;
            case c_PlaceStep:
                m_PageIdx = c_GradeStep;
                ShowPage(m_GameRankPage, DelayShowNextPage);
                break;
            case c_GradeStep:
                m_GameRankPage.SetActive(false);
                // The index has to move before the check below, since the call made when there is
                // no grade to show relies on it to reach the prize or the last page.
                m_PageIdx = HasPrize ? c_PrizeStep : c_LastStep;
                if (CheckShowGrade(GameRuntimeMP.GameRewards)) ShowPage(m_GradeUpPage, DelayShowNextPage);
                else GotoNextPage();
                break;
            case c_PrizeStep:
                m_PageIdx = c_LastStep;
                m_GradeUpPage.SetActive(false);
                ShowFirstAward();
                break;
            case c_LastStep:
                m_PageIdx = c_Done;
                m_GradeUpPage.SetActive(false);
                ShowLastPage();
                break;
        }
    }

    /// <summary>For who goes on to another match from an earlier page: the prize, and in one line what the pages of the grades would have shown.</summary>
    public void TellRest()
    {
        Prize?.End();
        // Up to c_GradeStep the general grade has not been seen, and up to c_LastStep neither has
        // that of the battle royale. Leaving at c_PrizeStep therefore tells only the second.
        string?[] grades = [m_PageIdx <= c_GradeStep ? CupMedals.OfStar() : null, m_PageIdx < c_Done ? InGameSummaryBRGrade.OfPoints() : null];
        if (!StaysOnFirstPage) UILobby.Current?.ShowTips(string.Join("。", grades.Where(static grade => grade != null)));
    }

    public void DelayShowNextPage() => m_ContiueButton.SetActive(true);

    /// <summary>Whether the general grade has anything to show.</summary>
    public static bool CheckShowGrade(HttpResponseGameRewards? rewards)
    {
        int grade = LocalPlayerDatabase.PlayerInfo?.publicInfo?.grade ?? 0;
        if (GameRuntimeMP.IsOfficialCompetition || InGameSummaryGrade.IsKept(rewards, grade) || InGameSummaryGrade.IsGradeDown(rewards!.upgradeInfos)) return false;
        // An unchanged grade is still worth showing if a condition with at least one id has been
        // completed.
        return grade != rewards.newGrade || Array.Exists(rewards.upgradeInfos ?? [], static condition => condition is { ids.Length: > 0, completed: true });
    }

    protected static void ShowPage(SceneObject page, VoidCallback? callback)
    {
        // Set before the page is activated, so that the callback is in place when the page starts.
        // Null means that no continue button follows.
        page.Get<InGameSummaryPageUI>()?.m_ReadyShowNextButtonCallback = callback;
        page.SetActive(true);
    }

    protected void ShowFirstAward()
    {
        // Call this only when HasPrize is true, as the rewards and the award are read without a
        // check.
        BRAwardInfo award = GameRuntimeMP.GameRewards!.firstAward;
        Prize?.AllShown();
        CommonRewardPopupUI? popup = CommonRewardPopupUI.Show(m_FirstRewardUI, award.items, null);
        popup?.SetTitle(RewardPopupTitleType.BattleRoyaleWin);
        // An award at 2 of 5 gets the text with the count for the day, and one at 5 of 5 the text
        // that it is used up.
        popup?.SetTips(StringUtility.Format(award.cur < award.total ? Localization.DayAwardTimes : Localization.TodayAwardExhaust, award.cur, award.total));
        // Also when it is closed without its button.
        popup?.Owner.Get<UIPopup>()!.OnCloseOnce += GotoNextPage;
    }

    /// <summary>
    /// Without a checker the comparison is null with 0, which is false, so the tips are hidden.
    /// </summary>
    protected void ChildProtect() => m_ChildProtectedTips.SetActive(ChildProtectedChecker.Inst?.proceeds == 0);

    protected IEnumerator ShowMedal()
    {
        m_Container.Owner.SetActive(true);
        // The panel can be fetched only once loading has ended. If there is none, the routine
        // stops without showing medals.
        yield return m_Container.LoadObject();
        if (m_Container.GetObject()?.Get<InGameSummaryMedal>() is not { } panel) yield break;
        int[] cups = GetCups(out int kill);
        panel.SetMedalType(cups, [m_Rank, kill], [MedalType.Rank, KillMedal]);
        yield return panel.ProcessProgress(cups);
    }

    void ShowLastPage()
    {
        // ShowButtons is added before SetNewInfo is scheduled, so the end of the upgrade can't be
        // missed. Without rewards SetNewInfo isn't called, and the buttons are shown directly.
        m_BRGradePage.OnFinish = page =>
        {
            InGameSummaryBRGrade grade = page.Get<InGameSummaryBRGrade>()!;
            grade.m_UpGradeComplete.Add(ShowButtons);
            if (GameRuntimeMP.GameRewards == null) ShowButtons();
            else grade.After(c_GradeDelay, grade.SetNewInfo);
        };
        m_RankPage.SetActive(true);
        m_BRGradePage.Owner.SetActive(true);
        ChildProtect();
        // The lobby runs this routine, so without a current lobby no medals are shown.
        if (GameRuntimeMP.Counts) UILobby.Current?.StartRoutine(ShowMedal());
    }

    void ShowButtons() => m_Buttons.SetActive(true);
}
