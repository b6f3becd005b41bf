/*
 * Defines what the server sends during and after a battle royale: the protected circle, survival
 * notices, air drops and care packages, and the results for single players and teams. Notices
 * carry a wordID and parameters in place of finished text, so the client has to put the line
 * together.
 */
using LightNet;

namespace GameMessages;

[MessageID(9310)]
public class RpcProtectedAreaSync : CmdOrRpc
{
    /// <summary>
    /// Only the two end circles are sent, and the client works out those between. From radius 100
    /// to radius 40, a straight blend gives 70 at half the duration.
    /// </summary>
    public Vector2 centerFrom;
    public float radiusFrom;
    public Vector2 centerTo;
    public float radiusTo, duration, delay;
}

[MessageID(9311)]
public class RpcSurvivalSync : CmdOrRpc
{
    public int count, wordID;
    /// <summary>
    /// Records.CloseGaps leaves lists of strings alone, so single entries can still be null.
    /// </summary>
    public string[] paramList;
}

[MessageID(9312)]
public class RpcBattleRoyaleOver : CmdOrRpc
{
    public ushort rank;
    public int kill, score, rankScores, killScores;
    public NameInfo nameInfo;
    public int[] achieves;
}

[MessageID(9313)]
public class RpcBattleRoyaleLength : CmdOrRpc
{
    public int length;
}

[MessageID(9314), Protocal(ProtocalKind.Binary)]
public class RpcAirDropArea : CmdOrRpc
{
    public Vector2 center;
    public float radius, duration;
}

[MessageID(9315), Protocal(ProtocalKind.Binary)]
public class RpcAirDrop : CmdOrRpc
{
    public Vector2 startPos, endPos;
    public float duration;
}

[MessageID(9316), Protocal(ProtocalKind.Binary)]
public class RpcCarePackage : CmdOrRpc
{
    public CarePackageInfo[] carePackages;
}

[MessageID(9317), Protocal(ProtocalKind.Binary)]
public class RpcTeamSurvivalSync : CmdOrRpc
{
    public int count, wordID;
    public string[] paramList;
}

[MessageID(9318), Protocal(ProtocalKind.Binary)]
public class RpcTeamBROver : CmdOrRpc
{
    public ushort rank;
    public int score;
    public uint mvp;
    public int rankScores, otherScores;
    /// <summary>
    /// The lists below go by player, at the same places as here. A null in achieves keeps its place
    /// as long as both lists are equally long.
    /// </summary>
    public uint[] roleIDs;
    public int[] kills, beats, rescues, marks;
    public BRAchievement[] achieves;
}

[MessageID(9320), Protocal(ProtocalKind.Binary)]
public class RpcTeamBRCommandSync : CmdOrRpc
{
    public uint roleID;
    public int wordID;
    public string[] paramList;
    public int cdDuration;
}

public class CarePackageInfo
{
    public int id;
    public Vector2 pos;
    public int speed, progress;
    public uint roleID;
    public bool canOpen;
    public float radius;
}

public class BRAchievement
{
    public int[] IDs;
}
