using GameMessages;

namespace Game;

/// <summary>
/// A play mode, or a variant of one: all that differs between them and is data. Screens and matches ask their row what they want to know
/// ("does it form teams?"), never which mode it is.
/// </summary>
public partial class GameMode : GamePlayTableInfo
{
    /// <summary>The name on the command line, for what can be played at once.</summary>
    public string Name = "";

    /// <summary>Players are in teams from the start. A battle royale has a row for each way to play it.</summary>
    public bool HasTeams;

    /// <summary>The arena's scene.</summary>
    public string Scene = "";

    /// <summary>The best grade from which the servers let a player in. The client goes by what the settings say.</summary>
    public int Grade;

    /// <summary>The weekday on which it is open, from 1 for Monday; 0 for a mode that always is.</summary>
    public int Day;

    /// <summary>The mode is also open in the whole week of the anniversary.</summary>
    public bool Anniversary;

    /// <summary>The page, for modes that have one of their own.</summary>
    public OpenModuleType Module;

    /// <summary>The template of the page where its players are gathered; empty for the shared one.</summary>
    [Template] public string Matching = "";

    // Its doors
    /// <summary>The button on the page of play modes, for the modes that have a number there.</summary>
    public GameButtonType Button;

    /// <summary>The place on that page, and among the modes of which the lobby's plate shows one; 0 for a mode that isn't there.</summary>
    public int Place;

    /// <summary>The number of its face on the lobby's plate; 0 for none.</summary>
    public int Face;

    /// <summary>The template of its picture, and the plate below it.</summary>
    [Template] public string Art = "";
    [Drawing] public string Plate = "";

    /// <summary>Stands on its doors in place of hours.</summary>
    public string Info = "";

    /// <summary>Remembers that the player has seen it being unlocked; empty where that isn't shown.</summary>
    public string UnlockKey = "";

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
