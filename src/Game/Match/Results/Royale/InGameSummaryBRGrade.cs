/*
 * Counts the player's battle royale points up from the stored profile's total to the one in the
 * match's rewards. OnCreated shows the old total and the match's figures. SetNewInfo then starts a
 * loop: the grade item tweens, hands back an interim total, and the effect for a new grade or star
 * runs before the next leg. ForceToNewInfo jumps to the end instead. Both ways finish in Complete,
 * and until then the active skip button marks that the count is running.
 */
using GameMessages;

namespace Game;

/// <summary>The points that a battle royale has brought, and the player's grade in it as it grows by them, star by star.</summary>
public class InGameSummaryBRGrade : Component
{
    public SceneObject m_SkipButton;
    public Text? m_KillTitle, m_KillScores, m_RankTitle, m_RankScores, m_BattleScores, m_UpGradeInfo;
    public Text? m_CompetitionScores, m_CompetitionRank, m_CompetitionPlayedCount;
    public BRGradeItem m_BRGradeItem;

    /// <summary>A star that is new, and a badge that is.</summary>
    public UIProgressImageEffect m_ProgressImageEffect;
    public UIImageChangeEffect m_ImageChangeEffect;

    /// <summary>The new grade is shown.</summary>
    public Signal m_UpGradeComplete = new();
    public SceneObject[] m_HideInCompetition = [], m_ShowInCompetition = [];

    /// <summary>
    /// Read from the stored profile at each call, so it is the total before the match only until
    /// the profile is refreshed.
    /// </summary>
    static int OldScores => LocalDataCenter.GetParam(LocalPlayerDatabase.PlayerInfo?.publicInfo, PublicParamType.BattleRoyaleScores);

    /// <summary>Says the same in a line. Null without new points.</summary>
    public static string? OfPoints() =>
        GameRuntimeMP.GameRewards is { newBRScores: var scores } && scores > OldScores && LocalResources.GetBRGrade(scores) is { } grade
            ? StringUtility.Format(Localization.TipsRoyalePointsWon, scores - OldScores, grade.gradeInfo.name) : null;

    /// <summary>Without rewards nothing happens.</summary>
    public void SetNewInfo()
    {
        m_SkipButton.SetActive(false);
        if (GameRuntimeMP.GameRewards is not { newBRScores: var scores }) return;
        // With no growth, or no grade for one of the totals, there is nothing to animate. The end
        // state is shown at once and the signal still comes.
        if (scores <= OldScores || LocalResources.GetBRGrade(OldScores) is not { } from || LocalResources.GetBRGrade(scores) is not { } grade) ForceToNewInfo();
        else
        {
            // Switched on before the count starts, because Complete switches it off again when the
            // count ends.
            m_SkipButton.SetActive(true);
            SetNewGradeInfo(from, scores, grade);
        }
    }

    public void ForceToNewInfo()
    {
        // The tween and the effects stop before the final total is written, or they would go on
        // from an interim one.
        StopEffects();
        m_BRGradeItem.SetInfo(GameRuntimeMP.GameRewards?.newBRScores ?? OldScores);
        Complete();
    }

    protected override void OnCreated()
    {
        StopEffects();
        m_SkipButton.SetActive(false);
        m_BRGradeItem.SetInfo(OldScores);
        SetGameInfo();
        foreach (SceneObject part in m_HideInCompetition) part.SetActive(!GameRuntimeMP.IsOfficialCompetition);
        foreach (SceneObject part in m_ShowInCompetition) part.SetActive(GameRuntimeMP.IsOfficialCompetition);
    }

    /// <summary>Who leaves while it counts has skipped the rest.</summary>
    protected override void OnDisabled()
    {
        // Complete hides the button, so a count that has ended isn't forced a second time.
        if (m_SkipButton.ActiveSelf) ForceToNewInfo();
    }

    void StopEffects()
    {
        m_BRGradeItem.StopTween();
        m_ProgressImageEffect.Stop();
        m_ImageChangeEffect.Stop();
    }

