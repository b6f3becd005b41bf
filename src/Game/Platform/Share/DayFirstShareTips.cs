/*
 * Shows the item count of the share reward and claims it after a successful share. OnEnabled hides
 * the object when the settings hold no offer; OnShareSuccess asks the server, and hides it only
 * once the reward is granted.
 */
using GameMessages;

namespace Game;

/// <summary>Promises the reward for the day's first share, and fetches it.</summary>
public class DayFirstShareTips : Component
{
    public Text m_CountText;
    public CommonRewardPopupUI m_RewardUI;

    static ShareInfo? Offer => LocalPlayerDatabase.Settings?.shareInfo is { shareReward: not null, rewardShareTimes: > 0 } info ? info : null;

    /// <summary>Another page's button may have had the reward meanwhile.</summary>
    protected override void OnEnabled()
    {
        if (Offer == null) Owner.SetActive(false);
        else m_CountText.Value = $"{Offer.shareReward.itemCount}";
    }

    public void OnShareSuccess()
    {
        if (Offer is not { } offer || !Owner.ActiveSelf) return;
        GameHttpManager.Inst?.Send(new HttpRequestRewardShareInfo(), answer =>
        {
            if (!answer.isReward) return;
            // The new count goes into the shared settings, so at 0 Offer turns null for the other
            // copies too.
            offer.rewardShareTimes = answer.rewardShareTimes;
            LocalPlayerDatabase.RefreshAssetsInfo();
            CommonRewardPopupUI.Show(m_RewardUI, [offer.shareReward], null);
            Owner.SetActive(false);
        });
    }
}
