/*
 * Sends a running server requests with absurd numbers, wrong keys, used codes or other players'
 * data, and expects them to be refused. A refusal is an ordinary answer whose errorCode names a
 * Problem, so the tests compare that code and then look at money, names or ownership for side
 * effects. Requests go through Ask and AskText, which sign them for whoever LogIn last put into
 * LocalPlayerDatabase.LoginInfo; the order of logins therefore decides who is asking. Bind and
 * CodeFor do the steps that tie a phone to an account, and a code has to be requested before it
 * can be used.
 */
using System.Net;
using System.Reflection;
using Game;
using GameMessages;

namespace Tests;

// Requests that no honest client makes.
public partial class BackendTests
{
    /// <summary>What a service throws is logged as an error, which fails the test.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    [InlineData(int.MaxValue)]
    public void Odd_numbers_are_refused_not_thrown(int number)
    {
        Restart(showcase: true);
        foreach (Type type in typeof(HttpRequestLogin).Assembly.GetTypes().Where(IsRequest))
        {
            // Only int fields that the request type itself declares are filled; inherited ones
            // keep their defaults, so the odd number does not disturb what the base classes hold.
            FieldInfo[] numbers = [.. type.GetFields().Where(field => !field.IsStatic && field.DeclaringType == type && field.FieldType == typeof(int))];
            if (numbers.Length == 0) continue;
            object request = Activator.CreateInstance(type)!;
            // Where there is a field named count, it alone gets the odd number and the other ints
            // get 1, so that the request gets past the look-up of an id. With -1, a type with id
            // and count is sent as id 1, count -1; a type without count gets -1 in all its ints.
            foreach (FieldInfo field in numbers) field.SetValue(request, field.Name == "count" || numbers.All(static one => one.Name != "count") ? number : 1);
            AskText(request);
        }
        // The answers themselves are not judged, as some may be granted. Gold outside this range
        // would show that a negative or overflowing amount was booked.
        Assert.InRange(Money().Gold, 0, 10_000_000);
    }

    [Fact]
    public void Gaps_endless_lists_texts_that_no_record_can_hold_and_batches_in_batches_are_refused()
    {
        BatchedMsgInfo batch = new() { msg_id = 30000, msg = """{"requests":[]}""" };
        string[] answers =
        [
            AskText(new HttpRequestGetStorage { fields = [null!] }),
            AskText(new HttpRequestSetStorage { field = "a", value = new string('x', 100_000) }),
            AskText(new HttpRequestSaveIpAndArea { area = new string('省', 8000) }),
            AskText(new HttpRequestResetAccountName { newAccountName = "糖\0果" }),
            AskText(new HttpRequestBatching { requests = [null!] }),
            Ask(new HttpRequestBatching { requests = [batch] }).responses[0],
            AskText(new HttpRequestBatchPlayerInfo { requestedRoleID = new uint[5000] }),
        ];
        Assert.All(answers, static answer => Assert.Equal((int)Problem.Unreadable, Json.Read<HttpResponseBase>(answer)!.errorCode));
    }

    [Fact]
    public void A_match_pays_once_and_no_more_than_a_match_can()
    {
        // The cups, the rank and the kills are all beyond what a match can yield, yet the match is
        // paid within 1 to 300 instead of being refused.
        HttpRequestSingleGameRewards match = new() { gameOverID = 1, cups = [10_000_000, 3, 3, 3, 3, 3], lengthRank = -100_000_000, kill = -5 };
        Assert.InRange(Ask(match).rewardCoins, 1, 300);
        // Another match has to come between. The latest match sent again simply gets its answer
        // again, while an older gameOverID is refused as claimed.
        Ask(new HttpRequestSingleGameRewards { gameOverID = 2 });
        // killCount is still 0, so the -5 kills were not subtracted.
        Assert.Equal(((int)Problem.AlreadyClaimed, 0), (Ask(match).errorCode, Ask(new HttpRequestPlayerInfo()).killCount));
    }

    [Fact]
    public void An_invented_module_has_no_exchanges() =>
        Assert.Equal((int)Problem.EventClosed, Ask(new HttpRequestExchangeTaskActivityReceive { moduleID = 9999, taskID = 3 }).errorCode);

