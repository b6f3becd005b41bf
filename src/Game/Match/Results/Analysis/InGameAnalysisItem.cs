using GameMessages;

namespace Game;

/// <summary>What the player reached in one kind of medal, beside the season's average and the best so far.</summary>
public class InGameAnalysisItem : Component
{
    public enum Best { Ever, Season }
    public enum Ranking { Players, Teams }
    enum Figure { Usual, Record }

    /// <summary>In a team, the medals of teams follow those of single players.</summary>
    const int c_TeamMedals = 4;

    public MedalType m_MedalType;
    public InGameMedalItem medalItem;

    /// <summary>The value, and another look of it for a record.</summary>
    public UIStateItem m_CurValue;

    public UIState<Best> m_BestTag;
    public Text m_AvgText, m_TitleText;
    public SceneObject m_AnimationBg;

    /// <summary>Names the way to the ranking.</summary>
    public UIState<Ranking> m_RankItem;

    [NonSerialized] public MedalCurInfo? m_MedalCurInfo;
    [NonSerialized] public MedalHisInfo? m_MedalHisInfo;

    public bool IsBest => m_MedalCurInfo?.value > m_MedalHisInfo?.his;
    public bool IsSeasonBest => m_MedalCurInfo?.value > m_MedalHisInfo?.seasonHis;

    public void SetInfo(MedalCurInfo[]? cur, MedalHisInfo[]? his)
    {
        m_MedalCurInfo = Array.Find(cur ?? [], medal => IsMine(medal.medalType));
        m_MedalHisInfo = Array.Find(his ?? [], medal => IsMine(medal.medalType));
        if (m_MedalCurInfo is not { } won) return;
        medalItem.SetInfo(won);
        if (won.cup > 0) medalItem.m_CupItem?.Owner.SetActive(false);
        else if (medalItem.m_CupItem?.Owner.Get<TweenScale>() is { } entrance)
        {
            // It has begun already, and would stay as large as it begins.
            entrance.Finish();
            entrance.Enabled = false;
        }
    }

    /// <summary>The cup comes up, if there is one.</summary>
    public void ShowCup()
    {
        if (m_MedalCurInfo is not { cup: > 0 }) return;
        m_AnimationBg.SetActive(true);
        medalItem.m_CupItem?.Owner.SetActive(true);
    }

    protected override void OnStart()
    {
        bool team = GameRuntimeMP.IsPlayWithTeam;
        if (team) m_MedalType += c_TeamMedals;
        SetInfo(MatchOutcome.GameOver?.medalCurInfos, MatchOutcome.Rewards?.medalHisInfos);
        if (AverageText() is { } average) m_AvgText.Value = average;
        m_TitleText.Value = (LocalResources.MedalTable.Find((int)m_MedalType) ?? LocalResources.MedalTable.Find((int)m_MedalType - c_TeamMedals))?.Name;
        bool record = IsBest || IsSeasonBest;
        m_CurValue.By<Figure>().State = record ? Figure.Record : Figure.Usual;
        if (m_CurValue.ActiveText is { } value) ShowValue(value, m_MedalCurInfo?.value ?? 0);
        m_BestTag.m_Widget.Owner.SetActive(record);
        if (record) m_BestTag.State = IsBest ? Best.Ever : Best.Season;
        m_RankItem.State = team ? Ranking.Teams : Ranking.Players;
    }

    /// <summary>Who is dead when the time is up has no length, which a zero wouldn't explain.</summary>
    void ShowValue(Text text, int value)
    {
        if (value > 0 || m_MedalType is not (MedalType.FinalLength or MedalType.TeamFinalLength))
        {
            UINumberEffect.Write(text, value);
            return;
        }
        text.Owner.Get<UINumberEffect>()?.Enabled = false;
        text.Value = "已被淘汰";
    }

    /// <summary>Null leaves the text as it is.</summary>
    string? AverageText()
    {
        if (!GameRuntimeMP.IsOfficialCompetition)
            return m_MedalHisInfo is { } known ? StringUtility.Format(Localization.AnalysisAvgFormat, NumberText.Grouped(known.seasonAvg)) : "";
        RpcGameOverSelfRank? own = GameRuntimeMP.GameOverSelfRank;
        int? score = m_MedalType switch
        {
            MedalType.FinalLength => own?.lengthScore,
            MedalType.TotalEat => own?.eatScore,
            MedalType.TotalKill => own?.killScore,
            MedalType.DestroyLength => own?.destroyScore,
            _ => null,
        };
        return score == null ? null : $"{Localization.CompositeScore}:{score}";
    }

    bool IsMine(int medal) => medal == (int)m_MedalType || GameRuntimeMP.IsPlayWithTeam && medal + c_TeamMedals == (int)m_MedalType;
}
