/*
 * Offers the award on a button, with or without an advert first. OfferAdvert shows the button and
 * sets m_IsShowAd, which OnAdDiamondBtn reads to choose the way to GetDiamondAward. That sends the
 * request and, on its answer, shows the awards and hides the button.
 */
using GameMessages;

namespace Game;

// Diamonds for those who watch an advert.
public partial class InGameSummaryUI
{
    const int c_SummaryAward = 2;
    const string c_OfferedClick = "53", c_WatchedClick = "50";

    public virtual void OnAdDiamondBtn()
    {
        Debugger.Log("OnAdDiamondBtn");
        if (!m_IsShowAd) GetDiamondAward();
        else AdSDKManager.Inst.ShowAd(AdScene.SUMMARY, () =>
        {
            LocalPlayerDatabase.ReportClickEvent(c_WatchedClick);
            GetDiamondAward();
        });
    }

    public void GetDiamondAward() => GameHttpManager.Inst?.Send(new HttpRequestAdAward { adType = c_SummaryAward, dlgCloseType = 1 }, _ =>
    {
        // The awards come from the box list already held, not from the answer, so they are read
        // before the refresh below.
        CommonRewardPopupUI.Show(m_RewardPopup, [.. (LocalPlayerDatabase.BoxListInfo?.adAwarditemList ?? [])
            .Where(static offer => offer.adType == c_SummaryAward).SelectMany(static offer => offer.awardList ?? [])], null);
        LocalPlayerDatabase.RefreshAssetsInfo();
        LocalPlayerDatabase.RefreshBoxList();
        m_AdDiamondButton?.Owner.SetActive(false);
    });

    void OfferAdvert()
    {
        if (!AdSDKManager.Inst.AdEnabled || !m_AdDiamondButton.Alive()
            || LocalPlayerDatabase.getAdAwardItem(c_SummaryAward) is not { tdyDlgShowTimes: > 0 } offer) return;
        // Only a gettingType of 1 puts an advert before the award.
        m_IsShowAd = offer.gettingType == 1;
        m_AdDiamondButton.Owner.SetActive(true);
        LocalPlayerDatabase.ReportClickEvent(c_OfferedClick);
        if (m_AdDiamondCount.Alive() && offer.awardList is [var first, ..]) m_AdDiamondCount.Value = "x" + first.itemCount;
    }
}
