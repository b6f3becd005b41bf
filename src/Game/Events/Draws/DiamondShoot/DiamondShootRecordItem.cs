/*
 * Builds one row of the history by putting a role name and an item count into a localised text.
 */
using GameMessages;

namespace Game;

/// <summary>Who hit how many diamonds.</summary>
public class DiamondShootRecordItem : LotteryRecordItem
{
    public Text m_Text;

    public override void SetInfo(WheelRewardInfo info) =>
        m_Text.Value = StringUtility.Format(Localization.DiamondShootHistoryStr, info.roleName, info.itemCount);
}
