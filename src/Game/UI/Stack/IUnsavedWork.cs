namespace Game;

/// <summary>
/// On the top object of a screen in which the player builds something. Whoever leads away asks first, with <see cref="UILobby.Leave"/>;
/// an error's box closes other screens, but not this one.
/// </summary>
public interface IUnsavedWork
{
    bool HasUnsavedWork { get; }

    /// <summary>Asks whether to give the work up.</summary>
    string LeaveQuestion { get; }
}
