/*
 * Sends the requests of the festivals to the backend without any pages, and checks three rules: a
 * closed event refuses, a gift is given once, and questions do not repeat. Which festival runs is
 * chosen by restarting with a scenario or by moving the clock, and this must come before the first
 * request. The last test plays a match without a screen and pays what was eaten in it.
 */
using Backend;
using Game;
using GameMessages;

namespace Tests;

public partial class BackendTests
{
    [Fact]
    public void A_festival_that_is_over_says_so()
    {
        // None of the events asked for below runs in this week. A new festival that does would
        // have to be left out here or given another week.
        Restart(new Scenario { Week = 5 });
        object[] requests =
        [
            new HttpRequestCampChoose(), new HttpRequestCampChargeEnergy { count = 1 }, new HttpRequestCampBuyEnergy { count = 1 },
                new HttpRequestGetCampAwards { type = 1 },
            new HttpRequestSpringExchangeWords { id = 1 }, new HttpRequestSpringDailyRewards(), new HttpRequestWheelClick(),
            new HttpRequestReceiveDoubleSevenDay { type = 1 }, new HttpRequestGroupBuyAct { id = 1 }, new HttpRequestGroupBuyAct { id = 1, type = 1 },
            new HttpRequestNationalDayJigsawDraw(), new HttpRequestNationalDayJigsawReceive(), new HttpRequestNationalDayReceiveGift(),
                new HttpRequestReceiveGirlsDayGift(),
            new HttpRequestNationalDayAnswer(), new HttpRequestNationalDayQNAAward(), new HttpRequestNationalMicroPayFree(),
            new HttpRequestDogDoTribute(), new HttpRequestDogReceiveAward { index = 1 }, new HttpRequestReceiveReturnAwards(),
            new HttpRequestTimeLimitedTaskActivityReceive { moduleID = TimedTasks.ReturnDays, taskID = 1 }, new HttpRequestReceiveAniversaryHisShareAward(),
            new HttpRequestDivinationTaskGet { type = 0, taskID = 1 }, new HttpRequestDivinationTaskGet { type = 4, taskID = 1 },
            new HttpRequestDivinationTicketBuy { ticketCount = 1 },
            new HttpRequestReceiveWaitingPeriodReward(),
        ];
        // The requests have answers of different types, so only the base with its error code is
        // read. The raw text is asked for because a refusal is the expected result.
        Assert.All(requests, request => Assert.Equal((int)Problem.EventClosed, Json.Read<HttpResponseBase>(AskText(request))!.errorCode));
    }

    [Fact]
    public void What_a_festival_gives_is_given_once()
    {
        (string Event, Func<object> Claim)[] claims =
        [
            ("CampAgainst:2", static () => new HttpRequestGetCampAwards { ID = 1 }), ("CampAgainst:2", static () => new HttpRequestGetCampAwards { type = 2 }),
            ("SpringActivity", static () => new HttpRequestSpringDailyRewards()), ("GroupBuy2Activity", static () => new HttpRequestGroupBuyAct { id = 1 }),
            ("NationalDayActivity", static () => new HttpRequestNationalDayReceiveGift()), ("NationalDayMicroPay", static () =>
                new HttpRequestNationalMicroPayFree()),
            ("DogAward", static () => new HttpRequestDogReceiveAward { index = 1 }), ("BackFlowActivity", static () => new HttpRequestReceiveReturnAwards()),
            ("TimeLimitedTask", static () => new HttpRequestTimeLimitedTaskActivityReceive { moduleID = 201, taskID = 1 }),
            ("AniversaryHistory", static () => new HttpRequestReceiveAniversaryHisShareAward()),
            ("DivinationActivity", static () => new HttpRequestDivinationTaskGet { taskID = 1 }),
            ("EarlierPass", static () => new HttpRequestReceiveWaitingPeriodReward()),
            ("DailyCollectWord", static () => new HttpRequestSpringDailyRewards()), ("AniversatyGift", static () => new HttpRequestNationalDayReceiveGift()),
        ];
        // Each festival gets a restart and a player of its own, so that no claim can be refused
        // because of an earlier one.
        foreach ((int i, (string festival, Func<object> make)) in claims.Index())
        {
            Restart(new Scenario { Event = festival });
            // The first account is a beginner's.
            LogIn($"player {i}");
            // The request is built only now, after the restart and the login, which is why the
            // list holds functions.
            object claim = make();
            // The same request is sent twice: [0, AlreadyClaimed] is right, while [0, 0] would
            // mean that the gift was paid twice.
            int[] errors = [.. Enumerable.Range(0, 2).Select(_ => Json.Read<HttpResponseBase>(AskText(claim))!.errorCode)];
            Assert.True(errors is [0, (int)Problem.AlreadyClaimed], $"{claim} was answered with {string.Join(", ", errors)}");
        }
    }

    [Fact]
    public void A_fortnight_of_the_quiz_asks_nothing_twice()
    {
        HashSet<int> asked = [];
        // The second and the third week of the six.
        for (int day = 0; day < 14; day++)
        {
            // Starts on a Monday, so day % 7 below is the day within the event's week: day 9 is
            // day 2 of its second week.
            Date = new DateTime(2026, 2, 16, 12, 0, 0, DateTimeKind.Utc).AddDays(day);
            for (int turn = 0; turn < 3; turn++)
            {
                // The right answer comes from the table, as the question has to be settled before
                // the next one is asked for.
                int question = Ask(new HttpRequestNationalDayQNA()).state[0].questID, answer = LocalResources.ActivityQnaInfoTable.Get(question).Answer;
                Assert.True(Ask(new HttpRequestNationalDayAnswer { day = day % 7, questID = question, answer = answer }).ret);
                // Add returns false for a number already in the set. Three questions on each of 14
                // days make 42 different ones.
                Assert.True(asked.Add(question), $"{question} comes again on day {day}");
            }
        }
    }

    [Fact]
    public void A_word_that_is_eaten_in_a_match_is_kept()
    {
        Restart(new Scenario { Event = "SpringActivity" });
        List<int> skins = [];
        // The callback sees what the match sends out and gathers the skins of the beans laid, the
        // only sign of a word that a client gets here.
        DryRun run = new(MatchServer.Mode(GamePlayMode.SINGLE), grade: 20, seed: 1, record =>
        {
            if (record is RpcBeanFromSlitherSpawned laid) skins.AddRange(laid.beans.Select(static beans => beans.skinID));
        });
        // Half a second of play comes first, as the snake must be there before its position can be
        // read.
        run.Play(.5f);
        WordBeans words = run.Match.Part<WordBeans>()!;
        // Word 3 is laid just ahead of the head, so the snake runs over it in the next second and
        // a half without being steered.
        words.Lay(3, run.Player.Snake!.Position() + run.Player.Snake.Direction());
        run.Play(1.5f);
        // Words count from 1 and their items from FirstWord, so word 3 is FirstWord + 2; its bean
        // has the skin -3. The amount is read before Pay, which alone moves the word into the
        // account.
        int held = Me.Amount(Words.FirstWord + 2);

        m_Server.World.Change(() =>
        {
            words.Pay(Me, run.Player);
            return true;
        });

        Assert.Contains(-3, skins);
        Assert.Equal(held + 1, Me.Amount(Words.FirstWord + 2));
    }

    /// <summary>
    /// Looked up in the world at each use, so it still finds the right account after a restart or
    /// another login.
    /// </summary>
    Account Me => m_Server.World.Account(LocalDataCenter.MyRoleID)!;
}
