namespace Game;

/// <summary>No adverts: nothing can be paid by watching one.</summary>
public class AdSDKManager
{
    public static readonly AdSDKManager Inst = new();

    public bool AdEnabled => false;

    public void Initialize() { }
    public void InitSDK() { }
}
