/*
 * Sells packs whose price tier depends on how many have joined, in two phases: joining first, then
 * buying by those who joined. Act handles joining and packs paid with coins or diamonds, while
 * packs for money pass through Sells, CheckOrder and Deliver. Both ways require Status to be
 * c_CanBuy and end in HandOver, which marks the purchase and grants the contents. The run's "join"
 * and "buy" counters hold a player's progress with each pack.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Packs that get cheaper the more players join. Joining takes four days; then those who have joined may buy.</summary>
sealed class GroupBuys : WeeklyEvent
{
    const string c_Window = nameof(HttpResponseSettings.groupBuy2Time), c_Looked = "looked";
    const int c_Join = 0, c_Money = 1, c_Diamonds = 2, c_NotJoined = 1, c_Joined = 2, c_CanBuy = 3;

    /// <summary>Each of the two phases is news until the player has looked at it.</summary>
    public override IEnumerable<ModuleState> States() =>
        World.Calendar.Runs(c_Window) && Run.Count($"{c_Looked} {JoinTime > 0}") == 0 ? [new(ModuleType.GROUP_BUY_2_ACTIVITY, 1)] : [];

    public HttpResponseGroupBuyActivity List(HttpRequestGroupBuyActivity request) => new()
    {
        joinRemainTime = JoinTime,
        infos = [.. LocalResources.GroupBuyPackInfoTable.Select(pack =>
            new GroupBuyInfo { groupPackId = pack.Id, joinedNum = Joined(pack), status = Status(pack) })],
    };

    public HttpResponseGroupBuyAct Act(HttpRequestGroupBuyAct request)
    {
        GroupBuyPackInfo pack = LocalResources.GroupBuyPackInfoTable.Find(request.id) ?? throw new Refusal(Problem.Unreadable);
        // Joining has a shorter window of its own; buying is open for the whole event, though
        // Status holds it back until joining ends.
        World.Calendar.MustRun(request.type == c_Join ? Schedule.GroupJoining : c_Window);
        if (request.type == c_Join)
        {
            Run.Once($"join {pack.Id}");
            return new();
        }
        // A pack for money is refused here because it has to come as an order.
        if (Status(pack) != c_CanBuy || pack.payType == c_Money) throw new Refusal(Problem.NotYetClaimable);
        Me.Spend(pack.payType == c_Diamonds ? Account.Diamonds : Account.Gold, pack.zoom[Tier(pack)]);
        return new() { awardList = HandOver(pack) };
    }

    /// <summary>
    /// The key ends in whether joining is still on, so a look during the first phase does not
    /// silence the second.
    /// </summary>
    public void Leave(HttpRequestGroupBuyExit request) => Run.counts[$"{c_Looked} {JoinTime > 0}"] = 1;

    public override bool Sells(GoodsInfo goods) => goods.ModuleType == ModuleType.GROUP_BUY_2_ACTIVITY_BUY;

    public override void CheckOrder(Order order)
    {
        // A pack has one goods id for each tier, and only that of the tier reached is accepted, so
        // an order cannot name another tier's price.
        if (!World.Calendar.Runs(c_Window) || PackOf(order) is not { } pack || Status(pack) != c_CanBuy || pack.paidId[Tier(pack)] != order.goodsID)
            throw new Refusal("这个礼包现在不能购买");
    }

    /// <summary>
    /// Relies on CheckOrder having found a pack for the order, as the lookup is not checked for
    /// null.
    /// </summary>
    public override int Deliver(Order order) => HandOver(PackOf(order)!).Length;

    ActivityTime Joining => World.Calendar.Window(Schedule.GroupJoining);
    /// <summary>
    /// Falls to 0 when joining ends. Joined takes it from the end date to get the present time,
    /// which then stands still, so the invented joiners stop growing.
    /// </summary>
    int JoinTime => Math.Max(0, Joining.endDate - UtcTimeStamp.LocalNow());

    static GroupBuyPackInfo? PackOf(Order order) => LocalResources.GroupBuyPackInfoTable.Find(pack => pack.paidId.Contains(order.goodsID));

    /// <summary>
    /// A bought pack reports c_Joined, the same as one still waiting, so it cannot be bought again.
    /// </summary>
    int Status(GroupBuyPackInfo pack) =>
        Run.Count($"join {pack.Id}") == 0 ? c_NotJoined : JoinTime > 0 || Run.Count($"buy {pack.Id}") > 0 ? c_Joined : c_CanBuy;

    /// <summary>Others join at a pace of each pack's own, until joining ends.</summary>
    int Joined(GroupBuyPackInfo pack) =>
        World.Together(nameof(GroupBuys), $"join {pack.Id}") + 300 / pack.Id + Math.Max(0, Joining.endDate - JoinTime - Joining.beginDate) / (400 * (pack.Id + 1));

    int Tier(GroupBuyPackInfo pack) => GroupBuyItemTemplate.Reached(pack.peopleZoom, Joined(pack)).Tier;

    ItemInfo[] HandOver(GroupBuyPackInfo pack)
    {
        // Marked before the grant, under the key that Status reads.
        Run.Once($"buy {pack.Id}");
        return Me.Grant(LocalDataCenter.string2ItemInfos(pack.contents) ?? []);
    }
}
