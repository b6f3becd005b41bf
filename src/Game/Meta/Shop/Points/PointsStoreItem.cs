/*
 * Draws one article of the points store and reports a press by id to the listener, which does the
 * buying. The page sets the listener and then the goods each time it fills the cards.
 */
using GameMessages;

namespace Game;

/// <summary>A page that hears which of its goods was pressed.</summary>
public interface IEventListener
{
    void OnItemClick(int id);
}

/// <summary>Goods that cost the points of a draw.</summary>
public class PointsStoreItem : StoreCard
{
    public UITipsDialogController m_Tips;

    SkinResalePointStoreItemInfo? m_ItemInfo;
    IEventListener? m_Listener;

    public void SetEventListener(IEventListener listener) => m_Listener = listener;

    public void SetInfo(SkinResalePointStoreItemInfo? goods)
    {
        // Goods without an item leave the card and m_ItemInfo as they were.
        if (goods?.item == null) return;
        m_ItemInfo = goods;
        DropItem item = LocalResources.DropItemTable.Get(goods.item.itemID);
        ShowItem(item, goods.item.itemCount);
        m_Price.Value = $"{goods.cost} {Localization.UnionMatchScore}";
        State = Ownership.InPointsStore(item) ? Stock.Owned : Stock.OnSale;
        // A tip that is empty or only repeats the name is replaced by the name alone.
        if (string.IsNullOrEmpty(item.Tips) || item.Tips == item.Name) m_Tips.SetTips(item.Name, "");
        else m_Tips.SetTips(item.Id);
    }

    public void OnClickBuy()
    {
        if (m_ItemInfo == null) return;
        // Owned goods open a preview, so they never reach the listener.
        if (State == Stock.Owned) ItemPreviewButton.Preview(m_ItemInfo.item.itemID);
        else m_Listener?.OnItemClick(m_ItemInfo.id);
    }
}
