/*
 * Deals skills from one table: its rows set how many balls of each kind lie about, and which
 * skills a seat can be given. A seat gets a random one at the start and after each death, and on a
 * viewer's arrival if it has picked none.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Free play with the skills of the battle royale. They lie about everywhere, and each life begins with one.</summary>
sealed class SkillMess : Rules
{
    const float c_StartLength = 500, c_ShieldSeconds = 4;

    /// <summary>How many balls of each skill lie in the arena.</summary>
    static readonly (SkillKind Kind, int Count)[] s_Balls =
    [
        (SkillKind.FireBall, 22), (SkillKind.Bomb, 16), (SkillKind.Venom, 12), (SkillKind.Stun, 10), (SkillKind.NoBoost, 8),
        (SkillKind.Magnet, 8), (SkillKind.Appetite, 8), (SkillKind.Telescope, 4),
    ];

    public static int[] SkillIDs => Array.ConvertAll(s_Balls, static ball => SkillBalls.BallOf(ball.Kind).SkillID);

    public SkillSlots Skills { get; } = new();

    public override bool SparesLastDeath => true;

    /// <summary>
    /// Lists the same Skills instance that GiveAny fills, so the match runs the slots that hold the
    /// gifts.
    /// </summary>
    public override IEnumerable<MatchPart> Parts() =>
    [
        new DoubleTime(), new Props(), new Hazards(), new SkinPerks(),
        new FlyBeans([(1, 12), (2, 3), .. s_Balls.Select(static ball => (SkillBalls.BallOf(ball.Kind).Id, ball.Count))]), Skills,
    ];

    public override void Describe(HttpResponseStartGame start, Seat seat) => start.brSkills = seat.Cards;

    public override void Begin()
    {
        foreach (Seat seat in Match.Seats) GiveAny(seat);
    }

    /// <summary>Latecomers have missed the beginning.</summary>
    public override void Welcome(Viewer viewer)
    {
        if (viewer.Seat is { Tally.SkillsPicked: 0 } latecomer) GiveAny(latecomer);
    }

    /// <summary>
    /// Without the base's test for players, the computer's seats are shielded too.
    /// </summary>
    public override void Born(Seat seat)
    {
        seat.Grow(c_StartLength);
        Match.Part<Props>()!.Give(seat, Props.Shield, c_ShieldSeconds);
    }

    public override void Died(Seat victim, Seat? killer) => GiveAny(victim);

    public override HttpResponseGameRewards Pay(World world, Seat seat)
    {
        RoyaleLobby.CountMatch(world.Me, BoxType.SkillMessAward);
        return Pay(world, Match.Standings.Result(seat));
    }

    /// <summary>
    /// SkillIDs has one entry per row of s_Balls, so the index fits. Counts don't weigh: FireBall
    /// (22 balls) and Telescope (4) each come up one time in eight.
    /// </summary>
    void GiveAny(Seat seat) => Skills.Give(seat, LocalResources.SkillTable.Get(SkillIDs[Match.Random.Next(s_Balls.Length)]));
}
