using GameMessages;

namespace Game;

/// <summary>Who found how many diamonds in a bag.</summary>
public class KoiFishRecordItem : LotteryRecordItem
{
    public Text m_NameText, m_DiamondCountText;

    public override void SetInfo(WheelRewardInfo info) => (m_NameText.Value, m_DiamondCountText.Value) = (info.roleName ?? "", $"{info.itemCount}");
}
