/*
 * Describes the modes with skills to the client and gives out the rewards for a week's matches.
 * Progress comes from the counts in RoyaleCareer.Week, while claimed tasks, opened chests and the
 * matches of other forms are kept in the run returned by Claims. AllTasks and Boxes work out their
 * states from these at each use, so no state is stored. To hand something out, the state is
 * checked, the claim is noted with Once, and only then is the reward given.
 */
using Game;
using GameMessages;
using static Backend.RoyaleCareer;

namespace Backend;

/// <summary>The rules of the modes with skills, and what a week of them brings: rewards for the battle royale's tasks, and chests for matches played.</summary>
sealed class RoyaleLobby : Service
{
    const string c_Rule = "活到最后就赢，名次好给大厅段位加星，输了不掉星。<br>安全区会一圈圈缩小，待在风暴里会越来越短。<br>捡起技能球按Q使用，抢到空投还能多一条命。";
    const string c_TeamRule = "三人一队，留到最后的队伍获胜。<br>倒下后会变成幽灵，队友碰到你就能复活。<br>技能不会伤到队友，队友能接着开空投。";
    const string c_BioRule = "开局20秒后，一条蛇会变异成感染母体。<br>离感染者的头太近会被咬成幽灵，没人来救就被感染。<br>撑到最后，或者感染者的命用完，幸存者就赢。";
    static readonly int[] s_Skills = [500002, 500004, 500005, 500006, 500003, 500001, 500007, 500008, 500009, 500018];

    /// <summary>The forms of the game whose matches bring chests.</summary>
    static readonly BoxType[] s_Forms = [BoxType.MessAward, BoxType.TeamBRAward, BoxType.BioAward, BoxType.SkillMessAward];

    /// <summary>The matches that each of a form's chests takes.</summary>
    static readonly int[] s_Rounds = [1, 3, 6];

    public HttpResponseMessInfo Alone(HttpRequestMessInfo request) => new() { skills = s_Skills, rule = c_Rule, awards = Boxes(Me, BoxType.MessAward) };
    public HttpResponseTeamBRInfo Team(HttpRequestTeamBRInfo request) =>
        new() { skills = s_Skills, rule = c_TeamRule, awards = Boxes(Me, BoxType.TeamBRAward) };
    public HttpResponseBioInfo Bio(HttpRequestBioInfo request) =>
        new() { skills = Array.ConvertAll(Backend.Bio.BossSkills, static skill => skill.Row.Id), rule = c_BioRule, awards = Boxes(Me, BoxType.BioAward) };
    public HttpResponseGamePlayInfo Others(HttpRequestGamePlayInfo request) => new() { skills = s_Skills, rule = c_Rule };

    /// <summary>
    /// Sorted by the number of the state. Tasks in the same state keep the order of the table.
    /// </summary>
    public HttpResponseRoyaleTaskInfo Tasks(HttpRequestRoyaleTaskInfo request) => new() { tasks = [.. AllTasks.OrderBy(static task => task.state)] };

    public void ReceiveTask(HttpRequesReceiveMessTaskAward request)
    {
        RoyaleTaskInfo task = AllTasks.FirstOrDefault(task => task.taskID == request.taskID) ?? throw new Refusal(Problem.Unreadable);
        // A task already received isn't NotComplete and passes this check, so a second claim is
        // left to Once, which must stay ahead of the grant.
        if (task.state == (int)TaskTypes.NotComplete) throw new Refusal(Problem.NotYetClaimable);
        Claims(Me).Once($"{request.taskID}");
        Me.Grant([task.itemInfo]);
    }

    public override IEnumerable<ModuleState> States() =>
        AllTasks.Any(static task => task.state == (int)TaskTypes.CanReceive) ? [new(ModuleType.ROYALE_TASK_AWARD, 1)] : [];

