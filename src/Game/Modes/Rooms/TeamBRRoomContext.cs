namespace Game;

/// <summary>The room in which a team waits for its battle royale. There is none yet.</summary>
[Unbuilt]
public class TeamBRRoomContext : TeamplayRoomContext
{
    public static new TeamBRRoomContext? instance => Current as TeamBRRoomContext;
}
