namespace Game;

/// <summary>On the top object of a screen in which the player builds something. An error's box closes other screens, but not one with work to lose.</summary>
public interface IUnsavedWork
{
    bool HasUnsavedWork { get; }
}
