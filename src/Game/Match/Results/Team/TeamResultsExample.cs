/*
 * Fills the results of a team match with made-up data, so that they can be shown without playing.
 * PlayInTeams takes the match from SingleFreeExample and lays teams, ranks and cups over its first
 * fifteen names. The named states then turn the InGameTeamSummaryNewUI on the same owner to a page
 * and set up what that page needs, such as a new grade or a team that is being asked.
 */
using GameMessages;

namespace Game;

/// <summary>A team match that never was, for results that are shown alone.</summary>
public class TeamResultsExample : Component, IExample
{
    const int c_TeamSize = 5, c_OwnTeam = 1, c_AgainSeconds = 42;

    static readonly int[] s_Podium = [1, 3, 2];

    InGameTeamSummaryNewUI Results => Owner.Get<InGameTeamSummaryNewUI>()!;

    IEnumerable<ExampleState> IExample.States =>
    [
        new("grade", ShowNewGrade) { MadeUp = true },
        new("analysis", () => Results.GotoPage(2)) { MadeUp = true },
        new("again", AskAgain) { MadeUp = true },
    ];

    void IExample.ShowExample() => PlayInTeams(GamePlayMode.TEAM);

    /// <summary>Makes a match of three teams of a made-up free play.</summary>
    public static PlayedMatch PlayInTeams(GamePlayMode mode)
    {
        PlayedMatch match = SingleFreeExample.PlayOnline(mode);
        NameInfo[] names = [.. match.GameOver!.allNameInfos.Take(c_TeamSize * s_Podium.Length)];
        // Names 0 to 4 go to team 1, 5 to 9 to team 3 and 10 to 14 to team 2, so the first five
        // are the player's own team.
        foreach ((int i, NameInfo name) in names.Index()) (name.teamOrderID, name.npc) = (s_Podium[i / c_TeamSize], false);
        match.ResponseStartGame!.teamOrderID = c_OwnTeam;
        match.ResponseStartGame.teamMembers =
            [.. names.Take(c_TeamSize).Select(static (mate, i) => new TeamMemInfo { roleID = mate.id, name = mate.name, orderID = i + 1 })];
        // The first name of each block stands for its team: 0, 5 and 10, which takes at least 11
        // names.
        match.TeamGameOverRanks =
            new() { ranks = [.. s_Podium.Select((_, i) => new TeamSummaryRankInfo { rank = (short)(i + 1), nameInfo = names[i * c_TeamSize] })] };
        byte[][] cups = [[5, 6], [8], [7], [], []];
        match.TeamGameOverSummary =
            new() { rank = 1, teamInfos = [.. cups.Select((won, i) => new TeamContributionInfo { id = names[i].id, teamCup = won })] };
        return match;
    }

    void ShowNewGrade()
    {
        Results.GotoPage(1);
        InGameTeamGradeup greeting = Results.CurrentPage!.Owner.Get<InGameTeamGradeup>()!;
        greeting.m_Delay = .1f;
        greeting.Show();
    }

    void AskAgain()
    {
        TeamPlayagainMgr again = Owner.GetOrAdd<TeamPlayagainMgr>();
        again.replayTime = UtcTimeStamp.Now + c_AgainSeconds;
        again.TeamStatus = new()
        {
            memberSt = [.. GameRuntimeMP.ResponseStartGame!.teamMembers.Select(static mate =>
                new TeamReplayStatus { roleID = mate.roleID, publicInfo = GameRuntimeMP.GetNameInfo(mate.roleID)!.publicInfo, status = mate.orderID % 3 })],
        };
        Results.GotoPage(Results.m_Pages.Count - 1);
        // GotoPage opens this panel only while m_Asking is set, which takes a granted request, so
        // it is opened directly.
        Results.m_PlayAgainUI.Owner.SetActive(true);
    }
}
