using Backend;
using GameMessages;

namespace Tests;

/// <summary>Two players on one server come to each other's homes.</summary>
public class HomeVisitTests : TeamTest
{
    [Fact]
    public void The_host_hears_who_came_and_swept_and_both_are_in_the_list_of_homes()
    {
        Other host = LogIn("ann"), guest = LogIn("bob");
        foreach (Other player in (Other[])[host, guest]) Ask(player, new HttpRequestHomelandOpen());
        // On some days nothing lies in a home.
        while (Homes.Junk(host.ID, Servers.World.Account(guest.ID)!).Length == 0) PassMidnight();
        HttpResponseHomelandInfo home = Ask(guest, new HttpRequestHomelandInfo { targetId = host.ID });
        Assert.DoesNotContain(Ask(host, new HttpRequestHLMessage { start = 0, end = 9 }).m_Info, message => IsSweep(message));
        Ask(guest, new HttpRequestSweep { targetId = host.ID, junkId = home.junkList[0] });
        Assert.Single(Ask(host, new HttpRequestHLMessage { start = 0, end = 9 }).m_Info, message => IsSweep(message));

        RankMsgInfo[] best = Ask(guest, new HttpRequestHomeLandRanks { rankType = (int)RankType.HOME_LAND_GLOBAL_RANK, startID = 0, endID = 999 }).infos;
        Assert.Equal([host.ID, guest.ID], best.SkipLast(1).Select(static home => home.headInfo.roleID).Intersect([host.ID, guest.ID]).Order());

        bool IsSweep(HomeLandMessageInfo message) => message.info.roleID == (int)guest.ID && message.type == (int)HomeLandMsgType.Clean;
    }
}
