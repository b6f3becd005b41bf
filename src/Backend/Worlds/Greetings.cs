using GameMessages;

namespace Backend;

/// <summary>
/// The client shows every greeting that it hears of, one after the other. So it hears of one between a login or match and the next: the
/// first that is due. The rest waits.
/// </summary>
sealed class Greetings(World world)
{
    /// <summary>Who has only just begun wants to play, not to read.</summary>
    const int c_FirstGrade = 3;

    static readonly Dictionary<ModuleType, Greeting> s_OfModule = new()
    {
        [ModuleType.RECHARGE_VIP] = Greeting.CardAward,
        [ModuleType.BACKFLOW_ACTIVITY_NEW] = Greeting.ReturnLetter,
        [ModuleType.BACKFLOW_ACTIVITY_GIFT] = Greeting.ReturnGift,
        [ModuleType.UPDATE_REBATE] = Greeting.Rebate,
        [ModuleType.SPECIAL_BOX] = Greeting.SpecialChest,
        [ModuleType.LEVEL_BOX] = Greeting.LevelChest,
        [ModuleType.GLORY_REWARD] = Greeting.GradeReward,
        [ModuleType.QQNAME_OCCUPIED] = Greeting.NameTaken,
        [ModuleType.OFFICIALCOMPETITION_RESULT] = Greeting.CompetitionResult,
    };

    Account Me => world.Me;

    /// <summary>Whether this is the greeting that the player gets until the next login or match.</summary>
    public bool IsTurnOf(Greeting greeting)
    {
        if (Me.greeting == Greeting.None && Me.info.bestGrade >= c_FirstGrade) Choose();
        return Me.greeting == greeting;
    }

    /// <summary>
    /// What the client hears of a state. One that would greet out of turn is held back;
    /// the welcome's icon and tabs hang on theirs, so they are told without the greeting.
    /// </summary>
    public ModuleState? Tell(ModuleState state) => MayTell(state) ? state
        : state.Module is ModuleType.BACKFLOW_ACTIVITY_NEW or ModuleType.BACKFLOW_ACTIVITY_GIFT ? state with { Status = Returning.OpenWithoutGreeting } : null;

    /// <summary>One that has greeted and still stands is the client's to handle, but for the welcome's letter, which it would open again.</summary>
    bool MayTell(ModuleState state) => state.Status <= 0 || !s_OfModule.TryGetValue(state.Module, out Greeting greeting) || IsTurnOf(greeting)
        || greeting != Greeting.ReturnLetter && HasGreeted(new(greeting, state.Status));

    /// <summary>Lets the notices that are due count as shown.</summary>
    public void Skip()
    {
        foreach (DueGreeting due in world.DueGreetings()) Me.greeted[$"{due.Greeting}"] = due.Version;
    }

    void Choose()
    {
        DueGreeting[] all =
        [
            .. world.DueGreetings(),
            .. world.States([]).Where(static state => state.Status > 0 && s_OfModule.ContainsKey(state.Module))
                .Select(static state => new DueGreeting(s_OfModule[state.Module], state.Status)),
        ];
        // What is over is news when it comes again.
        foreach (Greeting over in Enum.GetValues<Greeting>().Except(all.Select(static due => due.Greeting))) Me.greeted.Remove($"{over}");
        DueGreeting first = all.Where(due => !HasGreeted(due)).OrderBy(static due => due.Greeting).FirstOrDefault();
        if (first.Greeting != Greeting.None) Choose(first);
    }

    public void Choose(DueGreeting due) => (Me.greeting, Me.greeted[$"{due.Greeting}"]) = due;

    public bool HasGreeted(DueGreeting due) => Me.greeted.TryGetValue($"{due.Greeting}", out int version) && version == due.Version;
}
