/*
 * Feeds the team's end screen with a made-up match. ShowExample tells a fourth place without
 * mates, while the states go through Show, which tells a team of three, shows the result and then
 * opens the replay panel by hand. Tell begins the match, fills in result and rewards, and returns
 * the names that the panel needs.
 */
using GameMessages;

namespace Game;

/// <summary>A team's battle royale that never was, for its end screen shown alone.</summary>
public class TeamRoyaleOverExample : Component, IExample
{
    InGameTeamBROver Screen => Owner.Get<InGameTeamBROver>()!;

    IEnumerable<ExampleState> IExample.States =>
    [
        new("won", () => Show(1)) { MadeUp = true },
        new("sixth", () => Show(6)) { MadeUp = true },
        new("joy", () => Show(6, SpecialGameType.JOY)) { MadeUp = true },
        new("grade", () =>
        {
            Show(1);
            // Cleared before the page is turned, so that the first page, which isn't waited for,
            // calls nothing back.
            Screen.m_GameRankPage.Get<InGameSummaryPageUI>()!.m_ReadyShowNextButtonCallback = null;
            Screen.GotoNextPage();
        }) { MadeUp = true },
    ];

    public void ShowExample()
    {
        Tell(4, []);
        LocalPlayerDatabase.RefreshDailyMedalInfoNew();
    }

    void Show(int rank, SpecialGameType variant = SpecialGameType.DEFAULT)
    {
        NameInfo[] team = Tell(rank, [("棉花糖", "3"), ("熊猫团子", "5")], variant);
        Screen.ShowResult();
        // ShowResult hides this panel, and the rewards told here have no replay key to bring it
        // back, so it is opened afterwards.
        Screen.m_TeamBRPlayAgain.Owner.SetActive(true);
        Screen.m_TeamBRPlayAgain.ShowTime(42);
        Screen.m_TeamBRPlayAgain.ShowMembers([.. team.Select(static (name, i) =>
            new BRTeamReplayStatus { roleID = name.id, publicInfo = name.publicInfo, status = i })]);
    }

    static NameInfo[] Tell(int rank, (string Name, string Icon)[] mates, SpecialGameType variant = SpecialGameType.DEFAULT)
    {
        PlayerPublicInfo player = LocalPlayerDatabase.PlayerInfo!.publicInfo;
        NameInfo[] team =
        [
            new() { id = LocalDataCenter.MyRoleID, name = player.name, publicInfo = player },
            .. mates.Select(static (mate, i) => new NameInfo { id = (uint)i + 1, name = mate.Name, publicInfo = new() { name = mate.Name, icon = mate.Icon } }),
        ];
        PlayedMatch match = PlayedMatch.Begin(GamePlayMode.BATTLEROYALE, variant);
        match.ResponseStartGame!.members = [.. team.Select(static (name, i) => new TeamMemInfo { roleID = name.id, name = name.name, orderID = i + 1 })];
        match.GameOver = new RpcGameOver { allNameInfos = team };
        // Entry 0 of each list is the player's. Without mates roleIDs has one entry, and the
        // surplus figures go unread because the rows follow roleIDs.
        match.TeamBROver = new RpcTeamBROver
        {
            rank = (ushort)rank, mvp = LocalDataCenter.MyRoleID, rankScores = 54, otherScores = 16, roleIDs = [.. team.Select(static name => name.id)],
            kills = [4, 2, 0], beats = [6, 3, 1], rescues = [2, 0, 3], marks = [70, 60, 62],
            achieves = [new() { IDs = rank == 1 ? [5, 10, 6] : [6] }, new() { IDs = rank == 1 ? [5] : [] }, new() { IDs = [6] }],
        };
        // The total grows by 70, which matches the 54 and 16 points in the result. The winner gets
        // no goal, so its line is hidden; other places show a missed one.
        match.GameRewards = new HttpResponseGameRewards
        {
            newGrade = player.grade, newBRScores = LocalDataCenter.GetParam(player, PublicParamType.BattleRoyaleScores) + 70,
            BRUpgradeInfo = new UpGradeInfo { ids = [301], requireValues = [3] },
            upgradeInfos = rank == 1 ? [] : [new UpGradeInfo { ids = [301], requireValues = [3] }],
        };
        return team;
    }
}
