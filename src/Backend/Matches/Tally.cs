namespace Backend;

/// <summary>What a seat has done besides eating and killing.</summary>
sealed class Tally
{
    public int SkillsPicked { get; set; }
    public int SkillsUsed { get; set; }

    /// <summary>Uses of skills that are meant for foes, and those of them that reached one.</summary>
    public int Attacks { get; set; }
    public int Hits { get; set; }

    public int Boxes { get; set; }
    public int Rescues { get; set; }
    public int SecondsInStorm { get; set; }

    /// <summary>In a team: the foes that are out for good by it.</summary>
    public int Eliminations { get; set; }
}
