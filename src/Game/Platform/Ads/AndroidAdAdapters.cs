/*
 * Turns the requests of AdSDKManager into calls by name through NativeBridge, with one class for
 * each plug-in's way of being called. BaseAdAdapter.For creates the class for the shop's channel;
 * the manager then initializes it, fetches ahead of time, and shows an advert only after
 * IsAvailable has said yes. What a class does not override keeps the base's empty body or default.
 * Show returns no outcome: that reaches AdSDKManager as separate answers, OnAdShowComplete and
 * OnAdClosed.
 */
namespace Game;

// The shops' networks. Their ids and keys come with the account at each network; these only have the right form.

public class OppoAdAdapter : BaseAdAdapter
{
    public override AdType AdType => AdType.RewardedVideo;
    /// <summary>
    /// Nothing is fetched or asked here, so ShowAd goes straight to Show for every scene and its
    /// tip for a missing advert does not appear.
    /// </summary>
    public override bool IsAvailable(AdScene scene) => true;
    public override void Show(AdScene scene) => NativeBridge.Call(Activity, "ShowAD");
}

public class UCAdAdapter : BaseAdAdapter
{
    public const string AppID = "1000000001", VideoPosID = "1000000000000001";
    const string c_Plugin = "com.vostrelin.adapter.AdAdapter";

    public override AdType AdType => AdType.RewardedVideo;
    public override void Initialize() => NativeBridge.Call(c_Plugin, "Initialize", Activity, AppID);
    /// <summary>
    /// The generic call gives false when no phone is set or the result is not a bool, and then the
    /// player gets the tip instead of an advert.
    /// </summary>
    public override bool IsAvailable(AdScene scene) => NativeBridge.Call<bool>(c_Plugin, "IsAvailable", VideoPosID);
    public override void Fetch(AdScene scene) => NativeBridge.Call(c_Plugin, "Fetch", VideoPosID);
    public override void Show(AdScene scene) => NativeBridge.Call(c_Plugin, "Show", VideoPosID);
}

public class VivoAdAdapter : BaseAdAdapter
{
    public const string AppID = "00000000000000000000000000000001", VideoPosID = "00000000000000000000000000000002";
    const string c_Plugin = "com.vostrelin.adadapter.AdAdapter";
    const float c_SecondsBetweenFetches = 2;

    double? m_LastFetchTime;

    public override AdType AdType => AdType.InterstitialAd;
    public override void Initialize() => NativeBridge.Call(c_Plugin, "Initialize", Activity, AppID);
    /// <summary>
    /// The plug-in gets the scene's number, BOTTLE as 2 for example, so the values in AdScene are
    /// part of the agreement with it and must not be renumbered.
    /// </summary>
    public override bool IsAvailable(AdScene scene) => NativeBridge.Call<bool>(c_Plugin, "IsAvailable", (int)scene);
    public override void Show(AdScene scene) => NativeBridge.Call(c_Plugin, "Show", (int)scene);

    public override void Fetch(AdScene scene)
    {
        // Before the first fetch the time is null and the comparison false, so that fetch goes
        // out. After one at 10.0, a call at 12.0 is still dropped and one at 12.1 passes.
        // DelayFetchAll asks for six scenes in a row, but they share one position, so a single
        // fetch serves them.
        if (Clock.RealTime - m_LastFetchTime <= c_SecondsBetweenFetches) return;
        m_LastFetchTime = Clock.RealTime;
        NativeBridge.Call(c_Plugin, "Fetch", VideoPosID);
    }
}

public class QihooAdAdapter : BaseAdAdapter
{
    public const string AppKey = "00000000000000000000000000000003";
    public const string VideoPosID_LUCKYTOYAD = "toy0000001", VideoPosID_BOTTLE = "bottle0001",
        VideoPosID_OPEN_BOX = "chest00001", VideoPosID_STORE = "store00001";
    const string c_Plugin = "com.vostrelin.adapter.AdAdapter";
    const bool c_IsDebugModel = false, c_IsAdTest = false;

    public override AdType AdType => AdType.InterstitialAd;
    public override void Initialize() => NativeBridge.Call(c_Plugin, "Initialize", Activity, AppKey, c_IsDebugModel, c_IsAdTest);
    public override bool IsAvailable(AdScene scene) => NativeBridge.Call<bool>(c_Plugin, "IsAvailable", GetQihooVideoPosID(scene));
    public override void Fetch(AdScene scene) => NativeBridge.Call(c_Plugin, "Fetch", GetQihooVideoPosID(scene));
    public override void Show(AdScene scene) => NativeBridge.Call(c_Plugin, "Show", GetQihooVideoPosID(scene));

    /// <summary>
    /// Scenes without a position of their own use the bottle's, so SUMMARY, GETFREESKIN and
    /// PTOKENTASK share its advert.
    /// </summary>
    static string GetQihooVideoPosID(AdScene scene) => scene switch
    {
        AdScene.OPEN_BOX => VideoPosID_OPEN_BOX,
        AdScene.STORE => VideoPosID_STORE,
        AdScene.LUCKYTOYAD => VideoPosID_LUCKYTOYAD,
        _ => VideoPosID_BOTTLE,
    };
}

public class MiAdAdapter : BaseAdAdapter
{
    const string c_Plugin = "com.vostrelin.adadapter.AdAdapter";

    public override AdType AdType => AdType.RewardedVideo;
    public override void Initialize() => NativeBridge.Call(c_Plugin, "Initialize", Activity);
    /// <summary>
    /// One advert serves all scenes, as the scene is not passed on; Fetch stays the base's empty
    /// one.
    /// </summary>
    public override bool IsAvailable(AdScene scene) => NativeBridge.Call<bool>(c_Plugin, "IsAvailable");
    public override void Show(AdScene scene) => NativeBridge.Call(c_Plugin, "Show");
}
