namespace Game;

/// <summary>No adverts: nothing can be paid by watching one.</summary>
public class AdSDKManager
{
    public static readonly AdSDKManager Inst = new();

    public bool AdEnabled => false;

    public void Initialize() { }
    public void InitSDK() { }

    /// <summary>Calls once an advert has been watched to its end.</summary>
    public void ShowAd(AdScene scene, VoidCallback? onSuccess) { }

    /// <summary>For those who develop advertisements.</summary>
    public void ShowTestSuite() { }
}
