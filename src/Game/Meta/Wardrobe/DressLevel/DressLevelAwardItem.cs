/*
 * Draws the award row of one dress level and claims it. SetInfo stores the level that RefreshUI
 * and OnReceive work with. While the row is shown, its button follows
 * DressLevelManager.OnAwardsChanged.
 */
using GameMessages;

namespace Game;

/// <summary>A dress level with its award. The higher its mark, the grander the row.</summary>
public class DressLevelAwardItem : UIEventListener
{
    public enum Claim { Receive, Received, TooLow }

    public DressLevelItemUI m_DressLevelItemUI;
    public Text m_DressLevelText;
    public SceneObject m_LevelPlate, m_SpecialAwardBg, m_AwardsContainer, m_SpecialEffect;
    public DropItemUI m_Tile;
    public UIState<Claim> m_Button;

    int m_Level;

    public void SetInfo(DressLevelInfo level)
    {
        m_Level = level.Id;
        m_DressLevelItemUI.SetLevel(level.Id);
        m_DressLevelText.Value = NumberText.Of(level.Id);
        // Points 1 and 2 show the plate, 3 and above the badge instead. The special background
        // starts at 2, so a level with 2 points has plate and background.
        m_LevelPlate.SetActive(level.Point < 3);
        m_DressLevelItemUI.Owner.SetActive(level.Point > 2);
        m_SpecialAwardBg.SetActive(level.Point > 1);
        m_AwardsContainer.Fill(m_Tile, level.RewardIds.Zip(level.RewardCounts), (tile, reward) =>
        {
            tile.SetInfo(reward.First, reward.Second);
            if (level.SpecialRewardIds.Contains(reward.First)) tile.ShowEffect(m_SpecialEffect);
            else tile.HideEffect();
        });
        RefreshUI();
    }

    public void OnReceive()
    {
        // Kept apart from the field, which another SetInfo could change before the claim is
        // answered.
        int level = m_Level;
        Opening.Claim(new HttpRequestReceiveDressLevelAwards { level = level }, static answer => answer.awards, () =>
            DressLevelManager.Inst.SetReceived(level));
    }

    protected override void OnEnabled() => this.WhileShown().Follow(DressLevelManager.OnAwardsChanged, RefreshUI);

    void RefreshUI()
    {
        // Asked first, because a reached level counts as received only if nothing can be claimed
        // for it.
        if (DressLevelManager.Inst.CanReceive(m_Level)) m_Button.State = Claim.Receive;
        else m_Button.State = DressLevelManager.Inst.CurLevel < m_Level ? Claim.TooLow : Claim.Received;
    }
}
