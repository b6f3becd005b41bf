using GameMessages;

namespace Game;

/// <summary>What the match did to the player's grade: which conditions were met, and the badge on its way, or why nothing changed.</summary>
public partial class InGameSummaryGrade : Component
{
    enum Condition { Met, Missed }

    /// <summary>Why the grade could not change. Two of them are what kept a star: a card, and a right.</summary>
    enum Reason { Locked, NotHere, Night, Nothing, Enough, Card, Right }

    const int c_FallsType = 3, c_FirstGradesForTip = 2;

    /// <summary>What the page shows: the badge, or why it doesn't move; nothing of its own behind these.</summary>
    const int c_Badge = 0, c_Reason = 1, c_Nothing = 2;

    /// <summary>Shown in place of the rest when a star is lost.</summary>
    public InGameSummaryGradeDown m_GradeDown;

    public enum Star { Gained, NotGained, AtTop }
    public UIState<Star> m_TipsItem;

    /// <summary>The badge; what it stands in slides onto the page.</summary>
    public InGameGradeEffect m_GradeEffect;

    /// <summary>Each in a line of its own: met, or not.</summary>
    public List<UIStateItem> m_GradeConditions = [];

    /// <summary>Why the grade could not change, with a <see cref="Reason"/> for each look.</summary>
    public UIStateItem m_GradeDisable;
    public Button? m_ShareButton;

    /// <summary>How many stars a new player still needs.</summary>
    public SceneObject m_NewPlayerTip;
    public Text m_NewPlayerTipText;

    /// <summary>Greets a new grade.</summary>
    public UIPopup? m_GradeUpPage;

    [NonSerialized] public bool m_IsGradeUp;
    [NonSerialized] public GradeMappingInfo? m_newGrade;

    UIStateItem Page => Owner.Get<UIStateItem>()!;

    public static bool IsGradeDown(UpGradeInfo[]? infos) =>
        infos is [{ ids: [var medal, ..] }, ..] && LocalResources.MedalTable.Find(medal) is { Type: c_FallsType };

    /// <summary>Whether the grade could not change.</summary>
    public static bool IsKept(HttpResponseGameRewards? rewards, int before) => WhyKept(rewards, before) != null;

    public void SetInfo(HttpResponseGameRewards? rewards)
    {
        m_SkipButton.SetActive(false);
        m_ShareButton?.Owner.SetActive(false);
        int before = LocalPlayerDatabase.PlayerInfo?.publicInfo?.grade ?? 0;
        Reason? reason = WhyKept(rewards, before);
        bool falls = reason == null && IsGradeDown(rewards?.upgradeInfos);
        Page.State = falls ? c_Nothing : reason == null ? c_Badge : c_Reason;
        m_GradeDown.Owner.SetActive(falls);
        m_TipsItem.m_Widget.Owner.SetActive(!GameRuntimeMP.TeamMode);
        if (falls) m_GradeDown.SetInfo(rewards!.upgradeInfos, rewards.newGrade);
        else if (reason is not { } why) Climb(rewards!, before);
        else
        {
            m_GradeDisable.By<Reason>().State = why;
            if (why == Reason.Night) m_GradeDisable.ActiveText!.Value = Localization.GradeLockedInEveningTips;
            ReadyShowNextButton();
        }
    }

    /// <summary>The grade has come to rest: the player may go on.</summary>
    public void ReadyShowNextButton()
    {
        Owner.GetAbove<InGameSummaryPageUI>()?.ReadyShowNextButton = true;
        m_SkipButton.SetActive(false);
        if (m_newGrade == null) return;
        bool needsMore = m_newGrade.GradeId <= c_FirstGradesForTip && !m_IsGradeUp;
        m_NewPlayerTip.SetActive(needsMore);
        if (needsMore) m_NewPlayerTipText.Value = StringUtility.Format(Localization.GardeUpNeedStar, m_newGrade.StarCount - m_newGrade.Star + 1);
        if (m_IsGradeUp) Celebrate();
        (m_newGrade, m_IsGradeUp) = (null, false);
    }

    public void SetShareInfo() => SharePreviewInfo.OfMine(SharePreviewInfo.ShareType.GradeUp)?.SetGrade(MatchOutcome.Rewards?.newGrade ?? 0);

    protected override void OnStart() => SetInfo(MatchOutcome.Rewards);

    void Climb(HttpResponseGameRewards rewards, int before)
    {
        bool rose = rewards.newGrade > before;
        for (int i = 0; i < m_GradeConditions.Count; i++) ShowCondition(m_GradeConditions[i], rewards.upgradeInfos.At(i));
        m_GradeEffect.SetGrade(before, rewards.newGrade);
        Play(rewards.upgradeInfos?.Length ?? 0, changes: rewards.newGrade != before);
        // Only at the top does a goal that was met bring no star.
        m_TipsItem.State = rose ? Star.Gained : Array.Exists(rewards.upgradeInfos ?? [], static goal => goal.completed) ? Star.AtTop : Star.NotGained;
        m_SkipButton.SetActive(rose);
        m_newGrade = rose ? LocalResources.GetGradeMapping(rewards.newGrade) : null;
        m_IsGradeUp = LocalResources.GetGradeMapping(before).GradeId < m_newGrade?.GradeId;
    }

    void Celebrate()
    {
        if (m_GradeUpPage == null)
        {
            Owner.Get<InGameTeamGradeup>()?.Show();
            return;
        }
        m_ShareButton?.Owner.SetActive(GameRuntimeMP.EnableShareInGame);
        if (GameRuntimeMP.EnableShareInGame) SetShareInfo();
        if (!GameRuntimeMP.BattleRoyaleMode) UILobby.Current?.Popup(m_GradeUpPage);
    }

    /// <summary>Null when the match counts.</summary>
    static Reason? WhyKept(HttpResponseGameRewards? rewards, int before)
    {
        if (rewards == null || ChildProtectedChecker.Inst?.proceeds == 0) return Reason.Nothing;
        if (GameRuntimeMP.BattleRoyaleMode && rewards.leftRoundTdy < 1 && rewards.newGrade <= before) return Reason.Enough;
        return rewards.gradeNotDown switch
        {
            1 => Reason.Card,
            2 => Reason.Right,
            _ when rewards.gradeUpLockedInEvening => Reason.Night,
            _ when rewards.gradeUpLocked || rewards.gradeNotDown > 0 => GameRuntimeMP.MessMode ? Reason.NotHere : Reason.Locked,
            _ => null,
        };
    }

    static void ShowCondition(UIStateItem line, UpGradeInfo? condition)
    {
        line.Owner.Parent!.SetActive(condition?.ids is { Length: > 0 });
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
        line.By<Condition>().State = met ? Condition.Met : Condition.Missed;
        (line.ActiveObject ?? line.Owner).GetBelow<Text>(inactiveToo: true)?.Value = text;
    }
}
