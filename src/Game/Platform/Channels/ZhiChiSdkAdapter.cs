namespace Game;

/// <summary>Talks with the customer service. Nobody answers yet.</summary>
public static class ZhiChiSdkAdapter
{
    public static void InitialedSdk() { }
}
