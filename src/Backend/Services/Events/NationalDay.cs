/*
 * Offers three games that keep their marks in one run: a jigsaw, a question for each day and boxes
 * with two thresholds. Stars come from the run of GradeStars and are never reduced here; the
 * jigsaw counts its spending apart, so the same stars also open boxes. Uncover grants a block's
 * award with its last piece, while the whole picture, the questions and the boxes each need a
 * separate claim. A question has to pass through Answer before ReceiveAnswer pays for it.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>The autumn holidays: a jigsaw for medals, a question a day and boxes for the stars of all players.</summary>
sealed class NationalDay : Service
{
    /// <summary>
    /// The picture has 6 x 6 = 36 pieces, so uncovering it all takes 72 medals.
    /// </summary>
    const int c_Side = 6, c_MedalsAPiece = 2, c_Days = 7;
    /// <summary>
    /// Waiting has to be 0, as that is what the counter of an untouched day gives.
    /// </summary>
    const int c_Waiting = 0, c_Ready = 1, c_Received = 2;
    const string c_Used = "medals", c_Final = "whole picture", c_Day = "day", c_Box = "box";

    /// <summary>
    /// One award for each block, in the order of Block: three blocks a row, three rows. A change of
    /// c_Side needs another number of entries.
    /// </summary>
    static readonly ItemInfo[] s_Blocks =
    [
        Luck.Item(Account.Gold, 300), Luck.Item(Account.UniversalPieces, 3), Luck.Item(10), Luck.Item(Account.Gold, 500),
        Luck.Item(Account.Diamonds, 20), Luck.Item(11, 3), Luck.Item(Account.Gold, 800),
        Luck.Item(Account.UniversalPieces, 6), Luck.Item(Account.Diamonds, 30),
    ];
    static readonly ItemInfo s_Whole = Luck.Item(Account.Diamonds, 120);
    /// <summary>
    /// The place in this list is part of the key under which an opened box is stored and also sets
    /// its contents, so reordering would mix up boxes already opened.
    /// </summary>
    static readonly (int All, int Mine)[] s_Tiers = [(2000, 3), (5000, 8), (9000, 15), (14000, 25), (20000, 40)];

    /// <summary>
    /// Blocks never show as ready, because Uncover grants them at once; only the tenth entry, the
    /// whole picture, can wait to be claimed.
    /// </summary>
    public HttpResponseNationalDayJigsaw Jigsaw(HttpRequestNationalDayJigsaw request) => new()
    {
        medals = Stars, nums = Pieces.Count(), leftNums = Stars - Run.Count(c_Used), indexs = [.. Pieces],
        awardSt =
        [
            .. s_Blocks.Select((award, block) => Show(award, IsWhole(block) ? c_Received : c_Waiting)),
            Show(s_Whole, Run.Count(c_Final) > 0 ? c_Received : Pieces.Count() == c_Side * c_Side ? c_Ready : c_Waiting),
        ],
    };

    public HttpResponseNationalDayJigsawDraw Uncover(HttpRequestNationalDayJigsawDraw request)
    {
        int[] hidden = [.. Enumerable.Range(0, c_Side * c_Side).Except(Pieces)];
        // The only answer that sets success to 1: no piece is left or fewer than two medals are,
        // and nothing is spent.
        if (hidden.Length == 0 || Stars - Run.Count(c_Used) < c_MedalsAPiece) return new() { success = 1 };
        Run.Add(c_Used, c_MedalsAPiece);
        int piece = Luck.Pick(hidden), block = Block(piece);
        // Recorded before IsWhole is asked; otherwise the fourth piece would not be counted and
        // its block would bring no award.
        Run.Add($"{piece}");
        return new() { index = piece, item = IsWhole(block) ? Me.Win(Run, [s_Blocks[block]]) : [] };
    }

    public HttpResponseNationalDayJigsawReceive ReceiveWhole(HttpRequestNationalDayJigsawReceive request)
    {
        if (Pieces.Count() < c_Side * c_Side) throw new Refusal(Problem.NotYetClaimable);
        Run.Once(c_Final);
        return new() { items = Me.Win(Run, [s_Whole]) };
    }

    public HttpResponseNationalDayMyPuzzleAwards Won(HttpRequestNationalDayMyPuzzleAwards request) => new()
    {
        items = [.. Run.prizes.Select(static prize => Luck.Item(prize.itemID, prize.itemCount))],
    };

    /// <summary>
    /// Days count from 0 and those to come are listed too. The gold shown, 350 for day 3, must
    /// follow the same formula as ReceiveAnswer.
    /// </summary>
    public HttpResponseNationalDayQNA Questions(HttpRequestNationalDayQNA request) => new()
    {
        curDay = Today, state = [.. Enumerable.Range(0, c_Days).Select(day => new NationalDayQNA
        {
            itemID = Account.Gold, itemCount = 200 + 50 * day, state = Run.Count($"{c_Day} {day}"), nums = 1, questID = Question(day),
        })],
    };

    public HttpResponseNationalDayAnswer Answer(HttpRequestNationalDayAnswer request)
    {
        // Earlier days can still be answered, later ones not. Today never exceeds 6, which keeps
        // the day within the list.
        if (request.day < 0 || request.day > Today || request.questID != Question(request.day)) throw new Refusal(Problem.Unreadable);
        bool isRight = LocalResources.ActivityQnaInfoTable.Get(request.questID).Answer == request.answer;
        // Moves only from waiting to ready, so a right answer given again after the award does not
        // make it claimable twice. A wrong one stores nothing and can be tried again.
        if (isRight && Run.Count($"{c_Day} {request.day}") == c_Waiting) Run.counts[$"{c_Day} {request.day}"] = c_Ready;
        return new() { ret = isRight, day = request.day, questID = request.questID };
    }

    public HttpResponseNationalDayQNAAward ReceiveAnswer(HttpRequestNationalDayQNAAward request)
    {
        // Ready is set only by Answer, which has checked the day, so a day out of range fails
        // here.
        if (Run.Count($"{c_Day} {request.day}") != c_Ready) throw new Refusal(Problem.NotYetClaimable);
        Run.counts[$"{c_Day} {request.day}"] = c_Received;
        return new() { items = [Me.Grant(Account.Gold, 200 + 50 * request.day)] };
    }

    public HttpResponseNationalDayGift Boxes(HttpRequestNationalDayGift request) => new()
    {
        myScore = Stars, total = All,
        items = [.. s_Tiers.Select((tier, i) => new NationalDayGift
        {
            totalNum = tier.All, singleNum = tier.Mine, items = Inside(i),
            state = Run.Count($"{c_Box} {i}") > 0 ? c_Received : All >= tier.All && Stars >= tier.Mine ? c_Ready : c_Waiting,
        })],
    };

    public HttpResponseNationalDayReceiveGift OpenBox(HttpRequestNationalDayReceiveGift request)
    {
        int index = request.index;
        // The range is tested first, as the later parts index the list. Both thresholds must be
        // met.
        if (index < 0 || index >= s_Tiers.Length || All < s_Tiers[index].All || Stars < s_Tiers[index].Mine) throw new Refusal(Problem.NotYetClaimable);
        Run.Once($"{c_Box} {index}");
        return new() { items = Me.Grant(Inside(index)) };
    }

    EventRun Run => Me.Run(nameof(NationalDay));
    static NationalDayJigsaw Show(ItemInfo award, int state) => new() { itemID = award.itemID, count = award.itemCount, state = state };

    /// <summary>What matches brought this week.</summary>
    int Stars => Me.Run(nameof(GradeStars)).Count(nameof(Deed));
    /// <summary>
    /// Others add a star every 25 seconds: a full day brings 86400 / 25 = 3456, so the first tier's
    /// 2000 is passed after about 14 hours even without one's own.
    /// </summary>
    int All => Stars + (UtcTimeStamp.LocalNow() - Calendar.Week.beginDate) / 25;

    /// <summary>
    /// From 0 to 6; the cap holds the last day.
    /// </summary>
    static int Today => Math.Min(c_Days - 1, (UtcTimeStamp.LocalNow() - Calendar.Week.beginDate) / UtcTimeStamp.DAYSECOND);
    /// <summary>
    /// Answer compares with this, so a day must keep its question through the week; the key holds
    /// nothing but the day and the week's start.
    /// </summary>
    static int Question(int day) =>
        LocalResources.ActivityQnaInfoTable[People.Trait((uint)day, $"question {Calendar.Week.beginDate}", LocalResources.ActivityQnaInfoTable.Count)].Id;
    static ItemInfo[] Inside(int tier) => [Luck.Item(Account.Gold, 300 * (tier + 1)), Luck.Item(Account.UniversalPieces, 2 * (tier + 1))];

    /// <summary>
    /// Evaluated anew at each enumeration, so it includes a piece added just before.
    /// </summary>
    IEnumerable<int> Pieces => Enumerable.Range(0, c_Side * c_Side).Where(piece => Run.Count($"{piece}") > 0);

    // Two by two pieces make a block.
    static int Block(int piece) => piece / c_Side / 2 * (c_Side / 2) + piece % c_Side / 2;
    /// <summary>
    /// Block 4, in the middle, consists of pieces 14, 15, 20 and 21. For piece 20, row 3 and column
    /// 2 give 3 / 2 * 3 + 2 / 2 = 4.
    /// </summary>
    bool IsWhole(int block) => Pieces.Count(piece => Block(piece) == block) == 4;
}
