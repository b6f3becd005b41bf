namespace Game;

/// <summary>Invitations of friends. Nobody invites yet.</summary>
public class FriendInvitePanel : Component
{
    public void StartPollingQuery() { }
    public void ClearAll() { }
    public void ClearAllUnionMatchInvite() { }
}
