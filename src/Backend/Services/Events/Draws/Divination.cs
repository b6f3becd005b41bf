/*
 * Plays a climb through twelve levels as a state machine whose state, level and cards are counts
 * in the weekly Run. Start calls Climb to deal a level; Turn reveals the cards and either climbs
 * on, ends in victory or meets the boss. Revive leads back to the same level, while GiveUp and
 * Receive end the climb through Forget. Prizes are only remembered in the run until Receive grants
 * them with their bonus.
 */
using GameMessages;

namespace Backend;

/// <summary>
/// The divination house: level by level one of four cards is turned. Prizes are kept until the boss turns up, who takes them all
/// unless he is driven off: the first time for nothing, then twice for a card or diamonds. Star levels have no boss and double prizes.
/// </summary>
sealed class Divination : WeeklyEvent
{
    public const int Ticket = 4032, BossCard = 4033, Levels = 12;

    /// <summary>The number of the card that hides the boss on this level; 0 for none.</summary>
    public const string Boss = "boss";

    const int c_Cards = 4, c_Revives = 3, c_RevivePrice = 20, c_Piece = 112028, c_Ornament = 20040, c_FirstSession = 487;
    const int c_Prize = 1, c_Bonus = 2, c_Boss = 3, c_Robbed = 0, c_CameHome = 1;
    const string c_Window = nameof(HttpResponseSettings.divinationActivityTime);
    const string c_Level = "level", c_Best = "best", c_State = "state", c_Card = "card", c_Hint = "hint", c_Revived = "revived";
    static readonly int[] s_Stars = [4, 8, Levels];
    static readonly DivinationBuffType[] s_Bonuses = [DivinationBuffType.Coin, DivinationBuffType.SkinPiece];

    public override IEnumerable<ModuleState> States() =>
        World.Calendar.Runs(c_Window) && IsFree ? [new(ModuleType.DIVINATION_ACTIVITY, 1)] : [];

    /// <summary>
    /// The session counts from a fixed round and is at least 1: round 490 shows as 3.
    /// </summary>
    public HttpResponseDivinationActivityEntranceInfo Entrance(HttpRequestDivinationActivityEntranceInfo request) => new()
    {
        free = IsFree, ticketCount = Me.Amount(Ticket), revivedCardCount = Me.Amount(BossCard), state = State,
        sessionNumber = Math.Max(1, Calendar.Round - c_FirstSession),
        awards = [Luck.Item(c_Piece, 6), Luck.Item(Account.Diamonds, 12), Luck.Item(c_Ornament), Luck.Item(Account.CapsuleTicket)],
    };

    /// <summary>
    /// Hints are shown only in the NORMAL state, so they are gone after a revival. Bonuses are
    /// stored in hundredths, so 25 is sent as 0.25.
    /// </summary>
    public HttpResponseDivinationActivityRoomInfo Room(HttpRequestDivinationActivityRoomInfo request) => new()
    {
        curLevel = Level, maxLevel = Levels, bestLevel = Run.Count(c_Best), starLevel = s_Stars, state = State, cardOpenID = Run.Count(c_Card),
        revivedCount = c_Revives - Run.Count(c_Revived), revivedCost = RevivePrice, awards = [.. KeptIn(Run)],
        tipIDs = State == DivinationState.NORMAL ? [.. Enumerable.Range(1, c_Cards).Where(card => (Run.Count(c_Hint) >> card & 1) == 1)] : [],
        // Each has its own candle.
        buffs = Array.ConvertAll(s_Bonuses, type => new DivinationBuff { type = Bonus(type) > 0 ? type : DivinationBuffType.None, value = Bonus(type) / 100f }),
    };

    public void Start(HttpRequestDivinationActivityStart request)
    {
        World.Calendar.MustRun(c_Window);
        if (State != DivinationState.RESET) throw new Refusal(Problem.AlreadyClaimed);
        // Must come before CountToday, since IsFree reads that same counter and the first climb of
        // a day would otherwise cost a ticket.
        if (!IsFree) Me.Spend(Ticket, 1);
        Me.CountToday(nameof(Divination));
        Climb();
    }

