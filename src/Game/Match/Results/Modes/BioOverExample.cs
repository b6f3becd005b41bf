/*
 * Feeds the biohazard end screen with made-up results. Tell puts a fresh result into the current
 * match, and the three states go through ShowAs, which changes its outcome, makes the first player
 * a monster and has InGameBioSummaryUI draw again.
 */
using GameMessages;

namespace Game;

public class BioOverExample : ModeOverExample
{
    protected override GamePlayMode Mode => GamePlayMode.BIOHAZARD;

    public override IEnumerable<ExampleState> States =>
    [
        new("infected", () => ShowAs(InGameBioSummaryUI.InfectedWon)) { MadeUp = true }, new("out", () => ShowAs(InGameBioSummaryUI.Out)) { MadeUp = true },
        new("beaten", () => ShowAs(InGameBioSummaryUI.SurvivorsWon)) { MadeUp = true },
    ];

    /// <summary>
    /// The totals are written by hand and have to match their parts: 48 + 20 + 20 + 10 = 98 when
    /// won, 7 + 16 = 23 when lost.
    /// </summary>
    protected override void Tell(bool won) => PlayedMatch.Current.BioOver = won
        ? new()
        {
            winType = InGameBioSummaryUI.SurvivorsWon, liveTime = 180, baseScore = 48, killBossCount = 1, killBossScore = 20,
            killMonsterCount = 2, killMonsterScore = 20, rescueCount = 1, rescueScore = 10, score = 98, evaluate = 3,
        }
        : new() { liveTime = 75, baseScore = 7, killSnakeCount = 2, killSnakeScore = 16, score = 23, evaluate = 1 };

    void ShowAs(byte outcome)
    {
        Tell(won: false);
        GameRuntimeMP.BioOver!.winType = outcome;
        // Has to be set before ShowResult, which reads the side from the name: survivors winning
        // against a monster gives the title Beaten.
        Players[0].reservedParams = [new() { key = (int)ParamKey.BioState, value = (int)BioState.MONSTER }];
        Owner.Get<InGameBioSummaryUI>()!.ShowResult();
    }
}
