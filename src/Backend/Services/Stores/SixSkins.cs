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
        residence = Me.Unused(c_Goods) > 0 ? Owed : 0,
        datas = [.. Families.Select(id => new DiretStoreResidencesDrawInfo { residencesId = id, skinId = Run.Count($"{id}") })],
    };

    public void Select(HttpRequestSelectDrawResidencesId request)
    {
        if (!Families.Contains(request.id) || Run.Count($"{request.id}") > 0) throw new Refusal(Problem.NotOnSale, "这个家族已经抽过了");
        Run.counts[c_Selected] = request.id;
    }

    public HttpResponseDiretStoreDrawSkin Draw(HttpRequesDiretStoreDrawSkin request)
    {
        if (!Families.Contains(request.id) || Run.Count($"{request.id}") > 0) throw new Refusal(Problem.NotOnSale, "这个家族已经抽过了");
        Me.Use(c_Goods);
        ItemInfo[] family = Luck.ForGood(DropItemType.Skin, Skins(request.id)), missing = Array.FindAll(family, skin => !Me.Owns(skin.itemID));
        ItemInfo skin = Luck.Pick(missing.Length > 0 ? missing : family);
        Run.counts[$"{request.id}"] = LocalResources.DropItemTable.Get(skin.itemID).TypeId;
        return new() { items = [Me.Grant(skin.itemID)] };
    }

    /// <summary>The family that was chosen last. A payment that arrives after that one was drawn is good for the next.</summary>
    int Owed => Families.Where(id => Run.Count($"{id}") == 0).OrderByDescending(id => id == Run.Count(c_Selected)).FirstOrDefault();

    EventRun Run => Me.Always(nameof(SixSkins));

    static IEnumerable<int> Skins(int family) =>
        LocalResources.SkinTable.Where(skin => skin.ResidenceID == family && skin.IsCanShow == 1).Select(static skin => skin.Id);
    static IEnumerable<int> Families => LocalResources.ResidenceTable.Select(static row => row.Id).Where(static id => Skins(id).Count() == c_Family).Take(4);
}
