using System.Numerics;
using Game;

namespace Backend;

/// <summary>One special bean in the arena.</summary>
sealed class Flier(uint id, FlyBeanConfigInfo kind, Vector2 position)
{
    public uint ID => id;
    public FlyBeanConfigInfo Kind => kind;
    public Vector2 Position { get; set; } = position;
    public Vector2 Speed { get; set; }

    /// <summary>What clients are told: a prop's seconds, or hundredths of a second for what a skill has thrown.</summary>
    public short Duration { get; set; }

    /// <summary>Who has thrown it. Nobody eats such a one: its skill says what it does, and takes it away.</summary>
    public Seat? Thrower { get; init; }

    /// <summary>Of the thrower's skill.</summary>
    public int Level { get; init; }
    public int Skin { get; init; }
}
