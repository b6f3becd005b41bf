namespace Game;

/// <summary>An effect on an item's tile that only skins get.</summary>
[Unused("A general part that no template needs so far.")]
public class SkinEffect : Component
{
    public void SetType(DropItemType type) => Owner.SetActive(type == DropItemType.Skin);
}
