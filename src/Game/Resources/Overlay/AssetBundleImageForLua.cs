namespace Game;

/// <summary>Has its object show another picture once it is told to, as a click in a later screen can do.</summary>
[Unused("For screens that are downloaded after the release.")]
public class AssetBundleImageForLua : Component
{
    public string m_ImageName = "";

    public void HotUpdateData() => AssetBundleImage.Show(Owner, m_ImageName);
}