    [Fact]
    public void A_bound_player_is_reached_only_with_the_key_and_is_paid_for_one_phone()
    {
        uint role = LocalDataCenter.MyRoleID;
        Assert.Equal((int)Problem.WrongCode, Bind("test", "13800000001", code: "0000").errorCode);
        PlatformResponseLogin bound = Bind("test", "13800000001");
        // The account already has a phone, so a second one is refused and cannot earn the payment
        // again.
        Assert.NotEqual(0, Bind(bound.openID, "13800000002").errorCode);
        Assert.NotEqual(0, Ask(new HttpRequestLogin { openID = bound.openID }).errorCode);
        Assert.Equal(role, Ask(new HttpRequestLogin { openID = bound.openID, openKey = bound.openKey }).roleID);

        // The name "test" no longer leads to the bound player, so this login begins a new one.
        // That gives a fresh account to compare with.
        LogIn();
        Assert.NotEqual(role, LocalDataCenter.MyRoleID);
        HttpResponsePlayerInfo other = Ask(new HttpRequestPlayerInfo { requestRoleID = role });
        // The new player sees no phone number of the other, and a difference of exactly 50
        // diamonds, which is the payment for one binding.
        Assert.Equal(("", Money().Diamonds + 50), (other.phone, other.diamonds));
    }

    /// <summary>
    /// A phone login creates an account of its own. While nothing was done with it, the number can
    /// still move to the device's player; once that account has learnt something, binding is
    /// refused with PhoneTaken.
    /// </summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, (int)Problem.PhoneTaken)]
    public void A_phone_that_was_only_tried_is_free_for_the_player_of_the_device(bool hasPlayed, int refusal)
    {
        const string Phone = "13800000001";
        PlatformResponseLogin tried = Ask(new PlatformRequestPhoneLogin { phone = Phone, phoneAuthCode = CodeFor(Phone), newPassword = "secret" });
        uint role = Ask(new HttpRequestLogin { openID = tried.openID, openKey = tried.openKey }).roleID;
        if (hasPlayed) m_Server.World.Change(() => m_Server.World.Account(role)!.Learn(20));
        Assert.Equal(refusal, Bind("test", Phone).errorCode);
    }

    [Fact]
    public void Who_has_never_played_keeps_the_account_when_its_own_number_is_given_for_a_new_one()
    {
        const string Phone = "13800000001";
        PlatformResponseLogin bound = Bind("test", Phone);
        uint role = Ask(new HttpRequestLogin { openID = bound.openID, openKey = bound.openKey }).roleID;
        // Old and new number are the same here, so one code serves for both fields.
        string code = CodeFor(Phone);
        Assert.Equal((int)Problem.PhoneTaken, Ask(new PlatformRequestVerifyChangePhoneNum
        {
            roleID = role, phoneOld = Phone, phoneAuthCodeOld = code, phoneNew = Phone, phoneAuthCodeNew = code,
        }).errorCode);
        // An account without play gives up its number to another, as the test above shows. Here it
        // would give way to itself, so the password must still lead to the same openID.
        Assert.Equal(bound.openID, Ask(new PlatformRequestPasswordLogin { accountName = Phone, password = "secret" }).openID);
    }

    [Fact]
    public void A_phone_leads_to_its_own_account_whoever_takes_its_number_for_a_name()
    {
        const string Phone = "13800000002";
        PlatformResponseLogin first = Bind("test", "13800000001");
        Ask(new HttpRequestLogin { openID = "other" });
        PlatformResponseLogin second = Bind("other", Phone);
        // Puts the first player back as the one who signs, since binding the second went through
        // another login.
        LocalPlayerDatabase.LoginInfo = Ask(new HttpRequestLogin { openID = first.openID, openKey = first.openKey });
        Assert.Equal(0, Ask(new HttpRequestResetAccountName { newAccountName = Phone }).errorCode);
        // The text is now both the first player's name and the second player's phone; the phone
        // has to win.
        Assert.Equal(second.openID, Ask(new PlatformRequestPasswordLogin { accountName = Phone, password = "secret" }).openID);
        Assert.Equal("", Ask(new PlatformRequestPhoneAuthCode { phone = Phone }).errorMsg);
    }

    [Fact]
    public void New_codes_give_no_further_guesses_for_ten_minutes()
    {
        const string Phone = "13800000003";
        // Bind requests a new code on each round, so ten wrong guesses are spread over ten
        // requests and still add up.
        for (int i = 0; i < 10; i++) Assert.NotEqual(0, Bind("test", Phone, "0").errorCode);
        Assert.NotEqual(0, Ask(new PlatformRequestPhoneAuthCode { phone = Phone }).errorCode);
        // Eleven minutes take the clock past the ten that the block lasts.
        Date = Engine.Clock.Utc().AddMinutes(11);
        Assert.Equal(0, Bind("test", Phone).errorCode);
    }

