using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The gift that a capsule machine gives for watching an advert.</summary>
public static class LuckyToyAdverts
{
    const int c_AdType = 3, c_Taken = 1, c_Declined = 3;

    /// <summary>One shop wants them offered on the machine's own page too.</summary>
    public static bool AreOnThePage => AndroidSDKAdapter.ChannelName == AndroidSDKAdapter.VivoChannel;

    /// <summary>Null without adverts, and when today's offers are used up.</summary>
    public static AdAwardItem? Offer => AdSDKManager.Inst.AdEnabled && getAdAwardItem(c_AdType) is { tdyDlgShowTimes: > 0 } offer ? offer : null;

    /// <summary>A video brings more than a picture; 0 for no gift.</summary>
    public static int RewardBoxID => AdSDKManager.Inst.AdType switch { AdType.RewardedVideo => 100403, AdType.InterstitialAd => 100404, _ => 0 };

    public static void Watch(Action onReward) => AdSDKManager.Inst.ShowAd(AdScene.LUCKYTOYAD, () =>
    {
        ReportClickEvent("49");
        onReward();
    });

    public static void OpenGift(BoxOpenUI show)
    {
        if (RewardBoxID > 0) BoxOpenUI.OpenBoxByTypeID(show, RewardBoxID, BoxType.LuckyToy, OnOpenComplete);
    }

    public static void Report(bool taken) =>
        GameHttpManager.Inst?.Send(new HttpRequestAdAward { adType = c_AdType, dlgCloseType = taken ? c_Taken : c_Declined }, static _ =>
    {
        RefreshAssetsInfo();
        RefreshBoxList();
    });

    static void OnOpenComplete()
    {
        if (BoxListInfo is { luckyToyAdCntTdy: > 0 } chests) chests.luckyToyAdCntTdy--;
        RefreshAssetsInfo();
        // The machine counts its tickets itself, and the gift may have held one.
        RefreshLuckyToyInfo();
    }
}
