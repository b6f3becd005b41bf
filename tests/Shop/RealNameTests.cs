/*
 * Checks identity numbers on their own first, and then the pages that ask for them. A purchase by
 * an unregistered player opens the registration, and Type fills whichever form is on top. The
 * purchase then goes on by itself, without a second call to Buy. Further tests cover leaving the
 * form, the limits for minors, the strict check with its counted tries, and a channel that needs
 * no form.
 */
using Backend;
using Engine;
using Game;
using static Game.LocalPlayerDatabase;

namespace Tests;

/// <summary>Who pays says who they are, and minors are protected.</summary>
public class RealNameTests() : LobbyTest(Scenario.Beginner)
{
    /// <summary>
    /// c_Adult has eighteen signs with a check sign at the end, c_Twelve the older fifteen without
    /// one. Its year 14 is taken as 2014, as it has to pass for a minor's.
    /// </summary>
    const string c_Adult = "11010519491231002X", c_Twelve = "110105140101002", c_Name = "张小蛇";
    const int c_Six = 100001, c_Thirty = 100003, c_SixtyEight = 100004;

    /// <summary>
    /// Eighteen signs need the right check sign, where x and X are equal, and fifteen need digits
    /// throughout. Refused as well are the regions 10 and 92, the 30th of February, a plus sign,
    /// sixteen digits and an empty text.
    /// </summary>
    [Theory]
    [InlineData(c_Adult, true)]
    [InlineData("11010519491231002x", true)]
    [InlineData("110105194912310021", false)]
    [InlineData("110105491231002", true)]
    [InlineData("100105491231002", false)]
    [InlineData("920105491231002", false)]
    [InlineData("110105490230002", false)]
    [InlineData("11010549123100X", false)]
    [InlineData("+10105491231002", false)]
    [InlineData("1101051949123100", false)]
    [InlineData("", false)]
    public void Identity_numbers_are_checked(string number, bool valid) => Assert.Equal(valid, IdentityNumber.IsValid(number));

    /// <summary>
    /// The month decides and not the day: on 15 March 2026 someone born on 31 March 2008 already
    /// counts as adult, someone born on 1 April 2008 does not. A thirteenth month makes nobody an
    /// adult.
    /// </summary>
    [Theory]
    [InlineData("110105200803310000", true)]
    [InlineData("110105200804010000", false)]
    [InlineData("110105200813010000", false)]
    public void Adults_are_eighteen_in_this_month(string number, bool adult) => Assert.Equal(adult, IdentityNumber.IsAdult(number, new DateTime(2026, 3, 15)));

    void Type(string name, string number)
    {
        // The form opens some time after the press that asks for it. Both fields are overwritten,
        // so a refused try can be typed over.
        Until("the form is there", static () => Lobby.Top?.Owner.GetBelow<IdentityFields>() != null);
        IdentityFields fields = Lobby.Top!.Owner.GetBelow<IdentityFields>()!;
        (fields.m_NameTxt.Value, fields.m_ID_Txt.Value) = (name, number);
    }

    [Fact]
    public void The_first_payment_goes_on_after_the_registration_whose_number_is_kept_nowhere()
    {
        using LogLines log = new();
        EnterLobby();
        int before = PlayerInfo!.diamonds, delivered = 0;
        PaymentUtility.Buy(c_Six, amount => delivered += amount);
        Press("Verify");
        // A blank name is refused with a tip, and a minor's number asks for confirmation. The form
        // stays open after both.
        Type("  ", c_Adult);
        Press("Register");
        Assert.Equal(Localization.RealNameRegisterNone, Tip);
        Type(c_Name, c_Twelve);
        Press("Register");
        Assert.Equal(Localization.RealNameOfMinor, OnTop<UIMessageBox>()!.m_Info!.Message);
        OnTop<UIMessageBox>()!.OnCancel();
        Type(c_Name, c_Adult);
        Press("Register");
        Press("OK");
        Pay();

        Restart();
        EnterLobby();
        // The purchase delivered 60 doubled, which is 120. The account grew by 150, so 30 came
        // from outside the purchase.
        Assert.Equal((120, before + 150, true, true), (delivered, PlayerInfo!.diamonds, PlayerInfo.isRealName, Lobby.InHome));
        IEnumerable<string> saves = Directory.EnumerateFiles(Files.Data, "*.json", SearchOption.AllDirectories).Select(File.ReadAllText);
        // The last sign is left off, so that the number would be found with a small x as well.
        Assert.DoesNotContain(log.All.Concat(saves), static text => text.Contains(c_Adult[..17]) || text.Contains(c_Name));
    }

