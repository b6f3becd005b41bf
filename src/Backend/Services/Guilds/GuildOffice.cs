/*
 * Serves the requests with which players look for guilds, view them, found them and run them.
 * Those that change a guild as an officer go through Led, which checks the player's job and
 * returns the guild; most then call ShowChange. A smaller UnionJob value is a higher job, and the
 * comparisons rely on that. Mine refuses players without a guild, so answers that must work for
 * them use World.Guilds.Mine or curUnionID instead. Members with an account are read from it, the
 * others from GuildHall and World.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Guilds as players find, see and lead them. <see cref="GuildHall"/> keeps them.</summary>
sealed class GuildOffice : Service
{
    /// <summary>
    /// c_Remove shares its number range with the jobs in Manage's operate, so no job may have the
    /// value 6.
    /// </summary>
    const int c_Remove = 6, c_NewsPage = 10, c_Recommended = 5, c_LongestNotice = 60, c_LooksUntilInvited = 3;

    Guild Mine => World.Guilds.Mine ?? throw new Refusal(Localization.NotUnion);
    UnionJob MyJob => Mine.JobOf(Me.roleID);

    /// <summary>Who looks for a guild is noticed, and one that reviews asks them in, once.</summary>
    public HttpResponseUnionItemList Recommend(HttpRequestUnionItemList request)
    {
        World.Guilds.Live();
        Guild[] guilds = [.. World.Guilds.InOrder.Where(guild => request.showNeedReview != 0 || guild.needReview == 0)];
        EventRun search = Me.Always("Guilds");
        // Counted before the test, so the third request finds exactly 3. Testing for equality
        // keeps the fourth and later ones from inviting again.
        search.Add("looked");
        if (Me.info.curUnionID == 0 && search.Count("looked") == c_LooksUntilInvited
            && guilds.LastOrDefault(static guild => guild.needReview != 0
                && guild.Host() != 0) is { } open) World.Guilds.Invite(open, open.Host(), Me);
        // Five are drawn at random first and only then sorted by grade; sorting first would show
        // the same top guilds every time.
        return new()
        {
            unionItemList = [.. guilds.OrderBy(static _ => Chance.Source.Next()).Take(c_Recommended)
                .OrderByDescending(static guild => guild.grade).Select(Card)]
        };
    }

    public HttpResponseSearchUnion Search(HttpRequestSearchUnion request)
    {
        World.Guilds.Live();
        string text = request.searchUnion?.Trim() ?? "";
        // Any type other than the two known ones searches by both. Empty text must find nothing,
        // as every name contains it. Rival guilds are found only by their full name, others by a
        // part of it.
        bool byID = request.type != (int)SearchType.Name, byName = request.type != (int)SearchType.ID;
        return new()
        {
            searchUnionInfo = [.. World.Guilds.WithRivals.Where(guild => text != ""
                && (byID && $"{guild.id}" == text || byName && (RivalGuilds.Has(guild.id) ? guild.name == text : guild.name.Contains(text)))).Select(Card)],
        };
    }

    public HttpResponsePlayerUnionInfo Info(HttpRequestPlayerUnionInfo request)
    {
        World.Guilds.Live();
        // An id of 0 asks for the player's own guild.
        Guild? guild = World.Guilds.Find(request.requestUnionID != 0 ? request.requestUnionID : Me.info.curUnionID);
        if (guild == null) return new() { curUnionJob = UnionJob.Member };
        if (guild == World.Guilds.Mine) Me.WearBadge(guild);
        // The week's liveness counts only if it was recorded for this Monday; an older number is
        // shown as 0. The rank is 0 for a guild that InOrder doesn't hold.
        return new()
        {
            unionPublicinfo = Public(guild), curUnionJob = guild.JobOf(Me.roleID), unionLiveness = guild.liveness,
            perWeekUnionLiveness = guild.week == Calendar.MondayOf(Calendar.Today) ? guild.weekLiveness : 0,
            perSeasonLiveness = Me.guildLiveness, openBoxGrade = Me.openedGuildBoxes + 1,
            curUnionRank = World.Guilds.InOrder.ToList().IndexOf(guild) + 1,
            impeach = guild.MayImpeach(Me.roleID) ? 1 : 0, hadRequestPiece = World.PieceWishes.MustWaitToWish() ? 1 : 0,
        };
    }

    public HttpresponseUnionHonour Honours(HttpRequestUnionHonour request)
    {
        // A lookup gives an empty sequence for an unknown key, so a guild without honours needs no
        // special case.
        var honours = World.Contests.Honours()[request.requestUnionID != 0 ? request.requestUnionID : Me.info.curUnionID];
        // Both lists of the reply are read from this one page, so equal indexes are the same
        // honour.
        var page = Ranks.Slice([.. honours], request.start, request.end).ToArray();
        return new() { rank = [.. page.Select(static honour => honour.Place)], session = [.. page.Select(static honour => honour.Session)] };
    }

    public HttpResponseUnionMemberRoleIDs MemberIDs(HttpRequestUnionMemberRoleIDs request) => new() { roleIDs = [.. World.Guilds.Members] };

    public HttpResponseUnionMembersList Members(HttpRequestUnionMembersList request)
    {
        Guild? guild = World.Guilds.Find(request.requestUnionID != 0 ? request.requestUnionID : Me.info.curUnionID);
        if (guild == null) return new();
        // The members are sorted by job before the page is cut, so the leader comes first. The
        // online count covers the whole guild, not the page.
        return new()
        {
            onlineMembers = guild.jobs.Keys.Count(roleID => Status(guild, roleID) != OnlineStatus.OFFLINE),
            unionMembersList = [.. Ranks.Slice([.. guild.jobs.OrderBy(static member => member.Value)], request.startID, request.endID)
                .Select(member => new UnionMemberInfo
            {
                player = World.Head(member.Key), grade = World.Info(member.Key).publicInfo.grade, curUnionJob = member.Value,
                status = Status(guild, member.Key), gameMode = (GamePlayMode)World.Presence.Mode(member.Key),
                weekPerLiveness = WeekLiveness(member.Key), seasonPerLiveness = SeasonLiveness(member.Key),
            })],
        };
    }

    public HttpResponseCreateUnion Create(HttpRequestCreateUnion request)
    {
        string name = Profiles.NameFrom(request.name);
        if (Me.info.curUnionID != 0) throw new Refusal(Problem.InGuildAlready);
        if (!Profiles.IsFitName(name)) throw new Refusal(Problem.NameUnfit);
        // Asked before the price is paid, so a name already taken costs nothing.
        if (World.Guilds.Find(name) != null) throw new Refusal("这个名字已经有公会用了");
        Me.Spend(Account.Diamonds, GuildSigns.FoundingPrice);
        Guild guild = World.Guilds.Create(Me.roleID, name, Crest(request.icon), Fit(request.notice));
        // The founder enters through Admit, as those who join later do.
        World.Guilds.Admit(guild, Me.roleID);
        return new() { unionID = guild.id };
    }

    public void Quit(HttpRequestQuitUnion request)
    {
        // A leader may leave only as the last member; otherwise the post has to be handed over
        // first.
        if (MyJob == UnionJob.Leader && Mine.jobs.Count > 1) throw new Refusal(Localization.TipsQuitUnionChangeElder);
        World.Guilds.Dismiss(Mine, Me.roleID);
    }

    public void Impeach(HttpRequestUnionImpeach request)
    {
        World.Guilds.Live();
        // Info offers the impeachment by the same test, but things may have changed since, so it
        // is asked again.
        if (!Mine.MayImpeach(Me.roleID)) throw new Refusal("会长已经回来，或者换人了");
        HandOver(Mine, Me.roleID);
    }

    /// <summary>The operation is the new job, or the last one to remove a member.</summary>
    public void Manage(HttpRequestUnionMemberManage request)
    {
        // A second leader may remove members; giving out jobs takes the leader.
        Guild guild = Led(request.operate == c_Remove ? UnionJob.SecondLeader : UnionJob.Leader);
        if (!guild.jobs.TryGetValue(request.player, out UnionJob job)) throw new Refusal("对方已经不在公会里了");
        // An equal job is refused too, which also stops players from acting on themselves. So the
        // leader can't step down here without naming an heir.
        if (MyJob >= job) throw new Refusal("对方的职位不比你低");
        // Leadership is handled before the job table, because it changes two jobs at once; simply
        // setting it would leave two leaders. For other posts, Num is the limit: with Num 2 and
        // two holders, a third is refused.
        if (request.operate == c_Remove)
        {
            World.Guilds.Dismiss(guild, request.player);
            World.Account(request.player)?.guildNews = new JoinUnionInfo { type = GuildHall.Removed, param = guild.name };
        }
        else if (request.operate == (int)UnionJob.Leader) HandOver(guild, request.player);
        else if (LocalResources.UnionJobTable.Find(request.operate) is not { } post) throw new Refusal(Problem.Unreadable);
        else if (guild.jobs.Values.Count(each => (int)each == post.Id) >= post.Num) throw new Refusal($"{post.Job}已经满员了");
        else
        {
            guild.jobs[request.player] = (UnionJob)post.Id;
            World.Guilds.ShowChange(guild);
        }
    }

    public void Icon(HttpRequestChangeUnionIcon request)
    {
        Guild guild = Led(UnionJob.Leader);
        guild.icon = Crest(request.unionIcon);
        // Only members with an account wear the badge, so the others are passed over.
        foreach (uint member in guild.jobs.Keys) World.Account(member)?.WearBadge(guild);
        World.Guilds.ShowChange(guild);
    }

    public void Notice(HttpRequestChangeUnionNotice request)
    {
        Guild guild = Led(UnionJob.SecondLeader);
        guild.notice = Fit(request.unionNotice);
        World.Guilds.ShowChange(guild);
    }

    /// <summary>
    /// Any number but 0 is stored as 1. At 0, GuildDoor admits players without asking.
    /// </summary>
    public void Review(HttpRequestUnionNeedReview request) => Led(UnionJob.SecondLeader).needReview = request.needReview == 0 ? 0 : 1;

    /// <summary>
    /// The player's guild is checked first because Mine would throw for someone without one, who
    /// should get an empty list.
    /// </summary>
    public HttpResponseUnionNews News(HttpRequestUnionNews request) => new()
    {
        unionNews = Me.info.curUnionID == 0 ? [] :
        [
            .. Mine.news.Skip(request.startIndex).Take(c_NewsPage).Select(news => new UnionNew
            {
                playerInfo = World.Head(news.roleID), type = news.type, time = news.time, param1 = news.first, param2 = news.second, voiceUrl = news.voice,
            }),
        ],
    };

    public HttpResponseNewRanks Rank(HttpRequestUnionRanks request)
    {
        World.Guilds.Live();
        // The match rank sorts by the sum of 1 / place: a first and a third place give 1.33, three
        // second places 1.5. The sort is stable, so guilds with equal sums, such as those without
        // honours, keep the usual order.
        Guild[] order = [.. World.Guilds.InOrder];
        // A first place counts as much as two second ones.
        if (request.rankType == (int)RankType.UNION_MATCH_RANK && World.Contests.Honours() is var honours)
            order = [.. order.OrderByDescending(guild => honours[guild.id].Sum(static honour => 1f / honour.Place))];
        Guild? own = World.Guilds.Mine;
        return new()
        {
            infos = [.. Ranks.Slice(order, request.startID, request.endID).Select(Row), own == null ? new RankMsgInfo { headInfo = new HeadInfo() } : Row(own)],
        };

        // The rank comes from the whole order, not the page, so it is right on later pages and in
        // the own row at the end.
        RankMsgInfo Row(Guild guild)
        {
            UnionBaseInfo badge = new() { unionID = guild.id, icon = guild.icon, name = guild.name };
            return new()
            {
                rank = Array.IndexOf(order, guild) + 1, param1 = $"{guild.grade}", param2 = Json.Write(badge),
                headInfo = World.Head(guild.Leader()), unionInfo = badge,
            };
        }
    }

    /// <summary>
    /// The parsed number is written back rather than the text, so "07" is stored as "7". Null,
    /// other text and numbers out of range are refused.
    /// </summary>
    static string Crest(string? icon) => int.TryParse(icon, out int index) && index is >= 0 and < GuildSigns.Crests ? $"{index}"
        : throw new Refusal(Problem.Unreadable);
    /// <summary>
    /// The length is measured before cleaning: 60 characters pass, 61 are refused. Null compares as
    /// false and becomes an empty notice.
    /// </summary>
    static string Fit(string? notice) => notice?.Length > c_LongestNotice ? throw new Refusal(Problem.Unreadable) : Profiles.Clean(notice ?? "");

    /// <summary>
    /// C# evaluates guild.Leader() before it assigns anything, so the old leader is found while
    /// still in office. Clearing leaderLeft ends the former leader's absence for the guild.
    /// </summary>
    void HandOver(Guild guild, uint heir)
    {
        (guild.jobs[guild.Leader()], guild.jobs[heir], guild.leaderLeft) = (UnionJob.Member, UnionJob.Leader, 0);
        guild.Tell(heir, ChatType.CHANGE_UNION_LEADER);
        World.Guilds.ShowChange(guild);
    }

    /// <summary>
    /// The leader passes every check, since their value is the smallest. SecondLeader as the least
    /// lets both through.
    /// </summary>
    Guild Led(UnionJob least) => MyJob <= least ? Mine
        : throw new Refusal(least == UnionJob.Leader ? "现在只有会长可以这样做" : "现在只有会长和副会长可以这样做");
    /// <summary>
    /// The player who asks is online by definition. For others, being away from the guild outweighs
    /// what Presence says.
    /// </summary>
    OnlineStatus Status(Guild guild, uint roleID) => roleID == Me.roleID ? OnlineStatus.ONLINE : guild.IsAway(roleID) ? OnlineStatus.OFFLINE
        : World.Presence.Status(roleID);
    /// <summary>
    /// A player with an account has a real count; for the others GuildHall gives the liveness since
    /// Monday.
    /// </summary>
    int WeekLiveness(uint roleID) => World.Account(roleID)?.Count(nameof(Guild), nameof(Guild.liveness))
        ?? GuildHall.LivenessSince(roleID, Calendar.MondayOf(Calendar.Today));
    int SeasonLiveness(uint roleID) => World.Account(roleID)?.guildLiveness ?? GuildHall.LivenessSince(roleID, Calendar.SeasonBegin);
    UnionRecommendInfo Card(Guild guild) => new() { unionInfo = Public(guild), hadSubmit = guild.applicants.ContainsKey(Me.roleID) ? 1 : 0 };

    /// <summary>
    /// Zip stops at the shorter side, so at most four members are described. Both sides walk the
    /// same keys in the same order, which pairs each info with its own id.
    /// </summary>
    UnionPublicInfo Public(Guild guild) => new()
    {
        id = guild.id, name = guild.name, grade = guild.grade, members = guild.jobs.Count, notice = guild.notice, icon = guild.icon,
        needReview = guild.needReview,
        membersInfo = [.. guild.jobs.Keys.Take(4).Select(roleID => World.Info(roleID).publicInfo).Zip(guild.jobs.Keys, static (info, roleID) =>
            new UnionMemberBriefInfo { icon = info.icon, headBox = info.curHeadBox, playerID = roleID })],
    };
}
