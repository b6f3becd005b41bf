namespace Game;

/// <summary>The player's place at the end of a timed or a team match. The way on shows a moment later.</summary>
public class InGameMatchOver : Component
{
    public SceneObject m_SelfRank;
    public Text m_SelfRankText;
    public Button m_ContinueButton;
    public float m_MinShowDelay = 1;

    public void EnableButton() => m_ContinueButton.Owner.SetActive(true);

    protected override void OnStart()
    {
        m_ContinueButton.Owner.SetActive(false);
        this.After(m_MinShowDelay, EnableButton);
        int rank = GameRuntimeMP.MatchMode ? GameRuntimeMP.MatchGameOverSummary?.self?.rank ?? 0
            : GameRuntimeMP.TeamMode && GameRuntimeMP.TeamGameOverSummary != null ? GameRuntimeMP.TeamRank : 0;
        m_SelfRank.SetActive(true);
        m_SelfRankText.Value = NumberText.Of(rank);
        LargeRank.Decorate(rank, m_SelfRank.Get<UIStateItem>(), null, null);
    }
}
