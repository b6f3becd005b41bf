namespace Game;

/// <summary>The rooms of teams. There are none yet.</summary>
[Unbuilt]
public class TeamplayRoomUI : Component
{
    public static bool InTeamplayRoomUI => false;

    /// <summary>Teams of three play, not of five.</summary>
    public static bool Is3V3TeamPlay => false;

    /// <summary>Shows the page before there is a room.</summary>
    public void OfflineInitialize() { }
}
