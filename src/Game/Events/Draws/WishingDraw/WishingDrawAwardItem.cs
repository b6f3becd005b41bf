/*
 * Fills one prize row of the wishing draw page and passes a press of its button back to that page,
 * which sends the wish and calls SetData again once it succeeds.
 */
using GameMessages;

namespace Game;

/// <summary>A prize that can be wished for.</summary>
public class WishingDrawAwardItem : Component
{
    public DropItemUI m_AwardItem;
    public Text m_NameStr, m_CostStr, m_NumStr, m_HotStr;

    public enum Wish { Join, Joined }

    public UIState<Wish> m_Btns;

    WishingDrawAwardData m_Data = new();
    WishingDrawUI? m_Page;

    public void SetData(WishingDrawAwardData data, WishingDrawUI page)
    {
        (m_Data, m_Page) = (data, page);
        m_AwardItem.SetInfo(data.item);
        m_NameStr.Value = LocalResources.DropItemTable.Get(data.item.itemID).Name;
        (m_CostStr.Value, m_NumStr.Value, m_HotStr.Value) = ($"价值: {data.worth}", $"抽{data.num}人", $"热度:{data.hot}");
        // The number is cast straight to Wish: 0 shows Join, 1 shows Joined.
        m_Btns.State = (Wish)data.type;
    }

    public void Join() => m_Page?.Join(m_Data, this);
}
