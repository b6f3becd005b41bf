namespace Game;

/// <summary>
/// The script of a page or popup that tells of what was won. An error elsewhere doesn't close it, and what leads home or to another page before
/// anybody could read it has it come again.
/// </summary>
interface IReward
{
    /// <summary>The player goes back from it, and needs no second look.</summary>
    void OnTaken();
}
