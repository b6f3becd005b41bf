using Game;
using GameMessages;

namespace Tests;

/// <summary>On an event's last day nothing more is won, but what was won can still be spent.</summary>
public class LastDayOfTheWheelTests() : DrawTest("Carnival:2")
{
    [Fact]
    public void Turns_are_switched_off_and_the_store_closes_with_the_event()
    {
        TurnTableActivityUI page = Enter<TurnTableActivityUI>("TurnTable");
        Until("the wheel's state is known", static () => LocalPlayerDatabase.CarnivalInfo != null);
        Wait(.1);
        Assert.Equal((1, false, 2), (LocalPlayerDatabase.CarnivalInfo!.type, page.m_Turns.Interactable, page.m_SingleLotteryBtn.State));

        Press("LuckyStoreDoor");
        Assert.Equal(LocalPlayerDatabase.Settings!.turnTableAwardTime.endDate, Top<CommonGoodsItem>().Goods.endStamp);
    }
}
