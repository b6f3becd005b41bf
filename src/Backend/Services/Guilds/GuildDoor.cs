using GameMessages;

namespace Backend;

/// <summary>Who wants to come into the player's guild, and who should leave its top.</summary>
sealed class GuildDoor : Service
{
    const int c_Accepted = 1, c_ADay = 3;

    public override IEnumerable<ModuleState> States() => Applicants.Any() ? [new(ModuleType.UNION_NEW_APPLY, 1)] : [];

    public HttpResponseUnionReviewList List(HttpRequestUnionReviewList request) => new()
    {
        reviewList = [.. Applicants.Select(roleID => new ReviewPlayerInfo
        {
            playerInfo = World.Head(roleID), grade = World.Info(roleID).publicInfo.grade,
        })],
    };

    public void Decide(HttpRequestUnionReviewStatus request)
    {
        if (!Applicants.Contains(request.playerID)) throw new Refusal(Problem.NoSuchPlayer);
        if (request.status == c_Accepted) Accept(request.playerID);
        Me.CountToday($"applicant {request.playerID}");
    }

    /// <summary>Invented players come when they are asked, now and then.</summary>
    public void Invite(HttpRequestInviteJoinUnion request)
    {
        if (Guild == null || !People.Has(request.playerID)) throw new Refusal(Problem.NotAllowed);
        if (Me.Today($"invited {request.playerID}") > 0) throw new Refusal(Problem.AlreadyClaimed);
        Me.CountToday($"invited {request.playerID}");
        if (People.Trait(request.playerID, $"joins {Guild.id}", 3) == 0) Accept(request.playerID);
    }

    /// <summary>A leader who has been away can be replaced by the second.</summary>
    public void Impeach(HttpRequestUnionImpeach request)
    {
        if (Guild is not { } guild || guild.JobOf(Me.roleID) != UnionJob.SecondLeader) throw new Refusal(Problem.NotAllowed);
        uint leader = guild.jobs.First(static member => member.Value == UnionJob.Leader).Key;
        if (!People.Has(leader) || People.Trait(leader, "away", 2) == 0) throw new Refusal(Problem.NotAllowed);
        (guild.jobs[leader], guild.jobs[Me.roleID]) = (UnionJob.Member, UnionJob.Leader);
    }

    Guild? Guild => World.Guilds.Mine;

    IEnumerable<uint> Applicants =>
        Guild is not { needReview: not 0 } guild || guild.JobOf(Me.roleID) > UnionJob.SecondLeader ? []
        : People.RoleIDs.Where(roleID => !guild.jobs.ContainsKey(roleID) && Me.Today($"applicant {roleID}") == 0)
            .OrderBy(roleID => People.Trait(roleID, $"applies {guild.id} {Calendar.Today}", 1000)).Take(c_ADay);

    void Accept(uint roleID)
    {
        if (Guild!.jobs.Count >= Backend.Guild.MostMembers) throw new Refusal(Problem.GuildFull);
        // Nobody is in two guilds.
        foreach (Guild other in World.Guilds.InOrder.Where(other => other.jobs.GetValueOrDefault(roleID, UnionJob.Leader) != UnionJob.Leader))
            other.jobs.Remove(roleID);
        Guild.jobs[roleID] = UnionJob.Member;
        Guild.Tell(roleID, GuildEvent.Joined);
    }
}
