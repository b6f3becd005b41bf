/*
 * Shows one step of the return tasks' awards and claims it. SetInfo derives the stage from the
 * player's points, and OnClicked acts on it: a claimable step is claimed and marked, and one short
 * of points tells how many are missing.
 */
using GameMessages;

namespace Game;

/// <summary>An award for so many points.</summary>
public class BackFlowProgressItem : Component
{
    public RewardStep m_Step;
    public DropItemUI m_Item;

    int m_ProgressIndex, m_NeedMorePoints;

    public void SetInfo(ReturnTaskProInfo step, int points, int proIdx)
    {
        (m_ProgressIndex, m_NeedMorePoints) = (proIdx, step.needActivePoint - points);
        m_Item.SetInfo(step.itemID, step.itemCount);
        m_Step.SetGoal($"{step.needActivePoint}");
        // A step already got stays Claimed whatever the points. For a goal of 100, 80 points leave
        // 20 missing and Locked, while 100 leave 0 and Claimable.
        m_Step.State = step.isGot ? RewardStep.Stage.Claimed : m_NeedMorePoints < 1 ? RewardStep.Stage.Claimable : RewardStep.Stage.Locked;
    }

    public void OnClicked()
    {
        if (m_Step.State == RewardStep.Stage.Claimable)
            this.WhileShown().Claim(new HttpRequestReceiveTaskProAward { progress = m_ProgressIndex }, static answer => answer.info, () =>
                m_Step.State = RewardStep.Stage.Claimed);
        else if (m_NeedMorePoints >= 1) UILobby.Current?.ShowTips(StringUtility.Format(Localization.NeedMoreActivePointsFormat, m_NeedMorePoints));
    }
}
