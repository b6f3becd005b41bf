using GameMessages;

namespace Game;

/// <summary>A piece of furniture and the room it takes.</summary>
public class FurnitureTableInfo : IdBased
{
    /// <summary>Wallpapers of one shop entry exist once for each size.</summary>
    [RowOf(nameof(LocalResources.HomeLandShopInfoTable))] public int ShopId;
    public string Name = "";
    [Drawing] public string PrefabName = "";
    [RowOf(nameof(LocalResources.FurnitureGroupInfoTable))] public int ThemeID;
    public FurnitureType Type;
    public HomelandAreaSize Size;
    public int X, Y, Z;
    public bool TopStack, CanStack;
    public int Deluxe;
    public float OffestX, OffestY;
    public int SizeX, SizeY;
}

/// <summary>A theme of furniture.</summary>
public class FurnitureGroupTableInfo : IdBased
{
    public string Name = "";
    public int ShowPriority, IsCanShow, IsCanShowInShop, UpFrameTime, DownFrameTime;
    [Drawing] public string Icon = "";
}

/// <summary>A grade of the homeland. Ids follow each other.</summary>
public class HomelandGradesTableInfo : IdBased
{
    public int Exp, Level, Plantation, HomelandMaxSize;
    public ItemInfo[] Awards = [];
}

/// <summary>What a piece of furniture, a plant or a sculpture costs; it has their id. A price of 0 isn't offered.</summary>
public class HomeLandShopInfo : IdBased
{
    public string Name = "";
    public int Type, DiamondPrice, CoinPrice, GogokPrice, RefinedGoldPrice, SambucusPrice, ShowPriority, MaxCount, IsFree, UpFrameTime,
        DownFrameTime, WishlistType;
}

/// <summary>What the next size of the homeland costs.</summary>
public class HomelandExpandInfo : ExpansionCost
{
    public HomelandAreaSize Size;
}

/// <summary>What another plot costs. The id is the number of plots after it.</summary>
public class HomelandPlantExpandInfo : ExpansionCost;

/// <summary>A price of 0 isn't offered.</summary>
public class ExpansionCost : IdBased
{
    public int DiamondPrice;
    [Drawing] public string DiamondIcon = "";
    public int CoinPrice;
    [Drawing] public string CoinIcon = "";
    public int SambucusPrice;
    [Drawing] public string SambucusIcon = "";
    public int RefinedGoldPrice;
    [Drawing] public string RefinedGoldIcon = "";
    public int GogokPrice;
    [Drawing] public string GogokIcon = "";
}

/// <summary>A room that is furnished as a whole.</summary>
public class HomelandRecommendDataInfo : IdBased
{
    public string Name = "";
    public int ShowPriority;
    [Drawing] public string Icon = "";
    public string Tips = "";

    /// <summary>Layouts, with a full stop in place of each comma.</summary>
    public string PlanSmall = "";
    public string PlanMiddle = "", PlanLarge = "", PlanMax = "";

    string? planSmall, planMiddle, planLarge, planMax;

    public string m_PlanSmall => planSmall ??= PlanSmall.Replace('.', ',');
    public string m_PlanMiddle => planMiddle ??= PlanMiddle.Replace('.', ',');
    public string m_PlanLarge => planLarge ??= PlanLarge.Replace('.', ',');
    public string m_PlanMax => planMax ??= PlanMax.Replace('.', ',');
}

/// <summary>The words for a deed that brought the homeland experience.</summary>
public class HomelandActionTableInfo : IdBased
{
    public string Desc1 = "", Desc2 = "";
}

/// <summary>A plant in its three stages.</summary>
public class HomelandPlantationItemInfo : IdBased
{
    public string Name = "";
    [Drawing] public string InitialIcon = "", MetaphaseIcon = "", MatureIcon = "";
    public int MaturationTime;
    [RowOf(nameof(LocalResources.DropItemTable))] public int Fruit;
    public int Turnout, TurnoutMax;

    public int SecondsToRipe(HomelandPlantationSulptureInfo? sculpture) => (int)(MaturationTime * (1 - (sculpture?.CdWeaken ?? 0)));

    /// <summary>The seconds until the plant first bears something.</summary>
    public int SecondsToHalf(HomelandPlantationSulptureInfo? sculpture) => SecondsToRipe(sculpture) / 2;
}

/// <summary>A sculpture that helps the plants.</summary>
public class HomelandPlantationSulptureInfo : IdBased
{
    public string Name = "";
    [Drawing] public string Image = "", Icon = "";
    public float TurnoutAddition, TurnoutMaxAddition, CdWeaken;
}

public enum FurnitureType { All, Furniture, Carpet, Floor, WallPaper, WallDeco, Deco, Plant, Sculpture }
