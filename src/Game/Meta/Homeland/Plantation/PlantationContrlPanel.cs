/*
 * Shows either the seeds or the sculptures that the player has, and turns a press on one into a
 * request to sow or to place it. SetInfo keeps both lists and ShowData fills the tiles from the
 * one that the static m_State names. WarehouseItem.Using reads the same m_State to choose between
 * PlantFromStore and SetSculpture on the page, so the open tab also tells what kind of thing was
 * pressed.
 */
using GameMessages;

namespace Game;

/// <summary>The plantation's store: the seeds and sculptures that the player has.</summary>
public class PlantationContrlPanel : Component
{
    [PerLogin] public static PlantationContrlState m_State;

    public UITabPage m_Tabs;
    public SceneObject m_Tips, m_Items;
    public WarehouseItem m_Item;

    /// <summary>
    /// Kept free of null by SetInfo, so ShowData can read Length before the first answer has come.
    /// </summary>
    HomelandGridInfo[] m_PlantedWarehouse = [], m_SculptureWarehouse = [];

    public void SetInfo(HomelandGridInfo[]? plantedWarehouse, HomelandGridInfo[]? sculptureWarehouse)
    {
        m_PlantedWarehouse = plantedWarehouse ?? [];
        m_SculptureWarehouse = sculptureWarehouse ?? [];
        ShowData();
    }

    public void ShowData()
    {
        // The lists are stored even while the panel is hidden, so whoever shows it has to activate
        // it first and then call this or SetInfo.
        if (!Owner.Active) return;
        bool sculptures = m_State == PlantationContrlState.Sculpture;
        m_Tabs.SetSelectedTabIndex((int)m_State);
        m_Tips.SetActive(sculptures && m_SculptureWarehouse.Length == 0);
        m_Items.Fill(m_Item, sculptures ? m_SculptureWarehouse : m_PlantedWarehouse, static (tile, stock) => tile.SetInfo(stock));
    }

    public void ChangePlantedState() => ShowTab(PlantationContrlState.Planted);
    public void ChangeSculpturState() => ShowTab(PlantationContrlState.Sculpture);

    void ShowTab(PlantationContrlState tab)
    {
        m_State = tab;
        ShowData();
    }
}

/// <summary>A kind of seed or sculpture in the store; pressing it uses one.</summary>
public class WarehouseItem : DropItemUI
{
    /// <summary>The item that was pressed last.</summary>
    [PerLogin] public static int m_SelectIndex = -1;

    public Text m_Label;
    public SceneObject m_Used, m_Selected;

    HomelandGridInfo m_Info = new();

    public void SetInfo(HomelandGridInfo data)
    {
        m_Info = data;
        SetInfo(data.itemID, 0);
        // With 3 used of 5 the label reads "3/5"; with 5 of 5 it is emptied and m_Used appears
        // instead.
        bool left = data.usedItemCount < data.totalItemCount;
        m_Used.SetActive(!left);
        m_Label.Value = left ? $"{data.usedItemCount}/{data.totalItemCount}" : "";
        m_Selected.SetActive(m_SelectIndex == data.itemID);
    }

    public void Using()
    {
        if (PlantationMainUI.Inst is not { } page) return;
        // Holds an item id, not a position. It is set before ShowData, whose refill compares it
        // with each tile's item to move the mark.
        m_SelectIndex = m_Info.itemID;
        page.m_PlantationContrlPanel.ShowData();
        if (PlantationContrlPanel.m_State == PlantationContrlState.Planted) page.PlantFromStore(m_Info);
        else page.SetSculpture(m_Info.itemID);
    }
}
