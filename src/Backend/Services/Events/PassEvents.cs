using GameMessages;

namespace Backend;

/// <summary>The event week of the season pass: tickets for its draw, and a gift by mail for each level that is gained.</summary>
sealed class PassEvents : Service
{
    const string c_GiftTitle = "赛季秘宝", c_Sent = "gifts sent";

    /// <summary>The client asks in the lobby and after each gain, so this is when gifts are sent.</summary>
    public HttpResponsePTokenDrawActivityInfo Progress(HttpRequestPTokenDrawActivityInfo request)
    {
        if (World.Calendar.Runs(nameof(HttpResponseSettings.PTokenGiftTime))) SendGifts();
        PassDraw draw = new(Me, World.Calendar);
        return new() { exp = draw.Exp % PassDraw.ExpATicket, needExp = PassDraw.ExpATicket, num = draw.Tickets };
    }

    public override IEnumerable<ModuleState> States() =>
    [
        new(ModuleType.PTOKEN_DRAW_ACTIVITY, new PassDraw(Me, World.Calendar).Tickets > 0 ? 1 : 0),
        new(ModuleType.PTOKEN_GIFT_ACTIVITY, Me.mails.Exists(static mail => mail is { title: c_GiftTitle, status: MailStatus.Unread }) ? 1 : 0),
    ];

    public override void AddSampleData() => Me.PassWeek.Add(Account.ExpGained, 12 * PassDraw.ExpATicket + 120);

    void SendGifts()
    {
        int due = Me.PassWeek.Count(Account.LevelsGained) - Me.PassWeek.Count(c_Sent);
        if (due <= 0) return;
        Me.PassWeek.Add(c_Sent, due);
        Me.Write(c_GiftTitle, $"通行证又升了{due}级，这是你的秘宝。",
            Luck.Item(Account.PassCoins, 10 * due), Luck.Item(Account.Gold, 300 * due), Luck.Item(Account.UniversalPieces, due));
    }
}
