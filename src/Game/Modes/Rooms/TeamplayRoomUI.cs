namespace Game;

/// <summary>The rooms of teams. There are none yet.</summary>
public class TeamplayRoomUI : Component
{
    /// <summary>Shows the page before there is a room.</summary>
    public void OfflineInitialize() { }
}
