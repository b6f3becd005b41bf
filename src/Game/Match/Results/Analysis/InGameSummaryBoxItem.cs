namespace Game;

/// <summary>The chest that the match brought, which now stands with the player's others.</summary>
public class InGameSummaryBoxItem : Component
{
    public BoxSprite? m_BoxSprite;

    /// <summary>There was no room for a chest, or none was won.</summary>
    public SceneObject? m_IsFullFlag;
    public Text? m_BoxName;

    protected override void OnStart()
    {
        bool local = GameRuntimeSP.IsSingleFree, won = local ? GameRuntimeSP.GameOverBoxExist : GameRuntimeMP.GameOverBoxExist;
        if (won && MatchOutcome.Rewards?.box is { } box)
        {
            LocalPlayerDatabase.AddBoxListInfo(box);
            m_BoxSprite?.SetBoxId(box.boxID);
            m_BoxName?.Value = LocalResources.BoxTable.Find(box.boxID)?.Name;
        }
        m_BoxSprite?.Owner.SetActive(won);
        m_IsFullFlag?.SetActive(!won);
        m_BoxName?.Owner.SetActive(won);
        Owner.Get<Button>()?.Interactable = won;
    }
}
