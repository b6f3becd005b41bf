using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The month card or the week card, as the player has it now.</summary>
/// <param name="Type">Also its row in the table of cards.</param>
/// <param name="GoodsID">What sells it at its list price.</param>
/// <param name="BoxID">The chest that shows what it brings at once.</param>
/// <param name="RenewDays">It is offered again in its last days.</param>
public sealed record VipCard(VipTypes Type, int GoodsID, int BoxID, int RenewDays)
{
    public enum Offer { Buy, Collect, Collected, Renew }

    public const int SaleGoodsID = 200005;

    public static readonly VipCard Month = new(VipTypes.Month, (int)RechargeType.MonthCard, 300101, 7);
    public static readonly VipCard Week = new(VipTypes.Week, (int)RechargeType.WeekCard, 300104, 2);

    public static VipCard OfGoods(int goodsID) => goodsID == Week.GoodsID ? Week : Month;

    public bool IsWeek => Type == VipTypes.Week;
    public VipConfigInfo Row => LocalResources.VipConfigsTable.Get((int)Type);
    public GoodsInfo Goods => LocalResources.GoodsTable.Get(GoodsID);

    /// <summary>0 for a card that was never bought.</summary>
    public long ExpireTime => (IsWeek ? MyVipInfo?.weekCardExpireTime : MyVipInfo?.monthCardExpireTime) ?? 0;
    public long SecondsLeft => ExpireTime - UtcTimeStamp.Now;

    public Offer State
    {
        get
        {
            if (SecondsLeft <= 0) return Offer.Buy;
            if ((IsWeek ? MyVipInfo?.isReceiveWeekCard : MyVipInfo?.isReceiveMonthCard) != true) return Offer.Collect;
            return SecondsLeft > RenewDays * UtcTimeStamp.DAYSECOND ? Offer.Collected : Offer.Renew;
        }
    }

    /// <summary>The table writes them as item=count.</summary>
    public ItemInfo[] DailyAwards => [.. Row.AwardsOfEveryDay.Select(static award =>
        award.Split('=') is [var item, var number] && int.TryParse(item, out int id) && int.TryParse(number, out int count)
            ? new ItemInfo { itemID = id, itemCount = count } : null).OfType<ItemInfo>()];

    public static void RefreshRedPoint() =>
        ModuleStatusTip.Inst?.SetValue(ModuleType.WEEKMONTH_CARD, Month.State == Offer.Collect || Week.State == Offer.Collect ? 1 : 0, 0);

    /// <summary>Pays for a card and shows what it brings; <paramref name="onBought"/> comes between the two.</summary>
    public static void Buy(int goodsID, Action? onBought = null) => PaymentUtility.Buy(goodsID, delivered => GetMyVipInfo(() =>
    {
        onBought?.Invoke();
        RefreshRedPoint();
        VipAwardUI.Show(delivered);
    }));

    /// <summary>Takes today's award.</summary>
    public void Collect(UIScope scope) => scope.Claim(new HttpRequestReceiveVipInfo { type = IsWeek ? 1 : 0 }, _ =>
    {
        GetMyVipInfo(RefreshRedPoint);
        return DailyAwards;
    });
}
