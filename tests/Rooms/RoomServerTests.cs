/*
 * Drives the server's team rooms, the matching and the start of a match through the links of
 * players without screens. The constructor seats Ann as leader and Bob as her mate, so a test
 * begins with a room of two. Say sends a record over a player's room link and lets time pass; the
 * tests then read what that link has heard, ask over the web with Ask, or look into Servers.World
 * directly. Matching and the match use links of their own, apart from the room's.
 */
using Backend;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Two players without screens share a team's room over its sockets.</summary>
public class RoomServerTests : TeamTest
{
    readonly Other m_Bob;
    /// <summary>
    /// Not readonly, since the test of leaving a match logs Ann in anew.
    /// </summary>
    Other m_Ann;
    readonly int m_Team;

    public RoomServerTests()
    {
        (m_Ann, m_Bob) = (LogIn("ann"), LogIn("bob"));
        m_Team = OpenRoom(m_Ann);
        Ask(m_Ann, new HttpRequestInviteFriends { teamID = m_Team, roleIDs = [m_Bob.ID] });
        Accept(m_Bob);
    }

    void Say(Other player, LightNet.CmdOrRpc record)
    {
        player.Link.Send(record);
        Wait(.3);
    }

    [Fact]
    public void They_talk_start_and_are_matched_into_one_team()
    {
        Say(m_Bob, new CmdTeamForward { buff = "你好" });
        Assert.All([m_Ann, m_Bob], player =>
            Assert.Equal((m_Bob.ID, "你好"), player.Link.Heard<RpcTeamForward>().Select(static line => (line.fromRoleID, line.buff)).Single()));

        Say(m_Ann, new CmdTeamStartGame());
        Assert.Equal(2, m_Bob.Link.Heard<RpcTeamStartGame>().Single().teamNum);
        // A stranger comes between them, and must not part them.
        BareLink[] links = [BeginMatching(m_Ann, m_Team), BeginMatching(LogIn("cid"), 0), BeginMatching(m_Bob, m_Team)];
        Until("the match is found", () => links.All(static link => link.Heard<RpcTeamMatchResult>().Any()), 5);
        // Each link has exactly one result, with ret 0, and the last count it heard is 15, though
        // the three came as a team of two and a stranger.
        Assert.All(links, static link => Assert.Equal((0, 15), (link.Heard<RpcTeamMatchResult>().Single().ret, link.Heard<RpcTeamMatchInfo>().Last().matched)));

        HttpResponseStartGame[] starts = Array.ConvertAll([m_Ann, m_Bob], player =>
            Ask(player, new HttpRequestStartGame { playMode = (int)GamePlayMode.TEAM }));
        // Both asked for the start separately, so the same room and team number show that they
        // stayed together in spite of Cid, who queued between them.
        Assert.Equal((starts[0].areaIP.room, starts[0].teamOrderID), (starts[1].areaIP.room, starts[1].teamOrderID));
        Assert.Contains(starts[0].teamMembers, mate => mate.roleID == m_Bob.ID);
        Assert.True(Ask(m_Ann, new HttpRequestTeamRoomServer()).existGame);
    }

    [Fact]
    public void Only_the_leader_kicks_and_starts_and_only_when_all_are_ready()
    {
        Say(m_Bob, new CmdTeamKick { roleID = m_Ann.ID });
        Say(m_Bob, new CmdTeamStartGame());
        Assert.Equal([(int)Problem.OnlyTheLeader, (int)Problem.OnlyTheLeader], m_Bob.Link.Heard<RpcTeamError>().Select(static error => error.errorState));

        // State 0 makes Bob not ready, which holds back even the leader's start.
        Say(m_Bob, new CmdTeamSubmitSummarizingState { State = 0 });
        Say(m_Ann, new CmdTeamStartGame());
        Assert.Equal((int)Problem.MatesNotReady, m_Ann.Link.Heard<RpcTeamError>().Single().errorState);
        Assert.Empty(m_Ann.Link.Heard<RpcTeamStartGame>());

        // The key is taken while Bob still has his seat. After the kick he shows this once valid
        // key, and the error must be the only record on his new link.
        string key = Servers.World.Rooms.Find(m_Team)!.KeyFor(m_Bob.ID);
        Say(m_Ann, new CmdTeamKick { roleID = m_Bob.ID });
        Assert.Equal([m_Ann.ID, 0, 0, 0, 0], TeamOf(m_Bob).roleID);
        Enter(m_Bob, m_Team, key);
        Assert.IsType<RpcTeamError>(Assert.Single(m_Bob.Link.Records));
    }

