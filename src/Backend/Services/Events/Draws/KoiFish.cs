using GameMessages;

namespace Backend;

/// <summary>Three bags with more diamonds than they cost, one after the other.</summary>
sealed class KoiFish : Service
{
    const int c_ToBuy = 0, c_Bought = 1, c_Received = 2, c_Done = 3;
    static readonly (int Goods, int Diamonds)[] s_Bags = [(1600002, 88), (1600003, 388), (1600004, 888)];

    public HttpResponseKoiFishActivityInfo Info(HttpRequestKoiFishActivityInfo request) =>
        new() { info = [.. s_Bags.Select((bag, i) => new KoiFishActivityInfo { count = bag.Diamonds, buyState = State(i) })] };

    public HttpResponseKoiFishActivityReceiveAward Receive(HttpRequestKoiFishActivityReceiveAward request)
    {
        int bag = Array.FindIndex(s_Bags, bag => Me.Unused(bag.Goods) > 0);
        if (bag < 0) throw new Refusal(Problem.NotYetClaimable);
        Me.Use(s_Bags[bag].Goods);
        Run.counts[$"{bag}"] = c_Received;
        return new() { items = [Me.Grant(Account.Diamonds, s_Bags[bag].Diamonds)] };
    }

    public void OpenNext(HttpRequestOpenNextKoiFish request)
    {
        int bag = Enumerable.Range(0, s_Bags.Length - 1).FirstOrDefault(bag => State(bag) == c_Received, -1);
        if (bag < 0) throw new Refusal(Problem.NotYetClaimable);
        Run.counts[$"{bag}"] = c_Done;
    }

    public HttpResponseKoiFishAwardList Winners(HttpRequestKoiFishAwardList request)
    {
        int diamonds = s_Bags[Math.Clamp(request.index, 0, s_Bags.Length - 1)].Diamonds;
        return new()
        {
            awardInfos = [.. Luck.Winners(World, $"koi {request.index}", [Luck.Item(Account.Diamonds, diamonds)])
                .Select(static win => new KoiFishAwardInfo { playerName = win.roleName, diamond = win.itemCount, time = win.time, roleID = (int)win.roleID })],
        };
    }

    EventRun Run => Me.Run(nameof(KoiFish));
    int State(int bag) => Me.Unused(s_Bags[bag].Goods) > 0 ? c_Bought : Run.Count($"{bag}") is var state && state > 0 ? state : c_ToBuy;
}
