/*
 * Lists the items and amounts of the tier handed to SetAwardInfo, and leads to the diamond store.
 */
using GameMessages;

namespace Game;

/// <summary>All that a tier of the recharge track will bring.</summary>
public class CumulationAwardDetial : UIEventListener, IExample
{
    public Text m_Goal;
    public SceneObject m_Items;
    public DropItemUI m_AwardItem;

    public void SetAwardInfo(CumulationRechargeInfo tier)
    {
        m_Goal.Value = $"累计充值{tier.RechargeAmount}元，就能领到";
        // Items and counts are paired by position, and Zip ends with the shorter list.
        m_Items.Fill(m_AwardItem, tier.AwardItemList.Zip(tier.AwardCountList), static (tile, item) => tile.SetInfo(item.First, item.Second));
    }

    public void Recharge()
    {
        // The popup is left before the jump to the store.
        Owner.Get<UIPopup>()?.GoBack();
        JumpModuleManager.Inst?.JumpModule(OpenModuleType.DiamondStore);
    }

    void IExample.ShowExample() => SetAwardInfo(LocalResources.CumulationRecharge[^1]);
}
