using GameMessages;

namespace Game;

/// <summary>What several modes have in common. A mode's row lists its own, and a match asks for them with <see cref="GameRuntimeMP.Has"/>.</summary>
[Flags]
public enum Trait
{
    /// <summary>A match counts for the player's grade.</summary>
    Graded = 1,

    /// <summary>A match counts for what is kept of the player: the best length, and how often a skin was worn.</summary>
    Records = 2,

    /// <summary>Medals stand beside the arena.</summary>
    Medals = 4,

    /// <summary>Who killed the player last is marked, and revenge is praised. So is the snake king.</summary>
    Revenge = 8,

    /// <summary>In higher grades friends and enemies look like all others.</summary>
    Fair = 16,

    /// <summary>Spectators may join.</summary>
    Join = 32,

    /// <summary>Spectators may choose another to watch.</summary>
    Switch = 64,

    /// <summary>A match is about staying alive, inside of a ring and with skills, and not about length and kills.</summary>
    Survival = 128,

    /// <summary>Who has died goes on as a ghost that mates can save.</summary>
    Ghosts = 256,

    /// <summary>Skills can be thrown away.</summary>
    Throws = 512,

    /// <summary>Beans are sugar crystals.</summary>
    Crystals = 1024,

    /// <summary>The camera sees further.</summary>
    WideView = 2048,

    /// <summary>After a match the lobby opens the mode's page again.</summary>
    Returns = 4096,

    /// <summary>A match brings coins and chests, which the lobby shows.</summary>
    Pays = 8192,

    /// <summary>Heads are larger than their bodies.</summary>
    LargeHeads = 16384,

    /// <summary>Snakes gain levels, and with each a skill.</summary>
    Levels = 32768,

    /// <summary>A team sees how many lives each has left. Of the places only the first brings a cup.</summary>
    Lives = 65536,
}

public partial class GameMode
{
    /// <summary>What decides the places. A custom room may choose something else.</summary>
    public MedalType RanksBy = MedalType.FinalLength;
    public Trait Traits;

    public bool Has(Trait trait) => (Traits & trait) != 0;

    /// <summary>How many times a bean counts toward the end, in modes with a double time.</summary>
    public int LateBeans;

    /// <summary>After so many seconds without a skill a snake is handed one of those that its page shows; 0 for never.</summary>
    public int SkillGifts;

    /// <summary>The word with which its matches begin, and which tells what it is about; 0 for none.</summary>
    [RowOf(nameof(LocalResources.BulletScreenTable))] public int Aim;

    /// <summary>Matches of a week are counted toward awards. The skill mess has others.</summary>
    public bool HasAwards => Day > 0 && PlayMode != GamePlayMode.MESS;

    /// <summary>The template of its ground, where it shares the scene of free play.</summary>
    [Template] public string Ground = "";

    /// <summary>The template of its results page. The scenes of some modes open their own.</summary>
    [Template] public string Results = "";

    /// <summary>How its results begin another match.</summary>
    public Again Again;
}
