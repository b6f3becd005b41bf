using GameMessages;

namespace Game;

/// <summary>A character of computer snakes: how far it looks, how it hunts, how often it thinks.</summary>
public class AIConfigInfo : IdBased
{
    [RowOf(nameof(LocalResources.SkinTable))] public int[] SkinIDs = [];
    public float AHeadDist, AvoidRadius, Agressive, Agile, FindBeanDist, DesperateFactor, EatBeanFactor, MinThinkInterval,
        MaxThinkInterval, MinWanderInterval, MaxWanderInterval;
}

/// <summary>Who plays in the offline match of a grade, and how long. Without a row for a grade, the time is that of row 1.</summary>
public class SingleFreeAIConfigInfo : IdBased
{
    public int Grade;

    /// <summary>The characters in the order in which they come into the arena.</summary>
    [RowOf(nameof(LocalResources.AIConfigTable))] public int[] AIIds = [];

    /// <summary>Seconds.</summary>
    public int Time;

    /// <summary>The offline arena's, where it isn't as large as its template.</summary>
    public float Radius;

    /// <summary>How many times as far as usual the player sees offline.</summary>
    public float View = 1;

    /// <summary>Up to this length a player who comes back has lost nothing, and of a greater one this share is left.</summary>
    public float Return = c_FirstLength, Keeps;

    const float c_FirstLength = 20;

    /// <summary>The length with which a snake is born again. Nobody gains by dying.</summary>
    /// <param name="lost">The length of the last life.</param>
    /// <param name="respawnLength">The skin's. What it is longer than the first length comes on top.</param>
    public float LengthAfter(float lost, float respawnLength = c_FirstLength) =>
        Math.Clamp(lost, c_FirstLength, MathF.Max(Return, lost * Keeps) + MathF.Max(respawnLength - c_FirstLength, 0));

    public void Fit(InGameSceneSP.SceneParams arena, ref Curve widthToView)
    {
        if (Radius > 0) arena.radius = Radius;
        widthToView = widthToView.Scaled(View);
    }
}

/// <summary>A kind of match that the match server hosts.</summary>
public class MatchModeInfo : IdBased
{
    public GameMessages.GamePlayMode PlayMode;
    public GameMessages.SpecialGameType SpecType;

    /// <summary>What players know of it.</summary>
    public GameMode Mode => field ??= GameMode.Find(PlayMode, SpecType, inTeam: TeamSize > 0);

    /// <summary>The name of the server's class of rules.</summary>
    public string Rules = "";
    public float Radius;
    public int Beans, Seats, Seconds;

    /// <summary>What wins before the time is up, in the rules' own unit; 0 for nothing. For the jackpot it is the id of its room.</summary>
    public int Goal;

    /// <summary>Players may come in while it runs.</summary>
    public bool Latecomers;

    /// <summary>The seats of one team; 0 where there are no teams.</summary>
    public int TeamSize;
}

/// <summary>A name for computer snakes.</summary>
public class RandNameInfo
{
    public string Name = "";
}

/// <summary>A play mode as texts name it. The id is its number.</summary>
public class PlayModeInfo : IdBased
{
    public string Name = "", AlreadyInGameTips = "", Status = "";
}

/// <summary>What a play mode's page says of it.</summary>
public class GamePlayTableInfo : IdBased
{
    public GameMessages.GamePlayMode PlayMode;
    public GameMessages.SpecialGameType SpecialType;
    [RowOf(nameof(LocalResources.HelpDescriptionTable))] public int Rule;
    [RowOf(nameof(LocalResources.SkillTable))] public int[] Skills = [];
    public string Title = "";
}

/// <summary>A special bean: one that flies, multiplies, brings a prop or a skill.</summary>
public class FlyBeanConfigInfo : IdBased
{
    public string Name = "";
    public int Quality;
    public bool IsFlyBean, IsMultiplier, IsProps, IsAllVisible, IsSelfVisible, IsSkillBean;
    public float ShowRing;
    public int ShowEffects;
    [Drawing] public string PropsIconName = "";
    public string PropsFirstHint = "", PrefabName = "", MiniMapPrefabName = "", MultiplierHint = "";
    [RowOf(nameof(LocalResources.SkillTable))] public int SkillID;
    public int TypeId, Trigger;
    public MessSkillType MessSkillType;
    public float MessSkillParam1, MessSkillParam2;
}

