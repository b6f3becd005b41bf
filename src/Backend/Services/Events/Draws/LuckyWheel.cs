using Game;
using GameMessages;

namespace Backend;

/// <summary>The wheel of fortune. The first turn of a day is free and the second half as dear; each turn also gives a lucky coin.</summary>
sealed class LuckyWheel : Service
{
    const int c_Grids = 4, c_LuckyCoin = 11, c_Price = 30, c_TenPrice = 300, c_Page = 20;

    public override IEnumerable<ModuleState> States() => Me.Today(nameof(LuckyWheel)) == 0 ? [new(ModuleType.TURNTABLE, 1)] : [];

    public HttpResponseWheelInfo Info(HttpRequestWheelInfo request) => new()
    {
        luckyCoin = Me.Amount(c_LuckyCoin), type = Math.Min(3, 1 + Me.Today(nameof(LuckyWheel))), startTime = Calendar.Week.beginDate,
        endTime = Calendar.Week.endDate,
    };

    public HttpResponseWheelTurn Turn(HttpRequestWheelTurn request)
    {
        int turns = request.wheelType == 2 ? 10 : 1, today = Me.Today(nameof(LuckyWheel));
        Me.Spend(Account.Diamonds, turns == 10 ? c_TenPrice : today switch { 0 => 0, 1 => c_Price / 2, _ => c_Price });
        Me.CountToday(nameof(LuckyWheel), turns);
        LotteryItem[] won = [.. Enumerable.Range(0, turns).Select(static _ => Luck.Pick(Prizes))];
        Me.Grant(c_LuckyCoin, turns);
        return new()
        {
            gridID = won[^1].Grid, type = request.wheelType,
            rewardInfo = [.. Me.Win(Me.Run(nameof(LuckyWheel)), won.Select(static prize => Luck.Item(prize.ItemID, prize.ItemCount))),
                Luck.Item(c_LuckyCoin, turns)],
        };
    }

    public HttpResponseWheelFlushRewardPublic Winners(HttpRequestWheelFlushRewardPublic request) => new()
    {
        wheelDiamondsPool = 5000 + People.Trait(1, $"pool {UtcTimeStamp.LocalNow() / 60}", 3000),
        rewardList = [.. Luck.Winners(World, nameof(LuckyWheel), [.. Prizes.Select(static prize => Luck.Item(prize.ItemID, prize.ItemCount))]).Reverse()],
    };

    public HttpResponseWheelFlushRewardMy Mine(HttpRequestWheelFlushRewardMy request) => new()
    {
        rewardList = [.. Me.Run(nameof(LuckyWheel)).prizes.Skip(request.startIndex).Take(c_Page).Select(prize => new WheelRewardInfo
        {
            roleID = Me.roleID, roleName = Me.info.publicInfo.name, itemID = prize.itemID, itemCount = prize.itemCount, time = prize.time,
        })],
    };

    /// <summary>Where a prize goes that has to be sent.</summary>
    public HttpResponseRewardAddress Address(HttpRequestRewardAddress request) => Me.address;

    public void ChangeAddress(HttpRequestChangeRewardAddress request) => Me.address = new()
    {
        name = request.name ?? "", phone = request.phone ?? "", address = request.address ?? "", postcode = request.postcode ?? "", qq = request.qq ?? "",
    };

    static LotteryItem[] Prizes => [.. LocalResources.LotteryTable.Where(static row => row.Type == c_Grids)];
}
