using Game;
using GameMessages;

namespace Backend;

/// <summary>How players come into a guild: at once, after a review, or because they were asked.</summary>
sealed class GuildDoor : Service
{
    const int c_Accepted = 1, c_ADay = 3;

    /// <summary>Seconds that an invented leader takes over a request.</summary>
    const int c_Thinking = 45;

    public override IEnumerable<ModuleState> States() => Applicants.Any() ? [new(ModuleType.UNION_NEW_APPLY, 1)] : [];

    public void Join(HttpRequestJionUnion request)
    {
        Guild guild = World.Guilds.Find(request.unionID) ?? throw new Refusal(Localization.TipsSearchNoUnion);
        if (Me.info.curUnionID != 0) throw new Refusal(Problem.InGuildAlready);
        // Other players' spaces lead to their guilds earlier than the lobby does.
        if (Me.info.bestGrade < Gates.Guilds)
            throw new Refusal(StringUtility.Format(Localization.UnisonOpen, LocalDataCenter.GetGradeString(Gates.Guilds)));
        if (RivalGuilds.Has(guild.id)) throw new Refusal("这个公会暂时不招人");
        if (guild.jobs.Count >= Guild.MostMembers) throw new Refusal(Problem.GuildFull);
        if (guild.needReview == 0 || guild.invited.Contains(Me.roleID)) World.Guilds.Admit(guild, Me.roleID);
        else if (guild.applicants.TryAdd(Me.roleID, UtcTimeStamp.LocalNow())) World.Guilds.ShowChange(guild);
    }

    public HttpResponseUnionReviewList List(HttpRequestUnionReviewList request) => new()
    {
        reviewList = [.. Applicants.Select(roleID => new ReviewPlayerInfo { playerInfo = World.Head(roleID), grade = World.Info(roleID).publicInfo.grade })],
    };

    public void Decide(HttpRequestUnionReviewStatus request)
    {
        if (!Applicants.Contains(request.playerID)) throw new Refusal("这份申请已经处理过了");
        Mine!.applicants.Remove(request.playerID);
        Me.CountToday($"applicant {request.playerID}");
        if (request.status == c_Accepted) Accept(Mine, request.playerID);
    }

    /// <summary>A real player hears of it in the lobby; an invented one comes now and then.</summary>
    public void Invite(HttpRequestInviteJoinUnion request)
    {
        Guild guild = Mine ?? throw new Refusal(Localization.NotUnion);
        if (!World.Knows(request.playerID)) throw new Refusal(Problem.NoSuchPlayer);
        if (guild.jobs.ContainsKey(request.playerID)) throw new Refusal("对方已经在你的公会里了");
        if (Me.Today($"invited {request.playerID}") > 0) throw new Refusal("今天已经邀请过了");
        Me.CountToday($"invited {request.playerID}");
        if (World.Account(request.playerID) is { } guest) World.Guilds.Invite(guild, Me.roleID, guest);
        else if (CanLeave(request.playerID) && People.Trait(request.playerID, $"joins {guild.id}", 3) == 0) Accept(guild, request.playerID);
    }

    /// <summary>Adds to a player's news, once, what guilds have to tell them.</summary>
    internal HttpResponseBeInvitedStatus Tell(HttpResponseBeInvitedStatus news)
    {
        if (Me.info.curUnionID == 0 && World.Guilds.InOrder.FirstOrDefault(Agrees) is { } willing) Accept(willing, Me.roleID);
        if (Mine is { needReview: 0 } open && open.Leader() == Me.roleID) LetIn(open);
        (news.unionInfoType, news.unionInviteInfo) = (Me.guildNews!, Me.info.curUnionID == 0 ? [.. Me.guildInvitations] : []);
        if (Me.guildNews != null || Me.guildInvitations.Count > 0) (Me.guildNews, Me.guildInvitations) = (null, []);
        news.promotionType = World.Contests.TakePromotion();
        return World.ContestRooms.Tell(news);
    }

    Guild? Mine => World.Guilds.Mine;

    /// <summary>Whether an invented leader has thought about the player's request, and has room for them.</summary>
    bool Agrees(Guild guild) => guild.Host() != 0 && guild.jobs.Count < Guild.MostMembers
        && guild.applicants.TryGetValue(Me.roleID, out int asked) && asked + c_Thinking <= UtcTimeStamp.LocalNow();

    /// <summary>One newcomer, when a while has passed since the last.</summary>
    void LetIn(Guild guild)
    {
        GuildEvent? last = guild.news.Find(static each => each.type == (int)ChatType.JOIN_UNION);
        if (last?.time + c_Thinking <= UtcTimeStamp.LocalNow() && Newcomers(guild).FirstOrDefault() is not 0 and var newcomer) Accept(guild, newcomer);
    }

    IEnumerable<uint> Applicants => Mine is not { } guild || guild.JobOf(Me.roleID) > UnionJob.SecondLeader ? []
        : guild.applicants.Keys.Concat(guild.needReview == 0 ? [] : Newcomers(guild));

    /// <summary>They ask where that is needed, and else come in one after the other.</summary>
    IEnumerable<uint> Newcomers(Guild guild) => Hopefuls(guild).Where(roleID => !guild.jobs.ContainsKey(roleID) && Me.Today($"applicant {roleID}") == 0)
        .Take(Guild.MostMembers - guild.jobs.Count);

    /// <summary>The invented players who want to join today.</summary>
    IEnumerable<uint> Hopefuls(Guild guild) =>
        People.Active.Where(roleID => CanLeave(roleID) && (!guild.jobs.ContainsKey(roleID) || Me.Today($"applicant {roleID}") > 0))
        .OrderBy(roleID => People.Trait(roleID, $"applies {guild.id} {Calendar.Today}", 1000)).Take(c_ADay);

    bool CanLeave(uint roleID) => World.Guilds.Of(roleID)?.JobOf(roleID) != UnionJob.Leader;

    void Accept(Guild guild, uint roleID)
    {
        if (guild.jobs.Count >= Guild.MostMembers) throw new Refusal(Problem.GuildFull);
        World.Guilds.Admit(guild, roleID);
        Me.CountToday($"applicant {roleID}");
        World.Account(roleID)?.guildNews = new JoinUnionInfo { type = GuildHall.Admitted, param = guild.name };
    }
}
