using System.Globalization;
using GameMessages;

namespace Game;

/// <summary>What the store's cards and its popup both read from a pack.</summary>
public readonly record struct ClothPack(ClothGiftStoreInfo Info)
{
    /// <summary>How often a pack can be bought. One that is limited while it is cheap goes on at its full price.</summary>
    public enum Limit { Weekly = 1, Daily, WhileCheap, Ever, None }

    const int c_MostOfFew = 10;

    public Limit Kind => (Limit)Info.disCountType;
    public DropItem Item => LocalResources.DropItemTable.Get(Info.dropItemID);
    public int Price => Info.IsDiscount ? Info.realPrice : Info.price;
    public bool SoldOut => Kind is not (Limit.None or Limit.WhileCheap) && Info.boughtCount >= Info.totalCount;

    /// <summary>The pack costs nothing, and the player hasn't taken it yet.</summary>
    public bool IsGift => Info.realPrice == 0 && Info.boughtCount < Info.totalCount;

    /// <summary>How many can be bought at once.</summary>
    public int[] Counts => Kind == Limit.None || Kind == Limit.WhileCheap && !Info.IsDiscount ? [1, 10, 30, 50]
        : Math.Min(Info.totalCount - Info.boughtCount, c_MostOfFew) is > 1 and var left ? [1, left] : [1];

    /// <summary>The price in tenths of the usual one; empty without a discount.</summary>
    public string Discount => !Info.IsDiscount ? "" : Info.realPrice == 0 ? Localization.FreeRefresh
        : StringUtility.Format(Localization.ClothPackDiscount, (10f * Info.realPrice / Info.price).ToString("0.#", CultureInfo.InvariantCulture));

    /// <summary>Materials of no more use: the cloth has its last star, or all have that need them.</summary>
    public bool IsNeedless => Info.ClothTypeID > 0 ? ClothManager.GetSummonedClothMaxStar(Info.ClothTypeID) == ClothManager.MaxStar
        : Array.TrueForAll(Info.items ?? [], static item => ClothManager.IsUnneeded(item.itemID));

    /// <summary>How often it can still be bought, or that it needn't be.</summary>
    public string LimitText => IsNeedless ? Localization.ClothStarIsMax : Kind switch
    {
        Limit.Weekly => Localization.WeekBuyLimited,
        Limit.Daily => Localization.DayBuyLimited,
        Limit.WhileCheap when Info.IsDiscount => Localization.DiscountBuyLimited,
        Limit.Ever => Localization.BuyLimited,
        _ => null,
    } is { } label ? $"{label}：{Info.boughtCount}/{Info.totalCount}" : "";

    public string SoldOutText => Kind switch
    {
        Limit.Weekly => Localization.ClothStoreSellOutWeeklly,
        Limit.Daily => Localization.ClothStoreSellOutDaily,
        _ => Localization.ClothStoreSellOut,
    };

    /// <summary>What ends next: the day's limit, the discount or the sale. Empty once the sale is over.</summary>
    public string TimeText
    {
        get
        {
            if (Kind == Limit.Daily) return StringUtility.Format(Localization.TimeLimit, Until(UtcTimeStamp.NextDayTimeStampUnix));
            if (Info.IsDiscount && Info.discountExpiredTimeStamp != -1) return $"{Localization.TimeLimitedDiscount}:{Until(Info.discountExpiredTimeStamp)}";
            return UtcTimeStamp.Now >= Info.expiredTimeStamp ? "" : StringUtility.Format(Localization.TimeLimit, Until(Info.expiredTimeStamp));
        }
    }

    static string Until(int end) => UITimeText.GetFormatTime(end - UtcTimeStamp.Now, "");
}
