using GameMessages;

namespace Game;

/// <summary>What a layout still costs; not shown yet.</summary>
[Unbuilt]
public class HomelandShoppingCartUI : Component
{
    [NonSerialized] public bool m_RemoveOwn = true;

    public void Init() { }
    public void SetInfo(List<HomelandFurnitureItemInfo> list, FurnitureSelectorUI? selector) { }
}
