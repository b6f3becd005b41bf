/*
 * Runs a vote between two families of skins and then the draws for the winner's. Vote fills
 * counters while ResaleVote runs; once ResaleDraw runs, ChangeVotes turns the player's votes into
 * free turns, Draw spends turns, and ReceiveCollected rewards a full set. The winner is not
 * stored: IsFirst works it out from Votes at each call, so the tallies must stay put after the
 * vote closes. Turns, points and the store are left to Reels, and SkinDraws takes its skins from
 * WinningSkins during the draw.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>
/// Players vote which of two families of skins they like better; from the middle of the week the winner's skins can be drawn, and each vote
/// becomes a free turn of the reels.
/// </summary>
sealed class SkinResale : WeeklyEvent
{
    /// <summary>
    /// The other voters cast one vote in this many seconds.
    /// </summary>
    const int c_SecondsAVote = 40;
    const string c_Votes = "votes", c_Unchanged = "unchanged votes", c_Award = "award";

    /// <summary>
    /// While the vote is open this is only the family in the lead, and it can still change.
    /// </summary>
    public static int[] WinningSkins(World world) => IsFirst(world) ? Home.Skins1 : Home.Skins2;

    public HttpResponseSkinResaleActivityInfo Info(HttpRequestSkinResaleActivityInfo request)
    {
        // An endDate of 0 stands for no window and has to stay 0, hence the test before the extra
        // day is added.
        ActivityTime vote = World.Calendar.Window(Schedule.ResaleVote), draw = World.Calendar.Window(Schedule.ResaleDraw);
        // Its page stays a day longer, to show who won.
        if (vote.endDate > 0) vote.endDate += UtcTimeStamp.DAYSECOND;
        // Either an item id above 0 or one of the two states of SkinDraws. Paid is -1, which
        // Math.Max hides from skinID, so the client sees 0 there with a buyStatus of 1.
        int paid = SkinDraws.State(Me);
        return new()
        {
            residenceID = World.Calendar.Runs(Schedule.ResaleVote) ? 0 : IsFirst(World) ? Home.Residence1Id : Home.Residence2Id,
            voteTime = vote, rmbDrawTime = draw, diamondDrawTime = draw, allCollectedTime = draw, voteInfo = Votes(World),
            rmbDrawInfo = new SkinResaleRmbDrawInfo
            {
                skinID = Math.Max(0, paid), buyStatus = paid switch { SkinDraws.NotPaid => 0, SkinDraws.Paid => 1, _ => 2 },
            },
            diamondDrawInfo = new SkinResaleDiamondDrawInfo
            {
                freeCount = Reels.Free, onceDrawCost = Reels.Price, tenDrawCost = Reels.TenPrice, drawPoint = Reels.Points, luckyPoint = Reels.Gathered,
                luckyPointMax = Reels.LuckyAt,
            },
            allCollectedInfo = new SkinResaleAllCollectedInfo { receiveStatus = Run.Count(c_Award) > 0 ? 2 : HasAll ? 1 : 0 },
        };
    }

    /// <summary>A vote of none only asks for the totals.</summary>
    public HttpResponseSkinResaleVote Vote(HttpRequestSkinResaleVote request)
    {
        if (request.select is not (1 or 2) || request.count is not (0 or 1)) throw new Refusal(Problem.Unreadable);
        // Answered before the calendar is asked, so the totals can still be read when the vote is
        // over.
        if (request.count == 0) return new() { info = Votes(World) };
        World.Calendar.MustRun(Schedule.ResaleVote);
        if (Me.Today(c_Votes) > 0) throw new Refusal(Problem.NoMoreToday);
        Me.CountToday(c_Votes);
        // Each vote is counted twice: under its family, which Votes adds up for the result, and as
        // unchanged, which ChangeVotes empties. Emptying the second leaves the result alone.
        Run.Add($"{c_Votes} {request.select}");
        Run.Add(c_Unchanged);
        return new() { info = Votes(World) };
    }

    public void ChangeVotes(HttpRequestSkinResalePlayChangeAnimation request)
    {
        World.Calendar.MustRun(Schedule.ResaleDraw);
        Reels.GiveTurns(Run.Count(c_Unchanged));
        // Without this a repeated call would give the same turns again; now it gives 0.
        Run.counts[c_Unchanged] = 0;
    }

    public HttpResponseSkinResaleDiamondDraw Draw(HttpRequestSkinResaleDiamondDraw request)
    {
        World.Calendar.MustRun(Schedule.ResaleDraw);
        return Reels.Turn(request.drawType);
    }

    public HttpResponseSkinResaleAllCollectedReceiveAward ReceiveCollected(HttpRequestSkinResaleAllCollectedReceiveAward request)
    {
        World.Calendar.MustRun(Schedule.ResaleDraw);
        if (!HasAll) throw new Refusal(Problem.NotYetClaimable);
        // Info shows the award as received from this counter, whatever HasAll says.
        Run.Once(c_Award);
        SkinResaleActivitysTableInfo row = SkinResaleActivityUI.TableInfo(SkinResaleActivityType.CollectAward);
        return new() { awards = Me.Grant(IsFirst(World) ? row.Awards1 : row.Awards2) };
    }

    public HttpResponseSkinResalePointStore Store(HttpRequestSkinResalePointStoreInfo request) => Reels.Store(WinningSkins(World));
    public HttpResponseSkinResalePointStoreBuy Buy(HttpRequestSkinResalePointStoreBuy request) => Reels.Buy(WinningSkins(World), request.buyID);
    public HttpResponseSkinResalePublicAwards Winners(HttpRequestSkinResalePublicAwards request) => Reels.Winners();
    public HttpResponseSkinResaleMyAwards Mine(HttpRequestSkinResaleMyAwards request) => Reels.Mine(request.startIndex);

    public override string CollectRest()
    {
        if (!World.Calendar.Runs(Schedule.ResaleDraw)) return "";
        // The order matters: votes become turns first, UseUp can then spend them, and only
        // afterwards is it known whether the set is complete.
        ChangeVotes(new());
        Reels.UseUp(WinningSkins(World));
        if (HasAll && Run.Count(c_Award) == 0) ReceiveCollected(new());
        return "皮肤投票";
    }

    static SkinResaleActivitysTableInfo Home => SkinResaleActivityUI.TableInfo(SkinResaleActivityType.Home);
    /// <summary>
    /// Built anew at each use, so nothing kept only in the object lasts from one access to the
    /// next.
    /// </summary>
    Reels Reels => new(World, nameof(SkinResale), LocalResources.SkinResaleDiamondDrawActivityTable, IsFirst(World));
    bool HasAll => Array.TrueForAll(WinningSkins(World), Me.OwnsSkin);

    /// <summary>
    /// A tie goes to the first family. The pattern holds the result, so both numbers come from one
    /// call of Votes.
    /// </summary>
    static bool IsFirst(World world) => Votes(world) is var votes && votes.residenc1Votes >= votes.residenc2Votes;

    /// <summary>The others vote until the vote closes.</summary>
    static SkinResaleVoteInfo Votes(World world)
    {
        ActivityTime time = world.Calendar.Window(Schedule.ResaleVote);
        EventRun mine = world.Me.Run(nameof(SkinResale));
        // Capped at the end of the vote, so the others' votes stop growing there. After 36000
        // seconds they are 900; with a trait of 3 the first family gets 41 + 6 = 47 percent, which
        // is 423. The trait's key names the week, not the player.
        int others = (Math.Min(UtcTimeStamp.LocalNow(), time.endDate) - time.beginDate) / c_SecondsAVote,
            first = others * (41 + 2 * People.Trait(1, $"vote {Calendar.Week.beginDate}", 10)) / 100;
        // The second family gets the remainder, 900 - 423 = 477, so rounding loses no vote. The
        // votes of real players are added on top.
        return new()
        {
            residenc1Votes = first + world.Together(nameof(SkinResale), $"{c_Votes} 1"),
            residenc2Votes = others - first + world.Together(nameof(SkinResale), $"{c_Votes} 2"),
            awardCount = mine.Count(c_Unchanged), voteToday = world.Me.Today(c_Votes),
        };
    }
}
