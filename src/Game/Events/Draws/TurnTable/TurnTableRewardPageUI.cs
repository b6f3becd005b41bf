using GameMessages;

namespace Game;

/// <summary>A list of the wheel's winners, which asks in silence. The public one also learns what is in the pool.</summary>
public class TurnTableRewardPageUI : RewardPageUI
{
    /// <summary>The diamonds in the pool. The text's parent is hidden until they are known.</summary>
    public Text? m_JackPotDiamonds;

    public override void RequestRewards()
    {
        switch (m_Type)
        {
            case Type.PublicReward:
                Opening.SendNoWait(new HttpRequestWheelFlushRewardPublic(), answer =>
                {
                    OnRefreshRewards(answer.rewardList);
                    m_JackPotDiamonds?.Value = $"{answer.wheelDiamondsPool}";
                    m_JackPotDiamonds?.Owner.Parent?.SetActive(true);
                });
                break;
            case Type.MyReward:
                Opening.SendNoWait(new HttpRequestWheelFlushRewardMy(), answer => OnRefreshRewards(answer.rewardList));
                StopRequestRewards();
                break;
            case Type.EntityReward:
                Opening.SendNoWait(new HttpRequestWheelFlushRewardEntity(), answer => OnRefreshRewards(answer.rewardList));
                break;
        }
    }
}
