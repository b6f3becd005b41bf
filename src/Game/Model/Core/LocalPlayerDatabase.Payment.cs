/*
 * Starts purchases, asks whether they were delivered, and has players register their name where
 * the settings demand it. DoPay passes through NameRegister and a check by the server before
 * PaymentUtility takes over. QueryRechargeRecordsNoWait asks for a module's status later on and
 * treats a positive one as delivered. NameRegisterCheck only reminds and holds nothing up. Most
 * decisions here rest on Settings and PlayerInfo, and both may still be null.
 */
using GameMessages;

namespace Game;

// In-app purchases, with the registration of the player's name before them.
public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnRealNameAwardInfoRefreshed;
    public static VoidCallback? OnRigorousRealNameInfoRefreshed;
    public static VoidCallback? OnRechargeRecordChanged;
    public static VoidCallback? OnFirstRechargeStatesChanged;
    public static VoidCallback? OnModuleStatusChanged;

    /// <summary>With the number of beans bought.</summary>
    public static ObjectCallback<int>? OnSugarBeanRecharged;

    public static void DoPay(int goodsID, string desc, byte[]? resData = null, Action<int>? onSuc = null, string param = "")
    {
        // Shared by both ways below, so a purchase after registration uses the same arguments as a
        // direct one.
        void Pay() => PaymentUtility.DoPay(goodsID, desc, resData, onSuc, param);

        // Settings that aren't loaded count as no need to register, since null differs from true.
        // Otherwise the payment starts only from the answer to HttpRequestVerificationPay.
        if (Settings?.isNeedNameRegister != true) Pay();
        else NameRegister(1, () => Ask(new HttpRequestVerificationPay { goodsID = goodsID }, _ => Pay()));
    }

    /// <summary>Lets registered players go on; others register first, or have to try again once they did.</summary>
    public static void NameRegister(object data, VoidCallback? onComplete, VoidCallback? onFailure = null)
    {
        // Lets the player pass when anything is unknown: no PlayerInfo, no Settings, or a
        // nameRegisterTime of 0. Only a player known to be unregistered, under settings that
        // demand it with a positive time, goes on to the windows below.
        if (PlayerInfo?.isRealName != false || Settings is not { isNeedNameRegister: true, nameRegisterTime: > 0 } settings) onComplete?.Invoke();
        else if (!settings.useRigorousRealName) ConfirmCtrl.Inst?.ShowConfirmUI(ConfirmType.RealNameGuideUI, data, onComplete, onFailure);
        else RealNameUICtrl.Verify(static () =>
        {
            // Neither onComplete nor onFailure is called on this way. The assets and settings are
            // fetched anew, so that the next call to NameRegister decides by fresh data.
            RefreshAssetsInfo();
            RefreshSettings();
        });
    }

    /// <summary>Reminds players who should have registered by now, and those whose age allows no more play. Unsaved work comes first.</summary>
    public static void NameRegisterCheck()
    {
        // Stays silent while another of these windows is open, and until the time has passed: with
        // a nameRegisterTime of 1000 and an offset of 50, nothing appears at 1050, and the first
        // reminder can come at 1051.
        if (PlayerInfo == null || Settings is not { isNeedNameRegister: true, nameRegisterTime: > 0 } settings
            || RealNameRegisterGuidUI.isRealNameGuideShowing || RealNameRegister.isRealNameGuideShowing || RealNameUICtrl.isVisible || UILobby.HasUnsavedWork
            || settings.nameRegisterTime + ServerOverDayTimeStampRandomOffest >= UtcTimeStamp.Now) return;
        ConfirmCtrl.Inst?.ShowConfirmUI(PlayerInfo.isRealName ? ConfirmType.UnderAgePanelUI : ConfirmType.RealNameGuideUI, null, null, null);
    }

    public static GameAsyncCallback? GetPayUrl(int itemID, string param, VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestGetPayUrl
        {
            itemID = itemID, time = UtcTimeStamp.Now, pfID = (int)LoginPlatformID,
            openID = VArizaToDll.m_Openid, openKey = VArizaToDll.m_Openkey, param = param,
        }, answer =>
        {
            // An answer without an address counts as a failure although the exchange worked. That
            // is why the choice is made here and Ask gets null for its success callback; given
            // onSuccess, it would call it in both cases.
            PayUrl = answer;
            (string.IsNullOrEmpty(answer.payUrl) ? onFailure : onSuccess)?.Invoke();
        }, null, onFailure);

    /// <summary>Asks whether a payment has been delivered.</summary>
    public static void QueryRechargeRecordsNoWait(ModuleType moduleType, IntCallback? onSuccess = null, VoidCallback? onFailure = null)
    {
        // Shared by the two callbacks: the answer writes it and the completion judges by it. It
        // stays 0 when the answer doesn't list the module, and that counts as not delivered.
        int status = 0;
        AskQuietly(new HttpRequestModuleStatus { module = [(int)moduleType] }, answer =>
        {
            // Modules and statuses lie side by side under the same index: with modules 7 and 9 and
            // statuses 0 and 2, module 9 has status 2.
            int at = ArrayUtility.FindIndex(answer.module, module => module == (int)moduleType);
            if (at >= 0) status = answer.status.At(at);
            OnModuleStatusChanged.Raise();
        }, () =>
        {
            if (status <= 0)
            {
                onFailure?.Invoke();
                return;
            }
            // Whatever was paid for: the servers have the award ready.
            if (PlayerInfo is { firstChargeStatus: 0 }) PlayerInfo.firstChargeStatus = 1;
            // By now a firstChargeStatus of 0 has become 1 locally, so the callback and the
            // listeners already see it. Other values are left alone.
            onSuccess?.Invoke(status);
            OnRechargeRecordChanged.Raise();
            TryRefreshCumulationRechargeRedPoint();
        });
    }

    /// <summary>
    /// The count given to listeners comes from the answer, not from the goods' id. It is handed on
    /// and not stored here.
    /// </summary>
    public static GameAsyncCallback? RechargeSugarBean(int goodsID, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestRechargeSugarBean { goodsID = goodsID }, static answer => OnSugarBeanRecharged.Raise(answer.count), onSuccess);

    public static void RefreshRealNameAwardInfos(VoidCallback? onComplete = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestRealNameInit(), static answer =>
        {
            RealNameAward = answer;
            OnRealNameAwardInfoRefreshed.Raise();
        }, onComplete, onFailure);

    /// <summary>
    /// Raises no event, so callers learn of the new LogoffInfo through onComplete.
    /// </summary>
    public static void RefreshLogoffInfo(VoidCallback? onComplete = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestLogoffInfo(), static answer => LogoffInfo = answer, onComplete, onFailure);

    public static void RefreshRigorousRealNameInfo(VoidCallback? onComplete = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestRealNameInfo(), static answer =>
        {
            RigorousRealNameInfo = answer;
            OnRigorousRealNameInfoRefreshed.Raise();
        }, onComplete, onFailure);

    /// <summary>
    /// Without Settings the window is null and nothing is asked.
    /// </summary>
    public static void TryRefreshCumulationRechargeRedPoint() => TryRefreshRedPoint(ModuleType.CUMULATION_RECHARGE, Settings?.cumulationRechargeTime);
    public static void TryRefreshDiamondShootRedPoint() => TryRefreshRedPoint(ModuleType.DIAMONDSHOOT_TASK, Settings?.diamondShootTime);

    /// <summary>This window begins in its first second.</summary>
    static void TryRefreshRedPoint(ModuleType module, ActivityTime? window)
    {
        // The end is not part of the window: from 100 to 200, a call at 199 still asks and one at
        // 200 doesn't.
        if (window == null || UtcTimeStamp.Now < window.beginDate || UtcTimeStamp.Now >= window.endDate) return;
        AskQuietly(new HttpRequestModuleStatus { module = [(int)module] }, answer =>
        {
            int at = ArrayUtility.FindIndex(answer.module, x => x == (int)module);
            // A module that the answer doesn't list gets 0, as there is no index to read a status
            // from.
            ModuleStatusTip.Inst?.SetValue(module, at < 0 ? 0 : answer.status.At(at), 0);
            if (at < 0) OnModuleStatusChanged.Raise();
        });
    }
}
