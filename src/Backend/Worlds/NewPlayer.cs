using GameMessages;

namespace Backend;

/// <summary>A player at the first login.</summary>
static class NewPlayer
{
    const int c_FirstSkin = 10103, c_FirstBody = 1;

    public static Account Create(string openID, int others) => new()
    {
        roleID = Account.FirstRoleID + (uint)others,
        openID = openID,
        info = new HttpResponsePlayerInfo
        {
            publicInfo = new PlayerPublicInfo
            {
                name = "糖果新星", grade = 3, levelInfo = new LevelInfo { level = 5, curExp = 0, nextExp = 100 },
                reservedParams = new int[(int)PublicParamType.Size],
            },
            // -1 is "in no match"; 0 is a mode, and the client would ask to return to a match of it.
            inGamePlayMode = -1, specialType = -1, matchMode = -1,
            gold = 1000, diamonds = 100, bestGrade = 3, firstChargeStatus = 1,
            skinsOwned = [new SkinInfo { skinID = c_FirstSkin, expiredTimeStamp = -1 }],
            currentSkin = new SkinInfo { skinID = c_FirstSkin, expiredTimeStamp = -1 },
            skinRelation = [new SkinRelation { skinID = c_FirstSkin, bodyID = c_FirstBody }],
        },
    };
}