    [Fact]
    public void Who_restarted_during_a_match_finds_the_team_in_its_room()
    {
        Say(m_Ann, new CmdTeamStartGame());
        m_Bob.Link.Disconnect();
        // A minute without a link must not cost Bob the seat of a team that has started: OpenRoom
        // has to give him the old room's number instead of a new one.
        Wait(60);
        Assert.Equal(m_Team, OpenRoom(m_Bob));
        Assert.Equal([m_Ann.ID, m_Bob.ID, 0, 0, 0], TeamOf(m_Ann).roleID);
    }

    [Fact]
    public void A_team_that_comes_back_from_its_last_small_match_has_room_for_a_large_one()
    {
        // The grade decides the number of seats: Gates.Teams gives three, Gates.LargeTeams five.
        // It is raised while Bob's room exists, and coming back with CmdTeamReEnter makes that
        // same room grow.
        foreach (Other player in (Other[])[m_Ann, m_Bob]) Servers.World.Account(player.ID)!.info.publicInfo.grade = Gates.Teams;
        int team = OpenRoom(m_Bob);
        Assert.Equal([m_Bob.ID, 0, 0], TeamOf(m_Bob).roleID);
        Servers.World.Account(m_Bob.ID)!.info.publicInfo.grade = Gates.LargeTeams;
        m_Bob.Link = Connect(new CmdTeamReEnter { teamID = team, roleID = m_Bob.ID, authKey = Servers.World.Rooms.Find(team)!.KeyFor(m_Bob.ID) });
        Assert.Equal([m_Bob.ID, 0, 0, 0, 0], TeamOf(m_Bob).roleID);
    }

    [Theory]
    [InlineData("goes home", true)]
    [InlineData("restarts", false)]
    [InlineData("plays on", false)]
    public void Only_who_leaves_a_match_for_home_loses_the_seat_before_its_end(string how, bool loses)
    {
        Say(m_Ann, new CmdTeamStartGame());
        BareLink[] matching = [BeginMatching(m_Ann, m_Team), BeginMatching(m_Bob, m_Team)];
        Until("the match is found", () => matching.All(static link => link.Heard<RpcTeamMatchResult>().Any()), 15);
        foreach (Other player in (Other[])[m_Ann, m_Bob]) player.Link.Disconnect();
        HttpResponseStartGame start = Ask(m_Ann, new HttpRequestStartGame { playMode = (int)GamePlayMode.TEAM });
        BareLink match = Connect(new CmdLogin { gameAuthKey = start.gameAuthKey, room = start.areaIP.room });
        match.Send(new CmdSceneLoadComplete());
        Wait(3);
        match.Send(new CmdPing());
        Wait(.3);

        if (how != "plays on") match.Disconnect();
        if (how == "restarts") m_Ann = LogIn("ann");
        // leavesMatch is true only for "goes home". The other two cases ask for the same page
        // without giving up the match, so Ann must keep the lead.
        Ask(m_Ann, new HttpRequestPlayerInfo { requestRoleID = m_Ann.ID, leavesMatch = how == "goes home" });
        Enter(m_Bob, m_Team, Servers.World.Rooms.Find(m_Team)!.KeyFor(m_Bob.ID));
        // The lead is looked at twice: after about 15 seconds it is still Ann's in all three
        // cases, and after 25 only "goes home" has passed it to Bob. "plays on" sends a ping each
        // second, so the match keeps hearing from her.
        for (int second = 0; second < 25; second++)
        {
            if (how == "plays on") match.Send(new CmdPing());
            // Nobody has lost anything while they may be on their way.
            if (second == 15) Assert.Equal(m_Ann.ID, TeamOf(m_Bob).leaderRoleID);
            Wait(1);
        }
        Assert.Equal(loses ? m_Bob.ID : m_Ann.ID, TeamOf(m_Bob).leaderRoleID);
    }

    [Fact]
    public void Who_would_never_see_an_invitation_or_find_a_seat_is_not_invited()
    {
        (Other cid, Other dan) = (LogIn("cid"), LogIn("dan"));
        int team = OpenRoom(cid);
        Ask(dan, new HttpRequestRefuseInvitation());
        // Bob already sits with a mate in Ann's team, and Dan has refused invitations, so both
        // requests fail.
        foreach (Other guest in (Other[])[m_Bob, dan])
            Assert.Throws<Refusal>(() => Ask(cid, new HttpRequestInviteFriends { teamID = team, roleIDs = [guest.ID] }));
        // Cid is alone in a team, and may still join another.
        Ask(m_Ann, new HttpRequestInviteFriends { teamID = m_Team, roleIDs = [cid.ID] });
        Accept(cid);
        Assert.Equal(3, TeamOf(m_Ann).roleID.Count(static id => id != 0));

        Other eve = LogIn("eve");
        // Ann, Bob and Cid hold three of the five seats; two more people fill the room, and
        // nothing is left for Eve.
        foreach (uint person in People.RoleIDs.Take(2)) Servers.World.Rooms.Find(m_Team)!.Sit(person);
        Assert.Throws<Refusal>(() => Ask(m_Ann, new HttpRequestInviteFriends { teamID = m_Team, roleIDs = [eve.ID] }));
    }

