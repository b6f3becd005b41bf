using GameMessages;
using LightUI;

namespace Game;

/// <summary>What the player has won on the wheel, the latest first, page by page.</summary>
public class TurnMyRewardPage : Component
{
    public UIDataScrollView m_List;

    public void RefreshMyRewardList() => m_List.Load(static (start, _) => new HttpRequestWheelFlushRewardMy { startIndex = start },
        static answer => CommonDataCollection.Rows("reward", answer.rewardList));
}

public class TurnMyRewardPage_Row
{
    public LotteryRecordItem m_Record;

    public void Bind(CommonDataCollection args)
    {
        if (args.Get<WheelRewardInfo>("reward") is { } reward) m_Record.SetInfo(reward);
    }
}
