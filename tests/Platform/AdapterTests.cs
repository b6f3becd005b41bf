/*
 * Runs the adapter of a shop's channel and checks the calls it makes and how it reads the answers.
 * Start resets the static adapter, turns on a simulated phone for the channel and initializes; a
 * test then puts a Recorder, or nothing, in place of the phone and plays the kit's answers itself.
 * Adapter, phone and hall ticket are static state, so Dispose clears them for the next test.
 */
using Engine;
using Game;
using VARizaHall;

namespace Tests;

/// <summary>What the adapters tell their kits, and how they read the answers.</summary>
public class AdapterTests : GameTest
{
    /// <summary>
    /// Most values are words for their own place, so the expected argument lists show which part of
    /// the order a kit receives.
    /// </summary>
    static readonly PaymentParams s_Order = new("order", "7", 60, 1, "role", "name", "balance", "server", "desc", null, "trans", "sign", "url",
        "point", "info", 0, 0, "ext");

    /// <summary>
    /// The order matters: the old adapter has to go first, and the phone has to be on with its
    /// channel before Initialize picks the adapter that is returned.
    /// </summary>
    static BaseAdapter Start(string channel)
    {
        RestartAdapter();
        SimulatedPhone.TurnOn(channel);
        AndroidSDKAdapter.Instance!.Initialize();
        return AndroidSDKAdapter.Adapter;
    }

    public override void Dispose()
    {
        NativeBridge.Phone = null;
        RestartAdapter();
        (VArizaToDll.m_Openid, VArizaToDll.m_Openkey) = ("", "");
        base.Dispose();
    }

    /// <summary>
    /// Calls are kept as text made at once, such as "Payment(order,60,desc,7)"; a null argument
    /// shows as nothing between its commas. The answer is null for every method, so a test sees
    /// what an adapter does when its kit returns nothing.
    /// </summary>
    sealed class Recorder : IPhone
    {
        public readonly List<string> Calls = [];

        public object? Call(string type, string method, object?[] arguments)
        {
            Calls.Add($"{method}({string.Join(',', arguments)})");
            return null;
        }
    }

    [Theory]
    [InlineData("TAPTAP", "info")]
    [InlineData("HUAWEI", "order,60,desc,7")]
    [InlineData("TMGP", "activity,server,7,order,,7")]
    [InlineData("WDJ", "order,60,desc,7")]
    [InlineData("VIVO", "trans,sign,60,desc,role,url,ext")]
    [InlineData("M4399", "60,desc,order|7")]
    [InlineData("MI", "order,7,60,balance,name,role,server")]
    [InlineData("MEIZU", ",,order,7,desc,desc,60,role")]
    [InlineData("OPPO", "order,7,60,desc,url")]
    [InlineData("QIHOO", "order,60,7,desc,role,name,balance,url")]
    [InlineData("QuickSDK", "balance,order,7,60,1,desc")]
    [InlineData("BAIDU_N", "order,60,desc,role,7")]
    [InlineData("BAIDU", "point,60,desc,role")]
    public void Each_kit_gets_an_order_in_its_own_form(string channel, string arguments)
    {
        BaseAdapter adapter = Start(channel);
        Recorder kit = new();
        // The recorder comes in only after Start, so calls made during initialization are not in
        // the list, and the order has to reach the kit in exactly one call.
        NativeBridge.Phone = kit;
        adapter.Payment(s_Order);
        Assert.Equal([$"Payment({arguments})"], kit.Calls);
    }

    /// <summary>
    /// Most answers are parts joined by "&amp;" with the code first, 0 for success. HUAWEI reads
    /// the account even from a failure, TMGP needs all five parts, VIVO takes the whole answer as
    /// the account, and UC succeeds without setting one.
    /// </summary>
    [Theory]
    [InlineData("HUAWEI", "0&me", true, "me")]
    [InlineData("HUAWEI", "7&me", false, "me")]
    [InlineData("BAIDU_N", "0", false, "")]
    [InlineData("TMGP", "0&me&key&pf&pfkey", true, "me")]
    [InlineData("TMGP", "0&me&key", false, "")]
    [InlineData("MEIZU", "1&me&key", false, "")]
    [InlineData("VIVO", "me", true, "me")]
    [InlineData("VIVO", "", false, "")]
    [InlineData("UC", "0&me", true, "")]
    [InlineData("UC", "zero", false, "")]
    [InlineData("QIHOO", "0", false, "")]
    [InlineData("VARIZA", """{"resultCode":0,"loginResult":"{\"openid\":\"me\"}"}""", true, "me")]
    public void Login_answers_are_read(string channel, string answer, bool success, string account)
    {
        BaseAdapter adapter = Start(channel);
        // The tuple is evaluated from left to right, so the answer is parsed before OpenID is
        // read.
        Assert.Equal((success, account), (adapter.OnLoginParamsParse(answer), adapter.OpenID));
    }

    /// <summary>
    /// TMGP wants exactly "0", while UC looks at the part before "&amp;" only.
    /// </summary>
    [Theory]
    [InlineData("TMGP", "0", true)]
    [InlineData("TMGP", "0&more", false)]
    [InlineData("UC", "0&more", true)]
    [InlineData("UC", "", false)]
    [InlineData("VARIZA", """{"resultCode":0,"resultMsg":"fine"}""", true)]
    [InlineData("VARIZA", """{"resultCode":2,"resultMsg":" "}""", false)]
    public void Payment_answers_are_read(string channel, string answer, bool success) => Assert.Equal(success, Start(channel).OnPaymentParamsParse(answer));

