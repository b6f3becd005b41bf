using GameMessages;

namespace Game;

/// <summary>The states of the homeland's page, still missing.</summary>
[Unbuilt]
public class HomeUI : Component
{
    public static HomeUI? Inst => null;

    public HomeUIState m_CurrentState { get; set; }

    public void EnterSelectorMode() { }
    public void EnterNormalMode() { }
    public bool HomelandShopTryUse(List<HomelandFurnitureItemInfo> itemsInfo, bool enterSelectorMode) => false;
    public bool HomelandShopTryUse(int furnitureId) => false;
    public bool TryAddFurniture(FurnitureTableInfo? tableInfo) => false;
    public void Save(int isBuy) { }
}
