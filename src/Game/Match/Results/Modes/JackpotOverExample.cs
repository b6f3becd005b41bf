/*
 * Makes up a jackpot of three players with the own player at a chosen place, so that its end page
 * can be shown alone. Tell only leaves the record, while the extra states go through Replace,
 * which also has the page draw itself again.
 */
using GameMessages;

namespace Game;

public class JackpotOverExample : ModeOverExample
{
    protected override GamePlayMode Mode => GamePlayMode.JACKPOT;

    public override IEnumerable<ExampleState> States => [new("even", () => Replace(1)) { MadeUp = true }, new("lost", () => Replace(2)) { MadeUp = true }];

    protected override void Tell(bool won) => Place(won ? 0 : 2);

    void Replace(int place)
    {
        Place(place);
        Owner.GetBelow<InGameJackpotSummaryPageUI>()!.ShowResult();
    }

    static void Place(int own)
    {
        List<NameInfo> order = [.. Players.Skip(1)];
        order.Insert(own, Players[0]);
        foreach ((int i, NameInfo player) in order.Index())
            InGameTalentedSkillUI.TalentedSkillLookup[player.id] = [201903 - (uint)i, 202101 + (uint)i, 202202, 202301];
        // From first to last the beans are 10650, 0 and -10650. The tips are 1, 0 and -1, or 0 for
        // all three when the own player is second.
        PlayedMatch.Current.JackportGameOverSummary = new RpcJackpotGameOverSummary
        {
            jackpotLevel = 2,
            ranks = [.. order.Select((player, i) =>
                new JackpotSummaryRankInfo { nameInfo = player, baseChip = 500, multiplier = 14, sugarBean = 10650 * (1 - i), showTip = own == 1 ? 0 : 1 - i })],
        };
    }
}
