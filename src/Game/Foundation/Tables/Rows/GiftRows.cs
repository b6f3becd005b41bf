using GameMessages;

namespace Game;

/// <summary>A gift from player to player.</summary>
public class GiftTableInfo : IdBased
{
    public string Name = "", Icon = "";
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
    public string Icon = "", Name = "";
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
    public int head_box_id, box_id, goods_id, gift_id;
    public int[] boxOpenTips = [];
    public string title = "", tab1 = "", tab2 = "", rewardAniPath = "";
    public int rule;
    public string priceOrigin = "", price = "", rewardTips = "";
}

/// <summary>The package of the lovers' day.</summary>
public class DoubleSevenTableInfo : IdBased
{
    public ItemInfo[] reward = [];
    public int sendHeadBoxID, receiveHeadBoxID, pcGoodsID, goodsID, giftID;
    public string title = "", tab1 = "", tab2 = "";
    public int rule;
    public string priceOrigin = "", price = "", pcPrice = "";
}

/// <summary>What the n-th tribute to the dog adds to the rewards of later days.</summary>
public class DogAwardTableInfo : IdBased
{
    public int[] ReceiveDay = [], ItemId = [], Amount = [];
}

/// <summary>The dog's present of a day.</summary>
public class DogDailyAwardTableInfo : IdBased
{
    public int ItemId;
}
