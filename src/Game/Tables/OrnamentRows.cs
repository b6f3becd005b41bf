namespace Game;

/// <summary>An ornament on a snake's head; it fits one skin.</summary>
public class DecorationInfo : IdBased
{
    public string Name = "";
    [Drawing] public string DecorationSpritePath = "";
    public Vector2 Adapt = Vector2.One;
    [RowOf(nameof(LocalResources.SkinTable))] public int SkinID;
    public int Sell, ShowPriority, Charm;
    [RowOf(nameof(LocalResources.m_ObtainChannelItemTable))] public int[] ObtainChannel = [];
    public int Price_Type, Price, OpenTime;
}

/// <summary>A tab of ornaments in the store.</summary>
public class OrnamentGroupTable : IdBased
{
    public string Name = "";
    public int Type, ShowPriority, IsCanShow, UpFrameTime, DownFrameTime;
}

/// <summary>Wings behind a snake's head; they fit one skin.</summary>
public class WingsInfo : IdBased
{
    public string WingPrefabName = "";
    [RowOf(nameof(LocalResources.SkinTable))] public int SkinID;
    [Drawing] public string Icon = "";
    public string Desc = "";
    public int Priority, Quality;
    public float WingsOffset, WingsYOffset;
    public int Charm;
    [RowOf(nameof(LocalResources.m_ObtainChannelItemTable))] public int[] ObtainChannel = [];
    public int Price_Type, Price, OpenTime;
    public bool FitForTeam;
}

/// <summary>What a snake carries at its tail; it fits one skin.</summary>
public class TailPipeInfo : IdBased
{
    public string PrefabName = "";
    [RowOf(nameof(LocalResources.SkinTable))] public int SkinID;
    [Drawing] public string Icon = "";
    public string Desc = "";
    public int Priority, Quality, Charm;
    [RowOf(nameof(LocalResources.m_ObtainChannelItemTable))] public int[] ObtainChannel = [];
    public int Price_Type, Price, OpenTime;
}

/// <summary>A pendant that swings on a rope behind the head.</summary>
public class HangWidgetInfo : IdBased
{
    public string Name = "";
    [Drawing] public string Icon = "";
    public int Quality, Priority, atlasID;
    public int[] RopeCountArray = [], RopeIndexArray = [];
    public float RopeWidth;
    [Drawing] public string HandleSpritePath = "";
    public Vector2 HandleAdapt = Vector2.One;
    public float HandleSize, DensityInterval;
    public int ShadowId;
    public float ShadowOpacity, ShadowWidth;
    public int Sell;
    [RowOf(nameof(LocalResources.SkillTable))] public int SkillID;
    public int CanRenew, StartTimeStamp, EndTimeStamp;
    public string EffectName = "";
    public float EffectOffset, EffectSize;
    [RowOf(nameof(LocalResources.m_ObtainChannelItemTable))] public int[] ObtainChannel = [];
    public int Price_Type, Price, IsCanShow;
    [RowOf(nameof(LocalResources.HangWidgetGroupTable))] public int HangWidgetGroupID;
    public int Charm;

    /// <summary>0 or 2 for this one.</summary>
    public int Platform;

    public bool JudgePlatform => (Platform & ~2) == 0;
}

/// <summary>A tab of pendants in the store. 201 collects new ones, 202 all, 203 the player's own.</summary>
public class HangWidgetGroupTable : IdBased
{
    public string Name = "";
    public int HangWidgetCount, HangWidgetCountPC, ShowPriority, IsCanShow, UpFrameTime, DownFrameTime;
}

/// <summary>An offer of a pendant for a time.</summary>
public class HangWidgetStoreInfo : IdBased
{
    public string Name = "";
    [RowOf(nameof(LocalResources.HangWidgetTable))] public int HangWidgetID;
    public int costCoin, costDiamond, expiredTime, Renew, isTypeRenew, expireType;
}

/// <summary>The frame around what a player writes in the chat.</summary>
public class BubbleBoxInfo : IdBased
{
    public string Name = "";
    [Drawing] public string Sprite = "", TopDecorateSprite = "";
    public float FrameInterval;
    public string EffectName = "";
    public float EffectXSizeDeviation, EffectYSizeDeviation;
    public Color Color;
    public string Desc = "";
    public int Charm;

    /// <summary>0 or 2 for this one.</summary>
    public int Platform;
    public int startTimeStamp;
}

/// <summary>A frame around a player's picture.</summary>
public class HeadBoxTableInfo : IdBased
{
    public string Name = "";
    [Drawing] public string Icon = "";
    public string Desc = "";
    public int Charm;

    /// <summary>0 or 2 for this one.</summary>
    public int Platform;
    public int StartTimeStamp, OutOfPrintTime;

    /// <summary>0 shows the sprite, 2 an effect too, 4 the effect alone.</summary>
    public int Type;
    public string Effect = "", Animaction = "";
}

/// <summary>A picture that players can choose to stand for them.</summary>
public class HeadIconInfo : IdBased
{
    /// <summary>Everybody has the pictures up to this id.</summary>
    public const int LastFree = 5;

    public string Name = "";
    [RowOf(nameof(LocalResources.SkinTable))] public int SkinID;
    [Drawing] public string Texture = "";
    public int OpenTime, DownTime;
    public string GetTips = "";
    public int Charm;
}

/// <summary>A title that players wear at their name.</summary>
public class TitleConfigInfo : IdBased
{
    public string Name = "", Prefab_Big = "", Prefab_Small = "", Describe = "";
    [Drawing] public string GreyIcon = "";
    public int Charm;
}
