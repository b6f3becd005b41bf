namespace Game;

/// <summary>Follows a player, and shows whether one does. Nobody can be followed from here yet.</summary>
[Unbuilt]
public class FollowStateItem : Component
{
    public void SetFollowInfo(uint id, string name, bool npc) => Owner.SetActive(false);
}
