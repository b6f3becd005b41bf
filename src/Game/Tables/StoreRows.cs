using GameMessages;

namespace Game;

/// <summary>An offer of a skin. Its item and its skin are named apart.</summary>
public class StoreItem : IdBased
{
    [RowOf(nameof(LocalResources.DropItemTable))] public int id;
    [RowOf(nameof(LocalResources.SkinTable))] public int skinID;
    public int costCoin, costDiamond, startTimeStamp, endTimeStamp, pos;

    /// <summary>How long the skin stays, in seconds; -1 is for ever.</summary>
    public int expiredTime;

    /// <summary>Buy, Compose, Level or Grade.</summary>
    public string getType = "";
    public int needPieces, canUseAll, givePieces, remainingTimes;
}

/// <summary>Something sold for real money, or a currency for another.</summary>
public class GoodsInfo : IdBased
{
    public int StoreType;
    [RowOf(nameof(LocalResources.DropItemTable))] public int ItemId;
    public ModuleType ModuleType;
    public int ItemCount, Price, Double, GiftCount;
    [Drawing] public string IconName = "";
    public string TitleFormat = "", PriceFormat = "", GiftFormat = "", ItemDesc = "";

    /// <summary>Prices in real money are kept in tenths.</summary>
    public decimal Yuan => Price / 10m;
    public string PriceText => StringUtility.Format(PriceFormat, Yuan);

    public override string ToString() =>
        $"[GoodsInfo]Id={Id},ItemId={ItemId},ItemCount={ItemCount},Price={Price},Double={Double},GiftCount={GiftCount},IconName={IconName}";
}

/// <summary>An item in the store, with its limits.</summary>
public class DirectStoreInfo : IdBased
{
    [RowOf(nameof(LocalResources.DropItemTable))] public int DropItemID;
    public int Price, Limit, Residence, PriceType, LimitType, GlobalLimitType;

    /// <summary>Taken from <see cref="GlobalLimitPhone"/> once the table is loaded.</summary>
    public int GlobalLimit;
    public int GlobalLimitPhone;
}

/// <summary>A skin's body, ornament and wings, sold together for less.</summary>
public class DirectSuitStoreInfo : IdBased
{
    [RowOf(nameof(LocalResources.SkinTable))] public int SkinId;
    [RowOf(nameof(LocalResources.DropItemTable))] public int Body;
    public int BodyPrice;
    [RowOf(nameof(LocalResources.DropItemTable))] public int Decoration;
    public int DecorationPrice;
    [RowOf(nameof(LocalResources.DropItemTable))] public int Wings;
    public int WingsPrice, SuitPrice;
}

/// <summary>A tab of the store.</summary>
public class DirectTabConfigInfo : IdBased
{
    public string Name = "";
    [Drawing] public string Icon = "";
    public DirectStoreType Type;
    public int Grade, BeginTime, EndTime;
    public DropItemType[] Param1 = [];
    public string[] Param2 = [];
}

public class RandomShopInfo : IdBased
{
    public DropItemType Type;
    public int ItemId, NeedPiece;
    public string Desc = "";
}

/// <summary>An item that gets cheaper for all, the more buy it.</summary>
public class GroupBuyTableInfo : IdBased
{
    [Drawing] public string Icon = "";
    public int PCMaxNum, PhoneMaxNum;
    public string AwardItem = "";

    public int MaxNum => PhoneMaxNum;
}

/// <summary>A pack that gets cheaper for all, the more buy it.</summary>
public class GroupBuyPackInfo : IdBased
{
    public string name = "";
    public string[] contents = [];
    public int payType;

    /// <summary>The discounts, and in peopleZoom the numbers of buyers that bring them.</summary>
    public int[] zoom = [];
    public int originPrice;
    public int[] peopleZoom = [], paidId = [];
}

/// <summary>A kind of membership with what it brings.</summary>
public class VipConfigInfo : IdBased
{
    public string[] Privilege = [], Awards = [], RewardDescription = [], AwardsOfEveryDay = [];
    public int Price;
    [Drawing] public string Icon = "";
    public string[] Describe = [];
    public string Name = "";
}

/// <summary>A line that invites to the first purchase.</summary>
public class FirstRechargeSpeakInfo : IdBased
{
    public string Speak = "";
}

/// <summary>A step of the reward for all that was paid during an event.</summary>
public class CumulationRechargeInfo : IdBased
{
    public int RechargeAmount;
    public int[] AwardItemList = [], AwardCountList = [];
}

public enum DirectStoreType { LimitStore, SkinStore, RandomStore, MonthCardStore, DiamondStore, GoldStore, ClothStore }
