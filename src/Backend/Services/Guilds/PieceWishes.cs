using Game;
using GameMessages;

namespace Backend;

/// <summary>Members of a guild wish for pieces of skins, and give each other what they have.</summary>
sealed class PieceWishes : Service
{
    const int c_MostAtOnce = 5, c_Helpers = 6, c_BetweenPieces = 900;
    const string c_Wish = "wish", c_Given = "given";

    public override IEnumerable<ModuleState> States() => Me.Today(c_Given) == 0
        && Wishers.Select(Describe).Any(wish => wish.canDonate > 0 && Me.Amount(wish.pieceID) > 0) ? [new(ModuleType.UNION_DONATE, 1)] : [];

    /// <summary>There is one wish a day, and the last has come true before the next, unless that takes more than a day. Pieces that are due come in first.</summary>
    public bool MustWaitToWish()
    {
        CatchUp(Me);
        return Me.Today(c_Wish) > 0
            || Me.wish is { } wish && wish.Got() < wish.wanted && UtcTimeStamp.LocalNow() - wish.time < UtcTimeStamp.DAYSECOND;
    }

    public HttpResponseUnionPieceDonateList List(HttpRequestUnionPieceDonateList request) => new()
    {
        coinReachLimitTdy = Me.Today(c_Given) >= PieceWish.GiftsADay ? 1 : 0, givenToday = Me.Today(c_Given),
        unionDonatePieceList = [.. Wishers.Select(Describe)],
    };

    /// <summary>The other members fulfil it in the course of the day.</summary>
    public void MakeWish(HttpRequestUnionPiece request)
    {
        if (Me.info.curUnionID == 0) throw new Refusal(Localization.NotUnion);
        if (LocalResources.DropItemTable.Find(request.pieceID)?.Type != DropItemType.SkinPiece) throw new Refusal(Problem.Unreadable);
        if (MustWaitToWish()) throw new Refusal(Problem.NoMoreToday);
        Me.CountToday(c_Wish);
        Me.wish = new() { piece = request.pieceID, wanted = Wanted(request.pieceID), time = UtcTimeStamp.LocalNow() };
    }

    public void Give(HttpRequestUnionPieceDonate request)
    {
        UnionDonatePieceInfo wish = Wishers.Where(roleID => roleID == request.playerID).Select(Describe)
            .FirstOrDefault(wish => wish.pieceDonateId == request.donatePieceID) ?? throw new Refusal("这个心愿已经结束了");
        if (request.count < 1 || Me.Today(c_Given) + request.count > PieceWish.GiftsADay) throw new Refusal(Problem.NoMoreToday);
        // Others give too.
        if (request.count > wish.canDonate) throw new Refusal("对方不需要这么多碎片了");
        int quality = Quality(wish.pieceID);
        Me.Spend(wish.pieceID, request.count);
        World.Account(request.playerID)?.ReceivePieces(Me.roleID, request.count, UtcTimeStamp.LocalNow());
        World.Pushes.Tell(request.playerID, GameMsgUdpService.GuildChanged);
        Me.CountToday(c_Given, request.count);
        Me.CountToday($"{c_Given} {request.playerID}", request.count);
        Me.Grant(Account.Gold, request.count * PieceWish.Coins(quality));
        World.Guilds.AddLiveness(Me, request.count * PieceWish.Liveness(quality));
        Me.Run(nameof(PieceWishes)).Add(c_Given, request.count);
        World.Befriend(request.playerID, Kindness.Piece, request.count, request.count);
    }

    /// <summary>Who gave the player something for the last wish, the latest first.</summary>
    public HttpResponseUnionPieceReturn Givers(HttpRequestUnionPieceReturn request)
    {
        CatchUp(Me);
        return new()
        {
            returnPlayer = [.. (Me.wish?.gifts ?? []).GroupBy(static gift => gift.roleID)
                .Select(gifts => new UnionPieceItemInfo { player = World.Head(gifts.Key), param = gifts.Sum(static gift => gift.count),
                    time = gifts.Max(static gift => gift.time) })
                .OrderByDescending(static row => row.time)],
        };
    }

