/*
 * Serves the player's guild requests: finding, founding, joining, leaving and managing a guild,
 * its news and the guild ranking. Guilds come from World.Guilds, and each one's jobs map member
 * role IDs to a UnionJob, where a lower value is a higher rank. Mine, MyJob and Led do the
 * permission checks by throwing a Refusal, so the methods that use them go on only when the player
 * may act. Create and Join both finish in Enter, and Quit undoes membership. Card and Public turn
 * a guild into what the client is shown.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Guilds and who belongs to them.</summary>
sealed class Guilds : Service
{
    /// <summary>
    /// c_Price is in diamonds, c_Remove is the Manage operation that isn't a job, and c_NewsPage is
    /// how many news entries one request gets at most.
    /// </summary>
    const int c_Price = 200, c_Remove = 6, c_NewsPage = 10;

    /// <summary>
    /// Throws instead of giving null, so a method that must also answer a player without a guild
    /// checks curUnionID first or reads World.Guilds.Mine itself.
    /// </summary>
    Guild Mine => World.Guilds.Mine ?? throw new Refusal(Problem.NotAllowed);
    UnionJob MyJob => Mine.JobOf(Me.roleID);

    /// <summary>
    /// A showNeedReview of 0 leaves only guilds whose needReview is 0; any other value lets all of
    /// them through.
    /// </summary>
    public HttpResponseUnionItemList Recommend(HttpRequestUnionItemList request) =>
        new() { unionItemList = [.. World.Guilds.InOrder.Where(guild => request.showNeedReview != 0 || guild.needReview == 0).Select(Card)] };

    public HttpResponseSearchUnion Search(HttpRequestSearchUnion request)
    {
        // A null or blank search becomes "", which the filter below has to reject, since
        // Contains("") is true for every name.
        string text = request.searchUnion?.Trim() ?? "";
        // Each flag only rules out the opposite type, so a type that is neither searches both
        // ways: "12" then finds the guild with ID 12 and those with "12" in their name. An ID must
        // match whole, a name in part and with the same case.
        bool byID = request.type != (int)SearchType.Name, byName = request.type != (int)SearchType.ID;
        return new()
        {
            searchUnionInfo = [.. World.Guilds.InOrder.Where(guild => text != ""
                && (byID && $"{guild.id}" == text || byName && guild.name.Contains(text))).Select(Card)],
        };
    }

    public HttpResponsePlayerUnionInfo Info(HttpRequestPlayerUnionInfo request)
    {
        // An ID of 0 asks for the player's own guild. When nothing is found, the answer holds just
        // the Member job and no guild.
        Guild? guild = World.Guilds.Find(request.requestUnionID != 0 ? request.requestUnionID : Me.info.curUnionID);
        return guild == null ? new() { curUnionJob = UnionJob.Member } : new()
        {
            unionPublicinfo = Public(guild), curUnionJob = guild.JobOf(Me.roleID), unionLiveness = guild.liveness,
            perSeasonLiveness = Me.guildLiveness, perWeekUnionLiveness = Me.guildLiveness, openBoxGrade = Me.openedGuildBoxes + 1,
            curUnionRank = World.Guilds.InOrder.ToList().IndexOf(guild) + 1,
        };
    }

    public HttpResponseUnionMemberRoleIDs MemberIDs(HttpRequestUnionMemberRoleIDs request) => new() { roleIDs = [.. World.Guilds.Members] };

    public HttpResponseUnionMembersList Members(HttpRequestUnionMembersList request)
    {
        Guild? guild = World.Guilds.Find(request.requestUnionID != 0 ? request.requestUnionID : Me.info.curUnionID);
        if (guild == null) return new();
        // The online count covers the whole guild, while the list is only the requested slice,
        // sorted by job so that the leader comes first. A season's liveness is shown as three
        // times the week's: 40 becomes 120.
        return new()
        {
            onlineMembers = guild.jobs.Keys.Count(roleID => Status(roleID) != OnlineStatus.OFFLINE),
            unionMembersList = [.. Ranks.Slice([.. guild.jobs.OrderBy(static member => member.Value)], request.startID, request.endID)
                .Select(member => new UnionMemberInfo
            {
                player = World.Head(member.Key), grade = World.Info(member.Key).publicInfo.grade, curUnionJob = member.Value, gameMode = GamePlayMode.NONE,
                status = Status(member.Key), weekPerLiveness = Liveness(member.Key), seasonPerLiveness = Liveness(member.Key) * 3,
            })],
        };
    }

    public HttpResponseCreateUnion Create(HttpRequestCreateUnion request)
    {
        // Trimmed before the checks, so spaces at the ends neither help to reach two characters
        // nor make a taken name look new.
        string name = request.name?.Trim() ?? "";
        if (Me.info.curUnionID != 0) throw new Refusal(Problem.InGuildAlready);
        if (name.Length is < 2 or > 12) throw new Refusal(Problem.NameUnfit);
        if (World.Guilds.Find(name) != null) throw new Refusal(Problem.NameTaken);
        // Paid only after all the checks above, so a refused name or a player already in a guild
        // costs nothing.
        Me.Spend(Account.Diamonds, c_Price);
        Guild guild = World.Guilds.Create(Me.roleID, name, request.icon ?? "0", request.notice ?? "");
        Enter(guild);
        return new() { unionID = guild.id };
    }

    public void Join(HttpRequestJionUnion request)
    {
        Guild guild = World.Guilds.Find(request.unionID) ?? throw new Refusal(Problem.Unreadable);
        if (Me.info.curUnionID != 0) throw new Refusal(Problem.InGuildAlready);
        if (guild.jobs.Count >= Guild.MostMembers) throw new Refusal(Problem.GuildFull);
        // The player has to be in jobs before Enter announces the arrival.
        guild.jobs[Me.roleID] = UnionJob.Member;
        Enter(guild);
    }

    public void Quit(HttpRequestQuitUnion request)
    {
        // Mine is looked up anew at each use, so the guild is held here before the player is taken
        // out of it.
        Guild guild = Mine;
        // A leader can leave only as the last member. With others still there, the lead must first
        // be handed on through Manage.
        if (MyJob == UnionJob.Leader && guild.jobs.Count > 1) throw new Refusal(Problem.NotAllowed);
        guild.jobs.Remove(Me.roleID);
        guild.Tell(Me.roleID, GuildEvent.Left);
        // An empty guild must not stay: Rank takes the first member of each guild and would throw
        // on one without any.
        if (guild.jobs.Count == 0) World.Guilds.Remove(guild);
        Me.WearBadge(null);
    }

    /// <summary>The operation is the new job, or the last one to remove a member.</summary>
    public void Manage(HttpRequestUnionMemberManage request)
    {
        Guild guild = Mine;
        // Nobody can manage themselves, which also means that Manage can't remove the last member.
        if (request.player == Me.roleID || !guild.jobs.TryGetValue(request.player, out UnionJob job)) throw new Refusal(Problem.NoSuchPlayer);
        // Only the leader and second leaders pass, only against someone of strictly lower rank,
        // and only the leader may hand out jobs. A second leader can thus remove a plain member,
        // but neither remove another second leader nor promote anyone.
        if (MyJob > UnionJob.SecondLeader || MyJob >= job || request.operate != c_Remove && MyJob != UnionJob.Leader) throw new Refusal(Problem.NotAllowed);
        if (request.operate == c_Remove) guild.jobs.Remove(request.player);
        else if (request.operate is >= (int)UnionJob.Leader and <= (int)UnionJob.Member) guild.jobs[request.player] = (UnionJob)request.operate;
        else throw new Refusal(Problem.Unreadable);
        // Handing on the lead makes the old leader a plain member, so the guild doesn't end up
        // with two leaders.
        if (request.operate == (int)UnionJob.Leader) guild.jobs[Me.roleID] = UnionJob.Member;
        // Any job other than Member is reported as NewElder, the leader's included; removals and
        // moves down to Member go untold.
        if (request.operate is not (c_Remove or (int)UnionJob.Member)) guild.Tell(request.player, GuildEvent.NewElder);
    }

    /// <summary>
    /// Led runs before either value is assigned, so a refusal leaves both the guild's icon and the
    /// player's copy as they were.
    /// </summary>
    public void Icon(HttpRequestChangeUnionIcon request) =>
        (Led(UnionJob.Leader).icon, Me.info.curUnionIcon) = (request.unionIcon ?? "0", request.unionIcon ?? "0");
    public void Notice(HttpRequestChangeUnionNotice request) => Led(UnionJob.SecondLeader).notice = request.unionNotice ?? "";
    public void Review(HttpRequestUnionNeedReview request) => Led(UnionJob.SecondLeader).needReview = request.needReview;

    /// <summary>
    /// The check for no guild comes first because Mine would refuse; such a player gets an empty
    /// list instead.
    /// </summary>
    public HttpResponseUnionNews News(HttpRequestUnionNews request) => new()
    {
        unionNews = Me.info.curUnionID == 0 ? [] :
        [
            .. Mine.news.Skip(request.startIndex).Take(c_NewsPage).Select(news => new UnionNew
            {
                playerInfo = World.Head(news.roleID), type = news.type, time = news.time, param1 = news.first, param2 = news.second,
            }),
        ],
    };

    /// <summary>No contest runs: there is nothing to ask for soon, and no room closes early.</summary>
    public HttpResponseUnionMatchBasicInfos Contest(HttpRequestUnionMatchBasicInfos request) => new() { interval = 60, mRoomCloseTime = -1 };

    public HttpResponseNewRanks Rank(HttpRequestUnionRanks request)
    {
        // One fixed array serves both the slice and the ranks, so the player's own row agrees with
        // the same guild's row in the list.
        Guild[] order = [.. World.Guilds.InOrder];
        Guild? own = World.Guilds.Mine;
        // The last row is the player's own guild, whatever slice was asked for, or an empty row
        // when there is none.
        return new()
        {
            infos = [.. Ranks.Slice(order, request.startID, request.endID).Select(Row), own == null ? new RankMsgInfo { headInfo = new HeadInfo() } : Row(own)],
        };

        // The rank is the place in the order plus one, so the first guild has rank 1. The badge
        // goes out twice, as JSON in param2 and as an object in unionInfo.
        RankMsgInfo Row(Guild guild)
        {
            UnionBaseInfo badge = new() { unionID = guild.id, icon = guild.icon, name = guild.name };
            return new()
            {
                rank = Array.IndexOf(order, guild) + 1, param1 = $"{guild.grade}", param2 = Json.Write(badge),
                headInfo = World.Head(guild.jobs.Keys.First()), unionInfo = badge,
            };
        }
    }

    void Enter(Guild guild)
    {
        guild.Tell(Me.roleID, GuildEvent.Joined);
        Me.WearBadge(guild);
        World.Chat.TellGuild(Me, ChatType.JOIN_UNION);
    }

    /// <summary>
    /// Lower values rank higher, so a least of SecondLeader admits the leader too. A player without
    /// a guild is already refused by MyJob.
    /// </summary>
    Guild Led(UnionJob least) => MyJob <= least ? Mine : throw new Refusal(Problem.NotAllowed);
    OnlineStatus Status(uint roleID) => roleID == Me.roleID ? OnlineStatus.ONLINE : World.Presence.Status(roleID);
    int Liveness(uint roleID) => People.Has(roleID) ? People.Trait(roleID, "liveness", 300) : Me.guildLiveness;
    UnionRecommendInfo Card(Guild guild) => new() { unionInfo = Public(guild) };

    /// <summary>
    /// The brief list shows five members at most. Zip pairs each one's info with the right ID
    /// because both sides walk the same keys in the same order, and it stops at the shorter side.
    /// </summary>
    UnionPublicInfo Public(Guild guild) => new()
    {
        id = guild.id, name = guild.name, grade = guild.grade, members = guild.jobs.Count, notice = guild.notice, icon = guild.icon,
        needReview = guild.needReview,
        membersInfo = [.. guild.jobs.Keys.Take(5).Select(roleID => World.Info(roleID).publicInfo).Zip(guild.jobs.Keys, static (info, roleID) =>
            new UnionMemberBriefInfo { icon = info.icon, headBox = info.curHeadBox, playerID = roleID })],
    };
}
