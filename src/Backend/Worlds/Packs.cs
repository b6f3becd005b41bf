using Game;
using GameMessages;

namespace Backend;

/// <summary>What is in the packs that are paid for with real money and need no step of their own afterwards.</summary>
static class Packs
{
    /// <summary>The small offers of a week, by their goods.</summary>
    public static readonly (int Goods, string Name, ItemInfo[] Items)[] Small =
    [
        (850001, "一元惊喜", [Luck.Item(Account.Diamonds, 30), Luck.Item(Account.Gold, 500)]),
        (850002, "三元惊喜", [Luck.Item(113062), Luck.Item(Account.Diamonds, 60), Luck.Item(Account.UniversalPieces, 10)]),
        (850003, "六元惊喜", [Luck.Item(114034), Luck.Item(Account.Diamonds, 60), Luck.Item(Account.CapsuleTicket, 5)]),
    ];

    public static ItemInfo[] Inside(GoodsInfo goods) => goods.ModuleType switch
    {
        ModuleType.RECHARGE_MICROPAYMENT => Array.Find(Small, pack => pack.Goods == goods.Id).Items ?? [],
        ModuleType.RECHARGE_CLOTH_UP_ACTIVITY =>
            LocalResources.ClothActivityTable.Find(row => row.Param1 == $"{goods.Id}") is { } row ? Luck.Items(row.Awards, row.Counts) : [],
        ModuleType.DOUBLE_SEVEN_GIFT_ACTIVITY => LocalResources.DoubleSevenTable.Find(row => row.goodsID == goods.Id)?.reward ?? [],
        ModuleType.GIFT_ACTIVITY =>
            LocalDataCenter.string2ItemInfos(LocalResources.GiftGivingAwardInfoTable.Find(row => row.goods_id == goods.Id)?.reward) ?? [],
        ModuleType.RECHARGE_GROUPBUY_DIAMOND => [Luck.Item(Account.Diamonds, 300)],
        _ => [],
    };

    /// <summary>The gift to give away that comes with a pack, 0 for none.</summary>
    public static int Gift(GoodsInfo goods) =>
        LocalResources.DoubleSevenTable.Find(row => row.goodsID == goods.Id)?.giftID
            ?? LocalResources.GiftGivingAwardInfoTable.Find(row => row.goods_id == goods.Id)?.gift_id ?? 0;
}
