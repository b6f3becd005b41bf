namespace Game;

/// <summary>The room in which a team waits for its match. There is none yet.</summary>
[Unbuilt]
public class TeamplayRoomContext : Component
{
    public static TeamplayRoomContext? instance => null;

    /// <summary>The team by role id.</summary>
    public readonly Dictionary<uint, object> memberLookup = [];

    /// <summary>Tells the room that its match is over; answers with the room's page, or null when there is none.</summary>
    public void SubmitTeamplayFinished(ObjectCallback<UIPage?> callback) => callback(null);

    /// <summary>Connects again with the room's server, and then does <paramref name="action"/>.</summary>
    public void Reinitiate(VoidCallback action) { }
    public void ReEnterTeamRoomFromSummary() { }
    public void Dismiss(bool leave) => Owner.Destroy();
}
