namespace Game;

/// <summary>A skin: its head, its family and what it is worth. What lies behind the head is its base body.</summary>
public class SkinInfo : IdBased
{
    public string Name = "";
    public int ClothTypeID, HeadIndex = -1;

    /// <summary>The sprite of the head; empty for a skin that has another.</summary>
    [Drawing] public string HeadSpritePath = "";
    public Vector2 HeadAdapt = Vector2.One;
    public int ExchangeNum = 4, IsCanShow;
    public string UnlockCondition = "";

    /// <summary>At which the servers give it; 0 for never.</summary>
    public int UnlockLevel, UnlockGrade;
    [Drawing] public string ShopIcon = "";
    public string GetPieceStr = "", Desc = "";
    [RowOf(nameof(LocalResources.SkillTable))] public int SkillID;
    [RowOf(nameof(LocalResources.ResidenceTable))] public int ResidenceID;
    public int Quality, SpecialObtainChannel, EnterLength, RespawnLength = 20, Dexterity, Charm, Star;

    /// <summary>An animated head in place of the sprite.</summary>
    public string SkinHeadPath = "";
    public string ClothHeadPath = "";
    public float ClothHeadOffset, ClothScale, ClothHeadShowOffset, ClothHeadShowScale;
    public int[] ClothTeamArray = [];

    /// <summary>The beans that the snake leaves behind.</summary>
    public int[] BeanIndexArray = [];
    public int Offset, ActivationCondition, ActivationPara;

    BodyInfo? baseBodyInfo;

    /// <summary>What the skin looks like behind its head until the player puts another body on.</summary>
    public BodyInfo? BaseBodyInfo
    {
        get => baseBodyInfo ??= LocalResources.BodyTable.FirstOrDefault(body => body.BaseBody == 1 && body.SkinID == Id);
        set => baseBodyInfo = value;
    }
}

/// <summary>How the cells of an atlas are laid along a snake. The lists of indices and counts go together, element by element.</summary>
public class BodyInfo : IdBased
{
    public string Name = "";
    [RowOf(nameof(LocalResources.SkinTable))] public int SkinID;

    /// <summary>1 for the body that comes with the skin.</summary>
    public int BaseBody;
    public int Priority;
    [Drawing] public string AtlasName = "";
    public int AtlasId;
    public int[] SkinIndexArray = [], SkinCountArray = [];

    /// <summary>1 draws a segment above its neighbours.</summary>
    public int[] SkinHighArray = [];
    public float[] AngularVelocity = [];
    public int[] FrameNumber = [];
    public float[] FrameInterval = [];
    public int[] LastSkinIndexArray = [];
    public float WingOffest;

    /// <summary>Below 0 there is no tail.</summary>
    public int TailIndex;
    public int IsTailHigh;
    public float TailAngularVelocity;
    public int ShadowIndex, PointCountOffset;
    public float DensityInterval, BodyScaler, GlowScaler;
    public int[] GlowIndexArray = [], GlowCountArray = [];
    public float GlowIntensity;
    [RowOf(nameof(LocalResources.AccelarateFXTable))] public int AccelarateFXId;
    public int NeckCount;
    public int[] NeckIndexArray = [], NeckCountArray = [];
    public int LastBodyCount;
    public int[] LastBodyIndexArray = [], LastBodyCountArray = [];
    public int HemCount;
    public int[] HemIndexArray = [], HemCountArray = [];
    [RowOf(nameof(LocalResources.m_TailPipeTable))] public int Tailpipe;
    [Drawing] public string TailSpritePath = "";
    public Vector2 TailAdapt = Vector2.One, TailpipeOffset;
    public float TailAdaptX, TailAdaptY;
    public int Quality, Charm, OpenTime;
    [RowOf(nameof(LocalResources.m_ObtainChannelItemTable))] public int[] ObtainChannel = [];

    public int Price_Type => ForeverOffer?.Price_Type ?? 0;
    public int Price => ForeverOffer?.Price ?? 0;

    /// <summary>Each segment of the pattern that repeats along the body, the head's side first.</summary>
    public (int Cell, bool Raised)[] Pattern => SkinIndexArray.Length == 0 ? [(0, false)] :
    [
        .. SkinIndexArray.SelectMany((cell, entry) => Enumerable.Repeat(cell, Math.Max(SkinCountArray.ElementAtOrDefault(entry), 1)))
            .Select((cell, segment) => (cell, SkinHighArray.Length > 0 && SkinHighArray[segment % SkinHighArray.Length] == 1)),
    ];

    BodyStoreInfo? ForeverOffer => LocalPlayerDatabase.GetBodyForeverStoreInfo(Id);
}

