using GameMessages;

namespace Game;

/// <summary>The head of the results: the player's place, and the cups that it brought.</summary>
public class InGameSummaryOver : Component
{
    public enum Info { Usual, Competition }

    /// <summary>The place when it brought cups, and when it didn't.</summary>
    public UIRankText? m_RankTextFirst8, m_RankText;

    /// <summary>Lies behind the place, and is wider behind two digits.</summary>
    public SceneObject? m_Shadow;

    /// <summary>A medal for each ranking: length, eaten, kills, destroyed.</summary>
    public SceneObject? m_CupsContainer;
    public SceneObject? m_Light;

    public UIState<Info>? m_ShowInfoState;
    public Text? m_Info_01, m_Info_02;
    public SceneObject? m_Info_02_Obj;

    /// <summary>A look for each group of places: the first, the next two, those up to eight, all others.</summary>
    public UIStateItem m_RankEffect;

    public void SetInfo(RpcGameOverSelfRank? selfRanks)
    {
        if (selfRanks == null) return;
        bool won = ShowCups([selfRanks.lengthRank, selfRanks.eatRank, selfRanks.killRank, selfRanks.destroyRank]);
        int rank = ShownRank(selfRanks);
        LargeRank.Write(m_RankTextFirst8, rank, won);
        LargeRank.Write(m_RankText, rank, !won);
        LargeRank.Decorate(rank, m_RankEffect, m_Light, m_Shadow);
    }

    protected override void OnStart()
    {
        SetInfo(MatchOutcome.SelfRank);
        m_ShowInfoState?.State = GameRuntimeMP.IsOfficialCompetition ? Info.Competition : Info.Usual;
    }

    /// <summary>Whether there are any.</summary>
    bool ShowCups(PlayerSummaryRankInfo?[] ranks)
    {
        bool won = Array.Exists(ranks, static rank => rank is { cup: not 0 });
        if (!m_CupsContainer.Alive()) return won;
        for (int i = 0; i < ranks.Length && i < m_CupsContainer.Children.Count; i++)
        {
            SceneObject place = m_CupsContainer.Children[i];
            if (ranks[i] is { } rank) place.GetBelow<InGameMedalItem>(inactiveToo: true)?.SetInfo(rank.cup, rank.rank, 0);
            place.SetActive(ranks[i] is { cup: not 0 });
        }
        m_CupsContainer.Parent?.SetActive(won);
        return won;
    }

    protected virtual int ShownRank(RpcGameOverSelfRank ranks)
    {
        if (GameRuntimeMP.IsOfficialCompetition)
        {
            m_Info_01?.Value = $"{Localization.CompositeScore}:{ranks.compositeScore}";
            m_Info_02_Obj?.SetActive(!GameRuntimeMP.WitnessMode);
            if (!GameRuntimeMP.WitnessMode && m_Info_02.Alive())
                m_Info_02.Value = StringUtility.Format(Localization.ScoresGot, GameRuntimeMP.GameRewards?.officialScore ?? 0);
            return ranks.compositeRank;
        }
        return CountedRank(ranks);
    }

    /// <summary>The place in the ranking that the match goes by.</summary>
    protected static int CountedRank(RpcGameOverSelfRank ranks)
    {
        PlayerSummaryRankInfo? counted = GameRuntimeMP.RanksBy switch
        {
            MedalType.TotalEat => ranks.eatRank,
            MedalType.TotalKill => ranks.killRank,
            MedalType.DestroyLength => ranks.destroyRank,
            _ => ranks.lengthRank,
        };
        return counted?.rank ?? 0;
    }
}
