/*
 * Holds the records that messages carry inside them, such as the public information of a player in
 * room and chat messages. None has a MessageID, so none is a message by itself.
 */
namespace GameMessages;

public class HeadInfo
{
    public uint roleID;
    public string name, icon;
    public int sex, vipExpireTime, curHeadBox;
    public int[] reservedParams;
}

public class RedPacketPayParam
{
    public RedPacketType type;
    public int number;
    public uint receiverID;
    public string message;
    public int goodsID, flag;
    public string password;
}

public class UnionBaseInfo
{
    public int unionID;
    public string icon, name;
}

public class RankMsgInfo
{
    public int rank;
    public string param1, param2, param3;
    /// <summary>
    /// This and unionInfo can be null even after Records.CloseGaps, which only fills in missing
    /// lists.
    /// </summary>
    public HeadInfo headInfo;
    public UnionBaseInfo unionInfo;
}

public class BlueVipInfo
{
    public int pfID;
    public bool isVip, isSuperVip, isYearVip;
    public int vipLevel;
}

public class LevelInfo
{
    public int level, curExp, nextExp;
}

public class PlayerPublicInfo
{
    public string name, ip, icon;
    public int sex, age, grade;
    public string area;
    public BlueVipInfo vipInfo;
    public LevelInfo levelInfo;
    public int vipExpireTime, curHeadBox;
    public int[] reservedParams;
}
