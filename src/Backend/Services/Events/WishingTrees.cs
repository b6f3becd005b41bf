/*
 * Grows three trees for each player and lets friends help or steal. Real players' deeds are
 * stored: the plant time in the owner's weekly run, a help or theft as a mark in the visitor's.
 * Trees and visits of invented players are worked out anew from the clock and People.Trait, until
 * Harvest copies such visits into the news. Tree joins both sources into one state, on which
 * Plant, Harvest, Help and Steal base their checks. Gain books fruit both as an item and in a
 * lifetime total, which decides rank and level.
 */
using Game;
using GameMessages;
using static Game.WishingTreeItem;

namespace Backend;

/// <summary>Trees that bear fruit for a store. Friends water each other's, and pick a little where nobody looks.</summary>
sealed class WishingTrees : WeeklyEvent
{
    const int c_Fruit = 12, c_Trees = 3, c_SeedsADay = 3, c_HelpsADay = 6, c_StealsADay = 3, c_Page = 20;
    /// <summary>
    /// Reasons sent in ret by Plant, Help and Steal, which leave it unset when the deed was done.
    /// </summary>
    const int c_NoneLeft = 1, c_NotNow = 2, c_TooFew = 4;

    /// <summary>Invented players plant a tree again after so many seconds; it stands empty for the last hour of them.</summary>
    const int c_Cycle = 13 * UtcTimeStamp.HOURSECOND;
    const string c_Window = nameof(HttpResponseSettings.wishingtreeTime), c_Planted = "planted", c_Helped = "helped",
        c_Stolen = "stolen", c_Harvest = "harvest";

    /// <summary>
    /// The value is the earliest plant time of the trees that stand, -1 when none stands but a seed
    /// is left, and 0 when there is neither. With trees planted at 5000 and 7000 it is 5000.
    /// </summary>
    public override IEnumerable<ModuleState> States() => World.Calendar.Window(c_Window).endDate == 0 ? []
        : [new(ModuleType.WISHINGTREE, Slots.Select(slot => PlantTime(Me.roleID, slot)).Where(static time => time > 0)
            .DefaultIfEmpty(Seeds > 0 ? -1 : 0).Min())];

    /// <summary>A tree that was planted while the clock was ahead grows from now on.</summary>
    public override void CatchUp()
    {
        // Otherwise such a tree would need longer than HarvestTime to ripen.
        foreach (int slot in Slots.Where(slot => PlantTime(Me.roleID, slot) > Now)) Run.counts[$"{c_Planted} {slot}"] = Now;
    }

    /// <summary>One tree is ripe, one grows, one waits for its seed.</summary>
    public override void AddSampleData()
    {
        Run.counts[$"{c_Planted} 1"] = Now - HarvestTime - 2 * UtcTimeStamp.HOURSECOND;
        Run.counts[$"{c_Planted} 2"] = Now - HarvestTime * 2 / 3;
        Lifetime.Add(c_Harvest, 340);
    }

    public HttpResponseWishingTreePlayerInfo Mine(HttpRequestWishingTreePlayerInfo request) =>
        new() { seed = Seeds, harvest = Me.Amount(c_Fruit), helpTimes = Helps, stealTimes = Steals };

    public HttpResponseWishingTreePublicInfo Trees(HttpRequestWishingTreePublicInfo request) => new()
    {
        publicInfo = World.Public(request.playerRoleID), harvestHistory = History(request.playerRoleID), level = Level(request.playerRoleID),
        wishingTrees = [.. Slots.Select(slot => Tree(request.playerRoleID, slot))],
    };

    public HttpResponseWishingTreeFriends Friends(HttpRequestWishingTreeFriends request) =>
        new() { friends = [.. Ranking.Skip(request.startIndex).Take(c_Page).Select(Friend)] };

    public HttpResponseWishingTreeSearchFriend Find(HttpRequestWishingTreeSearchFriend request)
    {
        List<uint> ranking = Ranking;
        // The first of equal names in the ranking wins. Without a match the reply stays empty.
        int place = ranking.FindIndex(roleID => World.Info(roleID).publicInfo.name == request.name);
        return place < 0 ? new() : new() { friend = Friend(ranking[place]), rank = place + 1 };
    }

    public HttpResponseWishingTreeMyRank MyRank(HttpRequestWishingTreeMyRank request) => new() { myRank = Ranking.IndexOf(Me.roleID) + 1 };

    /// <summary>
    /// Visits to standing trees by invented friends are worked out here, while treeVisits holds
    /// those by real players and those to trees already harvested. A harvested tree has no plant
    /// time, so Visits yields nothing for it and no visit shows twice.
    /// </summary>
    public HttpResponseWishingTreeNews News(HttpRequestWishingTreeNews request) => new()
    {
        wishingTreeNews = [.. Slots.SelectMany(slot => Visits(Me.roleID, slot)).Concat(Me.treeVisits).OrderByDescending(static visit => visit.time).Take(c_Page)
            .Select(visit => new WishingTreeNew
            {
                roleID = visit.roleID, publicInfo = World.Public(visit.roleID), type = visit.type, time = visit.time,
            })],
    };

