namespace Game;

/// <summary>Sends a player a flower, in a match and after it. There are no flowers to send here yet.</summary>
public class InGameFlowerButton : Component
{
    /// <summary>The first flower costs nothing.</summary>
    public bool m_CanSendFlowerFree;

    public void SetFlowerInfo(uint id, string name, bool npc) => Owner.SetActive(false);
}
