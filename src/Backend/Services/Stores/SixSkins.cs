using Game;
using GameMessages;

namespace Backend;

/// <summary>One skin out of a family, paid for with real money; each family once.</summary>
sealed class SixSkins : Service
{
    const int c_Goods = SixSkinStore.c_DrawSkinPayID, c_Family = 6, c_SecondsToDraw = 600;
    const string c_Selected = "selected";

    public override int ClaimedSince => UtcTimeStamp.LocalNow() - c_SecondsToDraw;

    public override bool Sells(GoodsInfo goods) => goods.Id == c_Goods;

    public override void CheckOrder(Order order)
    {
        if (Undrawn.Count() <= Me.Unused(c_Goods)) throw new Refusal("每个家族都已经抽过了");
    }

    public override ItemInfo[] Unclaimed(int goodsID) => [Pick(Owed)];

    public HttpResponseSixSkinStoreInfo Info(HttpRequestSixSkinStoreInfo request) => new()
    {
        residence = Me.Unused(c_Goods) > 0 ? Owed : 0,
        datas = [.. Families.Select(id => new DiretStoreResidencesDrawInfo { residencesId = id, skinId = Run.Count($"{id}") })],
    };

    public void Select(HttpRequestSelectDrawResidencesId request)
    {
        if (!Families.Contains(request.id) || Run.Count($"{request.id}") > 0) throw new Refusal("这个家族已经抽过了");
        Run.counts[c_Selected] = request.id;
    }

    public HttpResponseDiretStoreDrawSkin Draw(HttpRequesDiretStoreDrawSkin request)
    {
        if (!Families.Contains(request.id) || Run.Count($"{request.id}") > 0) throw new Refusal("这个家族已经抽过了");
        Me.Use(c_Goods);
        return new() { items = [Me.Grant(Pick(request.id).itemID)] };
    }

    ItemInfo Pick(int family)
    {
        ItemInfo skin = Luck.Pick(Me.MissingOf(Luck.ForGood(DropItemType.Skin, Skins(family))));
        Run.counts[$"{family}"] = LocalResources.DropItemTable.Get(skin.itemID).TypeId;
        return skin;
    }

    /// <summary>The family that was chosen last. A payment that arrives after that one was drawn is good for the next.</summary>
    int Owed => Undrawn.OrderByDescending(id => id == Run.Count(c_Selected)).FirstOrDefault();
    IEnumerable<int> Undrawn => Families.Where(id => Run.Count($"{id}") == 0);

    EventRun Run => Me.Always(nameof(SixSkins));

    static IEnumerable<int> Skins(int family) =>
        LocalResources.SkinTable.Where(skin => skin.ResidenceID == family && skin.IsCanShow == 1).Select(static skin => skin.Id);

    /// <summary>Without those that the first days give. Who would like to keep a skin that was lent finds its family here.</summary>
    static IEnumerable<int> Families => LocalResources.ResidenceTable.Select(static row => row.Id).Except([.. FirstDays.Families, TrialSkins.Family])
        .Where(static id => Skins(id).Count() == c_Family).Take(3).Append(TrialSkins.Family);
}
