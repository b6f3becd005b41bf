/*
 * Keeps a queue of skills for each seat and lets only the first one be used or thrown away. Skills
 * come in through Give, called for an eaten skill bean, and go out through Use, called for a
 * player's command or from Tick for a seat that the computer steers. Use hands a Cast to Hazards,
 * and only a cast that it performs costs the skill and starts the cooldown. Give, Use and a
 * discard end by telling the seat its whole pouch, so the client's slots follow this state.
 */
using Game;
using GameMessages;
using LightNet;

namespace Backend;

/// <summary>
/// The skills that snakes pick up and use, players and bots by the same rules. It needs <see cref="Props"/>, <see cref="FlyBeans"/> and
/// <see cref="Hazards"/> before it in the match.
/// </summary>
sealed partial class SkillSlots : MatchPart
{
    const int c_Slots = 3, c_MostSlots = 6, c_MostCharges = 4;

    /// <summary>Seconds: the wait after a use that found nobody, and how much earlier than due a client's use may arrive.</summary>
    const float c_MissCooldown = .5f, c_Leeway = .2f;

    readonly Dictionary<Seat, Pouch> m_Pouches = [];
    /// <summary>
    /// Seats whose Streng_Eff still holds the last gain, until Tick sets it back to 0.
    /// </summary>
    readonly HashSet<Seat> m_JustCharged = [];
    Props m_Props = null!;
    Hazards m_Hazards = null!;

    public static IEnumerable<SkillInfo> ActiveSkills => LocalResources.SkillTable.Where(static skill => IsActive(skill));

    /// <summary>A latecomer's is made when it is first asked for.</summary>
    public Pouch Of(Seat seat) => m_Pouches.TryGetValue(seat, out Pouch? known) ? known : m_Pouches[seat] = Pack(seat);

    public override void Begin()
    {
        (m_Props, m_Hazards) = (Match.Part<Props>()!, Match.Part<Hazards>()!);
        FlyBeans beans = Match.Part<FlyBeans>()!;
        // Asked per seat: a skill bean is refused if that seat has no room for its skill, while
        // other beans are not refused here.
        beans.Refuses = (seat, bean) => bean.Kind.IsSkillBean && !HasRoom(seat, SkillOf(bean));
        beans.Eaten += PickUp;
        foreach (Seat seat in Match.Seats) Of(seat);
    }

    public override void Welcome(Viewer viewer) => viewer.Send(Describe(viewer.Followed));

    /// <summary>Each command gets one answer, also a wrong one: the client's slot is blocked until then.</summary>
    public override void Command(Viewer from, CmdOrRpc command)
    {
        // Without a seat there is no pouch, hence no answer either.
        if (from.Seat is not { } seat) return;
        if (command is CmdSendSkill use) Use(seat, use.skillID);
        if (command is not CmdThrowSkill discard) return;
        // A wrong id drops nothing, but the answer below is sent all the same.
        if (IsFirst(seat, discard.skillID)) DropFirst(seat);
        Match.Tell(seat, Describe(seat));
    }

    public override void Tick()
    {
        for (int i = 0; i < Match.Seats.Count; i++)
        {
            Seat seat = Match.Seats[i];
            // Clients celebrate new charges whenever a name record tells of them.
            if (!seat.NameChanged && m_JustCharged.Remove(seat)) seat.Set(ParamKey.Streng_Eff, 0);
            if (seat.IsSteeredByComputer) Think(seat);
        }
    }

    /// <summary>
    /// The first three kinds take no slot, so a full pouch still accepts them and each has a limit
    /// of its own.
    /// </summary>
    public bool HasRoom(Seat seat, SkillInfo skill) => (SkillKind)skill.TypeId switch
    {
        SkillKind.SecondLife => Of(seat).SecondLife == 0,
        SkillKind.Bag => Of(seat).Capacity < c_MostSlots,
        SkillKind.Strength => seat.Get(ParamKey.Streng_Count) < c_MostCharges,
        _ => !Of(seat).IsFull,
    };

    /// <summary>Nothing happens where there is no room for it.</summary>
    public void Give(Seat seat, SkillInfo skill)
    {
        if (!HasRoom(seat, skill)) return;
        Pouch pouch = Of(seat);
        seat.Tally.SkillsPicked++;
        switch ((SkillKind)skill.TypeId)
        {
            case SkillKind.SecondLife:
                // Any value but 0 marks a second life as held, and HasRoom then refuses another.
                pouch.SecondLife = new Cast(seat, skill).Share;
                m_Props.Give(seat, skill.TypeId, Match.TimeLeft);
                break;
            case SkillKind.Bag: pouch.Capacity += (int)skill.Param1; break;
            case SkillKind.Strength: Charge(seat, (int)skill.Param1); break;
            default:
                // The time counts from when a skill becomes the first; for those behind it
                // DropFirst starts it.
                if (pouch.Skills.Count == 0) pouch.HeldSince = Match.Time;
                pouch.Skills.Add(skill);
                break;
        }
        Match.Tell(seat, Describe(seat));
    }

