/*
 * Shows one milestone award with its goal and stage, and answers a press on it. SetInfo keeps the
 * info it draws, and OnClick reads the same info to choose between a claim and a tip, so nothing
 * can be claimed before SetInfo has run.
 */
using GameMessages;

namespace Game;

/// <summary>An award for the player's own contribution.</summary>
public class CampMyAwardItem : Component
{
    public RewardStep m_Step;
    public DropItemUI m_Item;

    CampAwardInfo? m_Info;

    public void SetInfo(CampAwardInfo info)
    {
        m_Info = info;
        // Draws the first award alone. With a null or empty list the item keeps what it showed
        // before.
        if (info.awards is [var first, ..]) m_Item.SetInfo(first.itemID, first.itemCount);
        m_Step.SetGoal($"{info.targetProg}");
        m_Step.State = info.state switch
        {
            CampAgainstUI.Claimable => RewardStep.Stage.Claimable,
            CampAgainstUI.Ahead => RewardStep.Stage.Locked,
            _ => RewardStep.Stage.Claimed,
        };
    }

    public void OnClick()
    {
        // Checked first, so a player without a camp is told it is too late even if the award is
        // claimable.
        if (CampAgainstUI.Winner != CampAgainstUI.Camp.NONE && CampAgainstUI.MyCamp == CampAgainstUI.Camp.NONE)
            UILobby.Current?.ShowTips(Localization.ActivityTooLate);
        else if (m_Info is { state: CampAgainstUI.Claimable }) CampAgainstUI.ClaimAward(this.WhileShown(), CampAgainstUI.AwardType.Milestone, m_Info.ID);
        else UILobby.Current?.ShowTips(m_Step.State == RewardStep.Stage.Claimed ? Localization.DogHadReceive : Localization.ContributeNotEnoughTips);
    }
}
