using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>
/// The one road for real money: an order of the servers, the shop's own payment, and the wait for the delivery. Screens enter it through
/// <see cref="LocalPlayerDatabase.DoPay"/>, which asks for the player's real name first.
/// </summary>
[PerLogin]
public static class PaymentUtility
{
    const int c_DoublePressMilliseconds = 1000;

    /// <summary>The wait for a payment begins (true) or ends.</summary>
    [OutlivesLogin] public static readonly Signal<bool> OnPaymentNoticeChanged = new();

    static long m_LastDoPayMillisecond;
    static bool m_Ordering;

    public static bool Querying => RechargeRecordQuerier.Existing is { Querying: true };

    /// <summary>Whether the servers take money at all; if not, a tip says so.</summary>
    public static bool CheckOpen()
    {
        if (Settings is not { rechargeStatus: 2 }) UILobby.Current?.ShowTips(Localization.RechargeNotOpenTips);
        return Settings is { rechargeStatus: 2 };
    }

    /// <summary>The whole road from its beginning, for goods under their own name.</summary>
    public static void Buy(int goodsID, Action<int>? onDelivered, string param = "") =>
        LocalPlayerDatabase.DoPay(goodsID, LocalResources.GoodsTable.Find(goodsID)?.ItemDesc ?? "", null, onDelivered, param);

    /// <summary>
    /// The same for a pack whose contents are known. Who has one of its looks for good is asked first, and the reward popup shows what came.
    /// <paramref name="onDelivered"/> is called before that, also when its screen was closed meanwhile.
    /// </summary>
    public static void BuyPack(int goodsID, ItemInfo[]? items, VoidCallback? onDelivered = null) => Ownership.AskBefore(items, () =>
    {
        ItemInfo[] coming = Ownership.Preview(items);
        Buy(goodsID, _ =>
        {
            RefreshAssetsInfo();
            onDelivered.Raise();
            CommonRewardPopupUI.Show(null, coming, null);
        });
    });

    /// <summary><paramref name="onSuc"/> hears once what was delivered, also when its screen was closed meanwhile.</summary>
    public static void DoPay(int goodsID, string desc, byte[]? resData, Action<int>? onSuc, string param)
    {
        long now = MathUtility.NowInMillisecond;
        if (m_Ordering || now - m_LastDoPayMillisecond is >= 0 and <= c_DoublePressMilliseconds) return;
        m_LastDoPayMillisecond = now;
        if (AndroidSDKAdapter.Logined || !AndroidSDKAdapter.PayNeedLogin) RequestCpOrder(goodsID, desc, resData, onSuc, param);
        else AndroidSDKAdapter.Instance?.Login(loggedIn =>
        {
            AndroidSDKAdapter.OnLoginEvent = null;
            if (loggedIn) RequestCpOrder(goodsID, desc, resData, onSuc, param);
            else UILobby.Current?.ShowTips(Localization.PayLoginFailed);
        });
    }

    /// <summary>Has the shop report what was paid for and never delivered. The servers deliver it; no screen is called back.</summary>
    public static void RestorePay()
    {
        AndroidSDKAdapter.OnPaymentValidateReceiptEvent = OnPaymentValidateReceipt;
        AndroidSDKAdapter.Instance?.Restore();
    }

    static void RequestCpOrder(int goodsID, string desc, byte[]? resData, Action<int>? onSuc, string param)
    {
        if (GameHttpManager.Inst is not { } servers) return;
        // The wait for an earlier purchase must not take this one's delivery for its own.
        RechargeRecordQuerier.Existing?.GiveWay();
        ModuleType module = LocalResources.GoodsTable.Find(goodsID)?.ModuleType ?? 0;
        BaseAdapter shop = AndroidSDKAdapter.Adapter;
        m_Ordering = true;
        servers.WhenIdle(static () => m_Ordering = false);
        servers.Send(new HttpRequestGetCpOrderID
        {
            goodsID = goodsID, openID = shop.OpenID, openKey = shop.OpenKey, pf = shop.Pf, pfKey = shop.PfKey, payType = shop.GetPayType(), param = param,
        }, order =>
        {
            if (string.IsNullOrEmpty(order.cpOrderID)) return;
            AndroidSDKAdapter.OnPaymentEvent = OnPayment;
            AndroidSDKAdapter.OnPaymentValidateReceiptEvent = OnPaymentValidateReceipt;
            AndroidSDKAdapter.Instance?.Payment(CreatePaymentParams(order, desc, resData));
        });

        void OnPayment(bool paid)
        {
            // Shops also answer for orders that they restore, which are not this purchase.
            AndroidSDKAdapter.OnPaymentEvent = null;
            if (paid) DataAnalytics.Pay(goodsID);
            // A shop may be wrong about a failure, so the servers are asked in any case.
            RechargeRecordQuerier.Inst?.StartQuery(module, paid, delivered => onSuc?.Invoke(delivered));
        }
    }

    static PaymentParams CreatePaymentParams(HttpResponseGetCpOrderID info, string desc, byte[]? resData) => new(
        info.cpOrderID, $"{info.goodsID}", info.price, info.count, $"{LoginInfo?.roleID}", LoginInfo?.accountName ?? "", $"{PlayerInfo?.diamonds}", "1",
        desc, resData, info.transNo, info.signature, info.payCallbackURL, info.channelProductID, info.cpOrderInfo, (int)LoginPlatformID, UtcTimeStamp.Now,
        info.extInfo);

    /// <summary>A shop's report is code&amp;flag&amp;product&amp;sign&amp;algorithm; flag 1 marks an order that was lost.</summary>
    static void OnPaymentValidateReceipt(string report)
    {
        if (report.Split('&') is not [var codeText, var flagText, var product, var sign, var alg, ..]
            || !int.TryParse(codeText, out int code) || code != 0 || !int.TryParse(flagText, out int flag)) return;

        if (flag != 1) Validate("轮询发货");
        else GameHttpManager.Inst?.SendNoWait(new HttpRequestConfirmRestore { productData = product, sign = sign, alg = alg }, _ =>
        {
            // However many orders are restored, the player is asked once.
            ModuleStatusTip.OnModuleStatusRefreshed -= RestoreRelogin;
            ModuleStatusTip.OnModuleStatusRefreshed += RestoreRelogin;
            Validate("掉单补发");
        });

        void Validate(string log)
        {
            GameHttpManager.Inst?.SendNoWait(new HttpRequestPaymentValidate { productData = product, sign = sign, alg = alg }, null);
            Debugger.Log(log);
        }
    }

    static void RestoreRelogin()
    {
        ModuleStatusTip.OnModuleStatusRefreshed -= RestoreRelogin;
        UILobby.Current?.ShowMessageBoxOK(Localization.RechargeRestoreSuccessTips, Localization.MsgBoxReLogin, Localization.MsgBoxTitle,
            static () => AndroidSDKAdapter.OnReLoginCallback?.Invoke(1), byHand: true);
    }
}
