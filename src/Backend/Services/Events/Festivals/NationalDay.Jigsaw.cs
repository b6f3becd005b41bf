/*
 * Runs a picture that is uncovered piece by piece at random. Uncover spends no stored medals: it
 * records the piece in Run, and the pieces, medals left, whole blocks and final state are all
 * derived from those records and Stars. The draw that completes a block also pays for it, while
 * the award for the whole picture has to be fetched with ReceiveWhole. CollectRest repeats Uncover
 * until CanUncover fails, then takes the final award if it is ready.
 */
using Game;
using GameMessages;

namespace Backend;

// Two medals uncover a piece; two by two pieces make a block, which pays at once.
sealed partial class NationalDay
{
    const int c_Pieces = PuzzleItem.Count, c_MedalsAPiece = 2, c_Refused = 1;
    const string c_Jigsaw = nameof(HttpResponseSettings.jigsawTime), c_Final = "whole picture";

    /// <summary>
    /// Indexed by PuzzleItem.BlockOf, so the order decides which block pays what.
    /// </summary>
    static readonly ItemInfo[] s_Blocks =
    [
        Luck.Item(Account.Gold, 300), Luck.Item(Account.UniversalPieces, 3), Luck.Item(Account.CapsuleTicket), Luck.Item(Account.Gold, 500),
        Luck.Item(Account.Diamonds, 20), Luck.Item(Account.LuckyCoin, 3), Luck.Item(Account.Gold, 800),
        Luck.Item(Account.UniversalPieces, 6), Luck.Item(Account.Diamonds, 30),
    ];

    /// <summary>A pendant for good. Each event with a jigsaw has its own: they follow closely on each other.</summary>
    ItemInfo Whole => Luck.Item(World.Calendar.Runs(c_Anniversary) ? 300301 : World.Calendar.Runs(c_Holidays) ? 300281 : 300291);

    /// <summary>
    /// A block is shown only as received or waiting, because it is paid in the draw that completes
    /// it. Only the whole picture can be ready.
    /// </summary>
    public HttpResponseNationalDayJigsaw Jigsaw(HttpRequestNationalDayJigsaw request) => new()
    {
        medals = Stars, nums = c_MedalsAPiece * c_Pieces, leftNums = MedalsLeft, indexs = [.. Pieces],
        awardSt = [.. s_Blocks.Select((award, block) => Show(award, IsWhole(block) ? c_Received : c_Waiting)), Show(Whole, FinalState)],
    };

    public HttpResponseNationalDayJigsawDraw Uncover(HttpRequestNationalDayJigsawDraw request)
    {
        World.Calendar.MustRun(c_Holidays, c_Jigsaw, c_Anniversary);
        if (!CanUncover) return new() { success = c_Refused };
        // CanUncover has ruled out a full picture, so at least one piece is left to pick from.
        int piece = Luck.Pick([.. Enumerable.Range(0, c_Pieces).Except(Pieces)]), block = PuzzleItem.BlockOf(piece);
        // Must come before IsWhole, which counts the pieces in Run and would otherwise miss this
        // one.
        Run.Add($"{piece}");
        return new() { index = piece, item = IsWhole(block) ? Me.Win(Run, [s_Blocks[block]]) : [] };
    }

    public HttpResponseNationalDayJigsawReceive ReceiveWhole(HttpRequestNationalDayJigsawReceive request)
    {
        World.Calendar.MustRun(c_Holidays, c_Jigsaw, c_Anniversary);
        if (FinalState == c_Waiting) throw new Refusal(Problem.NotYetClaimable);
        Run.Once(c_Final);
        return new() { items = Me.Win(Run, [Whole]) };
    }

    public HttpResponseNationalDayMyPuzzleAwards Won(HttpRequestNationalDayMyPuzzleAwards request) => new()
    {
        items = [.. Run.prizes.Select(static prize => Luck.Item(prize.itemID, prize.itemCount))],
    };

    IEnumerable<int> Pieces => Enumerable.Range(0, c_Pieces).Where(piece => Run.Count($"{piece}") > 0);
    /// <summary>
    /// With 11 medals and 4 pieces, 11 - 8 = 3 are left: enough for one more piece, after which 1
    /// remains.
    /// </summary>
    int MedalsLeft => Stars - c_MedalsAPiece * Pieces.Count();
    int FinalState => Run.Count(c_Final) > 0 ? c_Received : Pieces.Count() == c_Pieces ? c_Ready : c_Waiting;
    /// <summary>
    /// A full picture stops the drawing even when medals are left over, which also ends the loop in
    /// CollectRest.
    /// </summary>
    bool CanUncover => FinalState == c_Waiting && MedalsLeft >= c_MedalsAPiece;
    bool JigsawWaits => CanUncover || FinalState == c_Ready;

    static NationalDayJigsaw Show(ItemInfo award, int state) => new() { itemID = award.itemID, count = award.itemCount, state = state };

    bool IsWhole(int block) => Pieces.Count(piece => PuzzleItem.BlockOf(piece) == block) == 4;
}
