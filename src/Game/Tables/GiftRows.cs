using GameMessages;

namespace Game;

/// <summary>A gift from player to player.</summary>
public class GiftTableInfo : IdBased
{
    public string Name = "";
    [Drawing] public string Icon = "";
    public int Price, GiveGiftValue, CharmValue, PerMonthCharmLimit, GiftScore, ExChangeDiamonds, CostAmountOfMoney, Quality,
        EffectLevel;
    public string Tips = "", ThankWords = "";
    public int AniPrefabNum, AniTime;
    public string ActivityTag = "";
    public int StartTimestamp, EndTimestamp;
}

/// <summary>What giving or receiving so much brings.</summary>
public class GiftAwardTableInfo : IdBased
{
    public int Type;
    [Drawing] public string Icon = "";
    public string Name = "";
    public ItemInfo[] Awards = [];
    public int NeedParam, NeedLevel;
    public string Des = "";
    public int Charm;
}

/// <summary>A level of giving or receiving.</summary>
public class GiftLevelTableInfo : IdBased
{
    public int Type, ExpMin, ExpMax;
}

/// <summary>A package to give, with a frame for both sides.</summary>
public class GiftGivingAwardInfo : IdBased
{
    public int start_ts, end_ts;
    public string[] reward = [];
    [RowOf(nameof(LocalResources.DropItemTable))] public int head_box_id, box_id;
    [RowOf(nameof(LocalResources.GoodsTable))] public int goods_id;
    [RowOf(nameof(LocalResources.GiftTable))] public int gift_id;
    public int[] boxOpenTips = [];
    public string title = "", tab1 = "", tab2 = "", rewardAniPath = "";
    [RowOf(nameof(LocalResources.HelpDescriptionTable))] public int rule;
    public string priceOrigin = "", price = "", rewardTips = "";
}

/// <summary>The package of the lovers' day.</summary>
public class DoubleSevenTableInfo : IdBased
{
    public ItemInfo[] reward = [];
    [RowOf(nameof(LocalResources.DropItemTable))] public int sendHeadBoxID, receiveHeadBoxID;
    [RowOf(nameof(LocalResources.GoodsTable))] public int pcGoodsID, goodsID;
    [RowOf(nameof(LocalResources.GiftTable))] public int giftID;
    public string title = "", tab1 = "", tab2 = "";
    [RowOf(nameof(LocalResources.HelpDescriptionTable))] public int rule;
    public string priceOrigin = "", price = "", pcPrice = "";
}

/// <summary>What the n-th tribute to the dog adds to the rewards of later days.</summary>
public class DogAwardTableInfo : IdBased
{
    public int[] ReceiveDay = [];
    [RowOf(nameof(LocalResources.DropItemTable))] public int[] ItemId = [];
    public int[] Amount = [];
}

/// <summary>The dog's present of a day.</summary>
public class DogDailyAwardTableInfo : IdBased
{
    [RowOf(nameof(LocalResources.DropItemTable))] public int ItemId;
}
