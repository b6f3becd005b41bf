/*
 * Starts the game's server inside the test process, asks it over HTTP as a client would, and
 * checks the answers, the stored state and the files. The constructor starts m_Server on the
 * test's data folder and logs in as "test"; Restart replaces the server on the same folder, which
 * shows what was really saved. A request runs from Ask through AskText, which signs and packs it,
 * to Post, and comes back as JSON. Who is asking depends on LocalPlayerDatabase.LoginInfo, shared
 * by all of these and set by LogIn. Where a state is tedious to reach by requests, tests set it
 * through m_Server.World.Change, and they move time by assigning Date.
 */
using System.Net;
using System.Reflection;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Backend;
using Engine;
using Game;
using GameMessages;
using LightNet;

namespace Tests;

/// <summary>The servers in miniature, asked over real sockets.</summary>
public partial class BackendTests : GameTest
{
    readonly HttpClient m_Client = new();
    /// <summary>
    /// Not readonly, because tests stop it and put another in its place. Objects taken from its
    /// World belong to the old server after that, so they have to be fetched again.
    /// </summary>
    BackendServer m_Server;

    /// <summary>
    /// xUnit creates an instance for each test case, so each one begins with a server of its own
    /// and a player already logged in.
    /// </summary>
    public BackendTests()
    {
        m_Server = BackendServer.Start(Files.Data);
        LogIn();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Every_request_is_answered_without_nulls(bool showcase)
    {
        Restart(showcase);
        Type[] requests = [.. typeof(HttpRequestLogin).Assembly.GetTypes().Where(IsRequest)];
        // Without this, a filter that finds nothing would let the loop below pass without having
        // asked anything.
        Assert.NotEmpty(requests);
        foreach (Type type in requests.Where(type => type != typeof(HttpRequestBatching)))
        {
            string text = AskText(Activator.CreateInstance(type)!);
            // The type is known only at run time, so the generic Ask cannot be used; AnswerOf
            // finds the record type to read instead.
            HttpResponseBase? record = (HttpResponseBase?)Json.Read(text, AnswerOf(type)!);
            Assert.True(record != null, $"{type.Name}: {text}");
            // Without any field filled, some can only be refused.
            if (record.errorCode != 0) continue;
            // Looks at the fields of the answer itself and not into nested records.
            foreach (FieldInfo field in MemberMap.Of(record.GetType()).Fields)
                Assert.True(field.GetValue(record) != null, $"{record.GetType().Name}.{field.Name}");
        }
    }

    [Fact]
    public void What_was_won_is_there_after_a_restart()
    {
        HttpResponsePlayerInfo before = Ask(new HttpRequestPlayerInfo());
        HttpRequestSingleGameRewards match = new() { lengthRank = 1, cups = [3, 3, 2, 1], kill = 12, length = 900, eat = 400, gameOverID = 7, mvp = true };
        HttpResponseGameRewards rewards = Ask(match);
        // The same gameOverID sent again has to bring back the same chest and not a second one.
        Assert.Equal(rewards.box.boxID, Ask(match).box.boxID);

        // Only who has won nothing yet becomes a seasoned player.
        Restart(new Scenario());
        HttpResponsePlayerInfo after = Ask(new HttpRequestPlayerInfo());
        // The match was sent twice, so this sum also shows that its coins were added once.
        Assert.Equal(before.gold + rewards.rewardCoins, after.gold);
        Assert.Equal((before.publicInfo.grade + 1, rewards.newGrade), (after.publicInfo.grade, after.publicInfo.grade));
        Assert.Equal(rewards.box.boxID, Assert.Single(Ask(new HttpRequestBoxList()).boxList).boxID);
    }

    [Fact]
    public void Servers_come_back_at_their_address_unless_somebody_has_it()
    {
        string address = m_Server.Address;
        int port = new Uri(address).Port;
        // The first server still holds the port, so the second one has to move to another instead
        // of failing. It gets its own folder, so that the two do not write the same save.
        using (BackendServer second = BackendServer.Start(Files.Place("second"), port: port)) Assert.NotEqual(address, second.Address);
        // Disposing must release the port at once, or the next start could not have the same
        // address.
        m_Server.Dispose();
        m_Server = BackendServer.Start(Files.Data, port: port);
        Assert.Equal(address, m_Server.Address);
        LogIn();
    }

    [Fact]
    public void A_match_is_held_against_the_season_and_the_best_ever()
    {
        int matches = 0;
        // The average already contains the match just played, while both bests are those from
        // before it. So 900 comes first with bests of 0, then 700 gives (900 + 700) / 2 = 800
        // against a best of 900.
        Assert.Equal("average 900, best 0, ever 0", History(900));
        Assert.Equal("average 800, best 900, ever 900", History(700));
        // 35 days lead into another season: average and season best begin anew, but the best ever
        // stays 900.
        Date = Clock.Utc().AddDays(35);
        Ask(new HttpRequestPlayerInfo());
        Assert.Equal("average 500, best 0, ever 900", History(500));

        string History(int length)
        {
            // Each match needs a new gameOverID, or it would be taken for a repeat of the last
            // one.
            MedalHisInfo history = Ask(new HttpRequestSingleGameRewards { gameOverID = ++matches, length = length }).medalHisInfos[0];
            return $"average {history.seasonAvg}, best {history.seasonHis}, ever {history.his}";
        }
    }

    [Fact]
    public void Ranks_tell_what_the_player_did()
    {
        Ask(new HttpRequestSingleGameRewards { gameOverID = 1, kill = 3, mvp = true });
        HttpResponsePlayerInfo before = Ask(new HttpRequestPlayerInfo());
        Ask(new HttpRequestSingleGameRewards { gameOverID = 2, kill = 5, lengthRank = 4, cups = [0, 3, 0, 0] });
        HttpResponsePlayerInfo after = Ask(new HttpRequestPlayerInfo());
        // The second match has its only cup at index 1, which adds to topScorer and leaves
        // championCount as it was.
        Assert.Equal((before.topScorer + 1, before.championCount), (after.topScorer, after.championCount));
        // Kills are 3 + 5 = 8 in all, and 8 / 2 matches = 4 on average. Below, one mvp in two
        // matches gives 50 percent and a count of 1.
        Assert.Equal(("0", "8", "4"), Own(RankType.KILL_RANK));
        Assert.Equal(("0", "50", "1"), Own(RankType.MVP_RANK));

        (string Change, string Second, string Third) Own(RankType type)
        {
            // The last entry of the list is the player's own row, whatever others were asked for.
            RankMsgInfo own = Ask(new HttpRequestNewRanks { rankType = (int)type, endID = 2 }).infos[^1];
            return (own.param1, own.param2, own.param3);
        }
    }

    [Fact]
    public void Whom_the_player_meets_in_the_ranks_goes_on_playing_unless_they_have_left()
    {
        uint best = People.RoleID(0), left = People.RoleIDs.First(People.IsGone);
        (People before, People after) = (In(2026), In(2028));
        Assert.InRange(after[best].killCount, 2 * before[best].killCount, 4 * before[best].killCount);
        // Who has left keeps exactly the same count, while the best one's has to grow two to four
        // times.
        Assert.Equal(before[left].killCount, after[left].killCount);
        Assert.True(Home(after) > Home(before), "the best one's home is as it was");
        // With 200 winners drawn, somebody who has left would very likely turn up if the draw did
        // not pass them over.
        Assert.DoesNotContain(Luck.Winners(m_Server.World, "any draw", [Luck.Item(Account.Gold)], 200), static win => People.IsGone(win.roleID));

        int Home(People people) => people[best].publicInfo.reservedParams[(int)PublicParamType.HomelandExp];

        static People In(int year)
        {
            Date = new DateTime(year, 12, 29, 12, 0, 0, DateTimeKind.Utc);
            return new();
        }
    }

    [Fact]
    public void An_event_has_one_number_in_its_whole_week_and_the_next_one_the_next_time()
    {
        Calendar calendar = m_Server.World.Calendar;
        List<int> sessions = [];
        while (IsOpen()) PassMidnight();
        // Two full rounds of the schedule contain the event exactly twice, wherever in the round
        // the count begins.
        for (int day = 0; day < 2 * Schedule.Weeks * Schedule.DaysAWeek; day++)
        {
            if (IsOpen()) sessions.Add(Ask(new HttpRequestDivinationActivityEntranceInfo()).sessionNumber);
            PassMidnight();
        }
        int first = sessions[0];
        // Expects one entry for each open day: the first number for a whole week, then the next
        // number for another.
        Assert.Equal([.. Enumerable.Repeat(first, Schedule.DaysAWeek), .. Enumerable.Repeat(first + 1, Schedule.DaysAWeek)], sessions);

        // The calendar knows an event by the name of its field in the settings.
        bool IsOpen() => calendar.Runs(nameof(HttpResponseSettings.divinationActivityTime));
    }

    [Fact]
    public void Ranks_place_the_player_as_their_space_does_and_only_in_their_own_province()
    {
        m_Server.World.Change(() => m_Server.World.Account(LocalDataCenter.MyRoleID)!.info.publicInfo.grade = 1);
        HttpResponsePlayerInfo me = Ask(new HttpRequestPlayerInfo { requestRoleID = LocalDataCenter.MyRoleID });
        string home = me.publicInfo.area;
        // An empty area asks for the whole country, which has to agree with the rank shown in the
        // player's own space.
        Assert.Equal(me.gradeRank, Own("").rank);
        Assert.NotEqual(0, Own(home).rank);
        // Picks a province that is surely not the player's: 西藏, or 海南 if 西藏 is home. Rank 0 means
        // not placed there.
        Assert.Equal(0, Own(home == "西藏" ? "海南" : "西藏").rank);

        RankMsgInfo Own(string area) => Ask(new HttpRequestNewRanks { rankType = (int)RankType.GRADE_RANK, param = area, endID = 2 }).infos[^1];
    }

    [Fact]
    public void What_can_be_received_once_is_refused_the_second_time()
    {
        Restart(showcase: true);
        // The showcase player has this award already, so it is taken back first; otherwise even
        // the first claim would be refused.
        m_Server.World.Change(() => m_Server.World.Account(LocalDataCenter.MyRoleID)!.homeGradeAwards.Remove(2));
        object[] claims =
        [
            new HttpRequestReceiveLoginAward(), new HttpRequestExchangeRewards { exchangeCode = "happy" },
            new HttpRequestReceiveNewPlayerReward { rewardTypeId = 2 },
            new HttpRequestHomelandGetGradeAward { grade = 2 },
        ];
        foreach (object claim in claims)
        {
            // The claims have different answer types, so only the base record with the errorCode
            // is read.
            Assert.True(Json.Read<HttpResponseBase>(AskText(claim))!.errorCode == 0, $"{claim} was refused");
            Assert.True(Json.Read<HttpResponseBase>(AskText(claim))!.errorCode != 0, $"{claim} was granted twice");
        }
    }

    [Fact]
    public void Ten_capsules_cost_what_the_machine_says_and_hold_ten_things()
    {
        Restart(showcase: true);
        LuckyToyInfo toy = Ask(new HttpRequestLuckyToyInfo()).infos[0];
        int diamonds = Money().Diamonds;
        HttpResponsePlayLuckyToy played = Ask(new HttpRequestPlayLuckyToy { luckyToyID = toy.id, drawType = (int)DrawType.Multiple });
        Assert.Equal(10, played.items.Length);
        Assert.Equal(diamonds - toy.multiplePrice, Money().Diamonds);
        // buyMore counts down the draws that are still missing, so ten capsules lower it by ten.
        Assert.Equal(toy.buyMore - 10, Ask(new HttpRequestLuckyToyInfo()).infos[0].buyMore);
    }

    [Fact]
    public void A_request_that_comes_again_is_paid_once_and_each_player_gets_their_own_answer()
    {
        LogIn("other");
        Restart(showcase: true);
        int diamonds = Money().Diamonds, price = Ask(new HttpRequestLuckyToyInfo()).infos[0].singlePrice;
        // The retry comes while the first one is being answered, and again later.
        string first = Assert.Single(Enumerable.Range(0, 4).AsParallel().Select(_ => Draw("one")).ToHashSet());
        // The draw comes first in the tuple, so the money is counted after yet another repeat. Six
        // sends would show here as several prices missing instead of one.
        Assert.Equal((first, diamonds - price), (Draw("one"), Money().Diamonds));
        Draw("two");
        Assert.Equal(diamonds - 2 * price, Money().Diamonds);

        LogIn("other");
        diamonds = Money().Diamonds;
        // The other player uses the same mark, "one", and pays for it, so a mark counts only
        // within one player's requests.
        Draw("one");
        Assert.Equal(diamonds - price, Money().Diamonds);

        string Draw(string once)
        {
            HttpRequestPlayLuckyToy request = new() { luckyToyID = 1, drawType = (int)DrawType.Single };
            request.Sign();
            // Built by hand instead of through AskText, because the mark travels as a form field
            // of its own beside the packed message.
            return Post(new(LightMessageEncoder.PackMessageWWWForm(request, out _)) { ["once"] = once });
        }
    }

    [Fact]
    public void The_skin_that_ten_capsules_promise_is_one_that_the_player_lacks()
    {
        int[] skins = LocalResources.LuckyToyTable.Get(1).SkinArray;
        m_Server.World.Change(() =>
        {
            // Leaves only the last skin of the machine unowned, so the promised one has a single
            // possible outcome.
            foreach (int skin in skins.SkipLast(1)) Me.GrantSkin(skin);
            return Me.Grant(Account.CapsuleTicket, 10);
        });
        Ask(new HttpRequestPlayLuckyToy { luckyToyID = 1, drawType = (int)DrawType.TenFree });
        Assert.Contains(Ask(new HttpRequestAssetsInfo()).skinsOwned, owned => owned.skinID == skins[^1]);
    }

    [Fact]
    public void Pieces_of_a_family_are_those_of_the_skins_that_the_player_lacks()
    {
        int[] family = [.. LocalResources.SkinTable.Where(static skin => skin.ResidenceID == 1).Select(static skin => skin.Id)];
        // Finds the piece that belongs to the last skin of the family. The amount is noted
        // beforehand, since the player may already have some.
        int missing = LocalResources.DropItemTable.Find(item => item.Type == DropItemType.SkinPiece && item.TypeId == family[^1])!.Id, before = Me.Amount(missing);
        m_Server.World.Change(() =>
        {
            foreach (int skin in family.SkipLast(1)) Me.GrantSkin(skin);
            return Me.Grant(Account.Diamonds, 1000);
        });
        Ask(new HttpRequestBuyDirecItem { id = 621001, type = 3, count = 10 });
        // All ten pieces must be for the one skin still missing; a piece of an owned skin would
        // make the sum smaller.
        Assert.Equal(before + 10, Me.Amount(missing));
    }

    [Fact]
    public void Cards_of_a_skill_at_its_top_become_pieces_that_fit_every_skill()
    {
        const int AnyPiece = 4022, Ticket = 4023;
        m_Server.World.Change(() =>
        {
            // Puts every skill at its highest level, so no card drawn afterwards can raise
            // anything.
            foreach (BRSkillConfigTableInfo skill in LocalResources.BRSkillConfigTable) Me.Always(nameof(RoyaleSkills)).Add($"{skill.Id}", skill.MaxLevel);
            return Me.Grant(Ticket, 10);
        });
        ItemInfo[] cards = Ask(new HttpRequestBuyBRCardBag { count = 10, costType = 1 }).rewards;
        // A single card that kept its own id would fail this, as the player has no use for it any
        // more.
        Assert.All(cards, static card => Assert.Equal(AnyPiece, card.itemID));
    }

    [Fact]
    public void Several_of_a_look_last_as_many_times_as_long_and_become_as_many_pieces_once_it_is_owned()
    {
        const int CatForADay = 300132, Cat = 300131;
        // Reads the end of the pendant from the account each time, since a grant may change it.
        int Ends() => Array.Find(Me.info.pendants, static pendant => pendant.pendantID == 30013)!.expiredTimeStamp;
        m_Server.World.Change(() => Me.Grant(CatForADay, 3));
        // Three pieces of one day each add up to three days, not to one day granted three times
        // over.
        Assert.Equal(UtcTimeStamp.LocalNow() + 3 * UtcTimeStamp.DAYSECOND, Ends());
        m_Server.World.Change(() => Me.Grant(Cat));
        // The look is owned for good by now, so both copies are exchanged, and the exchange has to
        // count 2 and not 1.
        ItemInfo again = m_Server.World.Change(() => Me.Grant(Cat, 2));
        Assert.Equal(2 * LocalResources.DropItemTable.Get(Cat).Duplicate.itemCount, again.exchangeItemCount);
    }

    [Fact]
    public void All_furniture_that_is_sold_can_stand_in_one_home()
    {
        HomelandFurnitureItemInfo[] pieces = m_Server.World.Change(() =>
        {
            // Records each offer as bought up to its limit, which is the most that a player can
            // own.
            foreach (HomeLandShopInfo offer in LocalResources.HomeLandShopInfoTable) Me.counts[offer.Id] = offer.MaxCount;
            return LocalResources.HomeLandShopInfoTable.Where(static offer => LocalResources.FurnitureInfoTable.Find(offer.Id) != null)
                .SelectMany(static offer => Enumerable.Repeat(offer.Id, offer.MaxCount))
                .Select(static id => new HomelandFurnitureItemInfo { m_ItemID = id, isNewPos = true, m_PosX = 20, m_PosY = 20, m_SetTime = UtcTimeStamp.Now })
                .ToArray();
        });
        Assert.Equal(0, Ask(new HttpRequestSaveHomelandInfo { compressData = HomelandLayout.Write(pieces) }).errorCode);
        Assert.Equal(pieces.Length, Ask(new HttpRequestHomelandInfo { targetId = LocalDataCenter.MyRoleID }).FurnitureSetList.Length);
    }

    [Fact]
    public void A_home_holds_what_is_owned_and_its_plants_bear_again_and_again()
    {
        Ask(new HttpRequestHomelandOpen());
        // Integer division picks an item numbered from 810000 to 810999.
        int bed = Ask(new HttpRequestFurnitureOwn()).furnituresOwned.First(static owned => owned.itemId / 1000 == 810).itemId;
        HomelandFurnitureItemInfo piece = new() { m_ItemID = bed, m_PosX = 3, isNewPos = true };
        HttpRequestHomelandInfo home = new() { targetId = LocalDataCenter.MyRoleID };
        Assert.Equal(0, Ask(new HttpRequestSaveHomelandInfo { compressData = HomelandLayout.Write([piece]) }).errorCode);
        // Only one such bed is owned, so a layout with two of it is refused.
        Assert.NotEqual(0, Ask(new HttpRequestSaveHomelandInfo { furnitureSetList = [piece, piece] }).errorCode);
        // The refused layout must not have replaced the one saved before.
        Assert.True(Assert.Single(Ask(home).FurnitureSetList).ContentEquals(piece));

        HomelandGridInfo seed = Ask(new HttpRequestHomelandPlantation()).info.plantedItems[0];
        Assert.Equal(0, Ask(new HttpRequestHomelandPlantationOperate { op = new() { opType = 1, gridInfo = new() { itemID = seed.itemID } } }).errorCode);
        Assert.NotEqual(0, Ask(new HttpRequestHomelandHarvestPlantation()).errorCode);
        // Nothing is planted between the rounds; the plant has to ripen again by itself after the
        // first harvest.
        for (int i = 0; i < 2; i++)
        {
            HomelandPlantedItemInfo plant = Ask(new HttpRequestRefreshPlantationItemInfo()).item;
            Assert.True(plant.nextStateTS > plant.serverTS);
            // Moves the clock to the very second that the server named, so the state has to change
            // at that second and not after it.
            Date = DateTime.UnixEpoch.AddSeconds(plant.nextStateTS);
            Assert.Equal((int)HomelandPlantedItemState.Metaphase, Ask(new HttpRequestRefreshPlantationItemInfo()).item.state);
            Assert.Equal(0, Ask(new HttpRequestHomelandHarvestPlantation()).errorCode);
        }
    }

    [Fact]
    public void A_chest_opens_once_when_its_time_has_run_out()
    {
        int place = Ask(new HttpRequestSingleGameRewards { lengthRank = 5, gameOverID = 1 }).box.boxPosition;
        int end = Ask(new HttpRequestBoxUnlock { boxPosition = place }).cdEndTimestamp;
        Date = DateTime.UnixEpoch.AddSeconds(end);
        (int gold, int diamonds) = Money();
        HttpResponseBoxOpenByPosition opened = Ask(new HttpRequestBoxOpenByPosition { boxPosition = place });
        // Item 1 is gold and item 2 is diamonds. Only what the answer lists may have been added,
        // so the sums are compared with the money from before.
        Assert.Equal((gold + opened.itemList.Where(static item => item.itemID == 1).Sum(static item => item.itemCount),
            diamonds + opened.itemList.Where(static item => item.itemID == 2).Sum(static item => item.itemCount)), Money());
        Assert.NotEqual(0, Ask(new HttpRequestBoxOpenByPosition { boxPosition = place }).errorCode);
    }

    [Fact]
    public void What_was_begun_while_the_clock_was_ahead_waits_no_longer_than_usual()
    {
        HomelandPlantationItemInfo tulip = LocalResources.HomelandPlantationTable.Get(820002);
        DateTime now = Clock.Utc();
        Date = now.AddDays(3);
        LogIn();
        int place = Ask(new HttpRequestSingleGameRewards { lengthRank = 5, gameOverID = 1 }).box.boxPosition;
        // Notes the wait as a length and not as an end, so that it can be compared once the clock
        // has gone back.
        int wait = Ask(new HttpRequestBoxUnlock { boxPosition = place }).cdEndTimestamp - UtcTimeStamp.LocalNow();
        m_Server.World.Change(() =>
        {
            // Takes a task away to make a gap, which is to be filled at nextPassTask, four hours
            // later.
            Me.DealPassTasks().RemoveAt(0);
            Me.plots = [new() { itemID = tulip.Id, plantedAt = UtcTimeStamp.LocalNow() }];
            return Me.nextPassTask = UtcTimeStamp.LocalNow() + 4 * UtcTimeStamp.HOURSECOND;
        });
        Ask(new HttpRequestRandomStore());
        Ask(new HttpRequestPlayLuckyToy { luckyToyID = LuckyToyThemes.Skins, drawType = (int)DrawType.CoinFree });
        Date = now;
        // With the clock three days back, the stored end would mean three days plus the wait. The
        // end has to be moved so that just the usual wait is left; the same goes for the task, the
        // plant, the shop and the free capsule below.
        Assert.Equal(UtcTimeStamp.LocalNow() + wait, Assert.Single(Ask(new HttpRequestBoxList()).boxList).cdEndTimestamp);
        Assert.Equal(UtcTimeStamp.LocalNow() + 4 * UtcTimeStamp.HOURSECOND, Ask(new HttpRequestPTokenInfosNew()).refInfo.nRefTime);
        Assert.Equal(UtcTimeStamp.LocalNow() + tulip.SecondsToHalf(null), Ask(new HttpRequestRefreshPlantationItemInfo()).item.nextStateTS);
        // The shop was refreshed on a day that is now in the future, yet its next refresh must
        // fall within today.
        Assert.InRange(Ask(new HttpRequestRandomStore()).nextRefreshTime, UtcTimeStamp.LocalNow(), UtcTimeStamp.GetDayEnd(UtcTimeStamp.LocalNow()));
        Assert.True(Ask(new HttpRequestLuckyToyInfo()).infos.All(static toy => toy.coinFreeTime <= UtcTimeStamp.LocalNow()));
    }

    [Fact]
    public void A_letter_gives_its_items_once()
    {
        MailInfo letter = Ask(new HttpRequestMailParcel()).systemParcel.mails[0];
        (int gold, _) = Money();
        // The same claim is sent twice; the gold at the end shows that the second one added
        // nothing.
        HttpRequestChangeMailStatus claim = new() { mailID = letter.mailID, status = (int)MailStatus.ReadClaimed };
        Assert.Equal(letter.items.Length, Ask(claim).items.Length);
        Assert.Equal((int)Problem.AlreadyClaimed, Ask(claim).errorCode);
        Assert.Equal(gold + letter.items.First(static item => item.itemID == 1).itemCount, Money().Gold);
    }

    [Fact]
    public void A_full_mailbox_keeps_what_is_still_to_be_taken()
    {
        uint gift = Ask(new HttpRequestMailParcel()).systemParcel.mails[0].mailID;
        m_Server.World.Change(() =>
        {
            // A hundred letters without items are twice what the box holds, so the oldest have to
            // go.
            for (int i = 0; i < 100; i++) m_Server.World.Account(LocalDataCenter.MyRoleID)!.Write($"{i}", "");
            return true;
        });
        MailInfo[] kept = Ask(new HttpRequestMailParcel()).systemParcel.mails;
        // 50 letters remain, newest first: 49 of the new ones, from "99" down to "51", and the
        // gift, which is older than all of them but not yet taken.
        Assert.Equal(("99", gift, 50), (kept[0].title, kept[^1].mailID, kept.Length));
    }

    [Fact]
    public void A_letter_whose_time_is_up_waits_on_while_its_gift_is_not_taken()
    {
        MailInfo gift = Ask(new HttpRequestMailParcel()).systemParcel.mails[0];
        m_Server.World.Change(() =>
        {
            Me.Write("no gift", "");
            // Lets the gift and the plain letter run out at the same moment, so that only the
            // untaken items tell them apart.
            Me.mails.ForEach(static mail => mail.expireTime = UtcTimeStamp.LocalNow());
            return true;
        });
        MailInfo kept = Assert.Single(Ask(new HttpRequestMailParcel()).systemParcel.mails);
        // The gift is not merely kept but has its earlier expireTime again, so it does not run out
        // at each question.
        Assert.Equal((gift.mailID, gift.expireTime), (kept.mailID, kept.expireTime));
    }

    [Fact]
    public void Each_season_has_its_whole_stock_again_whatever_the_player_bought_before()
    {
        const int Ticket = 4065, Count = 50;
        // Starts a minute into a season. The same moment of the next season can then be compared,
        // as what others buy depends on the time.
        NextSeason();
        m_Server.World.Change(() => m_Server.World.Me.Grant(Account.Diamonds, 10_000));
        int before = Sold();
        Assert.Equal(Count, Assert.Single(Ask(new HttpRequestBuyDirecItem { id = Ticket, count = Count }).items).itemCount);
        Assert.Equal(before + Count, Sold());
        NextSeason();
        // The 50 bought by the player must not be counted in the new season, so the figure is back
        // at the one from before.
        Assert.Equal(before, Sold());

        // SeasonTime follows the clock, so each call moves on from the season that is current by
        // then.
        static void NextSeason() => Date = DateTime.UnixEpoch.AddSeconds(Calendar.SeasonTime.endDate + 60);
        int Sold() => Ask(new HttpRequestGlobalPieceStoreInfo()).datas.Single(static goods => goods.id == Ticket).globalLimit;
    }

    [Fact]
    public void A_skin_is_bought_worn_and_dressed()
    {
        // The cheapest skin sold for gold without an end date. It has to cost more than a new
        // player owns and no more than the first letter brings.
        StoreItem offer = LocalResources.StoreTable.Where(static row => row.costCoin > 0 && row.expiredTime < 0).MinBy(static row => row.costCoin)!;
        int gold = Money().Gold;
        Assert.Equal((int)Problem.NotEnoughGold, Ask(new HttpRequestBuySkin { id = offer.id }).errorCode);
        // A refused purchase must leave the gold as it was.
        Assert.Equal(gold, Money().Gold);

        // The items of the first letter bring the gold that the purchase needs.
        Ask(new HttpRequestChangeMailStatus { mailID = Ask(new HttpRequestMailParcel()).systemParcel.mails[0].mailID, status = (int)MailStatus.ReadClaimed });
        gold = Money().Gold;
        Ask(new HttpRequestBuySkin { id = offer.id });
        Ask(new HttpRequestChangeSkin { skinID = offer.skinID });
        // The dress is not owned, so wearing it is refused although the skin is now the player's.
        Assert.Equal((int)Problem.NotEnoughItems, Ask(new HttpRequestChangeDress { skinID = offer.skinID, type = 3, dressID = 21001 }).errorCode);
        // From here on the answers come from the save and not from the memory of the server that
        // sold the skin.
        Restart();
        HttpResponsePlayerInfo info = Ask(new HttpRequestPlayerInfo());
        Assert.Equal((offer.skinID, gold - offer.costCoin), (info.currentSkin.skinID, info.gold));
        Assert.Contains(offer.skinID, Ask(new HttpRequestGetGarderobeNewObtain()).newSkins);
    }

    [Fact]
    public void A_task_pays_once_and_stops_asking()
    {
        Ask(new HttpRequestSingleGameRewards { lengthRank = 30, eat = 10, gameOverID = 1 });
        // Collected into an array before anything is claimed, so that claiming does not change the
        // list being walked. A receiveStatus of 0 marks a task that is done and not yet paid.
        HttpRequestTimeLimitedTaskActivityReceive[] claims =
        [
            .. from module in Ask(new HttpRequestMainTaskModule()).mainTasksTime
               from task in Ask(new HttpRequestTimeLimitedTaskActivityInfos { moduleID = module.moduleID }).infoList
               where task.receiveStatus == 0
               select new HttpRequestTimeLimitedTaskActivityReceive { moduleID = module.moduleID, taskID = task.taskID },
        ];
        Assert.NotEmpty(claims);
        foreach (HttpRequestTimeLimitedTaskActivityReceive claim in claims)
        {
            // The hundreds count the tasks that a new player has left.
            Assert.Equal(1, State(ModuleType.MAIN_TASK_STATE) % 100);
            Assert.NotEmpty(Ask(claim).items);
            Assert.Equal((int)Problem.AlreadyClaimed, Ask(claim).errorCode);
        }
        // Once the last task is paid, the remainder falls from 1 to 0 and the client stops
        // pointing at the tasks.
        Assert.Equal(0, State(ModuleType.MAIN_TASK_STATE) % 100);
    }

    [Fact]
    public void Settings_suit_a_client_on_any_day()
    {
        // Ten weeks in steps of seven days. The time, 15:59:59 UTC, is the last second before
        // midnight at UTC+8.
        for (int day = 0; day < 70; day += 7)
        {
            Date = new DateTime(2027, 1, 1, 15, 59, 59, DateTimeKind.Utc).AddDays(day);
            HttpResponseSettings settings = Ask(new HttpRequestSettings());
            Assert.True(settings.serverOverDayTimeStamp > UtcTimeStamp.LocalNow());
            // InRange includes both ends, so 1 is subtracted to keep endDate itself outside.
            Assert.InRange(UtcTimeStamp.LocalNow(), settings.pTokenTime.beginDate, settings.pTokenTime.endDate - 1);
            // Events are found by the type of their fields, so a new one in the settings is
            // counted without a change here.
            ActivityTime[] open = [.. MemberMap.Of(typeof(HttpResponseSettings)).Fields.Where(static field => field.FieldType == typeof(ActivityTime))
                .Select(field => (ActivityTime)field.GetValue(settings)!)
                    .Where(static time => time.beginDate <= UtcTimeStamp.LocalNow() && UtcTimeStamp.LocalNow() < time.endDate)];
            // The range rules out both a nearly empty calendar and one with everything open at
            // once.
            Assert.InRange(open.Length, 10, 25);
        }
    }

    [Fact]
    public void The_phone_calls_to_the_modes_of_the_day_once_the_player_may_play_them()
    {
        // Tries the grade just below the gate and the gate itself: the first brings no
        // notification, the second brings one. Each grade is set right before its question.
        int[] calls = [.. new[] { -1, 0 }.Select(step =>
        {
            m_Server.World.Change(() => Me.info.bestGrade = Gates.Of(GamePlayMode.MESS) + step);
            return Ask(new HttpRequestSettings()).notifications.Length;
        })];
        Assert.Equal([0, 1], calls);
    }

    [Fact]
    public void A_paid_order_is_delivered_once_to_who_asks_for_it()
    {
        int diamonds = Money().Diamonds;
        HttpResponseGetCpOrderID order = Ask(new HttpRequestGetCpOrderID { goodsID = 100001 });
        // An order alone delivers nothing; there is no status until it is paid.
        Assert.Empty(Ask(new HttpRequestModuleStatus { module = [(int)ModuleType.RECHARGE_DIAMOND] }).status);
        // The test calls the address that would be called after payment. A paid order is no longer
        // found there, so the second call gets 404.
        Assert.Equal(HttpStatusCode.OK, m_Client.GetAsync(order.payCallbackURL).Result.StatusCode);
        Assert.Equal(HttpStatusCode.NotFound, m_Client.GetAsync(order.payCallbackURL).Result.StatusCode);
        // A question that does not name the module must not use up the news of the delivery. The
        // one that names it gets the amount, and the next finds nothing.
        Ask(new HttpRequestModuleStatus());
        Assert.Equal(Money().Diamonds - diamonds, State(ModuleType.RECHARGE_DIAMOND));
        Assert.Empty(Ask(new HttpRequestModuleStatus { module = [(int)ModuleType.RECHARGE_DIAMOND] }).status);
    }

    [Fact]
    public void Only_a_signature_lets_a_picture_in_and_it_outlives_a_restart()
    {
        HttpResponseStartUploadPhoto start = Ask(new HttpRequestStartUploadPhoto());
        // The signature is genuine but was made for the icon, so it must not open the address of
        // the full picture.
        Assert.Equal(HttpStatusCode.Forbidden, Put(start.uploadFullURL2, start.uploadIconURLAuth2));
        Assert.Equal(HttpStatusCode.OK, Put(start.uploadFullURL2, start.uploadFullURLAuth2));
        Assert.Equal(HttpStatusCode.OK, Put(start.uploadIconURL, start.sign));
        Ask(new HttpRequestEndUploadPhoto { id = start.id });
        // The addresses are asked for again after this, since the new server need not be at the
        // old one.
        Restart();
        Assert.Equal([1, 2, 3], m_Client.GetByteArrayAsync(Ask(new HttpRequestPhotoList { requestRoleID = LocalDataCenter.MyRoleID }).fullURL[^1]).Result);
    }

    HttpStatusCode Put(string address, string sign)
    {
        using HttpRequestMessage message = new(HttpMethod.Put, address) { Content = new ByteArrayContent([1, 2, 3]) };
        // Added without validation, because the signature need not have the form that HttpClient
        // demands of this header.
        message.Headers.TryAddWithoutValidation("Authorization", sign);
        return m_Client.Send(message).StatusCode;
    }

    [Fact]
    public void An_uploaded_file_goes_when_nothing_names_it_and_nobody_has_used_it_for_a_year()
    {
        (string kept, string voice, string heard) = (Photo(), Voice(), Voice());
        // One day short of a year, so the restart that follows may not remove anything yet.
        Date = Clock.Utc().AddDays(364);
        Assert.Equal(HttpStatusCode.OK, Get(heard));
        Restart();
        Assert.True(Exists(voice));
        // Now 366 days after the upload but only two after the second voice was heard, so just the
        // unheard voice is due. The restart brings the cleaning up.
        Date = Clock.Utc().AddDays(2);
        Restart();
        Assert.Equal((true, false, true), (Exists(kept), Exists(voice), Exists(heard)));

        string Photo()
        {
            HttpResponseStartUploadPhoto start = Ask(new HttpRequestStartUploadPhoto());
            Put(start.uploadIconURL, start.sign);
            Put(start.uploadFullURL, start.sign);
            Assert.Equal(0, Ask(new HttpRequestEndUploadPhoto { id = start.id }).errorCode);
            return start.uploadFullURL;
        }

        string Voice()
        {
            HttpResponseAudioUploadInfo start = Ask(new HttpRequestAudioUploadInfo());
            Put(start.uploadUrl, start.sign);
            return start.uploadUrl;
        }

        // Uses only the path of the address, as host and port may have changed with the restart,
        // and looks on the disk so that the look itself does not count as use.
        static bool Exists(string address) => File.Exists(Files.Place($"servers{new Uri(address).AbsolutePath}"));
        HttpStatusCode Get(string address) => m_Client.GetAsync(address).Result.StatusCode;
    }

    [Fact]
    public void Only_who_logged_in_is_answered()
    {
        (uint me, string earlier) = (LocalDataCenter.MyRoleID, LocalPlayerDatabase.LoginInfo!.authKey);
        LogIn();
        // A key that was once valid is told apart from one that never was: the former means a
        // login elsewhere, the latter an expired one.
        Assert.Equal(Problem.LoggedInElsewhere, Answer($$"""{"roleID":{{me}},"authKey":"{{earlier}}"}"""));
        Assert.Equal(Problem.LoginExpired, Answer($$"""{"roleID":{{me}},"authKey":"guessed"}"""));
        // The player is logged in within this very process, which must not vouch for whoever says nothing.
        Assert.Equal(Problem.LoginExpired, Answer($$"""{"roleID":{{me}}}"""));
        Assert.Equal(Problem.LoginExpired, Answer("{}"));

        // Posts the bare text, because AskText would sign the request and so hide what is being
        // tested.
        Problem Answer(string request) => (Problem)Json.Read<HttpResponseBase>(Post(new() { ["msg_id"] = "30002", ["msg"] = request }))!.errorCode;
    }

    [Theory]
    [InlineData("30002=refuse:9", 9)]
    [InlineData("30002=empty", null)]
    [InlineData("30002=fail", null)]
    [InlineData("30002=cut", null)]
    public void Answers_go_wrong_on_purpose(string fault, int? code)
    {
        // A fault is written as a message number, an equals sign and what shall go wrong; Add
        // reports whether it was accepted.
        Assert.True(m_Server.Faults.Add(fault));
        int? answered = null;
        try { answered = Ask(new HttpRequestPlayerInfo()).errorCode; }
        catch (Exception) when (code == null) { }
        Assert.Equal(code, answered);
        // Another message is answered as usual, so the fault touches only the number it was given
        // for.
        Assert.Equal(0, Ask(new HttpRequestSettings()).errorCode);
    }

    /// <summary>
    /// Also decides for whom all later requests are signed, as the login is kept in a static place
    /// and not in the test.
    /// </summary>
    void LogIn(string openID = "test") => LocalPlayerDatabase.LoginInfo = Ask(new HttpRequestLogin { openID = openID });

    void Restart(bool showcase = false)
    {
        // The old server has to be stopped before the next one reads the folder, so that its last
        // state is on the disk and the two never share the save.
        m_Server.Dispose();
        m_Server = BackendServer.Start(Files.Data, showcase: showcase);
        LogIn();
    }

    void Restart(Scenario scenario)
    {
        m_Server.Dispose();
        m_Server = BackendServer.Start(Files.Data, scenario: scenario);
        LogIn();
    }

    (int Gold, int Diamonds) Money()
    {
        HttpResponseAssetsInfo assets = Ask(new HttpRequestAssetsInfo());
        return (assets.gold, assets.diamonds);
    }

    /// <summary>
    /// Expects exactly one status. A module with nothing to tell answers with an empty list, which
    /// fails here, so tests of that case ask directly.
    /// </summary>
    int State(ModuleType module) => Assert.Single(Ask(new HttpRequestModuleStatus { module = [(int)module] }).status);

    T Ask<T>(HttpRequestBase<T> request) where T : HttpResponseBase, new() => Json.Read<T>(AskText(request))!;

    /// <summary>
    /// Takes any object, so that requests found by reflection can be sent as well. It signs at each
    /// call, so a request object can be used again after another login.
    /// </summary>
    string AskText(object request)
    {
        (request as IPlayerRequest)?.Sign();
        return Post(LightMessageEncoder.PackMessageWWWForm(request, out _));
    }

    string Post(Dictionary<string, string> fields)
    {
        using FormUrlEncodedContent form = new(fields);
        using HttpResponseMessage answer = m_Client.PostAsync(m_Server.Address + "/messages", form).Result;
        // Refusals come with status 200 and an errorCode, so any other status means that the
        // server itself failed.
        Assert.Equal(HttpStatusCode.OK, answer.StatusCode);
        return answer.Content.ReadAsStringAsync().Result;
    }

    /// <summary>
    /// The attribute has to be on the type itself, not inherited, and the type has to be one that
    /// can be created.
    /// </summary>
    static bool IsRequest(Type type) => !type.IsAbstract && type.IsDefined(typeof(MessageIDAttribute), false) && AnswerOf(type) != null;

    static Type? AnswerOf(Type type)
    {
        // Climbs the base types until it meets HttpRequestBase<T> and returns its T;
        // HttpRequestPlayerInfo leads to HttpResponsePlayerInfo. A message without that base gives
        // null and is thus no request.
        for (Type? level = type; level != null; level = level.BaseType)
            if (level.IsGenericType && level.GetGenericTypeDefinition() == typeof(HttpRequestBase<>)) return level.GetGenericArguments()[0];
        return null;
    }

    public override void Dispose()
    {
        m_Server.Dispose();
        m_Client.Dispose();
        base.Dispose();
    }

    [Fact]
    public void A_batch_that_comes_again_is_paid_once_also_by_servers_that_were_started_anew()
    {
        Restart(new Scenario());
        int diamonds = Money().Diamonds;
        HttpRequestPlayLuckyToy draw = new() { luckyToyID = 1, drawType = (int)DrawType.Single };
        // AskText signs only the outer request, so the draw inside the batch has to be signed
        // before it is turned into text.
        draw.Sign();
        BatchedMsgInfo one = new() { msg = Json.Write(draw), msg_id = LightMessageRegister.GetMessageID(draw.GetType()) };
        // The mark belongs to the batch as a whole, which holds the same draw twice.
        string Send() => Post(new(LightMessageEncoder.PackMessageWWWForm(new HttpRequestBatching { requests = [one, one] }, out _)) { ["once"] = "a" });
        string first = Send();
        Assert.Equal(first, Send());
        m_Server.Dispose();
        // Started without a new login, so the repeat must be recognised, and the earlier login
        // accepted, from the save alone.
        m_Server = BackendServer.Start(Files.Data);
        Assert.Equal(first, Send());
        // All three sends together have cost 60.
        Assert.Equal(diamonds - 60, Money().Diamonds);
    }

    /// <summary>
    /// Each case puts one odd value into the save: a list moved to an unknown name, two negative
    /// counts, and an errorCode inside the stored player.
    /// </summary>
    [Theory]
    [InlineData("\"records\":[{", "\"records\":[],\"wrong\":[{")]
    [InlineData("\"loginAwards\":0", "\"loginAwards\":-3")]
    [InlineData("\"wins\":0", "\"wins\":-1")]
    [InlineData("\"info\":{\"", "\"info\":{\"errorCode\":5,\"")]
    public void A_value_that_no_version_writes_keeps_nobody_out(string value, string odd)
    {
        m_Server.Dispose();
        // Zero codes are removed first, so that the 5 put in by the last case is not followed by a
        // second errorCode in the same object.
        string save = File.ReadAllText(Files.Place("servers/save.json")).Replace("\"errorCode\":0,", "");
        // If the text were not in the save, Replace would change nothing and the test would prove
        // nothing.
        Assert.Contains(value, save);
        Files.Write("servers/save.json", save.Replace(value, odd));
        m_Server = BackendServer.Start(Files.Data);
        LogIn();
        Assert.Equal([0, 0, 0, 0], [Ask(new HttpRequestSingleArenaInfo()).errorCode,
            Ask(new HttpRequestPlayerInfo { requestRoleID = LocalPlayerDatabase.LoginInfo!.roleID }).errorCode,
            Ask(new HttpRequestSingleGameRewards { gameOverID = 1 }).errorCode, Ask(new HttpRequestReceiveLoginAward()).errorCode]);
    }

    [Fact]
    public void Tasks_that_are_new_come_to_who_began_before_them()
    {
        m_Server.Dispose();
        JsonNode save = JsonNode.Parse(File.ReadAllText(Files.Place("servers/save.json")))!;
        // Makes the save look like one from before the fourth long task existed.
        save["players"]![0]!["longTasks"]!.AsArray().RemoveAt(3);
        Files.Write("servers/save.json", save.ToJsonString());
        m_Server = BackendServer.Start(Files.Data);
        LogIn();
        // The player's tasks are sorted before comparing, since the one that was added may stand
        // at the end.
        Assert.Equal(LongTasks.Begin().Select(static task => task.id), Me.longTasks.Select(static task => task.id).Order());
    }

    [Fact]
    public void On_a_full_disk_one_still_sees_guests_guilds_and_photos()
    {
        // Stands where the next save would be written, which then fails as on a full disk.
        Directory.CreateDirectory(Files.Place($"servers/save.json.{Environment.ProcessId}.new"));
        // Looks for somebody with at least one photo, as there would be nothing to view otherwise.
        uint friend = People.RoleIDs.First(roleID => Ask(new HttpRequestPhotoList { requestRoleID = roleID }).id.Length > 0);
        HttpRequesrPhotoOperate view = new() { type = 1, otherPlayerId = friend, stickPhotoId = Ask(new HttpRequestPhotoList { requestRoleID = friend }).id[0] };
        // Asked three times, so that a change left unsaved by one round cannot spoil the next.
        for (int times = 0; times < 3; times++)
            Assert.Equal((0, 0, 0), (Ask(new HttpRequestHLMessage()).errorCode, Ask(new HttpRequestUnionItemList()).errorCode, Ask(view).errorCode));
    }

    [Fact]
    public void On_a_full_disk_one_still_says_and_wears_what_one_likes_and_it_is_kept_once_there_is_room()
    {
        Restart(new Scenario());
        HttpResponsePlayerInfo info = Me.info;
        (int frame, int bubble) = (info.headBoxesOwned[^1].id, info.bubbleBoxesOwned[^1].id);
        // Takes a skin other than the one worn, so that the change can be seen later.
        int skin = info.skinsOwned.First(owned => owned.skinID != info.currentSkin.skinID).skinID;
        string inTheWay = Directory.CreateDirectory(Files.Place($"servers/save.json.{Environment.ProcessId}.new")).FullName;
        Assert.Equal((0, 0), (Ask(new HttpRequestChangeDescription { description = "满了" }).errorCode, Ask(new HttpRequestChangeSkin { skinID = skin }).errorCode));
        Assert.Equal((0, 0), (Ask(new HttpRequestChangePlayerIcon { type = 2, id = frame }).errorCode, Ask(new HttpRequestChangeBubble { Id = bubble }).errorCode));
        // Nothing is asked between this and the restart, so the changes that were only in memory
        // have to reach the disk by the time the old server has stopped.
        Directory.Delete(inTheWay);
        Restart();
        Assert.Equal(("满了", skin, frame, bubble),
            (Me.info.description, Me.info.currentSkin.skinID, Me.info.publicInfo.curHeadBox, Me.info.currentBubbleBox));
    }

    /// <summary>On a full disk that would be refused. What time brings, such as a day's tasks, comes with the first question.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    public void A_question_that_comes_again_changes_nothing(int week)
    {
        Restart(new Scenario { Week = week });
        Ask(new HttpRequestSingleGameRewards { gameOverID = 1 });
        object[] questions =
        [
            .. typeof(HttpRequestLogin).Assembly.GetTypes().Where(IsRequest).Where(static type => IsQuestion().IsMatch(type.Name))
                .Select(static type => Activator.CreateInstance(type)!).Where(static request => request is not ICanWait),
        ];
        // Guards against a pattern that has come to match hardly anything.
        Assert.True(questions.Length > 100);
        List<string> changes = [];
        string before = "";
        // The first round takes in what time has brought; only in the second does a changed save
        // count.
        for (int round = 0; round < 2; round++)
            foreach (object question in questions)
            {
                AskText(question);
                string save = File.ReadAllText(Files.Place("servers/save.json"));
                if (round > 0 && save != before) changes.Add(question.GetType().Name);
                // Renewed after every question, so that a change is blamed on the one that made it
                // and not on those that follow.
                before = save;
                // A second passes each time, so a question that merely writes down the time is
                // caught too.
                Date = Clock.Utc().AddSeconds(1);
            }
        Assert.Equal([], changes);
    }

    /// <summary>
    /// The name must end in one of the words and must not contain Refresh, Save or Upload anywhere.
    /// HttpRequestBoxList matches; HttpRequestSaveAudioInfo does not, although it ends in Info.
    /// </summary>
    [GeneratedRegex("^(?!.*(Refresh|Save|Upload)).*(Infos?|List|Details|Ranks?|Records?|Settings|Status|State|Store)$")]
    private static partial Regex IsQuestion();

    [Fact]
    public void Who_cannot_close_the_account_on_a_full_disk_keeps_the_voice()
    {
        string voice = Ask(new HttpRequestAudioUploadInfo()).uploadUrl, inTheWay = Files.Place($"servers/save.json.{Environment.ProcessId}.new");
        // Puts the file where the server keeps uploads, under the name from the address, which
        // replaces the upload itself.
        Files.Write($"servers/files/{Path.GetFileName(voice)}", "la la la");
        Ask(new HttpRequestSaveAudioInfo { type = (int)AudioTypes.Space, uploadUrl = voice });
        // Only asks for the account to be closed; the confirmation in Close comes two minutes
        // later.
        Ask(new HttpRequestLogoff());
        Date = Clock.Utc().AddMinutes(2);
        Directory.CreateDirectory(inTheWay);
        // The save fails, so the account stays, and the voice must not have been deleted ahead of
        // it.
        Assert.Equal(((int)Problem.StorageFault, true), (Close(), m_Server.World.Files.Read(voice) != null));
        // The failed save is logged as an error, which is expected here and would otherwise fail
        // the test.
        Errors.Clear();
        Directory.Delete(inTheWay);
        Assert.Equal((0, false), (Close(), m_Server.World.Files.Read(voice) != null));

        int Close() => Ask(new HttpRequestLogoffCmd { type = (int)DuvizidLogOffUI.Command.Confirm }).errorCode;
    }

    [Fact]
    public void What_is_sold_once_and_ordered_twice_is_paid_once()
    {
        const int Gift = LuckyToyGiftPage.GoodsID;
        Restart(new Scenario { Event = "SkinActivityDown" });
        // Both orders are made before either is paid, so the limit cannot be enforced when
        // ordering and has to hold at payment.
        string[] bills = [.. Enumerable.Range(0, 2).Select(_ => Ask(new HttpRequestGetCpOrderID { goodsID = Gift }).payCallbackURL)];
        // The bills are paid one after the other in this order: the first is accepted, the second
        // answered with Conflict.
        Assert.Equal([HttpStatusCode.OK, HttpStatusCode.Conflict], Array.ConvertAll(bills, bill => m_Client.GetAsync(bill).Result.StatusCode));
        Assert.Equal(1, Me.paid[Gift]);
    }

    [Fact]
    public void A_showcase_leaves_the_players_own_world_alone()
    {
        Ask(new HttpRequestSingleGameRewards { gameOverID = 1 });
        (int, int) before = Money();
        // The showcase runs on the same folder, so anything it wrote into the ordinary save would
        // show in the money after the second restart.
        Restart(showcase: true);
        Restart();
        Assert.Equal(before, Money());
    }
}