    public HttpResponseWishingTreePlant Plant(HttpRequestWishingTreePlant request)
    {
        if (Seeds == 0) return new() { ret = c_NoneLeft };
        // Tree also refuses an index out of range, so no key for a fourth tree can be written
        // below.
        if (Tree(Me.roleID, request.treeIndex).plantTime > 0) return new() { ret = c_NotNow };
        Me.CountToday(Daily(c_Planted));
        Run.counts[$"{c_Planted} {request.treeIndex}"] = Now;
        return new();
    }

    public HttpResponseWishingTreeHarvest Harvest(HttpRequestWishingTreeHarvest request)
    {
        // Tree and visits are read before the plant time goes, since both are worked out from it.
        // Removing it also prevents a second harvest of the same fruit.
        WishingTree tree = Tree(Me.roleID, request.treeIndex);
        // An empty or unripe tree gives an empty reply and no error, which lets CollectRest try
        // each slot.
        if (!IsRipe(tree)) return new();
        foreach (TreeVisit visit in Visits(Me.roleID, request.treeIndex)) Me.treeVisits.AddNewest(visit, c_Page);
        Run.counts.Remove($"{c_Planted} {request.treeIndex}");
        Gain(tree.output);
        return new() { harvest = tree.output };
    }

    public HttpResponseWishingTreeHelp Help(HttpRequestWishingTreeHelp request)
    {
        WishingTree tree = Tree(request.playerRoleID, request.treeIndex);
        if (Helps == 0) return new() { ret = c_NoneLeft };
        if (!Me.Friends.Contains(request.playerRoleID) || !WantsHelp(tree)) return new() { ret = c_NotNow };
        Visit(c_Helped, request.playerRoleID, request.treeIndex, WishingTreeUI.HelpPoints);
        return new();
    }

    public HttpResponseWishingTreeSteal Steal(HttpRequestWishingTreeSteal request)
    {
        WishingTree tree = Tree(request.playerRoleID, request.treeIndex);
        if (Steals == 0) return new() { ret = c_NoneLeft };
        // Too few is told only for a ripe tree that is down to SparedOutput. A friend who has
        // already stolen from one with more gets c_NotNow.
        if (!Me.Friends.Contains(request.playerRoleID) || !HasSpare(tree))
            return new() { ret = IsRipe(tree) && tree.output <= SparedOutput ? c_TooFew : c_NotNow };
        Visit(c_Stolen, request.playerRoleID, request.treeIndex, WishingTreeUI.StealPoints);
        return new();
    }

    public override string CollectRest()
    {
        foreach (int slot in Slots) Harvest(new() { treeIndex = slot });
        return "许愿树";
    }

    static int Now => UtcTimeStamp.LocalNow();
    static IEnumerable<int> Slots => Enumerable.Range(0, c_Trees);
    EventRun Lifetime => LifetimeOf(Me);
    static EventRun LifetimeOf(Account player) => player.Always($"{nameof(WishingTrees)} {c_Harvest}");
    /// <summary>
    /// The sort is stable, so the player stands before friends with the same harvest.
    /// </summary>
    List<uint> Ranking => [.. Me.Friends.Prepend(Me.roleID).OrderByDescending(History)];

    // On the last day trees are only harvested.
    int Seeds => Left(c_Planted, c_SeedsADay);
    int Helps => Left(c_Helped, c_HelpsADay);
    int Steals => Left(c_Stolen, c_StealsADay);

    /// <summary>
    /// Callers check for exactly 0 and count a deed only after that, so this doesn't fall below 0.
    /// After two of three seeds it is 1.
    /// </summary>
    int Left(string deed, int aDay) => World.Calendar.Runs(c_Window) ? aDay - Me.Today(Daily(deed)) : 0;
    static string Daily(string deed) => $"{nameof(WishingTrees)} {deed}";
    /// <summary>
    /// The plant time ties the mark to one planting: once the tree is planted anew, the same friend
    /// can help or steal again. A changed plant time cuts a tree off from its marks.
    /// </summary>
    string Mark(string deed, uint owner, int slot) => $"{deed} {owner} {slot} {PlantTime(owner, slot)}";

    static bool IsRipe(WishingTree tree) => tree.plantTime > 0 && Now >= tree.plantTime + HarvestTime;
    bool WantsHelp(WishingTree tree) => tree.plantTime > 0 && !IsRipe(tree) && tree.helpRoleIDs.Count < MostHelpers && !tree.helpRoleIDs.Contains(Me.roleID);
    bool HasSpare(WishingTree tree) => IsRipe(tree) && tree.output > SparedOutput && !tree.stealRoleIDs.Contains(Me.roleID);

    int History(uint roleID) => World.Account(roleID) is { } player ? LifetimeOf(player).Count(c_Harvest) : People.Trait(roleID, "fruit", 900);
    int Level(uint roleID) => WishingTreeHeadInfo.ProgressOf(History(roleID)).Level;

