using GameMessages;

namespace Game;

/// <summary>An item: everything that can be won, bought or given has one row here and mostly another in the table of its kind.</summary>
public class DropItem : IdBased
{
    /// <summary>The items of coins, of diamonds and of pieces that fit any skin.</summary>
    internal const int Coins = 1, Diamonds = 2, UniversalPieces = 4;

    public DropItemType Type;
    public string Name = "";
    [Drawing] public string Icon = "", Frame = "";
    public int ItemEffectID;

    /// <summary>The id in the table of its kind.</summary>
    public int TypeId;
    public string Tips = "";
    public string? Title;
    public int[] ObtainChannel = [];

    /// <summary>How long a look stays; -1 for good. For the servers.</summary>
    public int Seconds = -1;

    /// <summary>The words about it. A skin's tell how much of its family the player has.</summary>
    public string Description => Type != DropItemType.Skin ? Tips
        : StringUtility.Format(Tips, LocalPlayerDatabase.CollectSkinsOwnedOfResidence(LocalResources.SkinTable.Get(TypeId).ResidenceID, null));

    /// <summary>What a duplicate becomes, where the player has the look for good already: universal pieces for a skin, else coins.</summary>
    public ItemInfo Duplicate => Type == DropItemType.Skin ? new() { itemID = UniversalPieces, itemCount = 5 * Quality }
        : new() { itemID = Coins, itemCount = 100 * Quality };

    /// <summary>From 1 for green to 5 for red; 0 without a frame of quality.</summary>
    public int Quality => Frame switch
    {
        "GreenFrame" => 1,
        "BlueFrame" => 2,
        "PurpleFrame" => 3,
        "OrangeFrame" => 4,
        "RedFrame" => 5,
        _ => 0,
    };
}

/// <summary>A chest.</summary>
public class BoxInfo : IdBased
{
    public string Name = "", Desc = "";
    [Drawing] public string Icon = "";
    public float OpenCostDiamond;

    /// <summary>Minutes.</summary>
    public float OpenCostTime;
    public string CoinsRange = "";
    public int EffectId, Mvp;
    public BoxType BoxType;
    [RowOf(nameof(LocalResources.BoxTable))] public int NextBoxID;
    public int NeedKeys;
    public string CommonAwardID = "", CommonAwardCount = "", RandomAwardID = "", RandomAwardCount = "";

    public ItemInfo[]? CommonAwards => Awards(CommonAwardID, CommonAwardCount);
    public ItemInfo[]? RandomAwards => Awards(RandomAwardID, RandomAwardCount);

    /// <summary>Diamonds that save a wait of so many seconds, or for null all of it. Every minute that has begun counts.</summary>
    public int PriceOf(int? seconds, float aMinute) =>
        (int)MathF.Ceiling((seconds is { } left ? MathF.Ceiling(Math.Max(left, 0) / 60f) : OpenCostTime) * aMinute);

    static ItemInfo[]? Awards(string ids, string counts)
    {
        if (string.IsNullOrEmpty(ids) || string.IsNullOrEmpty(counts)) return null;
        string[] count = counts.Split('|');
        return [.. ids.Split('|').Select((id, i) => new ItemInfo { itemID = int.Parse(id), itemCount = int.Parse(count[i]) })];
    }
}

/// <summary>The grade that opens a place for chests.</summary>
public class BoxLockInfo : IdBased
{
    public int BoxPosition, UnlockGrade;
}

/// <summary>Items that come together as one.</summary>
public class CombinationBagInfo : IdBased
{
    public ItemInfo[] Drops = [];
}

/// <summary>A prize on one of the wheels.</summary>
public class LotteryItem
{
    [RowOf(nameof(LocalResources.DropItemTable))] public int ItemID;
    public int ItemCount, Grid, Type, Entity;
}

/// <summary>One outcome of a draw, with its drop rate. The servers draw by these rows, and the draw's page shows them.</summary>
public class DrawOddsInfo
{
    public string Draw = "";

    /// <summary>Which outcome it is, for a draw that needs more than the item: a ring, a level, a quality.</summary>
    public int Prize;
    [RowOf(nameof(LocalResources.DropItemTable))] public int ItemID;
    public int ItemCount;

    /// <summary>The share of this row in the weights of its draw.</summary>
    public int Weight;

    /// <summary>A name and a picture in place of the item's own.</summary>
    public string Name = "";
    [Drawing] public string Icon = "";
}

/// <summary>A grid of the battle royale's wheel.</summary>
public class TBRoayleLotteryItem
{
    /// <summary>Counts from 1.</summary>
    public int Id;
    [RowOf(nameof(LocalResources.DropItemTable))] public int ItemID;
    public int ItemCount, IsSuper;
    public string AwardShowColor = "";
}

/// <summary>The present of a day on which the player comes back.</summary>
public class LoginAwardInfo : IdBased
{
    public string Name = "", SelectName = "";
    [RowOf(nameof(LocalResources.DropItemTable))] public int ItemID;
    public int Count;
    public string Describe = "";
    public int Bg;
    public float IconScale;
    [Drawing] public string Icon = "";
    public string ShowName = "";
}

public class SevenDayLoginAwardInfo : IdBased
{
    public int itemId, counts;
}

/// <summary>Presents for players of the game hall.</summary>
public class VARizaPlayerAwardTableInfo : IdBased
{
    public ItemInfo[] Awards = [];
    public int Type;
}

/// <summary>The kinds of items.</summary>
public enum DropItemType
{
    Gold, Diamond, Skin, SkinPiece, UniversalDebris, Raffle, Special, GradeUp, Word, SugarBean, JackpotRaffle, Decoration, HangWidget,
    LuckyToyRaffleTicket, RoyaleWheelTicket, Ad, TailPipe, Wings, IconBox, BubbleBox, Percent, Box, LuckyCoin, VowFruit, AccGiftValue,
    Gift, RandPiece, Exchange, SingleArena, WORLD_CUP_TICKET, PENDANT_RENEW_TICKET, ActivePoint, Cloth, ClothMaterial, ClothGift,
    HomelandItem, Gogok, RefinedGold, Sambucus, PlantTree, PlantSculpture, Body, SkillSkin, BRSkillPiece, BRSkillTicket,
    KillBossTicket, DivinationTicket, TitleConfig, GloryPoint, GhostSkin, Emotion, HeadIcon, BattlePassCoin, CombinationBag,
}
