namespace Game;

/// <summary>For how long a look is had. Its offers and items end their ids in the term's digit, and their names in its suffix.</summary>
/// <param name="Seconds">-1 is for ever.</param>
public readonly record struct Term(int Digit, int Seconds, string Suffix)
{
    public const int Week = 604800, Month = 2592000, NotSold = 99999;

    public static readonly Term[] OfSkins = InOrder(259200, Week, Month, -1, 1296000, 86400, 28800);
    public static readonly Term[] OfBodies = InOrder(-1, 86400, Week, Month, 43200);

    /// <summary>Most pendants run out, so one that doesn't says so.</summary>
    public static readonly Term[] OfPendants =
        [.. InOrder(-1, 86400, Week, Month, 43200, 259200).Select(static term => term.IsForEver ? term with { Suffix = "(永久)" } : term)];

    /// <summary>Of head frames and chat bubbles.</summary>
    public static readonly Term[] OfBoxes = InOrder(-1, 43200, 86400, 259200, Week);

    public bool IsForEver => Seconds < 0;

    /// <summary>Throws where the look's id is too large to have a digit more.</summary>
    public int IdOf(int look) => look is >= 0 and < int.MaxValue / 10 ? look * 10 + Digit : throw new FormatException($"ID {look} 超出范围");

    /// <summary>The item that gives a look for this term, from one that has the look's own id and name.</summary>
    public DropItem Item(DropItem look)
    {
        DropItem item = Columns.Copy<DropItem>(look);
        item.Id = IdOf(look.Id);
        item.TypeId = look.Id;
        item.Name = look.Name + Suffix;
        item.Seconds = Seconds;
        return item;
    }

    public BodyStoreInfo BodyOffer(int body, string name, int priceType, int price) =>
        new() { Id = IdOf(body), Name = name + Suffix, BodyID = body, Price_Type = priceType, Price = price, ExpiredTime = Seconds };

    public HangWidgetStoreInfo PendantOffer(int pendant, string name, int quality) => new()
    {
        Id = IdOf(pendant), Name = name + Suffix, HangWidgetID = pendant, costDiamond = RenewPrice(quality, Seconds),
        expiredTime = Seconds, Renew = Seconds is Week or Month ? 1 : 0, isTypeRenew = IsForEver ? 0 : 1,
    };

    /// <summary>Of a pendant, in diamonds.</summary>
    public static int RenewPrice(int quality, int seconds) => (seconds, quality) switch
    {
        (Week, 1) => 60,
        (Week, 3) => 100,
        (Week, 4) => 200,
        (Month, 1) => 150,
        (Month, 3) => 250,
        (Month, 4) => 500,
        _ => NotSold,
    };

    static Term[] InOrder(params int[] seconds) => [.. seconds.Select(static (each, index) => new Term(index + 1, each, each switch
    {
        < 0 => "",
        < UtcTimeStamp.DAYSECOND => $"({each / UtcTimeStamp.HOURSECOND}小时)",
        _ => $"({each / UtcTimeStamp.DAYSECOND}天)",
    }))];
}
