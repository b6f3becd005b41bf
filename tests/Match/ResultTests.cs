/*
 * Checks the result screens without playing a match: the components are built by hand or from
 * templates, filled with made-up results and read back. The constructor begins a PlayedMatch
 * before each test, so that a mode is there for them. The tests cover moving between pages, the
 * line of the player in a ranking, and the hiding of rows without an achievement.
 */
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>The rules by which results are paged and listed.</summary>
public class ResultTests : GameTest
{
    public ResultTests() => PlayedMatch.Begin(new PlayedMatch { Mode = GameMode.Find(GamePlayMode.SINGLEFREE) });

    [Fact]
    public void Pages_lead_past_those_that_take_no_part_and_the_ways_on_wait_for_the_last_one()
    {
        // Four pages, of which 0 may not be returned to, 1 is not visible and 3 is not yet ready
        // to show the ways on.
        SceneObject screen = new("Results");
        InGameSummaryUI summary = new()
        {
            m_EndState = InGameSummaryUI.State.ShowRanks,
            m_GoBackLobbyButton = new("Lobby", screen), m_ContinueButton = new("Continue", screen)
        };
        summary.m_Pages = [.. Enumerable.Range(0, 4).Select(i => new SceneObject($"Page {i}", screen).Add<InGameSummaryPageUI>())];
        (summary.m_Pages[0].m_CanReturn, summary.m_Pages[1].m_Visible, summary.m_Pages[3].m_ReadyShowNextButton) = (false, false, false);
        screen.Add(summary);
        screen.SetParent(Root);
        Assert.Equal(0, summary.m_CurrentIdx);

        summary.OnGoFoward();
        Assert.Equal(2, summary.m_CurrentIdx);
        // Going back from 2 finds page 1 invisible and page 0 closed to return, so the index
        // stays.
        summary.OnGoBack();
        Assert.Equal(2, summary.m_CurrentIdx);
        summary.OnGoFoward();
        // The second step forward is one too many: page 3 is the last and remains the only active
        // one.
        summary.OnGoFoward();
        Assert.Equal([3], summary.m_Pages.Index().Where(static page => page.Item.Owner.Active).Select(static page => page.Index));
        Assert.False(summary.m_GoBackLobbyButton.Active || summary.m_ContinueButton.Active);
        // Set through the property, not the field used above, since the setter is what brings out
        // the two buttons.
        summary.m_Pages[3].ReadyShowNextButton = true;
        Assert.True(summary.m_GoBackLobbyButton.Active && summary.m_ContinueButton.Active);
    }

    [Theory]
    [InlineData(5, 10)]
    [InlineData(12, 12)]
    public void A_player_behind_all_that_are_listed_takes_the_last_line(short place, int last)
    {
        SceneObject list = new("List", Root);
        InGameSummaryRankUI ranking = new() { m_Content = list, m_ResultItemTemplate = Templates.Find("ResultRow")!.Get<InGameOtherResultItem>()! };
        ranking.SetInfo([.. Enumerable.Range(1, 10).Select(static rank => new PlayerSummaryRankInfo { id = (uint)rank, rank = (short)rank })],
            new PlayerSummaryRankInfo { id = 77, rank = place });
        Assert.Equal([.. Enumerable.Range(1, 9), last], list.Children.Select(static row => int.Parse(row.Get<InGameOtherResultItem>()!.m_Rank!.text)));
    }

    [Fact]
    public void Nobody_is_the_best_at_what_nobody_has_done()
    {
        InGameBestAndTopScorerUI page = Templates.Make<InGameBestAndTopScorerUI>("BestPage", Root)!;
        page.SetInfo(new PlayerSummaryInfo(), [new() { param = 900 }, new() { param = 700 }, new() { param = 0 }, null]);
        // A row shows only for a value above zero: 900 and 700 do, while 0 and a missing entry are
        // both hidden.
        Assert.Equal([true, true, false, false], page.m_TopLayout.Children.Select(static row => row.Active));
    }
}
