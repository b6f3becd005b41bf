using System.Web;

namespace Game;

/// <summary>
/// The simulated phone's payment dialog. No money changes hands, but the player decides as before a real one, and it tells the servers as
/// a payment service would: by calling the order's address.
/// </summary>
public class PhonePaymentUI : UIEventListener, IExample
{
    const string c_Cancelled = "已取消付款", c_SoldOut = "这件商品已经下架或买过了，没有扣款", c_PriceChanged = "价格有变动，没有扣款，请重新下单";
    const string c_Failed = "付款没有完成；如果已经付出，稍后会自动到账";
    const float c_Patience = 30;

    public Text m_Subject, m_Amount, m_Method;
    public Image m_Goods;
    public SceneObject m_Choices, m_Paying;

    string m_Order = "";
    bool m_TellsServers;
    Action<bool>? m_Answer;

    public static string NameOf(int payType) => payType == 0 ? "模拟钱包" : "模拟银行卡";

    /// <summary>Answers once, whatever becomes of the dialog. Orders of other servers than the game's own can't be paid.</summary>
    /// <remarks>One that doesn't tell the servers leaves that to the game, by a receipt.</remarks>
    public static void Show(string order, int payType, bool tellsServers, Action<bool> answer)
    {
        if (order.StartsWith(GameServer.Address + "/", StringComparison.Ordinal)
            && UILobby.Show<PhonePaymentUI>(Templates.Find(nameof(PhonePaymentUI))) is { } dialog)
        {
            dialog.Ask(order, payType, answer);
            dialog.m_TellsServers = tellsServers;
        }
        else
        {
            UILobby.Current?.ShowTips(Localization.RechargeNotOpenTips);
            answer(false);
        }
    }

    void Ask(string order, int payType, Action<bool>? answer)
    {
        var bill = HttpUtility.ParseQueryString(order[(order.IndexOf('?') + 1)..]);
        (m_Order, m_Answer) = (order, answer);
        m_Subject.Value = bill["subject"] ?? "";
        m_Amount.Value = Localization.Rmb + bill["amount"];
        m_Goods.Sprite = SpriteSource.Inst.FindSprite(bill["icon"] ?? "gift");
        m_Method.Value = NameOf(payType);
        SetPaying(false);
    }

    public void Pay()
    {
        if (m_Answer is not { } answer || SimulatedPhone.TurnOn() is not { } phone) return;
        // From here on the payment goes through, even if the dialog is closed.
        m_Answer = null;
        if (!m_TellsServers)
        {
            Owner.Get<UIPopup>()?.GoBack();
            answer(true);
            return;
        }
        SetPaying(true);
        UIScope opening = Opening;
        WebRequest call = WebRequest.Post(m_Order, Array.Empty<byte>());
        call.TimeOut = c_Patience;
        call.Start(phone, result =>
        {
            if (!opening.Ended) Owner.Get<UIPopup>()?.GoBack();
            if (!result.Ok) UILobby.Current?.ShowTips(result.Status switch { 409 => c_SoldOut, 412 => c_PriceChanged, _ => c_Failed });
            answer(result.Ok);
        });
    }

    public override void OnExitUI()
    {
        if (m_Answer is not { } answer) return;
        m_Answer = null;
        UILobby.Current?.ShowTips(c_Cancelled);
        answer(false);
    }

    void SetPaying(bool paying)
    {
        m_Choices.SetActive(!paying);
        m_Paying.SetActive(paying);
    }

    IEnumerable<ExampleState> IExample.States => [new("paying", () => SetPaying(true)) { MadeUp = true }];
    void IExample.ShowExample() => Ask("?subject=680钻石&amount=68&icon=diamonds-4", 0, null);
}
