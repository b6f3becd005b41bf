/*
 * Draws one chest of the star track as locked, claimable or claimed, and claims it on a click. The
 * state comes from GradeActivityUtility each time, and after a claim the event's info is requested
 * anew.
 */
using GameMessages;
using static Game.GradeActivityUtility;

namespace Game;

/// <summary>A chest on the track of stars, with what it holds.</summary>
public class GradeActivityAwardItem : Component
{
    public RewardStep m_Step;
    public Image m_Box;
    public SceneObject m_Rewards;
    public DropItemUI m_AwardItem;

    int m_ID;

    public void SetData(GradeActivityTableInfo info)
    {
        m_ID = info.Id;
        bool opened = IsReceivedRewards(m_ID);
        m_Box.Sprite = BoxSprite.SpriteOf(LocalResources.BoxTable.Get(info.BoxId), opened);
        m_Step.SetGoal($"{info.Progress}星");
        m_Step.State = opened ? RewardStep.Stage.Claimed : CanReceivedRewards(m_ID) ? RewardStep.Stage.Claimable : RewardStep.Stage.Locked;
        m_Rewards.Fill(m_AwardItem, info.MainAwards.Zip(info.MainAwardCounts), static (cell, award) =>
        {
            // The amount comes from the table as text, so it goes into the name label while the
            // tile itself gets a count of 1.
            cell.SetInfo(award.First, 1);
            cell.m_ItemName?.Value = award.Second;
        });
    }

    public void ReceiveReward()
    {
        // A locked chest answers with a tip, an opened one with nothing.
        if (CanReceivedRewards(m_ID))
            this.WhileShown().Claim(new HttpRequestReceiveAward { awardId = m_ID }, static answer => answer.awards,
                onTaken: static () => LocalPlayerDatabase.RefreshGradeActivityInfo());
        else if (!IsReceivedRewards(m_ID)) UILobby.Current?.ShowTips(Localization.AchieveGradeStarMayReceive);
    }
}
