using Game;
using GameMessages;

namespace Backend;

/// <summary>What watching an advert brings, so many times a day. The client offers it only where its shop has adverts.</summary>
sealed class Adverts : Service
{
    public const int BottlePause = 300, BottleGrade = 3;

    /// <summary>The client's numbers for the offers, and for what the player did with one.</summary>
    const int c_TrialSkin = GetFreeSkinAD_UI.AdType, c_AfterMatch = 2, c_LuckyToy = 3, c_NeedsAdvert = 1, c_Closed = 3;
    const int c_OffersADay = 5, c_ChestsADay = 3, c_TrialSeconds = 8 * UtcTimeStamp.HOURSECOND;

    public HttpResponseAdAwardData Answer(HttpRequestAdAward request)
    {
        if (request.adType is not (c_TrialSkin or c_AfterMatch or c_LuckyToy or PTokenTaskAdUI.AdType)) throw new Refusal(Problem.Unreadable);
        if (Left(World, request.adType) <= 0) return request.dlgCloseType == c_Closed ? new() : throw new Refusal(Problem.NoMoreToday);
        // An offer that was turned down counts too, so that it doesn't come again and again.
        Me.CountToday(Offer(request.adType));
        if (request.dlgCloseType == c_Closed) return new();
        if (request.adType == PTokenTaskAdUI.AdType) Me.GainPassExp(SeasonPass.AdvertExperience);
        return new() { awardItems = Me.Grant(Awards(Me, request.adType)) };
    }

    /// <summary>The list of chests tells what is left today.</summary>
    public static HttpResponseBoxList Tell(World world, HttpResponseBoxList list)
    {
        (list.bottleCntTdy, list.luckyToyAdCntTdy) = (Left(world, BoxType.Bottle), Left(world, BoxType.LuckyToy));
        list.adAwarditemList = Array.ConvertAll([c_TrialSkin, c_AfterMatch, c_LuckyToy, PTokenTaskAdUI.AdType], type =>
            new AdAwardItem { adType = type, gettingType = c_NeedsAdvert, tdyDlgShowTimes = Left(world, type), awardList = Awards(world.Me, type) });
        return list;
    }

    /// <summary>A bottle or a lucky toy is opened as a chest.</summary>
    public static void SpendChest(World world, BoxType type, int boxID)
    {
        if (!LocalResources.GetBoxListByType(type).Exists(chest => chest.Id == boxID)) throw new Refusal(Problem.Unreadable);
        if (Left(world, type) <= 0) throw new Refusal(Problem.NoMoreToday);
        world.Me.CountToday(Offer(type));
    }

    static ItemInfo[] Awards(Account player, int type) => type switch
    {
        c_TrialSkin => TrialSkin(player),
        c_AfterMatch => [Luck.Item(Account.Diamonds, 5)],
        _ => [],
    };

    /// <summary>Each day another of the skins that the player lacks, for some hours.</summary>
    static ItemInfo[] TrialSkin(Account player) =>
        LocalResources.DropItemTable.FindAll(item => item is { Type: DropItemType.Skin, Seconds: c_TrialSeconds }
            && !player.OwnsSkin(item.TypeId)) is [_, ..] lacking
            ? [Luck.Item(lacking[Calendar.Today % lacking.Count].Id)] : [];

    static string Offer(object which) => $"advert {which}";
    static int Left(World world, int type) => Left(world, Offer(type), type == c_TrialSkin ? TrialSkin(world.Me).Length : c_OffersADay);
    static int Left(World world, BoxType type) => Left(world, Offer(type), c_ChestsADay);

    /// <summary>How many of so many offers a day are left: none where the shop has no adverts.</summary>
    public static int Left(World world, string offer, int aDay) => world.AdType == AdType.None ? 0 : aDay - world.Me.Today(offer);
}
