using GameMessages;

namespace Game;

/// <summary>
/// A play mode, or a variant of one: all that differs between them and is data. Screens and matches ask their row what they want to know
/// ("does it form teams?"), never which mode it is.
/// </summary>
public class GameMode : GamePlayTableInfo
{
    /// <summary>Players are in teams from the start. A battle royale has a row for each way to play it.</summary>
    public bool HasTeams;

    /// <summary>The arena's scene.</summary>
    public string Scene = "";

    static readonly GameMode s_None = new() { PlayMode = GamePlayMode.NONE };

    /// <summary>Never null: an unknown variant counts as the mode itself, and a mode without a row has nothing special.</summary>
    public static GameMode Find(GamePlayMode mode, SpecialGameType variant = SpecialGameType.DEFAULT, bool inTeam = false)
    {
        (GameMode found, int best) = (s_None, 0);
        foreach (GameMode row in LocalResources.GamePlayTableInfo)
        {
            if (row.PlayMode != mode) continue;
            int likeness = 1 + (row.SpecialType == variant ? 4 : row.SpecialType == SpecialGameType.DEFAULT ? 2 : 0) + (row.HasTeams == inTeam ? 1 : 0);
            if (likeness > best) (found, best) = (row, likeness);
        }
        return found;
    }
}
