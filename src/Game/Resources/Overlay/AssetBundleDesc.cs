namespace Game;

/// <summary>What a list of bundles says about one of them.</summary>
public class AssetBundleDesc
{
    public string name = "", hash = "";

    /// <summary>Bytes.</summary>
    public int size;
}
