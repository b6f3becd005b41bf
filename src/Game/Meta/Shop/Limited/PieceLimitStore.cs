/*
 * Fills a shelf with the rows of the limited store's table that Offers accepts, and shows m_Empty
 * when there are none. News of the store or the player redraws the whole shelf through UpdateData.
 * A subclass changes the choice by overriding Offers, as PieceStore does.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A shelf with the limited store's goods of one kind.</summary>
public class PieceLimitStore : Component
{
    public SceneObject m_Cards;
    public SceneObject? m_Empty;
    public LimitStoreTemplate m_Card;
    public DropItemType m_DropItemType = DropItemType.RandPiece;

    protected virtual bool Offers(DirectGoods goods) => goods.Item.Type == m_DropItemType;

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref OnPieceStoreInfoChange, UpdateData);
        this.WhileShown().Listen(ref OnPlayerInfoChanged, UpdateData);
        this.WhileShown().Listen(ref OverDayChecker.OnOverDay, static () => OnPieceStoreInfo());
        OnPieceStoreInfo();
        this.DrawSoon(UpdateData);
    }

    void UpdateData()
    {
        // Made into an array because both the cards and the empty mark need it. The cards keep the
        // table's order.
        DirectGoods[] shelf = [.. LocalResources.DirectStoreTable.Select(static row => new DirectGoods(row)).Where(Offers)];
        m_Cards.Fill(m_Card, shelf, static (card, goods) => card.SetInfo(goods));
        m_Empty?.SetActive(shelf.Length == 0);
    }
}

/// <summary>Random pieces for the families that the player has yet to complete.</summary>
public class PieceStore : PieceLimitStore
{
    /// <summary>
    /// A row whose family isn't in the table stays on offer. A family of 8 skins is offered while 7
    /// are owned and drops out at 8.
    /// </summary>
    protected override bool Offers(DirectGoods goods) => base.Offers(goods) && (LocalResources.ResidenceTable.Find(goods.Row.Residence) is not { } family
        || CollectSkinsOwnedOfResidence(family.Id, null) < family.SkinCount);
}
