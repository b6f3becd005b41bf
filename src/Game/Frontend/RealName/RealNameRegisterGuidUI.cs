/*
 * Shows one of five texts about registering and, on confirmation, takes one of four ways: fetch a
 * waiting award, ask the shop's SDK, open the form, or start the strict check. ShowConfirmInfo has
 * to follow OnEnterUI, whose Explain(asked: false) would otherwise undo its text. OnConfirmClick
 * closes the window before it goes on, so the caller's callbacks travel along as locals.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>
/// Explains why players register their names, and leads through it to its award. Its caller hears of success after the award, and of
/// failure on every other way out. The confirmation's data is 1 when the player has asked for something that needs it.
/// </summary>
[PerLogin]
public class RealNameRegisterGuidUI : UIEventListener, IConfirmDialog, IExample
{
    public enum Offer { Verify, Receive }

    const string c_ShownKey = "RealNamePopTimeStamp_";
    const int c_AwardWaits = 1;

    public static bool isRealNameGuideShowing { get; private set; }
    public static bool WasShownToday => GetPrefValue(c_ShownKey, "") == Today;
    /// <summary>
    /// OnEnterUI stores this text and WasShownToday compares it, so after a change of format a
    /// window already shown today counts as not shown.
    /// </summary>
    static string Today => UtcTimeStamp.NowDateTime.ToString("yyyy/M/d");

    public Text m_Desc;
    public SceneObject m_CloseBtn, m_Blocker, m_Content;
    public DropItemUI m_Item;
    public UIState<Offer> mAwardSt;

    VoidCallback? mOnSuccess, mOnFailure;

    public override void OnEnterUI(int param)
    {
        isRealNameGuideShowing = true;
        SetPrefValue(c_ShownKey, Today);
        Explain(asked: false);
        RefreshRealNameAwardInfos(Opening.Guard(() =>
        {
            m_Content.Fill(m_Item, RealNameAward?.awards);
            mAwardSt.State = RealNameAward?.receiveSt == c_AwardWaits ? Offer.Receive : Offer.Verify;
        }));
    }

    public override void OnExitUI()
    {
        isRealNameGuideShowing = false;
        VoidCallback? failed = mOnFailure;
        // Cleared before the callback runs, so that callbacks set by a new opening from within it
        // aren't wiped.
        mOnSuccess = mOnFailure = null;
        failed.Raise();
    }

    public void ShowConfirmInfo(Confirmation info)
    {
        (mOnSuccess, mOnFailure) = (info.OnSuccess, info.OnFailure);
        Explain(info.Data is 1);
    }

    public void OnConfirmClick()
    {
        if (RealNameAward is not { } award || Settings is not { } settings) return;
        (VoidCallback? done, VoidCallback? failed) = (mOnSuccess, mOnFailure);
        // Otherwise closing the window would report a failure through OnExitUI while the
        // registration is only beginning.
        mOnFailure = null;
        Owner.Get<UIPopup>()?.GoBack();

        // The order matters: a waiting award is fetched without registering again, and the SDK
        // goes before both forms unless the settings rule it out.
        if (award.receiveSt == c_AwardWaits) ReceiveAward();
        else if (AndroidSDKAdapter.Adapter.UseSDKRealNameCertificate && !settings.isNotUseSDKRealName) AskTheShop(ReceiveAward, failed);
        else if (!settings.useRigorousRealName) ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.RealNameRegister, true, ReceiveAward, failed);
        else RealNameUICtrl.Verify(static () =>
        {
            RefreshAssetsInfo();
            RefreshSettings();
        }, failed);

        void ReceiveAward() => GameHttpManager.Inst?.Send(new HttpRequestReceiveRealNameAward(), _ =>
        {
            PlayerInfo?.isRealName = true;
            award.receiveSt = 0;
            RefreshRealNameAwardInfos();
            RefreshAssetsInfo();
            // The popup is handed done; if none comes up, it is raised here, so that the caller
            // still hears of the success.
            if (CommonRewardPopupUI.Show(null, award.awards, done) == null) done.Raise();
        }, null, failed);
    }

    static void AskTheShop(VoidCallback onRegistered, VoidCallback? onFailure) => AndroidSDKAdapter.Instance?.RealNameRegister(age =>
    {
        if (age > 0)
        {
            RealNameRegister.Send(new() { playerAge = age }, onRegistered, onFailure);
            return;
        }
        if (AndroidSDKAdapter.ChannelName != AndroidSDKAdapter.VivoChannel) UILobby.Current?.ShowTips(Localization.NameRegisterError);
        else UILobby.Ask(Localization.RealNameReloginTip, AndroidSDKAdapter.Adapter.ReStartApp, yes: Localization.MsgBoxOK);
        onFailure.Raise();
    });

    void Explain(bool asked)
    {
        HttpResponseSettings settings = Settings ?? new();
        // With a nameRegisterTime of 1000 and an offset of 200, an unregistered player is overdue
        // at 1201 but not at 1200. A time below 1 sets no deadline.
        bool overdue = settings.nameRegisterTime >= 1 && PlayerInfo is { isRealName: false }
            && settings.nameRegisterTime + ServerOverDayTimeStampRandomOffest < UtcTimeStamp.Now;
        m_Desc.Value = (settings.isNeedNameRegister, asked, overdue) switch
        {
            (false, _, _) => Localization.RealNameTip1,
            (_, true, _) => Localization.RealNameTip4,
            (_, _, false) => Localization.RealNameTip2,
            _ => settings.isForceOfflineCurfew ? Localization.RealNameTip5 : Localization.RealNameTip3,
        };
        // Only an overdue player who has asked for nothing can be held here, and only while
        // isCanHideRealNamePanel is false.
        bool closes = asked || !overdue || settings.isCanHideRealNamePanel;
        m_CloseBtn.SetActive(closes);
        m_Blocker.SetActive(!closes);
    }

    void IExample.ShowExample() => Explain(asked: true);
}
