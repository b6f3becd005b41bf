using Game;

namespace Backend;

/// <summary>The skills that one seat carries. Only the first can be used.</summary>
sealed class Pouch
{
    public List<SkillInfo> Skills { get; } = [];
    public int Capacity { get; set; }

    /// <summary>From when on the next skill may be used.</summary>
    public float ReadyAt { get; set; }

    /// <summary>Since when the first skill has been the first.</summary>
    public float HeldSince { get; set; }

    /// <summary>The share of its length with which the seat comes back once; 0 without a second life.</summary>
    public float SecondLife { get; set; }

    public bool IsFull => Skills.Count >= Capacity;
}
