/*
 * Checks what players do to each other: following, flowers, chat, trees, camps, rankings and
 * presence, between real accounts and invented people. A second login gives another account, and
 * setting LoginInfo decides which of them the next requests speak for. Where no request leads to
 * the state that is needed, the world is changed directly inside Change. Time passes only by
 * setting Date, on which the merging of deeds, presence and the weekly award depend.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

public partial class BackendTests
{
    [Fact]
    public void Two_players_become_friends_and_part_again()
    {
        // Logging the other in does not yet make them the speaker; requests go on as the first
        // player until LoginInfo is set.
        HttpResponseLogin one = LocalPlayerDatabase.LoginInfo!, other = Ask(new HttpRequestLogin { openID = "other" });
        Assert.Equal([other.roleID], Ask(new HttpRequestSearchAccount { searchAccountName = other.accountName }).roleID);
        // One follow is not a friendship. The answer turns true only when the other follows back
        // below.
        Assert.False(Ask(new HttpRequestFollow { followRoleID = other.roleID }).friend);
        Ask(new HttpRequestSendFlower { receiverRoleID = other.roleID, count = 3 });

        LocalPlayerDatabase.LoginInfo = other;
        Assert.Equal((1, 3), (State(ModuleType.FANS), State(ModuleType.FLOWERS)));
        Assert.True(Ask(new HttpRequestFollow { followRoleID = one.roleID }).friend);
        Assert.Equal([3], Ask(new HttpRequestFlowerDetails { startID = 1, endID = 5 }).flowerNum);
        // The newest deed comes first, and each names who did it: the follow back, then the
        // flowers, then the first follow.
        Assert.Equal([(Kindness.Follow, other.roleID), (Kindness.Flower, one.roleID), (Kindness.Follow, one.roleID)],
            Ask(new HttpRequestInteractiveList { targetID = one.roleID, end = 9 }).actions.Select(static action =>
                ((Kindness)action.id, (uint)action.playerID)));
        Ask(new HttpRequestInviteFriends { roleIDs = [one.roleID] });
        Ask(new HttpRequestCP { targetID = one.roleID });

        LocalPlayerDatabase.LoginInfo = one;
        // The name holds markup on purpose: it goes into the letter about the parting, which must
        // not contain the bracket.
        Ask(new HttpRequestResetAccountName { newAccountName = "<size=500>" });
        Assert.Equal(other.roleID, Ask(new HttpRequestFollowList()).CPID);
        Assert.Equal(other.roleID, Assert.Single(Ask(new HttpRequestBeInvitedStatus()).inviters).roleID);
        // The invitation is handed out once; the call before has used it up.
        Assert.Empty(Ask(new HttpRequestBeInvitedStatus()).inviters);
        // Taking back the follow also ends the couple, so the other gets a letter and has no CPID
        // afterwards.
        Ask(new HttpRequestCancelFollow { followRoleID = other.roleID });
        Assert.Contains(m_Server.World.Account(other.roleID)!.mails, static letter => letter.title == "解除情侣" && !letter.content.Contains('<'));

        LocalPlayerDatabase.LoginInfo = other;
        // The other still follows but is no longer followed back, so the first player moves from
        // the friends to this list.
        HttpResponseFollowDetails follows = Ask(new HttpRequestFollowDetails { followType = (int)FollowType.FOLLOWNOTFRIEND, startID = 1, endID = 10 });
        Assert.Equal((one.roleID, (int)OnlineStatus.ONLINE), (Assert.Single(follows.roleID), follows.status[0]));
        Assert.Equal((0, 0), (Ask(new HttpRequestRelationCount()).fansNum, (int)Ask(new HttpRequestFollowList()).CPID));
    }

    [Fact]
    public void An_evening_of_matches_with_a_friend_is_one_line_of_the_friendship()
    {
        uint friend = People.RoleID(0);
        m_Server.World.Change(() =>
        {
            Me.Remember(friend, Me.roleID, Kindness.Flower, value: 1, count: 1);
            for (int i = 0; i < 400; i++) Me.Remember(friend, Me.roleID, Kindness.Match, value: 2, count: 1);
            return true;
        });
        // 400 matches of value 2 fall into one line with count 400 and value 800. The flower has a
        // line of its own and comes after it, being older.
        Assert.Equal([(Kindness.Match, 400, 800), (Kindness.Flower, 1, 1)],
            Me.MomentsWith(friend).Select(static deed => ((Kindness)deed.id, deed.count, deed.value)));
    }

    [Fact]
    public void Evenings_with_many_friends_push_no_gift_out_of_the_friendship()
    {
        // Fifty friends on ten evenings make 500 lines of matches, more than the 300 that are
        // kept. The flower is the oldest deed and must stay all the same, so matches have to give
        // way first.
        uint[] friends = [.. People.RoleIDs.Take(50)];
        for (int evening = 0; evening < 10; evening++)
        {
            m_Server.World.Change(() =>
            {
                if (evening == 0) Me.Remember(friends[0], Me.roleID, Kindness.Flower, value: 1, count: 1);
                foreach (uint friend in friends) Me.Remember(friend, Me.roleID, Kindness.Match, value: 2, count: 1);
                return true;
            });
            // The next day begins, as matches with one friend on the same evening would be merged
            // into one line.
            Date = Clock.Utc().AddDays(1);
        }
        Assert.Equal([Kindness.Match, Kindness.Flower], Me.MomentsWith(friends[0]).Select(static deed => (Kindness)deed.id).Distinct());
        Assert.Equal(300, Me.moments.Count);
    }

    [Fact]
    public void An_invented_player_has_one_fan_more_until_the_player_unfollows()
    {
        uint idol = People.RoleID(0);
        int before = Fans();
        // Sent twice to show that a repeated follow adds no second fan; the same holds for taking
        // it back below.
        for (int i = 0; i < 2; i++) Ask(new HttpRequestFollow { followRoleID = idol });
        Assert.Equal(before + 1, Fans());
        Restart();
        Assert.Equal(before + 1, Fans());
        for (int i = 0; i < 2; i++) Ask(new HttpRequestCancelFollow { followRoleID = idol });
        Assert.Equal(before, Fans());

        int Fans() => Ask(new HttpRequestRelationCount { requestRoleID = idol }).fansNum;
    }

    [Fact]
    public void Nobody_is_met_in_a_match_who_is_offline()
    {
        World world = m_Server.World;
        // Everybody in the opened match is looked at, not only the first few, for one person
        // offline would be enough to give the invention away.
        uint[] met =
            [.. world.Change(() => world.MatchServer.Queue.Open(MatchServer.Mode(GamePlayMode.SINGLE), LocalPlayerDatabase.LoginInfo!.roleID)).Everybody];
        Assert.NotEmpty(met);
        Assert.All(met, static person => Assert.NotEqual(OnlineStatus.OFFLINE, People.Status(person)));
    }

    [Fact]
    public void The_bell_rings_for_who_comes_and_not_for_who_is_there()
    {
        uint[] there = [.. People.Active.Where(static person => People.Status(person) == OnlineStatus.ONLINE).Take(2)];
        // This person is online when the player subscribes, so there is nothing to announce.
        Ask(new HttpRequestFollow { followRoleID = there[0] });
        Ask(new HttpRequestSubscribe { targetID = there[0] });
        Assert.Empty(News());
        // Setting the list directly passes by the request, so the second person, though online
        // too, counts as one who has just come.
        m_Server.World.Change(() => m_Server.World.Me.subscribed = [there[1]]);
        Assert.Equal((int)there[1], Assert.Single(News()).Status);

        // Keep has to run before the states are read, and both happen in one change of the world.
        ModuleState[] News() => m_Server.World.Change<ModuleState[]>(() =>
        {
            m_Server.World.Company.Keep();
            return [.. m_Server.World.Company.States()];
        });
    }

    /// <summary>A public channel has 12 speakers, and many guilds have 10.</summary>
    [Theory]
    [InlineData(false, 12)]
    [InlineData(true, 10)]
    public void A_subject_that_comes_round_again_has_other_speakers(bool inGuild, int count)
    {
        uint[] speakers = [.. People.RoleIDs.Take(count)];
        int subjects = inGuild ? 36 : 48;
        // Numbers that differ by the count of subjects share a subject: in the public channel 0,
        // 48, 96, 144 and 192 all begin subject 0. Five rounds with the same first speaker
        // anywhere would leave fewer than five distinct pairs.
        var begins = Enumerable.Range(0, 5 * subjects).Select(number => (Subject: number % subjects,
            SmallTalk.Subject(inGuild, number, speakers, m_Server.World.People).First().RoleID));
        Assert.All(begins.GroupBy(static line => line.Subject), static rounds => Assert.Equal(5, rounds.Distinct().Count()));
    }

    [Fact]
    public void People_tell_of_another_new_skin_from_week_to_week()
    {
        HashSet<int> told = [];
        for (int week = 0; week < 4; week++)
        {
            Date = new DateTime(2027, 1, 1, 12, 0, 0, DateTimeKind.Utc).AddDays(7 * week);
            // The same person is asked each week, so only the date can make the answer differ.
            told.Add(People.NewestSkin(m_Server.World.People[People.RoleID(0)]));
        }
        Assert.Equal(4, told.Count);
    }

    [Fact]
    public void A_real_friend_waters_the_tree_that_its_owner_planted()
    {
        Restart(new Scenario { Event = "WishingTree", Player = PlayerKind.Beginner });
        HttpResponseLogin owner = LocalPlayerDatabase.LoginInfo!, friend = Ask(new HttpRequestLogin { openID = "friend" });
        Ask(new HttpRequestFollow { followRoleID = friend.roleID });
        Ask(new HttpRequestWishingTreePlant());

        LocalPlayerDatabase.LoginInfo = friend;
        // Both follow each other now; the follow above alone would not make them friends.
        Ask(new HttpRequestFollow { followRoleID = owner.roleID });
        Assert.Equal([true, false, false], Garden().Select(static tree => tree.plantTime > 0));
        // The first watering succeeds with 0, and the second by the same friend is refused with 2,
        // so the tree gains only once.
        Assert.Equal([0, 2], Enumerable.Range(0, 2).Select(_ => Ask(new HttpRequestWishingTreeHelp { playerRoleID = owner.roleID }).ret));
        WishingTree watered = Garden()[0];

        LocalPlayerDatabase.LoginInfo = owner;
        // Owner and friend must read the same stored tree: its first output plus one help, not
        // two.
        Assert.Equal((WishingTreeItem.FirstOutput + WishingTreeItem.HelpOutput, watered.output), (Garden()[0].output, Garden()[0].output));
        Assert.Equal(friend.roleID, Assert.Single(Ask(new HttpRequestWishingTreeNews()).wishingTreeNews).roleID);

        // The garden asked for is the owner's, whoever is logged in, which lets both sides be
        // compared.
        WishingTree[] Garden() => Ask(new HttpRequestWishingTreePublicInfo { playerRoleID = owner.roleID }).wishingTrees;
    }

    [Fact]
    public void Friends_read_the_same_totals_of_the_camps()
    {
        Restart(new Scenario { Event = "CampAgainst:1" });
        HttpResponseCampAgainstActivity2 before = Ask(new HttpRequestCampAgainstActivitiy2());
        LogIn("friend");
        Ask(new HttpRequestCampChargeEnergy { count = 1 });
        HttpResponseCampAgainstActivity2 friends = Ask(new HttpRequestCampAgainstActivitiy2());
        // The friend's charge is the only change between the two readings, so the total grows by
        // exactly what the friend gave.
        Assert.Equal(before.redEnergy + friends.myContribute, friends.redEnergy);
        LogIn();
        HttpResponseCampAgainstActivity2 own = Ask(new HttpRequestCampAgainstActivitiy2());
        // The first player is logged in again and must see the friend's totals and ranks, not
        // figures made up for each player apart.
        Assert.Equal((friends.redEnergy, friends.blueEnergy), (own.redEnergy, own.blueEnergy));
        Assert.Equal(friends.redRanks.Select(static rank => rank.roleID), own.redRanks.Select(static rank => rank.roleID));
    }

    [Fact]
    public void Friends_stand_in_one_ranking_of_the_competition()
    {
        Restart(new Scenario { Event = "OfficialCompetition" });
        uint[] players = [LocalDataCenter.MyRoleID, Ask(new HttpRequestLogin { openID = "friend" }).roleID];
        int edition = m_Server.World.Change(() => m_Server.World.Competition.Running!.Number);
        // The points grow with the role's number, so the friend, whose account is the newer one,
        // leads. The edition must be the running one for the matches to count.
        foreach (uint player in players)
            m_Server.World.Change(() => m_Server.World.Account(player)!.competitionMatches = [new() { edition = edition, points = 10000 + (int)player }]);
        // The player who asks stands in second place and is given once more in the last row.
        Assert.Equal([players[1], players[0], players[0]],
            Ask(new HttpRequestNewRanks { rankType = (int)RankType.OFFICIAL_COMPETITION, endID = 1 }).infos.Select(static row => row.headInfo.roleID));
    }

    [Theory]
    [InlineData(3, false)]
    [InlineData(33, true)]
    public void Only_who_may_enter_the_competition_is_called_to_it(int grade, bool called)
    {
        Restart(new Scenario { Event = "OfficialCompetition" });
        m_Server.World.Change(() => Me.info.bestGrade = grade);
        // Grade 3 is too low for the competition and grade 33 is enough; the first words of the
        // marquee tell whether the call was made.
        Assert.Equal(called, Ask(new HttpRequestMarquee { marqueeIDs = [1] }).marquees[0].content.StartsWith("官方赛事", StringComparison.Ordinal));
    }

    [Fact]
    public void Who_reads_the_results_of_a_match_is_there_until_nothing_is_heard()
    {
        const int Match = 300, Heartbeat = 30, Silence = 60;
        uint me = LocalDataCenter.MyRoleID;
        Ask(new HttpRequestBeInvitedStatus());
        // The match lasts 300 seconds without any request, far more than the 60 of silence that
        // make a player offline.
        Date = Clock.Utc().AddSeconds(Match);
        m_Server.World.Change(() =>
        {
            m_Server.World.Me = m_Server.World.Account(me)!;
            m_Server.World.Company.Meet([]);
            return me;
        });
        // Four heartbeats cover 120 seconds, twice the silence allowed, so the player is online by
        // them and not by what was noted when the match ended.
        for (int i = 0; i < 4; i++)
        {
            Date = Clock.Utc().AddSeconds(Heartbeat);
            Ask(new HttpRequestHeartbeat());
        }
        Assert.Equal(OnlineStatus.ONLINE, m_Server.World.Presence.Status(me));
        Date = Clock.Utc().AddSeconds(Silence);
        Assert.Equal(OnlineStatus.OFFLINE, m_Server.World.Presence.Status(me));
    }

    [Fact]
    public void The_senders_of_flowers_add_up_to_what_a_player_has()
    {
        uint star = People.RoleID(0);
        Ask(new HttpRequestSendFlower { receiverRoleID = star, count = 2 });
        HttpResponsePlayerInfo info = Ask(new HttpRequestPlayerInfo { requestRoleID = star });
        // The range must reach past the last sender, or the sums would fall short of the totals.
        int[] all = Ask(new HttpRequestFlowerDetails { requestRoleID = star, startID = 1, endID = 100 }).flowerNum;
        Assert.Equal((info.flowerSenderNum, info.flowerTotalNum), (all.Length, all.Sum()));
    }

    [Fact]
    public void The_best_giver_gets_one_letter_for_the_week()
    {
        const int Week = 7 * UtcTimeStamp.DAYSECOND;
        Ask(new HttpRequestModuleStatus());
        Account me = m_Server.World.Change(() => m_Server.World.Account(LocalDataCenter.MyRoleID)!);
        // The last awarded week is set back by one, so that a week is due. The gifts are then
        // entered under that very week, so this line has to come first.
        me.awardedWeek -= Week;
        me.givenByWeek[me.awardedWeek] = 1_000_000;
        Ask(new HttpRequestModuleStatus());
        // Asked a second time because the award is looked for with the status; the letter must not
        // come again.
        Ask(new HttpRequestModuleStatus());
        MailInfo letter = Assert.Single(me.mails, static mail => mail.title.Contains("周榜", StringComparison.Ordinal));
        Assert.Equal(LocalResources.WeekAwardUITable[0].LeftAwardId, letter.items[0].itemID);

        // The next week begins anew for everybody.
        (me.info.totalGiftValue, me.awardedWeek) = (1_000_000, me.awardedWeek - Week);
        Ask(new HttpRequestModuleStatus());
        // The award is due once more, yet no second letter comes: a great total over all time is
        // not enough, and the week already paid is not paid again.
        Assert.Single(me.mails, static mail => mail.title.Contains("周榜", StringComparison.Ordinal));
    }
}
