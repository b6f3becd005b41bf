using GameMessages;

namespace Game;

/// <summary>How the player did: a medal for each ranking, whose cups come up one after another, and what the match brought.</summary>
public class InGameSelfAnalysisUI : Component
{
    const float c_FirstCup = .2f, c_NextCup = .16f;
    const int c_FirstAwardedGrade = 3, c_TopCup = 3;

    public InGameSummaryCoinItem? m_CoinItem;
    public InGameSummaryBoxItem? m_BoxItem;
    public Button? m_ShareButton;

    /// <summary>An <see cref="InGameAnalysisItem"/> for each medal of the match.</summary>
    public SceneObject m_CupsLayout;

    /// <summary>What is said about awards: there are some, a custom room has none, the first grades have none.</summary>
    public UIStateItem? m_AwardState;
    public UIStateItem? m_ResultState, m_RankState, m_Buttons;

    [NonSerialized] public int[] m_Cups = new int[4];
    [NonSerialized] public bool m_CanShowShareButton;

    /// <summary>The next one to come up.</summary>
    [NonSerialized] public int m_Idx;

    public void Popup(UIPopup popup) => UILobby.Current?.Popup(popup);

    public void TryShowShareButton()
    {
        if (m_CanShowShareButton && !GameRuntimeMP.UnionMatchMode && !GameRuntimeMP.IsCustomRoom && GameRuntimeMP.EnableShareInGame)
            m_ShareButton?.Owner.SetActive(true);
    }

    protected override void OnStart()
    {
        bool competition = GameRuntimeMP.IsOfficialCompetition;
        if (MatchOutcome.Rewards is { } rewards) m_CoinItem?.SetRewardCoins(rewards.rewardCoins);
        if (GameRuntimeMP.GameOverGradeChanged) m_CoinItem?.OnAnimate();
        m_ShareButton?.Owner.SetActive(false);
        MedalCurInfo[] medals = MatchOutcome.GameOver?.medalCurInfos ?? [];
        for (int i = 0; i < m_Cups.Length && i < medals.Length; i++) m_Cups[i] = medals[i].cup;
        m_CanShowShareButton = Array.Exists(m_Cups, static cup => cup >= c_TopCup);
        m_AwardState?.State = LocalPlayerDatabase.PlayerInfo?.publicInfo?.grade < c_FirstAwardedGrade ? 2 : GameRuntimeMP.IsCustomRoom ? 1 : 0;
        m_ResultState?.State = GameRuntimeMP.UnionMatchMode ? 2 : competition ? 1 : 0;
        m_RankState?.State = GameRuntimeMP.IsLargeHeadMode ? 2 : GameRuntimeMP.IsPlayWithTeam ? 1 : 0;
        m_Buttons?.State = competition ? 1 : GameRuntimeMP.TeamMode ? 2 : 0;
        this.Every(c_FirstCup, c_NextCup, TryShowCups);
    }

    void TryShowCups()
    {
        while (m_Idx < m_Cups.Length && m_Cups[m_Idx] == 0) m_Idx++;
        if (m_Idx < m_Cups.Length && m_Idx < m_CupsLayout.Children.Count)
            m_CupsLayout.Children[m_Idx].GetBelow<InGameAnalysisItem>(inactiveToo: true)?.ShowCup();
        if (++m_Idx >= m_Cups.Length) this.Cancel(TryShowCups);
    }
}
