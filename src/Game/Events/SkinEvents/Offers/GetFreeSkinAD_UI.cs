/*
 * Offers to lend a skin before a match. ShowConfirmInfo draws the offer and resets the progress.
 * OnShowAD plays the advert if the offer asks for one, then claims the award, puts the skin on and
 * starts the match; OnCloseBtn reports the refusal and starts it at once. The fields m_IsShowAd
 * and m_IsGranted remember which steps are done, so another click goes on from there.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Lends a skin before a match, mostly for watching an advert. The match starts whether it is taken or not.</summary>
public class GetFreeSkinAD_UI : UIEventListener, IConfirmDialog, IExample
{
    public const int AdType = 1;
    const int c_ForAdvert = 1, c_Taken = 1, c_Closed = 3;

    public SkinStand m_Stand;
    public Text m_EnterLength, m_RespawnLength, m_UsingCount, m_ConfirmBtnText;
    public Image m_DexterityState;
    public Button m_ConfirmBtn;
    public SceneObject m_ConfirmBtnRedPoint, m_AdvertMark;

    VoidCallback? m_OnCancel;
    bool m_IsShowAd, m_IsGranted;

    public void ShowConfirmInfo(Confirmation info)
    {
        AdAwardItem? offer = info.Data as AdAwardItem;
        // Goes from the offer's first award to its drop item and from there to the skin. A gap on
        // the way gives id 0, and if no skin is found an empty one is drawn.
        SkinInfo skin = LocalResources.SkinTable.Find(LocalResources.DropItemTable.Find(offer?.awardList?.FirstOrDefault()?.itemID ?? 0)?.TypeId ?? 0) ?? new();
        (m_OnCancel, m_IsShowAd, m_IsGranted) = (info.OnFailure, offer?.gettingType == c_ForAdvert, false);
        m_Stand.Show(skin.Id);
        (m_EnterLength.Value, m_RespawnLength.Value, m_UsingCount.Value) = ($"{skin.EnterLength}", $"{skin.RespawnLength}", "1");
        // The 1 added on both sides keeps the lowest value visible: with a highest dexterity of 4,
        // 0 fills a fifth of the bar and 4 all of it.
        m_DexterityState.FillAmount = (skin.Dexterity + 1f) / (LocalResources.SkinTable.Max(static row => row.Dexterity) + 1);
        SetConfirmBtnEnable(true);
    }

    public void SetConfirmBtnEnable(bool enable)
    {
        m_ConfirmBtnText.Value = enable ? Localization.GetAward : Localization.Lead;
        m_ConfirmBtn.Interactable = enable;
        m_ConfirmBtnRedPoint.SetActive(enable);
        // Follows m_IsShowAd and not the button, so that field must be set before this method is
        // called.
        m_AdvertMark.SetActive(m_IsShowAd);
    }

    public void OnShowAD()
    {
        if (!m_IsShowAd) showAdCallback();
        else AdSDKManager.Inst.ShowAd(AdScene.GETFREESKIN, Opening.Guard(() =>
        {
            ReportClickEvent("48");
            showAdCallback();
        }));
    }

    public void OnCloseBtn()
    {
        GameHttpManager.Inst?.Send(new HttpRequestAdAward { adType = AdType, dlgCloseType = c_Closed }, static _ => RefreshBoxList());
        StartGame();
    }

    /// <summary>After a failure the player tries again from the step that failed, without a second advert.</summary>
    void showAdCallback()
    {
        m_IsShowAd = false;
        SetConfirmBtnEnable(false);
        // The button comes back once no request is running, not from the answer, so a claim that
        // failed can be tried again.
        GameHttpManager.Inst?.WhenIdle(() => Opening.Guard(() => SetConfirmBtnEnable(true))());
        if (m_IsGranted) PutOn();
        else Opening.OnceForPlayer(new HttpRequestAdAward { adType = AdType, dlgCloseType = c_Taken }, _ =>
        {
            // Set before PutOn: if changing the skin fails, the next click goes straight to PutOn
            // and doesn't claim a second time.
            m_IsGranted = true;
            RefreshBoxList();
            RefreshAssetsInfo();
            PutOn();
        });
    }

    /// <summary>
    /// StartGame is the callback of the change, so on this path the match waits until the skin is
    /// on.
    /// </summary>
    void PutOn() => ChangeSkin(m_Stand.SkinID, Opening.Guard(StartGame));

    void StartGame()
    {
        Owner.Get<UIPopup>()!.GoBack();
        // Despite its name this runs on both paths, skin taken or dialog closed, as it is what
        // carries the player on to the match.
        m_OnCancel?.Invoke();
    }

    void IExample.ShowExample() => RefreshBoxList(() =>
        ShowConfirmInfo(new(ConfirmType.GetFreeSkinAD, getAdAwardItem(AdType), null, null, null)));
}
