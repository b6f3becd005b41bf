using Game;
using LightNet;

namespace GameMessages;

[MessageID(8020), Protocal(ProtocalKind.Binary)]
public class RpcError : CmdOrRpc
{
    public int errorState;
}

/// <summary>Something that the clothes of the snake do; the text is a ClothAction.</summary>
[MessageID(8050), Protocal(ProtocalKind.Binary)]
public class CmdCustomInfo : CmdOrRpc
{
    public string szContent;
}

/// <summary>Whether records may come and go over UDP, once that is known.</summary>
[MessageID(8100), Protocal(ProtocalKind.Binary)]
public class CmdUdpState : CmdOrRpc
{
    public bool useUdp;
}

[MessageID(8101), Protocal(ProtocalKind.Binary)]
public class CmdTurn : UdpCmdOrRpc
{
    [PackFloatAsInt16(1)] public Vector2 targetDir;
    public bool accelarating;
}

[MessageID(8103), Protocal(ProtocalKind.Binary)]
public class CmdPing : CmdOrRpc
{
    public int i;
}

/// <summary>Nobody sees the window any more during a match, or somebody does again.</summary>
[MessageID(8104), Protocal(ProtocalKind.Binary)]
public class CmdPause : CmdOrRpc
{
    public bool pause;
}

/// <summary>Sent once when the match scene has started, telling the server that the client can receive arena messages.</summary>
[MessageID(8105), Protocal(ProtocalKind.Binary)]
public class CmdSceneLoadComplete : CmdOrRpc;

[MessageID(8106), Protocal(ProtocalKind.Binary)]
public class CmdDie : CmdOrRpc
{
    public uint killer, Dead;
}

[MessageID(8107), Protocal(ProtocalKind.Binary)]
public class CmdSendWords : CmdOrRpc
{
    public int wordID;
}

[MessageID(8108), Protocal(ProtocalKind.Binary)]
public class CmdVoiceChat : CmdOrRpc
{
    public uint id;
    public int seq;
    public bool end;
    public byte[] data;
}

/// <summary>Asks the server for the right to record a voice message of durationSec seconds.</summary>
[MessageID(8109), Protocal(ProtocalKind.Binary)]
public class CmdWantVoiceChat : CmdOrRpc
{
    public int durationSec;
}

[MessageID(8110), Protocal(ProtocalKind.Binary)]
public class CmdEndVoiceChat : CmdOrRpc;

/// <summary>The login on the UDP channel of the match server, repeated until the server confirms it with RpcLoginUdpConfirmed.</summary>
[MessageID(8111), Protocal(ProtocalKind.Binary)]
public class CmdLoginUdp : UdpCmdOrRpc
{
    public uint roleID = LocalDataCenter.MyRoleID, udpLoginAuthExpire;
    public string udpLoginAuthKey = "";
}

/// <summary>Sent when the player switches in-match voice on or off in the settings.</summary>
[MessageID(8112), Protocal(ProtocalKind.Binary)]
public class CmdUseVoiceChat : CmdOrRpc
{
    public bool use;
}

[MessageID(8113), Protocal(ProtocalKind.Binary)]
public class CmdSendCustomWords : CmdOrRpc
{
    public string words;
}

[MessageID(8114), Protocal(ProtocalKind.Binary)]
public class CmdSwitchWitness : CmdOrRpc
{
    public int followID;
}

/// <summary>Asks the server to send the name records again.</summary>
[MessageID(8115), Protocal(ProtocalKind.Binary)]
public class CmdWantNameInfo : CmdOrRpc;

/// <summary>Asks the server for the current medal values (RpcMedalInfo).</summary>
[MessageID(8116), Protocal(ProtocalKind.Binary)]
public class CmdWantMedalInfo : CmdOrRpc;

[MessageID(8117), Protocal(ProtocalKind.Binary)]
public class CmdTeamCommand : CmdOrRpc
{
    public int cmdID, teamOrderID;
}

/// <summary>Tells the server whether this client hides bullet-screen messages (shield true).</summary>
[MessageID(8120), Protocal(ProtocalKind.Binary)]
public class CmdShieldBulletScreen : CmdOrRpc
{
    public bool shield;
}

/// <summary>Skill chosen in the level-up popup of the match.</summary>
[MessageID(8121), Protocal(ProtocalKind.Binary)]
public class CmdFreeBattleSkillSelect : CmdOrRpc
{
    public int level, skill;
}

[MessageID(8201), Protocal(ProtocalKind.Binary)]
public class CmdJackpotEnter : CmdOrRpc
{
    public int areaID, jackpotLevel;
    public uint roleID;
    public PlayerPublicInfo info;
    public string authKey;
    public int time;
    public double sugarBean;
    public int jackpotTicket, failTimes;
}

[MessageID(8202), Protocal(ProtocalKind.Binary)]
public class CmdJackpotHeartBeat : CmdOrRpc;

[MessageID(8203), Protocal(ProtocalKind.Binary)]
public class CmdJackpotWantCancel : CmdOrRpc;

[MessageID(8300), Protocal(ProtocalKind.Binary)]
public class CmdTransfers : CmdOrRpc
{
    public string json;
}

[MessageID(8301), Protocal(ProtocalKind.Binary)]
public class CmdSendSkill : CmdOrRpc
{
    public int skillID;
}

[MessageID(8302), Protocal(ProtocalKind.Binary)]
public class CmdThrowSkill : CmdOrRpc
{
    public int skillID;
}

/// <summary>Calls the team together, for help or to a skill.</summary>
[MessageID(8303), Protocal(ProtocalKind.Binary)]
public class CmdTeamBRCommand : CmdOrRpc
{
    public int wordID;
}

/// <summary>Leaves witness (spectator) mode when the spectator quits the match.</summary>
[MessageID(8304), Protocal(ProtocalKind.Binary)]
public class CmdEndWitness : CmdOrRpc;

[MessageID(8901), Protocal(ProtocalKind.Binary)]
public class CmdDebug : CmdOrRpc
{
    public string cmd;
}

/// <summary>The first record on a new connection.</summary>
[MessageID(10001)]
public class CmdLogin : CmdOrRpc
{
    public string version, gameAuthKey, gameAuthKeyV2, name;
    public InGameSkinInfo inGameSkinInfo;
    public bool reconnect;
    public uint roleID, time;
    public PlayerPublicInfo publicInfo;
    public uint followID;
    public int join, room, playMode, roomGradeId;
    public bool useVoiceChat;
    public int teamOrderID, orderID;
    public JackpotInfo jackpotInfo;
    public string sugarInfoList, skillList, messSkillInfo, buffs, unionName;
    public int arenaWinCount, arenaLostCount;
    public int[] arenaTargetCups;
    public InGameCustomRoomInfo customRoomInfo;
    public BRSkillInfo[] brSkills;
    public int mapCfgId, specType;
}

[MessageID(10002)]
public class CmdReSpawn : CmdOrRpc;

public class BRSkillInfo
{
    public int ID, skin, level;
}

public class InGameCustomRoomInfo
{
    public int id, duration, maxNum, roomType, lengthRatio, widthRatio, moveSpeedRatio, maxNPCNum, eatRatio, isMatch,
        winScore, type;
}

public class InGameSkinInfo
{
    public int skinID, skinSkillID, decorationID, hangWidgetID, pendantSkillID, tailPipeID, wingsID, clothID, bodyID,
        ghostSkinID;
}

public class JackpotInfo
{
    public int jackpotLevel;
    public double jackpotSugarBean;
}
