using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Offers experience for watching an advert. Whoever opens it shows the gain.</summary>
public class PTokenTaskAdUI : UIEventListener, IConfirmDialog, IExample
{
    /// <summary>What the servers call this advert, and that it was watched to its end.</summary>
    public const int AdType = 5;
    const int c_Watched = 1;

    public Text m_Text;

    VoidCallback? m_OnSuccess, m_OnCancel;

    /// <summary>There are adverts, and not all of today's offers are used up.</summary>
    public static bool IsOffered => AdSDKManager.Inst.AdEnabled && getAdAwardItem(AdType) is { tdyDlgShowTimes: > 0 };

    public void ShowConfirmInfo(Confirmation info)
    {
        ReportClickEvent("67");
        (m_OnSuccess, m_OnCancel) = (info.OnSuccess, info.OnFailure);
        m_Text.Value = StringUtility.Format(Localization.PTokenAdExpAddStr, Settings?.pTokenAdExp ?? 0);
    }

    public void OnShowAd() => AdSDKManager.Inst.ShowAd(AdScene.LUCKYTOYAD, () =>
    {
        ReportClickEvent("68");
        GameHttpManager.Inst?.Send(new HttpRequestAdAward { adType = AdType, dlgCloseType = c_Watched }, null, static () => RefreshBoxList());
        ShowAdCallback();
    });

    public void ShowAdCallback() => Close(m_OnSuccess);
    public void OnCloseBtn() => Close(m_OnCancel);

    void IExample.ShowExample() => ShowConfirmInfo(new(ConfirmType.PTokenTaskAdUI, null, null, null, null));

    void Close(VoidCallback? outcome)
    {
        m_OnSuccess = m_OnCancel = null;
        outcome.Raise();
        if (Running) Owner.Get<UIPopup>()!.GoBack();
    }
}
