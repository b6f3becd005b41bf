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

    /// <summary>Who has thrown it, or is opening it.</summary>
    public Seat? Thrower { get; set; }

    /// <summary>Nobody eats the others: the part that has put one says what it does, and takes it away.</summary>
    public bool IsFood => Thrower == null && kind.MessSkillType != MessSkillType.SupplyBox;

    /// <summary>Of the thrower's skill.</summary>
    public int Level { get; init; }
    public int Skin { get; init; }

    /// <summary>How many times as strong as usual; 0 where it was not strengthened.</summary>
    public float Strength { get; set; }
}
