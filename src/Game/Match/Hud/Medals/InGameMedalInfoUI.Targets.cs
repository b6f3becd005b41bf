/*
 * Shows what the player can reach: the next grade's two targets, a competition's score, or the
 * state of the arena run. Each RpcMedalInfo goes through UpdateContent, which lets ShowTarget
 * write a line and TargetFinish decide its mark. Arena news takes another way, through
 * OnSingleArenaInfo to RefreshUI, which also starts the tip that a player gets once.
 */
using GameMessages;

namespace Game;

// What there is to reach.
public partial class InGameMedalInfoUI
{
    /// <summary>
    /// Part of a stored key: with another spelling, players who have seen the tip would get it
    /// again.
    /// </summary>
    const string showSingelArenaWinTargetStr = "ShowSingelArenaWinTarget";

    public override void UpdateContent(RpcMedalInfo msg)
    {
        base.UpdateContent(msg);
        bool competes = GameRuntimeMP.IsOfficialCompetition;
        bool grades = GameRuntimeMP.Counts && GameRuntimeMP.SingleMode && GameRuntimeMP.Has(Trait.Graded);
        m_TargetTextObj?.SetActive(grades);
        m_OfficialCompetitionScoreObj?.SetActive(competes);
        if (competes && m_OfficialCompetitionScoreTxt.Alive())
            m_OfficialCompetitionScoreTxt.Value = NumberText.Of(PlayerController.Inst?.Slither.CompositeScore ?? 0);
        if (!grades) return;
        LocalResources.GetGradeInfo(OwnGrade, out GradeMappingInfo step);
        // Ids and counts belong together by index; missing medals count as none won.
        ShowTarget(0, step.LevelUpMedalId1, step.LevelUpMedalCount1, msg.medalCurInfos ?? []);
        ShowTarget(1, step.LevelUpMedalId2, step.LevelUpMedalCount2, msg.medalCurInfos ?? []);
    }

    /// <summary>Whether the medals of a running match fulfil a target. Only its end can tell who has played it out.</summary>
    public static bool TargetFinish(int[]? Id, int[]? value, MedalCurInfo[] medals) =>
        Id is { Length: > 0 } and not [StarGoal.PlayedOut] && value?.Length == Id.Length && StarGoal.IsMet(Id, value,
            Array.Find(medals, static medal => medal.medalType == (int)MedalType.FinalLength)?.rank ?? 0, medals.Select(static medal => (int)medal.cup));

    public static int GetMedal(int medalTableID) => StarGoal.CupOf(medalTableID);

    public override void OnSingleArenaInfo(RpcSingleArenaPlayerInfo msg)
    {
        PlayedMatch.Current.SingleArenaInfo = msg;
        RefreshUI();
    }

    protected override void RefreshUI()
    {
        m_WinTargetObj?.SetActive(GameRuntimeMP.SingleArenaMode);
        if (!GameRuntimeMP.SingleArenaMode) return;
        if (GameRuntimeMP.SingleArenaInfo is { } run)
        {
            foreach ((int i, UIStateItem cup) in m_WinTarget.Index())
            {
                cup.State = run.targetCups.At(i);
                // State 0 means no cup here, and its object is hidden.
                cup.Owner.SetActive(cup.State > 0);
            }
            m_Title?.Value = $"{run.winCount}胜{run.lostCount}负";
        }
        if (needShowTip && !GameRuntimeMP.WitnessMode) ShowWinTargetTip();
    }

    void ShowTarget(int line, int[] ids, int[] counts, MedalCurInfo[] medals)
    {
        // A layout may have fewer lines. m_Targets and m_TargetFinishMark are read at the same
        // index, so they must be at least as long as m_TargetText.
        if (line >= m_TargetText.Count) return;
        string text = "";
        // No ids, a first id of 0 or unequal lengths leave the text empty, which hides the line.
        // One id uses the medal's own Tips2; with counts 3 and 2 the common sentence gets 3, the
        // first name, 2 and the second name.
        if (ids is [> 0, ..] && counts.Length == ids.Length)
            text = ids.Length == 1
                ? StringUtility.Format(LocalResources.MedalTable.Find(ids[0])?.Tips2, counts[0])
                : StringUtility.Format(Localization.GradeUpConditionTips, counts[0], LocalResources.MedalTable.Find(ids[0])?.Name,
                    counts[1], LocalResources.MedalTable.Find(ids[1])?.Name);
        m_TargetText[line].Value = text;
        m_Targets[line].SetActive(text != "");
        m_TargetFinishMark[line].SetActive(TargetFinish(ids, counts, medals));
    }

    /// <summary>Each player sees it once.</summary>
    void ShowWinTargetTip()
    {
        // Cleared first, so that later refreshes don't ask the store again.
        needShowTip = false;
        string key = LocalDataCenter.MyRoleID + showSingelArenaWinTargetStr;
        // 1 stands for not yet seen and is also the default; the key begins with the role's id, so
        // each role has its own.
        if (Store.Get(key, 1) != 1) return;
        Store.Set(key, 0);
        m_WinTargetTip?.SetActive(true);
        this.After(m_ShowTipTime, HideWinTargetTip);
    }

    void HideWinTargetTip() => m_WinTargetTip?.SetActive(false);
}
