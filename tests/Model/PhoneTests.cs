/*
 * Runs the adapters for device features against a SimulatedPhone: payment, age registration,
 * pictures, dates, text input, the store and quitting. The constructor restarts the adapter, turns
 * the phone on and only then initializes the adapter, so that it finds a phone to talk to. Tests
 * call the adapter as the game would, or call its answer methods as the device would, and mostly
 * collect the results as text in m_Heard. Phone and adapter are static, so Dispose has to undo
 * both.
 */
using Engine;
using Game;

namespace Tests;

/// <summary>The device behind the game, played by the desktop.</summary>
public class PhoneTests : GameTest
{
    readonly List<string> m_Heard = [];
    readonly SimulatedPhone m_Phone;

    public PhoneTests()
    {
        RestartAdapter();
        m_Phone = SimulatedPhone.TurnOn()!;
        AndroidSDKAdapter.Instance!.Initialize();
        Step();
    }

    public override void Dispose()
    {
        // The phone goes first, so that the restarted adapter no longer meets it.
        NativeBridge.Phone = null;
        RestartAdapter();
        base.Dispose();
    }

    /// <summary>
    /// Makes a new order at each reading. Of its values the test follows only "order text", which
    /// must reach the phone as the first argument of the call.
    /// </summary>
    static PaymentParams Order => new("7", "1", 6, 1, "1", "", "", "1", "", null, "", "", "", "", "order text", 0, 0, "");

    [Fact]
    public void An_order_of_another_server_is_not_paid()
    {
        AndroidSDKAdapter.OnPaymentEvent = paid => m_Heard.Add($"{paid}");
        AndroidSDKAdapter.Instance!.Payment(Order);
        Assert.Equal(("Payment", "order text"), (m_Phone.Calls.Last().Method, m_Phone.Calls.Last().Arguments[0]));
        // The refusal does not come from within Payment itself but during the steps that follow,
        // so a caller must not expect the result on return.
        Assert.Empty(m_Heard);
        Step(3);
        Assert.Equal(["False"], m_Heard);
    }

    [Fact]
    public void Answers_that_cannot_be_read_count_as_none_and_receipts_are_checked_once()
    {
        AndroidSDKAdapter sdk = AndroidSDKAdapter.Instance!;
        sdk.RealNameRegister(age => m_Heard.Add($"age {age}"));
        // One registered callback serves both answers. Text that is no number is told as -1, and
        // the blanks around 18 do no harm.
        sdk.OnRealNameRegisterCallBeak("abc");
        sdk.OnRealNameRegisterCallBeak(" 18 ");
        sdk.OnSwitchPayType("2");
        // An unreadable pay type leaves the earlier one, 2, in place.
        sdk.OnSwitchPayType("x");
        Assert.Equal(2, AndroidSDKAdapter.Adapter.GetPayType());
        AndroidSDKAdapter.OnPaymentEvent = paid => m_Heard.Add($"paid {paid}");
        AndroidSDKAdapter.OnPaymentValidateReceiptEvent = text => m_Heard.Add(text);
        // "0&receipt" counts as paid, and its whole text is then handed on for checking. The empty
        // answer counts as unpaid and sends nothing to be checked, so the receipt handler is heard
        // once.
        sdk.OnPaymentCallServer("0&receipt");
        sdk.OnPaymentCallServer("");
        Assert.Equal(["age -1", "age 18", "paid True", "0&receipt", "paid False"], m_Heard);
    }