    [Fact]
    public void Who_leaves_the_registration_pays_nothing_and_its_caller_hears_of_it_once()
    {
        EnterLobby();
        List<string> heard = [];
        // The registration can be left on its first page or on the form behind it. Each way must
        // call the second callback exactly once.
        NameRegister(1, () => heard.Add("registered"), () => heard.Add("left"));
        PressEscape();
        NameRegister(1, () => heard.Add("registered"), () => heard.Add("left the form"));
        Press("Verify");
        PressEscape();
        Assert.Equal(["left", "left the form"], heard);
    }

    [Fact]
    public void A_minor_pays_little_cannot_register_as_older_and_is_sent_to_bed()
    {
        // Noon, where the servers are.
        Date = new DateTime(2026, 2, 10, 4, 0, 0, DateTimeKind.Utc);
        Restart();
        EnterLobby();
        RealNameRegister.Send(new() { playerRealName = c_Name, playerRealID = c_Twelve }, null);
        // A later claim to be 40 must not lift the limits that came with the number, which the
        // refusals below confirm.
        RealNameRegister.Send(new() { playerAge = 40 }, null);
        Wait(4);
        PaymentUtility.Buy(c_SixtyEight, null);
        Wait(1.5);
        Assert.True(Lobby.InHome);
        Assert.Contains("50元", Tip);

        // The added payment leaves room for one more purchase of c_Thirty but not for two: the
        // first is paid, the second ends at home without an order.
        ChangeAccount(static me => me.payments.Add(new() { time = UtcTimeStamp.LocalNow(), price = 1600 }));
        PaymentUtility.Buy(c_Thirty, null);
        Pay();
        PaymentUtility.Buy(c_Thirty, null);
        Wait(1.5);
        Assert.True(Lobby.InHome);

        // Ten hours after noon it is ten in the evening. The panel then has to withstand the
        // escape.
        UtcTimeStamp.offset += 10 * UtcTimeStamp.HOURSECOND;
        Wait(2);
        PressEscape();
        Assert.NotNull(OnTop<UnderAgePanel>());
    }

    [Fact]
    public void The_strict_check_counts_its_tries_and_closes_once_it_is_passed()
    {
        EnterLobby();
        Settings.useRigorousRealName = true;
        PaymentUtility.Buy(c_Six, null);
        Type("张", c_Adult);
        Press("Submit");
        Wait(1);
        // The name of one sign used up a try, and two are left.
        Assert.Contains("2次", OnTop<RealNameUICtrl>()!.m_LeftTimesTip.Value);
        Press("Retry");
        Type(c_Name, c_Twelve);
        Press("Submit");
        Press("No");
        // Answering No to the question about a minor's number sends nothing, so the count is still
        // 2.
        Assert.Equal(2, RigorousRealNameInfo!.times);
        Type(c_Name, c_Adult);
        Press("Submit");
        Wait(1);
        Assert.True(Lobby.InHome && PlayerInfo!.isRealName);
    }

    [Fact]
    public void A_shop_that_knows_the_players_age_spares_the_form()
    {
        Restart(Scenario.Beginner with { Channel = "MI" });
        EnterLobby();
        int delivered = 0;
        PaymentUtility.Buy(c_SixtyEight, amount => delivered += amount);
        // No form is filled between Buy and Pay, yet the player counts as registered at the end.
        Pay();
        Assert.Equal((1360, true), (delivered, PlayerInfo!.isRealName));
    }
}
