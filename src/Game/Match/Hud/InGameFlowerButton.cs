using GameMessages;

namespace Game;

/// <summary>Sends a player a flower, in a match and after it. There are no flowers to send here yet.</summary>
[Unbuilt]
public class InGameFlowerButton : Component
{
    /// <summary>The first flower costs nothing.</summary>
    public bool m_CanSendFlowerFree;

    public void SetFlowerInfo(uint id, string name, bool npc) => Owner.SetActive(false);

    /// <summary>Free flowers are not for those who only watch.</summary>
    public void SetFlowerInfo(NameInfo player)
    {
        if (m_CanSendFlowerFree && GameRuntimeMP.WitnessMode) Owner.SetActive(false);
        else SetFlowerInfo(player.id, player.name ?? "", player.npc);
    }
}
