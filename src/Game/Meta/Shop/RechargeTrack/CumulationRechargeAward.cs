/*
 * Draws one tier and decides by its stage what a press does: a locked tier opens the full list of
 * awards, a claimed one shows a tip, and a claimable one is requested from the server by its
 * index.
 */
using GameMessages;

namespace Game;

/// <summary>A tier of the recharge track. It shows the first of its items.</summary>
public class CumulationRechargeAward : Component
{
    public RewardStep m_Step;
    public DropItemUI m_Item;
    public SceneObject m_AwardDetial;

    CumulationRechargeInfo m_Tier = new();
    int m_Index;

    public void SetAwardStatus(bool canReceive, bool hadReceive, int index, CumulationRechargeInfo tier)
    {
        (m_Tier, m_Index) = (tier, index);
        // canReceive is tested first, so hadReceive matters only for a tier within reach.
        m_Step.State = !canReceive ? RewardStep.Stage.Locked : hadReceive ? RewardStep.Stage.Claimed : RewardStep.Stage.Claimable;
        m_Step.SetGoal($"{tier.RechargeAmount}元");
        m_Item.SetInfo(tier.AwardItemList.At(0), tier.AwardCountList.At(0));
    }

    public void OnClick()
    {
        if (m_Step.State == RewardStep.Stage.Locked) UILobby.Show<CumulationAwardDetial>(m_AwardDetial)?.SetAwardInfo(m_Tier);
        else if (m_Step.State == RewardStep.Stage.Claimed) UILobby.Current?.ShowTips(Localization.DogHadReceive);
        else this.WhileShown().Claim(new HttpRequestCumulationRechargeReceive { index = m_Index }, static answer => answer.item, () =>
        {
            // Redrawn as claimed from the remembered tier, without waiting for new data; then the
            // red point is checked again.
            SetAwardStatus(true, true, m_Index, m_Tier);
            LocalPlayerDatabase.TryRefreshCumulationRechargeRedPoint();
        });
    }
}
