using Game;
using GameMessages;

namespace Backend;

/// <summary>Clothes are summoned star by star from materials, and worn.</summary>
sealed class Clothes : Service
{
    /// <summary>One at its last star, one on its way, one on loan; the materials for a fourth, and a part of the others'.</summary>
    public override void AddSampleData()
    {
        foreach (int item in (int[])[601034, 602014, 604022]) Me.Grant(item);
        foreach ((int material, int count) in ((int, int)[])[(4202, 38), (4203, 9), (4205, 30), (4206, 14), (4221, 12)]) Me.Grant(material, count);
        Me.info.isClothOpen = true;
    }

    public void Open(HttpRequestOpenClothGift request)
    {
        if (!Me.info.isClothOpen) Me.news.newArrivalsClothGift = 1;
        Me.info.isClothOpen = true;
    }

    public void Summon(HttpRequestBuyCloth request)
    {
        ClothStoreInfo offer = LocalResources.ClothStoreTable.Find(row => row.ClothID == request.clothID) ?? throw new Refusal(Problem.Unreadable);
        int star = request.clothID % 10, owned = Me.ClothStar(request.clothID);
        if (star != owned + 1) throw new Refusal(star <= owned ? Problem.AlreadyOwned : Problem.NotAllowed);
        foreach ((int material, int count) in offer.MaterialID.Zip(offer.MaterialCount)) Me.Spend(material, count);
        Me.Grant(offer.Id);
        Me.info.isClothOpen = true;
    }

    public void Dress(HttpRequestDressCloth request) =>
        Me.info.currentCloth = Me.CanWearCloth(request.clothID) ? request.clothID : throw new Refusal(Problem.NotEnoughItems);

    public void Undress(HttpRequestUndressCloth request) => Me.info.currentCloth = 0;
}