    /// <summary>
    /// Help and Steal make their checks before they call this. The mark goes into the visitor's
    /// run, where Tree finds it; an invented owner has no account and so gets no news.
    /// </summary>
    void Visit(string deed, uint owner, int slot, int fruit)
    {
        Me.CountToday(Daily(deed));
        Run.Once(Mark(deed, owner, slot));
        World.Account(owner)?.treeVisits.AddNewest(new()
        {
            roleID = Me.roleID, type = deed == c_Helped ? WishingTreeNews.Helped : WishingTreeNews.Stolen, time = Now,
        }, c_Page);
        Gain(fruit);
    }

    /// <summary>
    /// Spending fruit lowers the item's amount but not the lifetime total, so rank and level don't
    /// drop.
    /// </summary>
    void Gain(int fruit)
    {
        Me.Grant(c_Fruit, fruit);
        Lifetime.Add(c_Harvest, fruit);
    }

    WishingTreeFriend Friend(uint roleID)
    {
        WishingTree[] trees = [.. Slots.Select(slot => Tree(roleID, slot))];
        bool isMe = roleID == Me.roleID;
        bool canHelp = !isMe && Helps > 0 && trees.Any(WantsHelp);
        // In the player's own row this means a ripe tree, whatever is left of the day's thefts.
        bool canPick = isMe ? trees.Any(IsRipe) : Steals > 0 && trees.Any(HasSpare);
        return new()
        {
            roleID = roleID, player = World.Public(roleID), level = Level(roleID),
            status = (canHelp ? WishingTreeFriendsItem.CanHelp : 0) | (canPick ? WishingTreeFriendsItem.CanPick : 0),
        };
    }

    /// <summary>0 for an empty tree.</summary>
    int PlantTime(uint owner, int slot)
    {
        if (World.Account(owner) is { } player) return player.Count(nameof(WishingTrees), $"{c_Planted} {slot}");
        // Slots are shifted by a third of the cycle, 15600 of 46800 seconds. With a trait of 0 and
        // the clock 40000 seconds into a cycle, slot 1 has an age of 55600 % 46800 = 8800. Now -
        // age stays the same while the tree stands, as the marks and traits built on it need.
        int age = (Now + People.Trait(owner, "trees", c_Cycle) + slot * c_Cycle / c_Trees) % c_Cycle;
        return age < c_Cycle - UtcTimeStamp.HOURSECOND ? Now - age : 0;
    }

    /// <summary>What invented players have done to a tree so far. They leave real friends a place to help.</summary>
    List<TreeVisit> Visits(uint owner, int slot)
    {
        IEnumerable<uint> friends = World.Account(owner)?.Friends ?? People.RoleIDs.Append(Me.roleID);
        // The plant time feeds the draw, so a planting keeps its number of helpers from call to
        // call and the next may get another.
        int planted = PlantTime(owner, slot), helpers = 2 + People.Trait(owner, $"helpers {slot} {planted}", friends.All(People.Has) ? 3 : 2);
        if (planted == 0) return [];
        // The first order decides who comes, the second sorts those chosen by time, so visits[0]
        // below is the earliest helper.
        List<TreeVisit> visits = [.. friends.Where(roleID => People.Has(roleID) && roleID != owner)
            .Select(roleID => new TreeVisit { roleID = roleID, type = WishingTreeNews.Helped,
                time = planted + People.Trait(roleID, $"water {slot} {planted}", HarvestTime) })
            .OrderBy(visit => People.Trait(visit.roleID, $"comes {owner} {slot} {planted}", int.MaxValue)).Take(helpers).OrderBy(static visit => visit.time)];
        if (FirstOutput + HelpOutput * visits.Count > SparedOutput)
            visits.Add(new() { roleID = visits[0].roleID, type = WishingTreeNews.Stolen, time = planted + HarvestTime + UtcTimeStamp.HOURSECOND });
        // The whole plan is made first and cut at the present moment last, so that it doesn't
        // shift as the clock moves on.
        return visits.FindAll(static visit => visit.time <= Now);
    }

    WishingTree Tree(uint owner, int slot)
    {
        // Methods that take a tree index from a request rely on this check.
        if (slot is < 0 or >= c_Trees) throw new Refusal(Problem.Unreadable);
        List<TreeVisit> visits = Visits(owner, slot);
        List<uint> helpers = Who(WishingTreeNews.Helped, c_Helped), thieves = Who(WishingTreeNews.Stolen, c_Stolen);
        int planted = PlantTime(owner, slot);
        // Each thief listed lowers the output by StealPoints, which is just what Steal gives the
        // thief.
        return new()
        {
            plantTime = planted, helpRoleIDs = helpers, stealRoleIDs = thieves,
            output = planted == 0 ? 0 : FirstOutput + HelpOutput * helpers.Count - WishingTreeUI.StealPoints * thieves.Count,
        };

        // Real players come first, so the cut at MostHelpers drops invented visitors before them.
        // It holds for thieves too.
        List<uint> Who(int type, string deed) =>
            [.. World.Players.Where(player => player.Count(nameof(WishingTrees), Mark(deed, owner, slot)) > 0)
                .Select(static player => player.roleID).Concat(visits.Where(visit => visit.type == type).Select(static visit => visit.roleID)).Take(MostHelpers)];
    }
}
