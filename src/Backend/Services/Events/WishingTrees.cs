using Game;
using GameMessages;

namespace Backend;

/// <summary>Trees that bear fruit for a store. Friends water each other's, and pick a little where nobody looks.</summary>
sealed class WishingTrees : Service
{
    const int c_Fruit = 12, c_Trees = 3, c_SeedsADay = 3, c_HelpsADay = 6, c_StealsADay = 3, c_Seconds = 28800;
    const int c_First = 10, c_Help = 5, c_Most = 30, c_Steal = 2, c_Spared = 20, c_Helpers = 4;
    const int c_CanHelp = 1, c_CanSteal = 2, c_Refused = 1, c_Page = 20;
    const string c_Planted = "planted", c_Helped = "helped", c_Stolen = "stolen", c_Harvest = "harvest";

    public override IEnumerable<ModuleState> States()
    {
        if (World.Calendar.Window(nameof(HttpResponseSettings.wishingtreeTime)).endDate == 0) yield break;
        int first = Enumerable.Range(0, c_Trees).Select(Time).Where(static time => time > 0).DefaultIfEmpty().Min();
        yield return new(ModuleType.WISHINGTREE, first > 0 ? first : Me.Today(c_Planted) < c_SeedsADay ? -1 : 0);
    }

    public HttpResponseWishingTreePlayerInfo Mine(HttpRequestWishingTreePlayerInfo request) => new()
    {
        seed = c_SeedsADay - Me.Today(c_Planted), harvest = Me.Amount(c_Fruit), helpTimes = c_HelpsADay - Me.Today(c_Helped),
        stealTimes = c_StealsADay - Me.Today(c_Stolen),
    };

    public HttpResponseWishingTreePublicInfo Trees(HttpRequestWishingTreePublicInfo request) => new()
    {
        publicInfo = World.Info(request.playerRoleID).publicInfo, harvestHistory = History(request.playerRoleID), level = Rank(request.playerRoleID),
        wishingTrees = [.. Enumerable.Range(0, c_Trees).Select(index => Tree(request.playerRoleID, index))],
    };

    public HttpResponseWishingTreeFriends Friends(HttpRequestWishingTreeFriends request) =>
        new() { friends = [.. Me.friends.Prepend(Me.roleID).OrderByDescending(History).Skip(request.startIndex).Take(c_Page).Select(Friend)] };

    public HttpResponseWishingTreeSearchFriend Find(HttpRequestWishingTreeSearchFriend request)
    {
        uint found = Me.friends.Prepend(Me.roleID).FirstOrDefault(roleID => World.Info(roleID).publicInfo.name == request.name);
        if (found == 0) throw new Refusal(Problem.NoSuchPlayer);
        return new() { friend = Friend(found), rank = Rank(found) };
    }

    public HttpResponseWishingTreeMyRank MyRank(HttpRequestWishingTreeMyRank request) => new() { myRank = Rank(Me.roleID) };

    public HttpResponseWishingTreeNews News(HttpRequestWishingTreeNews request) => new()
    {
        wishingTreeNews = [.. People.Visitors(Me.roleID, "tree", 0).Where(visit => Me.friends.Contains(visit.RoleID)).Select(visit => new WishingTreeNew
        {
            roleID = visit.RoleID, publicInfo = World.Info(visit.RoleID).publicInfo, type = c_CanHelp, time = visit.Time,
        })],
    };

    public HttpResponseWishingTreePlant Plant(HttpRequestWishingTreePlant request)
    {
        World.Calendar.MustRun(nameof(HttpResponseSettings.wishingtreeTime));
        if (Me.Today(c_Planted) >= c_SeedsADay) return new() { ret = c_Refused };
        if (request.treeIndex is < 0 or >= c_Trees || Time(request.treeIndex) > 0) throw new Refusal(Problem.NotAllowed);
        Me.CountToday(c_Planted);
        Run.counts[$"{c_Planted} {request.treeIndex}"] = UtcTimeStamp.LocalNow();
        return new();
    }

    public HttpResponseWishingTreeHarvest Harvest(HttpRequestWishingTreeHarvest request)
    {
        WishingTree tree = Tree(Me.roleID, request.treeIndex);
        if (tree.plantTime == 0 || !IsRipe(tree)) return new();
        Run.counts.Remove($"{c_Planted} {request.treeIndex}");
        Me.Grant(c_Fruit, tree.output);
        Run.Add(c_Harvest, tree.output);
        return new() { harvest = tree.output };
    }

