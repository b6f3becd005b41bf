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
        match.ResponseUMMatchGameResult = new() { point = 100, totalPoint = 460, unionMatchRank = 4, unionMatchPlayedCount = 3, unionMatchMaxCount = 5 };
        Owner.Get<InGameSummaryUI>()!.m_Suffix = Localization.GoBackRoom;
    }

    ExampleState Page(string name, int page, int kind) => new(name, () =>
    {
        GameRuntimeMP.ResponseStartGame!.UMType = kind;
        Owner.Get<InGameSummaryUI>()!.GotoPage(page);
    })
    { MadeUp = true };
}
