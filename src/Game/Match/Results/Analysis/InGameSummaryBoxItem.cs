namespace Game;

/// <summary>The chest that the match brought, which now stands with the player's others.</summary>
public class InGameSummaryBoxItem : Component
{
    /// <summary>What the popup reports of the chest: it is being unlocked, it was opened.</summary>
    public const int TIMING = 1, OPENED = 2;

    public BoxSprite m_BoxSprite;
    public BoxUnLockUI m_BoxUnLockInfoUI;

    /// <summary>There was no room for a chest, or none was won.</summary>
    public SceneObject m_IsFullFlag, m_NoRoom, m_NoChest;
    public Text m_BoxName;

    /// <summary>Tells what is in it, and how long it takes to unlock.</summary>
    public void ShowBoxInfo()
    {
        if (MatchOutcome.Rewards?.box is not { } won || LocalPlayerDatabase.FindOneBoxListInfo(won.boxPosition) is not { } chest) return;
        m_BoxSprite.SetBoxId(chest.boxID);
        if (LocalResources.BoxTable.Find(won.boxID) is { } row) UILobby.Show<BoxUnLockUI>(m_BoxUnLockInfoUI.Owner)?.SetInfo(row, chest, OnChangeBoxIcon, true);
    }

    public void OnChangeBoxIcon(int status)
    {
        if (status == TIMING) m_BoxSprite.ShowTimeIcon();
        if (status != OPENED) return;
        m_BoxSprite.HideTimeIcon();
        m_BoxSprite.OpenBox();
    }

    protected override void OnStart()
    {
        bool local = GameRuntimeSP.IsSingleFree, won = local ? GameRuntimeSP.GameOverBoxExist : GameRuntimeMP.GameOverBoxExist;
        if (won && MatchOutcome.Rewards?.box is { } box)
        {
            LocalPlayerDatabase.AddBoxListInfo(box);
            m_BoxSprite.SetBoxId(box.boxID);
            m_BoxName.Value = LocalResources.BoxTable.Find(box.boxID)?.Name;
        }
        m_BoxSprite.Owner.SetActive(won);
        m_IsFullFlag.SetActive(!won);
        bool full = TreasureBox.IsBoxHouseFull();
        m_NoRoom.SetActive(full);
        m_NoChest.SetActive(!full);
        m_BoxName.Owner.SetActive(won);
        Owner.Get<Button>()?.Interactable = won;
    }
}
