/*
 * Builds the lists a player sees about homes: rankings, the board of visitors, the wish list,
 * grade awards and the deeds that changed home experience. Visitors merges recorded visits with
 * invented ones and feeds the badge count in States, the board and the ranking of recent visitors.
 * Two times divide old visits from new: boardRead for the badge, and boardReadBefore for the marks
 * on the board. IsReady decides about awards both for the badge and for the claim in Award, so the
 * two agree.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>What is told about homes: the best ones, who came by, what was wished for, and the awards for a home's grade.</summary>
sealed class HomeNews : Service
{
    /// <summary>
    /// c_MostWishes limits the entries of the wish list, not the pieces wished for in them.
    /// c_RememberedDays is how many days of invented visits are gathered; recorded visits aren't
    /// cut by it.
    /// </summary>
    const int c_MostWishes = 99, c_RememberedDays = 14;

    public override IEnumerable<ModuleState> States()
    {
        // Without a home there is nothing to report, even if awards or visits could be counted.
        if (Me.homeSize == HomelandAreaSize.None) yield break;
        int visitors = Visitors().Count(visit => visit.time > Me.boardRead), awards = LocalResources.HomelandGradesTable.Count(IsReady);
        if (visitors > 0) yield return new(ModuleType.HOMELAND_VISITOR, visitors);
        if (awards > 0) yield return new(ModuleType.HOMELAND_GRADE_AWARD, awards);
    }

    /// <summary>A home of the sixth grade whose awards are taken, and a few wishes.</summary>
    public override void AddSampleData()
    {
        // With 0 here, Visitors lets every invented visit of the remembered days through, as it
        // drops those not later than the opening.
        Me.homeOpened = 0;
        Me.SetParam(PublicParamType.HomelandExp, 5600);
        // At level 6 this is Range(2, 5), the grades 2 to 6. Grade 1 has no award, so nothing is
        // left for IsReady.
        Me.homeGradeAwards = [.. Enumerable.Range(2, Me.HomeGrade.Level - 1)];
        // Up to five offers marked for the wish list of which the player owns none, one piece of
        // each.
        Me.wishes = [.. LocalResources.HomeLandShopInfoTable.Where(static offer => offer.WishlistType == 1).Where(offer => Me.Amount(offer.Id) == 0)
            .Take(5).Select(static offer => new WishListFurniture(offer.Id, 1))];
    }

    public HttpResponseNewRanks Best(HttpRequestHomeLandRanks request)
    {
        Dictionary<uint, int> visits = [];
        // Visitors come latest first and TryAdd keeps the first entry, so each role ID is left
        // with its latest visit.
        foreach (HomeVisit visit in Visitors()) visits.TryAdd(visit.roleID, visit.time);
        // Every type but the social one ranks all players who have a home together with the
        // invented people, narrowed to one area if param names it. The social type goes by tab: 0
        // for friends, 1 for those followed, anything else for visitors. All are sorted by home
        // experience except visitors, who stay in order of their latest visit.
        IEnumerable<uint> homes = request.rankType != (int)RankType.HOME_LAND_SOCIAL_RANK
            ? World.Players.Where(static player => player.homeSize != HomelandAreaSize.None).Select(static player => player.roleID).Concat(People.RoleIDs)
                .Where(roleID => string.IsNullOrEmpty(request.param) || World.Info(roleID).publicInfo.area == request.param).OrderByDescending(Exp)
            : request.tabType switch { 0 => Me.Friends.OrderByDescending(Exp), 1 => Me.follows.OrderByDescending(Exp), _ => visits.Keys };
        // Made an array because each row looks up its rank in it.
        uint[] order = [.. homes];
        // The player's own row is added after the slice. If the player isn't in the order, as in a
        // list of friends, IndexOf gives -1 and the rank becomes 0.
        return new()
        {
            infos = [.. Ranks.Slice(order, request.startID, request.endID).Append(Me.roleID)
                .Select(roleID => Row(Array.IndexOf(order, roleID) + 1, roleID, visits.GetValueOrDefault(roleID)))],
        };
    }

    public HttpResponseHLMessage Board(HttpRequestHLMessage request)
    {
        // Only the first page moves the times on, so later pages still mark the same visits as
        // new. If the board was last read at 100 and is opened at 500, a visit at 300 counts as
        // new on each page. The old time must be copied before See gets to change it.
        if (request.start == 0)
        {
            Me.boardReadBefore = Me.boardRead;
            Me.See(ref Me.boardRead, UtcTimeStamp.LocalNow());
        }
        return new()
        {
            lastTimestamp = Me.boardReadBefore,
            m_Info = [.. Ranks.Slice([.. Visitors()], request.start, request.end).Select(visit => new HomeLandMessageInfo
            {
                type = (int)(visit.swept ? HomeLandMsgType.Clean : HomeLandMsgType.Visit),
                timeStamp = visit.time,
                isNew = visit.time > Me.boardReadBefore ? 1 : 0,
                info = new HLPlayerShotInfo
                {
                    roleID = (int)visit.roleID, name = World.Info(visit.roleID).publicInfo.name, icon = World.Info(visit.roleID).publicInfo.icon,
                },
            })],
        };
    }

    public HttpResponseHLWishListGet Wishes(HttpRequestHLWishListGet request) => new()
    {
        items = Me.wishes, recommendId = Me.wishedPlan, maxWhishCount = c_MostWishes,
    };

    public HttpResponseHLWishListFurnitureSave Wish(HttpRequestHLWishListFurnitureSave request)
    {
        // Entries without a positive count or not sold in the shop are dropped silently, before
        // the limit is checked: 120 entries of which 30 are dropped pass as 90. A null list clears
        // the wishes.
        WishListFurniture[] wishes = [.. (request.items ?? [])
            .Where(static wish => wish.count > 0 && LocalResources.HomeLandShopInfoTable.Find(wish.itemId) != null)];
        if (wishes.Length > c_MostWishes) throw new Refusal(Problem.NotAllowed);
        (Me.wishes, Me.wishedPlan) = (wishes, request.recommendId);
        return new();
    }

    public HttpResponseHomelandGotGradeAwards Awards(HttpRequestHomelandGotGradeAwards request) => new() { grades = [.. Me.homeGradeAwards] };

    public HttpResponseHomelandGetGradeAward Award(HttpRequestHomelandGetGradeAward request)
    {
        HomelandGradesTableInfo grade = LocalResources.HomelandGradesTable.Find(row => row.Level == request.grade) ?? throw new Refusal(Problem.Unreadable);
        // Asked before IsReady, which is false for a claimed grade as well and would give the
        // wrong reason.
        if (Me.homeGradeAwards.Contains(grade.Level)) throw new Refusal(Problem.AlreadyClaimed);
        if (!IsReady(grade)) throw new Refusal(Problem.NotYetClaimable);
        // Noted before the grant, so that the grade no longer counts as ready once the award is
        // handed out.
        Me.homeGradeAwards.Add(grade.Level);
        return new() { awards = Me.Grant(grade.Awards) };
    }

    /// <summary>
    /// A deed with playerID 0 involves no other player, so it gets an empty profile instead of a
    /// lookup.
    /// </summary>
    public HttpResponseHomelandExpChangeList Deeds(HttpRequestHomelandDeluxeChangeList request) => new()
    {
        changeList = [.. Ranks.Slice(Me.homeDeeds, request.start, request.end).Select(deed => new HomelandExpChangeInfo
        {
            id = deed.id, playerID = deed.playerID, itemID = deed.itemID, itemCount = deed.itemCount, value = deed.value, timeStamp = deed.timeStamp,
            publicInfo = deed.playerID == 0 ? new PlayerPublicInfo() : World.Public(deed.playerID),
        })],
    };

    /// <summary>The first grade is where everyone starts; it has no award.</summary>
    bool IsReady(HomelandGradesTableInfo grade) => grade.Level > 1 && grade.Level <= Me.HomeGrade.Level && !Me.homeGradeAwards.Contains(grade.Level);

    /// <summary>
    /// Reads the experience out of the public profile, where the parameter's enum value is its
    /// index; this serves players and invented people alike.
    /// </summary>
    int Exp(uint roleID) => World.Info(roleID).publicInfo.reservedParams[(int)PublicParamType.HomelandExp];

    /// <summary>The latest first: other players, and invented ones, of whom every third sweeps.</summary>
    IEnumerable<HomeVisit> Visitors() => Enumerable.Range(0, c_RememberedDays)
        .SelectMany(day => People.Visitors(Me.roleID, "home", day)).Where(visit => visit.Time > Me.homeOpened)
        .Select(static visit => new HomeVisit
        {
            roleID = visit.RoleID, time = visit.Time, swept = People.Trait(visit.RoleID, $"sweeps {visit.Time}", 3) == 0,
        })
        .Concat(Me.homeVisits).OrderByDescending(static visit => visit.time);

    /// <summary>
    /// For an account, the later of opening the home and saving its layout; anyone else's time
    /// comes from Homes.
    /// </summary>
    int LastChange(uint roleID) => World.Account(roleID) is { } owner ? Math.Max(owner.homeOpened, owner.homeChanged) : Homes.LastChange(roleID);

    RankMsgInfo Row(int rank, uint roleID, int visit)
    {
        // The sweeping mark is only for other people's homes where piles are left for this player.
        // The hours are whole ones, rounded down, and mean nothing when visit is 0, which is why
        // param3 tests that first.
        int state = roleID != Me.roleID && Homes.Junk(roleID, Me).Length > 0 ? (int)OperateCodeSt.Clean : 0,
            hours = (UtcTimeStamp.LocalNow() - visit) / UtcTimeStamp.HOURSECOND;
        // Zero hours reads as just now, 5 as five hours ago, and 50 as two days ago, since 50 / 24
        // is 2.
        return new()
        {
            rank = rank, headInfo = World.Head(roleID), param1 = $"{LastChange(roleID)}",
            param2 = $"{state}",
            param3 = visit == 0 ? "" : hours switch
            {
                < 1 => "刚刚来过",
                < 24 => $"{hours}小时前来过",
                _ => $"{hours / 24}天前来过",
            },
        };
    }
}
