/*
 * Runs the dialog for one offer, kept in m_Offer. The offer's data decides whether the button
 * plays an advert first or gives the gift at once; both ways end in showAdCallback, which opens
 * the gift, reports success and goes back. Closing reports failure instead.
 */
using GameMessages;

namespace Game;

/// <summary>Offers a gift after a draw for coins, mostly for watching an advert.</summary>
public class GetFreeLuckyToyAD_UI : UIEventListener, IConfirmDialog, IExample
{
    public enum Tip { WithAdvert, Plain }

    const int c_ForAdvert = 1;

    public Button m_ConfirmBtn;
    public Text m_ConfirmText;
    public SceneObject m_RedPoint;
    public UIState<Tip> m_AdTip;
    public BoxOpenUI m_BoxOpenUI;

    Confirmation? m_Offer;
    bool m_IsShowAd = true;

    /// <summary>
    /// Data that is null, of another type or with another gettingType makes a plain offer without
    /// an advert.
    /// </summary>
    public void ShowConfirmInfo(Confirmation info)
    {
        (m_Offer, m_IsShowAd) = (info, info.Data is AdAwardItem { gettingType: c_ForAdvert });
        m_AdTip.State = m_IsShowAd ? Tip.WithAdvert : Tip.Plain;
        SetConfirmBtnEnable(true);
    }

    public void SetConfirmBtnEnable(bool enable)
    {
        m_ConfirmText.Value = enable ? Localization.GetAward : Localization.Lead;
        m_ConfirmBtn.Interactable = enable;
        m_RedPoint.SetActive(enable);
    }

    public void onGetLuckyToyBtn()
    {
        if (!m_IsShowAd)
        {
            showAdCallback();
            return;
        }
        Debugger.Log("GetFreeLuckyToyAD_UI:onGetLuckyToyBtn");
        // The dialog stays open meanwhile, since only the callback closes it.
        LuckyToyAdverts.Watch(showAdCallback);
    }

    public void onCloseBtn()
    {
        m_Offer?.OnFailure?.Invoke();
        Owner.Get<UIPopup>()!.GoBack();
    }

    public void showAdCallback()
    {
        LuckyToyAdverts.OpenGift(m_BoxOpenUI);
        m_Offer?.OnSuccess?.Invoke();
        // The button stays off until ShowConfirmInfo brings the next offer, so one offer isn't
        // confirmed twice.
        SetConfirmBtnEnable(false);
        Owner.Get<UIPopup>()!.GoBack();
    }

    void IExample.ShowExample() => ShowConfirmInfo(new(ConfirmType.GetFreeLuckyToyAD, new AdAwardItem(), null, null, null));

    IEnumerable<ExampleState> IExample.States => [new("advert", () => m_AdTip.State = Tip.WithAdvert) { MadeUp = true }];
}