    [Fact]
    public void Nobody_looks_like_another_by_signs_that_show_nothing()
    {
        Assert.Equal(0, Ask(new HttpRequestResetAccountName { newAccountName = "沙包一号" }).errorCode);
        LogIn("other");
        // The name contains a zero width space, which differs as a string but looks the same on
        // the screen.
        Assert.Equal((int)Problem.NameInUse, Ask(new HttpRequestResetAccountName { newAccountName = "沙包\u200b一号" }).errorCode);
    }

    PlatformResponseLogin Bind(string openID, string phone, string? code = null)
    {
        // A code is requested even if the caller brings another one, so that a wrong code is
        // compared with one that is really pending.
        string sent = CodeFor(phone);
        return Ask(new PlatformRequestBind { openID = openID, phone = phone, phoneAuthCode = code ?? sent, password = "secret" });
    }

    /// <summary>The answer holds the message only for a phone that is free.</summary>
    string CodeFor(string phone)
    {
        string message = Ask(new PlatformRequestPhoneAuthCode { phone = phone }).errorMsg;
        // An empty message is not handed to the phone; LastCode is read in either case.
        if (message != "") SimulatedPhone.Receive(message);
        return AccountTests.LastCode;
    }

    [Fact]
    public void Another_players_voice_is_not_ones_own()
    {
        HttpRequestSaveAudioInfo voice = new() { type = (int)AudioTypes.Space, uploadUrl = Ask(new HttpRequestAudioUploadInfo()).uploadUrl };
        Assert.Equal(0, Ask(voice).errorCode);
        LogIn("other");
        // AskText signs the same object again, now for the other player, so only the owner of the
        // address has changed.
        Assert.Equal((int)Problem.Unreadable, Ask(voice).errorCode);
    }

    [Fact]
    public void Adverts_bring_nothing_where_the_shop_has_none()
    {
        int place = Ask(new HttpRequestSingleGameRewards { lengthRank = 5, gameOverID = 1 }).box.boxPosition;
        object[] requests =
        [
            new HttpRequestAdAward { adType = 2 }, new HttpRequestBoxOpenByTypeID { boxType = (int)BoxType.LuckyToy, boxID = 100403 },
            new HttpRequestBoxUnlock { boxPosition = place, ad = true },
        ];
        // The requests have different answer types, so they go out as objects and only the common
        // base of the answers is read.
        Assert.All(requests, request => Assert.Equal((int)Problem.NoMoreToday, Json.Read<HttpResponseBase>(AskText(request))!.errorCode));
    }

    /// <summary>
    /// Either header alone is enough for a refusal: a Host that is not the server's own address, or
    /// an Origin, which browsers add for a page from elsewhere.
    /// </summary>
    [Theory]
    [InlineData("Host", "example.org")]
    [InlineData("Origin", "http://example.org")]
    public void A_page_in_a_browser_is_not_answered(string header, string value)
    {
        using HttpRequestMessage message = new(HttpMethod.Get, m_Server.Address + "/route");
        message.Headers.Add(header, value);
        Assert.Equal(HttpStatusCode.Forbidden, m_Client.Send(message, TestContext.Current.CancellationToken).StatusCode);
    }

    [Fact]
    public void Only_the_first_plant_of_the_lesson_is_ripe_at_once()
    {
        Ask(new HttpRequestHomelandOpen());
        HomelandGridInfo seed = new() { itemID = Ask(new HttpRequestHomelandPlantation()).info.plantedItems[0].itemID };
        foreach (bool ripe in new[] { true, false })
        {
            Assert.Equal(0, Operate(HomelandPlantedGridOperationType.NewPlayerPlant));
            Assert.Equal(ripe, Ask(new HttpRequestHomelandHarvestPlantation()).errorCode == 0);
            // Empties the plot for the second round, whose plant is not ripe and would otherwise
            // still stand there.
            Operate(HomelandPlantedGridOperationType.Clear);
        }

        int Operate(HomelandPlantedGridOperationType type) =>
            Ask(new HttpRequestHomelandPlantationOperate { op = new() { opType = (int)type, gridInfo = seed } }).errorCode;
    }
}