    public HttpResponseWishingTreeHelp Help(HttpRequestWishingTreeHelp request)
    {
        WishingTree tree = Tree(request.playerRoleID, request.treeIndex);
        if (!CanHelp(tree)) return new() { ret = c_Refused };
        Me.CountToday(c_Helped);
        Me.CountToday($"{c_Helped} {request.playerRoleID} {request.treeIndex}");
        Me.Grant(c_Fruit);
        Run.Add(c_Harvest);
        return new();
    }

    public HttpResponseWishingTreeSteal Steal(HttpRequestWishingTreeSteal request)
    {
        WishingTree tree = Tree(request.playerRoleID, request.treeIndex);
        if (!CanSteal(tree)) return new() { ret = c_Refused };
        Me.CountToday(c_Stolen);
        Me.CountToday($"{c_Stolen} {request.playerRoleID} {request.treeIndex}");
        Me.Grant(c_Fruit, c_Steal);
        Run.Add(c_Harvest, c_Steal);
        return new();
    }

    EventRun Run => Me.Run(nameof(WishingTrees));
    int Time(int index) => Run.Count($"{c_Planted} {index}");
    static bool IsRipe(WishingTree tree) => UtcTimeStamp.LocalNow() >= tree.plantTime + c_Seconds;

    bool CanHelp(WishingTree tree) =>
        tree.plantTime > 0 && !IsRipe(tree) && Me.Today(c_Helped) < c_HelpsADay && tree.output < c_Most && tree.helpRoleIDs.Count < c_Helpers
            && !tree.helpRoleIDs.Contains(Me.roleID);
    bool CanSteal(WishingTree tree) =>
        tree.plantTime > 0 && IsRipe(tree) && Me.Today(c_Stolen) < c_StealsADay && tree.output > c_Spared && !tree.stealRoleIDs.Contains(Me.roleID);

    int History(uint roleID) => roleID == Me.roleID ? Run.Count(c_Harvest) : People.Trait(roleID, $"fruit {Calendar.Week.beginDate}", 200);
    int Rank(uint roleID) => 1 + Me.friends.Prepend(Me.roleID).Count(other => History(other) > History(roleID));

    WishingTreeFriend Friend(uint roleID)
    {
        WishingTree[] trees = [.. Enumerable.Range(0, c_Trees).Select(index => Tree(roleID, index))];
        int status = roleID == Me.roleID ? Array.Exists(trees, static tree => tree.plantTime > 0 && IsRipe(tree)) ? c_CanSteal : 0
            : (Array.Exists(trees, CanHelp) ? c_CanHelp : 0) + (Array.Exists(trees, CanSteal) ? c_CanSteal : 0);
        return new() { roleID = roleID, player = World.Info(roleID).publicInfo, level = Rank(roleID), status = status };
    }

    /// <summary>Friends have watered the own trees while they grew. Invented players plant theirs at some time of each day.</summary>
    WishingTree Tree(uint owner, int index)
    {
        int now = UtcTimeStamp.LocalNow(), day = Calendar.Midnight,
            time = owner == Me.roleID ? Time(index) : day + People.Trait(owner, $"tree {index} {day}", c_Seconds * 2);
        if (time == 0 || time > now) return new() { helpRoleIDs = [], stealRoleIDs = [] };
        List<uint> helpers = [.. (owner == Me.roleID ? Me.friends : People.RoleIDs)
            .Where(roleID => roleID != owner && People.Trait(roleID, $"water {owner} {index} {time}", 9) == 0).Take(c_Helpers - 1)];
        List<uint> thieves = [];
        if (Me.Today($"{c_Helped} {owner} {index}") > 0) helpers.Add(Me.roleID);
        if (Me.Today($"{c_Stolen} {owner} {index}") > 0) thieves.Add(Me.roleID);
        return new()
        {
            plantTime = time, helpRoleIDs = helpers, stealRoleIDs = thieves,
            output = Math.Min(c_Most, c_First + c_Help * helpers.Count) - c_Steal * thieves.Count,
        };
    }
}
