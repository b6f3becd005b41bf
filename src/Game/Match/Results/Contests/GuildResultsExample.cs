using GameMessages;

namespace Game;

/// <summary>A match of guilds that never was, for results that are shown alone.</summary>
public class GuildResultsExample : Component, IExample
{
    string IExample.Event => $"{OpenModuleType.UnionMatch}:1";

    IEnumerable<ExampleState> IExample.States => [Page("points", 1, 1), Page("knockout", 1, 2), Page("analysis", 2, 3)];

    void IExample.ShowExample()
    {
        SingleFreeExample match = new SceneObject(nameof(SingleFreeExample), Owner).Add<SingleFreeExample>();
        match.m_Online = true;
        match.ShowExample();
        TeamResultsExample.FormTeams();
        (GameRuntimeMP.SceneInitialize!.playMode, GameRuntimeMP.GameRewards!.point) = ((int)GamePlayMode.UNIONMATCH, 100);
        GameRuntimeMP.ResponseUMMatchGameResult =
            new() { point = 100, totalPoint = 460, unionMatchRank = 4, unionMatchPlayedCount = 3, unionMatchMaxCount = 5 };
        Owner.Get<InGameSummaryUI>()!.m_Suffix = Localization.GoBackRoom;
        this.WhileShown().OnEnd(static () => GameRuntimeMP.ResponseStartGame = null);
    }

    ExampleState Page(string name, int page, int kind) => new(name, () =>
    {
        GameRuntimeMP.ResponseStartGame!.UMType = kind;
        Owner.Get<InGameSummaryUI>()!.GotoPage(page);
    })
    { MadeUp = true };
}
