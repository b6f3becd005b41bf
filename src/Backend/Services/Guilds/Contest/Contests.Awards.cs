using Game;
using GameMessages;
using static Game.UnionMatchType;

namespace Backend;

// What the contest pays, and the energy with which members strengthen their team.
sealed partial class Contests
{
    const int c_ForPreliminary = 1, c_ForKnockout = 2, c_FreeEnergy = 5, c_LivenessPerEnergy = 5;

    /// <summary>What the player is told with an award.</summary>
    const int c_Lost = 0, c_Promoted = 1, c_Placed = 2, c_NextRound = 3;

    static readonly UMMatchBuffZoom[] s_Steps =
    [
        new() { zoomPro = 10, enter = 100, icecream = 20 }, new() { zoomPro = 25, enter = 150, respawn = 100 },
        new() { zoomPro = 45, respawn = 150, eat = 10 }, new() { zoomPro = 70, eat = 15, kill = 10 },
    ];

    /// <summary>Of this week. What an earlier one has left is sent by letter first, and so are bets that were won.</summary>
    internal ContestShare Share
    {
        get
        {
            ContestShare share = Me.contest;
            bool isNewWeek = share.begin != World.Calendar.Contest.beginDate;
            if (share.bets.Exists(static bet => bet.result < c_Won)) SettleBets(new(World, share.begin), share);
            if (!isNewWeek) return share;
            ItemInfo[] left = [.. Due(new(World, share.begin), share).SelectMany(Items)];
            if (left.Length > 0) Me.Write("公会赛奖励", "这是你还没有领取的公会赛奖励。", left);
            RefundTickets(share);
            return Me.contest = new() { begin = World.Calendar.Contest.beginDate };
        }
    }

    public override IEnumerable<ModuleState> States()
    {
        if (Mine == null && Me.contest.begin == 0) yield break;
        Contest week = ThisWeek();
        if (Due(week, Share).Any()) yield return new(ModuleType.UNION_MATCH_AWARD, 1);
        if (Mine != null && week.Next.IsOpen && !week.IsOut(Mine) && Energy > 0 && Progress(week, Mine) < s_Steps[^1].zoomPro)
            yield return new(ModuleType.UNION_MATCH_ENERGY, 1);
    }

    /// <summary>The next thing that the player hasn't heard of, with its award.</summary>
    public HttpResponseUnionMatchResultAward TakeResult(HttpRequestUnionMatchResultAward request)
    {
        Contest week = ThisWeek();
        if (ToTell(week).FirstOrDefault() is not { } award)
        {
            if (!Share.wonRound) throw new Refusal(Localization.Lead);
            Share.wonRound = false;
            return new() { result = c_NextRound };
        }
        Guild guild = World.Guilds.FindContestant(Share.guild)!;
        if (award.Type == c_ForKnockout) Share.wonRound = false;
        return new()
        {
            awards = Pay(award), rank = PlaceFor(week, guild, award.Type),
            result = award.Type == c_ForKnockout || award.Area == Contest.Normal ? c_Placed : week.Field(Knockout81In27).Contains(guild) ? c_Promoted : c_Lost,
        };
    }

    /// <summary>A round that the guild has won without the player, told once. What invented members win is only news to those who take part.</summary>
    internal UnionMatchType TakePromotion()
    {
        if (Mine is not { } guild) return None;
        Contest week = ThisWeek();
        UnionMatchType won = Contest.Knockouts.LastOrDefault(round => week.SeriesOf(guild, round)?.Winner == guild
            && (Share.guild == guild.id || week.Find(guild)?.played.Exists(bout => bout.round == round) == true));
        return won == Share.knownWin ? None : Share.knownWin = won;
    }

    public HttpResponseUnionMatchAwardInfo Awards(HttpRequestUnionMatchAwardInfo request)
    {
        Contest week = ThisWeek();
        // Who has changed guilds sees the places that the awards are for.
        Guild? guild = World.Guilds.FindContestant(Share.guild) ?? Mine;
        return new()
        {
            preliminaryRank = week.RankOf(guild), preliminaryReceive = Share.paid.Contains(c_ForPreliminary),
            preliminaryAwardIndex = Tier(week, Share, c_ForPreliminary)?.Index ?? 0,
            knockoutRank = guild == null ? 0 : week.Place(guild), knockoutReceive = Share.paid.Contains(c_ForKnockout),
            knockoutAwardIndex = Tier(week, Share, c_ForKnockout)?.Index ?? 0,
        };
    }

