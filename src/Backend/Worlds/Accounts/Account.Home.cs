using Game;
using GameMessages;

namespace Backend;

// The home. Its furniture counts like other items; every piece that comes adds to the home's splendour and experience.
sealed partial class Account
{
    const int c_RememberedDeeds = 60, c_RememberedVisits = 60;
    const int c_FirstPlots = 2, c_FirstSeed = 820001;

    /// <summary>None until the player first comes home.</summary>
    public HomelandAreaSize homeSize;

    /// <summary>When that was; before it nobody came by.</summary>
    public int homeOpened;
    public string homeLayout = "";

    /// <summary>When the layout was last saved.</summary>
    public int homeChanged;
    public int sculpture;
    public List<Plot> plots = [];
    public List<int> homeGradeAwards = [];
    public List<HomelandExpChangeInfo> homeDeeds = [];
    public WishListFurniture[] wishes = [];

    /// <summary>The visits of other players to this home, the latest first.</summary>
    public List<HomeVisit> homeVisits = [];
    public int wishedPlan;

    /// <summary>When the visitors' board was last opened.</summary>
    public int boardRead;

    /// <summary>When it was opened the time before: what came between is marked as new.</summary>
    public int boardReadBefore;

    public HomelandGradesTableInfo HomeGrade
    {
        get
        {
            LocalResources.GetHomelandGradeExpInfo(Param(PublicParamType.HomelandExp), out int level, out _, out _);
            return LocalResources.HomelandGradesTable.Find(row => row.Level == level) ?? new();
        }
    }

    public void OpenHome()
    {
        if (homeSize != HomelandAreaSize.None) return;
        homeSize = HomelandAreaSize.Small;
        homeOpened = UtcTimeStamp.LocalNow();
        plots = [.. Enumerable.Range(0, c_FirstPlots).Select(static _ => new Plot())];
        foreach (HomeLandShopInfo gift in LocalResources.HomeLandShopInfoTable.FindAll(static row => row.IsFree == 1)) Grant(gift.Id);
        Grant(c_FirstSeed, c_FirstPlots);
    }

    public void ReceiveVisit(uint guest) => homeVisits.AddNewest(new HomeVisit { roleID = guest, time = UtcTimeStamp.LocalNow() }, c_RememberedVisits);

    public void GainHomeExp(HomelandExpChangeInfo deed)
    {
        SetParam(PublicParamType.HomelandExp, Param(PublicParamType.HomelandExp) + deed.value);
        deed.timeStamp = UtcTimeStamp.LocalNow();
        homeDeeds.AddNewest(deed, c_RememberedDeeds);
    }

    /// <summary>What is for sale at home costs diamonds, coins or materials, as the player likes; a price of 0 is not offered.</summary>
    public void PayForHome(HomePrice price, int buyType, int times = 1)
    {
        (int Item, int Price)[] parts = buyType switch
        {
            1 => [(Diamonds, price.Diamonds)],
            2 => [(Gold, price.Coins)],
            3 => [(Gogok, price.Gogok), (RefinedGold, price.RefinedGold), (Sambucus, price.Sambucus)],
            _ => throw new Refusal(Problem.Unreadable),
        };
        if (Array.TrueForAll(parts, static part => part.Price <= 0)) throw new Refusal(Problem.NotAllowed);
        // Dialogs that don't count materials themselves leave it to this refusal. That of Spend would close them.
        if (buyType == 3 && Array.Exists(parts, part => Amount(part.Item) < part.Price * times)) throw new Refusal(Localization.InsufficientMaterial);
        foreach ((int item, int part) in parts) Spend(item, part * times);
    }

    void AddFurniture(DropItem item, int count)
    {
        news.newFurnitures = With(news.newFurnitures, item.TypeId);
        int deluxe = count * (LocalResources.FurnitureInfoTable.Find(row => HomelandManager.ShopKey(row) == item.TypeId)?.Deluxe ?? 0);
        if (deluxe <= 0) return;
        SetParam(PublicParamType.HomelandDeluxe, Param(PublicParamType.HomelandDeluxe) + deluxe);
        GainHomeExp(new HomelandExpChangeInfo { id = 1, itemID = item.Id, itemCount = count, value = deluxe });
    }
}

readonly record struct HomePrice(int Diamonds, int Coins, int Gogok, int RefinedGold, int Sambucus);