    public HttpResponseDivinationActivityOpenCard Turn(HttpRequestDivinationActivityOpenCard request)
    {
        // After a revival c_Card still holds the boss's card, which can't be turned again. On a
        // fresh level it is 0 and blocks none.
        if (!IsClimbing || request.cardID is < 1 or > c_Cards || request.cardID == Run.Count(c_Card)) throw new Refusal(Problem.NotAllowed);
        // Only the boss's place was settled by Climb. The other cards are rolled here, all four so
        // that the client can show them, and they depend on Level, so this has to happen before
        // the next Climb.
        DivinationCardItemInfo[] cards = [.. Enumerable.Range(1, c_Cards).Select(card => card == Run.Count(Boss) ? new() { type = c_Boss } : Card())];
        DivinationCardItemInfo turned = cards[request.cardID - 1];
        if (turned.type == c_Boss)
        {
            Run.counts[c_Card] = request.cardID;
            // Three revivals are allowed, so the fourth meeting with the boss is the defeat.
            State = Run.Count(c_Revived) < c_Revives ? DivinationState.BOSS : DivinationState.DEFEAT;
        }
        else
        {
            if (turned.type == c_Bonus) Run.Add($"{turned.buff.type}", (int)(100 * turned.buff.value));
            else Run.Remember(turned.awards.itemID, turned.awards.itemCount);
            // Recorded before Climb raises the level, so that only a level that was passed counts
            // as best.
            Run.counts[c_Best] = Math.Max(Run.Count(c_Best), Level);
            if (Level == Levels) State = DivinationState.VICTORY;
            else Climb();
        }
        return new() { cardItem = cards };
    }

    public void Revive(HttpRequestDivinationActivityRevive request)
    {
        if (State != DivinationState.BOSS) throw new Refusal(Problem.NotAllowed);
        // The price rises with c_Revived: 0, 20, then 40 diamonds. It has to be settled before
        // that count goes up, and a card is not used while the revival is free.
        if (RevivePrice > 0 && Me.Amount(BossCard) > 0) Me.Spend(BossCard, 1);
        else Me.Spend(Account.Diamonds, RevivePrice);
        Run.Add(c_Revived);
        State = DivinationState.REVIVED;
    }

    public void GiveUp(HttpRequestDivinationActivityGiveUp request)
    {
        if (State is not (DivinationState.BOSS or DivinationState.DEFEAT)) throw new Refusal(Problem.NotAllowed);
        Forget();
    }

    /// <summary>Takes what was kept and ends the run.</summary>
    public HttpResponseDivinationActivityReceive Receive(HttpRequestDivinationActivityReceive request)
    {
        if (!CanTake(State)) throw new Refusal(Problem.NotYetClaimable);
        // Worked out before Forget, which empties both the prizes and the bonus counts.
        ItemInfo[] prizes = PrizesOf(Run);
        Forget();
        return new() { awards = Me.Grant(prizes) };
    }

    /// <summary>
    /// The level and outcome are derived from the winner's role, not from a played climb. Star
    /// levels are not shown as robbed, since they have no boss.
    /// </summary>
    public HttpResponseDivinationActivityResultList Results(HttpRequestDivinationActivityResultList request) => new()
    {
        results = [.. Luck.Winners(World, nameof(Divination), [Luck.Item(1)]).Reverse().Select(static win =>
        {
            int level = 3 + People.Trait(win.roleID, $"{win.time}", Levels - 2);
            bool isRobbed = !s_Stars.Contains(level) && People.Trait(win.roleID, "robbed", 2) == 0;
            return new DivinationActivityResultInfo { name = win.roleName, level = level, result = isRobbed ? c_Robbed : c_CameHome };
        })],
    };

    /// <summary>
    /// Uses only the free revival, so no cards or diamonds are spent on the player's behalf. It
    /// comes first because prizes can't be taken in the BOSS state.
    /// </summary>
    public override string CollectRest()
    {
        if (State == DivinationState.BOSS && RevivePrice == 0) Revive(new());
        if (CanTake(State)) Receive(new());
        return "占卜屋";
    }

