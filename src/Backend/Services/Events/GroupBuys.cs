/*
 * Runs a pack sale in two stages and a set of shared boxes, both timed from the start of the
 * calendar week. In the first four days Act and Leave set and clear a player's "join" counters;
 * afterwards Act sells a joined pack at the step that Price finds. The numbers of other players
 * are computed from the time passed and are not stored. Box openings are counted in Run and
 * limited by the player's own purchases.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Packs that get cheaper the more players join, and boxes that open for all once enough was bought.</summary>
sealed class GroupBuys : Service
{
    const int c_JoinDays = 4, c_Join = 0, c_Money = 1, c_Diamonds = 2, c_NotJoined = 1, c_Joined = 2, c_CanBuy = 3, c_DiamondPack = 900001;

    public HttpResponseGroupBuyActivity Packs(HttpRequestGroupBuyActivity request) => new()
    {
        joinRemainTime = JoinTime,
        infos = [.. LocalResources.GroupBuyPackInfoTable.Select(pack => new GroupBuyInfo
        {
            groupPackId = pack.Id, joinedNum = Joined(pack), status = Run.Count($"join {pack.Id}") == 0 ? c_NotJoined : JoinTime > 0 ? c_Joined : c_CanBuy,
        })],
    };

    public HttpResponseGroupBuyAct Act(HttpRequestGroupBuyAct request)
    {
        GroupBuyPackInfo pack = LocalResources.GroupBuyPackInfoTable.Find(request.id) ?? throw new Refusal(Problem.Unreadable);
        World.Calendar.MustRun(nameof(HttpResponseSettings.groupBuyTime));
        if (request.type == c_Join)
        {
            if (JoinTime <= 0) throw new Refusal(Problem.EventClosed);
            Run.Once($"join {pack.Id}");
            return new();
        }
        // Buying begins when joining ends, and only for a joined pack. Packs with c_Money must
        // stop here, because the payment below would otherwise charge them in gold.
        if (JoinTime > 0 || Run.Count($"join {pack.Id}") == 0 || pack.payType == c_Money) throw new Refusal(Problem.NotYetClaimable);
        Run.Once($"buy {pack.Id}");
        Me.Spend(pack.payType == c_Diamonds ? Account.Diamonds : Account.Gold, Price(pack));
        return new() { awardList = Me.Grant(pack.contents.Select(Luck.Item)) };
    }

    public void Leave(HttpRequestGroupBuyExit request)
    {
        if (JoinTime <= 0) throw new Refusal(Problem.EventClosed);
        foreach (GroupBuyPackInfo pack in LocalResources.GroupBuyPackInfoTable) Run.counts.Remove($"join {pack.Id}");
    }

    public HttpResponseGroupBuyInfo Boxes(HttpRequestGruopBuyInfos request) => new()
    {
        totalProgress = Bought, purchasesNum = Mine,
        canReceivedTimes = [.. LocalResources.GroupBuyTable.Select(box => Bought >= box.MaxNum ? Math.Max(0, Mine - Run.Count($"box {box.Id}")) : 0)],
    };

    /// <summary>Each purchase of one's own opens each box once.</summary>
    public HttpResponseOpenGroupBuyBox OpenBox(HttpRequestOpenGruopBuyBox request)
    {
        GroupBuyTableInfo box = LocalResources.GroupBuyTable.Find(request.requestRewardID) ?? throw new Refusal(Problem.Unreadable);
        // The box needs the shared total, but openings are limited by one's own purchases: with 3
        // bought and 1 opened, 2 are left.
        if (Bought < box.MaxNum || Run.Count($"box {box.Id}") >= Mine) throw new Refusal(Problem.NotYetClaimable);
        Run.Add($"box {box.Id}");
        return new() { items = Me.Grant([Luck.Item(box.AwardItem)]) };
    }

    EventRun Run => Me.Run(nameof(GroupBuys));
    static int Elapsed => UtcTimeStamp.LocalNow() - Calendar.Week.beginDate;
    static int JoinTime => c_JoinDays * UtcTimeStamp.DAYSECOND - Elapsed;
    int Mine => Me.paid.GetValueOrDefault(c_DiamondPack);
    /// <summary>
    /// Others add one purchase every 1500 seconds, so 57 after one day.
    /// </summary>
    int Bought => Mine + Elapsed / 1500;

    /// <summary>
    /// The id slows the growth and must not be 0: after four days pack 1 has 345600 / 30000 = 11
    /// others, pack 2 has 5.
    /// </summary>
    int Joined(GroupBuyPackInfo pack) => Run.Count($"join {pack.Id}") + Elapsed / (30000 * pack.Id);

    /// <summary>The price of the best step that enough players have reached.</summary>
    int Price(GroupBuyPackInfo pack)
    {
        // The last threshold reached wins, so peopleZoom has to rise. With thresholds 5, 10, 20
        // and 11 joined, the step is 1 and the price zoom[1]; with 4 joined it is originPrice.
        int step = Array.FindLastIndex(pack.peopleZoom, least => Joined(pack) >= least);
        return step < 0 || step >= pack.zoom.Length ? pack.originPrice : pack.zoom[step];
    }
}