    /// <summary>Those who have given something.</summary>
    public HttpResponseUnionPieceRank Rank(HttpRequestUnionPieceRank request) => new()
    {
        rankPlayer = [.. World.Guilds.Members
            .Select(roleID => new UnionPieceItemInfo
            {
                player = World.Head(roleID),
                param = World.Account(roleID)?.Count(nameof(PieceWishes), c_Given) ?? GivenThisWeek(roleID),
            })
            .Where(static row => row.param > 0).OrderByDescending(static row => row.param)],
    };

    /// <summary>The invented members who wish and give.</summary>
    static IEnumerable<uint> Helpers(Guild? guild) => guild?.Regulars().Take(c_Helpers) ?? [];

    /// <summary>By an invented member, but not before there was a guild to give in. Today's gifts come over the day.</summary>
    int GivenThisWeek(uint roleID)
    {
        if (People.IsGone(roleID)) return 0;
        (int founded, int today) = (Math.Min(World.Guilds.Mine!.founded, Calendar.Today), Calendar.Today);
        int begin = Math.Max(Calendar.MondayOf(today), founded);
        int sinceMidnight = founded == today ? 0 : GivenOn(today) * (UtcTimeStamp.LocalNow() - Calendar.Midnight) / UtcTimeStamp.DAYSECOND;
        return Enumerable.Range(begin, today - begin).Sum(GivenOn) + sinceMidnight;

        int GivenOn(int day) => People.Trait(roleID, $"{c_Given} {day}", 8);
    }

    /// <summary>The player first, then the other real ones.</summary>
    IEnumerable<uint> Wishers => World.Guilds.Members.Where(roleID => World.Account(roleID)?.wish != null)
        .OrderBy(roleID => roleID != Me.roleID).Concat(Helpers(World.Guilds.Mine));

    static int Quality(int piece) => PieceWish.SkinOf(piece)?.Quality ?? 0;
    int Wanted(int piece) => PieceWish.Wanted(Quality(piece), SkinEvents.IsDoubled(World, piece));

    /// <summary>Every quarter of an hour the next invented member gives a piece.</summary>
    public void CatchUp(Account wisher)
    {
        if (wisher.wish is not { } wish) return;
        // The clock may have been ahead.
        wish.time = Math.Min(wish.time, UtcTimeStamp.LocalNow());
        uint[] helpers = [.. Helpers(World.Guilds.Of(wisher.roleID))];
        int due = (UtcTimeStamp.LocalNow() - wish.time) / c_BetweenPieces;
        for (int turn = wish.turns; turn < due && helpers.Length > 0 && wish.Got() < wish.wanted; turn++)
            wisher.ReceivePieces(helpers[turn % helpers.Length], 1, wish.time + (turn + 1) * c_BetweenPieces);
        wish.turns = Math.Max(wish.turns, due);
    }

    UnionDonatePieceInfo Describe(uint roleID)
    {
        int given = Me.Today($"{c_Given} {roleID}");
        UnionDonatePieceInfo row = World.Account(roleID) is { } member ? WishOf(member) : Invent(roleID, given);
        row.player = World.Head(roleID);
        if (roleID != Me.roleID) row.canDonate = Math.Min(Math.Min(c_MostAtOnce - given, row.totalPieces - row.getPieces),
            Math.Max(PieceWish.GiftsADay - Me.Today(c_Given), 1));
        return row;
    }

    UnionDonatePieceInfo WishOf(Account member)
    {
        CatchUp(member);
        Wish wish = member.wish!;
        return new() { pieceDonateId = wish.time, pieceID = wish.piece, totalPieces = wish.wanted, getPieces = wish.Got() };
    }

    UnionDonatePieceInfo Invent(uint roleID, int given)
    {
        // Mostly of the first families, of which everybody has some pieces.
        DropItem[] pieces = [.. LocalResources.DropItemTable.Where(static item => item.Type == DropItemType.SkinPiece)
            .Take(roleID % 3 == 0 ? int.MaxValue : 12)];
        int day = Calendar.Midnight, piece = pieces[People.Trait(roleID, $"{c_Wish} {day}", pieces.Length)].Id;
        // Others give to it all day long.
        int others = People.Trait(roleID, $"got {day}", 15) * (UtcTimeStamp.LocalNow() - day) / UtcTimeStamp.DAYSECOND;
        return new()
        {
            pieceDonateId = (int)roleID, pieceID = piece, totalPieces = Wanted(piece),
            getPieces = Math.Min(Wanted(piece), others + given),
        };
    }
}
