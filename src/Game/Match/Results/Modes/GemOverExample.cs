/*
 * Feeds the gem battle's end screen with a made-up win or loss. Both ways lead to the static Tell,
 * which writes the gems into the players' names as well as into the result, because the screen
 * takes team totals from the names and the rows from the result. The states use the whole team and
 * then call ShowResult to draw it.
 */
using GameMessages;

namespace Game;

public class GemOverExample : ModeOverExample
{
    protected override GamePlayMode Mode => GamePlayMode.GEM_BATTLE;

    public override IEnumerable<ExampleState> States =>
        [new("won", () => ShowTeam(won: true)) { MadeUp = true }, new("lost", () => ShowTeam(won: false)) { MadeUp = true }];

    /// <summary>The player alone, so that every button may be pressed.</summary>
    protected override void Tell(bool won) => Tell(won, Players[..1]);

    static void Tell(bool won, NameInfo[] team)
    {
        // Gems holds three numbers, so a longer team would run past its end. For a win the names
        // add up to 7 + 4 + 2 = 13.
        foreach ((int i, NameInfo player) in team.Index())
            (player.teamOrderID, player.reservedParams) = (1, [new() { key = (int)ParamKey.GemCount, value = Gems(won)[i] }]);
        PlayedMatch.Current.GemOver = Result(won, team);
        PlayedMatch.Current.WinningTeam = won ? 1 : 0;
    }

    static int[] Gems(bool won) => won ? [7, 4, 2] : [3, 0, 1];

    static RpcGemOver Result(bool won, NameInfo[] team) => new()
    {
        winType = (byte)(won ? 1 : 0), roleIDs = Array.ConvertAll(team, static player => player.id), gems = Gems(won), totalGems = [11, 6, 5],
        kills = [3, 2, 0], marks = won ? [61, 48, 40] : [41, 28, 20], achieves = [new() { IDs = [1] }, new() { IDs = [] }, new() { IDs = [] }],
    };

    void ShowTeam(bool won)
    {
        Tell(won, Players);
        Owner.Get<InGameGemBattleOver>()!.ShowResult();
    }
}
