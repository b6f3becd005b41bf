using GameMessages;
using LightUI;

namespace Game;

/// <summary>What the player has won on the wheel of the battle royale, the latest first, page by page.</summary>
public class TBTurnMyRewardPage : Component
{
    public UIDataScrollView m_List;

    public void RefreshMyRewardList() => m_List.Load(static (start, _) => new HttpRequestTBWheelMyRewards { startIndex = start },
        static answer => CommonDataCollection.Rows("reward", answer.awards?.Select(TBTurnTableRewardPageUI.ToRow).OfType<WheelRewardInfo>()));
}
