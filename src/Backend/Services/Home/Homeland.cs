/*
 * Handles the player's own home and the visits to others: opening, furnishing, buying, expanding
 * and sweeping. An owner with an account is read from it, and any other owner's home comes from
 * Homes. Daily counters on Me remember which homes were visited, which piles were swept and how
 * many sweeps were paid, so rewards depend on these counts and not on what the client says. Buying
 * and expanding both pay through PayForHome before anything is handed over.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Homes: furnishing the own one, visiting others and sweeping there.</summary>
sealed class Homeland : Service
{
    /// <summary>
    /// Limits the sweeps that pay; piles can still be swept after that, for nothing.
    /// </summary>
    public const int SweepsADay = 20;
    const int c_SweepExp = 5, c_VisitFriendship = 5;
    const string c_Sweeps = "sweeps", c_Lesson = "lesson";

    public override IEnumerable<ModuleState> States()
    {
        // The lower of the sweeps left today and the piles at friends' homes: after 18 paid
        // sweeps, seven piles are reported as 2.
        int piles = Math.Min(SweepsADay - Me.Today(c_Sweeps), Me.Friends.Sum(roleID => Homes.Junk(roleID, Me).Length));
        if (Me.homeSize != HomelandAreaSize.None && piles > 0) yield return new(ModuleType.HOMELAND_CAN_SWEEP, piles);
    }

    public void Open(HttpRequestHomelandOpen request) => Me.OpenHome();

    public HttpResponseFurnitureOwn Furniture(HttpRequestFurnitureOwn request) => new()
    {
        furnituresOwned = [.. Me.counts.Where(static item => item.Value > 0 && LocalResources.DropItemTable.Find(item.Key)?.Type == DropItemType.HomelandItem)
            .Select(static item => new FurnitureInfo { itemId = item.Key, itemCount = item.Value })],
    };

    public HttpResponseHomelandInfo Home(HttpRequestHomelandInfo request)
    {
        uint owner = request.targetId;
        Account? account = World.Account(owner);
        // Only the day's first visit to someone else's home earns friendship and is reported to
        // the owner. Later ones just show the home, because CountToday makes IsVisited true.
        if (owner != Me.roleID && !IsVisited(owner))
        {
            Me.CountToday(Visit(owner));
            World.Befriend(owner, Kindness.HomeVisit, c_VisitFriendship);
            account?.ReceiveVisit(Me.roleID);
        }
        // Each value falls back to Homes when the account has none, so a player whose layout is
        // still null also gets one from there.
        return new()
        {
            publicInfo = World.Public(owner), size = account?.homeSize ?? Homes.Size(owner), compressData = account?.homeLayout ?? Homes.Layout(owner),
            junkList = Homes.Junk(owner, Me), sweepCount = SweepsADay - Me.Today(c_Sweeps),
        };
    }

    /// <summary>Only what is owned can stand in the home.</summary>
    public void Save(HttpRequestSaveHomelandInfo request)
    {
        bool isText = !string.IsNullOrEmpty(request.compressData);
        // The text form wins when both are sent. With neither, the home is saved empty.
        HomelandFurnitureItemInfo[] pieces = isText ? HomelandLayout.Read(request.compressData) : request.furnitureSetList ?? [];
        // Each part between bars must have become a piece; otherwise the whole save is refused
        // rather than losing furniture unnoticed.
        if (isText && pieces.Length != request.compressData.Split('|').Length) throw new Refusal(Problem.Unreadable);
        // Pieces are counted by the item they are bought as, so three chairs of a kind need three
        // owned. All kinds are checked before the layout is replaced, and a refusal keeps the old
        // one.
        foreach (var kind in pieces.CountBy(static piece => HomelandManager.ShopKey(piece) is > 0 and var key ? key : throw new Refusal(Problem.Unreadable)))
            if (Me.Amount(kind.Key) < kind.Value) throw new Refusal(Problem.NotEnoughItems);
        (Me.homeLayout, Me.homeChanged) = (HomelandLayout.Write(pieces), UtcTimeStamp.LocalNow());
    }

    public HttpResponseBuyHomelandItems Buy(HttpRequestBuyHomelandItems request)
    {
        // The count is capped before the cast, as a larger number could wrap round to a negative
        // or small one. Each item is checked, paid for and granted before the next is looked at.
        foreach (HomeLandBuyParamInfo wanted in request.items ?? []) Buy(wanted.id, (int)Math.Min(wanted.count, int.MaxValue), wanted.buyType);
        return new() { publicInfo = Me.info.publicInfo };
    }

    public void Expand(HttpRequestHomelandExpand request)
    {
        // A home grows one size at a time; at the largest there is no next row, and the request is
        // refused.
        HomelandExpandInfo step = LocalResources.HomelandExpandTable.Find(row => row.Size == Me.homeSize + 1) ?? throw new Refusal(Problem.NotAllowed);
        if (Me.HomeGrade.HomelandMaxSize < (int)step.Size) throw new Refusal(Problem.LevelTooLow);
        Me.PayForHome(new(step.DiamondPrice, step.CoinPrice, step.GogokPrice, step.RefinedGoldPrice, step.SambucusPrice), request.buyType);
        Me.homeSize = step.Size;
    }

    public HttpResponseHomelandJunkInfo Junk(HttpRequestHomelandJunkInfo request) => new() { junkList = Homes.Junk(request.targetId, Me) };

    public HttpResponseSweep Sweep(HttpRequestSweep request)
    {
        // Tells the client with 2 that this pile isn't there for the player, and counts nothing.
        if (!Homes.Junk(request.targetId, Me).Contains(request.junkId)) return new() { success = 2 };
        // Each pile has its own counter besides c_Sweeps, so sweeps that pay nothing are noted
        // too.
        Me.CountToday(Homes.Sweeping(request.targetId, request.junkId));
        // Marks the player's recorded visit, which the owner's board then shows as cleaning.
        // Without an account or such a visit, nothing happens.
        World.Account(request.targetId)?.homeVisits.Find(visit => visit.roleID == Me.roleID)?.swept = true;
        // Sweeping at home or beyond the limit succeeds without experience. The test comes before
        // the count, so with 19 counted the twentieth still pays.
        if (request.targetId == Me.roleID || Me.Today(c_Sweeps) >= SweepsADay) return new() { success = 1 };
        Me.CountToday(c_Sweeps);
        Me.GainHomeExp(new HomelandExpChangeInfo { id = 2, playerID = request.targetId, value = c_SweepExp });
        return new() { success = 1, exp = c_SweepExp };
    }

    /// <summary>In the home that new players are shown, whose owner doesn't exist. Its piles lie there anew at each visit, but pay only once.</summary>
    public HttpResponseSweep FirstSweep(HttpRequestNewPlayerSweep request)
    {
        EventRun lesson = Me.Always(nameof(Homeland));
        // Pays for as many sweeps as there are piles in a home, counted in the lesson's own run
        // and not against the daily limit.
        if (lesson.Count(c_Lesson) >= Homes.Piles) return new() { success = 1 };
        lesson.Add(c_Lesson, 1);
        Me.SetParam(PublicParamType.HomelandExp, Me.Param(PublicParamType.HomelandExp) + c_SweepExp);
        return new() { success = 1, exp = c_SweepExp };
    }

    /// <summary>One whose home the player hasn't seen today, as long as there is one.</summary>
    public HttpResponseRandomHLRoleID Anyone(HttpRequestRandomHLRoleID request)
    {
        // Once every invented person's home has been seen today, the choice is among all of them
        // again.
        uint[] others = [.. People.RoleIDs.Where(person => !IsVisited(person))];
        return new() { roleID = Luck.Pick(others.Length > 0 ? others : [.. People.RoleIDs]) };
    }

    static string Visit(uint owner) => $"visit {owner}";
    bool IsVisited(uint owner) => Me.Today(Visit(owner)) > 0;

    void Buy(int id, int count, int buyType)
    {
        HomeLandShopInfo offer = LocalResources.HomeLandShopInfoTable.Find(id) ?? throw new Refusal(Problem.Unreadable);
        // MaxCount limits what is owned in all, not one purchase: with a limit of 10 and 8 owned,
        // 2 can be bought. Subtracting instead of adding keeps a huge count from overflowing past
        // the test.
        if (count <= 0 || count > offer.MaxCount - Me.Amount(id)) throw new Refusal(Problem.NotAllowed);
        Me.PayForHome(new(offer.DiamondPrice, offer.CoinPrice, offer.GogokPrice, offer.RefinedGoldPrice, offer.SambucusPrice), buyType, count);
        Me.Grant(id, count);
    }
}
