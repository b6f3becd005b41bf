/*
 * Sells skins and other store offers, swaps surplus pieces, raises skin levels and unlocks
 * evolution points. Buy and RaiseLevel both pay pieces through SpendPieces, which takes a skin's
 * own pieces first and fills the gap with universal ones up to a limit. Each request is checked
 * against the tables and the account before anything is spent or granted.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Skins and what goes with them, for coins, diamonds or pieces.</summary>
sealed class SkinStore : Service
{
    const int c_ForPieces = 1;

    public HttpResponseBuySkin Buy(HttpRequestBuySkin request)
    {
        StoreItem offer = LocalResources.StoreTable.Find(row => row.id == request.id) ?? throw new Refusal(Problem.Unreadable);
        if (Me.OwnsSkin(offer.skinID)) throw new Refusal(Problem.AlreadyOwned);
        // The offer's getType text must name the way of paying: "Compose" for pieces, "Buy" for
        // money. A request type other than 1 counts as buying.
        if (!offer.getType.Contains(request.type == c_ForPieces ? "Compose" : "Buy", StringComparison.Ordinal)) throw new Refusal(Problem.NotAllowed);
        // The offer itself says how many universal pieces may stand in, through canUseAll.
        if (request.type == c_ForPieces) SpendPieces(offer.skinID, offer.needPieces, offer.canUseAll);
        else if (offer.costCoin > 0 || offer.costDiamond > 0)
        {
            Me.Spend(Account.Gold, offer.costCoin);
            Me.Spend(Account.Diamonds, offer.costDiamond);
        }
        else throw new Refusal(Problem.NotAllowed);
        Me.Grant(offer.id);
        // The guild's message carries 2 for a skin made from pieces and 1 for one that was bought.
        World.Chat.TellGuild(Me, ChatType.NEW_SKIN, [offer.skinID, request.type == c_ForPieces ? 2 : 1]);
        return new() { skin = Array.Find(Me.info.skinsOwned, skin => skin.skinID == offer.skinID)! };
    }

    /// <summary>Pieces of skins that are owned for good turn into pieces that fit every skin.</summary>
    public HttpResponseExchangePiece Exchange(HttpRequestExchangePiece request)
    {
        SkinPieceInfo[] chosen = Array.FindAll(Me.info.skinsOwnedPiece, owned =>
            owned is { skinID: not 0, pieceNum: > 0 } && request.skinIDList?.Contains(owned.skinID) == true && Me.OwnsSkin(owned.skinID));
        // The first chosen skin sets the rate for the whole exchange. At least 1 keeps the
        // division below from failing on a zero in the table; with nothing chosen, the sum is 0
        // and the request is refused.
        int rate = chosen is [var first, ..] ? Math.Max(1, LocalResources.SkinTable.Get(first.skinID).ExchangeNum) : 1;
        // The division is made on the sum, so remainders of several skins add up. With 7 and 5
        // pieces at a rate of 5, 12 / 5 gives 2 and left is 10; the loop takes 7 and then 3, and 2
        // pieces stay with the second skin.
        int gained = chosen.Sum(static owned => owned.pieceNum) / rate, left = gained * rate;
        if (gained == 0) throw new Refusal(Problem.NotEnoughItems);
        // What makes no whole piece stays.
        foreach (SkinPieceInfo owned in chosen)
        {
            int taken = Math.Min(left, owned.pieceNum);
            owned.pieceNum -= taken;
            left -= taken;
        }
        Me.Grant(Account.UniversalPieces, gained);
        return new() { num = gained };
    }

    public HttpResponseLevelUpper RaiseLevel(HttpRequestLevelUpper request)
    {
        // Only an entry with a negative expiry stamp can be raised; one with an end date is
        // refused even while it lasts.
        GameMessages.SkinInfo skin = Array.Find(Me.info.skinsOwned, skin => skin.skinID == request.skinID && skin.expiredTimeStamp < 0)
            ?? throw new Refusal(Problem.NotEnoughItems);
        SkinEvolutionInfo[] bands = [.. LocalResources.m_SkinEvolutionTable.Where(row => row.SkinId == request.skinID)];
        // The step costs what the band of the next level asks.
        SkinEvolutionInfo band = Array.Find(bands, row => row.MinLevel <= skin.level + 1 && skin.level + 1 <= row.MaxLevel)
            ?? throw new Refusal(Problem.NotAllowed);
        // With composeType 1 universal pieces may cover the whole cost, otherwise none of it.
        SpendPieces(request.skinID, band.CostPieces, request.composeType == 1 ? band.CostPieces : 0);
        Me.Spend(Account.Gold, band.CostCoins);
        // The level rises only after both payments, and the answer carries the new one.
        return new() { skinID = skin.skinID, level = ++skin.level };
    }

    public HttpResponseEvolutionPoint Activate(HttpRequestEvolutionPoint request)
    {
        SkinEvolutionInfo point = LocalResources.m_SkinEvolutionTable.Find(request.evolutionID) ?? throw new Refusal(Problem.Unreadable);
        if (!Me.HasReached(point)) throw new Refusal(Problem.NotYetClaimable);
        if (Me.activePoints.Contains(point.Id)) throw new Refusal(Problem.AlreadyClaimed);
        // The point is recorded along with its item, which makes the check above refuse a second
        // claim.
        Me.activePoints.Add(point.Id);
        Me.Grant(point.ItemId);
        return new() { itemID = point.ItemId };
    }

    /// <summary>
    /// Works out the split before spending. If 10 are needed and the player has 7 of the skin's
    /// own, 3 must be universal, and a limit below 3 refuses the request with nothing taken. A cost
    /// of zero or less is refused too, so a row without a price can't give something for nothing.
    /// </summary>
    void SpendPieces(int skinID, int needed, int mostUniversal)
    {
        if (needed <= 0) throw new Refusal(Problem.NotAllowed);
        int own = Array.Find(Me.info.skinsOwnedPiece, piece => piece.skinID == skinID)?.pieceNum ?? 0;
        int fromOwn = Math.Min(needed, own), universal = needed - fromOwn;
        if (universal > mostUniversal) throw new Refusal(Problem.NotEnoughItems);
        Me.Spend(Account.UniversalPieces, universal);
        if (fromOwn > 0) Me.Spend(SkinItems.Piece(skinID), fromOwn);
    }
}
