namespace Game;

/// <summary>What goods are paid with, by the servers' numbers.</summary>
public static class PriceType
{
    public const int Gold = 1, Diamonds = 2, Advert = 3, LuckyCoins = 11, WishFruit = 12, GiftCoins = 13, PassCoins = 16, GloryPoints = 34,
        Support = 4050, Cheer = 4051;

    public static Sprite? Icon(int type) => SpriteSource.Inst.FindSprite(type switch
    {
        Gold => "coin",
        Diamonds => "diamond",
        Advert => "video",
        LuckyCoins => "token",
        WishFruit => "wish-fruit",
        GiftCoins => "gift",
        PassCoins => "season-coin",
        GloryPoints => "medal",
        Support => "cheer",
        Cheer => "heart",
        _ => "points",
    });

    /// <summary>For coins, diamonds and adverts. Who lacks money is told where to get more.</summary>
    public static bool CanPay(int type, int price) => LocalPlayerDatabase.PlayerInfo is { } player && type switch
    {
        Gold => ConfirmCtrl.IsGoldEnough(player.gold, price),
        Diamonds => ConfirmCtrl.IsDiamondEnough(player.diamonds, price),
        _ => type == Advert,
    };

    /// <summary>Asks before goods are paid for that are bought by a press on their picture: it may only mean to look.</summary>
    public static void AskToPay(int diamonds, string goods, VoidCallback pay, string warning = "")
    {
        if (CanPay(Diamonds, diamonds)) UILobby.AskToPay($"{StringUtility.Format(Localization.StoreBuyPiece, diamonds, goods)}\n{warning}".TrimEnd(), pay, Localization.StoreBuy);
        else UILobby.Current?.ShowTips(warning);
    }

    /// <summary>The same for the points of a draw.</summary>
    public static void AskToPayPoints(int price, int? balance, string goods, VoidCallback pay)
    {
        if (balance < price) UILobby.Current?.ShowTips(StringUtility.Format(Localization.TipsNoEnoughMoney, Localization.UnionMatchScore));
        else UILobby.AskToPay(StringUtility.Format(Localization.StoreBuyForPoints, price, goods), pay, Localization.StoreBuy);
    }

    /// <summary>Calls once the advert has been watched to its end.</summary>
    public static void PayWithAdvert(VoidCallback onPaid) => AdSDKManager.Inst.ShowAd(AdScene.STORE, () =>
    {
        LocalPlayerDatabase.ReportClickEvent("7");
        onPaid();
    });
}
