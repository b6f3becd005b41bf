using GameMessages;

namespace Game;

/// <summary>Who has lately won what on the wheel of the battle royale.</summary>
public class TBTurnTableRewardPageUI : RewardPageUI
{
    /// <summary>A record as the lists hold it; null for one without a prize.</summary>
    public static WheelRewardInfo? ToRow(TBWheelRewardInfo award) => award.info is not [var prize, ..] ? null : new()
    {
        roleID = award.roleID, roleName = award.roleName, itemID = prize.itemID, itemCount = prize.itemCount,
        time = award.time, isSuperReward = award.isSuperReward,
    };

    public override void RequestRewards() => Opening.SendNoWait(new HttpRequestTBWheelRewardPublic(), answer =>
    {
        if (answer.awards is not { Length: > 0 }) Debugger.LogError("HttpRequestTBWheelRewardPublic resp empty.");
        else OnRefreshRewards(answer.awards.Select(ToRow));
    });
}
