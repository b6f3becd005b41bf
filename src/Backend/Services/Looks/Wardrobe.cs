/*
 * Changes what a player wears: the skin, its adornments and pendant, and the ghost skin, and keeps
 * the marks for new things. Adornments and pendants are stored per skin in a SkinRelation, which
 * Relation finds or creates, so each skin keeps its own outfit. Requests are checked for ownership
 * first, and an id of 0 means taking something off. News reports the marks and Seen clears them.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>What a player wears.</summary>
sealed class Wardrobe : Service
{
    public HttpResponseChangeSkin Wear(HttpRequestChangeSkin request)
    {
        GameMessages.SkinInfo chosen = Owned(request.skinID);
        // Remembers the skin being taken off, but only if OwnsSkin accepts it. A skin that is
        // merely borrowed never replaces the remembered one.
        if (Me.info.currentSkin.skinID is var worn && worn != request.skinID && Me.OwnsSkin(worn)) Me.ownSkin = worn;
        Me.info.currentSkin = chosen;
        return new() { type = request.type, skinID = request.skinID };
    }

    /// <summary>Puts on what fits a skin; 0 takes it off.</summary>
    public void Dress(HttpRequestChangeDress request)
    {
        // The request's type selects both the adornment slot and the way to prove ownership:
        // bodies have their own list with expiry, the others are asked of the account.
        int id = request.dressID;
        (AdornmentType kind, bool owned) = (LayoutBoxState)request.type switch
        {
            LayoutBoxState.Ornament => (AdornmentType.Decoration, Me.Owns(id)),
            LayoutBoxState.TailPipe => (AdornmentType.TailPipe, Me.Owns(id)),
            LayoutBoxState.Wing => (AdornmentType.Wing, Me.Owns(id)),
            LayoutBoxState.Body => (AdornmentType.Body, Array.Exists(Me.info.bodysOwned, one => one.bodyID == id && one.expiredTimeLeft != 0)),
            _ => throw new Refusal(Problem.Unreadable),
        };
        if (id != 0 && !owned) throw new Refusal(Problem.NotEnoughItems);
        // Owning a piece isn't enough; it must also be among the looks that Adornment lists for
        // this kind and skin.
        if (id != 0 && !Adornment.For(kind, request.skinID).Any(look => look.Id == id)) throw new Refusal(Problem.NotAllowed);
        // Slot gives a reference into the relation, so this assignment changes the stored outfit.
        // It comes last, so a refused request doesn't create a relation.
        Adornment.Slot(Relation(request.skinID), kind) = id;
    }

    public void HangPendant(HttpRequestChangePendant request) => Hang(request.skinID, request.pendantID);
    /// <summary>
    /// This request names an item rather than a pendant. The drop table translates it to the
    /// pendant's id; an item without a row there is taken as the pendant's id itself.
    /// </summary>
    public void HangPendant(HttpRequestChangePendantForUsing request) =>
        Hang(Me.info.currentSkin.skinID, LocalResources.DropItemTable.Find(request.itemID)?.TypeId ?? request.itemID);

    public void SellPendant(HttpRequestSellDropItem request)
    {
        PendantInfo sold = Array.Find(Me.info.pendants, pendant => pendant.pendantID == request.itemID) ?? throw new Refusal(Problem.NotEnoughItems);
        Me.info.pendants = [.. Me.info.pendants.Where(pendant => pendant != sold)];
        // One pendant can hang on several skins, so each relation that names it is cleared;
        // otherwise they would go on pointing to a pendant that was sold.
        foreach (SkinRelation relation in Me.info.skinRelation)
            if (relation.pendantID == sold.pendantID) relation.pendantID = 0;
        // A sale brings at least 1 gold, even if the table's price is 0.
        Me.Grant(Account.Gold, Math.Max(1, LocalResources.HangWidgetTable.Get(sold.pendantID).Sell));
    }

    public HttpResponseGhostSkinInfo Ghosts(HttpRequestGhostSkinInfo request) => new() { ghostSkinID = Me.ghost, ownGhostSkinID = Me.ghosts };

    public void WearGhost(HttpRequestUseGhostSkin request)
    {
        if (request.ghostSkinID != 0 && !Array.Exists(Me.ghosts, ghost => ghost.id == request.ghostSkinID && ghost.expiredTimeLeft != 0))
            throw new Refusal(Problem.NotEnoughItems);
        Me.ghost = request.ghostSkinID;
    }

    public HttpResponseGetGarderobeNewObtain News(HttpRequestGetGarderobeNewObtain request)
    {
        // The free gift is worked out anew at each question, so its mark follows the present state
        // and needs no clearing in Seen.
        Me.news.freeClothGift = Me.info.isClothOpen && ClothGifts.HasFree(Me) ? 1 : 0;
        return Me.news;
    }

    /// <summary>
    /// The request names at most one thing per category, except furniture, which comes as a list.
    /// Categories left at 0 or null keep their marks.
    /// </summary>
    public void Seen(HttpRequestClearWardrobeNewObtain request)
    {
        HttpResponseGetGarderobeNewObtain news = Me.news;
        news.newSkins = Without(news.newSkins, request.newSkins);
        news.newOrnaments = Without(news.newOrnaments, request.newOrnaments);
        news.newTailPipes = Without(news.newTailPipes, request.newTailPipes);
        news.newWings = Without(news.newWings, request.newWings);
        news.newCloth = Without(news.newCloth, request.newCloth);
        news.newBodys = Without(news.newBodys, request.newBodys);
        news.newTitles = Without(news.newTitles, request.newTitles);
        news.newFurnitures = [.. news.newFurnitures.Except(request.newFurnitures ?? [])];
        if (request.newArrivalsClothGift != 0) news.newArrivalsClothGift = 0;
        if (request.newPendants is { } pendant) news.newPendants = [.. news.newPendants.Where(one => one.pendantID != pendant.pendantID)];

        static int[] Without(int[] ids, int id) => id == 0 ? ids : [.. ids.Where(one => one != id)];
    }

    /// <summary>
    /// Unlike OwnsSkin, this accepts a skin on loan as long as it has time left.
    /// </summary>
    GameMessages.SkinInfo Owned(int skinID) =>
        Array.Find(Me.info.skinsOwned, skin => skin.skinID == skinID && skin.expiredTimeLeft != 0) ?? throw new Refusal(Problem.NotEnoughItems);

    /// <summary>
    /// Both pendant requests end here. The pendant is checked before Relation is called, since that
    /// may add a record.
    /// </summary>
    void Hang(int skinID, int pendantID)
    {
        if (pendantID != 0 && !Array.Exists(Me.info.pendants, pendant => pendant.pendantID == pendantID && pendant.expiredTimeLeft != 0))
            throw new Refusal(Problem.NotEnoughItems);
        Relation(skinID).pendantID = pendantID;
    }

    /// <summary>
    /// A skin gets its record on first use. The new object is put into the array and returned as
    /// well, so what callers write to it is kept.
    /// </summary>
    SkinRelation Relation(int skinID)
    {
        SkinRelation? known = Array.Find(Me.info.skinRelation, relation => relation.skinID == skinID);
        if (known == null) Me.info.skinRelation = [.. Me.info.skinRelation, known = new SkinRelation { skinID = skinID }];
        return known;
    }
}
