/*
 * Keeps the chests that lie in a player's places and opens those earned elsewhere. A chest in a
 * place goes through Unlock, which sets the time its wait ends, perhaps SpeedUp, which moves that
 * time forward for an advert, and Open, which takes payment, empties the place and grants the
 * contents. Chests without a place go through OpenEarned, which first uses up the right to one.
 * All state is in the player's account, and a broken rule ends the request with a Refusal.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Chests from matches: they wait in their places, one at a time is unlocked, and diamonds shorten the wait.</summary>
sealed class Chests : Service
{
    /// <summary>
    /// One allowance for the whole day, shared by unlocking with an advert and speeding up,
    /// whichever chest it is for.
    /// </summary>
    const int c_AdvertsADay = 3;

    public HttpResponseBoxList List(HttpRequestBoxList request)
    {
        // After a clock that was ahead no chest waits for longer than a whole wait.
        foreach (BoxItemInfo chest in Me.chests) chest.cdEndTimestamp = Math.Min(chest.cdEndTimestamp, UtcTimeStamp.LocalNow() + WaitOf(chest));
        return Adverts.Tell(World, new()
        {
            boxList = [.. Me.chests], lockedBoxPositionList = Me.LockedPlaces, adCntTdy = AdvertsLeft,
        });
    }

    public HttpResponseBoxUnlock Unlock(HttpRequestBoxUnlock request)
    {
        BoxItemInfo chest = At(request.boxPosition);
        int now = UtcTimeStamp.LocalNow();
        // Only a wait that still runs blocks another chest; one that has run out may lie unopened
        // meanwhile.
        if (chest.isActive || Me.chests.Exists(other => other.cdEndTimestamp > now)) throw new Refusal(Problem.NotYetClaimable);
        chest.cdEndTimestamp = now + WaitOf(chest);
        // After the end is set, since Shorten subtracts from it.
        if (request.ad) Shorten(chest);
        return new() { boxPosition = chest.boxPosition, cdEndTimestamp = chest.cdEndTimestamp };
    }

    public HttpResponseBoxSpeedUp SpeedUp(HttpRequestBoxSpeedUp request)
    {
        BoxItemInfo chest = At(request.boxPosition);
        if (!chest.isActive) throw new Refusal(Problem.NotYetClaimable);
        Shorten(chest);
        return new() { boxPosition = chest.boxPosition, cdEndTimestamp = chest.cdEndTimestamp };
    }

    /// <summary>A chest whose time has not run out costs diamonds.</summary>
    public HttpResponseBoxOpenByPosition Open(HttpRequestBoxOpenByPosition request)
    {
        BoxItemInfo chest = At(request.boxPosition);
        BoxInfo kind = Kind(chest);
        float sale = World.Calendar.Runs(nameof(HttpResponseSettings.boxTime)) ? .5f : 1;
        // The price depends on the seconds left, or on null for a chest that was never unlocked.
        // During the sale the full cost is halved first, so 40 diamonds count as 20. Payment comes
        // before the chest is removed, so a refusal there leaves it in its place.
        Me.Spend(Account.Diamonds, kind.PriceOf(chest.isActive ? chest.cdEndTimestamp - UtcTimeStamp.LocalNow() : null, kind.OpenCostDiamond * sale));
        Me.chests.Remove(chest);
        return new() { boxPosition = chest.boxPosition, itemList = Me.Open(kind) };
    }

    /// <summary>Chests that never lie in a place: what was earned elsewhere, each once.</summary>
    public HttpResponseBoxOpenByTypeID OpenEarned(HttpRequestBoxOpenByTypeID request)
    {
        // What a membership card brings was given when the card was bought; its chest only opens to look at it.
        if (request.boxType == (int)BoxType.VipCard) return new();
        // Each kind has its own proof that the chest is due. The branch taken must use that up or
        // refuse before the chest is opened below, or the same chest could be opened again; a new
        // kind needs a branch of its own unless its chests are listed in earnedChests.
        if (request.boxType == (int)BoxType.Union) SpendGuildBox(request.boxID);
        else if (request.boxType == (int)BoxType.Activity) ChestLadder.Unlock(World, request.boxID);
        else if ((BoxType)request.boxType is BoxType.Bottle or BoxType.LuckyToy) Adverts.SpendChest(World, (BoxType)request.boxType, request.boxID);
        else if ((BoxType)request.boxType is BoxType.MessAward or BoxType.TeamBRAward or BoxType.BioAward or BoxType.SkillMessAward)
            RoyaleLobby.SpendBox(Me, (BoxType)request.boxType, request.boxID);
        else if ((BoxType)request.boxType is BoxType.Match or BoxType.FINALMatch)
            TimedMatch.SpendChest(World, request.boxType == (int)BoxType.FINALMatch, request.boxID);
        else if (request.boxType == (int)BoxType.FIRSTCHANGE) SpendFirstAward(request.boxID);
        else if (!Me.earnedChests.Remove(request.boxID)) throw new Refusal(Problem.AlreadyClaimed);
        return new() { itemList = Me.Open(LocalResources.BoxTable.Get(request.boxID)) };
    }

    public HttpResponseBoxUnlockPosition OpenPlace(HttpRequestBoxUnlockPosition request)
    {
        // A place that isn't locked, whether opened before or unknown, is refused as already
        // claimed.
        if (!Me.LockedPlaces.Contains(request.boxPosition)) throw new Refusal(Problem.AlreadyClaimed);
        if (Me.info.bestGrade < Account.GradeForPlace(request.boxPosition)) throw new Refusal(Problem.GradeTooLow);
        Me.openedPlaces.Add(request.boxPosition);
        return new() { boxPosition = request.boxPosition };
    }

    /// <summary>The first payment brings one chest of the player's choice.</summary>
    void SpendFirstAward(int boxID)
    {
        if (!LocalResources.GetBoxListByType(BoxType.FIRSTCHANGE).Exists(chest => chest.Id == boxID)) throw new Refusal(Problem.Unreadable);
        Me.CheckFirstAward();
        Me.info.firstChargeStatus = Account.FirstAwardTaken;
    }

    void SpendGuildBox(int boxID)
    {
        // Without an earned box the left side is null, which differs from every ID, so that is
        // refused too.
        if (Me.EarnedGuildBox?.BoxID != boxID) throw new Refusal(Problem.NotYetClaimable);
        // Counts the box as opened.
        Me.openedGuildBoxes++;
    }

    void Shorten(BoxItemInfo chest)
    {
        // Also refuses where the shop has no adverts, since nothing is left there.
        if (AdvertsLeft <= 0) throw new Refusal(Problem.NoMoreToday);
        Me.CountToday(nameof(Chests));
        // Three hours for a rewarded video, otherwise one. The end may fall into the past: with
        // two hours left, a video puts it an hour ago, and the wait is over.
        chest.cdEndTimestamp -= (World.AdType == AdType.RewardedVideo ? 3 : 1) * UtcTimeStamp.HOURSECOND;
    }

    /// <summary>
    /// Reads the count under the same name that Shorten adds to; the two must stay alike.
    /// </summary>
    int AdvertsLeft => Adverts.Left(World, nameof(Chests), c_AdvertsADay);
    BoxItemInfo At(int place) => Me.chests.Find(chest => chest.boxPosition == place) ?? throw new Refusal(Problem.AlreadyClaimed);
    /// <summary>
    /// The table's time is in minutes, the result in seconds: 90 gives 5400. The cast drops any
    /// fraction of a second.
    /// </summary>
    static int WaitOf(BoxItemInfo chest) => (int)(60 * Kind(chest).OpenCostTime);
    static BoxInfo Kind(BoxItemInfo chest) => LocalResources.BoxTable.Get(chest.boxID);
}
