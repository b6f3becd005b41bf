namespace Game;

/// <summary>Invitations of friends. Nobody invites yet.</summary>
[Unbuilt]
public class FriendInvitePanel : Component
{
    public void StartPollingQuery() { }
    public void ClearAll() { }
    public void ClearAllUnionMatchInvite() { }
}
