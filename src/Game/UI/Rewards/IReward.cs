namespace Game;

/// <summary>The script of a page or popup that tells of what was won. An error elsewhere doesn't close it.</summary>
interface IReward;
