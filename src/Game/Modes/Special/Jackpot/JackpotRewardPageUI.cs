using GameMessages;

namespace Game;

/// <summary>What everybody, or the player, has won on the jackpot's wheel that is shown.</summary>
public class JackpotRewardPageUI : RewardPageUI
{
    public override void RequestRewards()
    {
        int type = (int)Owner.GetAbove<JackpotAwardUI>()!.TableType;
        if (m_Type == Type.PublicReward)
            Opening.SendNoWait(new HttpRequestJackpotWheelFlushRewardPublic { type = type }, answer => OnRefreshRewards(answer.rewardList));
        if (m_Type != Type.MyReward) return;
        Opening.SendNoWait(new HttpRequestJackpotWheelFlushRewardMy { type = type }, answer => OnRefreshRewards(answer.rewardList));
        StopRequestRewards();
    }
}
