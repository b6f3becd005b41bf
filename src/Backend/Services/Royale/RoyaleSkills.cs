/*
 * Manages the levels, looks and pieces of the battle royale's skills. The run from Always holds a
 * skill's level under its number and the chosen look under "look" and that number; pieces and
 * tickets are items of the account. Open turns diamonds, tickets or the free bag into pieces,
 * Raise turns pieces into a level, and Use picks among the looks which that level unlocks. Card
 * reads the run for both the client's list and the cards taken into a match, so the two agree.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Skills of the battle royale: pieces raise them, levels bring their looks, and card bags bring the pieces.</summary>
sealed class RoyaleSkills : Service
{
    /// <summary>
    /// Added to a skill's number, this gives the item of its own pieces: skill 7 has item 4407.
    /// </summary>
    const int c_OwnPieces = 4400;
    const int c_Price = 20, c_TenPrice = 180, c_ADay = 50, c_FreeADay = 1, c_ForDiamonds = 0, c_ForTickets = 1, c_ForFree = 2;
    const string c_Bags = "card bags", c_FreeBags = "free card bags", c_Odds = "SkillCardBag";

    public HttpResponseBRSkills List(HttpRequesBRSkills request) => new()
    {
        brSkills = [.. LocalResources.BRSkillConfigTable.Select(Show)], brSkillPiece = Pieces,
    };

    public HttpResponseBRSkillUp Raise(HttpRequesBRSkillUp request)
    {
        BRSkillConfigTableInfo row = Find(request.id);
        // Must precede the lookup of the cost, which takes the current level as its index and has
        // nothing to offer beyond the highest.
        if (Level(row) >= row.MaxLevel) throw new Refusal(Problem.NotAllowed);
        // Own pieces go first and the general ones cover the rest: a cost of 10 with 4 own pieces
        // takes 4 and 6. The level rises only after both are spent.
        int cost = row.PieceCostNew[Level(row)], own = Math.Min(cost, Me.Amount(PieceOf(row)));
        Me.Spend(PieceOf(row), own);
        Me.Spend(Account.SkillPiece, cost - own);
        Run.Add($"{row.Id}");
        return new() { brSkillItem = Show(row), brSkillPiece = Pieces };
    }

    public HttpResponseUseBRSkill Use(HttpRequesUseBRSkill request)
    {
        BRSkillConfigTableInfo row = Find(request.id);
        if (!Looks(row, Level(row)).Contains(request.skin)) throw new Refusal(Problem.NotAllowed);
        // Set and not added, since the value is the look's number and not a count.
        Run.counts[$"look {row.Id}"] = request.skin;
        return new() { brSkillItem = Show(row) };
    }

    public HttpResponseBRCardBagShop Bags(HttpRequestBRCardBagShop request) => new()
    {
        cardBags = [new BRCardBag
        {
            singleCost = c_Price, multiCost = c_TenPrice, buyed = Me.Today(c_Bags), limited = c_ADay, ticketCount = Me.Amount(Account.CardBagTicket),
            freeCount = c_FreeADay - Me.Today(c_FreeBags),
        }],
    };

    public HttpResponseBuyBRCardBag Open(HttpRequestBuyBRCardBag request)
    {
        // Any number but 10 opens a single bag.
        int count = request.count == 10 ? 10 : 1;
        // A case whose condition fails ends in the refusal, as does an unknown way to pay. After
        // 40 bags for diamonds ten more are allowed, after 45 they are not. Tickets have no daily
        // limit and don't use up that of the diamonds, and the free bag is only for a single one.
        switch (request.costType)
        {
            case c_ForDiamonds when Me.Today(c_Bags) + count <= c_ADay:
                Me.Spend(Account.Diamonds, count == 10 ? c_TenPrice : c_Price);
                Me.CountToday(c_Bags, count);
                break;
            case c_ForTickets: Me.Spend(Account.CardBagTicket, count); break;
            case c_ForFree when count == 1 && Me.Today(c_FreeBags) < c_FreeADay: Me.CountToday(c_FreeBags); break;
            default: throw new Refusal(Problem.NoMoreToday);
        }
        // The client shows a lucky card as its third, three times.
        int[] lucky = [.. Enumerable.Range(0, count).Where(static _ => Luck.In100(12))];
        DrawOddsInfo[] cards = [.. Enumerable.Range(0, count).Select(static _ => Luck.Draw(c_Odds))];
        // Cards are granted one by one, so Fit sees the pieces that earlier cards brought. It
        // compares those in hand with the cost of all levels still to come: with costs 2, 4 and 8
        // at level 1, 12 pieces are enough, and further cards turn into general pieces. A card
        // that crosses the line is not split. A lucky card of 5 pieces gives 15.
        return new() { doubleIndex = lucky, rewards = [.. cards.Select((card, i) => Me.Grant(Fit(card.ItemID), card.ItemCount * (lucky.Contains(i) ? 3 : 1)))] };
    }

    public override void AddSampleData()
    {
        Me.Grant(Account.CardBagTicket, 3);
        foreach ((int index, BRSkillConfigTableInfo row) in LocalResources.BRSkillConfigTable.Index())
        {
            // Levels run 4, 5, 0, 1, 2, 3 and start again, so that the list shows skills at many
            // stages.
            Run.Add($"{row.Id}", (4 + index) % 6);
            Me.Grant(PieceOf(row), index % 3 == 0 ? 27 : 4);
        }
    }

    /// <summary>What somebody brings into a match.</summary>
    public static BRSkillInfo[] Cards(World world, uint roleID) => world.Account(roleID) is { } player
        ? [.. LocalResources.BRSkillConfigTable.Select(row => Card(player.Always(nameof(RoyaleSkills)), row))]
        : Invent(roleID, world.People.TopGrade(roleID));

    /// <summary>Invented people have levels that fit their grade, and the best looks for them.</summary>
    public static BRSkillInfo[] Invent(uint roleID, int grade) => [.. LocalResources.BRSkillConfigTable.Select(row =>
    {
        // The bound given to Trait grows with the grade, 4 at grade 20, but never passes MaxLevel
        // + 1.
        int level = People.Trait(roleID, $"skill {row.Id}", Math.Min(2 + grade / 8, row.MaxLevel + 1));
        // Takes the last unlocked look in the row's order, so at least one must be open at this
        // level.
        return new BRSkillInfo { ID = row.Id, level = level, skin = Looks(row, level)[^1] };
    })];

    /// <summary>
    /// Where no look was chosen, the row's first one is worn.
    /// </summary>
    static BRSkillInfo Card(EventRun run, BRSkillConfigTableInfo row) =>
        new() { ID = row.Id, level = run.Count($"{row.Id}"), skin = run.Count($"look {row.Id}") is > 0 and int worn ? worn : row.RoyaleSkinIds[0] };

    EventRun Run => Me.Always(nameof(RoyaleSkills));
    ItemInfo Pieces => Luck.Item(Account.SkillPiece, Me.Amount(Account.SkillPiece));
    int Level(BRSkillConfigTableInfo row) => Run.Count($"{row.Id}");

    /// <summary>In place of pieces that their skill can't use any more come those that fit every skill.</summary>
    int Fit(int piece) => LocalResources.BRSkillConfigTable.Find(row => PieceOf(row) == piece) is { } row
        && Me.Amount(piece) >= row.PieceCostNew.Take(row.MaxLevel).Skip(Level(row)).Sum() ? Account.SkillPiece : piece;

    /// <summary>The skill's own pieces. They are spent before those that fit every skill.</summary>
    static int PieceOf(BRSkillConfigTableInfo row) => c_OwnPieces + row.Id;

    /// <summary>
    /// Callers can rely on a row, as an unknown number is refused.
    /// </summary>
    static BRSkillConfigTableInfo Find(int id) => LocalResources.BRSkillConfigTable.Find(id) ?? throw new Refusal(Problem.Unreadable);

    /// <summary>
    /// Looks and their levels are matched by position. A look without an entry gets level 0 and is
    /// open from the start.
    /// </summary>
    static int[] Looks(BRSkillConfigTableInfo row, int level) =>
        [.. row.RoyaleSkinIds.Where((_, i) => row.RoyaleSkinUnlockLvls.ElementAtOrDefault(i) <= level)];

    BRSkillItem Show(BRSkillConfigTableInfo row)
    {
        BRSkillInfo card = Card(Run, row);
        // The pieces shown are the skill's own and the general ones together, because Raise
        // accepts both: 4 and 30 show as 34.
        return new()
        {
            id = row.Id, lvl = card.level, brSkillPiece = Luck.Item(PieceOf(row), Me.Amount(PieceOf(row)) + Me.Amount(Account.SkillPiece)), skin = card.skin,
            owned = Array.ConvertAll(Looks(row, card.level), static look => new BRSkillSkin { id = look, expiredTS = ClientNeeds.Forever }),
        };
    }
}