    DivinationState State { get => (DivinationState)Run.Count(c_State); set => Run.counts[c_State] = (int)value; }
    int Level => Run.Count(c_Level);
    int RevivePrice => c_RevivePrice * Run.Count(c_Revived);
    bool IsFree => Me.Today(nameof(Divination)) == 0;
    bool IsClimbing => State is DivinationState.NORMAL or DivinationState.REVIVED;
    static bool CanTake(DivinationState state) => state is DivinationState.NORMAL or DivinationState.REVIVED or DivinationState.VICTORY;

    /// <summary>In the order in which they were first won, so that each stays in its slot.</summary>
    static IEnumerable<ItemInfo> KeptIn(EventRun run) =>
        Enumerable.Reverse(run.prizes).GroupBy(static prize => prize.itemID, static (id, all) => Luck.Item(id, all.Sum(static prize => prize.itemCount)));

    int Bonus(DivinationBuffType type) => Run.Count($"{type}");
    /// <summary>
    /// Only gold and c_Piece have a bonus. PrizesOf rounds it up: 10 pieces at 25 percent give (250
    /// + 99) / 100 = 3 more, while a bonus of 0 adds nothing.
    /// </summary>
    static int BonusOn(int itemID, EventRun run) => itemID switch
    {
        Account.Gold => run.Count($"{DivinationBuffType.Coin}"),
        c_Piece => run.Count($"{DivinationBuffType.SkinPiece}"),
        _ => 0,
    };

    /// <summary>What was kept, with its bonus, which is at least one more.</summary>
    static ItemInfo[] PrizesOf(EventRun run) =>
        [.. KeptIn(run).Select(prize => Luck.Item(prize.itemID, prize.itemCount + (prize.itemCount * BonusOn(prize.itemID, run) + 99) / 100))];

    /// <summary>Deals the next level. Now and then two cards are hinted at as safe.</summary>
    void Climb()
    {
        // Raised first, because the star test below reads the new level.
        Run.Add(c_Level);
        int[] cards = [.. Enumerable.Range(1, c_Cards)];
        // After the shuffle the first card is the boss's and the next two are the hints, so a hint
        // can't point at the boss.
        Chance.Source.Shuffle(cards);
        bool isStar = s_Stars.Contains(Level);
        (State, Run.counts[c_Card], Run.counts[Boss]) = (DivinationState.NORMAL, 0, isStar ? 0 : cards[0]);
        // One bit for each card number: hints at 2 and 4 are stored as 4 + 16 = 20, which Room
        // takes apart again.
        Run.counts[c_Hint] = !isStar && Luck.In100(25) ? 1 << cards[1] | 1 << cards[2] : 0;
    }

    /// <summary>
    /// The right side is evaluated first, so the best level is still read from the old counts. All
    /// else in the run goes, the state included, which Start relies on to begin anew.
    /// </summary>
    void Forget() => (Run.counts, Run.prizes) = (new() { [c_Best] = Run.Count(c_Best) }, []);

    DivinationCardItemInfo Card()
    {
        // Star levels double the amounts and have no bonus cards. Level 6 offers 240 gold, 2
        // pieces, 4 diamonds or a boss card; level 8 offers 640 gold, 4 pieces, 10 diamonds or a
        // ticket.
        int times = s_Stars.Contains(Level) ? 2 : 1;
        if (times == 1 && Luck.In100(15)) return new() { type = c_Bonus, buff = new DivinationBuff { type = Luck.Pick(s_Bonuses), value = .25f } };
        ItemInfo prize = Level == Levels && Luck.In100(25) ? Luck.Item(c_Ornament) : Luck.Pick<ItemInfo>(
        [
            Luck.Item(Account.Gold, times * 40 * Level), Luck.Item(c_Piece, times * (1 + Level / 6)), Luck.Item(Account.Diamonds, times * (1 + Level / 2)),
            Luck.Item(times == 2 ? Account.CapsuleTicket : Level % 3 == 0 ? BossCard : Account.UniversalPieces),
        ]);
        return new() { type = c_Prize, awards = prize };
    }
}