    [Fact]
    public void A_photo_is_chosen_by_its_path_where_the_desktop_has_no_dialog()
    {
        UILobby lobby = Templates.Make<UILobby>("UILobby")!;
        // The blank, "#" and "%20" would be changed or cut off if the path were treated as a URL
        // anywhere on its way.
        string photo = Files.Place("a #1%20.png");
        Files.Write(photo, Pictures.Png(new Picture(3, 2)));
        AndroidImagePicker.OnImageLoad += Hear;
        AndroidImagePicker.BrowseImage();
        // Opens a message box above the album. The path is typed into its input field and takes
        // effect with OnConfirm.
        lobby.CurrentPopup()!.Owner.Get<PhoneAlbumUI>()!.TypePath();
        UIMessageBox box = lobby.CurrentPopup()!.Owner.Get<UIMessageBox>()!;
        box.Owner.GetBelow<InputField>()!.Value = photo;
        box.OnConfirm();
        // The picture arrives some frames later, so the test steps until the handler was called.
        // The 3 it notes is the width of the 3 by 2 picture.
        StepUntil(() => { Step(); return m_Heard.Count > 0; });
        AndroidImagePicker.OnImageLoad -= Hear;
        Assert.Equal([$"{photo} 3"], m_Heard);
        Assert.True(File.Exists(photo));

        void Hear(string path, Picture? picture) => m_Heard.Add($"{path} {picture?.Width}");
    }

    [Fact]
    public void What_only_another_kind_of_phone_has_answers_too()
    {
        Files.Write("photo.png", Pictures.Png(new Picture(3, 2)));
        IOSImagePicker.OnImageLoad += HearPhoto;
        Root.Add<IOSImagePicker>().OnImageLoadCallByIOS("../photo.png");
        StepUntil(() => { Step(); return m_Heard.Count > 0; });
        IOSImagePicker.OnImageLoad -= HearPhoto;

        DatePicker.OnDatePickerChanged += m_Heard.Add;
        Root.Add<DatePicker>().OnDatePickerChangedByIOS("2019-12-31");
        DatePicker.OnDatePickerChanged -= m_Heard.Add;

        InputField field = Templates.Make("Input", Root)!.Get<InputField>()!, other = Templates.Make("Input", Root)!.Get<InputField>()!;
        // The order matters: "other" is clicked first and "field" last, so "field" is the one
        // being edited when the text arrives. Joined, the two values read "typed" only if the text
        // went into just one of them.
        foreach (InputField target in new[] { other, field })
            new SceneObject("Cover", Root).Add(new AndroidInputFieldWrapper { m_targetField = target }).Owner.Get<AndroidInputFieldWrapper>()!.OnFieldClick();
        AndroidSDKAdapter.Instance!.OnEditFinish("typed");
        m_Heard.Add(other.Value + field.Value);

        AppStore store = AppStore.Inst!;
        // Without a store the purchase must end in the last callback, with product and receipt
        // both empty, within 70 steps of a sixtieth of a second.
        store.BuyProduct("candy", (_, _) => Assert.Fail("There is no such store."), (product, receipt) => m_Heard.Add($"none {product}{receipt}"));
        Step(70, 1 / 60.0);
        store.BuyProduct("candy", (product, receipt) => m_Heard.Add($"{product}: {receipt}"), null);
        // The text is split at its first line break only: "candy" is the product, and the receipt
        // keeps its own line break.
        store.GoOnSuccess("candy\nline 1\nline 2");

        IOSAdAdapter adverts = new();
        adverts.Initialize();
        Assert.False(adverts.IsAvailable(AdScene.BOTTLE));
        Assert.Equal(["photo 3", "2019-12-31", "typed", "none ", "candy: line 1\nline 2"], m_Heard);

        void HearPhoto(string path, Picture? picture) => m_Heard.Add($"{Path.GetFileNameWithoutExtension(path)} {picture?.Width}");
    }

    [Fact]
    public void The_game_ends_by_way_of_the_device()
    {
        QuitChecker checker = Root.Add<QuitChecker>();
        AndroidSDKAdapter.Instance!.Quit();
        Assert.True(Application.Quitting);
        // The handler is static, so it must go with the checker or it would outlive the scene
        // object.
        checker.Destroy();
        Assert.Null(AndroidSDKAdapter.OnExitHandler);
    }
}
