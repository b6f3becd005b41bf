/*
 * Fills two books about a player's past from the account, its space, its moments and the world's
 * bouquets, and handles the thanks and the award that go with them. Older and Newer gather the
 * figures on each request. Newer also names up to three friends through Named, and Thank asks
 * Named again, so that thanks can go to the friend a slot holds at that moment. Thanks and the
 * award are marked in the event's run, from which both the books and States read what is done.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>The two books that tell a player's own history. They have one award between them.</summary>
sealed class Memories : WeeklyEvent
{
    /// <summary>
    /// c_Witness is an item that is also looked for among the player's titles. c_LongestThanks is a
    /// length in characters, c_ThanksFriendship an amount of friendship.
    /// </summary>
    const int c_Witness = 950016, c_LongestThanks = 40, c_ThanksFriendship = 10;
    const string c_Award = "award";

    // What the invented community has done together.
    const int c_Players = 1_280_000, c_BusiestDay = 96_000;
    const float c_RoundTheEarth = 3.6f;

    /// <summary>
    /// The hub is alerted during the week until the award is marked as taken.
    /// </summary>
    public override IEnumerable<ModuleState> States() =>
        World.Calendar.Runs(Anniversary.Week) && Run.Count(c_Award) == 0 ? [Anniversary.State(OpenModuleType.AniversaryHistory)] : [];

    /// <summary>Matches that a book can tell of.</summary>
    public override void AddSampleData()
    {
        for (int match = 0; match < 120; match++)
        {
            // The match's figures follow from this one number, by whole division where it divides.
            // A skill of 90 gives a length of 3100, 4200 eaten, 7 kills and 2100 destroyed; it
            // takes first place, being over 85, but not mvp, which needs over 92.
            int skill = People.Trait(Me.roleID, $"match {match}", 100);
            Me.Record(new()
            {
                length = 400 + 30 * skill, eat = 600 + 40 * skill, kill = skill / 12, destroyLength = skill / 12 * 300,
                lengthRank = skill > 85 ? 1 : 4, mvp = skill > 92, cups = [skill / 30],
            });
            // True for 0, 3, 6 and so on, which makes 40 of the 120 a team match as well.
            if (match % 3 == 0) Me.RecordTeamMatch(won: skill > 50, best: skill > 80);
            Me.CountPlay(300, 24);
        }
        Me.kingsSlain = 4;
    }

    /// <summary>
    /// alongDays runs from the midnight of the day the account was made and adds 1, so the first
    /// day counts and the hour of creation makes no difference.
    /// </summary>
    public HttpResponseAniversaryHistory Older(HttpRequestAniversaryHistory request)
    {
        HttpResponsePlayerInfo info = Me.info;
        var admirers = World.Bouquets.Senders(Me.roleID, thisWeek: false);
        List<Bouquet> given = World.State.bouquets.FindAll(bouquet => bouquet.from == Me.roleID);
        // One pair for each giver with the number of gifts: two gifts from one and one from
        // another give two pairs. The length is thus the count of givers, and Most finds the top
        // one.
        var givers = Me.space.gifts.CountBy(static gift => gift.giver).ToArray();
        return new()
        {
            canShare = true, shareState = Run.Count(c_Award), shareUrl = Sharing.Offer(World, Me).shareURL,
            data = new AniversaryHisData
            {
                totalUser = c_Players, totalLengthByEarth = c_RoundTheEarth, maxDau = c_BusiestDay, maxDauDate = Calendar.Week.beginDate,
                roleID = (int)Me.roleID, name = info.publicInfo.name, sex = info.publicInfo.sex, createTime = Me.created,
                alongDays = 1 + (Calendar.Midnight - UtcTimeStamp.GetDayBegin(Me.created)) / UtcTimeStamp.DAYSECOND,

                maxGrade = LocalResources.GetGradeInfo(info.bestGrade).Name,
                maxBattleRoyaleGrade = LocalResources.GetBRGradeInfo(Me.Param(PublicParamType.HistoryBattleRoyaleScores))?.name ?? "",
                maxLength = info.historyScore, allKill = info.killCount, continueKill = info.maxContinueKill, lifeGoldNum = info.goldNum,
                lifeBestTimes = info.bestOverall, lifeTeamBattleWinTimes = info.teamplayWinningTimes, teamPlayBestTimes = info.teamplayBestTimes,
                lifeKillNpcBossNum = Me.kingsSlain, singleBattleRoyaleWinTimes = Me.royaleAlone.wins, teamBattleRoyaleWinTimes = Me.royaleInTeam.wins,
                battleAppraiseType = info.killCount > Me.records[0].matches ? 1 : 0,

                bestFriend = Name(Closest.Key), visitCount = Me.space.visitCount,
                mostGiftFriend = Name(Most(givers).Key), receiveGiftFriendCount = givers.Length,
                receiveFlowerFriendCount = admirers.Length, receiveFlowerCount = info.flowerTotalNum,
                receiveFlowerFromOppositeSexCount = admirers.Count(admirer => World.Info(admirer.RoleID).publicInfo.sex != info.publicInfo.sex),
                sendFlowerCount = given.Sum(static bouquet => bouquet.total), sendTotalFriendCount = given.Count,
                socialAppraiseType = Reached(Me.Friends.Count(), 1, 10, 30),

                paySum = (int)Me.YuanPaid(from: 0), payAppraiseType = Reached(info.skinsOwned.Length, 5, 20, 40), skinCount = info.skinsOwned.Length,
                ornamentCount = info.pendants.Length, dressCount = info.ornaments.Length,
            },
        };
    }

    public HttpResponseAniversaryHistory4 Newer(HttpRequestAniversaryHistory4 request)
    {
        HttpResponsePlayerInfo info = Me.info;
        int all = Me.records[0].matches, alone = Me.royaleAlone.matches, together = Me.royaleInTeam.matches;
        // Plain matches are what remains of the total: of 120 with 40 in teams, 10 alone and 5
        // together, 65. The counts are kept separately, so Max stops the rest from going below 0.
        // The order matters, as resultType is the position of the largest, the first one on a tie.
        int[] modes = [Math.Max(0, all - Me.teamMatches - alone - together), Me.teamMatches, alone, together];
        // The patterns of titleID are tried from the top, so a player with 12 championships and a
        // streak of 15 gets 3, not 2.
        return new()
        {
            canShare = true, giftState = Run.Count(c_Award),
            data = new AniversaryHis4Data
            {
                city = info.publicInfo.ip, createTime = Me.created, gameNum = all, time = Me.secondsPlayed,
                singleGameNum = modes[0], teamGameNum = modes[1], singleBattleGameNum = alone, teamBattleGameNum = together,
                resultType = Array.IndexOf(modes, modes.Max()),

                // By the book's own lists of labels and titles.
                resultLabels = [0, 1, 2, 4], results = [$"{info.historyScore}", $"{info.maxContinueKill}", $"{info.championCount}", $"{Me.records[1].sum}"],
                titleID = info switch
                {
                    { championCount: >= 10 } => 3,
                    { maxContinueKill: >= 10 } => 2,
                    { historyScore: >= 5000 } => 1,
                    _ => 0,
                },

                meets = Me.playersMet, visits = Me.space.visitCount, fans = Me.fans.Count, friends = Me.Friends.Count(),
                careMeFriend = Friend(0), myCaredFriend = Friend(1), friend = Friend(2),
            },
        };
    }

    public void Thank(HttpRequestAniversaryThanks request)
    {
        World.Calendar.MustRun(nameof(HttpResponseSettings.AniversaryHistoryTime), Anniversary.Week);
        // The test for 0 is needed because an empty slot or unknown type gives a key of 0, which a
        // target of 0 would otherwise match.
        if (request.targetRoleID == 0 || Named(request.type).Key != request.targetRoleID) throw new Refusal("回忆里没有这位朋友，重新翻开看看吧");
        // A missing note passes, since comparing null with a number is false; 40 characters pass
        // and 41 don't.
        if (request.note?.Length > c_LongestThanks) throw new Refusal(Problem.Unreadable);
        // Marked by slot and not by person, so a friend who fills two slots can be thanked in
        // both. Friend reads the same key for thankSt.
        Run.Once($"thanks {request.type}");
        World.Befriend(request.targetRoleID, Kindness.Thanks, c_ThanksFriendship);
        // Without an account for the target no letter is written, though the friendship above has
        // been added.
        World.Account(request.targetRoleID)?.Write("周年感谢", StringUtility.AsText($"{Me.info.publicInfo.name}：{Profiles.Clean(request.note ?? "")}"));
    }

    public HttpResponseReceiveAniversaryHisShareAward Receive(HttpRequestReceiveAniversaryHisShareAward request)
    {
        World.Calendar.MustRun(nameof(HttpResponseSettings.AniversaryHistoryTime), Anniversary.Week);
        // Comes before the grant, so that a refusal here gives nothing out. Either book's award
        // uses this one mark.
        Run.Once(c_Award);
        ItemInfo[] award = [Luck.Item(BirthdayBoard.Ticket, 3), Luck.Item(Account.Gold, 500)];
        // The title is added just for a player who doesn't hold it yet; the tickets and gold are
        // given in both cases.
        return new() { items = Me.Grant(Array.Exists(Me.info.titles, static title => title.id == c_Witness) ? award : [.. award, Luck.Item(c_Witness)]) };
    }

    /// <summary>
    /// Friendship may also be recorded with people who aren't friends, so they are filtered out
    /// first.
    /// </summary>
    KeyValuePair<uint, int> Closest => Most(Me.friendship.Where(each => Me.Friends.Contains(each.Key)));

    /// <summary>
    /// Equal values keep their order, so the first wins. An empty sequence gives a key of 0, which
    /// Name, Thank and Friend take as nobody.
    /// </summary>
    static KeyValuePair<uint, int> Most(IEnumerable<KeyValuePair<uint, int>> counts) => counts.OrderByDescending(static each => each.Value).FirstOrDefault();
    /// <summary>
    /// Counts the steps reached, a step's own value included: 12 friends against 1, 10 and 30 give
    /// 2.
    /// </summary>
    static int Reached(int value, params int[] steps) => steps.Count(step => value >= step);
    string Name(uint roleID) => roleID == 0 ? "" : World.Info(roleID).publicInfo.name;

    /// <summary>Who came to the player's space most often, whom the player did most for, and the closest friend; each with a number.</summary>
    KeyValuePair<uint, int> Named(int type) => type switch
    {
        0 => Most(Me.space.visits.CountBy(static visit => visit.roleID)),
        1 => Most(Me.moments.Where(moment => moment.action.playerID == (int)Me.roleID && moment.action.id != (int)Kindness.Thanks)
            .GroupBy(static moment => moment.with, static moment => moment.action.id == (int)Kindness.Match ? moment.action.count : 1)
            .Select(static friend => KeyValuePair.Create(friend.Key, friend.Sum()))),
        2 => Closest,
        _ => default,
    };

    /// <summary>
    /// The value means something else for each slot: visits, things done for the friend, or
    /// friendship. In the second a match moment adds its own count and others 1, while thanks are
    /// left out, so that thanking doesn't change who is named. A slot without a friend is sent
    /// empty.
    /// </summary>
    AniversaryFriendInfo Friend(int type) => Named(type) is { Key: not 0 } named
        ? new() { headInfo = World.Head(named.Key), value = named.Value, thankSt = Run.Count($"thanks {type}") } : new();
}
