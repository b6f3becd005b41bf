/*
 * Runs the bottle from its opening to the reward. SetInfo must come first, as it stores the
 * callback for the end; OnBottleOpen then shows the advert, and once that is watched the popup
 * closes and the chest opens.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Opens the bottle for an advert; there is a chest inside.</summary>
public class BottleAdUI : UIEventListener
{
    const string c_Opened = "24", c_Watched = "6";

    public BoxOpenUI m_BoxOpenUI;

    VoidCallback? m_BottleOpenCompelete;

    /// <summary>0 for none.</summary>
    public static int RewardBoxID => AdSDKManager.Inst.AdType switch
    {
        AdType.RewardedVideo => 100401,
        AdType.InterstitialAd => 100402,
        _ => 0,
    };

    public void SetInfo(VoidCallback? bottleOpenComplete)
    {
        m_BottleOpenCompelete = bottleOpenComplete;
        ReportClickEvent(c_Opened);
    }

    public void OnBottleOpen() => AdSDKManager.Inst.ShowAd(AdScene.BOTTLE, () =>
    {
        ReportClickEvent(c_Watched);
        Owner.Get<UIPopup>()?.GoBack();
        if (RewardBoxID > 0) BoxOpenUI.OpenBoxByTypeID(m_BoxOpenUI, RewardBoxID, BoxType.Bottle, OnBottleOpenComplete);
    });

    public void OnBottleOpenComplete()
    {
        // The count never drops below zero here, and it must fall before the callback, because
        // BottleAdButton reads it there to decide whether to offer another bottle.
        if (BoxListInfo is { bottleCntTdy: > 0 } list) list.bottleCntTdy--;
        RefreshAssetsInfo();
        m_BottleOpenCompelete.Raise();
    }
}