    public HttpResponseUnionMatchAward Take(HttpRequestUnionMatchAward request) =>
        new() { items = Pay(Due(ThisWeek(), Share).FirstOrDefault(award => award.Type == request.type) ?? throw new Refusal(Problem.AlreadyClaimed)) };

    public HttpResponseUMMatchBuff Buff(HttpRequestUMMatchBuff? request) =>
        new() { myEnergy = Energy, progress = Mine == null ? 0 : Progress(ThisWeek(), Mine), zooms = s_Steps, livenessPerEnergy = c_LivenessPerEnergy };

    /// <summary>No more is taken than the last step needs.</summary>
    public HttpResponseUMMatchBuff Charge(HttpRequestUMMatchBuffChargeEnergy request)
    {
        Contest week = ThisWeek();
        if (Mine is not { } guild || week.IsOut(guild)) throw new Refusal(Localization.TipsUMCantCharge);
        if (request.count < 1 || request.count > Energy) throw new Refusal(Localization.TipsNoEnergy);
        int taken = Math.Min(request.count, s_Steps[^1].zoomPro - Progress(week, guild));
        Share.energyUsed += taken;
        week.Enter(guild).energy += taken;
        World.Guilds.AddLiveness(Me, taken * c_LivenessPerEnergy);
        return Buff(null);
    }

    /// <summary>The best of each kind among the steps that a guild has reached.</summary>
    internal static Perks Strengthen(Perks own, Contest week, Guild guild)
    {
        UMMatchBuffZoom[] reached = [new(), .. s_Steps.Where(step => step.zoomPro <= Progress(week, guild))];
        return new(own.EnterLength + reached.Max(static step => step.enter), own.RespawnLength + reached.Max(static step => step.respawn),
            own.Eating + reached.Max(static step => step.eat), own.Kills + reached.Max(static step => step.kill),
            own.IceCreams + reached.Max(static step => step.icecream));
    }

    /// <summary>Some for everybody, and one for each match of the week.</summary>
    int Energy => Math.Max(0, c_FreeEnergy + Me.Run(nameof(Guild)).Count(nameof(Deed.Match)) - Share.energyUsed);

    static int Progress(Contest week, Guild guild) =>
        Math.Min(s_Steps[^1].zoomPro, (week.Find(guild)?.energy ?? 0) + Math.Min(2 * guild.jobs.Keys.Count(People.Has), 20));
    static IEnumerable<ItemInfo> Items(UnionMatchAwardInfo award) =>
        Luck.Items(award.ItemId, award.ItemCount);
    static int PlaceFor(Contest week, Guild guild, int type) =>
        type == c_ForKnockout ? week.Place(guild) : week.IsSummedUp(Preliminary) ? week.RankOf(guild) : 0;

    UnionMatchAwardInfo? Tier(Contest week, ContestShare share, int type) =>
        World.Guilds.FindContestant(share.guild) is { } guild && PlaceFor(week, guild, type) is var place
        ? LocalResources.UnionMatchAwardTable.Find(row => row.Type == type && row.Area == week.AreaOf(guild) && row.RankMin <= place && place <= row.RankMax)
            : null;

    IEnumerable<UnionMatchAwardInfo> Due(Contest week, ContestShare share) =>
        new[] { c_ForPreliminary, c_ForKnockout }.Except(share.paid).Select(type => Tier(week, share, type)).OfType<UnionMatchAwardInfo>();

    /// <summary>
    /// What is announced by itself. Who has only joined the knockout finds the preliminary's award among the others: after a match it would seem
    /// to be for that.
    /// </summary>
    IEnumerable<UnionMatchAwardInfo> ToTell(Contest week) => Due(week, Share).Where(award => award.Type == c_ForKnockout || !Share.joinedLate);

    ItemInfo[] Pay(UnionMatchAwardInfo award)
    {
        Share.paid.Add(award.Type);
        return Me.Grant(Items(award));
    }
}