    [Fact]
    public void A_receipt_is_asked_for_until_an_answer_comes_and_a_call_to_restore_is_none()
    {
        BaseAdapter adapter = Start("HUAWEI");
        Step(60, 1 / 60.0);
        Recorder kit = new();
        NativeBridge.Phone = kit;
        List<string> heard = [];
        AndroidSDKAdapter.OnPaymentRestoreTriggerEvent = () => heard.Add("restore");
        AndroidSDKAdapter.OnPaymentEvent = paid => heard.Add($"{paid}");
        AndroidSDKAdapter.OnPaymentValidateReceiptEvent = heard.Add;
        adapter.Payment(s_Order);
        // 700 steps of a tenth make 70 seconds, long enough for the wait for an answer to run out.
        Step(700, .1);
        AndroidSDKAdapter.Instance!.OnPaymentCallServer("2");
        Step(700, .1);
        // Skip(1) passes over the Payment call itself. Over both waits the kit is asked just once
        // for the order's state and once to restore.
        Assert.Equal(["QueryOrderState()", "Restore()"], kit.Calls.Skip(1));
        // A receipt handed on for validation would add its own text here, so the list also shows
        // that none was.
        Assert.Equal(["restore", "False"], heard);
    }

    [Fact]
    public void A_damaged_ticket_of_the_hall_lets_nobody_in_and_its_key_reaches_no_log()
    {
        Start("VARIZA");
        VARizaHallAdapter hall = VARizaHallAdapter.Instance!;
        NativeBridge.Phone = null;
        List<int> heard = [];
        hall.Login((code, _) => heard.Add(code));
        // The login result is JSON inside a string of the outer JSON, so a ticket can be damaged
        // at two levels.
        string ticket = new LoginTicketResponse { loginResult = new LoginResult { openid = "me", openkey = "secret" }.ToString() }.ToString();
        Assert.DoesNotContain("secret", HallRecord.Masked(ticket));

        // The first ticket loses its last 20 characters and so its outer end; the second is whole
        // outside but holds a broken login result. Together they log three errors, none with the
        // key.
        hall.FromVARiza(ticket[..^20]);
        hall.FromVARiza("""{"resultCode":0,"loginResult":"{"}""");
        Assert.Equal((3, false), (Errors.Count, Errors.Exists(static error => error.Contains("secret"))));
        Errors.Clear();
        // Nobody is logged in yet, so paying must not start a web request.
        hall.Pay(1, 0, 0, null);
        Assert.Equal(0, WebRequest.RunningCount);

        hall.FromVARiza("""{"resultCode":5}""");
        hall.FromVARiza(ticket);
        // The damaged tickets did not reach the callback. A refusal gives 1 and does not use the
        // callback up, since the good ticket after it still gives 0.
        Assert.Equal([1, 0], heard);
        Assert.Equal("secret", VArizaToDll.m_Openkey);
    }

    [Fact]
    public void A_renewed_ticket_of_the_hall_does_not_pay_again()
    {
        BaseAdapter adapter = Start("VARIZA");
        VARizaHallAdapter hall = VARizaHallAdapter.Instance!;
        NativeBridge.Phone = null;
        LoginResult login = new() { openid = "me", openkey = "secret" };
        // The count is static and may include requests of earlier steps, so only the difference is
        // checked.
        int before = WebRequest.StartedCount;
        adapter.Payment(s_Order);
        hall.LoginCallback(login.ToString());
        Assert.Equal(before, WebRequest.StartedCount);
        // The payment waits for a ticket: the first one starts its request, and the second finds
        // nothing left to pay.
        for (int i = 0; i < 2; i++) hall.FromVARiza(new LoginTicketResponse { loginResult = login.ToString() }.ToString());
        Assert.Equal(before + 1, WebRequest.StartedCount);
    }

    [Fact]
    public void Without_an_advert_the_network_is_asked_again_only_after_a_while()
    {
        Start("WDJ");
        AdSDKManager adverts = AdSDKManager.Inst;
        adverts.Initialize();
        Recorder network = new();
        NativeBridge.Phone = network;
        // The offsets add up, so the tries come at 0, 10 and 11 seconds. Three tries with two
        // fetches mean that one fell within the wait.
        foreach (int seconds in (int[])[0, 10, 1])
        {
            UtcTimeStamp.offset += seconds;
            adverts.ShowAd(AdScene.STORE, () => Assert.Fail("Nothing was watched."));
        }
        // A completion without an advert must not run the reward, which would fail the test.
        adverts.OnAdShowComplete();
        Assert.Equal(2, network.Calls.Count(static call => call.StartsWith("Fetch")));
    }

    [Fact]
    public void An_advert_pays_once()
    {
        int paid = 0;
        AdSDKManager.Inst.Initialize(new FakeAdAdapter());
        AdSDKManager.Inst.ShowAd(AdScene.STORE, () => paid++);
        // Showing the advert and reporting its end by hand pay once between them, not once each.
        AdSDKManager.Inst.OnAdShowComplete();
        Assert.Equal(1, paid);
    }

    // The C library's own name.
#pragma warning disable IDE1006
    delegate int @abs(int number);
#pragma warning restore IDE1006

    /// <summary>
    /// The delegate's type name is the name looked up in the library; the @ is C# syntax and not
    /// part of it.
    /// </summary>
    [Fact]
    public void A_native_procedure_is_called_by_its_delegates_name()
    {
        nint library = NativeWin32.LoadLibrary(OperatingSystem.IsWindows() ? "msvcrt" : OperatingSystem.IsMacOS() ? "libc" : "libc.so.6");
        // A library that cannot be loaded gives the default value 0 instead of an exception.
        Assert.Equal((7, 0), (NativeWin32.Invoke<int, @abs>(library, -7), NativeWin32.Invoke<int, @abs>(NativeWin32.LoadLibrary("no such library"), -7)));
    }
}
