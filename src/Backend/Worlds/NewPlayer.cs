/*
 * Builds the account for a first login and can move it past the opening matches. Create fills in
 * the player info, then adds currency and a welcome letter with items; SkipFirstMatches works on
 * an account that already exists and overwrites its progress.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>A player at the first login.</summary>
static class NewPlayer
{
    /// <summary>
    /// ShownTitles is the length of showTitleIds, whose slots all start at 0.
    /// </summary>
    public const int FirstIcon = 1, ShownTitles = 3;

    /// <summary>What the worst match brings: the first one opens the lobby, however it goes.</summary>
    const int c_FirstExperience = 20;

    /// <summary>
    /// The name counts from the first role: FirstRoleID + 4 becomes 糖果新星5. Head icons that belong
    /// to a skin (SkinID other than 0) are left out.
    /// </summary>
    public static Account Create(string openID, uint roleID)
    {
        Account account = new()
        {
            roleID = roleID,
            openID = openID, created = UtcTimeStamp.LocalNow(),
            info = Reply.Complete(new HttpResponsePlayerInfo
            {
                publicInfo = new PlayerPublicInfo
                {
                    name = $"糖果新星{roleID - ClientNeeds.FirstRoleID + 1}", icon = $"{FirstIcon}", sex = 1, age = 18, area = Regions.OwnArea,
                    levelInfo = new LevelInfo { level = 1, nextExp = c_FirstExperience }, reservedParams = new int[(int)PublicParamType.Size],
                },
                inGamePlayMode = ClientNeeds.NoMode, specialType = ClientNeeds.NoMode, matchMode = ClientNeeds.NoMode,
                skinsOwned = [new GameMessages.SkinInfo { skinID = SkinItems.FirstSkin, level = 1, expiredTimeStamp = ClientNeeds.Forever }],
                skinRelation = [new SkinRelation { skinID = SkinItems.FirstSkin }],
                showTitleIds = new int[ShownTitles],
                headIconOwned = [.. LocalResources.HeadIconTable.Where(static icon => icon.SkinID == 0)
                    .Select(static icon => new HeadIconsInfo { id = icon.Id, expiredTimeStamp = ClientNeeds.Forever })],
            }),
        };
        // Reads back the list filled above, so that list must hold at least one skin.
        account.info.currentSkin = account.info.skinsOwned[0];
        account.Grant(Account.Gold, 1000);
        account.Grant(Account.Diamonds, 100);
        // These items come on top of the two grants, not out of them.
        account.Write("欢迎来到糖果乐园", "给新朋友的一份小礼物，记得收好。去比赛里吃点糖豆吧！",
            Luck.Item(Account.Gold, 500), Luck.Item(Account.Diamonds, 50), Luck.Item(Account.UniversalPieces, 5));
        return account;
    }

    /// <summary>Puts the tutorial and the first three matches behind a new player, with nothing to show for them.</summary>
    public static void SkipFirstMatches(Account account)
    {
        // Replaces the whole object, so experience gathered so far is dropped.
        account.info.publicInfo.levelInfo = new LevelInfo { level = 4, nextExp = Account.ExpOf(4) };
        // Set together, so the best grade does not lag behind the current one; a higher grade
        // would be lowered.
        account.info.publicInfo.grade = account.info.bestGrade = 3;
        Presents.SkipFirstSkin(account);
        FirstDays.Begin(account, FirstDays.Families[0]);
    }
}
