using Game;
using GameMessages;

namespace Backend;

/// <summary>Members of a guild wish for pieces of skins, and give each other what they have.</summary>
sealed class PieceWishes : Service
{
    const int c_GivingADay = 30, c_MostAtOnce = 5, c_Wishers = 6, c_BetweenPieces = 900;
    const string c_Wish = "wish", c_Given = "given";

    public static bool HasWished(Account member) => member.Today(c_Wish) > 0;

    public override IEnumerable<ModuleState> States() => Me.Today(c_Given) == 0 && Wishers.Any() ? [new(ModuleType.UNION_DONATE, 1)] : [];

    public HttpResponseUnionPieceDonateList List(HttpRequestUnionPieceDonateList request) => new()
    {
        coinReachLimitTdy = Me.Today(c_Given) >= c_GivingADay ? 1 : 0,
        unionDonatePieceList = [.. Run.Count(c_Wish) > 0 ? new[] { Mine } : [], .. Wishers.Select(Wish)],
    };

    /// <summary>The other members fulfil it in the course of the day.</summary>
    public void MakeWish(HttpRequestUnionPiece request)
    {
        if (Me.info.curUnionID == 0 || LocalResources.DropItemTable.Find(request.pieceID)?.Type != DropItemType.SkinPiece)
            throw new Refusal(Problem.Unreadable);
        Collect();
        if (Me.Today(c_Wish) > 0) throw new Refusal(Problem.NoMoreToday);
        Me.CountToday(c_Wish);
        (Run.counts[c_Wish], Run.counts["time"], Run.counts["taken"]) = (request.pieceID, UtcTimeStamp.LocalNow(), 0);
    }

    public void Give(HttpRequestUnionPieceDonate request)
    {
        UnionDonatePieceInfo wish = Wishers.Where(roleID => roleID == request.playerID).Select(Wish)
            .FirstOrDefault(wish => wish.pieceDonateId == request.donatePieceID) ?? throw new Refusal(Problem.NoSuchPlayer);
        if (request.count < 1 || request.count > wish.canDonate || Me.Today(c_Given) + request.count > c_GivingADay) throw new Refusal(Problem.NoMoreToday);
        int quality = Quality(wish.pieceID);
        Me.Spend(wish.pieceID, request.count);
        Me.CountToday(c_Given, request.count);
        Me.CountToday($"{c_Given} {request.playerID}", request.count);
        Me.Grant(Account.Gold, request.count * PieceWish.Coins(quality));
        World.Guilds.AddLiveness(Me, request.count * PieceWish.Liveness(quality));
        Me.Run(nameof(PieceWishes)).Add(c_Given, request.count);
        World.Befriend(request.playerID, Kindness.Piece, request.count, request.count);
    }

    /// <summary>Who gave the player something for the last wish.</summary>
    public HttpResponseUnionPieceReturn Givers(HttpRequestUnionPieceReturn request)
    {
        Collect();
        return new()
        {
            returnPlayer = Run.Count(c_Wish) == 0 ? [] : [.. Wishers.Take(Arrived)
                .Select((roleID, turn) => new UnionPieceItemInfo
                {
                    player = World.Head(roleID), param = (Arrived - 1 - turn) / Wishers.Count() + 1, time = Run.Count("time") + (turn + 1) * c_BetweenPieces,
                })],
        };
    }

    public HttpResponseUnionPieceRank Rank(HttpRequestUnionPieceRank request) => new()
    {
        rankPlayer = [.. World.Guilds.Members
            .Select(roleID => new UnionPieceItemInfo
            {
                player = World.Head(roleID),
                param = roleID == Me.roleID ? Me.Run(nameof(PieceWishes)).Count(c_Given) : People.Trait(roleID, $"{c_Given} {Calendar.Week.beginDate}", 40),
            })
            .OrderByDescending(static row => row.param)],
    };

    EventRun Run => Me.Always(nameof(PieceWishes));
    IEnumerable<uint> Wishers => World.Guilds.Members.Where(People.Has).Take(c_Wishers);

    static int Quality(int piece) => PieceWish.SkinOf(piece)?.Quality ?? 0;
    int Wanted(int piece) => PieceWish.Wanted(Quality(piece), SkinEvents.IsDoubled(World, piece));

    /// <summary>A piece comes every quarter of an hour.</summary>
    int Arrived => Wishers.Any() ? Math.Min(Wanted(Run.Count(c_Wish)), (UtcTimeStamp.LocalNow() - Run.Count("time")) / c_BetweenPieces) : Run.Count("taken");

    UnionDonatePieceInfo Mine
    {
        get
        {
            Collect();
            return new()
            {
                pieceDonateId = Run.Count("time"), player = World.Head(Me.roleID), pieceID = Run.Count(c_Wish), totalPieces = Wanted(Run.Count(c_Wish)),
                getPieces = Arrived,
            };
        }
    }

    void Collect()
    {
        if (Run.Count(c_Wish) == 0 || Arrived <= Run.Count("taken")) return;
        Me.Grant(Run.Count(c_Wish), Arrived - Run.Count("taken"));
        Run.counts["taken"] = Arrived;
    }

    UnionDonatePieceInfo Wish(uint roleID)
    {
        int day = Calendar.Midnight, given = Me.Today($"{c_Given} {roleID}");
        // Mostly of the first families, of which everybody has some pieces.
        DropItem[] pieces = [.. LocalResources.DropItemTable.Where(static item => item.Type == DropItemType.SkinPiece).Take(roleID % 3 == 0 ? int.MaxValue : 12)];
        int piece = pieces[People.Trait(roleID, $"{c_Wish} {day}", pieces.Length)].Id,
            got = Math.Min(Wanted(piece), People.Trait(roleID, $"got {day}", 20) + given);
        return new()
        {
            pieceDonateId = (int)roleID, player = World.Head(roleID), pieceID = piece, totalPieces = Wanted(piece), getPieces = got,
            canDonate = Math.Min(Math.Min(c_MostAtOnce - given, Wanted(piece) - got), Math.Max(c_GivingADay - Me.Today(c_Given), 1)),
        };
    }
}
