/*
 * Fills an account with ready-made possessions, social ties and progress. AddSampleData grants
 * items from the drop table by the amounts in Count, then sets up home, chests, friends and guild,
 * in an order where later steps read what earlier ones wrote. Complete raises an account to the
 * top: it grants the looks still lacking and all clothes, then sets level, grade and pass. IsLook
 * ties the two together, as it marks the kinds that the first method halves and the second fills
 * up.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>What a <see cref="PlayerKind.Seasoned"/> player owns and knows: enough that no screen is empty. Screens that are shown alone have this player.</summary>
static class Showcase
{
    /// <summary>What brought the player and the partner together.</summary>
    const int c_Love = 1000;

    /// <summary>
    /// Plots, chests, fans and follows are replaced outright, not added to. The guild's list of
    /// jobs is changed too, so the world has to be the one that the account plays in.
    /// </summary>
    public static void AddSampleData(Account account, World world)
    {
        int now = UtcTimeStamp.LocalNow();
        // The index restarts with each type, so of five looks of one type those at 0, 2 and 4 are
        // granted.
        foreach (var kind in LocalResources.DropItemTable.Where(static item => item.Seconds < 0).GroupBy(static item => item.Type))
        {
            if (kind.Key is DropItemType.Box or DropItemType.CombinationBag or DropItemType.Cloth) continue;
            // Of looks every second is left to want.
            foreach (DropItem item in kind.Where((_, i) => !IsLook(kind.Key) || i % 2 == 0)) account.Grant(item.Id, Count(kind.Key));
        }
        // Most of it has been seen long since.
        HttpResponseGetGarderobeNewObtain news = account.news;
        // Cut after the grants, so that whatever they list as new goes too.
        news.newOrnaments = [.. news.newOrnaments.Take(1)];
        news.newPendants = [];
        news.newWings = news.newTailPipes = news.newBodys = [];
        account.OpenHome();
        (account.homeSize, account.homeLayout, account.sculpture) = (HomelandAreaSize.Middle,
            LocalResources.HomelandRecommendDataTable[0].m_PlanMiddle, 821001);
        // Grants only what the layout lacks: a piece placed three times and owned once is granted
        // twice more.
        foreach ((int piece, int count) in HomelandLayout.Read(account.homeLayout).CountBy(HomelandManager.ShopKey))
            if (count > account.Amount(piece)) account.Grant(piece, count - account.Amount(piece));
        account.plots = [new Plot { itemID = 820002, plantedAt = now - 500 }, new Plot { itemID = 820003, plantedAt = now - 4000 },
            new Plot { itemID = 820001 }, new Plot()];
        account.info.publicInfo.levelInfo = new LevelInfo { level = 28, curExp = 210, nextExp = Account.ExpOf(28) };
        (account.info.publicInfo.grade, account.info.bestGrade) = (31, 33);
        account.openedPlaces = [2, 3];
        account.chests =
        [
            new BoxItemInfo { boxPosition = 0, boxID = 1001, cdEndTimestamp = now - 1 },
            new BoxItemInfo { boxPosition = 1, boxID = 1003, cdEndTimestamp = now + 5000 },
            new BoxItemInfo { boxPosition = 2, boxID = 1002 },
        ];
        // Fans are the first 24 ids and follows the 13th to the 32nd, so twelve are in both lists.
        // Both have to be set before Friends is read below.
        account.fans = [.. People.RoleIDs.Take(24)];
        account.follows = [.. People.RoleIDs.Skip(12).Take(20)];
        account.topFriends = [.. account.Friends.Take(2)];
        account.subscribed = [.. account.Friends.Skip(2).Take(3)];
        account.partner = account.Friends.First();
        // Squared, so the values spread widely: a trait of 5 gives 25, one of 30 gives 900.
        foreach (uint roleID in account.follows) account.friendship[roleID] = People.Trait(roleID, "friendship", 42) * People.Trait(roleID, "friendship", 42);
        // Adding to an entry needs one to be there, so the partner must be among the follows and
        // the loop must come first.
        account.friendship[account.partner] += c_Love;
        // World.Follow does this count itself; here the lists were written directly.
        account.CountFriends();
        Guild guild = world.Guilds.Find(1001)!;
        guild.jobs[account.roleID] = UnionJob.SecondLeader;
        account.WearBadge(guild);
        account.Did(Deed.Match, 3);
        account.Did(Deed.Eat, 4000);
        account.info.pTokenExp = 760;
    }

    /// <summary>Nothing is left to want.</summary>
    public static void Complete(Account account)
    {
        foreach (DropItem look in LocalResources.DropItemTable.Where(static item => item.Seconds < 0 && IsLook(item.Type)).ToArray())
        {
            // Furniture is counted, and not owned as the others are.
            if (!account.Owns(look.Id) && account.counts.GetValueOrDefault(look.Id) == 0) account.Grant(look.Id);
        }
        foreach (ClothStoreInfo cloth in LocalResources.ClothStoreTable.OrderBy(static row => row.ClothID)) account.Grant(cloth.Id);
        // Needs a first cloth, so it comes after the grants.
        account.info.currentCloth = account.info.clothOwned[0].clothID;
        account.info.publicInfo.levelInfo = new LevelInfo { level = 100, curExp = 2000, nextExp = Account.ExpOf(100) };
        // The last row only ends the highest step.
        account.info.publicInfo.grade = account.info.bestGrade = LocalResources.GradeMappingTable.Last.Id - 1;
        // The highest threshold of the pass puts the player on its last level.
        account.info.pTokenExp = account.PassLevels().Max(static level => level.MinExp);
        account.SetParam(PublicParamType.HomelandExp, 1_000_000);
    }

    /// <summary>Of these the seasoned player has every other one.</summary>
    static bool IsLook(DropItemType kind) => kind is DropItemType.Skin or DropItemType.Body or DropItemType.HangWidget or DropItemType.Decoration
        or DropItemType.IconBox or DropItemType.BubbleBox or DropItemType.HomelandItem or DropItemType.PlantSculpture or DropItemType.Wings
        or DropItemType.TailPipe;

    /// <summary>
    /// Homeland pieces start with one, as the layout step tops them up; looks of other kinds fall
    /// through to 3.
    /// </summary>
    static int Count(DropItemType kind) => kind switch
    {
        DropItemType.Gold => 86000,
        DropItemType.Diamond => 3200,
        DropItemType.SkinPiece => 25,
        DropItemType.HomelandItem or DropItemType.PlantSculpture => 1,
        _ when kind is DropItemType.UniversalDebris or DropItemType.SugarBean or DropItemType.Gogok or DropItemType.RefinedGold or DropItemType.Sambucus => 400,
        _ => 3,
    };
}
