using GameMessages;

namespace Game;

/// <summary>What the match did to the player's grade: which conditions were met, and the badge on its way, or why nothing changed.</summary>
public class InGameSummaryGrade : Component
{
    const int c_FallsType = 3, c_FirstGradesForTip = 2;

    /// <summary>Shown in place of the rest when a star is lost.</summary>
    public InGameSummaryGradeDown? m_GradeDown;

    /// <summary>A star was gained, or none.</summary>
    public UIStateItem? m_TipsItem;
    public InGameGradeEffect m_GradeEffect;

    /// <summary>A line for each condition: met, or not.</summary>
    public List<UIStateItem> m_GradeConditions = [];

    /// <summary>
    /// Why the grade could not change: locked, locked in this mode, by night, without
    /// rewards, played enough today, kept by a card, kept by a right.
    /// </summary>
    public UIStateItem? m_GradeDisable;

    /// <summary>How many stars a new player still needs.</summary>
    public SceneObject? m_NewPlayerTip;
    public Text? m_NewPlayerTipText;

    /// <summary>Greets a new grade.</summary>
    public UIPopup? m_GradeUpPage;

    [NonSerialized] public bool m_IsGradeUp;
    [NonSerialized] public GradeMappingInfo? m_newGrade;

    public static bool IsGradeDown(UpGradeInfo[]? infos) =>
        infos is [{ ids: [var medal, ..] }, ..] && LocalResources.MedalTable.Find(medal) is { Type: c_FallsType };

    public void SetInfo(HttpResponseGameRewards? rewards)
    {
        if (rewards == null) return;
        int before = LocalPlayerDatabase.PlayerInfo?.publicInfo?.grade ?? 0;
        bool rose = rewards.newGrade > before;
        int reason = Reason(rewards, rose);
        m_GradeDisable?.Owner.SetActive(reason >= 0);
        m_GradeEffect.Owner.SetActive(reason < 0);
        for (int i = 0; i < m_GradeConditions.Count; i++) ShowCondition(m_GradeConditions[i], reason < 0 ? rewards.upgradeInfos.At(i) : null);
        m_TipsItem?.State = rose ? 0 : 1;
        m_TipsItem?.Owner.SetActive(!GameRuntimeMP.TeamMode);
        if (reason >= 0)
        {
            m_GradeDisable?.State = reason;
            if (rewards.gradeUpLockedInEvening && m_GradeDisable?.ActiveText is { } text) text.Value = Localization.GradeLockedInEveningTips;
            ReadyShowNextButton();
        }
        else if (IsGradeDown(rewards.upgradeInfos) && m_GradeDown.Alive())
        {
            m_GradeEffect.Owner.SetActive(false);
            m_GradeDown.Owner.SetActive(true);
            m_GradeDown.SetInfo(rewards.upgradeInfos, rewards.newGrade);
        }
        else
        {
            m_GradeEffect.SetGrade(before, rewards.newGrade);
            if (!rose) return;
            m_newGrade = LocalResources.GetGradeMapping(rewards.newGrade);
            m_IsGradeUp = LocalResources.GetGradeMapping(before).GradeId < m_newGrade.GradeId;
        }
    }

    /// <summary>The grade has come to rest: the player may go on.</summary>
    public void ReadyShowNextButton()
    {
        Owner.GetAbove<InGameSummaryPageUI>()?.ReadyShowNextButton = true;
        bool needsMore = m_newGrade is { GradeId: <= c_FirstGradesForTip } && !m_IsGradeUp;
        m_NewPlayerTip?.SetActive(needsMore);
        if (needsMore && m_NewPlayerTipText.Alive())
            m_NewPlayerTipText.Value = StringUtility.Format(Localization.GardeUpNeedStar, m_newGrade!.StarCount - m_newGrade.Star + 1);
        if (!m_IsGradeUp) return;
        m_IsGradeUp = false;
        if (!GameRuntimeMP.BattleRoyaleMode) UILobby.Current?.Popup(m_GradeUpPage);
    }

    protected override void OnStart() => SetInfo(MatchOutcome.Rewards);

    /// <summary>The state of <see cref="m_GradeDisable"/>, -1 when the match counts.</summary>
    static int Reason(HttpResponseGameRewards rewards, bool rose)
    {
        if (GameRuntimeMP.BattleRoyaleMode && rewards.leftRoundTdy < 1 && !rose) return 4;
        return rewards.gradeNotDown switch
        {
            1 => 5,
            2 => 6,
            _ when rewards.gradeUpLockedInEvening => 2,
            _ when rewards.gradeUpLocked || rewards.gradeNotDown > 0 => GameRuntimeMP.MessMode ? 1 : 0,
            _ => -1,
        };
    }

    static void ShowCondition(UIStateItem line, UpGradeInfo? condition)
    {
        line.Owner.SetActive(condition?.ids is { Length: > 0 });
        if (condition?.ids is not { Length: > 0 and <= 2 } ids || condition.requireValues is not { } wanted || wanted.Length < ids.Length) return;
        MedalInfo medal = LocalResources.MedalTable.Get(ids[0]);
        bool met = condition.completed;
        string text = ids.Length == 2
            ? StringUtility.Format(met ? Localization.GradeUpConditionTips : Localization.NotGradeUpConditionTips,
                wanted[0], medal.Name, wanted[1], LocalResources.MedalTable.Get(ids[1]).Name)
            : met && medal.IsRank && wanted[0] == 1 ? Localization.GetBattleRoyalFirstPlace
            : StringUtility.Format(met ? medal.Tips2 : medal.Tips3, wanted[0]);
        if (condition.times is [var needed, var done, ..] && !string.IsNullOrEmpty(medal.Tips4))
        {
            met &= done >= needed;
            text = done < needed ? StringUtility.Format(medal.Tips4, wanted[0]) : $"{text}({needed}/{done})";
        }
        line.State = met ? 0 : 1;
        (line.ActiveObject ?? line.Owner).GetBelow<Text>(inactiveToo: true)?.Value = text;
    }
}
