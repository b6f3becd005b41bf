/*
 * Fills the current match with a made-up online result, so that result panels can be shown without
 * a game. ShowExample builds the data from what SingleFreeExample.PlayOnline returns; the states
 * then change it or turn to another page, so they need ShowExample to have run.
 */
using GameMessages;

namespace Game;

/// <summary>Lets results that are shown alone be those of a mode that is played like free play.</summary>
public class FreeModeExample : Component, IExample
{
    public GamePlayMode m_Mode;
    public SpecialGameType m_Variant;

    IEnumerable<ExampleState> IExample.States =>
        m_Mode == GamePlayMode.SINGLEARENA ? [new("lost", Lose), new("last", ShowLastPage)] : m_Mode == GamePlayMode.SINGLE ? [new("last", ShowLastPage)] : [];

    void IExample.ShowExample()
    {
        PlayedMatch match = SingleFreeExample.PlayOnline(m_Mode, m_Variant);
        match.GameRewards!.win = true;
        match.SingleArenaInfo = new() { winCount = 8, targetCups = [3, 2] };
        // Turns the length ranks into summary rows with falling beans: 115 - 15 * 1 = 100 for the
        // first, 70 for the third.
        MatchSummaryRankInfo[] ranks = [.. match.GameOverRanks!.lengthRanks.Select(static place =>
            new MatchSummaryRankInfo { rank = place.rank, length = place.param, beans = 115 - 15 * place.rank,
                nameInfo = GameRuntimeMP.GetNameInfo(place.id)! })];
        match.MatchGameOverSummary = new() { ranks = ranks, self = Array.Find(ranks, static place => place.nameInfo.id == LocalDataCenter.MyRoleID)! };
    }

    void Lose()
    {
        // Changes the result that is already there, then has the arena panel read it again, even
        // if its page is inactive.
        GameRuntimeMP.GameRewards!.win = false;
        GameRuntimeMP.SingleArenaInfo!.targetCups = [3, 3];
        Owner.GetBelow<InGameSummarySingleArenaResult>(inactiveToo: true)!.SetInfo();
    }

    void ShowLastPage()
    {
        InGameSummaryUI summary = Owner.Get<InGameSummaryUI>()!;
        summary.GotoPage(summary.m_Pages.Count - 1);
    }
}
