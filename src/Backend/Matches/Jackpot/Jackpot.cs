using Game;
using GameMessages;
using LightNet;

namespace Backend;

/// <summary>
/// Three contestants among wild snakes, with talents that were dealt to them. When the time is up the shortest pays the longest: the room's base
/// score times the winner's multiplier, but no more than either of them has.
/// </summary>
sealed class Jackpot : Rules
{
    /// <summary>The team order by which a client knows the contestants.</summary>
    public const int Contest = 1;

    /// <summary>Wild snakes have ids from here on; those below are kings.</summary>
    const uint c_FirstWild = 101;
    const int c_WildSnakes = 9, c_GentleCharacters = 3, c_Capped = 1, c_PlayedOut = -1;
    const float c_StartLength = 300, c_ShieldSeconds = 3;

    /// <summary>From the second minute on a player who ends the game owes what the last has to pay. That is noted so often.</summary>
    const float c_Undecided = 60, c_SecondsBetweenNotes = 5;

    readonly Dictionary<Seat, int> m_Purses = [];
    World? m_World;
    float m_NextNote = c_Undecided;

    public Multipliers Multipliers { get; } = new();
    public JackpotRoomInfo Room => LocalResources.JackpotRoomsTable.Get(Match.Mode.Goal);

    public override bool HasStakes => true;

    IEnumerable<Seat> Contestants => Match.Seats.Where(static seat => seat.Kind != SeatKind.Wild);

    public override IEnumerable<MatchPart> Parts() => [new Props(), new Talents(), new FlyBeans((1, 10), (2, 3), (61, 2), (Props.Speed, 2)), Multipliers];

    public override void Begin()
    {
        foreach (Seat seat in Contestants)
        {
            (seat.Name.teamOrderID, m_Purses[seat]) = (Contest, (int)seat.Person.sugarBean - Room.Ticket);
            seat.Dealt = JackpotHand.Deal(Match.Random, JackpotHand.Full);
        }
        for (int i = 0; i < c_WildSnakes; i++) Match.AddWild(c_FirstWild + (uint)i, "", Match.Seats[0].Looks.skinID, LocalResources.AIConfigTable.Get(i % c_GentleCharacters));
    }

    /// <summary>Whether a player has the beans for a match; only jackpots ask for some.</summary>
    public static bool Admits(MatchModeInfo mode, HttpResponsePlayerInfo player) =>
        mode.PlayMode != GamePlayMode.JACKPOT || player.sugarBean >= LocalResources.JackpotRoomsTable.Get(mode.Goal).MinSugarBean;

    public override void Open(World world)
    {
        m_World = world;
        foreach (Seat seat in Contestants)
        {
            if (world.Account(seat.ID) is not { } player) continue;
            if (!Admits(Match.Mode, player.info)) throw new Refusal(Problem.NotEnoughItems);
            player.Spend(JackpotPurse.Bean, Room.Ticket);
            player.jackpot.ticket = Room.Ticket;
            seat.Dealt = JackpotHand.Of(player);
        }
    }

    public override void GiveBack(World world, Account player) => JackpotPurse.GiveBack(player);

    public override void Born(Seat seat)
    {
        if (seat.Kind == SeatKind.Wild) return;
        if (Match.LengthOf(seat) < c_StartLength) seat.Grow(c_StartLength - Match.LengthOf(seat));
        Match.Part<Props>()!.Give(seat, Props.Shield, c_ShieldSeconds);
    }

    public override void Tick()
    {
        for (int i = 0; i < Match.Seats.Count; i++)
            if (Match.Seats[i] is { Kind: SeatKind.Wild, Snake: null } wild && Match.Time >= wild.ReturnsAt) Match.Bear(wild);
        if (Match.Time < m_NextNote) return;
        m_NextNote += c_SecondsBetweenNotes;
        NoteDebts();
    }

    public override void Welcome(Viewer viewer) => viewer.Send(new RpcJackpotRankInit
    {
        ranks = [.. Contestants.Select(seat => new RankInitInfo { roleID = seat.ID, accountName = seat.Name.name, sugarBean = m_Purses[seat] })],
    });

    /// <summary>In place of the number of snakes each has its multiplier.</summary>
    public override RpcRankSync Ranks() => new()
    {
        topRanks = [.. Match.Standings.Order.Select(seat => new RankInfo { id = seat.ID, score = Score(seat), slitherNum = Multipliers.Of(seat) })],
        totalPlayerNum = Match.Standings.Order.Count,
    };

    public override void Map(Viewer viewer, RpcMiniMapSync map) =>
        map.slithers = [.. Match.Seats.Where(static seat => seat.Snake != null).Select(Standings.Mark)];

    public override MedalCurInfo[] Medals(Seat seat) => [];

    public override HttpResponseGameRewards Pay(World world, Seat seat)
    {
        // One may meet the others again in the next match. They never run out: the room would be empty.
        foreach (Seat bot in Contestants.Where(static other => other.Kind == SeatKind.Bot))
            bot.Person.sugarBean = Math.Max(m_Purses[bot] + Outcome(bot).sugarBean, Room.MinSugarBean);
        bool wasThere = seat.Viewer is { HasLeft: false };
        JackpotPurse.Settle(world.Me, Outcome(seat).sugarBean, wasThere);
        if (wasThere) Settle.CountForTasks(world.Me, Match.Standings.Result(seat));
        return Settle.Nothing(world.Me);
    }

    public override IEnumerable<CmdOrRpc> End(Seat seat) =>
        [new RpcJackpotGameOverSummary { jackpotLevel = Room.Id, ranks = [.. Match.Standings.Order.Select(Outcome)] }];

    void NoteDebts() => m_World?.Change(() =>
    {
        foreach (Seat seat in Contestants)
            if (!seat.IsSettled && m_World.Account(seat.ID) is { } player) player.jackpot.owed = Math.Max(0, -Outcome(seat).sugarBean);
        return true;
    }, canWait: true);

    JackpotSummaryRankInfo Outcome(Seat seat)
    {
        (Seat winner, Seat loser) = (Match.Standings.Order[0], Match.Standings.Order[^1]);
        int multiplier = Multipliers.Of(winner), due = Room.BaseScore * multiplier, paid = Math.Min(due, Math.Min(m_Purses[winner], m_Purses[loser]));
        return new()
        {
            rank = (short)seat.Rank, nameInfo = seat.Name, baseChip = Room.BaseScore, multiplier = multiplier,
            sugarBean = seat == winner ? paid : seat == loser ? -paid : 0,
            showTip = seat == winner && paid < due && paid == m_Purses[seat] ? c_Capped : seat == loser && paid == m_Purses[seat] ? c_PlayedOut : 0,
        };
    }
}
