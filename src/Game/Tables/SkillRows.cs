namespace Game;

/// <summary>A skill that skins and pendants carry.</summary>
public class SkillInfo : IdBased
{
    public string SkillName = "";
    public int TypeId;
    public string Desc = "", DescObtain = "", DescInBattle = "", DescInTryUseSkill = "", Abbreviation = "", Brief = "";
    public int SkillTypeID;
    public string TypeDesc = "";
    [Drawing] public string Icon = "", DescIcon = "";
    public bool ShowInBattle;
    public int SkillLevel, Quality;
    public string SetOffPrompt = "";
    public int SetOffPromptTimes, SetOffPromptCD;
    public string ActivatePrompt = "";
    public int ActivatePromptTimes, ActivatePromptCD;
    public float SkillRange;
    public string AudioName = "";
    public int SkillType;
    public float Param1, Param2, Param3, Param4, Param5;

    /// <summary>From 10000 to 19999 for a skill that the player sets off.</summary>
    public int RemainTimes;

    public bool isActiveSkill => RemainTimes is >= 10000 and < 20000;
}

/// <summary>A skill as its preview acts it out.</summary>
public class SkillPreviewInfo : IdBased
{
    public string Name = "";
    public int Beans;
    public string Dese = "", Obtain = "";
    [Drawing] public string BuffIcon = "";
    public int BuffTime, Type;
}

/// <summary>A skill card of the battle royale. Lists without a note have an element for each level.</summary>
public class BRSkillConfigTableInfo : IdBased
{
    public string Name = "";
    public MessSkillType SkillType;
    [Drawing] public string[] ShowAttrIcons = [];
    public string[] ShowAttrs = [];
    public float[] LvlAttrs = [], LvlUpAttrs = [];
    public string AttrStr = "";
    [Drawing] public string Icon = "";
    public MessSkillActiveAndPssiveType APtype;
    [RowOf(nameof(LocalResources.BRSkillSkinTable))] public int[] RoyaleSkinIds = [];
    public int[] RoyaleSkinUnlockLvls = [];
    public int MaxLevel;
    public int[] PieceCostNew = [];
    public int UnlockGrade;
    public int[] GoldCostNew = [];
    public string Desc = "";
    public float[] SkillRange = [], Param1 = [], Param2 = [], Param3 = [], Param4 = [], Param5 = [], Param6 = [];
}

/// <summary>A look of a skill card.</summary>
public class BRSkillSkinInfo : IdBased
{
    [RowOf(nameof(LocalResources.BRSkillConfigTable))] public int TypeID;
    public string Name = "", Desc = "", PrefabName = "";
    [Drawing] public string IconName = "", IconName2 = "", Frame = "";
    public MessSkillType SkillType;
    public int UpperType;
    [Drawing] public string UpperIcon = "";
}

/// <summary>Whether the player sets a skill off or it works by itself.</summary>
public enum MessSkillActiveAndPssiveType { Initiative, Passive }
