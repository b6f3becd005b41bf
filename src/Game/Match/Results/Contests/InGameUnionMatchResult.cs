/*
 * Shows what a guild contest match brought, with the layout chosen by the UMType of the start
 * response. On start the first class takes the result answer already held by the runtime or asks
 * the server for it, and either way ends in SetInfo. A knockout gets a verdict read from the
 * team's rank; other kinds get up to four rows of figures from the answer. The second class adds
 * points to the team's place and reads runtime state alone, without that answer.
 */
using GameMessages;

namespace Game;

/// <summary>What a match has brought the guild in its contest: points and place, or whether it has won its knockout round.</summary>
public class InGameUnionMatchResult : Component
{
    public enum Worth { Counts, CountsNot }
    public enum Round { Won, Lost }

    const int c_Knockout = 2, c_Final = 3, c_NoPoints = -1;

    public List<SceneObject> m_DataLayouts = [];
    public List<Text> m_Titles = [], m_Datas = [];

    /// <summary>Among the player's own figures it names the team's place.</summary>
    public bool m_IsSelfAnaly;
    public Text m_KnockOutText;
    public SceneObject m_KnockOutLayout;

    public UIState<Round> m_KnockOutResult;
    public UIState<Worth> m_DisableState;

    public void SetInfo(HttpResponseUMMatchGameResult result)
    {
        int kind = GameRuntimeMP.ResponseStartGame?.UMType ?? 0;
        // Outside knockouts and finals, a point value of -1 marks the match as not counting. Those
        // two are Counts whatever the points, though a final with -1 still prints a dash in its
        // row.
        m_DisableState.State = kind is not (c_Knockout or c_Final) && result.point == c_NoPoints ? Worth.CountsNot : Worth.Counts;
        m_KnockOutLayout.SetActive(kind == c_Knockout);
        if (kind == c_Knockout) ShowKnockOut();
        string[] titles = kind switch
        {
            c_Knockout => [],
            c_Final => [Localization.ThisMatchScore, Localization.JueSai + Localization.TotalScore, Localization.JueSai + Localization.RankNum,
                Localization.JueSai + Localization.PlayCount],
            _ => [Localization.ThisMatchScore, Localization.TotalScore, Localization.TotalRanks, Localization.PlayCount],
        };
        // The order must match the titles above, since both are read with one index. A rank below
        // 1 gives TemporaryNot instead of a number. Three played with a maximum of 5 prints 3/5,
        // with a maximum of 0 just 3.
        string[] values =
        [
            result.point == c_NoPoints ? "-" : $"{result.point}", $"{result.totalPoint}", result.unionMatchRank < 1 ? Localization.TemporaryNot
                : $"{result.unionMatchRank}",
            result.unionMatchMaxCount > 0 ? $"{result.unionMatchPlayedCount}/{result.unionMatchMaxCount}" : $"{result.unionMatchPlayedCount}",
        ];
        // An empty title list hides all the rows, which is how a knockout clears them. Both text
        // lists need an entry for each layout that gets a title.
        for (int i = 0; i < m_DataLayouts.Count; i++)
        {
            m_DataLayouts[i].SetActive(i < titles.Length);
            if (i < titles.Length) (m_Titles[i].Value, m_Datas[i].Value) = (titles[i], values[i]);
        }
    }

    protected override void OnStart()
    {
        if (!GameRuntimeMP.UnionMatchMode || GameRuntimeMP.ResponseStartGame == null) return;
        if (GameRuntimeMP.ResponseUMMatchGameResult is { } known) SetInfo(known);
        else
        {
            // Taken before sending, so a late answer is stored with the match it was asked for,
            // even if another has become current.
            PlayedMatch match = PlayedMatch.Current;
            GameHttpManager.Inst?.Send(new HttpRequestUMMatchGameResult { targetID = InGameScene.Inst?.PlayerID ?? 0 },
                answer => SetInfo(match.ResponseUMMatchGameResult = answer));
        }
    }

    void ShowKnockOut()
    {
        bool first = GameRuntimeMP.TeamRank == 1;
        m_KnockOutResult.State = first ? Round.Won : Round.Lost;
        m_KnockOutText.Value = m_IsSelfAnaly && GameRuntimeMP.TeamGameOverSummary != null
            ? Localization.ThisMatch + StringUtility.Format(Localization.MatchRankingTxt, StringUtility.FormatToCharNum(GameRuntimeMP.TeamRank))
            : first ? Localization.GetFirstPlace : Localization.NotFirstPlace;
    }
}

/// <summary>The place of a guild's team, with the points that it brings in the preliminaries.</summary>
public class InGameUnionMatchOver : InGameTeamOver
{
    public SceneObject m_Point;
    public Text m_PointText;
    public UIStateImage m_RankSt;

    public override void ShowSelfRank()
    {
        base.ShowSelfRank();
        m_Point.SetActive(GameRuntimeMP.UnionMatchMode && !GameRuntimeMP.WitnessMode && UnionMatchTypeManager.GetMatchType() == UnionMatchType.Preliminary);
        m_PointText.Value = $"+{GameRuntimeMP.GetPoint}";
        // Without the team's summary the image keeps the state it had.
        if (GameRuntimeMP.TeamGameOverSummary != null) m_RankSt.State = GameRuntimeMP.TeamRank;
    }

    /// <summary>The show is not played again when the page is turned back to.</summary>
    protected override void OnDisabled()
    {
        foreach (SceneObject? effect in m_RankEmits) effect?.SetActive(false);
    }
}
