using GameMessages;

namespace Backend;

/// <summary>The event week of the season pass: tickets for its draw, and a gift by mail for each level that is gained.</summary>
sealed class PassEvents : Service
{
    const string c_GiftTitle = "赛季秘宝", c_Sent = "gifts sent";

    /// <summary>The client asks in the lobby and after each gain, so this is when gifts are sent.</summary>
    public HttpResponsePTokenDrawActivityInfo Progress(HttpRequestPTokenDrawActivityInfo request)
    {
        if (CountGifts() is > 0 and var levels) Me.Write(c_GiftTitle, $"通行证又升了{levels}级，这是你的秘宝。", Gifts(levels));
        PassDraw draw = new(Me, World.Calendar);
        return new() { exp = draw.Exp % PassDraw.ExpATicket, needExp = PassDraw.ExpATicket, num = draw.Tickets };
    }

    public override IEnumerable<ModuleState> States() =>
    [
        new(ModuleType.PTOKEN_DRAW_ACTIVITY, new PassDraw(Me, World.Calendar).Tickets > 0 ? 1 : 0),
        new(ModuleType.PTOKEN_GIFT_ACTIVITY, Me.mails.Exists(static mail => mail is { title: c_GiftTitle, status: MailStatus.Unread }) ? 1 : 0),
    ];

    public override string CollectRest()
    {
        PassDraw draw = new(Me, World.Calendar);
        while (draw.Tickets > 0) draw.Draw(many: false);
        if (CountGifts() is > 0 and var levels) Me.Grant(Gifts(levels));
        return "赛季活动";
    }

    public override void AddSampleData() => Me.PassWeek.Add(Account.ExpGained, 12 * PassDraw.ExpATicket + 120);

    /// <summary>The levels whose gifts are due. They count as sent from now on.</summary>
    int CountGifts()
    {
        if (!World.Calendar.Runs(nameof(HttpResponseSettings.PTokenGiftTime))) return 0;
        int due = Me.PassWeek.Count(Account.LevelsGained) - Me.PassWeek.Count(c_Sent);
        Me.PassWeek.Add(c_Sent, due);
        return due;
    }

    static ItemInfo[] Gifts(int levels) =>
        [Luck.Item(Account.PassCoins, 10 * levels), Luck.Item(Account.Gold, 300 * levels), Luck.Item(Account.UniversalPieces, levels)];
}
