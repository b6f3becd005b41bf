using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// What a card means for the player: the new total, the way to a skin, or the skin itself.
public partial class BoxOpenUI
{
    const float c_SkinDelay = 1.3f;

    /// <param name="Item">As the servers granted it.</param>
    /// <param name="Row">Its row in the table.</param>
    /// <param name="Total">How much of it the player has with this card.</param>
    /// <param name="HadSkin">The player owned the skin that it is, or is a piece of.</param>
    protected sealed record Card(ItemInfo Item, DropItem Row, long Total, bool HadSkin);

    public SceneObject m_SkinEffect, m_GoldBar;
    public BoxItemProBar m_Bar;

    /// <summary>Told of a skin that the player has: when its pieces come, and when it comes itself.</summary>
    public enum Owned { HaveSkinPieceTips, HaveSkinTipsText }

    public UIState<Owned> m_HaveSkinTip;
    public Text m_HaveSkinTipsText, m_GoldNum;

    /// <summary>What a card's new total is told of.</summary>
    public enum Goods { Gold, Diamonds, UniversalPieces }

    public UIState<Goods> m_GoldIcon, m_YourGoods;

    /// <summary>Counted now: a skin among the cards has the assets refreshed, which then hold all of them.</summary>
    void Enqueue(ItemInfo item)
    {
        DropItem row = LocalResources.DropItemTable.Get(item.itemID);
        long before = m_Golist.LastOrDefault(card => card.Row.Id == row.Id)?.Total ?? row.Type switch
        {
            DropItemType.Gold => PlayerInfo?.gold ?? 0,
            DropItemType.Diamond => PlayerInfo?.diamonds ?? 0,
            DropItemType.UniversalDebris => PiecesOf(StoreData.UniversalPieceId),
            DropItemType.SkinPiece => PiecesOf(row.TypeId),
            _ => 0,
        };
        m_Golist.Enqueue(new Card(item, row, before + item.itemCount, HasForeverOfSkin(row.TypeId)));
    }

    protected virtual void SetPieceInfo(Card card)
    {
        if (card.Item is { exchangeItemID: > 0 } duplicate)
        {
            m_HaveSkinTipsText.Value = StringUtility.Format(Localization.AutoExchange,
                LocalResources.DropItemTable.Get(duplicate.exchangeItemID).Name, StringUtility.FormatAmount(duplicate.exchangeItemCount));
            ShowOwned(Owned.HaveSkinTipsText);
        }
        switch (card.Row.Type)
        {
            case DropItemType.Gold: ShowTotal(Goods.Gold, card.Total); break;
            case DropItemType.Diamond: ShowTotal(Goods.Diamonds, card.Total); break;
            case DropItemType.UniversalDebris: ShowTotal(Goods.UniversalPieces, card.Total); break;
            case DropItemType.SkinPiece when card.HadSkin: ShowOwned(Owned.HaveSkinPieceTips); break;
            case DropItemType.SkinPiece when FindSkinStoreItemInfo(card.Row.TypeId, StoreData.BuyForeverSec) is { needPiece: > 0 } offer:
                m_Bar.Owner.SetActive(true);
                m_Bar.SetProBarInfo(card.Total, offer.needPiece);
                break;
            case DropItemType.Skin:
                m_SkinEffect.SetActive(true);
                break;
        }
    }

    void PresentSkin(Card card)
    {
        StoreData.AddNewSkins(card.Row.TypeId);
        if (!card.HadSkin) CheckDirectionalGift(DirectionalGiftEnum.Evolution);
        RefreshAssetsInfo(Opening.Guard(() => Opening.After(c_SkinDelay, Present)), LetGo);

        void Present()
        {
            LetGo();
            m_Presentation?.Shown(card.Item);
            GainNewRoleUI.Present(card.Item, isAll: false);
        }
    }

    void ShowTotal(Goods kind, long total)
    {
        m_GoldBar.SetActive(true);
        m_GoldIcon.State = m_YourGoods.State = kind;
        m_GoldNum.Value = StringUtility.FormatAmount(total);
    }

    void ShowOwned(Owned state)
    {
        m_HaveSkinTip.m_Widget.Owner.SetActive(true);
        m_HaveSkinTip.State = state;
    }

    void HideDetails()
    {
        m_SkinEffect.SetActive(false);
        m_GoldBar.SetActive(false);
        m_Bar.Owner.SetActive(false);
        m_HaveSkinTip.m_Widget.Owner.SetActive(false);
    }
}