/// <summary>A round patch of grass or stone in an arena.</summary>
public class GrassInfo
{
    public int MapId, Type;
    public float CenterX, CenterY, GrassRadius, ViewRadius;
}

/// <summary>A bean that carries a letter.</summary>
public class WordBeanInfo : IdBased
{
    public string Text = "";
    public int Index;
    public float Scale;
    public int WordID;
    public string ReplaceTxt = "";
    public int ReplaceIndex;
}

/// <summary>A level of the free battle and the skills to choose from.</summary>
public class FreebattleLevelInfo : IdBased
{
    public int MinExp;
    [RowOf(nameof(LocalResources.FreebattleSkillTable))] public int[] Skills = [];
}

/// <summary>A skill of the free battle.</summary>
public class FreebattleSkillInfo : IdBased
{
    public string Name = "";
    [Drawing] public string Icon = "";
    public string Desc = "";
    public int Type;
    public string Param1 = "", Param2 = "";

    public FreeBattleSkill Kind => (FreeBattleSkill)Type;

    /// <summary>The first parameter as a number; 0 where it is none.</summary>
    public float Amount => float.TryParse(Param1, System.Globalization.CultureInfo.InvariantCulture, out float number) ? number : 0;
}

/// <summary>A team's name and colours. The id is its number; 4 stands for computer snakes.</summary>
public class TeamLocalInfo : IdBased
{
    public string Name = "";
    [Drawing] public string FlagSprite = "", CupNo1Sprite = "", CupNo2Sprite = "", CupNo3Sprite = "";
    public string Color = "";
    public Color ArrowColor;
}

/// <summary>A medal that a match can bring.</summary>
public class MedalInfo : IdBased
{
    public int Type;
    [Drawing] public string Icon = "";
    public string Name = "", Tips = "", Tips2 = "", Tips3 = "", Tips4 = "";
    public bool IsRank;
}

/// <summary>A room of the jackpot. A match's row names it as its goal.</summary>
public class JackpotRoomInfo : IdBased
{
    public string RoomName = "";

    /// <summary>The sugar beans with which it is entered; without a largest number there is no limit.</summary>
    public int MinSugarBean, MaxSugarBean;
    public int Ticket, BaseScore, Quality;

    /// <summary>-1 for too few, 1 for too many, else 0.</summary>
    public int CompareSugarBean(double sugarBean) => sugarBean < MinSugarBean ? -1 : MaxSugarBean > 0 && sugarBean > MaxSugarBean ? 1 : 0;
}

public enum MessSkillType
{
    None, Magnet, Bat, Bomb, EnhanceEatBean, EnhanceView, FireBall, ForbidAccelaration, BombSkill, Bag, BagSkill, SupplyBox,
    FireBallSkill, RespawnSkill, Venom, VenomSkill, Rescue, Streng,
}

/// <summary>A special bean that a snake has eaten, and how long it works.</summary>
public struct FlyBeanDevouredInfo
{
    public FlyBeanConfigInfo config;
    public double startTime, endTime;
    public float singleRound, roundMaxLimit;

    public readonly float duration => (float)(endTime - startTime);
}

/// <summary>How a custom room of the invented players stands in the list: waiting for players, with a password, in a match, or without a free seat.</summary>
public enum RoomLook { Open, Locked, Playing, Full }

/// <summary>A custom room that the invented players open. Each kind of room takes those of the settings that it has.</summary>
public class InventedRoomInfo
{
    public string Name = "";
    public CustomRoomType Type;
    public int Minutes, Players, WinType, Length, Width, Speed, Goal;
    public RoomLook Look;
    public bool Skills, Official;
}
