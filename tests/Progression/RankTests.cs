/*
 * Checks how a rank list loads, renews and keeps its place, and which tab a contest's rank opens
 * on. The first class works in a running lobby: it opens the page by presses, moves the list with
 * ScrollToEnd and compares the ranks held in the list's data with an unbroken count from 1. Its
 * static properties look the page up at every read, so they hold only while that page is on top.
 * The second class makes the page from its template and needs no lobby.
 */
using Backend;
using Engine;
using Game;
using GameMessages;
using LightUI;

namespace Tests;

public class RankTests : PlayingTest
{
    const int c_Ranks = 30585;

    static RankPageViewUI View => Lobby.Top!.Owner.GetBelow<RankPageViewUI>()!;
    static UIDataScrollView List => View.m_UIDataScrollView;
    static IEnumerable<int> Places => Enumerable.Range(0, List.ItemCount).Select(static i => ((RankMsgInfo)List.Args[i][RankPageViewUI.InfoKey].val!).rank);

    [Fact]
    public void A_rank_is_scrolled_to_its_end_past_a_page_that_fails_and_begins_anew_on_another_tab()
    {
        EnterLobby();
        Press("MenuButton");
        Press("Ranks");
        Until("the first page is there", static () => List.ItemCount == 18);
        Assert.Equal(LocalDataCenter.MyRoleID, View.m_SeftItem!.Owner.GetBelow<HeadItem>()!.m_RoleID);

        Refuse(c_Ranks);
        ScrollToEnd();
        Assert.Equal(18, List.ItemCount);
        Servers.Faults.Clear();
        // Leaving the end first makes the next ScrollToEnd a fresh arrival there. The limit of 20
        // below keeps a list that doesn't report its end from looping forever.
        List.m_ScrollRect.JumpToStart();
        for (int page = 0; page < 20 && !List.HasReachedEnd; page++) ScrollToEnd();
        Assert.Equal(Enumerable.Range(1, People.Count + 1), Places);

        Press("ShowSkins");
        Press("ShowGrades");
        Wait(.5);
        Assert.Equal(Enumerable.Range(1, 18), Places);
    }

    [Theory]
    [InlineData("a new day")]
    [InlineData("the way back")]
    public void A_new_day_and_the_way_back_renew_a_rank_where_it_is_being_read(string how)
    {
        EnterLobby();
        Press("MenuButton");
        Press("Ranks");
        Until("the first page is there", static () => List.ItemCount == 18);
        ScrollToEnd();
        (float place, object? first) = (List.m_ScrollRect.Scrolled, List.Args[0][RankPageViewUI.InfoKey].val);
        if (how == "a new day") OverDayChecker.OnOverDay.Raise();
        else
        {
            JumpModuleManager.Inst!.JumpModule(OpenModuleType.Mail);
            Wait(1);
            Lobby.GoBack();
        }
        // Renewed rows carry the same ranks as the old ones, so only the identity of the first
        // row's object tells them apart.
        Until("the rows are new", () => List.Args[0][RankPageViewUI.InfoKey].val != first, 2);
        Wait(1);
        Assert.Equal(place, List.m_ScrollRect.Scrolled);
        Assert.Equal(Enumerable.Range(1, List.ItemCount), Places);
    }

    void ScrollToEnd()
    {
        List.m_ScrollRect.ScrollToEnd();
        Wait(2);
    }
}

public class RankStageTests : GameTest
{
    /// <summary>
    /// A king rank's tab is the stage less one, and one less again before that stage begins: stage
    /// 3 gives 2 once begun and 1 before.
    /// </summary>
    [Theory]
    [InlineData(RankType.UNION_MATCH_KING_GAME_RANK, 1, true, 0)]
    [InlineData(RankType.UNION_MATCH_KING_GAME_RANK, 2, false, 0)]
    [InlineData(RankType.UNION_MATCH_KING_GAME_RANK, 3, false, 1)]
    [InlineData(RankType.UNION_MATCH_KING_GAME_RANK, 3, true, 2)]
    [InlineData(RankType.UNION_MATCH_KING_GAME_RANK, 4, false, 2)]
    [InlineData(RankType.UNION_MATCH_NORMAL_GAME_RANK, 4, true, 1)]
    [InlineData(RankType.UNION_MATCH_NORMAL_GAME_RANK, 5, true, 0)]
    [InlineData(RankType.KILL_RANK, 3, true, 0)]
    public void A_contests_rank_opens_on_the_stage_that_was_reached(RankType type, int stage, bool begun, int tab)
    {
        LocalPlayerDatabase.Settings = new() { umTime = new() { type = stage, umSTime = UtcTimeStamp.Now + (begun ? -60 : 60) } };
        RankPageViewUI view = Templates.Make<RankPageViewUI>("RankList", Root)!;
        // InitView picks the tab from the type and the settings, so both have to be in place
        // before it runs.
        view.m_RankType = type;
        view.InitView();
        Assert.Equal(tab, view.m_TabType);
    }
}
