/*
 * Pays out sugar beans and books the results of jackpot matches. Daily limits rest on named
 * counters read with Today and raised with CountToday, while the welcome, the ticket, the debt and
 * the givers are kept in the player's JackpotRecord. A match ends in Settle, or after an
 * interruption in SettleInterrupted, which chooses between Settle and GiveBack by what is owed.
 * Give passes beans on through Receive, which also notes the giver for TakeGivers to report.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Where sugar beans come from, besides the store: a welcome, a daily allowance for who runs low, gifts, and matches.</summary>
sealed class JackpotPurse : Service
{
    public const int Bean = 8, Gift = 200;

    /// <summary>
    /// The allowance is also the limit for getting it: a player with 999 beans receives it, one
    /// with 1000 doesn't.
    /// </summary>
    const int c_Welcome = 3000, c_Allowance = 1000, c_AllowanceOfMembers = 500, c_AllowancesADay = 3, c_GiftsADay = 5, c_MostReceived = 10;
    /// <summary>
    /// Keys of the day's counters. The key for given beans counts all gifts of the day, and with a
    /// receiver's ID appended it counts those to one person.
    /// </summary>
    const string c_Allowances = "bean allowances", c_Given = "beans given", c_Received = "beans received";

    /// <summary>What a row of the rank tells of a gift.</summary>
    const int c_NotGiven = 0, c_WasGiven = 1, c_HasEnough = 2;

    public HttpResponseJackpotInfo Info(HttpRequestJackpotInfo _) => new()
    {
        beginTime = Calendar.Midnight, endTime = Calendar.Midnight + UtcTimeStamp.DAYSECOND - 1,
        benefitLimit = c_Allowance, benefitTotalCnt = c_AllowancesADay, benefitUsedCnt = Me.Today(c_Allowances),
        giveTotalCnt = c_GiftsADay, giveCnt = Me.Today(c_Given), newbieFirstRound = JackpotHand.ThirdAfter, newbieSecondRound = JackpotHand.FourthAfter,
    };

    public HttpResponseJackpotInitialBenefit Welcome(HttpRequestJackpotInitialBenefit _)
    {
        // A repeated request gets an empty answer, not a refusal.
        if (Me.jackpot.wasWelcomed) return new();
        Me.jackpot.wasWelcomed = true;
        return new() { benefit = Me.Grant(Bean, c_Welcome).itemCount };
    }

    public HttpResponseJackpotBenefit Allow(HttpRequestJackpotBenefit _)
    {
        if (Me.info.sugarBean >= c_Allowance || Me.Today(c_Allowances) >= c_AllowancesADay) return new() { benefitUsedCnt = Me.Today(c_Allowances) };
        int extra = Me.info.publicInfo.vipExpireTime > UtcTimeStamp.LocalNow() ? c_AllowanceOfMembers : 0;
        // Counted before the answer is built, so the used count sent back includes this allowance.
        Me.CountToday(c_Allowances);
        Me.Grant(Bean, c_Allowance + extra);
        return new() { benefit = c_Allowance, benefitExtra = extra, benefitUsedCnt = Me.Today(c_Allowances) };
    }

    /// <summary>A gift costs its giver nothing. Some of the invented people return it.</summary>
    public HttpResponseJackpotGiveSugarBean Give(HttpRequestJackpotGiveSugarBean request)
    {
        uint to = request.to;
        if (to == Me.roleID || !People.Has(to) && World.Account(to) == null) throw new Refusal(Problem.NoSuchPlayer);
        int state = GiveState(World, to);
        if (state == c_WasGiven || Me.Today(c_Given) >= c_GiftsADay) throw new Refusal(Localization.JackpotGiveLimitTips);
        // Nothing is counted here, so the giver keeps this gift for somebody else.
        if (state == c_HasEnough) return new() { giveCnt = Me.Today(c_Given), ret = 1 };
        Me.CountToday(c_Given);
        // GiveState reads this counter to stop a second gift to the same person on that day.
        Me.CountToday($"{c_Given} {to}");
        if (World.Account(to) is { } receiver) Receive(receiver, Me.roleID);
        else if (People.Trait(to, c_Given, 2) == 0) Receive(Me, to);
        return new() { giveCnt = Me.Today(c_Given) };
    }

    public override void AddSampleData()
    {
        // Set before the next line, which derives the ratio from it: 3 wins in 8 rounds give
        // 0.375.
        Me.jackpot = new() { rounds = JackpotHand.FourthAfter + 3, wins = 3, wasWelcomed = true, hasTurned = true };
        (Me.info.sugarBean, Me.info.sugarBeanMostWin, Me.info.jackpotWinningRatio) = (16800, 1900, (double)Me.jackpot.wins / Me.jackpot.rounds);
        foreach (GuideInfo guide in LocalResources.GuideTable.Where(static row => row.FlagName.StartsWith("guide_jackpot", StringComparison.Ordinal)))
            Me.storage[guide.FlagName] = "1";
    }

    /// <summary>
    /// A gift already made outranks a receiver who has enough. Without an account the comparison is
    /// with null, which is false, so the answer is c_NotGiven.
    /// </summary>
    public static int GiveState(World world, uint to) =>
        world.Me.Today($"{c_Given} {to}") > 0 ? c_WasGiven : world.Account(to)?.Today(c_Received) >= c_MostReceived ? c_HasEnough : c_NotGiven;

    /// <summary>Each is told once.</summary>
    public static PlayerRoleInfo[] TakeGivers(World world)
    {
        // The array is filled before the list is cleared; a lazy query would come out empty.
        PlayerRoleInfo[] givers = [.. world.Me.jackpot.givers.Select(giver => new PlayerRoleInfo { roleID = giver, publicInfo = world.Public(giver) })];
        world.Me.jackpot.givers.Clear();
        return givers;
    }

    /// <param name="beans">Below 0 they were lost.</param>
    public static void Settle(Account player, int beans, bool wasThere)
    {
        JackpotRecord record = player.jackpot;
        // Beans stop at 0: a player with 300 who loses 500 ends with 0.
        player.info.sugarBean = Math.Max(player.info.sugarBean + beans, 0);
        // With both at 0, a later SettleInterrupted or GiveBack finds nothing left to book for
        // this match.
        record.ticket = record.owed = 0;
        // An empty hand is what makes JackpotHand.Of deal new talents for the next match.
        record.hand = [];
        // Raised before the ratio is worked out, so the division below never has 0 rounds.
        record.rounds++;
        if (beans > 0) record.wins++;
        (player.info.jackpotWinningRatio, player.info.sugarBeanMostWin) = ((double)record.wins / record.rounds, Math.Max(player.info.sugarBeanMostWin, beans));
        // JackpotWheels turns this counter into turns of its wheels.
        player.CountToday(JackpotWheels.Rounds);
        if (!wasThere && beans != 0)
            player.Write("大奖房结算", $"你离开后比赛继续进行，最后你{(beans > 0 ? "赢得" : "输掉")}了{Math.Abs(beans)}颗糖豆。");
    }

    /// <summary>The servers have ended in the middle of a match: whoever was about to pay does so, and the others get their ticket back.</summary>
    public static void SettleInterrupted(Account player)
    {
        // Kept in a local because Settle resets the field and the message still needs the amount.
        int owed = player.jackpot.owed;
        if (owed == 0)
        {
            GiveBack(player);
            return;
        }
        Settle(player, -owed, wasThere: true);
        player.Write("大奖房结算", $"上一场大奖房中途退出，按当时的名次，你输掉了{owed}颗糖豆。");
    }

    /// <summary>The ticket of a match that can't be settled any more, if there is one.</summary>
    public static void GiveBack(Account player)
    {
        int ticket = player.jackpot.ticket;
        if (ticket == 0) return;
        player.jackpot.ticket = player.jackpot.owed = 0;
        player.Grant(Bean, ticket);
        player.Write("大奖房门票退还", $"上一场大奖房没能打完，{ticket}颗糖豆的门票已经退还给你。");
    }

    /// <summary>
    /// The receiver is another account for a gift, or Me when an invented person returns one.
    /// </summary>
    static void Receive(Account receiver, uint giver)
    {
        receiver.Grant(Bean, Gift);
        receiver.CountToday(c_Received);
        receiver.jackpot.givers.AddNewest(giver, c_MostReceived);
    }
}
