using Game;
using GameMessages;

namespace Backend;

/// <summary>
/// The divination house: level by level one of four cards is turned. Prizes are kept until the boss turns up, who takes them all
/// unless a card or diamonds drive him off.
/// </summary>
sealed class Divination : Service
{
    const int c_Ticket = 4032, c_BossCard = 4033, c_Levels = 12, c_Cards = 4, c_ReviveCards = 1, c_ShownSkin = 10103;
    const int c_Prize = 1, c_Bonus = 2, c_Boss = 3;
    const string c_Level = "level", c_Best = "best", c_State = "state", c_Card = "card", c_Coins = "coin bonus", c_Pieces = "piece bonus";
    static readonly int[] s_Stars = [4, 8, 12];

    public HttpResponseDivinationActivityEntranceInfo Entrance(HttpRequestDivinationActivityEntranceInfo request) => new()
    {
        free = Me.Today(nameof(Divination)) == 0, ticketCount = Me.Amount(c_Ticket),
        sessionNumber = Calendar.Week.beginDate / (7 * UtcTimeStamp.DAYSECOND), revivedCardCount = Me.Amount(c_BossCard),
        awards = [Luck.Item(Piece, 10), Luck.Item(Account.Diamonds, 50), Luck.Item(Account.Gold, 2000)], state = State,
    };

    public HttpResponseDivinationActivityRoomInfo Room(HttpRequestDivinationActivityRoomInfo request) => new()
    {
        curLevel = Run.Count(c_Level), maxLevel = c_Levels, bestLevel = Run.Count(c_Best), starLevel = s_Stars, revivedCount = c_ReviveCards,
        revivedCost = RevivePrice, tipIDs = [],
        // A number here would deaden that card on the next level.
        cardOpenID = State == DivinationState.NORMAL ? 0 : Run.Count(c_Card), state = State, awards = [.. Kept],
        buffs = [new DivinationBuff { type = DivinationBuffType.Coin, value = Run.Count(c_Coins) / 100f },
            new DivinationBuff { type = DivinationBuffType.SkinPiece, value = Run.Count(c_Pieces) / 100f }],
    };

    public void Start(HttpRequestDivinationActivityStart request)
    {
        World.Calendar.MustRun(nameof(HttpResponseSettings.divinationActivityTime));
        if (State != DivinationState.RESET) throw new Refusal(Problem.AlreadyClaimed);
        if (Me.Today(nameof(Divination)) > 0) Me.Spend(c_Ticket, 1);
        Me.CountToday(nameof(Divination));
        Forget();
        (Run.counts[c_Level], State) = (1, DivinationState.NORMAL);
    }

    public HttpResponseDivinationActivityOpenCard Turn(HttpRequestDivinationActivityOpenCard request)
    {
        if (State is not (DivinationState.NORMAL or DivinationState.REVIVED) || request.cardID is < 1 or > c_Cards) throw new Refusal(Problem.NotAllowed);
        // Once the boss is gone, none of the cards left hides another.
        int boss = State == DivinationState.REVIVED || s_Stars.Contains(Run.Count(c_Level)) ? -1 : Chance.Source.Next(c_Cards);
        DivinationCardItemInfo[] cards = [.. Enumerable.Range(0, c_Cards).Select(card => card == boss ? new DivinationCardItemInfo { type = c_Boss } : Card())];
        DivinationCardItemInfo turned = cards[request.cardID - 1];
        Run.counts[c_Card] = request.cardID;
        if (turned.type == c_Boss) State = DivinationState.BOSS;
        else
        {
            if (turned.type == c_Bonus) Run.Add(turned.buff.type == DivinationBuffType.Coin ? c_Coins : c_Pieces, (int)(100 * turned.buff.value));
            else Run.Add($"{c_Prize} {turned.awards.itemID}", turned.awards.itemCount);
            Run.counts[c_Best] = Math.Max(Run.Count(c_Best), Run.Count(c_Level));
            if (Run.Count(c_Level) == c_Levels) State = DivinationState.VICTORY;
            else (Run.counts[c_Level], State) = (Run.Count(c_Level) + 1, DivinationState.NORMAL);
        }
        return new() { cardItem = cards };
    }

    public void Revive(HttpRequestDivinationActivityRevive request)
    {
        if (State != DivinationState.BOSS) throw new Refusal(Problem.NotAllowed);
        if (Me.Amount(c_BossCard) >= c_ReviveCards) Me.Spend(c_BossCard, c_ReviveCards);
        else Me.Spend(Account.Diamonds, RevivePrice);
        State = DivinationState.REVIVED;
    }

    public void GiveUp(HttpRequestDivinationActivityGiveUp request)
    {
        if (State != DivinationState.BOSS) throw new Refusal(Problem.NotAllowed);
        Forget();
    }

    /// <summary>Takes what was kept and ends the run.</summary>
    public HttpResponseDivinationActivityReceive Receive(HttpRequestDivinationActivityReceive request)
    {
        if (State is DivinationState.RESET or DivinationState.BOSS or DivinationState.DEFEAT) throw new Refusal(Problem.NotYetClaimable);
        ItemInfo[] prizes = [.. Kept.Select(prize => Luck.Item(prize.itemID,
            prize.itemCount * (100 + (prize.itemID == Account.Gold ? Run.Count(c_Coins) : prize.itemID == Piece ? Run.Count(c_Pieces) : 0)) / 100))];
        Forget();
        return new() { awards = Me.Grant(prizes) };
    }

    public HttpResponseDivinationActivityResultList Results(HttpRequestDivinationActivityResultList request) => new()
    {
        results = [.. Luck.Winners(World, nameof(Divination), [Luck.Item(1)]).Reverse().Select(static win => new DivinationActivityResultInfo
        {
            name = win.roleName, level = 3 + People.Trait(win.roleID, $"{win.time}", c_Levels - 2), result = People.Trait(win.roleID, $"{win.time}", 2),
        })],
    };

    EventRun Run => Me.Run(nameof(Divination));
    int RevivePrice => 10 * Math.Max(1, Run.Count(c_Level));
    static int Piece =>
        LocalResources.DropItemTable.Find(static item => item.Type == DropItemType.SkinPiece && item.TypeId == c_ShownSkin)?.Id ?? Account.UniversalPieces;
    DivinationState State { get => (DivinationState)Run.Count(c_State); set => Run.counts[c_State] = (int)value; }

    IEnumerable<ItemInfo> Kept =>
        new[] { Account.Gold, Account.Diamonds, Piece }.Select(id => Luck.Item(id, Run.Count($"{c_Prize} {id}"))).Where(static prize => prize.itemCount > 0);

    void Forget()
    {
        int best = Run.Count(c_Best);
        Run.counts = new() { [c_Best] = best };
    }

    DivinationCardItemInfo Card()
    {
        int level = Run.Count(c_Level);
        if (Luck.In100(15)) return new()
        {
            type = c_Bonus, buff = new DivinationBuff { type = Luck.In100(50) ? DivinationBuffType.Coin : DivinationBuffType.SkinPiece, value = .25f },
        };
        return new()
        {
            type = c_Prize, awards = Luck.Pick<ItemInfo>([Luck.Item(Account.Gold, 60 * level), Luck.Item(Account.Gold, 90 * level),
                Luck.Item(Piece, 1 + level / 4), Luck.Item(Account.Diamonds, 2 + level)]),
        };
    }
}
