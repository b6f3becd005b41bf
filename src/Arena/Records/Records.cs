namespace Zavur_Uraz;

/// <summary>What the arena tells its host. Objects handed out are lent: the next query of the same kind refills them.</summary>
public sealed class SlitherHeadInfo
{
    public uint id;
    public Vector2 speed;
    public Vector2 head;
    public float length;
    public float width;
}

public sealed class SlitherBodyInfo
{
    public uint id;
    /// <summary>Head first. A new array whenever the body changed, so that a host may keep one.</summary>
    public Vector2[] points = [];
}

public sealed class SlitherPlayerInfo
{
    public ushort playerRank;
    public short continueKillCount;
    public short totalKillCount;
    public float score;
}

public struct BeanInfo
{
    public ushort id;
    public Vector2 pos;
    public float value;

    /// <summary>Of the snake that left it; 0 for all others.</summary>
    public uint skinID;
}

public struct RankInfo
{
    public uint id;
    public float score;
    public int inTeamNum;
    public ushort winningMultiplier;
}

public struct MiniSlitherInfo
{
    public uint id;
    public Vector2 head;
    public short totalKill;
}

public enum BirthDeathType { EnterView = 1, ExitView = 2 }

public struct BirthDeathInfo
{
    public BirthDeathType type;
    public uint id;
}

public sealed class RpcRankSync
{
    public RankInfo[]? topRanks;
    public int totalPlayerNum;
}

public sealed class RpcMiniMapSync
{
    public MiniSlitherInfo[]? slithers;
    public MiniSlitherInfo[]? slithersRed;
    public MiniSlitherInfo[]? slithersGreen;
    public MiniSlitherInfo[]? slithersYellow;
    public MiniSlitherInfo[]? slithersNpc;
}

public sealed class RpcSlitherBodySync
{
    public SlitherBodyInfo[] slithers = [];
}

/// <summary>Entries after the number that the query answered are zero.</summary>
public sealed class RpcBeanSpawned
{
    public BeanInfo[] beans = [];
}

/// <summary>Entries after the number that the query answered are zero.</summary>
public sealed class RpcBeanDevoured
{
    public bool kill;
    public uint[] beanIDs = [];
    public uint[] slitherIDs = [];
}
