/*
 * Defines what AdSDKManager can ask of an advert network, and chooses the network by the shop's
 * channel. The defaults describe a network without adverts, so a subclass overrides only what its
 * plug-in can do. Answers go back through NativeBridge to the scene object named after
 * AdSDKManager.
 */
namespace Game;

/// <summary>One network of adverts. Its plug-in answers to <see cref="AdSDKManager"/>.</summary>
public abstract class BaseAdAdapter
{
    protected const string Activity = NativeBridge.Activity;

    /// <summary>
    /// None makes AdSDKManager.AdEnabled false, which keeps the lobby's bottle from being offered.
    /// </summary>
    public virtual AdType AdType => AdType.None;

    public virtual void Initialize() { }
    public virtual void SetDebug(bool debug) { }
    public virtual bool IsAvailable(AdScene scene) => false;
    public virtual void Fetch(AdScene scene) { }
    public virtual void Show(AdScene scene) { }
    public virtual void ShowTestSuit() { }
    public virtual void Release() { }
    public virtual void SetRoleID(uint roleID) { }

    /// <summary>The network of a shop; most shops have none.</summary>
    public static BaseAdAdapter For(string channel) => channel switch
    {
        AndroidSDKAdapter.OppoChannel => new OppoAdAdapter(),
        AndroidSDKAdapter.UCChannel or AndroidSDKAdapter.WdjChannel => new UCAdAdapter(),
        AndroidSDKAdapter.VivoChannel => new VivoAdAdapter(),
        AndroidSDKAdapter.QihooChannel => new QihooAdAdapter(),
        AndroidSDKAdapter.MiChannel => new MiAdAdapter(),
        _ => new EmptyAdAdapter(),
    };

    protected static void SendMessageToSDKManger(string methodName) => NativeBridge.Answer(nameof(AdSDKManager), methodName);
}

public class EmptyAdAdapter : BaseAdAdapter;

/// <summary>For developers: every advert counts as watched at once.</summary>
public class FakeAdAdapter : BaseAdAdapter
{
    public override AdType AdType => AdType.RewardedVideo;
    public override bool IsAvailable(AdScene scene) => true;

    /// <summary>
    /// The answers go out within this call, so AdSDKManager must have stored the reward callback
    /// before it calls Show. The reward comes before the close, as with a real advert watched to
    /// its end.
    /// </summary>
    public override void Show(AdScene scene)
    {
        SendMessageToSDKManger(nameof(AdSDKManager.OnAdShowComplete));
        SendMessageToSDKManger(nameof(AdSDKManager.OnAdClosed));
    }
}
