namespace Game;

/// <summary>Has its object show the newest picture of a name, also where the screen was read before the overlay was there.</summary>
[Unused("For screens that are downloaded after the release.")]
public class AssetBundleImage : Component
{
    /// <summary>Only for an object that shows nothing yet: what is shown has a name of its own.</summary>
    public string m_ImageName = "";

    /// <summary>Gives the object the new picture's size.</summary>
    public bool m_UseNativeSize;

    protected override void OnCreated()
    {
        if ((Owner.Get<Image>()?.Sprite?.Name ?? Owner.Get<RawImage>()?.Texture?.Name) is { Length: > 0 } shown) m_ImageName = shown;
        if (Show(Owner, m_ImageName) && m_UseNativeSize) Owner.Get<Image>()?.SetNativeSize();
    }

    /// <summary>False where there is no such picture; nothing changes then.</summary>
    internal static bool Show(SceneObject owner, string name)
    {
        if (DynamicResources.Load<Sprite>(name) is not { } sprite) return false;
        owner.Get<Image>()?.Sprite = sprite;
        owner.Get<RawImage>()?.Texture = DynamicResources.Load<Texture>(name);
        return true;
    }
}