    void SetGameInfo()
    {
        if (GameRuntimeMP.SingleBattleRoyaleMode && GameRuntimeMP.BattleRoyaleOver is { } alone)
            SetGameInfo(alone.kill, alone.rank, alone.killScores, alone.rankScores);
        else if (GameRuntimeMP.TeamBattleRoyaleMode && GameRuntimeMP.TeamBROver is { } team)
        {
            uint shown = GameRuntimeMP.IsMember ? LocalDataCenter.MyRoleID : InGameScene.Inst?.PlayerID ?? 0;
            // An id that isn't in the team gives -1, which becomes 0: the first member's figures
            // are shown then.
            int member = Math.Max(Array.IndexOf(team.roleIDs, shown), 0);
            SetGameInfo(team.beats.At(member), team.rank, team.otherScores, team.rankScores);
            // Points come for each foe knocked down, also for one who is saved, and for each rescue.
            m_KillTitle?.Value = $"击倒  {team.beats.At(member)}";
            if (team.rescues.At(member) is > 0 and var rescues) m_KillTitle?.Value += $"  {Localization.Rescue}  {rescues}";
        }
        // Only the first medal and its first requirement are used. If either list is empty the
        // text stays as it was.
        if (GameRuntimeMP.GameRewards?.BRUpgradeInfo is { ids: [var medal, ..], requireValues: [var needed, ..] })
            m_UpGradeInfo?.Value = StringUtility.Format(LocalResources.MedalTable.Find(medal)?.Tips2 ?? "", StringUtility.FormatToCharNum(needed));
        if (!GameRuntimeMP.IsOfficialCompetition) return;
        // The answer comes later, so the competition's texts keep their former content until then.
        GameHttpManager.Inst?.Send(new HttpRequestOfficialCompetitionMyInfo(), answer =>
        {
            m_CompetitionRank?.Value = $"{answer.rank}";
            m_CompetitionScores?.Value = $"{answer.score}";
            m_CompetitionPlayedCount?.Value = $"{answer.round}";
        });
    }

    /// <summary>
    /// With 6 kills for 12 points and 60 for the place, the texts read +12, +60 and a sum of 72.
    /// </summary>
    void SetGameInfo(int kill, int rank, int killScores, int rankScores)
    {
        m_KillTitle?.Value = $"{Localization.Kill}  {kill}";
        m_KillScores?.Value = $"+{killScores}";
        m_RankTitle?.Value = $"{Localization.RankNum}  {rank}";
        m_RankScores?.Value = $"+{rankScores}";
        m_BattleScores?.Value = NumberText.Of(killScores + rankScores);
    }

    /// <summary>
    /// Each leg aims at the final total, but oldGrade is the grade at the start of this leg, not of
    /// the match.
    /// </summary>
    void SetNewGradeInfo(BattleRoyaleGrade oldGrade, int scores, BattleRoyaleGrade grade) =>
        m_BRGradeItem.TweenToNewInfo(scores, grade, tempScores => ShowTempGradeEffect(oldGrade, tempScores, scores, grade));

    void ShowTempGradeEffect(BattleRoyaleGrade oldGrade, int tempScores, int scores, BattleRoyaleGrade grade)
    {
        BattleRoyaleGrade reached = LocalResources.GetBRGrade(tempScores)!;
        BattleRoyaleGradeInfo info = reached.gradeInfo;
        bool simple = m_BRGradeItem.m_MaxShowStarsCount < info.stars;
        // The grade is compared before the stars, since stars count within a grade and can fall
        // when a new one begins.
        if (info.Id > oldGrade.gradeInfo.Id)
        {
            // Gets no callback, so that GoOn runs once, after the badge's effect.
            m_ProgressImageEffect.ClearProgress(info.stars, simple, null);
            m_ImageChangeEffect.SetImage([SpriteSource.Inst.FindSprite(info.icon), SpriteSource.Inst.FindSprite(info.rankNameIcon)], info.Id, GoOn);
        }
        // The effect would never end for a star that the row has no place for.
        else if (reached.starsInGrade > oldGrade.starsInGrade && (simple || reached.starsInGrade <= info.stars))
            m_ProgressImageEffect.SetProgress(reached.starsInGrade, simple, GoOn);
        else GoOn();

        // Fixes the interim total, then counts on. From 95 to 130 with a stop at 100, it shows 100
        // and starts another leg; at 130 it completes.
        void GoOn()
        {
            m_BRGradeItem.SetInfo(tempScores, reached);
            if (tempScores < scores) SetNewGradeInfo(reached, scores, grade);
            else Complete();
        }
    }

    void Complete()
    {
        m_SkipButton.SetActive(false);
        m_UpGradeComplete.Raise();
    }
}
