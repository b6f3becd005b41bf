/*
 * Builds a made-up team match of guilds with points, names and a result, and offers its pages as
 * states. Each state sets the kind of guild match and then turns to its page.
 */
using GameMessages;

namespace Game;

/// <summary>A match of guilds that never was, for results that are shown alone.</summary>
public class GuildResultsExample : Component, IExample
{
    string IExample.Event => $"{OpenModuleType.UnionMatch}:1";

    IEnumerable<ExampleState> IExample.States => [Page("points", 1, 1), Page("knockout", 1, 2), Page("analysis", 2, 3)];

    void IExample.ShowExample()
    {
        PlayedMatch match = TeamResultsExample.PlayInTeams(GamePlayMode.UNIONMATCH);
        match.GameRewards!.point = 100;
        match.GuildNames = [new() { id = 1, name = "糖果小队" }, new() { id = 2, name = "月光森林探险队" }, new() { id = 3, name = "汽水星" }];
        match.ResponseUMMatchGameResult = new() { point = 100, totalPoint = 460, unionMatchRank = 4, unionMatchPlayedCount = 3, unionMatchMaxCount = 5 };
        Owner.Get<InGameSummaryUI>()!.m_Suffix = Localization.GoBackRoom;
    }

    ExampleState Page(string name, int page, int kind) => new(name, () =>
    {
        // Set before the page turns, as points and knockout are both page 1 and differ only in
        // this kind.
        GameRuntimeMP.ResponseStartGame!.UMType = kind;
        Owner.Get<InGameSummaryUI>()!.GotoPage(page);
    })
    { MadeUp = true };
}
