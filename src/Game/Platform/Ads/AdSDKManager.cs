namespace Game;

/// <summary>No adverts: nothing can be paid by watching one.</summary>
public class AdSDKManager
{
    public static readonly AdSDKManager Inst = new();

    /// <summary>What the version file allows: adverts at all, and on phones of one kind those of two networks.</summary>
    public static bool AD_OPEN = true, IOS_MobGiAd = true, IOS_Mobvista = true, IOS_Ad_LocalSafe;
    public static float IOS_Ad_SystemVersionSafe;

    public bool AdEnabled => false;

    /// <summary>Which network shows them; 0 for none.</summary>
    public int AdType => 0;

    public void Initialize() { }
    public void InitSDK() { }

    /// <summary>Calls once an advert has been watched to its end.</summary>
    public void ShowAd(AdScene scene, VoidCallback? onSuccess) { }

    /// <summary>For those who develop advertisements.</summary>
    public void ShowTestSuite() { }
}