    static bool IsActive(SkillInfo skill) =>
        skill.ShowInBattle && LocalResources.BRSkillConfigTable.Find(skill.TypeId) is { APtype: MessSkillActiveAndPssiveType.Initiative };

    static SkillInfo SkillOf(Flier ball) => LocalResources.SkillTable.Get(ball.Kind.SkillID);

    /// <summary>
    /// Only a pendant of kind Prepared counts: Param1 adds slots, Param2 is the number of skills to
    /// start with. With 1 and 2 the pouch has 4 slots and two skills, which may be the same one,
    /// since GetItems draws with replacement.
    /// </summary>
    Pouch Pack(Seat seat)
    {
        SkillInfo? pendant = LocalResources.SkillTable.Find(seat.Looks.pendantSkillID) is { TypeId: (int)SkillKind.Prepared } row ? row : null;
        Pouch pouch = new() { Capacity = c_Slots + (int)(pendant?.Param1 ?? 0) };
        pouch.Skills.AddRange(Match.Random.GetItems(SkillGifts.SkillsOf(Match.Mode), (int)(pendant?.Param2 ?? 0)));
        return pouch;
    }

    void PickUp(Seat seat, Flier bean)
    {
        if (!bean.Kind.IsSkillBean) return;
        Match.TellEaten(seat, bean.Kind, bean.ID);
        Give(seat, SkillOf(bean));
    }

    /// <summary>
    /// The gain is cut at the limit: with 3 charges held and 2 offered, the count becomes 4 and
    /// Streng_Eff tells of 1.
    /// </summary>
    void Charge(Seat seat, int charges)
    {
        int before = seat.Get(ParamKey.Streng_Count), gained = Math.Min(charges, c_MostCharges - before);
        seat.Set(ParamKey.Streng_Count, before + gained);
        seat.Set(ParamKey.Streng_Eff, gained);
        m_JustCharged.Add(seat);
    }

    void Use(Seat seat, int skillID)
    {
        Pouch pouch = Of(seat);
        // IsFirst has to be asked before Next, which would throw on an empty pouch. The leeway
        // applies here only; the computer's own check does without it.
        Cast? cast = IsFirst(seat, skillID) && IsReady(seat, c_Leeway) ? Next(seat) : null;
        // After a miss the skill, its charge and ReadyAt stay as they were; only the answer
        // carries the short wait.
        if (cast == null || !m_Hazards.Perform(cast))
        {
            Match.Tell(seat, Describe(seat, c_MissCooldown));
            return;
        }
        DropFirst(seat);
        pouch.ReadyAt = Match.Time + cast.Cooldown;
        seat.Tally.SkillsUsed++;
        // The charge is paid after the cast has worked, and only if the cast was made with one.
        if (cast.IsStrengthened) seat.Set(ParamKey.Streng_Count, seat.Get(ParamKey.Streng_Count) - 1);
        Match.Tell(seat, Describe(seat, cast.Cooldown, used: true));
    }

    /// <summary>
    /// Needs a skill in the pouch. It only looks at the charges and takes none.
    /// </summary>
    Cast Next(Seat seat) => new(seat, Of(seat).Skills[0], strengthened: seat.Get(ParamKey.Streng_Count) > 0);

    bool IsFirst(Seat seat, int skillID) => Of(seat).Skills is [var first, ..] && first.Id == skillID;

    /// <summary>Ghosts use no skills.</summary>
    bool IsReady(Seat seat, float leeway = 0) => seat.Snake is { Harmless: false } && Match.Time + leeway >= Of(seat).ReadyAt;

    /// <summary>
    /// Needs a skill in the pouch, or RemoveAt throws. The next skill's holding time starts now.
    /// </summary>
    void DropFirst(Seat seat)
    {
        Of(seat).Skills.RemoveAt(0);
        Of(seat).HeldSince = Match.Time;
    }

    RpcActiveSkillsSync Describe(Seat seat, float cooldown = 0, bool used = false) => new()
    {
        skillIDs = [.. Of(seat).Skills.Select(static skill => skill.Id)], maxSkillNum = (ushort)Of(seat).Capacity, cdMax = cooldown, lastSkillSuccess = used,
    };
}
