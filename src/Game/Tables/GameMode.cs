using GameMessages;

namespace Game;

/// <summary>
/// A play mode, or a variant of one: all that differs between them and is data. Screens and matches ask their row what they want to know
/// ("does it form teams?"), never which mode it is.
/// </summary>
public class GameMode : GamePlayTableInfo
{
    /// <summary>Its name on the command line.</summary>
    public string Name = "";

    /// <summary>Players are in teams from the start. A battle royale has a row for each way to play it.</summary>
    public bool HasTeams;

    /// <summary>The arena's scene.</summary>
    public string Scene = "";

    /// <summary>The best grade from which the servers let a player in. The client goes by what the settings say.</summary>
    public int Grade;

    /// <summary>The weekday on which it is open, from 1 for Monday; 0 for a mode that always is.</summary>
    public int Day;

    /// <summary>It is also open in the whole week of the anniversary.</summary>
    public bool Anniversary;

    /// <summary>Its page, for modes that have one of their own.</summary>
    public OpenModuleType Module;

    static readonly GameMode s_None = new() { PlayMode = GamePlayMode.NONE };

    /// <summary>The table. The command line and the servers name modes before the game has loaded its tables.</summary>
    public static List<GameMode> All
    {
        get
        {
            if (LocalResources.GamePlayTableInfo.Count == 0) GameSettings.Load(nameof(LocalResources.GamePlayTableInfo));
            return LocalResources.GamePlayTableInfo;
        }
    }

    /// <summary>Never null: an unknown variant counts as the mode itself, and a mode without a row has nothing special.</summary>
    public static GameMode Find(GamePlayMode mode, SpecialGameType variant = SpecialGameType.DEFAULT, bool inTeam = false)
    {
        (GameMode found, int best) = (s_None, 0);
        foreach (GameMode row in All)
        {
            if (row.PlayMode != mode) continue;
            int likeness = 1 + (row.SpecialType == variant ? 4 : row.SpecialType == SpecialGameType.DEFAULT ? 2 : 0) + (row.HasTeams == inTeam ? 1 : 0);
            if (likeness > best) (found, best) = (row, likeness);
        }
        return found;
    }
}
