namespace Game;

/// <summary>
/// On the top object of a template that is to be seen and tried alone: by <c>play --screen</c>, <c>shots</c> and the screen test.
/// Pages and popups are shown without it; they need it only to be filled, or to name states.
/// </summary>
public interface IExample
{
    /// <summary>Further looks of the screen, such as empty, claimable or ended. Each is shown, tested and pictured as "Template.state".</summary>
    IEnumerable<ExampleState> States => [];

    /// <summary>
    /// What the servers' calendar is turned to for it, as after <c>play --event</c>. The screen of a module needs none: it gets its module's.
    /// </summary>
    string? Event => null;

    /// <summary>Fills a screen that others fill in the game.</summary>
    void ShowExample() { }
}

/// <summary>On a panel of the HUD: it is shown over a running offline match.</summary>
public interface IHudExample : IExample
{
    /// <summary>One of <see cref="MatchStage.Matches"/>.</summary>
    string Match => "free";
}

/// <param name="Show">Called once the screen is open, filled, and has had its answers from the servers.</param>
/// <param name="Event">In place of the screen's own, such as a later stage of it.</param>
public readonly record struct ExampleState(string Name, Action Show, string? Event = null)
{
    /// <summary>The state shows made-up data, so the servers would refuse what it offers: the screen test looks at it and presses nothing.</summary>
    public bool MadeUp { get; init; }
}
