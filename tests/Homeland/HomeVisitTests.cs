/*
 * Plays visits between homes as requests to the server, and in one test watches them arrive on the
 * client's open message board. AddPlayer yields the role IDs of further players and AskAs sends a
 * request in the name of one, so no second client is needed. HttpRequestHomelandInfo is the look
 * at a home and the visit in one, which is why it is also sent where its answer is dropped. What
 * hangs on the day is moved on with PassMidnight.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Two players on one server come to each other's homes.</summary>
public class HomeVisitTests : PlayingTest
{
    [Fact]
    public void The_host_hears_who_came_and_swept_and_both_are_in_the_list_of_homes()
    {
        uint host = AddPlayer("ann"), guest = AddPlayer("bob");
        foreach (uint player in (uint[])[host, guest]) AskAs(player, new HttpRequestHomelandOpen());
        // On some days nothing lies in a home.
        while (Homes.Junk(host, Servers.World.Account(guest)!).Length == 0) PassMidnight();
        HttpResponseHomelandInfo home = AskAs(guest, new HttpRequestHomelandInfo { targetId = host });
        // No sweep may be listed yet, so that the single one found afterwards can only come from
        // the request in between.
        Assert.DoesNotContain(AskAs(host, new HttpRequestHLMessage { start = 0, end = 9 }).m_Info, message => IsSweep(message));
        AskAs(guest, new HttpRequestSweep { targetId = host, junkId = home.junkList[0] });
        Assert.Single(AskAs(host, new HttpRequestHLMessage { start = 0, end = 9 }).m_Info, message => IsSweep(message));

        RankMsgInfo[] best = AskAs(guest, new HttpRequestHomeLandRanks { rankType = (int)RankType.HOME_LAND_GLOBAL_RANK, startID = 0, endID = 999 }).infos;
        // Intersect and Order drop everyone else and sort by ID, so this proves that both are
        // listed, not at which rank. The last entry is cut off first: a player found only there
        // would not count.
        Assert.Equal([host, guest], best.SkipLast(1).Select(static home => home.headInfo.roleID).Intersect([host, guest]).Order());

        bool IsSweep(HomeLandMessageInfo message) => message.info.roleID == (int)guest && message.type == (int)HomeLandMsgType.Clean;
    }

    [Fact]
    public void Who_comes_while_the_board_is_open_is_on_it_too()
    {
        StartGame();
        HomelandMessageUI.Show(Templates.Find(nameof(HomelandMessageUI))!.Get<UIPopup>());
        SceneObject board = Top<HomelandMessageUI>().Owner;
        Until("the earlier ones are listed", () => board.GetBelow<HomelandMessageItemTemplate>() != null);
        foreach (string name in (string[])["路过的人", "又一个人", "第三个人"])
        {
            // Whoever comes in the second of the look counts as seen.
            Wait(2);
            AskAs(AddPlayer(name), new HttpRequestHomelandInfo { targetId = MyID });
            Until($"{name} is listed", () => board.GetBelow<HomelandMessageItemTemplate>()!.m_Description.Value.Contains(name), 90);
        }

        Press("WishesTab");
        Wait(2);
        AskAs(AddPlayer("第四个人"), new HttpRequestHomelandInfo { targetId = MyID });
        // The visitor comes while the other tab is shown. Once the counter has risen the client
        // knows of the visit, so the list then gets a limit of 5 instead of 90.
        Until("the board knows of the fourth", static () => LocalPlayerDatabase.HomelandVisitor > 0, 90);
        Press("VisitorsTab");
        Until("the fourth is listed", () => board.GetBelow<HomelandMessageItemTemplate>()!.m_Description.Value.Contains("第四个人"), 5);
    }

    [Fact]
    public void A_stroll_leads_to_each_home_once_a_day()
    {
        uint guest = AddPlayer("bob");
        HashSet<uint> seen = [];
        // Only the number of people matters here: with n of them, n strolls must name n different
        // owners.
        foreach (uint _ in People.RoleIDs)
        {
            uint owner = AskAs(guest, new HttpRequestRandomHLRoleID()).roleID;
            Assert.True(seen.Add(owner), $"It led to {owner} again.");
            AskAs(guest, new HttpRequestHomelandInfo { targetId = owner });
        }
        Assert.NotEqual(0u, AskAs(guest, new HttpRequestRandomHLRoleID()).roleID);
    }

    [Fact]
    public void A_home_is_marked_as_new_when_something_in_it_has_changed()
    {
        uint host = AddPlayer("ann"), guest = AddPlayer("bob"), bot = People.RoleID(0);
        AskAs(host, new HttpRequestHomelandOpen());
        (string layout, string changed, string saved) = (Layout(), Change(bot), Change(host));
        for (int day = 0; day < Schedule.DaysAWeek; day++)
        {
            // The mark in the ranks may differ from its first value exactly when the layout does;
            // on the first pass both are still unchanged. The check after the loop makes sure that
            // the layout did change within the week.
            Assert.Equal(changed == Change(bot), layout == Layout());
            PassMidnight();
        }
        Assert.NotEqual(layout, Layout());
        Assert.Equal(saved, Change(host));
        AskAs(host, new HttpRequestSaveHomelandInfo());
        Assert.NotEqual(saved, Change(host));

        string Layout() => AskAs(guest, new HttpRequestHomelandInfo { targetId = bot }).compressData;

        string Change(uint owner) => Array.Find(AskAs(guest, new HttpRequestHomeLandRanks { rankType = (int)RankType.HOME_LAND_GLOBAL_RANK, endID = 999 }).infos,
            home => home.headInfo.roleID == owner)!.param1;
    }
}
