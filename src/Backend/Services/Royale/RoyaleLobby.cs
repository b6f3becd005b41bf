using Game;
using GameMessages;

namespace Backend;

/// <summary>What the lobby of the battle royale shows: the week's tasks, boxes for rounds played, achievements and its own wheel.</summary>
sealed class RoyaleLobby : Service
{
    const int c_Ticket = 13, c_Page = 20;
    const string c_Rule = "在安全区里活到最后。<br>捡起技能，合适的时候用出来。<br>圈会慢慢变小，记得往里走。";
    static readonly int[] s_Skills = [100101, 100201, 100601];
    static readonly (int Box, int Rounds)[] s_Boxes = [(1001, 1), (1002, 3), (1003, 6)];

    public HttpResponseMessInfo Alone(HttpRequestMessInfo request) => new() { skills = s_Skills, rule = c_Rule, awards = Boxes };
    public HttpResponseTeamBRInfo Team(HttpRequestTeamBRInfo request) => new() { skills = s_Skills, rule = c_Rule, awards = Boxes };
    public HttpResponseSkillMessInfo Skills(HttpRequestSkillMessInfo request) => new() { skills = s_Skills, rule = c_Rule, awards = Boxes };
    public HttpResponseBioInfo Bio(HttpRequestBioInfo request) => new() { skills = s_Skills, rule = c_Rule, awards = Boxes };
    public HttpResponseGamePlayInfo Others(HttpRequestGamePlayInfo request) => new() { skills = s_Skills, rule = c_Rule, awards = Boxes };

    public HttpResponseRoyaleTaskInfo Tasks(HttpRequestRoyaleTaskInfo request) => new()
    {
        tasks = [.. LocalResources.RoyaleTaskTable.Select(row =>
        {
            int done = Math.Min(row.TargetValue, Progress(row.Id));
            TaskTypes state = Run.Count($"{row.Id}") > 0 ? TaskTypes.Received : done >= row.TargetValue ? TaskTypes.CanReceive : TaskTypes.NotComplete;
            return new RoyaleTaskInfo { taskID = row.Id, state = (int)state, progress = done, total = row.TargetValue, itemInfo = Award };
        })],
    };

    public void ReceiveTask(HttpRequesReceiveMessTaskAward request)
    {
        RoyaleTaskInfo task = Array.Find(Tasks(new()).tasks, task => task.taskID == request.taskID) ?? throw new Refusal(Problem.Unreadable);
        if (task.state == (int)TaskTypes.NotComplete) throw new Refusal(Problem.NotYetClaimable);
        Run.Once($"{request.taskID}");
        Me.Grant([Award]);
    }

    public HttpResponseTBWheelTurn Turn(HttpRequestTBWheelTurn request)
    {
        int count = request.type == 0 ? 1 : 10;
        Me.Spend(c_Ticket, count);
        TBRoayleLotteryItem[] won = [.. Enumerable.Range(0, count).Select(static _ => Luck.Pick(LocalResources.TeamBattleLotteryTable))];
        return new() { gridID = won[^1].Id, rewardInfo = Me.Win(Wheel, won.Select(static grid => Luck.Item(grid.ItemID, grid.ItemCount))) };
    }

    public HttpResponseTBWheelRewardPublic Winners(HttpRequestTBWheelRewardPublic request) => new()
    {
        awards = [.. Luck.Winners(World, nameof(RoyaleLobby),
            [.. LocalResources.TeamBattleLotteryTable.Where(static grid => grid.IsSuper == 1).Select(static grid => Luck.Item(grid.ItemID, grid.ItemCount))])
            .Select(static win => new TBWheelRewardInfo
            {
                roleID = win.roleID, roleName = win.roleName, time = win.time, isSuperReward = true, info = [Luck.Item(win.itemID, win.itemCount)],
            })],
    };

    public HttpResponseTBWheelMyRewards Mine(HttpRequestTBWheelMyRewards request) => new()
    {
        awards = [.. Wheel.prizes.Skip(request.startIndex).Take(c_Page)
            .Select(prize => new TBWheelRewardInfo
            {
                roleID = Me.roleID, roleName = Me.info.publicInfo.name, time = prize.time, info = [Luck.Item(prize.itemID, prize.itemCount)],
            })],
    };

    EventRun Run => Me.Run(nameof(RoyaleLobby));
    EventRun Wheel => Me.Always(nameof(RoyaleLobby) + " wheel");
    static ItemInfo Award => Luck.Item(c_Ticket);

    int Progress(int task) => RoyaleCareer.Week(Me).Count($"{(RoyaleCareer.Count)task}");
    MessAwardInfo[] Boxes => [.. s_Boxes.Select(box => new MessAwardInfo { boxID = box.Box, currentRound = Progress(1), totalRound = box.Rounds })];
}