/// <summary>An offer of a body. The permanent one has the id of its body times 10 plus 1.</summary>
public class BodyStoreInfo : IdBased
{
    public string Name = "";
    public int Price_Type, Price;
    [RowOf(nameof(LocalResources.BodyTable))] public int BodyID;
    public int ExpiredTime;
}

/// <summary>A range of levels through which a skin evolves, with the cost and the gain of each.</summary>
public class SkinEvolutionInfo : IdBased
{
    [RowOf(nameof(LocalResources.SkinTable))] public int SkinId;
    public int MinLevel, MaxLevel, CostPieces, CostCoins, EnterLengthGrowth, RespawnLengthGrowth;
    [RowOf(nameof(LocalResources.DropItemTable))] public int ItemId;

    /// <summary>Server seconds; below 0 always, 0 never.</summary>
    public int OpenTime;

    public bool IsOpen => OpenTime < 0 || (OpenTime > 0 && UtcTimeStamp.Now >= OpenTime);

    /// <summary>Tells who is about to buy looks up to which level their skin brings them; empty where it doesn't, or has.</summary>
    public static string GiftTip(params IEnumerable<DropItem> looks)
    {
        SkinEvolutionInfo?[] steps = [.. looks.Where(static look => !Ownership.IsForGood(look))
            .Select(static look => LocalResources.m_SkinEvolutionTable.Find(row => row.ItemId == look.Id && row.IsOpen))];
        return steps.Length > 0 && steps.All(static step => step != null)
            ? StringUtility.Format(Localization.EvolutionGivesIt, steps.Max(static step => step!.MaxLevel)) : "";
    }

    /// <summary>The lengths at the first level, set from the skin's own.</summary>
    public int EnterLengthMin { get; set; }
    public int RespawnLengthMin { get; set; }

    public int EnterLengthMax => EnterLengthMin + EnterLengthGrowthRange;
    public int RespawnLengthMax => RespawnLengthMin + RangeRespawnLengthRange;
    public int EnterLengthGrowthRange => EnterLengthGrowth * (MaxLevel - MinLevel);
    public int RangeRespawnLengthRange => RespawnLengthGrowth * (MaxLevel - MinLevel);
}

/// <summary>What the next step of a skin's evolution costs, and what the steps so far have added.</summary>
public class EvolutionInfo
{
    public int skinId, level, AppendEnterLengthTotal, AppendRespawnLengthTotal, CostPieces, CostCoins, MinLevel, MaxLevel;
    public bool isOpen;
}

/// <summary>A look for the time after death.</summary>
public class GhostSkinInfo : IdBased
{
    public string Name = "", Desc = "";
    [Drawing] public string Icon = "";
    public int Priority, Quality;
    public string ResourceName = "";
    [RowOf(nameof(LocalResources.SkillTable))] public int SkillID;
    public int Charm, StartTimeStamp, EndTimeStamp;
}

/// <summary>What a boosting snake trails behind, as players own and wear it.</summary>
public class AccelerateEffectInfo : IdBased
{
    public string Name = "";
    [Drawing] public string Icon = "";
    public string Effect = "", PreviewEffect = "";
    public float Offset, Scale, PreviewOffset, PreviewScale;
}

/// <summary>The animated band that a body shows while it boosts.</summary>
public class AccelarateFXInfo : IdBased
{
    [Drawing] public string Material = "";
    public int Xnum, Ynum, Frame, Fps;
    public Vector2 UVSize;
    public float Width, Height;
    public int Interval;
    public Vector4 WaveParams;
    public float Intensity;
}

/// <summary>The skill that a skin gets in place of another when an ornament is composed.</summary>
public class DecorationComposeInfo : IdBased
{
    [RowOf(nameof(LocalResources.SkinTable))] public int SkinId;
    [RowOf(nameof(LocalResources.SkillTable))] public int SkillId, ComposeSkillId;
}

/// <summary>What a season of the capsule machine can hold.</summary>
public class LuckyToyTheme : IdBased
{
    public string Name = "";
    [RowOf(nameof(LocalResources.ResidenceTable))] public int[] ResidenceArray = [];
    [RowOf(nameof(LocalResources.SkinTable))] public int[] SkinArray = [];
    [RowOf(nameof(LocalResources.DecorationTable))] public int[] DecorationArray = [];
    [RowOf(nameof(LocalResources.HangWidgetTable))] public int[] HangWidgetArray = [];
    public string ThemeDesc = "", SkinDesc = "", HangWidgetDesc = "", DecorationDesc = "";
}