    public override string CollectRest()
    {
        // The array is needed because AllTasks is evaluated while it is walked, and ReceiveTask
        // changes the claims that it reads.
        foreach (RoyaleTaskInfo task in AllTasks.Where(static task => task.state == (int)TaskTypes.CanReceive).ToArray())
            ReceiveTask(new() { taskID = task.taskID });
        foreach (BoxType form in s_Forms)
        {
            foreach (MessAwardInfo box in Boxes(Me, form).Where(static box => box.awardType == BoxAwardItem.Earned))
            {
                SpendBox(Me, form, box.boxID);
                Me.Unpack(LocalResources.BoxTable.Get(box.boxID));
            }
        }
        return "上周大逃杀";
    }

    public override void AddSampleData()
    {
        // These go into the counts of RoyaleCareer, not the claims. Two matches, none in a team,
        // are enough for the first chest of MessAward but not for the second, which takes 3.
        foreach ((Count what, int done) in new[] { (Count.Matches, 2), (Count.TopTens, 1), (Count.Kills, 6), (Count.Boxes, 2), (Count.Skills, 14) })
            Week(Me).Add($"{what}", done);
    }

    /// <summary>For a mode whose matches the week of the battle royale doesn't count.</summary>
    public static void CountMatch(Account me, BoxType form) => Claims(me).Add($"{form}", 1);

    /// <summary>Refuses a chest that is not earned, or was opened.</summary>
    public static void SpendBox(Account me, BoxType form, int boxID)
    {
        // Refuses an unknown chest as well as one whose awardType is 0. An opened one passes, and
        // is left to Once below.
        if (Array.Find(Boxes(me, form), box => box.boxID == boxID) is not { awardType: not 0 }) throw new Refusal(Problem.NotYetClaimable);
        // The prefix keeps chests apart from tasks, which are claimed in the same run under their
        // bare number.
        Claims(me).Once($"box {boxID}");
    }

    IEnumerable<RoyaleTaskInfo> AllTasks => LocalResources.RoyaleTaskTable.Select(row =>
    {
        // Progress stops at the target: 14 done of 10 shows as 10 of 10. Each row's number must be
        // a member of Count, as the cast picks the count to read.
        Quest task = new() { target = row.TargetValue, value = Math.Min(row.TargetValue, Done(Me, (Count)row.Id)), received = Claims(Me).Count($"{row.Id}") > 0 };
        return new RoyaleTaskInfo
        {
            taskID = row.Id, state = (int)task.State, progress = task.value, total = task.target, itemInfo = AwardOf((Count)row.Id),
        };
    });

    static EventRun Claims(Account me) => me.Run(nameof(RoyaleLobby));
    static int Done(Account me, Count what) => Week(me).Count($"{what}");

    /// <summary>
    /// Matches and Boxes fall to the last case.
    /// </summary>
    static ItemInfo AwardOf(Count task) => task switch
    {
        Count.Kills => Luck.Item(Account.CardBagTicket, 2),
        Count.Skills => Luck.Item(Account.SkillPiece, 10),
        Count.TopTens or Count.TeamMatches => Luck.Item(RoyaleWheel.Ticket, 3),
        _ => Luck.Item(RoyaleWheel.Ticket, 2),
    };

    public static MessAwardInfo[] Boxes(Account me, BoxType form)
    {
        // Of 5 battle royales with 2 in a team, TeamBRAward gets 2 and MessAward 3. Other forms
        // have only what CountMatch has added.
        int inTeam = Done(me, Count.TeamMatches), played = form switch
        {
            BoxType.TeamBRAward => inTeam,
            BoxType.MessAward => Done(me, Count.Matches) - inTeam,
            _ => Claims(me).Count($"{form}"),
        };
        // Chests and rounds are paired by position, and Zip stops at the shorter list, so a fourth
        // chest would not appear. All chests of a form look at the same total: after 3 matches the
        // first two are earned and the one for 6 is not. The current round isn't capped at the
        // total.
        return [.. LocalResources.GetBoxListByType(form).Zip(s_Rounds, (box, rounds) => new MessAwardInfo
        {
            boxID = box.Id, currentRound = played, totalRound = rounds,
            awardType = Claims(me).Count($"box {box.Id}") > 0 ? BoxAwardItem.Opened : played >= rounds ? BoxAwardItem.Earned : 0,
        })];
    }
}
