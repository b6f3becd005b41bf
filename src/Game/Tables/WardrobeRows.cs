namespace Game;

/// <summary>A family of skins. Owning more of it brings its awards.</summary>
public class ResidenceInfo : IdBased
{
    public string Name = "", ResidenceName = "";
    public int ResidenceBg;
    [Drawing] public string Icon = "";
    public int SkinCount;
    [RowOf(nameof(LocalResources.ResidenceAwardTable))] public int[] Awards = [];
    public int ShowPriority, IsCanShow, DescPanel;
    public int UpFrameTime, DownFrameTime;

    /// <summary>Seconds until the family is shown, 0 once it is, -1 when it has no such time.</summary>
    public int UpFrameTimeLeft => GameMessages.Expiry.Left(UpFrameTime);
    public int DownFrameTimeLeft => GameMessages.Expiry.Left(DownFrameTime);
}

/// <summary>What owning so many skins of a family brings.</summary>
public class ResidenceAwardInfo : IdBased
{
    public string AwardType = "";
    [Drawing] public string AwardIcon = "", AwardKuang = "";
    public int Reach, Award, AwardNum;
    public string ProSkillName = "", Desc = "";

    /// <summary>Then <see cref="Award"/> is the family's talent; else it is a kind of bonus.</summary>
    public bool IsSkill => AwardType == "Skills";
    public ResidenceBonus Bonus => (ResidenceBonus)Award;
}

public enum ResidenceBonus { EnterLength = 1, Gold, Eating, Kills }

/// <summary>A cloth for materials or in exchange.</summary>
public class ClothStoreInfo : IdBased
{
    public int ClothID, expiredTime, startTimeStamp, endTimeStamp;
    [RowOf(nameof(LocalResources.DropItemTable))] public int[] MaterialID = [];
    public int[] MaterialCount = [];
    [RowOf(nameof(LocalResources.DropItemTable))] public int[] ExchangeID = [];
    public int[] ExchangeCount = [];
}

/// <summary>A tab of the cloths' store.</summary>
public class ClothStoreTypeFilterInfo : IdBased
{
    public string name = "";
    public int isNew;
}

/// <summary>A level that a player reaches by the dress value of all looks owned. The id is the level.</summary>
public class DressLevelInfo : IdBased
{
    public int Quality, MinValue, UpgradeNeedValue;
    [RowOf(nameof(LocalResources.DropItemTable))] public int[] RewardIds = [];
    public int[] RewardCounts = [];
    [RowOf(nameof(LocalResources.DropItemTable))] public int[] SpecialRewardIds = [];
    public int Point;
}

/// <summary>A kind of look that the guide to dress levels counts and recommends.</summary>
public class DressLevelGuidInfo : IdBased
{
    public string Name = "";
    public int[] TipLevels = [];
    public float[] Weights = [];
    public int Preority;
    public string Desc = "";
    [Drawing] public string Icon = "";
    [RowOf(nameof(LocalResources.m_ObtainChannelItemTable))] public int[] ObtainChannel = [];
}

/// <summary>Where a thing can be had: a title and its ways.</summary>
public class ObtainChannelInfo : IdBased
{
    public string Title = "";
    [RowOf(nameof(LocalResources.m_ObtainChannelItemTable))] public int[] Obtains = [];
}

/// <summary>A way to get a thing, and when it is open.</summary>
public class ObtainChannelItemInfo : IdBased
{
    public string Name = "", Desc = "", ConditionStr = "";
    public int ConditionType, ConditionValue, ShowGotoButton;
    [Drawing] public string Icon = "";

    /// <summary>Where it leads.</summary>
    public GameMessages.OpenModuleType Module;
    public int SubModule;
}
