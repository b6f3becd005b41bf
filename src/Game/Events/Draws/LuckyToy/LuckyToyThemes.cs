using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>What follows from the servers' word about a capsule machine.</summary>
public static class LuckyToyThemes
{
    public const int Skins = 1, Pendants = 2, Ten = 10;

    /// <summary>A build that is being reviewed sells draws only as tickets.</summary>
    public static bool InReview => Settings is { examineStatus: true };

    public static LuckyToyInfo[] All => LocalPlayerDatabase.LuckyToyInfo?.infos ?? [];

    /// <summary>The same machine in the latest answer.</summary>
    public static LuckyToyInfo Latest(this LuckyToyInfo theme) => Array.Find(All, other => other.id == theme.id) ?? theme;

    public static bool IsCoinFree(this LuckyToyInfo theme) => theme.coinFreeReaminCount >= 1 && UtcTimeStamp.Now >= theme.coinFreeTime;
    public static bool HasDiscount(this LuckyToyInfo theme) => theme is { discountPrice: >= 1, discountTimes: >= 1 };
    public static int ShownTenPrice(this LuckyToyInfo theme) => theme.HasDiscount() ? theme.discountPrice : theme.multiplePrice;

    /// <summary>What the player must have. Whether a discount is used up is left to the servers.</summary>
    public static int LowestTenPrice(this LuckyToyInfo theme) => theme.discountPrice >= 1 ? theme.discountPrice : theme.multiplePrice;

    /// <summary>Null while the machine has a look that the player lacks.</summary>
    public static string? CompleteTip(this LuckyToyInfo theme) => LocalResources.LuckyToyTable.Find(theme.id) is not { } toy ? null : Ownership.CompleteTip(
        [.. toy.SkinArray.Select(GetSkinForeverDropItem).Concat(toy.HangWidgetArray.Select(GetPendantDropItem)).Select(static item => item!.Id)]);

    /// <summary>Empty without a discount.</summary>
    public static string DiscountText(this LuckyToyInfo theme) =>
        theme.HasDiscount() ? StringUtility.Format(Localization.DiscountTimesAndPrice, theme.discountTimes, theme.multiplePrice) : "";
}