    [Theory]
    [InlineData("exits")]
    [InlineData("vanishes")]
    public void The_lead_passes_on_and_the_room_ends_with_its_last_player(string how)
    {
        if (how == "exits") m_Ann.Link.Send(new CmdTeamExit());
        else m_Ann.Link.Disconnect();
        // An exit is known at once, so one second is enough; a lost link has up to 11 seconds
        // before the lead must have passed.
        Until("Bob leads", () => TeamOf(m_Bob).leaderRoleID == m_Bob.ID, how == "exits" ? 1 : 11);
        // Bob keeps the second seat: the first becomes 0 and nobody moves up, while info lists
        // only the one who is left.
        Assert.Equal([0, m_Bob.ID, 0, 0, 0], TeamOf(m_Bob).roleID);
        Assert.Single(TeamOf(m_Bob).info);

        Say(m_Bob, new CmdTeamExit());
        Assert.Empty(Servers.World.Rooms.All);
    }

    /// <summary>Rooms, matchings and matches tell only the number of a reason.</summary>
    [Fact]
    public void Each_reason_is_told_in_words()
    {
        // These bring their own, over the web alone.
        Problem[] worded = [Problem.WrongPassword, Problem.WrongCode, Problem.PhoneTaken, Problem.NameInUse, Problem.LoginKeyExpired, Problem.Explained];
        Assert.DoesNotContain(Enum.GetValues<Problem>().Except(worded), static problem => ErrorInfo.TextOf((int)problem) == Localization.ErrorUnknown);
    }

    [Theory]
    [InlineData("another's key", Problem.NoSuchRoom)]
    [InlineData("full", Problem.RoomFull)]
    [InlineData("playing", Problem.RoomInMatch)]
    public void Who_cannot_come_in_is_told_why(string trouble, Problem problem)
    {
        Other cid = LogIn("cid");
        Ask(m_Ann, new HttpRequestInviteFriends { teamID = m_Team, roleIDs = [cid.ID] });
        Room room = Servers.World.Rooms.Find(m_Team)!;
        // With Ann and Bob seated, three more make five. Cid has an invitation and a key, but no
        // seat is held for an invited guest.
        if (trouble == "full") foreach (uint person in People.RoleIDs.Take(3)) room.Sit(person);
        if (trouble == "playing") Say(m_Ann, new CmdTeamStartGame());

        // Only the first case shows Bob's key under Cid's ID; it is answered as if there were no
        // such room.
        Enter(cid, m_Team, room.KeyFor(trouble == "another's key" ? m_Bob.ID : cid.ID));
        Assert.Equal((int)problem, Assert.IsType<RpcTeamError>(Assert.Single(cid.Link.Records)).errorState);
        Assert.Null(room.Find(cid.ID));
    }

    [Theory]
    [InlineData("cancels", TeamMatchResult.Cancelled)]
    [InlineData("hangs up", TeamMatchResult.Left)]
    [InlineData("never comes", TeamMatchResult.Left)]
    public void One_who_drops_out_of_the_matching_takes_the_team_along(string how, TeamMatchResult result)
    {
        Say(m_Ann, new CmdTeamStartGame());
        BareLink ann = BeginMatching(m_Ann, m_Team);
        if (how == "cancels") BeginMatching(m_Bob, m_Team).Send(new CmdTeamMatchCancel());
        if (how == "hangs up") BeginMatching(m_Bob, m_Team).Disconnect();

        // In "never comes" nothing is sent for Bob, so the server itself has to give up waiting
        // for him; the 11 seconds leave time for that.
        Until("Ann hears of it", () => ann.Heard<RpcTeamMatchResult>().Any(), 11);
        Assert.Equal(((int)result, m_Bob.ID), ann.Heard<RpcTeamMatchResult>().Select(static news => (news.ret, news.roleID)).Single());
        Assert.Null(Servers.World.MatchServer.Queue.Of(m_Ann.ID));
    }

    [Fact]
    public void A_stranger_cannot_match_with_the_team()
    {
        Say(m_Ann, new CmdTeamStartGame());
        Assert.Equal((int)Problem.MatchingOver, Assert.IsType<RpcError>(Assert.Single(BeginMatching(LogIn("cid"), m_Team).Records)).errorState);
        BareLink forged = Connect(new CmdTeamMatchStart { roleID = m_Bob.ID, teamID = m_Team, authKey = "" });
        Assert.Equal((int)Problem.LoginExpired, Assert.IsType<RpcError>(Assert.Single(forged.Records)).errorState);
    }
}
