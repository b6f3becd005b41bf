namespace Game;

/// <summary>Talks with the customer service. Nobody answers yet.</summary>
[Unbuilt]
public static class ZhiChiSdkAdapter
{
    public static void InitialedSdk() { }
}
