using Game;
using GameMessages;

namespace Backend;

/// <summary>One skin out of a family, paid for with real money; each family once.</summary>
sealed class SixSkins : Service
{
    const int c_Goods = 2400001, c_Family = 6;
    const string c_Selected = "selected";

    public HttpResponseSixSkinStoreInfo Info(HttpRequestSixSkinStoreInfo request) => new()
    {
        residence = Me.Unused(c_Goods) > 0 ? Run.Count(c_Selected) : 0,
        datas = [.. Families.Select(id => new DiretStoreResidencesDrawInfo { residencesId = id, skinId = Run.Count($"{id}") })],
    };

    public void Select(HttpRequestSelectDrawResidencesId request)
    {
        if (!Families.Contains(request.id) || Run.Count($"{request.id}") > 0) throw new Refusal(Problem.AlreadyClaimed);
        Run.counts[c_Selected] = request.id;
    }

    public HttpResponseDiretStoreDrawSkin Draw(HttpRequesDiretStoreDrawSkin request)
    {
        if (!Families.Contains(request.id) || Run.Count($"{request.id}") > 0) throw new Refusal(Problem.AlreadyClaimed);
        Me.Use(c_Goods);
        ItemInfo skin = Luck.Pick(Luck.ForGood(DropItemType.Skin, Skins(request.id)));
        Run.counts[$"{request.id}"] = LocalResources.DropItemTable.Get(skin.itemID).TypeId;
        return new() { items = [Me.Grant(skin.itemID)] };
    }

    EventRun Run => Me.Always(nameof(SixSkins));

    static IEnumerable<int> Skins(int family) =>
        LocalResources.SkinTable.Where(skin => skin.ResidenceID == family && skin.IsCanShow == 1).Select(static skin => skin.Id);
    static IEnumerable<int> Families => LocalResources.ResidenceTable.Select(static row => row.Id).Where(static id => Skins(id).Count() == c_Family).Take(4);
}
